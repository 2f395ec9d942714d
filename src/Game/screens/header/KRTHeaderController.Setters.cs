using System.Text;

namespace KRT.UI;

// What the header shows. Everything goes to each variant.
public partial class KRTHeaderController
{
    public virtual void SetScoreText(string text) => ForEachLayout(e => e.scoreLabel.Text = text);

    public virtual void SetTimeText(string text) => ForEachLayout(e => e.timeLabel.Text = text);

    /// <summary>Makes no garbage, since it runs every second.</summary>
    public virtual void SetTimeTextSB(StringBuilder text)
    {
        Span<char> letters = stackalloc char[Math.Min(text.Length, 64)];
        text.CopyTo(0, letters, letters.Length);
        foreach (KRTHeaderElements element in GetInstancedLayouts)
            element.timeLabel.Set(letters);
    }

    public virtual void SetMovesText(string text) => ForEachLayout(e => e.movesLabel.Text = text);

    public virtual void SetScoreVisibility(bool visible) => ForEachLayout(e => e.SetGroupVisible(e.parentScore, visible));

    public virtual void SetTimeVisibility(bool visible) => ForEachLayout(e => e.SetGroupVisible(e.parentTime, visible));

    public virtual void SetMovesVisibility(bool visible) => ForEachLayout(e => e.SetGroupVisible(e.parentMoves, visible));

    public virtual void SetSettingsButtonVisible(bool visible) => ForEachLayout(e => e.SetSettingsButtonVisible(visible));

    public virtual void SetDealTypeButtonVisible(bool visible) => ForEachLayout(e => e.buttonDealType.Object.Active = visible);

    public virtual void SetDealTypeButtonImage(WinningDealImages image) => ForEachLayout(e => e.rightButtonImageBank.SwapTo(image));

    public virtual void SetDealTypeButtonCallback(Action action) => ForEachLayout(e =>
    {
        e.buttonDealType.Clicked.Clear();
        e.buttonDealType.Clicked.Add(action);
    });

    public virtual void SetButtonsInteraction(bool allow) => ForEachLayout(e =>
    {
        if (e.buttonSettings is { } settings)
            settings.Interactable = allow;
        e.buttonDealType.Interactable = allow;
    });

    public virtual void PrepareForObjectiveIntroAnimation() { }

    public virtual void PlayObjectiveIntroAnimation() { }
}
