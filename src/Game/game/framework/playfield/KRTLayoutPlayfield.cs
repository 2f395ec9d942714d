namespace KRT.Common;

/// <summary>A playfield whose stacks are defined by a numbered layout.</summary>
public abstract class KRTLayoutPlayfield : KRTPlayfield
{
    /// <summary>The layout whose stacks exist; -1 until one is created.</summary>
    public int currLayoutId { get; private set; } = -1;

    protected KRTLayoutsReader layoutReader { get; private set; } = new();

    public override void DoFirstUpdate()
    {
        currLayoutId = -1;
        layoutReader = new KRTLayoutsReader();
    }

    public virtual void LoadLayouts(string fileName = KRTLayoutsReader.DEFAULT_LAYOUT_XML_FILENAME) => layoutReader.LoadLayouts(fileName);

    /// <summary>Creates the stacks of a layout. A game that has loaded no layouts gets the same stacks for every id.</summary>
    public void CreateStacksBasedOnLayout(int layoutId)
    {
        currLayoutId = layoutId;
        if (layoutReader.NumLayouts == 0)
            CreateStacksBasedOnLayout(null);
        else if (layoutReader.GetLayout(layoutId) is { } layout)
            CreateStacksBasedOnLayout(layout);
        else
            KRTLogger.LogErrorFormat("ERROR : layout requested does not exist, id = {0}", layoutId);
    }

    public abstract void CreateStacksBasedOnLayout(KRTLayoutsReader.Layout? layout);

    public void ChangeLayout(int layoutId)
    {
        if (layoutId == currLayoutId)
            return;
        CreateStacksBasedOnLayout(layoutId);
        positioner?.InitializeLayout();
        LayoutCardStacks();
    }

    public virtual void LayoutCardStacks() => positioner?.LayoutCardStacks();
}
