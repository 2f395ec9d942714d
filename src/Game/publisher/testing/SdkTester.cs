using System.Buffers.Binary;
using System.Globalization;
using System.Text;
using KRT.Common;
using KRT.UI;

namespace Velquist;

/// <summary>
/// A developer tool with buttons that call the publisher's services and show the responses. Each call blocks until its response arrives.
/// </summary>
public sealed class SdkTester : Component
{
    private const string TEST_SLOT_ID = "highscores", RANDOM_CHARACTERS = "ABCDEFGHIJKLMNOPQRSTUVWXYZ1234567890";
    private const int TEST_RANDOM_PAYLOAD_LEN = 50000, TEST_SHOW_PAYLOAD_LEN = 200, LOOPS = 20, FIRST_SCORE = 10;

    private static readonly string[] s_playerIds =
        ["AAAAAAAAAAAAAAAAAAAAAAAAA1", "AAAAAAAAAAAAAAAAAAAAAAAAA2", "AAAAAAAAAAAAAAAAAAAAAAAAA3", "notfound"];

    public KRTTextButton showVelquistUi = null!;
    public KRTTextButton hideVelquistUi = null!;
    public KRTTextButton setLocale = null!;
    public KRTTextButton saveSlot = null!;
    public KRTTextButton readSlot = null!;
    public KRTTextButton deleteSlot = null!;
    public KRTTextButton getSlotIds = null!;
    public KRTTextButton resolveConflict = null!;
    public KRTTextButton saveReadLoop = null!;
    public KRTTextButton getCurrentPlayer = null!;
    public KRTTextButton getPlayerIdentities = null!;
    public KRTTextButton showLeaderboard = null!;
    public Label debugText = null!;
    public LeaderboardsPanel leaderboardsPanel = null!;

    public void ShowDebugText(string text) => debugText.Text = $"{text[..Math.Min(TEST_SHOW_PAYLOAD_LEN, text.Length)]} ...({text.Length})";

    public void ShowLeaderboard() => leaderboardsPanel.Object.Active = true;

    protected override void OnStart()
    {
        VqLog.Log(Object.Name);
        Bind(showVelquistUi, VelquistSdk.ShowVelquistAccessButton);
        Bind(hideVelquistUi, Announced("HideVelquistAccessButton", VelquistSdk.HideVelquistAccessButton));
        Bind(setLocale, Announced("SetLocale", static () => VelquistSdk.SetLocale(new VelquistSdk.Locale("en", "US", null))));
        Bind(saveSlot, Announced("SaveSlot", SaveSlot));
        Bind(readSlot, Announced("ReadSlot", ReadSlot));
        Bind(deleteSlot, Announced(
            "DeleteSlot", () => ShowDebugText($"DeleteSlot status: {Answer(VelquistCloudSave.DeleteSlot(TEST_SLOT_ID)).status}")));
        Bind(getSlotIds, Announced("GetSlotIds", GetSlotIds));
        Bind(resolveConflict, Announced("ResolveConflict", ResolveConflict));
        Bind(saveReadLoop, SaveReadLoopTest);
        Bind(getCurrentPlayer, GetCurrentPlayer);
        Bind(getPlayerIdentities, GetPlayerIdentities);
        Bind(showLeaderboard, ShowLeaderboard);
    }

    /// <summary>Adds a button's action, and labels the button with its object name.</summary>
    internal static void Bind(KRTTextButton button, Action action)
    {
        button.label.Text = button.Object.Name;
        button.Clicked.Add(action);
    }

    private Action Announced(string operation, Action action) => () =>
    {
        ShowDebugText("calling VelquistSdk." + operation);
        action();
    };

    private static T Answer<T>(Task<T> request) => request.GetAwaiter().GetResult();

    private void SaveSlot()
    {
        string text = $"Hello world! Now {KRTDateTime.Now.ToString(CultureInfo.CurrentCulture)} - " +
            $"{Engine.Random.GetString(RANDOM_CHARACTERS, TEST_RANDOM_PAYLOAD_LEN)}";
        VelquistCloudSave.CloudSaveStatus status =
            Answer(VelquistCloudSave.SaveSlot(TEST_SLOT_ID, new VelquistCloudSave.SlotInfo(Encoding.UTF8.GetBytes(text)))).status;
        ShowDebugText($"SaveSlot status: {status}");
        if (status == VelquistCloudSave.CloudSaveStatus.SlotConflict)
            ResolveConflict();
    }

