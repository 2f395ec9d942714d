using KRT.Networking;

namespace KRT.Common;

/// <summary>The server that registers nicknames, so that no two players share one.</summary>
public interface KRTINicknameServer
{
    event Action? confirmationMessageReceived;

    event Action? errorMessageReceived;

    event Action? duplicateResponseReceived;

    KRTRESTRequest? UpdateCreateNickname(string newNickname, string nicknameId, string baseURL, string command);
}
