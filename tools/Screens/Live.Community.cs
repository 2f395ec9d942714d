/*
 * Builds a community event out of two JSON texts, since no running event supplies one, and takes
 * its popups and hub in the order a player meets them. The definition reaches the events manager
 * through a library that sits on the same scene object. The library then loads empty storage and
 * does its first update before a popup is asked for. Choosing a side and setting the community
 * value happen between the screenshots, so the later ones depend on those steps.
 */
using KRT.Common;
using KRT.TimedEvents;
using KRT.TimedEvents.CommunityEvents;
using KRT.UI.TimedEvents.CommunityEvents;

namespace Wendrel.Tools.Screens;

// Screenshots of the community event, which is dormant. Each side has a reward of every kind.
internal sealed partial class Live
{
    private const string CommunitySides = """
        {
          "a": { "ID": "red", "name": "Reds", "rewards": [
            [{ "resourceID": 1, "resourceType": 0 }], [{ "resourceID": 1, "resourceType": 1 }],
            [{ "resourceID": 21, "resourceType": 2 }]] },
          "b": { "ID": "blue", "name": "Blues", "rewards": [
            [{ "resourceID": 2, "resourceType": 0 }], [{ "resourceID": 2, "resourceType": 1 }],
            [{ "resourceID": 10, "resourceType": 2 }]] }
        }
        """;

    private void KeepCommunityEvent()
    {
        DateTime today = KRTDateTime.Today;
        var definition = new KRTCommunityEventDefinition { eventId = "colors" };
        definition.AttemptUpdateVariants(CommunitySides);
        // The event starts today and ends seven days later, so it is running on the simulated day.
        // Invariant formatting keeps the slashes and digits the same under any culture of the
        // machine.
        definition.AttemptUpdateConfig(FormattableString.Invariant($$"""
            { "startDate": "{{today:M/d/yyyy}}", "endDate": "{{today.AddDays(7):M/d/yyyy}}", "tierRequirements": [10, 25, 50],
              "helperThresholds": [5, 10], "helperTiers": [1000, 100000, 10000] }
            """));
        KRTTimedEventLibraryManager library = new SceneObject("TimedEvents").Add<KRTTimedEventLibraryManager>();
        KRTCommunityEventManager events = library.Object.Add<KRTCommunityEventManager>(manager =>
            manager.communityEventLibrary = new(() => [new KRTCommunityEventDefinitionSO { definition = definition }]));
        library.LoadMyData(new KRTDictionaryStorage());
        library.DoFirstUpdate();
        Keep("community-choice", () => events.ShowPopup(KRTCommunityEventPopupType.Choice));
        events.OnVariantChosen("blue");
        Keep("community-soon", () => events.ShowPopup(KRTCommunityEventPopupType.StartingSoon));
        Keep("community-start", () => events.ShowPopup(KRTCommunityEventPopupType.TimeToPlay));
        // A value of 30 lies above the first two tier requirements, 10 and 25, and below the
        // third, 50, so the hub shows a partly filled event.
        events.activeEvent!.serverData.SetCommunityValue(30);
        Keep("community-hub", events.ShowHub, 4);
        Keep("community-reward", events.ShowNextUnlockedPopupIfNeeded);
        Keep("community-end", () => events.ShowPopup(KRTCommunityEventPopupType.End));
        UI.UpdateTimedEventToolbarVisibility(argShow: false);
        library.Object.Destroy();
    }
}
