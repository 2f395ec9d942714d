using KRT.Animations;
using KRT.Assets;
using KRT.Common;

namespace KRT.UI;

/// <summary>
/// The message box is the dialog for all questions, notices and confirmations. Create one with <see cref="KRTUIManager.CreateMessageBox"/>,
/// fill it with chained setters and pass it to <see cref="KRTUIManager.ShowMessageBox(KRTMessageBoxController)"/>. It is used only once.
/// </summary>
public partial class KRTMessageBoxController : KRTMultiLayoutUI<KRTMessageBoxElements>, KRTIPresentableUIView
{
    public enum ButtonColor { Blue, Green, Red, Grey, Gold }

    private const float ALPHA_FADE_DURATION = 0.25f, DIM_ALPHA_IN_DURATION = 0.12f, DIM_ALPHA_OUT_DURATION = 0.25f, DIM_ALPHA = 0.5f;

    private CanvasGroup rootGroup = null!;
    private Action? cancelAction, onDismissedAction, onDismissedCompleteAction;
    private bool isCancelable = true;
    private KRTAsset<Sprite>? imageAsset;

    /// <summary>Covers the whole window behind the box.</summary>
    public Image background = null!;

    public KRTMessageBoxButtonStyleData buttonStyleData = null!;

    /// <summary>The folder that image names are relative to.</summary>
    public string imageFilePath = "Resources/Images";

    // Stored as values, because the variants for other devices are never instantiated.
    public Vector2 phoneImageSize;
    public Vector2 tabletImageSize;

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        rootGroup = Object.Get<CanvasGroup>() ?? Object.Add<CanvasGroup>();
        ForEachLayout(static e => e.Initialize());
        SetTitle(KRTGameManagerBase.instance.GetAppTitle());
        ForEachLayout(e => e.SetCheckBoxOnValueChangedListener(isOn => ForEachLayout(other => other.SetCheckBoxChecked(isOn))));
    }

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        base.HandleScreenSizeChanged(argNewLayout);
        currentlyDisplayedElement.PerformTextLayout();
    }

    public override KRTPresentationParams? GetPresentationParams() => currentlyDisplayedElement.presentationParams;

    public override Transform? GetPresentationTarget() => currentlyDisplayedElement.presentationTarget;

    public virtual void ViewWillBeShown()
    {
        currentlyDisplayedElement.PerformTextLayout();
        background.Object.Active = true;
        KRTCanvasGroupAlphaTweener.GetPooledTween(0, 1, rootGroup, ALPHA_FADE_DURATION).Start();
        KRTUIGraphicColorTweener.GetPooledTween(Color.Clear, new Color(0, 0, 0, DIM_ALPHA), background, DIM_ALPHA_IN_DURATION).Start();
    }

    public virtual void ViewWasShown() { }

    public virtual void ViewWillBeDismissed()
    {
        KRTCanvasGroupAlphaTweener.GetPooledTween(
            1, 0, rootGroup, ALPHA_FADE_DURATION, 0, KRTTweenerBase.TweenEasing.QuadOut).Start();
        KRTUIGraphicColorTweener.GetPooledTween(background.Color, Color.Clear, background, DIM_ALPHA_OUT_DURATION).Start();
        onDismissedAction?.Invoke();
    }

    public virtual void ViewWasDismissed()
    {
        imageAsset.UnloadSafely();
        imageAsset = null;
        try
        {
            onDismissedCompleteAction?.Invoke();
        }
        finally
        {
            Object.Destroy();
        }
    }

    /// <summary>Consumes the back key even if the message box is not cancelable.</summary>
    public virtual bool HandleBackButtonPressed()
    {
        if (isCancelable)
        {
            cancelAction?.Invoke();
            Dismiss();
        }
        return true;
    }

    public void Dismiss() => KRTUIManager.instance.DismissMessageBox(this);
}
