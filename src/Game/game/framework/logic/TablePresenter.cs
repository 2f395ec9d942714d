using System.Text;
using KRT.Audio;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// The table presenter is everything that dealing, moving and winning need from the rest of the program: UI, input, sound, analytics and
/// the game manager. This base class does nothing and serves the headless table; the program overrides every member. Code that only runs in
/// a window (results, prompts, multiplayer matches) uses the managers directly.
/// </summary>
public class TablePresenter
{
    /// <summary>The heights and widths of the UI around the playfield, in canvas units.</summary>
    public readonly record struct Margins(float Top, float Left, float Right, float Bottom, float HeaderButton);

    protected const float DEFAULT_HEADER_HEIGHT = 132;

    /// <summary>Without a window there are no textures, prompts, winning sequences or results.</summary>
    public virtual bool hasWindow => false;

    // Views.

    public virtual Margins margins => new(DEFAULT_HEADER_HEIGHT, 0, 0, 0, 0);

    public virtual bool isViewDisplayed => false;

    public virtual bool willAnyViewBeShowing => false;

    public virtual bool isLoading => false;

    public virtual bool usesQuickVictoryAnimation => false;

    public virtual void ListenToScreenSize(Action changed) { }

    public virtual void ShowMessageBox(Func<KRTMessageBoxController, KRTMessageBoxController> configure) { }

    public virtual void DismissAllViews() { }

    public virtual void DismissResults() { }

    public virtual void ShowPlayMenu(Action onShown) { }

    public virtual void ShowDailyChallengeToast() { }

    public virtual void DismissGoalToasts() { }

    public virtual void ShowReplayControls(Action<KRTReplayController> configure) { }

    public virtual void HideReplayControls() { }

    /// <summary>Hides the UI that would distract from a solution replay.</summary>
    public virtual void ShowReplayTable() { }

    // Header and toolbar.

    public virtual void ShowHUD() { }

    public virtual void ShowDealBasedUI() { }

    public virtual void ShowScore(string text) { }

    public virtual void ShowMoves(string text) { }

    public virtual void ShowTime(StringBuilder text) { }

    public virtual void ShowToolbar() { }

    public virtual void ShowSpecialEventToolbar(bool show) { }

    public virtual void AllowButton(KRTToolbarButtons button, bool allow) { }

    public virtual void AllowButtons(bool allow) { }

    public virtual void UpdateAutoCompleteButton() { }

    public virtual void StartPlayButtonGlow() { }

    public virtual void StopPlayButtonGlow() { }

    // Pointer.

    public virtual bool isTouchingCards => false;

    public virtual bool isDraggingCards => false;

    public virtual bool IsTouching(KRTCard card) => false;

    public virtual void LetGoOfCards() { }

    // Sound and analytics.

    public virtual void Play<THooks>(Func<THooks, KRTAudioHook> pick) where THooks : KRTCoreAudioHooks { }

    /// <returns>The length of the shuffle sound in seconds.</returns>
    public virtual float PlayShuffle() => 0;

    public virtual void LogEvent(AnalyticsServices services, string name, Dictionary<string, string>? parameters = null) { }

    // Game manager.

    /// <summary>Null where no card textures are wanted.</summary>
    public virtual KRTCardLoader? cardLoader => null;

    public virtual Camera? camera => null;

    public virtual bool isMigratedNativeUser => false;

    public virtual IReadOnlyList<KRTDealDataAsset> tutorialDeals => [];

    public virtual void SaveSoon() { }

    public virtual void NoteUnsavedMove() { }

    public virtual void KeepFullFrameRate(float seconds) { }

    public virtual void ScheduleMemoryCleanup() { }
}
