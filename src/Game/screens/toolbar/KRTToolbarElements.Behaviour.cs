/*
 * Handles what the buttons of one toolbar layout do: their callbacks, enabled state, badges, glow
 * and left-right order. Calls name a button by id, and GetToolbarButton turns the id into the
 * button; the same id indexes the arrays of badges and disabled-button records. A button is
 * switched off through its Interactable flag until SetButtonDisabledCallback gives it a record.
 * From then on it keeps taking taps, and the record swaps its click signal and colors instead.
 * Changes of state go through SetInteractionWithButton, which also shows or hides the badge.
 */
using KRT.Common;

namespace KRT.UI;

public partial class KRTToolbarElements : KRTIHandednessChangedHandler
{
    // With fewer active buttons the slot of "more games" is included in the swap, so that the others keep their order.
    private const int MIN_BUTTONS_TO_SWAP = 5;

    /// <summary>
    /// Indexed by button id. An entry is null until AttachBadge fills it and again after
    /// RemoveBadge.
    /// </summary>
    private readonly KRTBadge?[] badges = new KRTBadge?[(int)KRTToolbarButtons.Count];
    /// <summary>
    /// Indexed by button id. An entry stays null until SetButtonDisabledCallback is first called
    /// for that button; a null entry means that Interactable alone decides the state.
    /// </summary>
    private readonly DisabledButtonInfo?[] disabledButtonsInfo = new DisabledButtonInfo?[(int)KRTToolbarButtons.Count];
    /// <summary>
    /// Starts as Right, so the slots as laid out in the template count as the right-handed order.
    /// </summary>
    private KRTHandedness currentHandedness = KRTHandedness.Right;
    /// <summary>
    /// Remembers that a glow is wanted while the play button is disabled, so that enabling all
    /// buttons can resume it.
    /// </summary>
    private bool shouldPlayButtonBeFlashing;

    /// <summary>Returns null for Winning and DailyChallenge, which are not on the toolbar.</summary>
    public KRTTextButton? GetToolbarButton(KRTToolbarButtons button) => button switch
    {
        KRTToolbarButtons.Settings => settingsButton,
        KRTToolbarButtons.MoreGames => moreGamesButton,
        KRTToolbarButtons.Help => helpButton,
        KRTToolbarButtons.Goals => goalsButton,
        KRTToolbarButtons.Winning or KRTToolbarButtons.DailyChallenge => null,
        KRTToolbarButtons.Hint => hintButton,
        KRTToolbarButtons.Undo => undoButton,
        KRTToolbarButtons.AutoComplete => autoCompleteButton,
        _ => playButton,
    };

    /// <summary>Replaces the button for an id. Ids without a toolbar button are ignored.</summary>
    public void SetToolbarButton(KRTToolbarButtons id, KRTTextButton button)
    {
        switch (id)
        {
            case KRTToolbarButtons.Settings:
                settingsButton = button;
                break;
            case KRTToolbarButtons.MoreGames:
                moreGamesButton = button;
                break;
            case KRTToolbarButtons.Help:
                helpButton = button;
                break;
            case KRTToolbarButtons.Goals:
                goalsButton = button;
                break;
            case KRTToolbarButtons.Play:
                playButton = button;
                break;
            case KRTToolbarButtons.Hint:
                hintButton = button;
                break;
            case KRTToolbarButtons.Undo:
                undoButton = button;
                break;
            case KRTToolbarButtons.AutoComplete:
                autoCompleteButton = button;
                break;
        }
    }

    /// <summary>Returns whether the button is enabled. A disabled button that still takes taps counts as disabled.</summary>
    public bool GetToolbarButtonIsInteractable(KRTToolbarButtons id) =>
        GetToolbarButton(id) is { } button && (disabledButtonsInfo[(int)id]?.isButtonEnabled ?? button.Interactable);

    /// <summary>
    /// Reads the button's own Active flag, not ActiveInTree, so a hidden parent does not make this
    /// false. An id without a button gives false.
    /// </summary>
    public bool GetToolbarButtonSceneObjectIsActive(KRTToolbarButtons id) => GetToolbarButton(id) is { Object.Active: true };

    public Sprite? GetUndoButtonSprite() => undoButtonImage.Sprite;

