namespace KRT;

/// <summary>A cell of a <see cref="KRTHorizontalLayoutGroupManager"/>, which adds this component to its children.</summary>
public sealed class KRTHorizontalLayoutElement : Component
{
    private KRTHorizontalLayoutGroupManager? layoutManager;

    public void SetLayoutManager(KRTHorizontalLayoutGroupManager? manager) => layoutManager = manager ?? layoutManager;

    protected override void OnEnable() => layoutManager.Live()?.UpdateUI(this);

    protected override void OnDisable() => layoutManager.Live()?.UpdateUI(this);
}
