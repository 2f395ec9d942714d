using System.Globalization;
using KRT.Core;
using KRT.Networking;

namespace KRT.Common;

/// <summary>Manages the player id that the player-id service assigns to the player's nickname.</summary>
public class KRTPlayerIDManager : KRTSingletonManagerBehaviour<KRTPlayerIDManager>
{
    private const string PLAYER_ID_KEY = "KRT_PLAYER_ID", PLAYER_ID_SET_KEY = "KRT_PLAYER_ID_SET";

    private bool playerIDSet;
    private int playerID;

    public KRTPlatformStrings baseURL = new(), playerIDRequestURL = new();

    /// <summary>The salt of the request signature.</summary>
    public string hashSalt = "";

    public bool HasValidPlayerID => playerIDSet;

    /// <summary>The player id; 0 when there is none.</summary>
    public int GetPlayerID => playerID;

    public override void DoFirstUpdate() { }

    public override void DoUpdate(KRTTimeVals argTimeVals) { }

    public override void LoadMyData(KRTIStorageReader argReader) =>
        (playerIDSet, playerID) = (argReader.GetBool(PLAYER_ID_SET_KEY, defaultValue: false), argReader.GetInt(PLAYER_ID_KEY, 0));

    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetInt(PLAYER_ID_KEY, playerID);
        argWriter.SetBool(PLAYER_ID_SET_KEY, playerIDSet);
    }

    /// <summary>Requests the player id for a nickname. The callback receives whether an id is now set.</summary>
    public void GetPlayerIDForUsername(string username, Action<bool>? callback)
    {
        var parameters = new Dictionary<string, object?> { ["u"] = username, ["pf"] = "android", ["v"] = 0 };
        parameters["signature"] = KRTUtil.CalcServerSignatureFromDictionary(parameters, includeKeys: false, hashSalt);
        KRTNetworkingManager.ExecuteAsyncRESTRequest(
            KRTRESTMethod.GET, baseURL.platformValue, playerIDRequestURL.platformValue,
            response =>
            {
                HandleResponse(response.content);
                callback?.Invoke(playerIDSet);
            },
            parameters);
    }

    // A failed request keeps the id that is already known.
    internal void HandleResponse(string content)
    {
        if (int.TryParse(content, CultureInfo.InvariantCulture, out int number))
            (playerIDSet, playerID) = (true, number);
        else
            KRTLogger.LogErrorFormat("Failed the fetch the player's ID. Reason: {0}", content);
    }
}
