/*
 * Builds a row of toggles and keeps one of them selected. Populate has to run first: it fills
 * activeToggles, and a toggle's position in that list is the index used by the other methods and
 * by the listener. When a toggle turns on, by a click or through SetToggleActive, its change event
 * leads to OnToggleValueChanged, which turns the others off and reports the index.
 */
using KRT.Common;

namespace KRT.UI;

/// <summary>A toggle group: a row of toggles created from texts, with exactly one on. That one is not interactable.</summary>
public class KRTToggleGroup : Component
{
    public delegate void OnToggleGroupSelectionChanged(int argIndex);

    /// <summary>
    /// Left end, middle toggles, right end, in this order; empty until Populate succeeds.
    /// </summary>
    private readonly List<KRTToggle> activeToggles = [];

    /// <summary>Called for every new selection, by the user or by code.</summary>
    public OnToggleGroupSelectionChanged? onSelectionChanged;

    public KRTToggle leftEndToggle = null!;
    public KRTToggle? middleToggle;
    public KRTToggle rightEndToggle = null!;

    /// <summary>The template of additional middle toggles, for more than three options.</summary>
    public Template? furtherToggle;

    public bool IsInitialized => activeToggles.Count > 0;

    public int GetActiveToggleSize => activeToggles.Count;

    /// <summary>Creates the toggles. Call it only once.</summary>
    public void Populate(IReadOnlyList<string> argOptions, int argStartingIndex)
    {
        if (IsInitialized)
        {
            KRTLogger.LogError("Trying to populate a KRTToggleGroup that has already been populated!");
            return;
        }
        // Both ends are added below, so a shorter list would run out of texts in the last loop.
        if (argOptions.Count < 2)
        {
            KRTLogger.LogError("Trying to populate a KRTToggleGroup with less than two options!");
            return;
        }
        activeToggles.Add(leftEndToggle);
        // The ends take two options and the middle takes the rest: five options leave three, for
        // middleToggle and two copies of furtherToggle.
        if (middleToggle is not null)
            AddMiddleToggles(middleToggle, argOptions.Count - 2);
        activeToggles.Add(rightEndToggle);
        // Done before the listeners are attached below, so the starting selection is not reported.
        SetToggleActive(argStartingIndex);
        for (int i = 0; i < activeToggles.Count; i++)
        {
            activeToggles[i].label.Text = argOptions[i];
            activeToggles[i].onToggleValueChanged = OnToggleValueChanged;
        }
    }

    /// <summary>Populates with placeholders, for tabs whose texts or icons are set afterwards.</summary>
    public void PopulateDynamicTabs(int argCount, int argStartingIndex) =>
        Populate([.. Enumerable.Range(0, argCount).Select(static i => $"TempName{i}")], argStartingIndex);

    public void SetToggleActive(int argIndex)
    {
        // An index out of range goes to the nearest end: with three toggles, -1 selects 0 and 7
        // selects 2. The inner Max is for an empty row, as Clamp throws if its maximum is below
        // its minimum.
        int chosen = Math.Clamp(argIndex, 0, Math.Max(0, activeToggles.Count - 1));
        for (int i = 0; i < activeToggles.Count; i++)
        {
            // Turning on the chosen toggle raises its change event, so onSelectionChanged can run
            // inside this loop.
            activeToggles[i].SetIsOn(i == chosen);
            activeToggles[i].SetInteractable(i != chosen);
        }
    }

    public KRTToggle? GetToggleAtIndex(int argIndex)
    {
        if (argIndex >= 0 && argIndex < activeToggles.Count)
            return activeToggles[argIndex];
        KRTLogger.LogErrorFormat("KRTToggleGroup - Unable to access toggle at index {0}", argIndex);
        return null;
    }

    public void SetInteractable(bool argInteractable)
    {
        // The selected toggle stays locked even when the row is enabled, so that a click cannot
        // turn it off and leave none on.
        foreach (KRTToggle toggle in activeToggles)
            toggle.SetInteractable(argInteractable && !toggle.On);
    }

    private void AddMiddleToggles(KRTToggle first, int count)
    {
        // With just two options, the middle toggle is hidden and stays out of the list, so it
        // takes no index.
        if (count == 0)
        {
            first.Object.Active = false;
            return;
        }
        activeToggles.Add(first);
        for (int i = 1; i < count && furtherToggle is not null; i++)
        {
            KRTToggle toggle = furtherToggle.Create<KRTToggle>(first.Object.Parent);
            // Places the copies one after another behind the first: if that has index 1, they get
            // 2, 3 and so on, which matches their order in the list.
            toggle.Object.Index = first.Object.Index + i;
            activeToggles.Add(toggle);
        }
    }

    private void OnToggleValueChanged(KRTToggle argToggle, bool argIsOn)
    {
        // The loop below turns toggles off, which raises this event again. Ignoring those calls
        // ends the recursion and leaves one report per selection.
        if (!argIsOn)
            return;
        foreach (KRTToggle toggle in activeToggles)
        {
            if (toggle == argToggle)
                continue;
            toggle.SetIsOn(false);
            toggle.SetInteractable(true);
        }
        argToggle.SetInteractable(false);
        // Reported last, so that the listener finds the whole row up to date.
        onSelectionChanged?.Invoke(activeToggles.IndexOf(argToggle));
    }
}
