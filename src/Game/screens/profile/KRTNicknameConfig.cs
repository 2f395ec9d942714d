/*
 * Runs a nickname dialog through static methods that share one prompt state. Show stores the
 * callbacks and opens a message box; its OK button passes the sanitized text to
 * AttemptToSetNickname, which subscribes to the nickname server's events and sends the request.
 * The event that comes back leads either to the success callback or to an error box, whose retry
 * button calls Show again with the same callbacks. KRTNicknamePopupController borrows the address
 * and message helpers but keeps its own state and handlers.
 */
using System.Net.NetworkInformation;
using KRT.Localization;
using KRT.UI;
using KRT.WinningDeals;

namespace KRT.Common;

/// <summary>
/// Prompts the player for a nickname and registers it. The prompt ends with a new nickname or a cancel; errors are explained and can be
/// retried. Only one prompt can be open at a time.
/// </summary>
public static class KRTNicknameConfig
{
    private const string WARNING_IMAGE = "Message Box Images/Img_Popup_Icon_MessageBox_Warning_";

    public delegate void OnNicknameConfigSuccess(string nickname);

    public delegate void OnNicknameConfigFailed();

    public delegate void OnNicknameConfigCancelled();

    /// <summary>
    /// Holds what must outlive the call to Show: the callbacks, and the name sent to the server,
    /// which the server's events don't carry.
    /// </summary>
    private sealed class PromptState
    {
        public OnNicknameConfigSuccess? successCB;
        public OnNicknameConfigFailed? failedCB;
        public OnNicknameConfigCancelled? cancelledCB;
        public string nicknameBeingValidated = "";
    }

    private static readonly Static<PromptState> s_prompt = new(static () => new PromptState());

    private static KRTNickname? nicknameManager => KRTGameManagerBase.instance.nicknameManager;

    /// <param name="success">Receives the accepted nickname.</param>
    /// <param name="failed">Called when the player cancels, possibly after retries.</param>
    /// <param name="nameOverride">Prefills the input field instead of the current nickname.</param>
    /// <param name="description">The key of the text that explains what the nickname is for.</param>
    /// <param name="cancelled">The same as <paramref name="failed"/>, but only until the first retry.</param>
    public static void Show(
        OnNicknameConfigSuccess? success, OnNicknameConfigFailed? failed, string? nameOverride, LocKey.KRT description,
        OnNicknameConfigCancelled? cancelled)
    {
        // Replaces the whole state, so the callbacks of an earlier prompt are dropped without
        // being called. A retry reads the old callbacks as arguments before this line runs, so
        // they carry over.
        s_prompt.Value = new PromptState { successCB = success, failedCB = failed, cancelledCB = cancelled };
        string? name = string.IsNullOrEmpty(nameOverride) ? nicknameManager?.nickname : nameOverride;
        KRTMessageBoxController box = KRTUIManager.instance.CreateMessageBox()
            .SetTitle(Text(LocKey.KRT.EDIT_NAME)).SetMainText(Text(description))
            .SetButton1(Text(LocKey.KRT.CANCEL), OnNicknameCancelled, KRTMessageBoxController.ButtonColor.Grey)
            .SetCancelAction(OnNicknameCancelled);
        // Added after the chain because the lambda reads the box's text at click time, and the box
        // variable isn't assigned until the chain ends.
        box.SetButton2(
            Text(LocKey.KRT.OK), () => AttemptToSetNickname(KRTWinDealLeaderboardEntry.GetSanitizedNicknameString(box.GetInputFieldText())),
            KRTMessageBoxController.ButtonColor.Blue);
        box.SetInputFieldActive(true);
        box.SetInputField(KRTInputContentType.Standard, null);
        box.SetInputFieldPlaceholder(Text(LocKey.KRT.NAME_PROMPT_TEXTFIELD_PLACEHOLDER));
        // An anonymous player gets an empty field: "." fails IsValidNickname, so "" is shown and
        // the placeholder can appear.
        box.SetInputFieldText(KRTNickname.IsValidNickname(name) ? name! : "");
        KRTUIManager.instance.ShowMessageBox(box);
    }

    /// <summary>Validates a nickname and sends it to the server.</summary>
    public static void AttemptToSetNickname(string? nickname)
    {
        if (KRTNickname.IsValidNickname(nickname))
        {
            // Subscribes before the request goes out, so that even an immediate response finds the
            // handlers in place.
            RegisterForNicknameServerDelegates();
            // Must be set before the request, since the response handlers take the name from here.
            s_prompt.Value!.nicknameBeingValidated = nickname!;
            nicknameManager?.AttemptNicknameUpdate(nickname, GetBaseURL(), GetCreateAliasURL());
        }
        else
        {
            // Null, "" and "." end here without a request. The null retry name makes the next
            // prompt start from the stored nickname instead of the rejected text.
            OnNicknameError(Text(GetInvalidNameMessage(nickname)), null);
        }
    }

    /// <summary>Returns the key of the message for a nickname that fails local validation.</summary>
    public static LocKey.KRT GetInvalidNameMessage(string? nickname) =>
        string.IsNullOrEmpty(nickname) ? LocKey.KRT.NO_TEXT_INVALID_ENTRY_MESSAGE : LocKey.KRT.SELECT_ANOTHER_NICKNAME_MESSAGE;

