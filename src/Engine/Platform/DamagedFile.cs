namespace Felt;

/// <summary>A damaged file, which could not be loaded. It may be the last copy, so it is put aside before it is overwritten.</summary>
/// <param name="path">Its path in the data folder.</param>
/// <param name="content">Its bytes; null when it could not even be read.</param>
public sealed class DamagedFile(string path, byte[]? content)
{
    /// <summary>Part of the name of every file that was put aside.</summary>
    public const string Mark = "-damaged";

    private bool _isAside;

    /// <summary>Keeps the file once, as "NAME-damaged", "NAME-damaged-2" and so on, with its extension. Throws when that fails.</summary>
    public void PutAside()
    {
        if (_isAside)
            return;
        // Copying leaves the file where the next start looks for it, in case no replacement can be written.
        if (content is not null)
            Files.Write(FindName(), content);
        else if (Files.Exists(path))
            Files.Move(path, FindName());
        _isAside = true;
    }

    private string FindName()
    {
        string stem = Path.ChangeExtension(path, null), extension = Path.GetExtension(path), name = stem + Mark + extension;
        for (int number = 2; Files.Exists(name) && !HoldsTheSame(name); number++)
            name = $"{stem}{Mark}-{number}{extension}";
        return name;
    }

    private bool HoldsTheSame(string name)
    {
        try
        {
            return content is not null && Files.Read(name).SequenceEqual(content);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
