namespace KRT.Common;

/// <summary>Tells players who drag every card that a click does it too.</summary>
public class KRTTapMovePrompt
{
    public virtual void TrackGameDealt() { }

    public virtual bool AttemptToShow() => false;

    public virtual void Complete() { }
}
