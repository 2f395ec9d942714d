using KRT.Audio;
using KRT.Common;

namespace KRT.UI;

// The pictures of the puzzle.
public abstract partial class KRTUIManager
{
    /// <summary>Opens the gallery, unless it is open.</summary>
    /// <param name="source">How reports name the way there.</param>
    public virtual void ShowPuzzleGallery(string source)
    {
        if (IsShowingUI<KRTPuzzleGalleryController>() ||
            InstantiateMultiLayoutUI<KRTPuzzleGalleryController>(templateDefs.puzzleGalleryTemplate) is not { } gallery)
            return;
        ShowView(gallery);
        gallery.SetCancelButtonCB(() => DismissView(gallery));
        if (source.Length > 0)
            KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.FlurryAndTD, source);
    }

    /// <summary>Opens one puzzle, unless one is open.</summary>
    /// <param name="argOnPreviewSet">Runs when the picture has become the background.</param>
    /// <param name="argGetNeighbour">Finds the puzzle after or before one.</param>
    public virtual void ShowPuzzleGalleryDetail(
        KRTResourceDefinition argPicture, Action? argOnPreviewSet, Func<KRTResourceDefinition, bool, KRTResourceDefinition?>? argGetNeighbour)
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
            KRTCoreAudioHooks.instance?.windowInSound.PlayNullCheck();
        });
    }
}
