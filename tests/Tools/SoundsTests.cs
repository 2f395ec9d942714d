using Wendrel.Tools.Sounds;

namespace Wendrel.Tests.Tools;

public class SoundsTests
{
    [Fact]
    public void Every_sound_starts_at_once_ends_softly_and_keeps_its_level() =>
        Assert.Equal(0, Kitchen.Check(Path.Combine(Repository.Root, "content/sounds"), []));

    [Theory]
    [InlineData("C5", 523.25)]
    [InlineData("F#4", 369.99)]
    [InlineData("@+7", 659.26)]
    [InlineData("180", 180)]
    public void Notes_have_their_frequency(string note, double frequency) =>
        Assert.Equal(frequency, Pitch.Parse(note).Frequency(take: Pitch.Parse("A4")), 0.01);
}
