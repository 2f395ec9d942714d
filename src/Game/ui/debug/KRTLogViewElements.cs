/*
 * Holds the controls of one log layout and a growing pool of labels, one for each entry.
 * LoadEntries fills the pool from the statements, and SearchEntries then hides or shows the filled
 * labels by their text. The two share shownEntries, which separates labels in use from spare ones.
 */
using KRT.Extensions.EngineUI;

namespace KRT.UI;

/// <summary>The elements of one layout of the log view.</summary>
public class KRTLogViewElements : KRTMultiLayoutElementBase
{
    private readonly List<Label> createdViews = [];
    private int shownEntries;

    public Button doneButton = null!;
    public Button clearButton = null!;
    public Button emailButton = null!;
    public Button searchButton = null!;
    public TextField searchInputField = null!;

    /// <summary>The template of one entry.</summary>
    public Template logViewTemplate = null!;

    public LayoutGroup logViewLayout = null!;
    public ScrollView logViewScroll = null!;

    public void SetDoneButtonCallback(Action argAction) => doneButton.Clicked.Add(argAction);

    public void SetClearButtonCallback(Action argAction) => clearButton.Clicked.Add(argAction);

    public void SetEmailButtonCallback(Action argAction) => emailButton.Clicked.Add(argAction);

    public void SetSearchButtonCallback(Action argAction) => searchButton.Clicked.Add(argAction);

    public string GetSearchInputFieldText() => searchInputField.Text;

    /// <summary>Shows the newest first.</summary>
    public void LoadEntries(IReadOnlyList<string> argStatements)
    {
        // Labels are only added here, never destroyed; a shorter list leaves the surplus inactive
        // for later use.
        while (createdViews.Count < argStatements.Count)
            createdViews.Add(logViewTemplate.Create<Label>(logViewLayout.Object));
        for (int i = 0; i < createdViews.Count; i++)
        {
            createdViews[i].Object.Active = i < argStatements.Count;
            // The list is read from its end: of three statements, label 0 gets the third and label
            // 2 the first. Loading also makes each filled label active again, which undoes an
            // earlier filter.
            if (i < argStatements.Count)
                createdViews[i].Text = argStatements[^(i + 1)];
        }
        shownEntries = argStatements.Count;
        logViewScroll.ResetToBottom();
    }

    public void InputSearch(string argText)
    {
        searchInputField.Text = argText;
        SearchEntries(argText);
    }

    /// <summary>Shows only the entries that contain the text, ignoring case.</summary>
    public void SearchEntries(string argText)
    {
        // Spare labels still hold old text, so searching them too could bring back entries that
        // were cleared. An empty search text matches each entry and shows them all.
        foreach (Label entry in createdViews.Take(shownEntries))
            entry.Object.Active = entry.Text.Contains(argText, StringComparison.OrdinalIgnoreCase);
    }
}
