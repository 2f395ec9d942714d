using Wendrel.Tools.Screens;

namespace Wendrel.Tests;

public class ScreenFilesTests
{
    [Fact]
    public void All_screen_files_are_sound()
    {
        Engine.Reset();
        ScreenSetup.Register();
        IReadOnlyList<string> faults = Checker.Run();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void No_screen_logs_an_error_and_no_label_overflows_in_any_language()
    {
        IReadOnlyList<string> faults = SampleScreens.Check();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
