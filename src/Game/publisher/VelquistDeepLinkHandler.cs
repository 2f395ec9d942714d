namespace Velquist;

/// <summary>
/// Stores the deep link that the program was opened with. Only the first instance is kept; later ones destroy themselves.
/// </summary>
public sealed class VelquistDeepLinkHandler : Component
{
    private const string NONE = "[none]";

    private static readonly Static<VelquistDeepLinkHandler> s_instance = new();

    public static VelquistDeepLinkHandler? Instance => s_instance.Value;

    public string deeplinkURL { get; private set; } = "";

    public void onDeepLinkActivated(string url)
    {
        deeplinkURL = url;
        VqLog.Log("deeplinkURL = " + url);
    }

    protected override void OnCreate()
    {
        if (Instance is not null)
        {
            Object.Destroy();
            return;
        }
        s_instance.Value = this;
        Window.Linked.Add(onDeepLinkActivated);
        if (Window.Link is { Length: > 0 } link)
            onDeepLinkActivated(link);
        else
            deeplinkURL = NONE;
    }
}
