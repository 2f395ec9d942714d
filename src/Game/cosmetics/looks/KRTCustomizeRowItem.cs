namespace KRT.UI;

/// <summary>A button that takes the taps for a whole row of cells.</summary>
public class KRTCustomizeRowItem : Component
{
    public KRTButton targetButton = null!;

    /// <summary>The last cell of the row.</summary>
    [Unbound("Set when the row is filled.")]
    public KRTCustomizeItem? itemInRow;

    protected override void OnStart() => targetButton.Clicked.Add(OnPointerClick);

    public void OnPointerClick() => itemInRow?.OnPointerClick();
}
