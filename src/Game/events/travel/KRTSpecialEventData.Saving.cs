/*
 * Stores the progress, dates, deal position and popup flags of one special event under keys of its
 * own, so that several events can share a storage. The definition must be set before loading or
 * saving, since it supplies both the id in the keys and the checkpoint limit. The status is not
 * stored but recomputed.
 */
using KRT.Common;

namespace KRT.SpecialEvents;

// Saving and loading. Each key ends with the special event's id.
public sealed partial class KRTSpecialEventData
{
    private const string PREFIX = "KRTSpecialEventData.";

    /// <summary>
    /// For the id "abc", "OwedProgress" becomes "KRTSpecialEventData.OwedProgress.abc". Changing a
    /// name or the prefix orphans existing saves.
    /// </summary>
    private string Key(string value) => $"{PREFIX}{value}.{eventDefinition?.eventId}";

    public void LoadEventData(KRTIStorageReader reader)
    {
        // Clamped in case the definition has fewer checkpoints than the save: with 5 points, 4 can
        // be reached, so a saved 6 becomes 4.
        eventProgress = Math.Clamp(reader.GetInt(Key("EventProgress"), 0), 0, GetNumberOfCheckpoints());
        owedProgress = Math.Clamp(reader.GetInt(Key("OwedProgress"), 0), 0, GetNumberOfCheckpoints());
        eventDealSeedIndex = reader.GetInt(Key("EventDealSeedIndex"), 0);
        hasShownComingSoonPopup = reader.GetBool(Key("HasShownComingSoonPopup"), defaultValue: false);
        hasShownNewEventPopup = reader.GetBool(Key("HasShownNewEventPopup"), defaultValue: false);
        hasShownSouvenirPopup = reader.GetBool(Key("HasShownSouvenirPopup"), defaultValue: false);
        hasChosenClassicOnNewDealPopup = reader.GetBool(Key("HasChosenClassicOnNewDealPopup"), defaultValue: false);
        // The setter rounds to the nearest midnight, so 22:00 on 3 May loads as 4 May. A missing
        // date stays default and counts as unset.
        eventStartDate = reader.GetDateTime(Key("StartDate"), default);
        eventEndDate = reader.GetDateTime(Key("EndDate"), default);
        hasShownFirstMessage = reader.GetBool(Key("FirstMessage"), defaultValue: false);
        hasShownNextEventPopup = reader.GetBool(Key("HasShownNextEventPopup"), defaultValue: false);
        hasParticipatedInEvent = reader.GetBool(Key("HasParticipatedInEvent"), defaultValue: false);
        // Must come last, because the status depends on the progress and both dates.
        UpdateSpecialEventStatus();
    }

    public void SaveEventData(KRTIStorageWriter writer)
    {
        writer.SetInt(Key("EventProgress"), eventProgress);
        writer.SetInt(Key("OwedProgress"), owedProgress);
        writer.SetInt(Key("EventDealSeedIndex"), eventDealSeedIndex);
        writer.SetBool(Key("HasShownComingSoonPopup"), hasShownComingSoonPopup);
        writer.SetBool(Key("HasShownNewEventPopup"), hasShownNewEventPopup);
        writer.SetBool(Key("HasShownSouvenirPopup"), hasShownSouvenirPopup);
        writer.SetBool(Key("HasChosenClassicOnNewDealPopup"), hasChosenClassicOnNewDealPopup);
        writer.SetDateTime(Key("StartDate"), eventStartDate);
        writer.SetDateTime(Key("EndDate"), eventEndDate);
        writer.SetBool(Key("FirstMessage"), hasShownFirstMessage);
        writer.SetBool(Key("HasShownNextEventPopup"), hasShownNextEventPopup);
        writer.SetBool(Key("HasParticipatedInEvent"), hasParticipatedInEvent);
    }
}
