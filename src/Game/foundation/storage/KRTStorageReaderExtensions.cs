using System.Runtime.CompilerServices;

namespace KRT.Common;

public static class KRTStorageReaderExtensions
{
    /// <summary>A choice that was written with SetInt. A number that names none gives the default.</summary>
    public static T GetEnum<T>(this KRTIStorageReader reader, string key, T defaultValue) where T : struct, Enum
    {
        T value = Unsafe.BitCast<int, T>(reader.GetInt(key, Unsafe.BitCast<T, int>(defaultValue)));
        return Enum.IsDefined(value) ? value : defaultValue;
    }
}
