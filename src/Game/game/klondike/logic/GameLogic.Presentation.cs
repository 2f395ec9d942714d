/*
 * Passes score, moves and time to the presenter, sets up the header button and event toolbar, and
 * draws the game's name on the playfield. The score and time labels remember what they last showed
 * and skip repeats, though a forced time update goes through. SetupPlayfieldBranding creates the
 * branding and registers UpdatePlayfieldBrandingPositioning for screen size changes; that method
 * repaints the letters as well as placing them. The background's id decides whether the branding
 * is active.
 */
using System.Globalization;
using System.Text;
using KRT.Common;
using KRT.Localization;
using KRT.SpecialEvents;
using KRT.UI;

namespace Wendrel;

// The header's labels and button, and the playfield's branding.
public sealed partial class GameLogic
{
    private const int NOTHING_SHOWN = -1, LARGE_RANK_FACE_ID = 21, FIRST_BACKGROUND_WITHOUT_BRANDING = 500;
    /// <summary>
    /// The long window side, for tablets and for other devices, at which the branding's factor is
    /// 1. The scales and offsets below are multiplied by that factor.
    /// </summary>
    private const float PLAYFIELD_BRANDING_REFERENCE_HEIGHT_TAB = 1024, PLAYFIELD_BRANDING_REFERENCE_HEIGHT_PHO = 1334;
    private const float PLAYFIELD_BRANDING_SCALE_TAB = 27.5f, PLAYFIELD_BRANDING_SCALE_PHO = 30.5f;
    private const float PLAYFIELD_BRANDING_OFFSET_TAB = 41, PLAYFIELD_BRANDING_OFFSET_PHO_P = 36, PLAYFIELD_BRANDING_OFFSET_PHO_L = 25;
    private const float BRANDING_Z = 299, BRANDING_SPACING = 0.06f, BRANDING_LETTER_ALPHA = 0.235f;
    private const int BRANDING_WEIGHT = 700;

    private static readonly Color PLAYFIELD_BRANDING_COLOR = Color.White.WithAlpha(0.64f);

    /// <summary>
    /// Refilled for each new time text instead of allocating a builder; OnReplayCompleted uses it
    /// too.
    /// </summary>
    private readonly StringBuilder argTimeSb = new(5);
    private int prevScoreValue = NOTHING_SHOWN, prevGameplayTimerSeconds = NOTHING_SHOWN;
    private MeshRenderer? playfieldBrandingSpriteRenderer;

    /// <summary>
    /// During a match the score comes from the replayer, otherwise from the game on the table.
    /// </summary>
    public void UpdateGameScoreLabel(bool show) => UpdateGameScoreLabel(
        show,
        multiplayerReplayer is WendrelMultiplayerMatchReplayer matchReplayer ? matchReplayer.GetPlayersScore() : CalculateGameScore());

    public void UpdateGameScoreLabel(bool show, int value)
    {
        // Passing false for show does not hide the label; it leaves the label and the remembered
        // value alone.
        if (!show || value == prevScoreValue)
            return;
        prevScoreValue = value;
        presenter.ShowScore(value.ToDelimitedString());
    }

    public void UpdateGameMovesLabel(int moves) =>
        presenter.ShowMoves(moves.ToString(CultureInfo.InvariantCulture));

    public override void UpdateGameTimeLabel(bool force)
    {
        // A match shows the time left, any other game the time played. The cast drops fractions,
        // so 59.2 and 59.9 both give 59 and the second update is skipped.
        int seconds = (int)(multiplayerReplayer?.GetTimeLeft() ?? gameplayTime);
        if (!force && seconds == prevGameplayTimerSeconds)
            return;
        prevGameplayTimerSeconds = seconds;
        KRTLocalization.ToTimeString(seconds, argTimeSb);
        presenter.ShowTime(argTimeSb);
    }

    /// <summary>The header's button opens the daily challenge calendar or the local leaderboards, depending on the deal's type.</summary>
    public void UpdateHeaderButtonsVisibility()
    {
        if (!presenter.hasWindow || uiManager.inGameHeader is not { } header)
            return;
        bool isDaily = currDeal is { type: KRTDealBase.Type.Daily };
        // Daily and winning deals show the button under any scoring. Other deals need standard
        // scoring and no match in progress, so a random Vegas deal hides it, as does having no
        // deal.
        bool visible = currDeal is { } deal && (isDaily || deal.type == KRTDealBase.Type.Winning ||
            (!IsPlayingMultiplayerMatch && deal.scoringOption == ScoringOption.Standard));
        header.SetDealTypeButtonVisible(visible);
        header.SetDealTypeButtonImage(isDaily ? WinningDealImages.Daily : WinningDealImages.Local);
        header.SetDealTypeButtonCallback(
            isDaily ? () => uiManager.ShowDailyChallengesUI() : () => gameUI.OnLocalLeaderboardButtonPressed());
    }

    public override void ChangeBackground(KRTBackgroundDefinition background)
    {
        base.ChangeBackground(background);
        Preferences.Set(KlondikeTable.START_BACKGROUND_KEY, background.UniqueId);
        // Id 499 still shows the branding and 500 does not.
        SetPlayfieldBrandingActive(background.UniqueId < FIRST_BACKGROUND_WITHOUT_BRANDING);
    }

