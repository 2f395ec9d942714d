/*
 * Keeps the table's card spots, the deal number label and the special event toolbar in step with
 * the HUD. The overrides run the base behaviour first and then update these extra elements.
 * CreateGameNumberText makes the label hidden, ShowDealBasedUI decides per deal whether it
 * applies, and UpdateGameNumberToggleVisibility decides whether each orientation has room for it.
 */
using KRT.Animations;
using KRT.Common;
using KRT.Localization;
using KRT.SpecialEvents;

namespace Wendrel;

// The card spots, the deal number label and the special event toolbar, which show and hide with the HUD.
public partial class WendrelUIManager
{
    private const float FADE_SPOTS_DURATION = 0.25f;

    /// <summary>The label with the number of the current numbered deal.</summary>
    public WendrelNumberedDealLabelController? gameNumberText { get; private set; }

    public override void FadeTableauBackgrounds(bool show)
    {
        WendrelPlayfield table = gameLogic.playfield;
        // Gathers tableau, foundations and stock into one list. Missing arrays add nothing, and a
        // missing stack or mesh is skipped in the loop.
        foreach (KRTCardStack? stack in (KRTCardStack?[])[.. table.tableauStacks ?? [], .. table.foundations ?? [], table.stock])
        {
            if (stack?.background.meshComponents?.mesh is not { } spot)
                continue;
            // Starts from the mesh's present colour, so reversing a fade halfway does not jump. A
            // mesh without colours counts as clear: fading it in runs from Clear to White.
            Color from = spot.Colors.Length > 0 ? spot.Colors[^1] : Color.Clear;
            KRTVertexColorTweener.GetPooledTween(from, show ? Color.White : Color.Clear, spot, FADE_SPOTS_DURATION).Start();
        }
        // Showing goes through the toolbar check, so in portrait the label may stay hidden. Hiding
        // applies to both orientations.
        if (show)
            UpdateGameNumberToggleVisibility(true);
        else
            gameNumberText?.SetToggleVisibility(argPortraitVisibility: false, argLandscapeVisibility: false, argShouldAnimate: true);
    }

    public override void ToggleToolbar(Action? argOnCompleted = null)
    {
        base.ToggleToolbar(argOnCompleted);
        // Comes after the base call, so that the label follows the toolbar's new state and not the
        // one before the toggle.
        UpdateGameNumberToggleVisibility(true);
    }

    public override void ShowHUD(bool show)
    {
        base.ShowHUD(show);
        // Only an active event that the user has enabled touches its toolbar. Even then, show is a
        // request: a showing multiplayer bar keeps the event toolbar hidden.
        if (KRTSpecialEventsManager.instance is { specialEventsEnabledByUser: true, activeEvent: { } specialEvent } &&
            specialEvent.IsEventActive())
            UpdateSpecialEventToolbarVisibility(show);
    }

    public override void SetUIButtonInteraction(bool allow)
    {
        base.SetUIButtonInteraction(allow);
        specialEventToolbar.Live()?.SetButtonsInteraction(allow);
    }

    public override void ShowDealBasedUI()
    {
        base.ShowDealBasedUI();
        if (gameNumberText is not { } label)
            return;
        // A numbered deal with gameId 12 gets the label; gameId 0, another deal type or a running
        // replay hides it. The match also guarantees that currDeal is not null where the number is
        // read below.
        bool isNumbered = gameLogic.currDeal is { type: KRTDealBase.Type.Numbered, gameId: > 0 } && replayController is null;
        label.SetLabelVisibility(isNumbered);
        if (!isNumbered)
            return;
        UpdateGameNumberToggleVisibility(false);
        label.Object.Index = 0;
        label.SetNumberedDealText(KRTLocalization.Get(LocKey.KRT.DEAL_NUMBER, gameLogic.currDeal!.gameId));
    }

    /// <summary>In portrait the label shares the toolbar's place, so it shows only while the toolbar is hidden.</summary>
    public void UpdateGameNumberToggleVisibility(bool argAnimate) =>
        gameNumberText?.SetToggleVisibility(
            argPortraitVisibility: toolBar?.IsToolbarShowing() == false, argLandscapeVisibility: true, argShouldAnimate: argAnimate);

    private void CreateGameNumberText()
    {
        gameNumberText = InstantiateMultiLayoutUI<WendrelNumberedDealLabelController>(Content.Load<Template>("screens/deal-number")!);
        gameNumberText.SetLabelVisibility(false);
        persistentViews.Add(gameNumberText);
    }
}
