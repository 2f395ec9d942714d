using KRT.Common;

namespace KRT.UI;

/// <summary>One layout of the avatars: a row that turns, with the chosen one in the middle.</summary>
public class KRTAvatarSelectorElements : KRTMultiLayoutElementBase
{
    private const float DEFAULT_CELL_SIZE = 420;

    private static readonly Static<Choice> s_choice = new();

    private IReadOnlyList<KRTAvatarDefinition> avatars = [];
    private Action? onBackButtonPressed;
    private Action<int>? onDoneButtonPressed;
    private float cellSize, centeredWidth;

    public Template cellTemplate = null!;
    public KRTCarouselScroller multiplayerAvatarScroller = null!;
    public Label footerText = null!;
    public KRTTextButton backButton = null!;
    public KRTTextButton doneButton = null!;

    /// <summary>The avatar in the middle; it is still there when the selector opens again.</summary>
    private sealed class Choice
    {
        public int snappedIndex = -1;
    }

    private static Choice Chosen => s_choice.Value ??= new Choice();

    private static int StoredIndex => KRTGameManagerBase.instance?.GetAvatarOffsetIndex() ?? 0;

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
        Chosen.snappedIndex = StoredIndex;
        onBackButtonPressed?.Invoke();
    }

    public void OnDoneButtonPressed()
    {
        Chosen.snappedIndex = multiplayerAvatarScroller.Middle;
        if (Chosen.snappedIndex >= 0 && Chosen.snappedIndex < avatars.Count)
            onDoneButtonPressed?.Invoke(avatars[Chosen.snappedIndex].UniqueId);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        backButton.Clicked.Add(OnBackButtonPressed);
        doneButton.Clicked.Add(OnDoneButtonPressed);
        multiplayerAvatarScroller.Count = () => avatars.Count;
        multiplayerAvatarScroller.Size = _ => cellSize > 0 ? cellSize : DEFAULT_CELL_SIZE;
        multiplayerAvatarScroller.Cell = MakeCell;
        multiplayerAvatarScroller.Snapped.Add(() => Chosen.snappedIndex = multiplayerAvatarScroller.Middle);
    }

    protected override void OnLateFrame()
    {
        // The row's width is only known once the layout has settled.
        if (multiplayerAvatarScroller.Rect.Width != centeredWidth)
        {
            centeredWidth = multiplayerAvatarScroller.Rect.Width;
            DoReloadData();
        }
        DecorateCells();
    }

    private void DoReloadData()
    {
        if (Chosen.snappedIndex < 0)
            Chosen.snappedIndex = Math.Max(0, StoredIndex);
        multiplayerAvatarScroller.Reload();
        // Only a cell knows its size.
        multiplayerAvatarScroller.Reload();
        multiplayerAvatarScroller.ShowCell(Chosen.snappedIndex);
    }

    private SceneObject MakeCell(int index)
    {
        KRTAvatarSelectorCell cell = multiplayerAvatarScroller.Take<KRTAvatarSelectorCell>(cellTemplate);
        cellSize = cell.GetCellSize();
        cell.SetImage(avatars[index]);
        return cell.Object;
    }

    /// <summary>Cells fade and shrink towards the sides.</summary>
    private void DecorateCells()
    {
        RectTransform view = multiplayerAvatarScroller.Rect;
        float middle = MiddleOf(view), half = view.ToWorld(new Vector3(view.Width * (1 - view.Pivot.X), 0, 0)).X - middle;
        if (half <= 0)
            return;
        foreach ((_, SceneObject cell) in multiplayerAvatarScroller.Visible)
        {
            if (cell.Get<KRTAvatarSelectorCell>() is { } avatar)
                avatar.SetAlphaAndScale(1 - Math.Min(0.5f, Math.Abs(MiddleOf(avatar.Rect) - middle) / half));
        }

        static float MiddleOf(RectTransform rect) => rect.ToWorld(new Vector3(rect.Width * (0.5f - rect.Pivot.X), 0, 0)).X;
    }
}
