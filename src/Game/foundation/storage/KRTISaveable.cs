namespace KRT.Common;

/// <summary>Something whose state lives in the save store.</summary>
public interface KRTISaveable
{
    void SaveMyData(KRTIStorageWriter argWriter);

    void LoadMyData(KRTIStorageReader argReader);
}
