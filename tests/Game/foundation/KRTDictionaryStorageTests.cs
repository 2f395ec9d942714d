/*
 * Checks the rules that saving code relies on in KRTDictionaryStorage: values keep their stored
 * type, key prefixes nest, and a missing key gives the caller's default. Saveable plays an object
 * that saves one value but throws on loading.
 */
using KRT.Common;

namespace Wendrel.Tests;

public sealed class KRTDictionaryStorageTests : IDisposable
{
    private readonly KRTDictionaryStorage _storage = new();

    public void Dispose() => Felt.Engine.Reset();

    [Fact]
    public void A_value_is_read_only_as_what_it_was_stored()
    {
        _storage.SetInt("n", 5);
        Assert.Equal(5, _storage.GetInt("n", 0));
        // Not even a widening conversion is made, so an int asked for as a long throws. The
        // default is for missing keys, not for wrong types.
        Assert.Throws<InvalidCastException>(() => _storage.GetLong("n", 0));
        Assert.Throws<InvalidCastException>(() => _storage.GetFloat("n", 0));
        Assert.Equal(7L, _storage.GetLong("missing", 7));
    }

    [Fact]
    public void Prefixes_nest_and_never_outlive_a_failure()
    {
        var saveable = new Saveable();
        _storage.ExecuteWithPrefix("A.", () => _storage.SaveMyDataWithPrefix(saveable, "B."));
        Assert.True(_storage.HasKey("A.B.value"));
        Assert.False(_storage.HasKey("value"));
        // The load throws while its prefix is set. If the prefix stayed, the next lookup would be
        // for A.A.B.value and fail.
        Assert.Throws<InvalidOperationException>(() => _storage.LoadMyDataWithPrefix(saveable, "A."));
        Assert.True(_storage.HasKey("A.B.value"));
        _storage.AddKeyPrefix("A.");
        _storage.AddKeyPrefix("B.");
        // A. is not the innermost prefix, so nothing is removed and the lookup below still means
        // A.B.value, the key stored above.
        _storage.RemoveKeyPrefix("A.");
        Assert.True(_storage.HasKey("value"));
    }

    [Fact]
    public void Dates_keep_their_kind_and_a_missing_one_is_stored()
    {
        var utc = new DateTime(2026, 3, 2, 10, 0, 0, DateTimeKind.Utc);
        Assert.Equal(utc, _storage.GetDateTime("d", utc));
        // The read before this one stored its default, so the date now comes from the storage and
        // not from the argument.
        Assert.Equal(DateTimeKind.Utc, _storage.GetDateTime("d", default).Kind);
        // This number has too many ticks for a date, and the getter answers with the default
        // instead of throwing.
        _storage.SetLong("d", long.MaxValue >> 1);
        Assert.Equal(utc, _storage.GetDateTime("d", utc));
    }

    [Fact]
    public void A_missing_text_keeps_the_earlier_one()
    {
        _storage.SetString("s", "kept");
        _storage.SetString("s", null);
        Assert.Equal("kept", _storage.GetString("s", ""));
    }

    private sealed class Saveable : KRTISaveable
    {
        public void SaveMyData(KRTIStorageWriter argWriter) => argWriter.SetInt("value", 1);

        public void LoadMyData(KRTIStorageReader argReader) => throw new InvalidOperationException();
    }
}
