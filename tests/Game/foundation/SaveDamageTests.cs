/*
 * Checks that a restart finds the best save left when files are changed, cut or unreadable. The
 * constructor makes two saves in sequence and keeps the bytes of the three files as templates. The
 * tests call Lay to put these files back, some of them damaged, and then Load, which restarts the
 * engine and reads a new store. Load replaces _game, so whatever a test does to the files
 * afterwards goes through the new engine.
 */
using KRT.Common;

namespace Wendrel.Tests;

/// <summary>Whatever happens to the files, nothing that a whole source holds is lost, and no last copy is overwritten.</summary>
public sealed class SaveDamageTests : IDisposable
{
    private const string A = KRTFileSaveLoad.FILENAME_A, B = KRTFileSaveLoad.FILENAME_B, PreferencesFile = "preferences.json";

    private readonly Dictionary<string, byte[]> _whole = [];
    private readonly Dictionary<string, object> _newest;
    private EngineTest _game = EngineTest.Start(static () => { });

    // A real save, twice: the older one lies in A, the newest in B and in the preferences.
    public SaveDamageTests()
    {
        var store = new KRTPlayerPrefs("");
        store.DecryptAndDeserialize(SaveFixture.FirstVersionSave);
        foreach (int number in (int[])[1, 2])
        {
            _game.Run(1);
            store.SetInt("number", number);
            store.SavePrefs();
        }
        _newest = store.GetDictionary();
        foreach (string path in (string[])[A, B, PreferencesFile])
            _whole[path] = _game.Files.Read(path);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// B and the preferences both hold number 2, and each row leaves one of them whole, so the
    /// newest save must come back.
    /// </summary>
    [Theory]
    [InlineData(B)]
    [InlineData(A, B)]
    [InlineData(PreferencesFile)]
    [InlineData(A, PreferencesFile)]
    public void A_changed_character_or_a_cut_end_costs_nothing_while_one_source_is_whole(params string[] damaged)
    {
        for (int place = 0; place < _whole[A].Length; place += 50)
        {
            Lay(damaged, content => Changed(content, place));
            AssertIsNewest(Load());
        }
        foreach (int cut in (int[])[1, 10, 32, 5000])
        {
            Lay(damaged, content => content[..^cut]);
            AssertIsNewest(Load());
        }
        // The rows that leave B whole expect no load error.
        if (damaged.Contains(B))
            _game.ExpectError(SaveFixture.LoadErrors);
    }

    [Fact]
    public void An_older_whole_source_comes_before_a_newer_damaged_one()
    {
        for (int place = 1000; place < 5000; place += 50)
        {
            Lay([B, PreferencesFile], content => Changed(content, place));
            Assert.Equal(1, Load().GetInt("number", 0));
        }
        _game.ExpectError(SaveFixture.LoadErrors);
    }

    /// <summary>
    /// One changed character still lets number 2 load, while a cut end or a failed read leaves only
    /// the default 0.
    /// </summary>
    [Theory]
    [InlineData("changed", 2)]
    [InlineData("cut", 0)]
    [InlineData("unreadable", 0)]
    public void Without_a_whole_source_the_remains_are_put_aside(string damage, int loaded)
    {
        Lay([A, B, PreferencesFile], content => damage switch
        {
            "changed" => Changed(content, 2000),
            "cut" => content[..^10],
            _ => content,
        });
        // Read before FailReads is set, which would stop the test's own reads as well.
        byte[][] remains = [_game.Files.Read(A), _game.Files.Read(B)];
        _game.Files.FailReads = damage == "unreadable";
        KRTPlayerPrefs store = Load();
        Assert.Equal(loaded, store.GetInt("number", 0));

        _game.Files.FailReads = false;
        // Several saves give both A and B their turn to be overwritten, so the remains must be
        // found in the files put aside.
        for (int number = 3; number < 6; number++)
        {
            store.SetInt("number", number);
            store.SavePrefs();
        }
        string[] aside = [.. _game.Files.List("").Except([A, B, PreferencesFile])];
        Assert.Equal(3, aside.Length);
        Assert.All(remains, content => Assert.Contains(aside, path => _game.Files.Read(path).SequenceEqual(content)));
        Assert.Equal(5, Load().GetInt("number", 0));
        _game.ExpectError(SaveFixture.LoadErrors);
    }

    /// <summary>
    /// The three files are whole but cannot be read, and no copy can be written beside them. The
    /// save must then give up, with dictionaryChanged still true and the old bytes in place.
    /// </summary>
    [Fact]
    public void Nothing_is_saved_until_the_remains_are_aside()
    {
        Lay([], static content => content);
        _game.Files.FailReads = true;
        _game.Files.FailWritesTo = static path => !(path is A or B or PreferencesFile);
        KRTPlayerPrefs store = Load();
        store.SetInt("number", 3);
        store.SavePrefs();
        Assert.True(store.dictionaryChanged);
        _game.Files.FailReads = false;
        Assert.All(_whole, file => Assert.Equal(file.Value, _game.Files.Read(file.Key)));
        _game.ExpectError([.. SaveFixture.LoadErrors, "DamagedSaveNotKept", "All attempts to save"]);
    }

    private static byte[] Changed(byte[] content, int place)
    {
        byte[] changed = [.. content];
        // A byte that is already 'x' becomes 'y', so the content differs in either case.
        changed[place] = (byte)(content[place] == 'x' ? 'y' : 'x');
        return changed;
    }

    private void AssertIsNewest(KRTPlayerPrefs store)
    {
        // This entry is dropped so that it plays no part in the comparison, which covers keys,
        // values and their order.
        store.DeleteKey(KRTFileSaveLoad.LAST_SAVE_FILE_KEY);
        Assert.True(_newest.SequenceEqual(store.GetDictionary()));
    }

    private void Lay(string[] damaged, Func<byte[], byte[]> damage)
    {
        // Copies put aside in an earlier round go too, so that each round starts from the three
        // files alone.
        foreach (string path in _game.Files.List(""))
            _game.Files.Delete(path);
        foreach (var (path, content) in _whole)
        {
            // Time moves on before each write, so the files are not all written at the same
            // moment.
            _game.Machine.Clock.Advance(1);
            _game.Files.Write(path, damaged.Contains(path) ? damage(content) : content);
        }
    }

    private KRTPlayerPrefs Load()
    {
        _game.Kill();
        _game = EngineTest.Start(static () => { }, earlier: _game);
        var store = new KRTPlayerPrefs("");
        store.LoadPrefs();
        return store;
    }
}
