namespace Felt;

/// <summary>What the desktop can answer beyond window and files.</summary>
public interface IPlatform
{
    /// <summary>The system's language as "en" or "pt-BR", noted before the program set its own culture.</summary>
    string Language { get; }

    /// <summary>Two letters, or nothing.</summary>
    string Region { get; }

    /// <summary>A short name of the operating system with its version.</summary>
    string SystemName { get; }

    string Processor { get; }

    /// <summary>In megabytes.</summary>
    int Memory { get; }

    /// <summary>Opens an https or mailto link in the person's own program; says whether that worked.</summary>
    bool OpenLink(Uri link);

    void CopyText(string text);

    string? PasteText();

    /// <summary>Lets the person choose a picture file; the answer comes in a later frame.</summary>
    /// <param name="title">Of the system's dialog.</param>
    /// <param name="longestSide">In pixels; a larger picture is scaled down.</param>
    /// <param name="picked">Gets the path of a copy that is the caller's to delete.</param>
    /// <param name="failed">Gets the reason why there is no picture.</param>
    void PickPicture(string title, int longestSide, Action<string> picked, Action<PickFailure> failed);

    /// <summary>Makes the program's button in the task bar ask for a look.</summary>
    void RequestAttention();
}

public enum PickFailure { Cancelled, NoDialog, Unreadable }
