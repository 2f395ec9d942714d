/*
 * Receives the publisher's user and UI events through a nested receiver, registered on creation,
 * and decides from them when the access button shows. The first user state sets the language and
 * lets loading continue; later ones are checked for a profile switch, a logout or a new login.
 * Hiding is mostly delayed, and the flags in s_shared are checked again once the wait ends. The
 * settings menu changes the same flags through the static methods.
 */
using KRT.Localization;
using Velquist;

namespace KRT.Common;

/// <summary>
/// Handles the publisher's events: sets the language, shows and hides the access button, and signals once that loading can continue.
/// </summary>
public sealed class KRTVelquistEventHandler : Component
{
    private const float WAIT_AFTER_LOGIN = 5, WAIT_AFTER_PROFILE_SWITCH = 7;

    private sealed class Shared
    {
        /// <summary>
        /// InMainMenu and UIVisible each keep a delayed hide from taking effect. ButtonVisible
        /// spares OnVelquistUIVisible a repeated show call.
        /// </summary>
        public bool InMainMenu, UIVisible, ButtonVisible;
    }

    private static readonly Static<Shared> s_shared = new(static () => new Shared());

    /// <summary>
    /// loggedOut stays set from a logout until a state with a current profile is handled as a new
    /// login.
    /// </summary>
    private bool initialLoad = true, loggedOut;
    /// <summary>
    /// At most one delayed hide is pending, as a new one stops the old.
    /// </summary>
    private Routine? _pendingHide;

    /// <summary>Fires once, when the first user state has been handled.</summary>
    public event Action? OnInitialLoad;

    /// <summary>Shows the access button. Called when the settings menu opens; the button stays visible beside it.</summary>
    public static void ShowVelquistButton(bool isMainMenu)
    {
        if (!VelquistSdk.IsInitialized)
            return;
        // Only a true value keeps a hide that is already pending from removing the button.
        s_shared.Value!.InMainMenu = isMainMenu;
        VelquistSdk.ShowVelquistAccessButton();
        s_shared.Value.ButtonVisible = true;
    }

    /// <summary>Called when the settings menu closes. Hides the access button unless the publisher's UI is visible.</summary>
    public static void HideVelquistButton()
    {
        if (!VelquistSdk.IsInitialized)
            return;
        Shared shared = s_shared.Value!;
        // Cleared before the check below, so that OnVelquistUIHidden can schedule the hide once
        // the publisher's UI closes.
        shared.InMainMenu = false;
        if (shared.UIVisible)
            return;
        VelquistSdk.HideVelquistAccessButton();
        shared.ButtonVisible = false;
    }

    /// <summary>
    /// Needs both profiles, so going from no profile to one, or from one to none, is not a switch.
    /// </summary>
    public static bool WasProfileSwitched(VelquistSdk.VelquistSdkState? state) =>
        state is { currentProfile: { } current, previousProfile: { } previous } && current.loggingId != previous.loggingId;

    public static bool WasLoggedOut(VelquistSdk.VelquistSdkState? state) => VelquistEventSenderImpl.WasLoggedOut(state);

    public bool WasLoggedBackIn(VelquistSdk.VelquistSdkState? state) => loggedOut && state?.currentProfile is not null;

    public void ProcessUserStateChange(VelquistSdk.VelquistSdkState? state)
    {
        bool inMainMenu = s_shared.Value!.InMainMenu;
        // The first state takes only this branch, whatever it contains. The language is set before
        // OnInitialLoad fires, so listeners run after the change; without a profile it is left
        // alone.
        if (initialLoad)
        {
            initialLoad = false;
            if (state?.currentProfile is { } profile)
                UpdateLocBasedOnVelquistLocale(profile.locale);
            VelquistSdk.ShowVelquistAccessButton();
            DelayHideVelquistButton(WAIT_AFTER_LOGIN);
            OnInitialLoad?.Invoke();
        }
        else if (WasProfileSwitched(state) && !inMainMenu)
        {
            DelayHideVelquistButton(WAIT_AFTER_PROFILE_SWITCH);
        }
        else if (WasLoggedOut(state))
        {
            loggedOut = true;
        }
        else if (WasLoggedBackIn(state))
        {
            // Reset so that later states with a profile do not count as another login.
            loggedOut = false;
            VelquistSdk.ShowVelquistAccessButton();
            if (!inMainMenu)
                DelayHideVelquistButton(WAIT_AFTER_LOGIN);
        }
    }

