using KRT.UI;

namespace Wendrel;

public sealed partial class GameManager
{
    /// <summary>
    /// The back key goes to the top view, or else to the table. It is ignored while a view animates: a quick second press must not minimise
    /// the game or undo a move behind a closing view.
    /// </summary>
    public override void OnAndroidBackButtonPressed()
    {
        KRTUIManager ui = KRTUIManager.instance;
        if (ui.IsViewAnimating() || ui.OnAndroidBackButtonPressed())
            return;
        base.OnAndroidBackButtonPressed();
    }
}
