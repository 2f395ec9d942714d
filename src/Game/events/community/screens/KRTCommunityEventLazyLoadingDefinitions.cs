/*
 * Maps popup types to template paths and controller classes, and loads a template only when it is
 * asked for. ShowPopup creates the popup, lets the caller set it up and then passes it to the UI
 * manager. GetPath and InstantiatePopup switch over the same types, so a new popup needs a case in
 * both.
 */
using KRT.Assets;
using KRT.Common;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>Holds the template paths of the community event views and instantiates the popups from them.</summary>
public sealed class KRTCommunityEventLazyLoadingDefinitions
{
    /// <summary>
    /// Filled by the first GetPopupTypes call and then handed to each caller as the same array, so
    /// callers must not change it.
    /// </summary>
    private KRTCommunityEventPopupType[]? _popups;

    public KRTStringBackedSceneObjectAsset choicePopupPath = new("screens/community-choice");
    public KRTStringBackedSceneObjectAsset startingSoonPopupPath = new("screens/community-soon");
    public KRTStringBackedSceneObjectAsset timeToPlayPopupPath = new("screens/community-start");
    public KRTStringBackedSceneObjectAsset hubPopupPath = new("screens/community-hub");
    public KRTStringBackedSceneObjectAsset endPopupPath = new("screens/community-end");
    public KRTStringBackedSceneObjectAsset unlockedPopupPath = new("screens/community-reward");
    /// <summary>
    /// Each path in the array that loads becomes one option for the header.
    /// </summary>
    public KRTStringBackedSceneObjectAsset[] resultsScreenHeaderComponentViewPaths = [new("screens/community-results-header")];
    public KRTStringBackedSceneObjectAsset[] resultsScreenDetailsComponentViewPaths = [new("screens/community-results-details")];
    public KRTStringBackedSceneObjectAsset playfieldButtonBarPath = new("screens/community-button");

    /// <summary>
    /// Null for a type without a case, which Instantiate handles like a path that is not set.
    /// </summary>
    public KRTStringBackedSceneObjectAsset? GetPath(KRTCommunityEventPopupType type) => type switch
    {
        KRTCommunityEventPopupType.Choice => choicePopupPath,
        KRTCommunityEventPopupType.StartingSoon => startingSoonPopupPath,
        KRTCommunityEventPopupType.TimeToPlay => timeToPlayPopupPath,
        KRTCommunityEventPopupType.Hub => hubPopupPath,
        KRTCommunityEventPopupType.End => endPopupPath,
        KRTCommunityEventPopupType.RewardUnlocked => unlockedPopupPath,
        _ => null,
    };

    /// <summary>
    /// The type selects the template and the class is what the UI manager is asked to create from
    /// it, so the two in a case must belong together.
    /// </summary>
    public KRTICommunityEventController? InstantiatePopup(KRTCommunityEventPopupType type) => type switch
    {
        KRTCommunityEventPopupType.Choice => Instantiate<KRTCommunityEventChoiceController>(type),
        KRTCommunityEventPopupType.StartingSoon => Instantiate<KRTCommunityEventStartingSoonController>(type),
        KRTCommunityEventPopupType.TimeToPlay => Instantiate<KRTCommunityEventTimeToPlayController>(type),
        KRTCommunityEventPopupType.Hub => Instantiate<KRTCommunityEventHubController>(type),
        KRTCommunityEventPopupType.End => Instantiate<KRTCommunityEventEndController>(type),
        KRTCommunityEventPopupType.RewardUnlocked => Instantiate<KRTCommunityEventRewardUnlockedController>(type),
        _ => null,
    };

    /// <summary>
    /// False means that no popup could be created; the callback has not run and nothing is shown.
    /// </summary>
    public bool ShowPopup(KRTCommunityEventPopupType type, Action<KRTICommunityEventController>? callback)
    {
        if (InstantiatePopup(type) is not { } popup)
            return false;
        // Runs before ShowView, so the caller can prepare the popup before it is shown.
        callback?.Invoke(popup);
        ShowPopup(popup, playDefaultSound: true);
        return true;
    }

    public static void ShowPopup(KRTICommunityEventController popup, bool playDefaultSound) =>
        KRTUIManager.instance.ShowView(popup, argPlayDefaultSound: playDefaultSound);

    public IReadOnlyList<Template> LoadResultsScreenHeaderComponentOptions() =>
        Load(resultsScreenHeaderComponentViewPaths, nameof(KRTCommunityEventResultsScreenHeaderComponentView));

    public IReadOnlyList<Template> LoadResultsScreenDetailsComponentOptions() =>
        Load(resultsScreenDetailsComponentViewPaths, nameof(KRTCommunityEventResultsScreenDetailsComponentView));

    /// <summary>
    /// Enum.GetValues orders by unsigned value, so Skip(1) drops the member with the lowest value,
    /// wherever it is declared: values 0, 1 and 2 give 1 and 2.
    /// </summary>
    public KRTCommunityEventPopupType[] GetPopupTypes() => _popups ??= [.. Enum.GetValues<KRTCommunityEventPopupType>().Skip(1)];

    /// <summary>
    /// Checks that the path is set before loading from it. Either failure is logged under the
    /// controller's class name and ends in the null return.
    /// </summary>
    private T? Instantiate<T>(KRTCommunityEventPopupType type) where T : class, KRTICommunityEventController, KRTIMultiLayoutUI
    {
        if (GetPath(type) is not { IsSet: true } path)
            KRTLogger.LogErrorFormat("Community Event | The template path of {0} is missing.", typeof(T).Name);
        else if (path.LoadFromResources() is not { } template)
            KRTLogger.LogErrorFormat("Community Event | Loading the template of {0} failed.", typeof(T).Name);
        else
            return KRTUIManager.instance.InstantiateMultiLayoutUI<T>(template);
        return null;
    }

    /// <summary>
    /// A template that fails to load is logged and skipped, so positions in the result need not
    /// match those in paths: if the second of three fails, the third path's template is at index 1.
    /// </summary>
    private static List<Template> Load(KRTStringBackedSceneObjectAsset[] paths, string view)
    {
        var templates = new List<Template>(paths.Length);
        foreach (KRTStringBackedSceneObjectAsset path in paths)
        {
            if (path.LoadFromResources() is { } template)
                templates.Add(template);
            else
                KRTLogger.LogErrorFormat("Community Event | Loading a template of {0} failed.", view);
        }
        return templates;
    }
}