    /// <summary>
    /// Replaces all click handlers with this one. If the button has a record, the action goes to
    /// its enabled signal, so a call made while the button is disabled takes effect only once it is
    /// enabled again.
    /// </summary>
    public void SetButtonCallback(KRTToolbarButtons id, Action action)
    {
        if (GetToolbarButton(id) is not { } button)
            return;
        Signal clicked = disabledButtonsInfo[(int)id]?.enabledOnClickEvent ?? button.Clicked;
        clicked.Clear();
        clicked.Add(action);
    }

    /// <summary>
    /// Sets what a tap does while the button is disabled. The first call for a button creates its
    /// record, which changes how the button is disabled from then on.
    /// </summary>
    public void SetButtonDisabledCallback(KRTToolbarButtons id, Action action)
    {
        if (GetToolbarButton(id) is not { } button)
            return;
        if (disabledButtonsInfo[(int)id] is not { } info)
        {
            // Read this before the record takes over. A record starts out as enabled, so a button
            // that was not interactable must be disabled again through it: it then becomes
            // tappable, with disabled colors and the disabled signal.
            bool wasInteractable = button.Interactable;
            info = disabledButtonsInfo[(int)id] = new DisabledButtonInfo(button);
            // The record must already be in the array here, because SetInteractionWithButton looks
            // it up there.
            SetInteractionWithButton(id, wasInteractable);
        }
        info.disabledOnClickEvent.Clear();
        info.disabledOnClickEvent.Add(action);
    }

    public void SetInteractionWithButton(KRTToolbarButtons id, bool allow)
    {
        if (GetToolbarButton(id) is not { } button)
            return;
        if (disabledButtonsInfo[(int)id] is { } info)
            info.SetEnabled(button, allow);
        else
            button.Interactable = allow;
        // The badge is shown only while the button is enabled, including when a record keeps a
        // disabled button tappable.
        if (badges[(int)id].Live() is { } badge)
            badge.Object.Active = allow;
    }

    public void SetInteractionWithAllButtons(bool allow)
    {
        // More games stays disabled during a multiplayer match, even when all other buttons are
        // enabled.
        SetInteractionWithButton(KRTToolbarButtons.MoreGames, allow && !KRTGameLogic.instance.IsPlayingMultiplayerMatch);
        SetInteractionWithButton(KRTToolbarButtons.Help, allow);
        SetInteractionWithButton(KRTToolbarButtons.Goals, allow);
        SetInteractionWithButton(KRTToolbarButtons.Play, allow);
        SetInteractionWithButton(KRTToolbarButtons.Hint, allow);
        SetInteractionWithButton(KRTToolbarButtons.Undo, allow);
        SetInteractionWithButton(KRTToolbarButtons.AutoComplete, allow);
        SetInteractionWithButton(KRTToolbarButtons.Settings, allow);
        // Must come after the play button's own state is set, because StartPlayButtonGlow checks
        // it. Disabling stops the glow but keeps the flag, so the next call with true starts it
        // again.
        if (allow && shouldPlayButtonBeFlashing)
            StartPlayButtonGlow();
        else
            playButtonFlasher.SetFlashing(false);
    }

    public void StartPlayButtonGlow()
    {
        // Set before the check, so that a request made while the button is disabled is kept for
        // later.
        shouldPlayButtonBeFlashing = true;
        if (GetToolbarButtonIsInteractable(KRTToolbarButtons.Play))
            playButtonFlasher.SetFlashing(argFlash: true, 0.7f, 1.5f, 0.2f);
    }

    public void StopPlayButtonGlow()
    {
        // Clearing the flag keeps SetInteractionWithAllButtons from starting the glow again.
        shouldPlayButtonBeFlashing = false;
        playButtonFlasher.SetFlashing(false);
    }

    /// <summary>
    /// Unlike the play button's glow, a request made while the hint button is disabled is not
    /// remembered.
    /// </summary>
    public void StartHintButtonGlow()
    {
        if (hintButtonFlasher is not { } flasher)
            KRTLogger.LogError("Attempting to start hint button flashing with a null flasher reference");
        else if (GetToolbarButtonIsInteractable(KRTToolbarButtons.Hint))
            flasher.SetFlashing(true);
    }