    private void ReadSlot()
    {
        VelquistCloudSave.ReadSlotResult result = Answer(VelquistCloudSave.ReadSlot(TEST_SLOT_ID));
        string text = result.slotInfo?.data is { } data ? Encoding.UTF8.GetString(data) : "null";
        ShowDebugText($"ReadSlot status: {result.status} data: {text}");
    }

    private void GetSlotIds()
    {
        VelquistCloudSave.GetSlotIdsResult result = Answer(VelquistCloudSave.GetSlotIds());
        string ids = result.status == VelquistCloudSave.CloudSaveStatus.Ok
            ? $"[{string.Concat((result.slotIds ?? []).Select(static id => id + ", "))}]" : "";
        ShowDebugText($"GetSlotIds status: {result.status}{ids}");
    }

    private void ResolveConflict() => ShowDebugText(
        "ResolveConflict status: " +
        Answer(VelquistCloudSave.ResolveConflict(TEST_SLOT_ID, VelquistCloudSave.CloudSaveResolution.KeepLocal)).status);

    private void SaveReadLoopTest()
    {
        ShowDebugText("start SaveReadLoopTest");
        long score = FIRST_SCORE;
        for (int i = 0; i < LOOPS; i++)
        {
            ShowDebugText($"SaveReadLoopTest Loop {i}");
            score = score * 2 + i;
            SaveScore(score);
            int? read = ReadScore();
            if (read == score)
                continue;
            ShowDebugText($"SaveReadLoopTest result :fail\n Saved : {score}\n Read  : {read}");
            return;
        }
        ShowDebugText("SaveReadLoopTest result :passed");
    }

    private static void SaveScore(long score)
    {
        VqLog.Log($"calling VelquistSdk.SaveSlot({TEST_SLOT_ID}, {score})");
        byte[] bytes = new byte[sizeof(long)];
        BinaryPrimitives.WriteInt64LittleEndian(bytes, score);
        VqLog.Log("   bytes: " + BitConverter.ToString(bytes));
        VqLog.Log($"SaveSlot status: {Answer(VelquistCloudSave.SaveSlot(TEST_SLOT_ID, new VelquistCloudSave.SlotInfo(bytes))).status}");
    }

    private static int? ReadScore()
    {
        VqLog.Log($"calling VelquistSdk.ReadSlot({TEST_SLOT_ID})");
        VelquistCloudSave.ReadSlotResult result = Answer(VelquistCloudSave.ReadSlot(TEST_SLOT_ID));
        VqLog.Log($"ReadSlot status: {result.status}");
        if (result.slotInfo?.data is not { Length: >= sizeof(int) } data)
        {
            VqLog.Log("ReadSlot data bytes: null");
            return null;
        }
        int score = BinaryPrimitives.ReadInt32LittleEndian(data);
        VqLog.Log($"ReadSlot data bytes: {BitConverter.ToString(data)}");
        VqLog.Log($"ReadSlot data int  : {score}");
        return score;
    }

    private void GetCurrentPlayer()
    {
        VqLog.Log("calling GetCurrentPlayer");
        string text = VelquistPlayerIdentity.GetCurrentPlayer() is { } player
            ? $"Current player: playerId={player.playerId}, handle={player.handle}" : "Current player: null";
        ShowDebugText(text);
        VqLog.Log(text);
    }

    private void GetPlayerIdentities()
    {
        VqLog.Log("calling GetPlayerIdentities " + string.Join(", ", s_playerIds));
        GetPlayerIdentitiesResult result = Answer(VelquistPlayerIdentity.GetPlayerIdentities(s_playerIds));
        if (result.status != RequestStatus.Ok)
        {
            VqLog.Log($"Status: {result.status}");
            string details = result.description is { } description ? ", description=" + description : "";
            ShowDebugText($"GetPlayerIdentities() returned status={result.status}{details}");
        }
        else if (result.identities is not { } identities)
        {
            VqLog.Log("Bug! result.identities is null when status is Ok");
            ShowDebugText("Unexpected! result.identities is null when status is Ok");
        }
        else
        {
            VqLog.Log("Got result.identities");
            IEnumerable<string> lines = s_playerIds.Select(id => $"{id}: {Describe(identities.GetValueOrDefault(id))}\n");
            ShowDebugText($"GetPlayerIdentities() returned [ {string.Concat(lines)} ]");
        }
    }

    private static string Describe(PlayerIdentityResult? result) => result switch
    {
        null => "no answer",
        { status: not PlayerIdentityStatus.Ok } => $"error={result.status}",
        { playerIdentity: { } player } => $"playerId={player.playerId}, handle={player.handle}",
        _ => "UNEXPECTED null playerIdentity",
    };
}
