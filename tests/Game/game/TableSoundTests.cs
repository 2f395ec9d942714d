/*
 * Plays moves in a started game and compares the sounds that the machine recorded with an expected
 * list of names. NameSounds first plays each hook once to learn which wave belongs to which name,
 * then empties the record.
 */
using KRT.Audio;

namespace Wendrel.Tests;

public class TableSoundTests
{
    [Theory]
    // A move is its source and destination; "-" is a long pause.
    [InlineData("11>12 11>12 11>12", false, "stock0 stock1 stock0")]
    [InlineData("0>7 0>7 0>7", false, "fling score0 fling score1 fling score2")]
    [InlineData("0>7 0>7 - 0>7", false, "fling score0 fling score1 fling score0")]
    [InlineData("0>7 11>12", true, "fling stock0")]
    public void Moves_are_heard_and_foundation_plays_climb_a_scale(string moves, bool isReduced, string expected)
    {
        using var game = GameTest.Start();
        GameLogic logic = GameFixture.StartTable(game, "0: 9s 3H 2H AH");
        // Keeps the offer to complete the game from coming up between the moves.
        logic.SetDeclinedAutoComplete(true);
        List<SoundWave> played = game.Machine.Sound.Played;
        Dictionary<SoundWave, string> names = NameSounds(played);
        // Set after the naming, because reduced audio silences the scale and NameSounds would then
        // find no new wave to name.
        GameManager.AsGM!.gameSettings.isReducedAudioEnabled = isReduced;
        foreach (string move in moves.Split(' '))
        {
            if (move == "11>12")
                logic.PerformStockFlip();
            else if (move == "0>7")
                logic.HandleMoveMade(TableFixture.Move(0, TableFixture.Foundation));
            // Plays a second apart climb the scale, while the pause of 8 seconds lets it start
            // again at the first note.
            game.Run(move == "-" ? 8 : 1);
        }
        // Sounds without a name are left out, so other effects do not disturb the comparison.
        Assert.Equal(expected, string.Join(' ', played.Where(names.ContainsKey).Select(wave => names[wave])));
    }

    private static Dictionary<SoundWave, string> NameSounds(List<SoundWave> played)
    {
        WendrelAudioHooks hooks = WendrelAudioManager.gameInstance!.audioHooks;
        var names = new Dictionary<SoundWave, string>();
        Name("fling", hooks.flingCardSound);
        for (int i = 0; i < hooks.flipStockSounds.Length; i++)
            Name("stock" + i, hooks.flipStockSounds[i]);
        for (int i = 0; i < 3; i++)
            Name("score" + i, hooks.scoreSounds[i]);
        played.Clear();
        return names;

        void Name(string name, KRTAudioHook hook)
        {
            hook.Play();
            // Relies on the hook adding its wave to the end of the list at once.
            names[played[^1]] = name;
        }
    }
}
