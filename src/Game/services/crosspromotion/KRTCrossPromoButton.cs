/*
 * Shows one promo spot, identified by crossPromoTag, as a button with an image and a title. Init
 * hides the button, then fills it at once if the manager already has a promo with a loaded image
 * for the tag; if not, it waits for the manager's CrossPromoAdReady event. SetupCrossPromoButton
 * asks the manager for the content, which comes back through SetImageAndTitle. Taps and
 * impressions are passed on by tag, so the button keeps no reference to the promo. The tag has to
 * be set before Init.
 */
using KRT.Animations;
using KRT.UI;

namespace KRT.CrossPromotion;

/// <summary>A cross-promotion button. It stays hidden until a promo is assigned to its tag.</summary>
public class KRTCrossPromoButton : Component
{
    /// <summary>The requested size of promo images, in canvas units.</summary>
    public static readonly Vector2 IMAGE_SIZE = new(280, 280);

    public string crossPromoTag = "";
    public KRTTextButton button = null!;
    public Image image = null!;

    public void Init()
    {
        Object.Active = false;
        if (KRTCrossPromoManager.instance is not { } manager)
            return;
        if (IsCrossPromoButtonReady())
            SetupCrossPromoButton();
        else
            manager.CrossPromoAdReady += CrossPromoAdReady;
    }

    public bool IsCrossPromoButtonReady() => KRTCrossPromoManager.instance?.IsCrossPromoAdReady(crossPromoTag) == true;

    public void SetupCrossPromoButton()
    {
        Object.Active = IsCrossPromoButtonReady();
        if (!Object.Active)
            return;
        KRTCrossPromoManager.instance.PopulateCrossPromoButton(this);
        button.Clicked.Set(ClickAction);
    }

    public void CrossPromoAdReady(string tag)
    {
        // The event is raised for other spots too, so foreign tags are ignored.
        if (tag == crossPromoTag)
            SetupCrossPromoButton();
    }

    public void SetImageAndTitle(Texture picture, string title)
    {
        image.Sprite = new Sprite(picture);
        button.label.Text = title;
    }

    public static Vector2 GetCrossPromoImageSize() => IMAGE_SIZE;

    public void ImpressionAction() => KRTCrossPromoManager.instance?.CrossPromoSpotImpression(crossPromoTag);

    public void ClickAction() => KRTCrossPromoManager.instance?.CrossPromoAdClick(crossPromoTag);

    /// <summary>Adds tweens that bounce the image twice.</summary>
    public void AnimateButtonPulse(KRTTweenSequenceController sequence, KRTTrayBounce bounce, float delay)
    {
        // The resting position is read when the tweens are added, not when they play.
        Vector2 rest = image.Rect.AnchoredPosition;
        Vector2 high = rest + bounce.buttonAnimHeight1 * Vector2.UnitY, higher = rest + bounce.buttonAnimHeight2 * Vector2.UnitY;
        Vector2 low = rest - bounce.buttonDropHeight * Vector2.UnitY;
        Move(rest, high, bounce.buttonAnimUp1Duration);
        Move(high, low, bounce.buttonAnimDropDuration);
        Move(low, higher, bounce.buttonAnimUp2Duration);
        Move(higher, rest, bounce.buttonAnimDropDuration);
        sequence.onSequenceCleanup += (_, _) => image.Rect.AnchoredPosition = rest;

        void Move(Vector2 from, Vector2 to, float duration)
        {
            sequence.AddTweener(new KRTAnchoredPositionTweener(from, to, image.Rect, duration, delay, bounce.buttonAnimEasing));
            // Each move starts when the one before it ends: with a delay of 1 and durations of 0.2
            // and 0.3, the first three start at 1, 1.2 and 1.5.
            delay += duration;
        }
    }

    protected override void OnDestroy()
    {
        // Without this, the manager's event would keep calling a destroyed button.
        if (KRTCrossPromoManager.instance is { } manager)
            manager.CrossPromoAdReady -= CrossPromoAdReady;
    }
}
