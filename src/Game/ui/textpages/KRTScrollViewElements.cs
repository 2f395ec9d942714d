using KRT.Extensions.EngineUI;

namespace KRT.UI;

/// <summary>The elements of one layout of the text scroll view.</summary>
public class KRTScrollViewElements : KRTMultiLayoutElementBase
{
    private readonly List<Label> createdViews = [];

    public Button doneButton = null!;

    /// <summary>The template of one line.</summary>
    public Template scrollViewTemplate = null!;

    public LayoutGroup scrollViewLayout = null!;
    public ScrollView viewScrollRect = null!;

    /// <summary>Shows these lines, reusing the existing labels.</summary>
    public void LoadEntries(IReadOnlyList<string> argEntries)
    {
        while (createdViews.Count < argEntries.Count)
            createdViews.Add(scrollViewTemplate.Create<Label>(scrollViewLayout.Object));
        for (int i = 0; i < createdViews.Count; i++)
        {
            createdViews[i].Object.Active = i < argEntries.Count;
            if (i < argEntries.Count)
                createdViews[i].Text = argEntries[i];
        }
        viewScrollRect.ResetToTop();
    }

    public void SetDoneButtonCallback(Action argAction) => doneButton.Clicked.Add(argAction);
}
