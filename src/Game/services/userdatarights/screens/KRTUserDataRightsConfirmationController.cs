using System.Globalization;

namespace KRT.UserDataRights;

/// <summary>
/// The confirmation view: the user must type a code, so that a serious action cannot happen by accident. Unless a code is set, a random
/// number is generated.
/// </summary>
public class KRTUserDataRightsConfirmationController : KRTUserDataRightsView<KRTUserDataRightsConfirmationElements>
{
    public const int CONFIRMATION_CODE_LENGTH = 8;

    public bool useGeneratedCode { get; private set; } = true;

    public override void ViewWillBeShown()
    {
        if (useGeneratedCode)
        {
            string code = GenerateConfirmationCode();
            ForEachLayout(e => e.SetConfirmationCode(code, digitsOnly: true));
        }
        ForEachLayout(e => e.parentController = this);
    }

    public void SetTitleText(string text) => ForEachLayout(e => e.titleText.Text = text);

    public void SetMainText(string text) => ForEachLayout(e => e.mainText.Text = text);

    /// <summary>Sets the code that the user must type.</summary>
    public void SetConfirmationCode(string code)
    {
        useGeneratedCode = false;
        ForEachLayout(e => e.SetConfirmationCode(code, digitsOnly: false));
    }

    public void SetCopyConfirmButton(Action? onConfirmed) => ForEachLayout(e => e.SetCopyConfirmButton(onConfirmed));

    public void SetDeleteConfirmButton(string label, Action? onConfirmed) =>
        ForEachLayout(e => e.SetDeleteConfirmButton(label, onConfirmed));

    public void SetCancelAction(Action? onCancelled)
    {
        if (onCancelled is not null)
            ForEachLayout(e => e.SetCancelAction(onCancelled));
    }

    public static string GenerateConfirmationCode() => Engine.Random.Next(10_000_000, 100_000_000).ToString(CultureInfo.InvariantCulture);

    /// <summary>Copies the input to the other layouts, so that it survives a change of layout.</summary>
    internal void CopyInput(KRTUserDataRightsConfirmationElements from, string text) => ForEachLayout(e =>
    {
        if (e != from)
            e.TakeInput(text);
    });
}
