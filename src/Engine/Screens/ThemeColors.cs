namespace Felt;

/// <summary>A color member that was given a theme name.</summary>
internal sealed record ThemedColor(int Item, Member Member, string Name);

/// <summary>Recolors one created template when the theme changes. A color that code has set since is left alone.</summary>
internal sealed class ThemeColors : Component
{
    private List<ThemedColor> _colors = [];
    private Color[] _given = [];
    private PlanInstance? _made;

    public void Follow(List<ThemedColor> colors, PlanInstance made)
    {
        _colors = colors;
        _made = made;
        _given = new Color[colors.Count];
        for (int i = 0; i < colors.Count; i++)
            Give(i);
    }

    protected internal override void OnCreate() => Theme.Changed.Add(Recolor);

    protected internal override void OnDestroy() => Theme.Changed.Remove(Recolor);

    private void Recolor()
    {
        for (int i = 0; i < _colors.Count; i++)
        {
            object target = _made!.Items[_colors[i].Item];
            if (target.Live() is not null && Equals(_colors[i].Member.Get(target), _given[i]))
                Give(i);
        }
    }

    private void Give(int index)
    {
        ThemedColor color = _colors[index];
        _given[index] = Theme.Color(color.Name);
        color.Member.Set(_made!.Items[color.Item], _given[index]);
    }
}
