namespace KRT.Common;

/// <summary>Tells players who drag every card that a click does it too.</summary>
public class KRTTapMovePrompt : KRTISaveable
{
    public virtual void StartTrackingIfNeeded() { }

    public virtual void TrackGameDealt() { }

    public virtual bool AttemptToShow() => false;

    public virtual void Complete() { }

    public virtual void LoadMyData(KRTIStorageReader argReader) { }

    public virtual void SaveMyData(KRTIStorageWriter argWriter) { }
}
