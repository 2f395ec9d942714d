/*
 * Checks the folder in which the program keeps its data, its simulated twin, and the preferences
 * stored there. The folder tests work in a temporary directory that is made for each test and
 * deleted after it. The tests of preferences start the program several times, each start given the
 * earlier one, so that the files of one run are found by the next.
 */
namespace Wendrel.Tests;

public sealed class FilesTests : IDisposable
{
    private readonly string _root = Directory.CreateTempSubdirectory("wendrel-test-").FullName;

    public void Dispose() => Directory.Delete(_root, recursive: true);

    [Fact]
    public void A_real_and_a_simulated_folder_behave_alike()
    {
        // The simulated clock starts at the present time, so the check of the time written holds
        // for both kinds.
        foreach (IFiles files in new IFiles[] { new DataFolder(_root), new SimulatedFiles { Clock = new SimulatedClock(DateTime.UtcNow) } })
        {
            // The folder does not exist yet, so writing has to create it. Writing b before a shows
            // that the list is sorted by name.
            files.Write("save/b.txt", "two"u8);
            files.Write("save/a.txt", "one"u8);
            files.Write("save/a.txt", "new"u8);
            files.Write("top.txt", ""u8);
            Assert.Equal("new"u8.ToArray(), files.Read("save/a.txt"));
            Assert.Equal(["save/a.txt", "save/b.txt"], files.List("save"));
            // The list holds files and leaves out the folder "save".
            Assert.Equal(["top.txt"], files.List(""));
            Assert.Empty(files.List("nowhere"));
            files.Delete("save/a.txt");
            // Deleting a file that is already gone is not an error.
            files.Delete("save/a.txt");
            Assert.False(files.Exists("save/a.txt"));
            Assert.Throws<FileNotFoundException>(() => files.Read("save/a.txt"));
            Assert.True((DateTime.UtcNow - files.Written("top.txt")).Duration() < TimeSpan.FromMinutes(1));
        }
    }

    [Fact]
    public void A_write_that_fails_leaves_the_old_file_whole()
    {
        var files = new DataFolder(_root);
        // A write first fills "save.txt.part", so the old file stays untouched if that fails.
        files.Write("save.txt", "old"u8);
        // A folder in the place of the temporary file makes writing impossible.
        Directory.CreateDirectory(Path.Combine(_root, "save.txt.part"));
        Assert.ThrowsAny<Exception>(() => files.Write("save.txt", "new"u8));
        Assert.Equal("old"u8.ToArray(), files.Read("save.txt"));
    }

    [Fact]
    public void A_file_that_is_held_is_waited_for_but_not_for_ever()
    {
        // Both kinds of exception count as a file being held. The action fails twice and succeeds
        // on the third try, which leaves the queue empty.
        var faults = new Queue<Exception>([new IOException(), new UnauthorizedAccessException()]);
        DataFolder.Retry(() =>
        {
            if (faults.Count > 0)
                throw faults.Dequeue();
        });
        Assert.Empty(faults);
        // An action that keeps failing ends with its own exception, so the caller learns the
        // cause.
        Assert.Throws<IOException>(static () => DataFolder.Retry(static () => throw new IOException()));
    }

    [Fact]
    public void A_file_that_another_program_holds_is_read_once_it_is_free()
    {
        var files = new DataFolder(_root);
        files.Write("save.txt", "one"u8);
        // FileShare.None refuses a second opening until the stream is disposed, about 100
        // milliseconds later. Reading has to keep trying for longer than that.
        var held = new FileStream(Path.Combine(_root, "save.txt"), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        // The thread pool is busy with other tests.
        new Thread(() =>
        {
            Thread.Sleep(100);
            held.Dispose();
        }).Start();
        Assert.Equal("one"u8.ToArray(), files.Read("save.txt"));
    }

    [Fact]
    public void A_folder_may_be_named_with_a_separator_at_its_end()
    {
        new DataFolder(_root + Path.DirectorySeparatorChar).Write("save.txt", "one"u8);
        Assert.Equal(["save.txt"], new DataFolder(_root).List(""));
    }

    /// <summary>
    /// The cases are a step upward, an absolute path, and a path that enters a folder and then
    /// climbs out by two steps.
    /// </summary>
    [Theory]
    [InlineData("../outside.txt")]
    [InlineData("/etc/passwd")]
    [InlineData("a/../../outside.txt")]
    public void Nothing_outside_the_folder_is_reached(string path)
    {
        Assert.Throws<ArgumentException>(() => new DataFolder(_root).Write(path, ""u8));
        Assert.Throws<ArgumentException>(() => new DataFolder(_root).Read(path));
    }

    [Fact]
    public void Damaged_preferences_start_anew_and_are_kept_aside()
    {
        using EngineTest first = EngineTest.Start(static () => { });
        Preferences.Set("LANG", "de");
        Preferences.Set("Hint_Index", 3);
        // Saving is explicit because the program is killed next and gets no chance to save on
        // closing.
        Preferences.Save();
        first.Kill();
        using EngineTest second = EngineTest.Start(static () => { }, earlier: first);
        Assert.Equal(("de", 3), (Preferences.Get("LANG", ""), Preferences.Get("Hint_Index", 0)));
        second.Kill();
        second.Files.Damage("preferences.json");
        // The damaged bytes are read before the third start, which moves on from them, and are
        // later compared with the copy kept aside.
        byte[] damaged = second.Files.Read("preferences.json");
        using EngineTest third = EngineTest.Start(static () => { }, earlier: second);
        Assert.False(Preferences.Has("LANG"));
        third.Close();
        Assert.Equal(damaged, third.Files.Read("preferences-damaged.json"));
    }

    [Fact]
    public void Preferences_that_may_not_be_read_do_not_keep_the_program_from_starting()
    {
        using EngineTest first = EngineTest.Start(static () => { });
        Preferences.Set("LANG", "de");
        first.Close();
        first.Files.Fault = static what => new UnauthorizedAccessException(what);
        // The faults stay on for the second start, which uses the same files, so both its loading
        // and its saving fail.
        first.Files.FailReads = first.Files.FailWrites = true;
        using EngineTest second = EngineTest.Start(static () => { }, earlier: first);
        // The stored "de" cannot be read, so the default given by the caller is returned.
        Assert.Equal("", Preferences.Get("LANG", ""));
        second.Close();
        // Closing tries to save, and the failure is logged instead of stopping the program.
        second.ExpectError("The preferences were not saved");
    }
}
