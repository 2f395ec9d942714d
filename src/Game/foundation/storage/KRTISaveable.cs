namespace KRT.Common;

/// <summary>An object that saves its state to the save store and loads it from there.</summary>
public interface KRTISaveable
{
    void SaveMyData(KRTIStorageWriter argWriter);

    void LoadMyData(KRTIStorageReader argReader);
}
