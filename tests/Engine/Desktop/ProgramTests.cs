/*
 * Runs the real program as a process of its own and checks how it starts, ends and reports
 * failure. RealProgram takes arguments, a data folder or shell commands to run before; a test
 * waits for the first frame, then ends the program and looks at its exit code. One test does
 * without a process and claims a folder through SingleInstance while a lock file is held.
 */
namespace Wendrel.Tests;

public class ProgramTests
{
    [LinuxFact]
    public void It_starts_shows_a_picture_and_ends_in_order_when_asked()
    {
        using var program = new RealProgram("--screen 800x600");
        program.WaitFor("first frame");
        Assert.Equal(0, program.Terminate());
        Assert.Contains("first frame", program.Output, StringComparison.Ordinal);
    }

    [LinuxFact]
    public void A_second_start_on_the_same_data_leaves_at_once()
    {
        using var first = new RealProgram();
        first.WaitFor("first frame");
        // The added slash spells the same folder in another way, which must not pass for a
        // different one.
        using var second = new RealProgram("--link wendrel://play", first.Data + "/");
        Assert.Equal(0, second.WaitForExit());
        Assert.DoesNotContain("first frame", second.Output, StringComparison.Ordinal);
        Assert.Equal(0, first.Terminate());
    }

    [Fact]
    public void A_second_start_waits_while_the_first_is_still_opening()
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("wendrel-test-");
        // The open lock file plays the first program, and the timer lets go of it after 6 seconds.
        // Claim must outwait that and return an instance, not null. The stream may be disposed
        // twice without harm.
        using (var held = new FileStream(Path.Combine(folder.FullName, "lock"), FileMode.Create, FileAccess.Write, FileShare.None))
        using (new Timer(_ => held.Dispose(), state: null, dueTime: 6000, Timeout.Infinite))
        using (SingleInstance? second = SingleInstance.Claim(folder.FullName, link: null))
            Assert.NotNull(second);
        folder.Delete(recursive: true);
    }

    [LinuxFact]
    public void Its_window_keeps_its_size_when_the_scale_of_the_display_has_changed()
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("wendrel-test-");
        string preferences = Path.Combine(folder.FullName, "preferences.json");
        File.WriteAllText(preferences, """{ "Window": "0 0 1600 1200 2" }""");
        using (var program = new RealProgram(data: folder.FullName))
        {
            program.WaitFor("first frame");
            Assert.Equal(0, program.Terminate());
        }
        // 1600 by 1200 at scale 2 is the same window as 800 by 600 at scale 1.
        Assert.Contains(" 800 600 1\"", File.ReadAllText(preferences), StringComparison.Ordinal);
        folder.Delete(recursive: true);
    }

    [LinuxFact]
    public void It_runs_when_its_console_cannot_be_written_or_the_system_has_no_cultures()
    {
        // Writes to /dev/full fail as on a full disk; the variable makes .NET run without culture
        // data.
        foreach (string before in (string[])["exec 2>/dev/full", "export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1"])
        {
            using var program = new RealProgram(before: before);
            program.WaitFor("first frame");
            Assert.Equal(0, program.Terminate());
        }
    }

    [LinuxFact]
    public void It_leaves_a_profile_of_its_code_and_starts_with_a_damaged_one()
    {
        using var first = new RealProgram();
        first.WaitFor("first frame");
        Assert.Equal(0, first.Terminate());
        // On a single processor, .NET keeps none.
        string[] profiles = Environment.ProcessorCount > 1 ? ["first-frame.profile", "start.profile"] : [];
        foreach (string name in profiles)
        {
            string path = Path.Combine(first.Data, name);
            // Reading throws if the first run left no profile, so this checks that too. The
            // damaged file keeps a little over half its bytes, followed by 100 zeros.
            byte[] profile = File.ReadAllBytes(path);
            File.WriteAllBytes(path, [.. profile[..(profile.Length / 2 + 1)], .. new byte[100]]);
        }
        // The first run's log may hold a line for its own first frame, which must not be taken for
        // the second's.
        File.Delete(Path.Combine(first.Data, "log.txt"));

        using var second = new RealProgram(data: first.Data);
        second.WaitFor("first frame");
        Assert.Equal(0, second.Terminate());
    }

    [LinuxFact]
    public void What_keeps_it_from_starting_is_said_in_one_sentence()
    {
        using var noDisplay = new RealProgram(before: "export SDL_VIDEO_DRIVER=none");
        // Nothing can be created below /dev/null, since it is a device and no folder.
        using var noFolder = new RealProgram("--data /dev/null/games");
        Assert.Equal((1, 1), (noDisplay.WaitForExit(), noFolder.WaitForExit()));
        // The dot matches no line break, so further lines, such as a stack trace, would fail the
        // test.
        Assert.Matches(@"^Wendrel finds no display .*; start it on a desktop\.\s*$", noDisplay.Output);
        Assert.Matches(@"^Wendrel cannot write to /dev/null/games; .*\.\s*$", noFolder.Output);
    }
}
