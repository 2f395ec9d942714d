namespace KRT.UI;

/// <summary>How the game is played, on a few pages.</summary>
public class TutorialViewController
{
    /// <summary>Hears the number of the page that was open last.</summary>
    public virtual void SetOnClosed(Action<int> action) { }
}
