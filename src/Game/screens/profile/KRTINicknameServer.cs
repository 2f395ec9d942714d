using KRT.Networking;

namespace KRT.Common;

/// <summary>Where names are registered, so that no two players have the same one.</summary>
public interface KRTINicknameServer
{
    event Action? confirmationMessageReceived;

    event Action? errorMessageReceived;

    event Action? duplicateResponseReceived;

    KRTRESTRequest? UpdateCreateNickname(string newNickname, string nicknameId, string baseURL, string command);
}
