/*
 * Samples a flash for the value 0.4: half strength at 0.2, full at 0.4, half at 0.6, none by 0.9.
 */
using KRT.UI;

namespace Wendrel.Tests;

public class FlasherTests
{
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.2f, 0.5f)]
    [InlineData(0.4f, 1)]
    [InlineData(0.6f, 0.5f)]
    [InlineData(0.9f, 0)]
    public void A_flash_rises_falls_and_rests(float time, float expected) =>
        Assert.Equal(expected, KRTImageFlasher.GetFlashIntensity(time, 0.4f), 1e-5f);
}
