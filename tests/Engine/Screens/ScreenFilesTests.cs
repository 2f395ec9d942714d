namespace Wendrel.Tests;

public class ScreenFilesTests
{
    [Fact]
    public void All_screen_files_are_sound()
    {
        Engine.Reset();
        ScreenSetup.Register();
        Content.Register<Sprite>([".svg"], (_, _) => (Sprite)System.Runtime.CompilerServices.RuntimeHelpers.GetUninitializedObject(typeof(Sprite)));
        Content.Register<Clip>([".txt"], (_, _) => new Clip());
        IReadOnlyList<string> faults = Checker.Run();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
