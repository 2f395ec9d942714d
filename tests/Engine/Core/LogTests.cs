/*
 * Checks that the log stays short when much is written to it, both in its text when faults repeat
 * and in the size of its file.
 */
namespace Wendrel.Tests;

public class LogTests
{
    [Fact]
    public void Faults_that_take_turns_are_written_once_and_counted()
    {
        Engine.Reset();
        Host machine = new Simulation().Host;
        using var written = new StringWriter { NewLine = "\n" };
        Engine.Start(new Host
        {
            Window = machine.Window, Renderer = machine.Renderer, Sound = machine.Sound, Clock = machine.Clock, Files = machine.Files,
            Platform = machine.Platform, Log = written,
        });
        Log.Info("dealt");
        for (int frame = 0; frame < 100; frame++)
        {
            Log.Warning("one\n   at somewhere");
            Log.Warning("two");
        }
        // This message brings out the counts before itself: of 100 rounds one was written, which
        // leaves 99 for each warning, named by its first line only.
        Log.Info("dealt");
        Engine.Reset();
        Assert.Equal(
            "dealt\nWarning: one\n   at somewhere\nWarning: two\n(and 99 times more: one)\n(and 99 times more: two)\ndealt\n",
            written.ToString());
    }

    [Fact]
    public void The_file_stops_growing()
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("wendrel-test-");
        using (var log = new LogFile(folder.FullName))
        {
            string line = new('x', LogFile.MostBytes / 100);
            // 200 lines of a hundredth each would make twice the limit.
            for (int i = 0; i < 200; i++)
                log.WriteToFile(line);
        }
        string text = File.ReadAllText(Path.Combine(folder.FullName, "log.txt"));
        folder.Delete(recursive: true);
        // The line that crosses the limit is at most 1 % of it; the rest of the 2 % is room for
        // the closing note.
        Assert.InRange(text.Length, LogFile.MostBytes, LogFile.MostBytes * 1.02);
        Assert.EndsWith("ends here.", text.TrimEnd(), StringComparison.Ordinal);
    }
}
