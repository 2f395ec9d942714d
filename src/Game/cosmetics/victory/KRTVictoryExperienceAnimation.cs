/*
 * Fills in and configures the victory banner; it does not start the animation itself.
 * KRTVictoryExperienceAnimationSequence activates the object, passes the header text and bonuses,
 * then calls SetClipType and plays currentClip on victoryAnimation. SetClipType has to come before
 * currentClip is read, because the property starts out null. The bonus text runs from
 * SetExperienceBonusText through GetBonusXPString to GetHeaderBonusText, which picks the
 * localization key for each type.
 */
using System.Text;
using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

/// <summary>The banner that shows the experience earned by a win.</summary>
public class KRTVictoryExperienceAnimation : Component, KRTIMultiLayoutUI
{
    public enum ClipType { Standard, BonusLong }

    public ClipPlayer _victoryAnimation = null!;
    public Label headerLabel = null!;

    [Unbound("The back label gives the letters their depth.")]
    public Label? headerShadowLabel;

    public Label? headerBackLabel;

    /// <summary>The parent of the bonus labels.</summary>
    public SceneObject xpBonusLabelParent = null!;

    public Label[] xpBonusLabels = [];
    public RectTransform? canvasSquare;
    public Clip standardAnimationClip = null!;
    public Clip bonusAnimationClip = null!;

    /// <summary>The spawn position of the experience particles.</summary>
    public RectTransform _particleSpawnPos = null!;

    public ClipPlayer victoryAnimation => _victoryAnimation;

    public RectTransform particleSpawnPos => _particleSpawnPos;

    /// <summary>The clip selected by <see cref="SetClipType"/>.</summary>
    public Clip currentClip { get; private set; } = null!;

    public virtual bool ShouldDoSpecialFullscreenDim() => false;

    /// <summary>
    /// The empty virtual methods from here to HandleScreenSizeChanged do nothing unless a subclass
    /// overrides them.
    /// </summary>
    public virtual void DoUpdate(KRTTimeVals argTimeVals) { }

    public virtual void DoFirstUpdate() { }

    public virtual void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts) { }

    public virtual void HandleScreenSizeChanged(KRTLayout argNewLayout) { }

    /// <summary>Returns a line for each priority bonus, ordered by bonus type.</summary>
    public static string GetBonusXPString(KRTGameWonExpResult experience)
    {
        var lines = new StringBuilder();
        // A null bonusesApplied counts as an empty list, so the result is then an empty string.
        foreach (KRTGameWonExpResult.Bonus bonus in (experience.bonusesApplied ?? []).OrderBy(static b => b.type))
        {
            if (KRTGameWonExpResult.IsPriorityBonus(bonus.type))
                lines.Append(KRTLocalization.Get(GetHeaderBonusText(bonus.type))).Append('\n');
        }
        // Each line was added with a newline, so the last one is cut: "A\nB\n" becomes "A\nB" and
        // the label gets no blank last line.
        return lines.ToString().TrimEnd('\n');
    }

    /// <summary>
    /// A type without an arm of its own yields the key whose value is 0, so a new priority bonus
    /// type needs an arm here as well.
    /// </summary>
    public static LocKey.KRT GetHeaderBonusText(KRTGameWonExpResult.BonusType type) => type switch
    {
        KRTGameWonExpResult.BonusType.XpEvent => LocKey.KRT.BONUS_EXP_EARNED_XP_EVENT,
        KRTGameWonExpResult.BonusType.FirstWinOfTheDay => LocKey.KRT.BONUS_EXP_EARNED_FIRST_WIN_OF_THE_DAY,
        KRTGameWonExpResult.BonusType.FifthWinOfTheDay => LocKey.KRT.BONUS_EXP_EARNED_FIFTH_WIN_OF_THE_DAY,
        KRTGameWonExpResult.BonusType.TenthWinOfTheDay => LocKey.KRT.BONUS_EXP_EARNED_TENTH_WIN_OF_THE_DAY,
        _ => 0,
    };

    /// <summary>Sets the text. The font size shrinks from the largest to the smallest until the text fits.</summary>
    public void SetExperienceText(string text, float largest, float smallest)
    {
        // All three layers get the same text and sizes, or they would no longer line up. The
        // shadow and back labels may be missing and are then passed over.
        foreach (Label? label in (ReadOnlySpan<Label?>)[headerBackLabel, headerShadowLabel, headerLabel])
        {
            if (label is not null)
                (label.Size, label.MinSize, label.Text) = (largest, smallest, text);
        }
    }

    public void SetExperienceBonusText(KRTGameWonExpResult? experience)
    {
        // A null result compares as false here, which hides the parent and leaves the label texts
        // as they were.
        bool hasBonus = experience?.HasExtraBonus() == true;
        xpBonusLabelParent.Active = hasBonus;
        if (!hasBonus)
            return;
        // The result cannot be null at this point, since hasBonus is true only when HasExtraBonus
        // ran on it.
        string lines = GetBonusXPString(experience!);
        foreach (Label label in xpBonusLabels)
            label.Text = lines;
    }

    public void SetClipType(ClipType type) => currentClip = GetClipForType(type);

    /// <summary>
    /// Does not touch currentClip, so the sequence's GetDuration can ask for a clip length before
    /// SetClipType has run.
    /// </summary>
    public Clip GetClipForType(ClipType type) => type == ClipType.BonusLong ? bonusAnimationClip : standardAnimationClip;
}
