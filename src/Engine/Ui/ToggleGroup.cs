namespace Felt;

/// <summary>
/// A toggle group keeps exactly one of its toggles on, once one is; it never selects one by itself. Inactive toggles count too.
/// </summary>
public sealed class ToggleGroup : Component
{
    private List<Toggle> Members
    {
        get
        {
            List<Toggle> toggles = Object.AllBelow<Toggle>(inactive: true);
            toggles.RemoveAll(t => t.Object.Above<ToggleGroup>() != this);
            return toggles;
        }
    }

    internal bool IsOnlyOne(Toggle toggle) => !Members.Exists(t => t != toggle && t.On);

    internal void TurnOffOthers(Toggle chosen, bool fire)
    {
        foreach (Toggle toggle in Members)
        {
            if (toggle == chosen || !toggle.On)
                continue;
            if (fire)
                toggle.On = false;
            else
                toggle.SetSilently(false);
        }
    }
}