    public override void ChangeCardVisuals(KRTCardFaceDefinition? face, KRTCardBackDefinition? back, bool forceReload)
    {
        if (face?.UniqueId == LARGE_RANK_FACE_ID)
            GameManager.AsGM.PreventLargeRankCardFaceNewFeaturePrompt();
        base.ChangeCardVisuals(face, back, forceReload);
    }

    /// <summary>Creates the branding: the game's name on the background.</summary>
    public void SetupPlayfieldBranding()
    {
        // The check on the renderer makes a repeated call harmless: no second object is created
        // and the listener is not registered twice.
        if (playfieldBrandingSpriteRenderer is not null || !presenter.hasWindow)
            return;
        playfieldBrandingSpriteRenderer = new SceneObject("SPRITE_PLAYFIELD_BRANDING", playfield.Object).Add<MeshRenderer>();
        presenter.ListenToScreenSize(UpdatePlayfieldBrandingPositioning);
        UpdatePlayfieldBrandingPositioning();
        // With no current background the pattern does not match, so the branding is shown.
        SetPlayfieldBrandingActive(currentBackground is not { UniqueId: >= FIRST_BACKGROUND_WITHOUT_BRANDING });
    }

    public void SetPlayfieldBrandingActive(bool active)
    {
        if (playfieldBrandingSpriteRenderer.Live() is { } branding)
            branding.Object.Active = active;
    }

    public void UpdatePlayfieldBrandingPositioning()
    {
        if (playfieldBrandingSpriteRenderer.Live() is not { } branding)
            return;
        // Using the long side keeps the size the same when the device is turned. On a phone with a
        // long side of 2668 the factor is 2, which gives a size of 61 and an offset of 72 in
        // portrait or 50 in landscape.
        float longSide = Window.IsPortrait ? Window.Height : Window.Width;
        float factor = longSide / (Window.IsTablet ? PLAYFIELD_BRANDING_REFERENCE_HEIGHT_TAB : PLAYFIELD_BRANDING_REFERENCE_HEIGHT_PHO);
        float offset = Window.IsTablet ? PLAYFIELD_BRANDING_OFFSET_TAB
            : Window.IsPortrait ? PLAYFIELD_BRANDING_OFFSET_PHO_P : PLAYFIELD_BRANDING_OFFSET_PHO_L;
        float size = factor * (Window.IsTablet ? PLAYFIELD_BRANDING_SCALE_TAB : PLAYFIELD_BRANDING_SCALE_PHO);
        branding.Transform.Position = new Vector3(0, playfield.GetPlayfieldRect().Y + offset * factor, BRANDING_Z);
        // Each call paints a new texture, so the old one is released first; otherwise every resize
        // would leave one behind.
        branding.Material?.Texture?.Dispose();
        // Painted at its displayed size, so that it is sharp in every window.
        using Bitmap letters = Lettering.Paint(
            KRTLocalization.Get(LocKey.Game.APPTITLE), BRANDING_WEIGHT, size, BRANDING_SPACING,
            Color.White.WithAlpha(BRANDING_LETTER_ALPHA));
        // The letters stand above the hint banner, which would otherwise cover their lower half.
        float raise = Math.Max(0, gameUI.GetHintBannerReach() + letters.Height / 2f - offset * factor);
        // The mesh is rebuilt because the letters' size changes with the window. For a banner
        // reach of 50, letters 40 high and a scaled offset of 60, raise is 50 + 20 - 60 = 10, so
        // the lower edge sits exactly at the reach. Letters that already clear the banner get a
        // raise of 0.
        branding.Mesh = new Mesh();
        branding.Mesh.Add(new Rect(-letters.Width / 2f, raise - letters.Height / 2f, letters.Width, letters.Height), new Rect(0, 0, 1, 1));
        branding.Material = new Material(new Texture(letters)) { Color = PLAYFIELD_BRANDING_COLOR };
    }

    public void UpdateSpecialEventToolbar()
    {
        KRTSpecialEventsManager events = KRTSpecialEventsManager.instance;
        // A player who is not eligible, or a missing toolbar, leaves the visibility unchanged
        // instead of hiding it.
        if (!events.IsEligibleForSpecialEvents || uiManager.specialEventToolbar is not { } toolbar)
            return;
        if (events.GetActiveOrComingSoonEvent() is not { } specialEvent)
        {
            gameUI.UpdateSpecialEventToolbarVisibility(false);
            return;
        }
        // An event must be running or announced, and the user must have events turned on. The
        // button's appearance is updated even when the toolbar is hidden.
        gameUI.UpdateSpecialEventToolbarVisibility(
            (specialEvent.IsEventActive() || specialEvent.IsEventComingSoon()) && events.specialEventsEnabledByUser);
        toolbar.HandleUpdatePlayfieldButtonAppearance(specialEvent);
    }

    public override void ShowSpecialEventPlayfieldUI(bool show) => presenter.ShowSpecialEventToolbar(show);
}
