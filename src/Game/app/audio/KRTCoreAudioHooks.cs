/*
 * Builds the framework's sound hooks: creating an instance runs the field initializers, and each
 * calls Hook or Hooks to load its sound and wrap it. The field's own name, taken with nameof,
 * serves as the file name, so fields and sound files must be renamed together. A game derives from
 * this class, adds fields through the same two protected helpers and returns its object from the
 * audio manager's coreAudioHooks. Framework code then reaches that object through the static
 * instance property, and asks GetSubHooks for the hooks of a single feature.
 */
namespace KRT.Audio;

/// <summary>
/// The framework's audio hooks. Each has a sound of the same name in "content/sounds". With reduced audio, only feedback to the player's
/// actions and major rewards play.
/// </summary>
public class KRTCoreAudioHooks
{
    /// <summary>
    /// Names are appended without a separator, so the trailing slash has to stay: errorSound is
    /// loaded from "sounds/errorSound".
    /// </summary>
    private const string FOLDER = "sounds/";

    /// <summary>
    /// The field is public and not readonly, so a hook can be replaced after construction; code
    /// that reads the field later gets the new one. Because inReduced is true, a second sound for
    /// reduced audio is passed along, either "errorSound.reduced" or errorSound itself.
    /// </summary>
    public KRTAudioHook errorSound = Hook(nameof(errorSound), inReduced: true);
    public KRTAudioHook victorySound = Hook(nameof(victorySound), inReduced: true);
    /// <summary>
    /// Leaving out inReduced passes null as the reduced sound, which marks the hook as one that
    /// reduced audio leaves out. The same holds for the other fields here that don't set it.
    /// </summary>
    public KRTAudioHook windowInSound = Hook(nameof(windowInSound));
    public KRTAudioHook windowOutSound = Hook(nameof(windowOutSound));
    public KRTAudioHook defaultButtonTapSound = Hook(nameof(defaultButtonTapSound), inReduced: true);
    public KRTAudioHook defaultSettingChangedSound = Hook(nameof(defaultSettingChangedSound), inReduced: true);
    public KRTAudioHook shuffleSound = Hook(nameof(shuffleSound), inReduced: true);
    public KRTAudioHook undoSound = Hook(nameof(undoSound), inReduced: true);
    public KRTAudioHook hintButtonSound = Hook(nameof(hintButtonSound), inReduced: true);
    public KRTAudioHook playGameFlourish = Hook(nameof(playGameFlourish));
    public KRTAudioHook dealSound = Hook(nameof(dealSound), inReduced: true);
    public KRTAudioHook resultsScoreCountUp = Hook(nameof(resultsScoreCountUp));
    public KRTAudioHook resultsScoreCountUpDone = Hook(nameof(resultsScoreCountUpDone));
    public KRTAudioHook crownAppear = Hook(nameof(crownAppear));
    public KRTAudioHook crownDrop = Hook(nameof(crownDrop));
    public KRTAudioHook crownMoveOnMeter = Hook(nameof(crownMoveOnMeter));
    public KRTAudioHook trophyEarned = Hook(nameof(trophyEarned), inReduced: true);
    /// <summary>
    /// Has no reduced sound although trophyEarned has one, so swapping the two fields would change
    /// what is heard with reduced audio.
    /// </summary>
    public KRTAudioHook trophyEarnedOnMeter = Hook(nameof(trophyEarnedOnMeter));
    public KRTAudioHook dcNumberIncrease = Hook(nameof(dcNumberIncrease));
    public KRTAudioHook progressionBarXpAdded = Hook(nameof(progressionBarXpAdded));

    /// <summary>Whether <see cref="progressionBarXpAdded"/> repeats for as long as the bar fills.</summary>
    public bool shouldProgressionBarXpAddedLoop = true;

    /// <summary>
    /// A hook of its own, apart from the repeating progressionBarXpAdded, so that the end of the
    /// filling can have a different sound from the filling itself.
    /// </summary>
    public KRTAudioHook progressionBarXpAddDone = Hook(nameof(progressionBarXpAddDone));
    public KRTAudioHook progressionBarLevelUp = Hook(nameof(progressionBarLevelUp), inReduced: true);
    public KRTAudioHook progressionTitlePickerShow = Hook(nameof(progressionTitlePickerShow));
    public KRTAudioHook progressionTitlePickerHide = Hook(nameof(progressionTitlePickerHide));
    public KRTAudioHook progressionTitlePickerPick = Hook(nameof(progressionTitlePickerPick), inReduced: true);
    public KRTAudioHook progressionGenderMalePicked = Hook(nameof(progressionGenderMalePicked), inReduced: true);
    public KRTAudioHook progressionGenderFemalePicked = Hook(nameof(progressionGenderFemalePicked), inReduced: true);
    public KRTAudioHook progressionLevelUpPopup = Hook(nameof(progressionLevelUpPopup), inReduced: true);
    /// <summary>
    /// Of the two level-up popup hooks, only progressionLevelUpPopup has a reduced sound; this one
    /// is left out with reduced audio.
    /// </summary>
    public KRTAudioHook progressionLevelUpPopupCelebration = Hook(nameof(progressionLevelUpPopupCelebration));
    public KRTAudioHook bonusXPMessageSound = Hook(nameof(bonusXPMessageSound));
    public KRTAudioHook goalProgressToast = Hook(nameof(goalProgressToast));
    public KRTAudioHook goalFlip = Hook(nameof(goalFlip));
    public KRTAudioHook premiumGoalFlip = Hook(nameof(premiumGoalFlip));

