/*
 * Writes content, visibility and handlers into the header's layouts, so that a layout not on
 * display is already up to date when it becomes the current one. Most setters go through
 * ForEachLayout; the objective's effects act on the displayed layout alone. Elements that a layout
 * may lack, such as the settings button and the objective's labels, are checked for null and
 * skipped.
 */
using System.Text;
using KRT.Assets;

namespace KRT.UI;

// The setters for the header's content. Each applies to all layouts.
public partial class KRTHeaderController
{
    public virtual void SetScoreText(string text) => ForEachLayout(e => e.scoreLabel.Text = text);

    public virtual void SetTimeText(string text) => ForEachLayout(e => e.timeLabel.Text = text);

    /// <summary>Does not allocate, because it runs every second.</summary>
    public virtual void SetTimeTextSB(StringBuilder text)
    {
        // The buffer lives on the stack, so its size is capped: a text of 70 characters is cut to
        // its first 64.
        Span<char> letters = stackalloc char[Math.Min(text.Length, 64)];
        text.CopyTo(0, letters, letters.Length);
        foreach (KRTHeaderElements element in GetInstancedLayouts)
            element.timeLabel.Set(letters);
    }

    public virtual void SetMovesText(string text) => ForEachLayout(e => e.movesLabel.Text = text);

    /// <summary>
    /// Goes through SetGroupVisible instead of changing the object directly, because the remaining
    /// groups must share the freed width and the bar may have to disappear.
    /// </summary>
    public virtual void SetScoreVisibility(bool visible) => ForEachLayout(e => e.SetGroupVisible(e.parentScore, visible));

    public virtual void SetTimeVisibility(bool visible) => ForEachLayout(e => e.SetGroupVisible(e.parentTime, visible));

    public virtual void SetMovesVisibility(bool visible) => ForEachLayout(e => e.SetGroupVisible(e.parentMoves, visible));

    public virtual void SetSettingsButtonVisible(bool visible) => ForEachLayout(e => e.SetSettingsButtonVisible(visible));

    /// <summary>
    /// Set replaces the previous handler, so repeated calls do not pile up.
    /// </summary>
    public virtual void SetSettingsButtonCallback(Action action) => ForEachLayout(e => e.buttonSettings?.Clicked.Set(action));

    public virtual void SetDealTypeButtonVisible(bool visible) => ForEachLayout(e => e.SetDealTypeButtonVisible(visible));

    /// <summary>
    /// The header FTUE overlay copies its icon from this same image bank, so the picture should be
    /// set before that overlay is enabled.
    /// </summary>
    public virtual void SetDealTypeButtonImage(WinningDealImages image) => ForEachLayout(e => e.rightButtonImageBank.SwapTo(image));

    public virtual void SetDealTypeButtonCallback(Action action) => ForEachLayout(e => e.buttonDealType.Clicked.Set(action));

    public virtual void SetDealTypeButtonInteraction(bool allow) => ForEachLayout(e => e.buttonDealType.Interactable = allow);

    public virtual void SetButtonsInteraction(bool allow) => ForEachLayout(e =>
    {
        // A layout may have no settings button, whereas the deal type button is expected in each
        // one.
        if (e.buttonSettings is { } settings)
            settings.Interactable = allow;
        e.buttonDealType.Interactable = allow;
    });

    public virtual void SetBadgeVisibleForSettingsButton(bool visible) => ForEachLayout(e => SetBadge(e.buttonSettings, visible));

    public virtual void SetBadgeVisibleForDealTypeButton(bool visible) => ForEachLayout(e => SetBadge(e.buttonDealType, visible));

    /// <summary>Swaps the positions of the two buttons in the layouts of the given orientations.</summary>
    public void SwapButtonPositions(KRTLayout.LayoutOrientations orientations) => ForEachLayout(e =>
    {
        // The swap mirrors the current positions, so a second call for the same orientation puts
        // the buttons back.
        if (e.layoutType.IsOrientationMatch(orientations))
            e.SwapHeaderButtonLocations();
    });

    public void SwapPortraitButtonPositions() => ForEachLayout(static e =>
    {
        if (e.layoutType.orientation == KRTLayout.LayoutOrientations.Portrait)
            e.SwapHeaderButtonLocations();
    });

    // The objective of a weekly event.

    public void SetObjectiveDescriptionText(string text) => ForEachLayout(e => SetText(e.objectiveDescriptionLabel, text));

    public void SetObjectiveStatHeaderText(string text) => ForEachLayout(e => SetText(e.objectiveStatHeader, text));

    public void SetObjectiveStatText(string text) => ForEachLayout(e => SetText(e.objectiveStatLabel, text));

    public void SetObjectiveStatVisibility(bool visible) => ForEachLayout(e =>
    {
        if (e.objectiveStatContainer is { } group)
            e.SetGroupVisible(group, visible);
    });

    public void SetObjectiveDescriptionAchievedState(bool achieved) => ForEachLayout(e =>
    {
        if (e.objectiveDescriptionLabel is { } label)
            label.Look = achieved ? e.achievedObjectiveLabelMaterial : e.defaultObjectiveLabelMaterial;
    });

    public void SetObjectiveDecorationImages(KRTStringBackedTextureAsset? left, KRTStringBackedTextureAsset? right) => ForEachLayout(e =>
    {
        Show(e.objectiveLeftDecoration, left);
        Show(e.objectiveRightDecoration, right);

        static void Show(Image image, KRTStringBackedTextureAsset? picture)
        {
            // Without a picture, or when loading yields nothing, the sprite is null and the next
            // line hides the image instead of leaving a blank one.
            image.Sprite = picture?.LoadFromResources<Sprite>();
            image.Object.Active = image.Sprite is not null;
        }
    });

    public void SetObjectiveTextAlpha(float alpha) => ForEachLayout(e => e.objectiveTextCanvasGroup.Alpha = alpha);

    /// <summary>
    /// Hides the text ahead of the intro, so that it does not show in its final place before
    /// sliding in.
    /// </summary>
    public virtual void PrepareForObjectiveIntroAnimation() => currentlyDisplayedElement.objectiveTextCanvasGroup.Alpha = 0;

    public virtual void PlayObjectiveIntroAnimation()
    {
        // Makes the text visible in all layouts first, as only the displayed one is animated. The
        // intro then sets that one back to 0 and fades it in; in the reverse order, this call
        // would undo its starting alpha.
        SetObjectiveTextAlpha(1);
        currentlyDisplayedElement.PlayObjectiveIntroAnimation();
    }

    /// <summary>
    /// Limited to the displayed layout, so the particles play once and not once per layout.
    /// </summary>
    public void PlayObjectiveAchievedEffect() => currentlyDisplayedElement.PlayObjectiveAchievedEffect();

    private static void SetText(Label? label, string text)
    {
        if (label is not null)
            label.Text = text;
    }

    /// <summary>
    /// The button is null in a layout without a settings button and is passed on to KRTBadge as it
    /// is.
    /// </summary>
    private static void SetBadge(Button? button, bool visible)
    {
        if (visible)
            KRTBadge.Attach(button);
        else
            KRTBadge.Remove(button);
    }
}
