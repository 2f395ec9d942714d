/*
 * Chooses the sound for a card move, a stock flip or a move to a foundation. The scale position in
 * soundProgressionIndex rises with successive foundation moves, falls back to the start after a
 * pause and can be stepped back by one. While auto-complete runs, a shared counter thins the
 * sounds out, and a flourish takes over once the scale is at its top.
 */
using KRT.Audio;
using KRT.Common;

namespace Wendrel;

// The sounds of card moves. Moves to a foundation play a rising scale.
public sealed partial class GameLogic
{
    /// <summary>
    /// The audio hooks must hold at least this many score and flip sounds, as the indexes run up to
    /// 9 and 1.
    /// </summary>
    private const int NUMBER_OF_SCORE_SOUNDS = 10, NUMBER_OF_FLIP_STOCK_SOUNDS = 2, AUTO_COMPLETE_MOVES_PER_SOUND = 3,
        NUM_SECONDS_BEFORE_RESETTING_PROGRESSION_SOUND = 8;
    private const double NUM_SECONDS_BETWEEN_FLOURISH_SOUND = 2.5;

    private int soundProgressionIndex, stockSoundIndex, autoCompleteProgressionSoundCounter;
    private DateTime lastTimeProgressionSoundPlayed, lastTimeEndGameFlourishSoundPlayed;

    private static WendrelAudioHooks audioHooks => WendrelAudioManager.gameInstance.audioHooks;

    private bool IsAudioReduced => settings.isReducedAudioEnabled;

    public void PlayCardMoveSound()
    {
        if (!isAutoCompleteRunning)
        {
            bool isDrop = presenter.isDraggingCards;
            // With auto-complete running and full audio, this method stays silent. With reduced
            // audio it plays when the counter is at 0, 3, 6 and so on.
            Play(sounds => isDrop ? sounds.dropCardSound : sounds.flingCardSound);
        }
        else if (IsAudioReduced && autoCompleteProgressionSoundCounter++ % AUTO_COMPLETE_MOVES_PER_SOUND == 0)
        {
            Play(static sounds => sounds.flingCardSound);
        }
    }

    public void PlayStockFlipSoundInOrder()
    {
        if (isAutoCompleteRunning)
            return;
        // The lambda reads the field when it is called, so the sound must be picked before the
        // next line moves the index on.
        Play(sounds => sounds.flipStockSounds[stockSoundIndex]);
        stockSoundIndex = (stockSoundIndex + 1) % NUMBER_OF_FLIP_STOCK_SOUNDS;
    }

    public void AdvanceAndPlayProgressionSound()
    {
        if (isAutoCompleteRunning)
        {
            autoCompleteProgressionSoundCounter++;
            // From a counter of 0, the first two calls are silent and the third plays. At the top
            // of the scale each call passes, and the flourish is limited by time instead.
            if (autoCompleteProgressionSoundCounter % AUTO_COMPLETE_MOVES_PER_SOUND != 0 && !HasFinishedSoundProgression())
                return;
        }
        ResetProgressionSoundIndexIfNeeded();
        PlayProgressionSound(soundProgressionIndex);
        // Stops at 9, so further moves by hand repeat the highest note.
        soundProgressionIndex = Math.Min(soundProgressionIndex + 1, NUMBER_OF_SCORE_SOUNDS - 1);
    }

    public void PlayProgressionSound(int index)
    {
        DateTime now = KRTDateTime.UtcNow;
        if (!IsAudioReduced && !HasGameBeenWon())
        {
            if (!isAutoCompleteRunning || !HasFinishedSoundProgression())
            {
                Play(sounds => sounds.scoreSounds[index]);
            }
            else if ((now - lastTimeEndGameFlourishSoundPlayed).TotalSeconds > NUM_SECONDS_BETWEEN_FLOURISH_SOUND)
            {
                Play(static sounds => sounds.flourishSound);
                lastTimeEndGameFlourishSoundPlayed = now;
            }
        }
        // Also set when nothing was played, so silent moves still keep the scale from starting
        // over.
        lastTimeProgressionSoundPlayed = now;
    }

    public void ResetProgressionSoundIndexIfNeeded()
    {
        if ((KRTDateTime.UtcNow - lastTimeProgressionSoundPlayed).TotalSeconds >= NUM_SECONDS_BEFORE_RESETTING_PROGRESSION_SOUND)
            soundProgressionIndex = 0;
    }

    public bool HasFinishedSoundProgression() => soundProgressionIndex >= NUMBER_OF_SCORE_SOUNDS - 1;

    private void Play(Func<WendrelAudioHooks, KRTAudioHook> pick) => presenter.Play(pick);

    private void RestartProgressionSounds()
    {
        soundProgressionIndex = 0;
        autoCompleteProgressionSoundCounter = 0;
        // Counts as a flourish just played, so the first real one must wait more than 2.5 seconds.
        lastTimeProgressionSoundPlayed = lastTimeEndGameFlourishSoundPlayed = KRTDateTime.UtcNow;
    }

    private void StepBackProgressionSound() => soundProgressionIndex = Math.Max(0, soundProgressionIndex - 1);
}
