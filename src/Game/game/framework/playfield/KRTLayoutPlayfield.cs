namespace KRT.Common;

/// <summary>A table whose piles follow from a numbered layout.</summary>
public abstract class KRTLayoutPlayfield : KRTPlayfield
{
    /// <summary>The layout whose piles exist; -1 before the first.</summary>
    public int currLayoutId { get; private set; } = -1;

    public override void DoFirstUpdate() => currLayoutId = -1;

    public void ChangeLayout(int layoutId)
    {
        if (layoutId == currLayoutId)
            return;
        currLayoutId = layoutId;
        CreateStacksBasedOnLayout();
        LayoutCardStacks();
    }

    public abstract void CreateStacksBasedOnLayout();

    public abstract void LayoutCardStacks();
}
