namespace Felt;

/// <summary>The platform's services other than window and files.</summary>
public interface IPlatform
{
    /// <summary>The system's language as "en" or "pt-BR", read before the program set its own culture.</summary>
    string Language { get; }

    /// <summary>The two-letter region code, or an empty string.</summary>
    string Region { get; }

    /// <summary>A short name of the operating system with its version.</summary>
    string SystemName { get; }

    string Processor { get; }

    /// <summary>In megabytes.</summary>
    int Memory { get; }

    /// <summary>Opens an https or mailto link in the user's default application; returns whether that worked.</summary>
    bool OpenLink(Uri link);

    void CopyText(string text);

    string? PasteText();

    /// <summary>Lets the user pick a photo; one of the callbacks runs in a later frame.</summary>
    /// <param name="title">The title of the system's dialog.</param>
    /// <param name="longestSide">In pixels; a larger photo is scaled down.</param>
    /// <param name="picked">Gets the path of a copy, which the caller must delete.</param>
    /// <param name="failed">Gets the reason why no photo was picked.</param>
    void PickPicture(string title, int longestSide, Action<string> picked, Action<PickFailure> failed);

    /// <summary>Flashes the program's button in the task bar.</summary>
    void RequestAttention();
}

public enum PickFailure { Cancelled, NoDialog, Unreadable }
