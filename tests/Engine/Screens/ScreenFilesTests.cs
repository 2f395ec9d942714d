using KRT.Localization;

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
    public void No_label_overflows_in_any_language()
    {
        IReadOnlyList<string> faults =
            OverflowCheck.Check(ScreenSetup.Register, KRTLocalization.Languages, KRTLocalization.SetLanguage);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
