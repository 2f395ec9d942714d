using KRT.Audio;
using KRT.Common;

namespace KRT.UI;

// The puzzle gallery and its detail view.
public abstract partial class KRTUIManager
{
    /// <summary>Opens the gallery, unless it is open.</summary>
    /// <param name="source">The analytics event that names the entry point; empty for no event.</param>
    public virtual void ShowPuzzleGallery(string source)
    {
        if (IsShowingUI<KRTPuzzleGalleryController>() ||
            InstantiateMultiLayoutUI<KRTPuzzleGalleryController>(templateDefs.puzzleGalleryTemplate) is not { } gallery)
            return;
        ShowView(gallery);
        gallery.SetCancelButtonCB(() => DismissView(gallery));
        if (source.Length > 0)
            KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, source);
    }

    /// <summary>Opens one puzzle, unless one is open.</summary>
    /// <param name="argOnPreviewSet">Called when the puzzle's image has been set as the background.</param>
    /// <param name="argGetNeighbour">Returns the next (true) or previous (false) puzzle.</param>
    public virtual void ShowPuzzleGalleryDetail(
        KRTResourceDefinition argPicture, Action? argOnPreviewSet,
        Func<KRTResourceDefinition, bool, KRTResourceDefinition?>? argGetNeighbour)
    {
        if (IsShowingUI<KRTPuzzleDetailController>() ||
            InstantiateMultiLayoutUI<KRTPuzzleDetailController>(templateDefs.puzzleDetailTemplate) is not { } detail)
            return;
        detail.ConfigureWithResourceDefinition(argPicture);
        ShowView(detail);
        detail.SetCancelButtonCB(() => DismissView(detail));
        detail.SetOnPreviewSetCB(() =>
        {
            DismissView(detail);
            argOnPreviewSet?.Invoke();
        });
        detail.SetOnChangePageCB((picture, forward) =>
        {
            if (argGetNeighbour?.Invoke(picture, forward) is not { } neighbour)
                return;
            detail.ConfigureWithResourceDefinition(neighbour);
            KRTCoreAudioHooks.instance.windowInSound.PlayNullCheck();
        });
    }
}
