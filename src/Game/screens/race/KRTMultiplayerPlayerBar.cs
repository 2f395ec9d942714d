/*
 * Shows one side's name, score, fill and avatar, and keeps no match state: callers pass in the
 * values to show. The name appears either as text or as a sprite, and each of the two name methods
 * hides the other form.
 */
using System.Text;
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

/// <summary>One player's half of the multiplayer bar.</summary>
public class KRTMultiplayerPlayerBar : Component
{
    public const string MULTIPLAYER_SCORE_FORMAT = "{0}";
    /// <summary>
    /// Parsed once, so that score updates do not parse the format again.
    /// </summary>
    private static readonly CompositeFormat s_scoreFormat = CompositeFormat.Parse(MULTIPLAYER_SCORE_FORMAT);

    public Label nameLabelEditor = null!;
    public KRTNameImage nameLabelTexture = null!;
    public Label scoreLabel = null!;
    public KRTHorizontalFill fill = null!;
    public Image fillImage = null!;
    public Image playerAvatar = null!;
    public Emitter barParticles = null!;

    /// <summary>The golden border shown while this player leads.</summary>
    public Graphic? leadRim;

    public void UpdateUsernameEditor(string argName)
    {
        nameLabelEditor.Text = argName;
        nameLabelEditor.Object.Active = true;
        nameLabelTexture.Hide();
    }

    public void UpdateUserNameImage(KRTAtlasSprite argName)
    {
        nameLabelTexture.Show(argName);
        nameLabelEditor.Object.Active = false;
    }

    /// <summary>
    /// The caller works out argFill; nothing here derives it from argScore. Only the score is
    /// formatted, with the digit grouping applied before it enters the format.
    /// </summary>
    public void UpdateScore(int argScore, float argFill, Color argColor)
    {
        scoreLabel.Text = string.Format(KRTLocalization.currentCulture, s_scoreFormat, argScore.ToDelimitedString());
        fill.FillAmount = argFill;
        fillImage.Color = argColor;
    }

    public void SetPlayerAvatar(Sprite? argPicture) => playerAvatar.Sprite = argPicture;

    public void FireParticles() => barParticles.Play();

    public void StopParticles() => barParticles.Stop();
}
