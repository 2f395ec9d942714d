/*
 * Tests the save store on a bare engine, without the game: its cipher, its text format and the way
 * saves spread over two files and the preferences. Save writes a new store that holds one number,
 * and Load restarts the engine and reads the number back, with 0 for none. In between, the tests
 * damage files or make chosen writes fail. Files is shared by the engines in turn, so failing
 * writes stay on until a test switches them off.
 */
using System.Globalization;
using System.Security.Cryptography;
using KRT.Common;

namespace Wendrel.Tests;

public sealed class SaveStoreTests : IDisposable
{
    private const string A = KRTFileSaveLoad.FILENAME_A, B = KRTFileSaveLoad.FILENAME_B, PreferencesFile = "preferences.json";

    private EngineTest _game = EngineTest.Start(static () => { });

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The rows take the same text again, a longer one that begins with the first, a shorter one,
    /// and one of equal length that differs in a single character. What the cipher remembers must
    /// not show in any of them.
    /// </summary>
    [Theory]
    [InlineData("0123456789abcdef", "0123456789abcdef")]
    [InlineData("0123456789abcdef", "0123456789abcdef and more than the buffer holds")]
    [InlineData("0123456789abcdefghij", "01234567")]
    [InlineData("0123456789abcdefghij", "0123456789aXcdefghij")]
    public void A_cipher_that_remembers_the_last_text_gives_what_a_fresh_one_gives(string first, string second)
    {
        KRTSaveCipher afterSave = new(), afterLoad = new();
        // Prepares both ciphers with the first text, one by enciphering it and the other by
        // deciphering the result.
        afterLoad.Decipher(afterSave.Encipher(System.Text.Encoding.UTF8.GetBytes(first)).ToArray());
        byte[] plain = System.Text.Encoding.UTF8.GetBytes(second);
        Assert.Equal(KRTPlayerPrefs.Encrypt(second), Convert.ToBase64String(afterSave.Encipher(plain)));
        Assert.Equal(KRTPlayerPrefs.Encrypt(second), Convert.ToBase64String(afterLoad.Encipher(plain)));
    }

