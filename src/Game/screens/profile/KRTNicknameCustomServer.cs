/*
 * Sends a nickname and id to the service and turns the response into one of three events. The
 * events carry no data, so a subscriber must remember which name it sent.
 */
using KRT.Networking;

namespace KRT.Common;

/// <summary>Registers nicknames with the alias service.</summary>
public class KRTNicknameCustomServer : KRTINicknameServer
{
    private const string DUPLICATE = "ERR D";

    /// <summary>
    /// Compared with the whole body, exactly. With status OK, a body that is neither listed here
    /// nor DUPLICATE counts as a confirmation, so a new error code has to be added.
    /// </summary>
    private static readonly string[] s_errors = ["ERR B", "ERR M", "ERR 6", "ERR 1", "ERR 3", "ERR 8"];

    public event Action? confirmationMessageReceived;

    public event Action? errorMessageReceived;

    public event Action? duplicateResponseReceived;

    public KRTRESTRequest? UpdateCreateNickname(string newNickname, string nicknameId, string baseURL, string command) =>
        KRTNetworkingManager.ExecuteAsyncRESTRequest(
            KRTRESTMethod.GET, baseURL, command, HandleResponse,
            new Dictionary<string, object?> { ["a"] = newNickname, ["u"] = nicknameId, ["p"] = "android" });

    internal void HandleResponse(KRTRESTResponse response)
    {
        // The status is checked first: "ERR D" with a status other than OK raises the error event,
        // not the duplicate one.
        if (response.statusCode != KRTHttpStatusCode.OK || s_errors.Contains(response.content))
            errorMessageReceived?.Invoke();
        else if (response.content == DUPLICATE)
            duplicateResponseReceived?.Invoke();
        else
            confirmationMessageReceived?.Invoke();
    }
}
