namespace Felt;

/// <summary>A simulated platform: it records requests and returns the answers that a test prepared.</summary>
public sealed class SimulatedPlatform : IPlatform
{
    public string Language { get; set; } = "en";

    public string Region { get; set; } = "GB";

    public string SystemName { get; set; } = "Simulated 1.0";

    public string Processor => "Simulated";

    public int Memory { get; set; } = 8192;

    /// <summary>Whether an application that opens links is installed.</summary>
    public bool OpensLinks { get; set; } = true;

    public List<Uri> OpenedLinks { get; } = [];

    public string? Clipboard { get; set; }

    /// <summary>The file that the user picks next; when null, the pick fails with <see cref="NextPickFailure"/>.</summary>
    public string? NextPicture { get; set; }

    public PickFailure NextPickFailure { get; set; } = PickFailure.Cancelled;

    public int AttentionRequests { get; private set; }

    public bool OpenLink(Uri link)
    {
        if (!OpensLinks || (link.Scheme != Uri.UriSchemeHttps && link.Scheme != Uri.UriSchemeMailto))
            return false;
        OpenedLinks.Add(link);
        return true;
    }

    public void CopyText(string text) => Clipboard = text;

    public string? PasteText() => Clipboard;

    public void PickPicture(string title, int longestSide, Action<string> picked, Action<PickFailure> failed)
    {
        PickFailure failure = NextPickFailure;
        Engine.Post(NextPicture is { } picture ? () => picked(picture) : () => failed(failure));
    }

    public void RequestAttention() => AttentionRequests++;
}
