using System.Text;

namespace KRT.UI;

public partial class KRTHeaderController
{
    // In canvas units, of the layout shown.

    public virtual float GetTopPanelSize() => 132;

    public virtual float GetLeftPanelSize() => 0;

    public virtual float GetRightPanelSize() => 0;

    public virtual float GetWidth() => 0;

    public virtual float GetHeight() => 0;

    public virtual void SetScoreText(string text) { }

    public virtual void SetTimeText(string text) { }

    public virtual void SetTimeTextSB(StringBuilder text) { }

    public virtual void SetMovesText(string text) { }

    public virtual void SetScoreVisibility(bool visible) { }

    public virtual void SetTimeVisibility(bool visible) { }

    public virtual void SetMovesVisibility(bool visible) { }

    public virtual void SetDealTypeButtonVisible(bool visible) { }

    public virtual void SetDealTypeButtonImage(WinningDealImages image) { }

    public virtual void SetDealTypeButtonCallback(Action action) { }

    public virtual void PrepareForObjectiveIntroAnimation() { }

    public virtual void PlayObjectiveIntroAnimation() { }
}
