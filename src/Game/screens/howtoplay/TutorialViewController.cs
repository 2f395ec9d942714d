using KRT.UI;

namespace Wendrel;

/// <summary>How the game is played, on a few pages.</summary>
public class TutorialViewController : KRTPaginatedPopupController
{
    /// <summary>Hears the number of the page that was open last.</summary>
    public virtual void SetOnClosed(Action<int> action) { }
}
