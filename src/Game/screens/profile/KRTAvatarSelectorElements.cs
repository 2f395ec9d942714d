using KRT.Common;

namespace KRT.UI;

/// <summary>One layout of the avatar selector: a carousel with the selected avatar in the centre.</summary>
public class KRTAvatarSelectorElements : KRTMultiLayoutElementBase, KRTICarouselScrollerDelegate, IHandPointer
{
    private const float MIN_ALPHA_AND_SCALE = 0.5f;

    private static readonly Static<SelectionState> s_selection = new();

    private IReadOnlyList<KRTAvatarDefinition> avatars = [];
    private Action? onBackButtonPressed;
    private Action<int>? onDoneButtonPressed;
    private float cellSize, centeredWidth;

    public Template cellTemplate = null!;
    public KRTCarouselScroller multiplayerAvatarScroller = null!;
    public Label footerText = null!;
    public KRTTextButton backButton = null!;
    public KRTTextButton doneButton = null!;

    /// <summary>The index of the centred avatar. It is kept for the next time the selector opens.</summary>
    private sealed class SelectionState
    {
        public int snappedIndex = -1;
    }

    private static SelectionState Selection => s_selection.Value ??= new SelectionState();

    private static int StoredIndex => KRTGameManagerBase.instance.GetAvatarOffsetIndex();

    public void LoadWithAvatarDefinitions(IReadOnlyList<KRTAvatarDefinition> argAvatars)
    {
        avatars = argAvatars;
        centeredWidth = 0;
    }

    public void SetFooterText(string argText) => footerText.Text = argText;

    public void SetOnBackButtonPressed(Action argAction) => onBackButtonPressed = argAction;

    public void SetOnDoneButtonPressed(Action<int> argAction) => onDoneButtonPressed = argAction;

    public void OnBackButtonPressed()
    {
        Selection.snappedIndex = StoredIndex;
        onBackButtonPressed?.Invoke();
    }

    public void OnDoneButtonPressed()
    {
        Selection.snappedIndex = multiplayerAvatarScroller.Middle;
        if (Selection.snappedIndex >= 0 && Selection.snappedIndex < avatars.Count)
            onDoneButtonPressed?.Invoke(avatars[Selection.snappedIndex].UniqueId);
    }

    public virtual int GetNumberOfCells() => avatars.Count;

    public virtual float GetCellViewSize(int argDataIndex) => cellSize;

    public virtual SceneObject GetCellView(int argDataIndex)
    {
        KRTAvatarSelectorCell cell = multiplayerAvatarScroller.Take<KRTAvatarSelectorCell>(cellTemplate);
        cell.SetImage(avatars[argDataIndex]);
        // New cells appear at the edge, where they are faintest.
        cell.SetAlphaAndScale(MIN_ALPHA_AND_SCALE);
        return cell.Object;
    }

    /// <summary>Cells fade and shrink towards the sides.</summary>
    public virtual void DecorateCellView(
        KRTCarouselScroller argScroller, SceneObject argCell, float argDistance, int argDataIndex, int argCellIndex) =>
        argCell.Get<KRTAvatarSelectorCell>()!.SetAlphaAndScale(Math.Max(MIN_ALPHA_AND_SCALE, 1 - argDistance));

    bool IHandPointer.ShowsHandAt(Vector2 position) => FindAvatarBeside(position) is not null;

    protected override void OnCreate()
    {
        base.OnCreate();
        backButton.Clicked.Add(OnBackButtonPressed);
        doneButton.Clicked.Add(OnDoneButtonPressed);
        // The cell size can only be read from an instance.
        KRTAvatarSelectorCell cell = cellTemplate.Create<KRTAvatarSelectorCell>(Object);
        cellSize = cell.GetCellSize();
        cell.Object.Destroy();
        multiplayerAvatarScroller.Snapped.Add(OnScrollerSnapped);
        multiplayerAvatarScroller.onPointerClickAction = OnCarouselClicked;
    }

    // While this layout was hidden, another avatar may have been chosen in the other one.
    protected override void OnEnable() => centeredWidth = 0;

    protected override void OnLateFrame()
    {
        // The carousel's width is known only once the layout has settled.
        if (multiplayerAvatarScroller.Rect.Width == centeredWidth)
            return;
        centeredWidth = multiplayerAvatarScroller.Rect.Width;
        DoReloadData();
    }

    private void DoReloadData()
    {
        if (Selection.snappedIndex < 0)
            Selection.snappedIndex = Math.Max(0, StoredIndex);
        multiplayerAvatarScroller.carouselDelegate = this;
        multiplayerAvatarScroller.ShowCell(Selection.snappedIndex);
        multiplayerAvatarScroller.DecorateActiveCells();
    }

    private void OnScrollerSnapped() => Selection.snappedIndex = multiplayerAvatarScroller.Middle;

    private void OnCarouselClicked(PointerEvent e)
    {
        if (FindAvatarBeside(e.Position) is not { } index)
            return;
        Selection.snappedIndex = index;
        // With snapping, a press does not stop the carousel between two avatars.
        multiplayerAvatarScroller.Snap = true;
        multiplayerAvatarScroller.ShowCell(index, animated: true);
    }

    /// <summary>
    /// Returns the index of the avatar at this place, unless it is the centred one. While the carousel moves there is none, so that the
    /// second half of a double click does not choose the avatar that has just arrived there.
    /// </summary>
    private int? FindAvatarBeside(Vector2 position)
    {
        int middle = multiplayerAvatarScroller.Middle;
        if (MathF.Abs(multiplayerAvatarScroller.WayToCell(middle)) > 1)
            return null;
        var point = new Vector3(Window.ToWorld(position), 0);
        for (int i = 0; i < multiplayerAvatarScroller.Visible.Count; i++)
        {
            (int index, SceneObject cell) = multiplayerAvatarScroller.Visible[i];
            RectTransform picture = cell.Get<KRTAvatarSelectorCell>()!.avatarImage.Rect;
            if (index != middle && picture.Area.Contains(picture.ToLocal(point)))
                return index;
        }
        return null;
    }
}
