using KRT.UI;

namespace Wendrel;

public sealed partial class GameManager
{
    /// <summary>
    /// The key belongs to the top view, else to the table. While a view moves it does nothing: a quick second press must not
    /// minimise the game or undo a move behind a closing view.
    /// </summary>
    public override void OnAndroidBackButtonPressed()
    {
        if (KRTUIManager.instance is { } ui && (ui.IsViewAnimating() || ui.OnAndroidBackButtonPressed()))
            return;
        base.OnAndroidBackButtonPressed();
    }
}
