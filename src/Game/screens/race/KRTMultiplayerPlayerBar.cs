using KRT.Localization;

namespace KRT.UI;

/// <summary>One player's half of the race's bar.</summary>
public class KRTMultiplayerPlayerBar : Component
{
    public const string MULTIPLAYER_SCORE_FORMAT = "{0}";

    public Label? nameLabelEditor;
    public Image? nameLabelTexture;
    public Label scoreLabel = null!;
    public KRTHorizontalFill fill = null!;
    public Image fillImage = null!;
    public Image playerAvatar = null!;
    public Emitter? barParticles;

    /// <summary>The leader's golden rim.</summary>
    public Graphic? leadRim;

    public void UpdateUsernameEditor(string argName)
    {
        if (nameLabelEditor is not { } label)
            return;
        label.Text = argName;
        label.Object.Active = true;
        if (nameLabelTexture is { } picture)
            picture.Object.Active = false;
    }

    public void UpdateScore(int argScore, float argFill, Color argColor)
    {
        scoreLabel.Text = argScore.ToDelimitedString();
        fill.FillAmount = argFill;
        fillImage.Color = argColor;
    }

    public void SetPlayerAvatar(Sprite? argPicture) => playerAvatar.Sprite = argPicture;

    public void FireParticles() => barParticles?.Play();

    public void StopParticles() => barParticles?.Stop();
}
