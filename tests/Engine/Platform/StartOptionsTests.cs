/*
 * Checks how StartOptions.Parse turns command line arguments into values, and that it throws a
 * FormatException for what it does not accept.
 */
namespace Wendrel.Tests;

public class StartOptionsTests
{
    [Fact]
    public void Every_option_is_understood_in_both_forms()
    {
        StartOptions options = StartOptions.Parse(
            ["--screen", "1080x2340@420", "--data=a b", "--now", "2026-12-31T23:50", "--app-version=1.2.3", "--link", "wendrel://x?a=b"]);
        Assert.Equal((1080, 2340, 420f), options.Screen);
        // The link follows its option as a separate argument, so the "=" inside it must survive
        // and not be taken for the "--name=value" form.
        Assert.Equal(("a b", new DateTime(2026, 12, 31, 23, 50, 0), "1.2.3", "wendrel://x?a=b"),
            (options.Data, options.Now, options.Version, options.Link));
        // Without "@" the density is 96.
        Assert.Equal((800, 600, 96f), StartOptions.Parse(["--screen=800x600"]).Screen);
    }

    /// <summary>
    /// The message must contain the last argument, which is the bad value, or the option itself
    /// where its value is missing. The two dates at the ends of the DateTime range are well formed
    /// and still refused.
    /// </summary>
    [Theory]
    [InlineData("--screen", "0x5")]
    [InlineData("--screen", "wide")]
    [InlineData("--screen", "99999x99999")]
    [InlineData("--screen", "2000x10")]
    [InlineData("--screen", "800x600@9999")]
    [InlineData("--now", "soon")]
    [InlineData("--now", "0001-01-01")]
    [InlineData("--now", "9999-12-31T23:59:57")]
    [InlineData("--data")]
    [InlineData("play")]
    public void Anything_else_is_refused_with_a_reason(params string[] arguments) =>
        Assert.Contains(arguments[^1], Assert.Throws<FormatException>(() => StartOptions.Parse(arguments)).Message,
            StringComparison.Ordinal);
}
