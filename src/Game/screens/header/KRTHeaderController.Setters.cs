using System.Text;

namespace KRT.UI;

public partial class KRTHeaderController
{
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
