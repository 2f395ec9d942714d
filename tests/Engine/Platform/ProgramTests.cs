/*
 * Runs the real program as a process and follows its output and exit code, from the first picture
 * to an orderly end with code 0.
 */
namespace Wendrel.Tests;

public class ProgramTests
{
    [Fact]
    public void It_starts_shows_a_picture_and_ends_in_order_when_asked()
    {
        using var program = new RealProgram("--screen 800x600");
        program.WaitFor("first frame");
        Assert.Equal(0, program.Terminate());
        Assert.Contains("first frame", File.ReadAllText(Path.Combine(program.Data, "log.txt")), StringComparison.Ordinal);
    }

    [Fact]
    public void A_second_start_on_the_same_data_leaves_at_once()
    {
        using var first = new RealProgram();
        first.WaitFor("first frame");
        // Passing the data folder of the first program is what makes the two meet. The second must
        // end by itself with code 0 and without drawing, and the first must still be running to be
        // terminated afterwards.
        using var second = new RealProgram("--link wendrel://play", first.Data);
        Assert.Equal(0, second.WaitForExit());
        Assert.DoesNotContain("first frame", second.Output, StringComparison.Ordinal);
        Assert.Equal(0, first.Terminate());
    }
}
