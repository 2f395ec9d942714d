using System.Runtime.CompilerServices;

namespace KRT.Common;

public static class KRTStorageReaderExtensions
{
    /// <summary>Reads an enum that was written with SetInt. An undefined value gives the default.</summary>
    public static T GetEnum<T>(this KRTIStorageReader reader, string key, T defaultValue) where T : struct, Enum
    {
        T value = Unsafe.BitCast<int, T>(reader.GetInt(key, Unsafe.BitCast<T, int>(defaultValue)));
        return Enum.IsDefined(value) ? value : defaultValue;
    }
}
