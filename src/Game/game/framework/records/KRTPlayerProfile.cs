namespace KRT.Common;

/// <summary>Level, experience and title of the player.</summary>
public class KRTPlayerProfile : KRTISaveable
{
    public int progressionLevel { get; set; }

    public virtual void LoadMyData(KRTIStorageReader argReader) { }

    public virtual void SaveMyData(KRTIStorageWriter argWriter) { }
}
