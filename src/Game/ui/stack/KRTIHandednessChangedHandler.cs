/*
 * Lets an object react when the player's handedness setting changes.
 */
using KRT.Common;

namespace KRT.UI;

public interface KRTIHandednessChangedHandler
{
    void HandleHandednessChanged(KRTHandedness argHandedness);
}