    /// <summary>Attaches a badge. On a disabled button it stays hidden until the button is enabled.</summary>
    public void AttachBadge(KRTToolbarButtons id)
    {
        // A badge that is still live is reused, so repeated calls do not stack badges on one
        // button.
        if (badges[(int)id].Live() is not { } badge)
            badge = badges[(int)id] = KRTBadge.Attach(GetToolbarButton(id));
        if (badge is not null && !GetToolbarButtonIsInteractable(id))
            badge.Object.Active = false;
    }

    public void RemoveBadge(KRTToolbarButtons id)
    {
        KRTBadge.Remove(GetToolbarButton(id));
        // Forget the badge, so that SetInteractionWithButton no longer changes it and AttachBadge
        // creates a new one.
        badges[(int)id] = null;
    }

    public virtual void HandleHandednessChanged(KRTHandedness argHandedness)
    {
        // LeftRightSwap reverses whatever order it finds, so repeating the same handedness without
        // this check would turn the bar back.
        if (currentHandedness == argHandedness)
            return;
        currentHandedness = argHandedness;
        LeftRightSwap();
    }

    /// <summary>Reverses the order of the buttons.</summary>
    protected virtual void LeftRightSwap()
    {
        // Only active slots take part, in child order. The swap below moves their rectangles and
        // leaves the child order as it is.
        List<RectTransform> slots = [.. buttonParent.Object.Children.Where(static c => c.Active).Select(static c => c.Rect)];
        // The slot is the button's parent. Inserted first, it pairs with the last active slot.
        if (slots.Count < MIN_BUTTONS_TO_SWAP)
            slots.Insert(0, moreGamesButton.Object.Parent!.Rect);
        // Pairs the slots from both ends inward. With five slots, 0 swaps with 4 and 1 with 3,
        // while 2 stays; with six, three pairs swap.
        for (int i = 0; i < slots.Count / 2; i++)
        {
            (RectTransform left, RectTransform right) = (slots[i], slots[^(i + 1)]);
            (left.AnchorMin, right.AnchorMin) = (right.AnchorMin, left.AnchorMin);
            (left.AnchorMax, right.AnchorMax) = (right.AnchorMax, left.AnchorMax);
            // The slots at the ends of the bar also have different pivots.
            (left.Pivot, right.Pivot) = (right.Pivot, left.Pivot);
            (left.AnchoredPosition, right.AnchoredPosition) = (right.AnchoredPosition, left.AnchoredPosition);
        }
    }

    /// <summary>Lets a button look disabled while it still takes taps, which then run a different callback.</summary>
    private sealed class DisabledButtonInfo
    {
        /// <summary>
        /// Index 0 holds the button's own colors and index i + 1 those of tint i. The button must
        /// not gain tints after the record is made, or SetEnabled would read past the end.
        /// </summary>
        private readonly StateColors?[] enabledColors, disabledColors;

        public DisabledButtonInfo(KRTTextButton button)
        {
            // Keeps the button's existing signal, so handlers added before the record was made
            // still run while it is enabled.
            enabledOnClickEvent = button.Clicked;
            enabledColors = [button.Colors, .. button.Tints.Select(static t => t.Colors)];
            // The button stays interactable, so its normal, hover and pressed states must all look
            // disabled, without glow or sinking. Missing colors stay null.
            disabledColors = [.. enabledColors.Select(static c => c is null ? null : c with
            {
                Normal = c.Disabled, Hover = c.Disabled, Pressed = c.Disabled, HoverGlow = 0, PressedGlow = 0, Sink = 0,
            })];
        }

        /// <summary>
        /// Starts as true whatever the button's Interactable was, because the button still has its
        /// enabled signal and colors at this point.
        /// </summary>
        public bool isButtonEnabled { get; private set; } = true;

        public Signal enabledOnClickEvent { get; }

        public Signal disabledOnClickEvent { get; } = new();

        public void SetEnabled(KRTTextButton button, bool enabled)
        {
            // Done even when the state is unchanged: the button may have been made
            // non-interactable before the record existed, and it needs taps in both states.
            button.Interactable = true;
            if (isButtonEnabled == enabled)
                return;
            isButtonEnabled = enabled;
            button.Clicked = enabled ? enabledOnClickEvent : disabledOnClickEvent;
            StateColors?[] colors = enabled ? enabledColors : disabledColors;
            button.Colors = colors[0];
            // Builds new tints that differ only in their colors, matched by position.
            button.Tints = [.. button.Tints.Select((tint, i) => tint with { Colors = colors[i + 1]! })];
        }
    }
}