    /// <summary>One hook per goal slot.</summary>
    public KRTAudioHook[] goalAwarded = Hooks(nameof(goalAwarded), 4, inReduced: true);

    /// <summary>
    /// Loaded from its plain name, whereas the array above loads goalAwarded1 to goalAwarded4:
    /// index 0 of the array holds file number 1.
    /// </summary>
    public KRTAudioHook goalBonus = Hook(nameof(goalBonus), inReduced: true);
    public KRTAudioHook newGoalsNotify = Hook(nameof(newGoalsNotify), inReduced: true);
    public KRTAudioHook newGoalsFlyUp = Hook(nameof(newGoalsFlyUp));
    public KRTAudioHook puzzlePieceAwarded = Hook(nameof(puzzlePieceAwarded), inReduced: true);
    public KRTAudioHook puzzlePieceLanding = Hook(nameof(puzzlePieceLanding));
    public KRTAudioHook puzzlePieceLandedIncomplete = Hook(nameof(puzzlePieceLandedIncomplete));
    public KRTAudioHook puzzlePieceLandedComplete = Hook(nameof(puzzlePieceLandedComplete));
    /// <summary>
    /// The name alone doesn't make the sound repeat, and no loop setting is passed here. Repeats
    /// are counted by the KRTAudioRequest, whose timesToPlay of -1 loops until the request is
    /// stopped.
    /// </summary>
    public KRTAudioHook puzzleCompleteLooping = Hook(nameof(puzzleCompleteLooping));
    public KRTAudioHook puzzleCompleteDone = Hook(nameof(puzzleCompleteDone), inReduced: true);
    public KRTAudioHook carouselArrowTap = Hook(nameof(carouselArrowTap), inReduced: true);
    public KRTAudioHook carouselScrollTick = Hook(nameof(carouselScrollTick));
    public KRTAudioHook arrowMovesFromCheckpoint = Hook(nameof(arrowMovesFromCheckpoint));
    public KRTAudioHook arrowArrivesAtCheckpoint = Hook(nameof(arrowArrivesAtCheckpoint), inReduced: true);
    public KRTAudioHook arrowArrivesAtFinalCheckpoint = Hook(nameof(arrowArrivesAtFinalCheckpoint), inReduced: true);
    public KRTAudioHook congratulationsScreen = Hook(nameof(congratulationsScreen), inReduced: true);
    public KRTAudioHook weeklyEventMileSignAppear = Hook(nameof(weeklyEventMileSignAppear));
    public KRTAudioHook weeklyEventMilestoneBadgeAppear = Hook(nameof(weeklyEventMilestoneBadgeAppear));
    public KRTAudioHook weeklyEventCompleteBadgeAppear = Hook(nameof(weeklyEventCompleteBadgeAppear), inReduced: true);
    public KRTAudioHook weeklyEventBadgeMove = Hook(nameof(weeklyEventBadgeMove));
    public KRTAudioHook weeklyEventMilestoneBadgeLand = Hook(nameof(weeklyEventMilestoneBadgeLand));
    /// <summary>
    /// Left out with reduced audio, unlike weeklyEventCompleteBadgeAppear, so the completed badge
    /// is then heard when it appears but not when it lands.
    /// </summary>
    public KRTAudioHook weeklyEventCompleteBadgeLand = Hook(nameof(weeklyEventCompleteBadgeLand));
    public KRTAudioHook weeklyEventFinalConfettiFlutter = Hook(nameof(weeklyEventFinalConfettiFlutter));
    public KRTAudioHook animationCollectionUnlocked = Hook(nameof(animationCollectionUnlocked), inReduced: true);

    /// <summary>The audio manager's hooks; null until that manager exists.</summary>
    public static KRTCoreAudioHooks instance => KRTAudioManager.instance?.coreAudioHooks!;

    /// <summary>Returns the hooks of one feature, or null if the game has none for it.</summary>
    public virtual T? GetSubHooks<T>() where T : class => null;

    /// <param name="inReduced">Whether the hook plays with reduced audio; the ".reduced" variant is used if it exists.</param>
    protected static KRTAudioHook Hook(string name, bool inReduced = false, bool keepInMemory = false)
    {
        // Kept in a local because it may be used twice: as the normal sound and, if there is no
        // variant, as the reduced one.
        var sound = Content.Load<Sound>(FOLDER + name);
        // The fallback applies only to the variant. With inReduced, dealSound looks for
        // "sounds/dealSound.reduced" and otherwise reuses "sounds/dealSound"; without it, goalFlip
        // passes null and no variant is looked up. The hooks of this class leave keepInMemory
        // false, while a derived class can set it for sounds that must start at once.
        return new KRTAudioHook(sound, inReduced ? Content.Load<Sound>(FOLDER + name + ".reduced") ?? sound : null, keepInMemory);
    }

    /// <summary>Creates the hooks of a sound's variants, numbered from 1.</summary>
    protected static KRTAudioHook[] Hooks(string name, int count, bool inReduced = false, bool keepInMemory = false) =>
        [.. Enumerable.Range(1, count).Select(number => Hook(name + number, inReduced, keepInMemory))];
}
