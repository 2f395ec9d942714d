/*
 * Shows one fixed trophy type in the art of a given month. KRTTrophyMeterView sets its state and
 * crown requirement on each icon update, and plays the earned animation only when the crown count
 * exactly meets that requirement.
 */
using System.Globalization;
using KRT.Animations;
using KRT.Common;
using KRT.UI.DailyChallenges;

namespace KRT.UI;

/// <summary>A trophy icon on the trophy meter, with the number of crowns it requires.</summary>
public class KRTTrophyIcon : Component
{
    public enum State { Disabled, Undecorated, Decorated }

    public KRTDailyChallengeTrophyType trophyType;
    public KRTTrophyMonthView trophyView = null!;

    /// <summary>Shown on the highest trophy earned.</summary>
    public SceneObject? decorativeEffects;

    public Label crownRequirementLabel = null!;
    public ClipPlayer? stateTransitionAnimation;

    public void SetState(int month, bool isDecorated)
    {
        // An undecorated trophy only loses its wreath; it keeps its full color, as it is not
        // loaded as disabled.
        trophyView.LoadTrophy(
            (Month)month, KRTTrophyMonthView.ConvertTrophyTypeToViewType(trophyType), withWreath: isDecorated, isDisabled: false);
        if (decorativeEffects is not null)
            decorativeEffects.Active = isDecorated;
    }

    public void SetCrownRequirement(int crowns) => crownRequirementLabel.Text = crowns.ToString(CultureInfo.InvariantCulture);

    public void PlayEarnedAnimation() => KRTEngineAnimationTweener.GetPooledTween(stateTransitionAnimation)?.Start();
}
