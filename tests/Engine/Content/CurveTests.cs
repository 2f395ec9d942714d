/*
 * Checks the text form of curves: which values the keys give between and beyond them, and which
 * texts are refused.
 */
namespace Wendrel.Tests;

public class CurveTests
{
    /// <summary>
    /// Outside the keys the end values hold. On the line from 1:1 to 2:5, time 1.25 gives 1 + 0.25
    /// * 4 = 2.
    /// </summary>
    [Theory]
    [InlineData("0:0 1:2", 0.5f, 1)]
    [InlineData("line 0:0 1:1 2:5", 1.25f, 2)]
    [InlineData("step 0:0 0.4:1", 0.39f, 0)]
    [InlineData("step 0:0 0.4:1", 0.4f, 1)]
    [InlineData("0:1:0:1 1:2:1:0", 0.25f, 1.25f)]
    [InlineData("0:3 1:2", -1, 3)]
    [InlineData("0:3 1:2", 7, 2)]
    public void Keys_give_values(string text, float time, float value) => Assert.Equal(value, Curve.Parse(text).At(time), 1e-5f);

    [Fact]
    public void Smooth_curves_never_overshoot()
    {
        Curve curve = Curve.Parse("0:0 0.1:1 1:1 1.2:0.9 3:0");
        for (float time = 0; time < 3; time += 0.01f)
            Assert.InRange(curve.At(time), 0, 1);
    }

    /// <summary>
    /// Refused are two keys at one time, a key of three parts, and letters for numbers.
    /// </summary>
    [Theory]
    [InlineData("0:0 0:1")]
    [InlineData("0:0:1 1:1")]
    [InlineData("a:b")]
    public void Nonsense_is_refused(string text) => Assert.Throws<FormatException>(() => Curve.Parse(text));
}
