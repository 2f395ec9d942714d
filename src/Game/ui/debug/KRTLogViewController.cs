/*
 * Connects the buttons of every log view layout to one shared list of statements, so that the
 * layouts show the same entries and the same search. Init wires the callbacks, ViewWillBeShown
 * starts with an empty list, and clear, search and email act on the list or on its displayed
 * entries. The done button and the back button both call delOnDoneButtonPressed, through which the
 * owner dismisses the view; dismissal destroys the object.
 */
using System.Text;
using KRT.Common;

namespace KRT.UI;

/// <summary>A debug view of the log. Its owner dismisses it.</summary>
public class KRTLogViewController : KRTMultiLayoutUI<KRTLogViewElements>, KRTIPresentableUIView, KRTIFullScreenCover
{
    private const int LONGEST_BODY = 32760, LONGEST_EVENT = 100;
    private const string EVENT_START = "Treasure Data event", SESSION = "td_session_event", MORE = "...";

    private readonly List<string> logStatements = [];

    public Action? delOnDoneButtonPressed { get; set; }

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(e =>
        {
            e.SetDoneButtonCallback(OnDoneButtonPressed);
            e.SetClearButtonCallback(OnClearButtonPressed);
            e.SetEmailButtonCallback(OnEmailButtonPressed);
            e.SetSearchButtonCallback(OnSearchButtonPressed);
        });
    }

    public override bool IsCovering() => true;

    public virtual void ViewWillBeShown() => OnClearButtonPressed();

    public virtual void ViewWasDismissed() => Object.Destroy();

    public virtual bool HandleBackButtonPressed()
    {
        OnDoneButtonPressed();
        return true;
    }

    public void OnDoneButtonPressed() => delOnDoneButtonPressed?.Invoke();

    public void OnClearButtonPressed()
    {
        logStatements.Clear();
        ForEachLayout(e => e.LoadEntries(logStatements));
    }

    public void OnSearchButtonPressed()
    {
        // The text comes from the layout in use and is copied to the others, so the search
        // survives a change of layout.
        string text = currentlyDisplayedElement.GetSearchInputFieldText();
        ForEachLayout(e => e.InputSearch(text));
    }

    public void OnEmailButtonPressed() => KRTUtil.OpenEmail("", "", CreateMail(logStatements));

    /// <summary>Long analytics events are truncated but keep their session field.</summary>
    internal static string CreateMail(IEnumerable<string> argStatements)
    {
        var body = new StringBuilder("(Sorted by newest first):\n\n");
        foreach (string statement in argStatements)
            body.Append(Shorten(statement)).Append("\n\n");
        // The limit applies to the whole body, header included, and may cut through the last
        // statement.
        return body.ToString(0, Math.Min(body.Length, LONGEST_BODY));
    }

    private static string Shorten(string statement)
    {
        // Only analytics events longer than 100 letters are shortened; other statements stay
        // whole, whatever their length.
        if (!statement.StartsWith(EVENT_START, StringComparison.Ordinal) || statement.Length <= LONGEST_EVENT)
            return statement;
        string cut = statement[..LONGEST_EVENT] + MORE;
        // The plain cut is enough if the session key lies within it or occurs nowhere in the
        // statement.
        if (cut.Contains(SESSION, StringComparison.Ordinal) ||
            statement.Split('(').FirstOrDefault(static part => part.Contains(SESSION, StringComparison.Ordinal)) is not { } session)
            return cut;
        // Shortens the start to make room for the session part, whose bracket was removed by
        // Split. A part of 40 letters leaves 55 of the start, and 55 + 3 + 2 + 40 + 3 gives 103,
        // the length of the plain cut. From 95 letters on, nothing of the start remains and the
        // result grows with the part.
        return cut[..Math.Max(0, LONGEST_EVENT - 5 - session.Length)] + MORE + " (" + session + MORE;
    }
}
