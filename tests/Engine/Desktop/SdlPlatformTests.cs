/*
 * Checks which failure SdlPlatform.Answer reports: without a path the choice was cancelled, and a
 * path that leads to no file is unreadable.
 */
using System.Globalization;

namespace Wendrel.Tests;

public class SdlPlatformTests
{
    [Theory]
    [InlineData(null, PickFailure.Cancelled)]
    [InlineData("", PickFailure.Cancelled)]
    [InlineData("/dev/null/missing.png", PickFailure.Unreadable)]
    public void Only_a_chosen_file_can_be_unreadable(string? path, PickFailure expected)
    {
        var platform = new SdlPlatform(window: null!, "/dev/null", CultureInfo.InvariantCulture, CultureInfo.InvariantCulture);
        PickFailure? failure = null;
        // Answer returns an action, which the last parentheses run at once; these cases never need
        // the window, so null will do.
        platform.Answer(new SdlPlatform.Choice(path, Error: null), 100, static _ => { }, reason => failure = reason)();
        Assert.Equal(expected, failure);
    }
}