    /// <summary>Returns the key of the message for a failed server request.</summary>
    public static LocKey.KRT GetServerFailureMessage() =>
        NetworkInterface.GetIsNetworkAvailable() ? LocKey.KRT.SERVER_ERROR_MESSAGE : LocKey.KRT.NO_INTERNET_ERROR_MESSAGE;

    /// <summary>
    /// Unsubscribes before the callback. The other way round, an attempt started inside the
    /// callback would lose its handlers.
    /// </summary>
    public static void OnNicknameSuccess(string nickname)
    {
        UnregisterForNicknameServerDelegates();
        s_prompt.Value!.successCB?.Invoke(nickname);
    }

    /// <summary>
    /// Calls failed first and then cancelled, so a caller that passes both gets two calls from a
    /// cancel on the first prompt. The local keeps both callbacks from the same prompt, even if the
    /// first one opens a new prompt and replaces the shared state.
    /// </summary>
    public static void OnNicknameCancelled()
    {
        UnregisterForNicknameServerDelegates();
        PromptState prompt = s_prompt.Value!;
        prompt.failedCB?.Invoke();
        prompt.cancelledCB?.Invoke();
    }

    /// <summary>
    /// Leaves the server handlers attached while the box is open; a cancel or the next valid
    /// attempt removes them. Retry passes null for cancelled, so a later cancel reports only
    /// through failed.
    /// </summary>
    public static void OnNicknameError(string message, string? nicknameToRetry) => KRTUIManager.instance.ShowMessageBox(
        KRTUIManager.instance.CreateMessageBox()
            .SetTitle(Text(LocKey.KRT.NICKNAME_ERROR_TITLE)).SetMainText(message).SetImage(WARNING_IMAGE)
            .SetButton1(Text(LocKey.KRT.CANCEL), OnNicknameCancelled, KRTMessageBoxController.ButtonColor.Grey)
            .SetButton2(
                Text(LocKey.KRT.RETRY),
                () => Show(
                    s_prompt.Value!.successCB, s_prompt.Value!.failedCB, nicknameToRetry, LocKey.KRT.NAME_PROMPT_DESCRIPTION, null),
                KRTMessageBoxController.ButtonColor.Blue)
            .SetCancelAction(OnNicknameCancelled));

    public static string GetBaseURL() => GetAddress(static deals => deals.baseURL, "Base URL");

    public static string GetCreateAliasURL() => GetAddress(static deals => deals.createAliasURL, "Create Alias URL");

    /// <summary>
    /// Takes the first non-empty address, asking the playable deals manager before the daily
    /// challenges manager. If the first gives "" and the second "x", the result is "x". If neither
    /// has one, it logs an error and returns "".
    /// </summary>
    private static string GetAddress(Func<KRTIWinningDealsManagerBase, string> read, string name)
    {
        foreach (object? manager in (ReadOnlySpan<object?>)[KRTPlayableWinningDealsManager.instance, KRTDailyChallengesManager.instance])
        {
            // The type pattern also skips a manager whose instance is null.
            if (manager is KRTIWinningDealsManagerBase deals && read(deals) is { Length: > 0 } address)
                return address;
        }
        KRTLogger.LogError($"Unable to find {name} asset on Winning Deals Manager or Daily Challenge Manager");
        return "";
    }

    /// <summary>
    /// Removes the handlers first so that each is attached once. After a retry they would otherwise
    /// be attached twice, and one response would open two error boxes.
    /// </summary>
    private static void RegisterForNicknameServerDelegates()
    {
        UnregisterForNicknameServerDelegates();
        if (nicknameManager?.nicknameServer is not { } server)
            return;
        server.confirmationMessageReceived += ConfirmationReturnResponse;
        server.duplicateResponseReceived += DuplicateNicknameReturnResponse;
        server.errorMessageReceived += ErrorReturnResponse;
    }

    /// <summary>
    /// Removing a handler that isn't attached does nothing, so this can be called on a cancel
    /// before any request was sent.
    /// </summary>
    private static void UnregisterForNicknameServerDelegates()
    {
        if (nicknameManager?.nicknameServer is not { } server)
            return;
        server.confirmationMessageReceived -= ConfirmationReturnResponse;
        server.duplicateResponseReceived -= DuplicateNicknameReturnResponse;
        server.errorMessageReceived -= ErrorReturnResponse;
    }

    private static void ConfirmationReturnResponse()
    {
        // Copied to a local because the player id request finishes later, and a new prompt could
        // change the shared state in the meantime.
        string nickname = s_prompt.Value!.nicknameBeingValidated;
        // Waits for the player id request but ignores its result, so the nickname is stored even
        // when no id was obtained.
        if (KRTPlayerIDManager.instance is { } ids)
            ids.GetPlayerIDForUsername(nickname, _ => Finish());
        else
            Finish();

        void Finish()
        {
            // Stores the nickname before reporting success, so a success callback that reads the
            // manager finds the new name.
            nicknameManager?.SetUpdatedNickname(nickname);
            OnNicknameSuccess(nickname);
        }
    }

    private static void DuplicateNicknameReturnResponse() =>
        OnNicknameError(Text(LocKey.KRT.DUPLICATE_NICKNAME_MESSAGE), s_prompt.Value!.nicknameBeingValidated);

    private static void ErrorReturnResponse() => OnNicknameError(Text(GetServerFailureMessage()), s_prompt.Value!.nicknameBeingValidated);

    private static string Text(LocKey.KRT key) => KRTLocalization.Get(key);
}
