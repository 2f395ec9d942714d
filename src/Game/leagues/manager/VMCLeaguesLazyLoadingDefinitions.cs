using KRT.Assets;
using KRT.Common;
using KRT.UI;

namespace VMC.Leagues;

/// <summary>Where the templates of the leagues' screens lie.</summary>
public sealed class VMCLeaguesLazyLoadingDefinitions
{
    /// <summary>A foot of the leagues' screen, and the windows it is for.</summary>
    public sealed record Footer(KRTStringBackedSceneObjectAsset path, KRTLayout layoutType);

    public KRTStringBackedSceneObjectAsset hubPath = new("screens/league");

    /// <summary>The first one that suits a window is taken.</summary>
    public List<Footer> hubFooters = [new(new("screens/league-next-game"), new KRTLayout())];

    public KRTStringBackedSceneObjectAsset infoPopupPath = new("screens/league-help");
    public KRTStringBackedSceneObjectAsset promotionPopupPath = new("screens/league-promotion");
    public KRTStringBackedSceneObjectAsset pointsTallyBadgePath = new("screens/league-points");

    public Template? GetHubFooterForLayout(KRTLayout argLayout) =>
        GetEligibleTemplateForLayout(hubFooters, static footer => footer.layoutType, argLayout)?.path.LoadFromResources();

    /// <summary>The first of several that suits a window.</summary>
    public static T? GetEligibleTemplateForLayout<T>(IEnumerable<T> argTemplates, Func<T, KRTLayout> argLayoutOf, KRTLayout argLayout)
        where T : class => argTemplates.FirstOrDefault(template => KRTLayout.IsMatch(argLayoutOf(template), argLayout));

    /// <summary>Loads what there is; T is what the templates make.</summary>
    public static List<Template> LoadTemplateOptions<T>(IEnumerable<KRTStringBackedSceneObjectAsset> argPaths)
    {
        var templates = new List<Template>();
        foreach (KRTStringBackedSceneObjectAsset path in argPaths)
        {
            if (path.LoadFromResources() is { } template)
                templates.Add(template);
            else
                KRTLogger.LogErrorFormat("Loading a template of {0} failed.", typeof(T).Name);
        }
        return templates;
    }
}
