/*
 * Writes the selector's texts and error state into the components of one layout, while the
 * controller repeats each call for all layouts. The error label and the input stroke are optional,
 * and each is handled without regard to the other.
 */
namespace KRT.UI;

/// <summary>One layout of the numbered deal selector.</summary>
public class KRTNumberedDealSelectorElements : KRTMultiLayoutElementBase
{
    private static readonly Color s_strokeColor = new(0.68f, 0.71f, 0.75f), s_errorStrokeColor = new(1, 0, 0.1f);

    public Label textSolvedDealsValues = null!;
    public KRTTextButton buttonDeal = null!;
    public KRTTextButton buttonCancel = null!;
    public TextField inputField = null!;
    public Label? inputErrorText;
    public Image? inputFieldStroke;
    public Label windowTextString = null!;

    public void UpdateSolvedDealTextValue(string argText) => textSolvedDealsValues.Text = argText;

    public void SetInputErrorTextActive(bool argActive)
    {
        if (inputErrorText is { } error)
            error.Object.Active = argActive;
        // Clearing the error writes the fixed normal colour, not the one the stroke had before.
        if (inputFieldStroke is { } stroke)
            stroke.Color = argActive ? s_errorStrokeColor : s_strokeColor;
    }
}