    public static void OnVelquistUIVisible()
    {
        Shared shared = s_shared.Value!;
        shared.UIVisible = true;
        if (!shared.ButtonVisible)
        {
            VelquistSdk.ShowVelquistAccessButton();
            shared.ButtonVisible = true;
        }
        KRTGameManagerBase.instance?.LockScreenOrientation(KRTScreenOrientation.Auto, argUseRestoreOrientation: false);
    }

    public void OnVelquistUIHidden()
    {
        // Must be cleared first, because DelayHideVelquistButton does nothing while the UI is
        // visible.
        s_shared.Value!.UIVisible = false;
        if (!s_shared.Value.InMainMenu)
            DelayHideVelquistButton(WAIT_AFTER_PROFILE_SWITCH);
        KRTGameManagerBase.instance?.RestoreScreenToSupportedOrientation(false);
    }

    protected override void OnCreate() => Event.RegisterEventReceiver(new KRTVelquistEventReceiver(this));

    private static void UpdateLocBasedOnVelquistLocale(VelquistSdk.Locale locale)
    {
        // Maps to the game's language codes: "pt" becomes "PT-BR", "nb" becomes "NO" and "de"
        // becomes "DE".
        string language = (locale.language switch { "pt" => "PT-BR", "nb" => "NO", var other => other ?? "" }).ToUpperInvariant();
        var (country, variant) = (locale.country, locale.variant);
        // An unsupported language is replaced together with its country and variant, so that the
        // three still belong together.
        if (!KRTLocalization.GetSupportedLanguageCodes().Contains(language))
            (language, country, variant) = (KRTLocalization.SYSTEM_LANGUAGE_CODE, KRTUtil.GetCountryCode(false), null);
        KRTLocalization.SetLanguage(language, save: true);
        // Runs after SetLanguage, so that the SDK is told the language actually loaded.
        VelquistSdk.SetLocale(new VelquistSdk.Locale(KRTLocalization.currentLoadedLanguage, country, variant));
    }

    private void DelayHideVelquistButton(float wait)
    {
        if (s_shared.Value!.UIVisible)
            return;
        // Restarts the wait, so the button stays for the full time after the latest event.
        _pendingHide?.Stop();
        _pendingHide = Run(HideAfter(wait));
    }

    private IEnumerator<Wait> HideAfter(float wait)
    {
        yield return Wait.For(wait);
        _pendingHide = null;
        Shared shared = s_shared.Value!;
        // The UI or the settings menu may have opened during the wait, in which case the button
        // stays.
        if (shared.UIVisible || shared.InMainMenu || !VelquistSdk.IsInitialized)
            yield break;
        VelquistSdk.HideVelquistAccessButton();
        shared.ButtonVisible = false;
    }

    /// <summary>
    /// Adapts the handler to the receiver interface, which the static OnVelquistUIVisible could not
    /// implement itself.
    /// </summary>
    private sealed class KRTVelquistEventReceiver(KRTVelquistEventHandler eventHandler) : Event.VelquistEventReceiver
    {
        public void OnVelquistUIVisible() => KRTVelquistEventHandler.OnVelquistUIVisible();

        public void OnVelquistUIHidden() => eventHandler.OnVelquistUIHidden();

        public void OnUserStateChange(VelquistSdk.VelquistSdkState state) => eventHandler.ProcessUserStateChange(state);
    }
}
