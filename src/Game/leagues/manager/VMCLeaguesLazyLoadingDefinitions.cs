using KRT.Assets;
using KRT.Common;
using KRT.UI;

namespace VMC.Leagues;

/// <summary>The template paths of the leagues' views.</summary>
public sealed class VMCLeaguesLazyLoadingDefinitions
{
    /// <summary>A hub footer and the layouts that it is for.</summary>
    public sealed record Footer(KRTStringBackedSceneObjectAsset path, KRTLayout layoutType);

    public KRTStringBackedSceneObjectAsset hubPath = new("screens/league");

    /// <summary>The first footer that matches the layout is used.</summary>
    public List<Footer> hubFooters = [new(new("screens/league-next-game"), new KRTLayout())];

    public KRTStringBackedSceneObjectAsset infoPopupPath = new("screens/league-help");
    public KRTStringBackedSceneObjectAsset promotionPopupPath = new("screens/league-promotion");
    public KRTStringBackedSceneObjectAsset pointsTallyBadgePath = new("screens/league-points");

    public Template? GetHubFooterForLayout(KRTLayout argLayout) =>
        GetEligibleTemplateForLayout(hubFooters, static footer => footer.layoutType, argLayout)?.path.LoadFromResources();

    /// <summary>Returns the first template that matches the layout, or null.</summary>
    public static T? GetEligibleTemplateForLayout<T>(IEnumerable<T> argTemplates, Func<T, KRTLayout> argLayoutOf, KRTLayout argLayout)
        where T : class => argTemplates.FirstOrDefault(template => KRTLayout.IsMatch(argLayoutOf(template), argLayout));

    /// <summary>Loads the templates, logging and skipping any that is missing. T is the component type that they create.</summary>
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
