/*
 * Switches a view's buttons together; implementers write one method, which both shortcuts call.
 */
namespace KRT.UI;

public interface KRTIUIViewWithButtons : KRTIUIView
{
    void SetInteractionWithAllButtons(bool argAllow);

    void EnableInteractionWithAllButtons() => SetInteractionWithAllButtons(true);

    void DisableInteractionWithAllButtons() => SetInteractionWithAllButtons(false);
}