    /// <summary>
    /// The text is written under one culture and read under another. Swedish uses a decimal comma,
    /// so 0.1 would become "0,1" if the culture had a say. The strings contain the separators and
    /// backslashes that the format must escape.
    /// </summary>
    [Fact]
    public void Any_text_comes_back_whole_under_any_culture()
    {
        var store = new KRTPlayerPrefs("");
        store.SetString("key:with;signs", @"a ; b : c \ \; \");
        store.SetString("empty", "");
        store.SetFloat("float", 0.1f);
        store.SetFloat("large", 1.5e9f);
        store.SetBool("bool", true);
        store.SetULong("ulong", ulong.MaxValue);
        store.SetInt("int", -5);
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("sv-SE");
        string text = store.SerializeAndEncrypt();
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("ar-SA");
        var copy = new KRTPlayerPrefs("");
        Assert.True(copy.DecryptAndDeserialize(text));
        Assert.Equal(store.GetDictionary(), copy.GetDictionary());
    }

    /// <summary>
    /// The hash pins the whole file, so a change to the number format, the escapes, the order of
    /// entries or the cipher fails here. The values include type limits and a character outside the
    /// basic plane, which takes two chars.
    /// </summary>
    [Fact]
    public void A_save_file_has_the_bytes_that_earlier_versions_wrote()
    {
        var store = new KRTPlayerPrefs("") { leadingEntry = 2 };
        store.SetString("key:with;signs", @"a ; b : c \ é ♠ 🂡");
        store.SetString("empty", "");
        store.SetFloat("third", 1 / 3f);
        store.SetFloat("large", -1.5e9f);
        store.SetBool("bool", true);
        store.SetInt("int", int.MinValue);
        store.SetUInt("uint", uint.MaxValue);
        store.SetLong("long", long.MinValue);
        store.SetULong("ulong", ulong.MaxValue);
        store.SavePrefs();
        const string known = "5736109D215A25B78EE294CEA10F73D8BECC35F89CE190E6DF812FFFA6592DD9";
        Assert.Equal(known, Convert.ToHexString(SHA256.HashData(Files.Read(A))));
    }

    [Fact]
    public void Malformed_entries_are_skipped_and_malformed_values_fail()
    {
        var store = new KRTPlayerPrefs("");
        // Entry b lacks a type and d names an unknown one; both are left out, while a and c around
        // them are kept.
        store.Deserialize("a : 1 : System.Int32 ; b : 2 ; c : true : System.Boolean ; d : x : System.Odd");
        Assert.Equal(["a", "c"], store.GetDictionary().Keys);
        _game.ExpectError("DeserializeFail");
        Assert.Throws<FormatException>(() => store.Deserialize("e : x : System.Int32"));
        // Deserialize adds to what the store holds, so the key a, there since the first call, is a
        // duplicate.
        Assert.Throws<ArgumentException>(() => store.Deserialize("a : 1 : System.Int32"));
        _game.ExpectError("Unsupported type: System.Odd");
    }

    /// <summary>
    /// The first save goes to A and the second to B. The fourth follows a restart, so the turn must
    /// also be found again from what was stored.
    /// </summary>
    [Fact]
    public void The_files_take_turns_and_the_newest_is_read()
    {
        Save(1);
        Assert.False(Files.Exists(B));
        Save(2);
        Save(3);
        Assert.Equal(3, Load());
        Save(4);
        Assert.Equal(4, Load());
    }

    /// <summary>
    /// After two saves A holds 1, while B and the preferences hold 2. Losing both newer copies
    /// therefore gives 1, and losing all three gives the default 0.
    /// </summary>
    public static TheoryData<string[], int> Damages => new()
    {
        { [B], 2 },
        { [A, B], 2 },
        { [PreferencesFile], 2 },
        { [PreferencesFile, B], 1 },
        { [PreferencesFile, A, B], 0 },
    };

    [Theory]
    [MemberData(nameof(Damages))]
    public void Damaged_files_cost_as_little_as_possible(string[] damaged, int expected)
    {
        Save(1);
        Save(2);
        foreach (string path in damaged)
            _game.Files.Damage(path);
        Assert.Equal(expected, Load());
        // A save on top of damaged files must work and count as the newest.
        Save(9);
        Assert.Equal(9, Load());
        if (damaged.Contains(KRTFileSaveLoad.FILENAME_B))
            _game.ExpectError(["The file is corrupt", "FileDecryptionFail", "File not found"]);
    }

    [Fact]
    public void A_full_disk_harms_no_earlier_save_and_the_change_is_written_later()
    {
        Save(1);
        Save(2);
        _game.Files.FailWrites = true;
        KRTPlayerPrefs store = Save(3);
        Assert.True(store.dictionaryChanged);
        _game.ExpectError("All attempts to save has failed!");
        _game.Files.FailWrites = false;
        // The failed save left dictionaryChanged true, so the same store can write its value now
        // without being set again.
        store.SavePrefs();
        Assert.False(store.dictionaryChanged);
        Assert.Equal(3, Load());

        _game.Files.FailWrites = true;
        Save(4);
        Assert.Equal(3, Load());
        _game.ExpectError(["FileSaveWriteException", "PlayerPrefsSaveException", "All attempts to save"]);
    }

    /// <summary>The power may fail after any of the writes that one save consists of.</summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(1, 2)]
    [InlineData(2, 3)]
    public void A_save_cut_off_anywhere_leaves_the_last_good_one(int writes, int expected)
    {
        Save(1);
        Save(2);
        // Lets the given number of writes through and fails the rest, since each call lowers the
        // captured count. With 1, the first write sees 1 and passes, and the second sees 0 and
        // fails. The rows show that one write is not enough for the new save to count, but two
        // are.
        _game.Files.FailWritesTo = _ => writes-- <= 0;
        Save(3);
        // Killed while writes still fail, so that the interrupted save cannot be completed later.
        _game.Kill();
        _game.Files.FailWritesTo = static _ => false;
        Assert.Equal(expected, Load());
        Save(4);
        Assert.Equal(4, Load());
        if (expected < 3)
            _game.ExpectError(["FileSaveWriteException", "FilePlayerPrefsException", "PlayerPrefsSaveException", "All attempts to save"]);
    }

    [Fact]
    public void Without_writable_preferences_the_files_still_carry_each_save()
    {
        Save(1);
        Save(2);
        _game.Files.FailWritesTo = static path => path == PreferencesFile;
        for (int value = 3; value < 6; value++)
        {
            Save(value);
            Assert.Equal(value, Load());
        }
        // One error for each of the saves 3, 4 and 5.
        _game.ExpectError("FilePlayerPrefsException", times: 3);
    }

    [Fact]
    public void Without_writable_files_the_preferences_carry_the_save()
    {
        Save(1);
        // Save(2) can reach only the preferences, and they must win over the older 1 that lies
        // whole in A.
        _game.Files.FailWritesTo = static path => path != PreferencesFile;
        Save(2);
        Assert.Equal(2, Load());
        _game.Files.FailWritesTo = static _ => false;
        Save(3);
        Assert.Equal(3, Load());
        _game.ExpectError("FileSaveWriteException", times: 2);
    }

    private KRTPlayerPrefs Save(int value)
    {
        // Lets time pass first, so that successive saves are made at different moments.
        _game.Run(1);
        var store = new KRTPlayerPrefs("");
        store.SetInt("value", value);
        store.SavePrefs();
        return store;
    }

    private int Load()
    {
        // The kill comes first, so the value must come from the files and not from a store in
        // memory.
        _game.Kill();
        _game = EngineTest.Start(static () => { }, earlier: _game);
        var store = new KRTPlayerPrefs("");
        store.LoadPrefs();
        return store.GetInt("value", 0);
    }
}
