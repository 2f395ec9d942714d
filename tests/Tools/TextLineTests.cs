/*
 * Pins the contract of TextLine.Read: it returns null for a line it accepts and otherwise a
 * message with the reason.
 */
using Wendrel.Tools.Texts;

namespace Wendrel.Tests;

public class TextLineTests
{
    /// <summary>
    /// The ids are literals, so any change to how a key becomes an id fails here.
    /// </summary>
    [Theory]
    [InlineData("KRT.JANUARY = January", 545137756)]
    [InlineData("Game.APPTITLE=Wendrel", -111392736)]
    public void A_key_keeps_the_id_that_saved_data_knows(string source, int id)
    {
        Assert.Null(TextLine.Read(1, source, out var line));
        Assert.Equal(id, line!.Value.Id);
    }

    [Theory]
    [InlineData("KRT.DONE", "expected")]
    [InlineData("DONE = Done", "must begin with")]
    [InlineData("KRT.Done = Done", "no name")]
    [InlineData("KRT.INVALID_KEY = Done", "no name")]
    [InlineData("KRT.DONE = ", "no text")]
    [InlineData("KRT.SCORE = {score} points", "no placeholder")]
    [InlineData("KRT.SCORE = {0 points", "no placeholder")]
    [InlineData("KRT.SCORE = 0} points", "no placeholder")]
    public void A_malformed_line_says_why(string source, string reason) =>
        Assert.Contains(reason, TextLine.Read(1, source, out _), StringComparison.Ordinal);

    /// <summary>
    /// In "{{{1}}}" the outer pairs are literal braces around the placeholder {1}. A second equals
    /// sign is accepted too.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("# KRT.DONE = Done")]
    [InlineData("KRT.RATE = {0:N0} of {{{1}}} = all")]
    public void Comments_formats_and_doubled_braces_are_fine(string source) =>
        Assert.Null(TextLine.Read(1, source, out _));
}
