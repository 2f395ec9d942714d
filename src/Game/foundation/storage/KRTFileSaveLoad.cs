/*
 * Stores the encrypted save text in one of two files and reads it back, as one link of a save and
 * load chain. AttemptLoad reads only the file chosen by useFileAFirst; AttemptSave tries that file
 * first and the other one if writing fails, then puts the path and a copy of the text in the
 * preferences. That recorded path later decides which file counts as newest. Failures while
 * reading or writing a file are logged and become null or false, and damaged files are reported to
 * the store.
 */
using System.Security;
using System.Text;

namespace KRT.Common;

/// <summary>
/// Saves to and loads from the two save files, which are written alternately and atomically. A link loads only one file, because the copy
/// in the preferences comes between the two in the load chain.
/// </summary>
public sealed class KRTFileSaveLoad(string defaultDirectory, bool useFileAFirst, KRTSaveLoadChain? nextChain) : KRTSaveLoadChain(nextChain)
{
    public const string FILENAME_A = "KRTPlayerPrefsA.txt";
    public const string FILENAME_B = "KRTPlayerPrefsB.txt";

    /// <summary>
    /// The preference that holds the path of the last file saved. Only the file name is used, since the data folder may have moved.
    /// </summary>
    public const string LAST_SAVE_FILE_KEY = "KRT_LastSaveFile";

    public const string FILE_SAVE_METHOD_VALUE = "FileSave";

    /// <summary>
    /// Null means that no path is recorded; AttemptLoad then does not report a missing file.
    /// </summary>
    public static string? GetLastFileSavedPath() => Preferences.Has(LAST_SAVE_FILE_KEY) ? Preferences.Get(LAST_SAVE_FILE_KEY, "") : null;

    public static string GetFilePathA(string directory) => Path.Join(directory, FILENAME_A);

    public static string GetFilePathB(string directory) => Path.Join(directory, FILENAME_B);

    /// <summary>The other file in the same folder.</summary>
    public static string GetAlternateFilePath(string path) =>
        Path.Join(Path.GetDirectoryName(path), Path.GetFileName(path) == FILENAME_A ? FILENAME_B : FILENAME_A);

    public static string[] GetPossibleFilePaths(string directory, bool fileAFirst) => fileAFirst
        ? [GetFilePathA(directory), GetFilePathB(directory)]
        : [GetFilePathB(directory), GetFilePathA(directory)];

    public static bool DoPlayerPrefsFilesExist(string directory) =>
        Files.Exists(GetFilePathA(directory)) || Files.Exists(GetFilePathB(directory));

    /// <summary>Decided by the preference, or by the files' write times if the preferences were lost.</summary>
    public static bool IsFileANewest(string directory)
    {
        // A null path stays null here and falls through to the write times, as does an unknown
        // file name.
        string? last = Path.GetFileName(GetLastFileSavedPath());
        if (last is FILENAME_A or FILENAME_B)
            return last == FILENAME_A;
        string a = GetFilePathA(directory), b = GetFilePathB(directory);
        // A wins if B is missing, even when neither exists, and also if the times are equal. B
        // wins if it alone exists or is newer.
        return !Files.Exists(b) || (Files.Exists(a) && Files.Written(a) >= Files.Written(b));
    }

    public static void DeleteAllFilesOnDisk(string directory)
    {
        // Without the recorded path, a later load does not report the deleted files as missing.
        Preferences.Delete(LAST_SAVE_FILE_KEY);
        DeleteFiles(GetPossibleFilePaths(directory, fileAFirst: true));
    }

    public static void DeleteAllFilesOnDiskInKnownDirectories() => DeleteAllFilesOnDisk("");

    /// <summary>Deletes the damaged saves and preferences that were put aside, and the copy of a save that loaded only in part.</summary>
    public static void DeleteDamagedFiles() =>
        DeleteFiles(Files.List().Where(static path =>
            path == KRTStorageManager.UNREADABLE_COPY || path.Contains(DamagedFile.Mark, StringComparison.Ordinal)));

    protected override bool AttemptLoad(KRTPlayerPrefs store)
    {
        string path = useFileAFirst ? GetFilePathA(defaultDirectory) : GetFilePathB(defaultDirectory);
        bool loaded = LoadPrefsFromFile(store, path);
        if (loaded)
            store.SetString(LAST_SAVE_FILE_KEY, path);
        // Only a link for the file that does not count as newest goes on from here. With
        // useFileAFirst true and B newest, path is A and expected is B, so even a successful load
        // is worth a log entry.
        if (useFileAFirst == IsFileANewest(defaultDirectory))
            return loaded;
        string expected = GetAlternateFilePath(path);
        if (loaded)
            KRTPlayerPrefs.LogFailure("FileFoundInAltLocation", $"File not found in [{expected}] but found in [{path}]");
        else if (GetLastFileSavedPath() is not null)
            KRTPlayerPrefs.LogFailure("SavedFileNotFound", $"File not found but expected. Expected location was: [{expected}]");
        return loaded;
    }

    protected override bool AttemptSave(ReadOnlySpan<byte> text)
    {
        // The preferences change only after a file was written, so the path recorded there names a
        // file with this text.
        if (AttemptSaveFile(text) is not { } saved)
            return false;
        Preferences.Set(LAST_SAVE_FILE_KEY, saved);
        Preferences.Set(KRTPlayerPrefs.LAST_SAVE_METHOD_KEY, FILE_SAVE_METHOD_VALUE);
        Preferences.Set(KRTPlayerPrefsSaveLoad.PLAYER_PREFS_SAVE_KEY, text);
        try
        {
            Preferences.Save();
            return true;
        }
        catch (Exception e)
        {
            KRTPlayerPrefs.LogFailure(
                "FilePlayerPrefsException", "The location of the save file could not be stored in the preferences.", e);
            // The preferences on disk still name the other file, which will be loaded first, so it needs this save too.
            return SavePrefsToFile(text, GetAlternateFilePath(saved));
        }
    }

    private static void DeleteFiles(IEnumerable<string> paths)
    {
        foreach (string path in paths)
        {
            // The try is inside the loop, so one file that cannot be deleted does not keep the
            // others from being deleted.
            try
            {
                if (Files.Exists(path))
                    Files.Delete(path);
            }
            catch (Exception e)
            {
                KRTLogger.LogException(e);
            }
        }
    }

    private static bool LoadPrefsFromFile(KRTPlayerPrefs store, string path)
    {
        // A missing file is not damage, so nothing is noted for the store.
        if (!Files.Exists(path))
            return false;
        byte[]? bytes = Read(path);
        bool loaded = bytes is not null && Deserialize(store, bytes, path);
        // A partial load is noted as damaged too, although the method still returns true for it.
        // The bytes are null if the file could not be read.
        if (!loaded || !store.isWhole)
            store.NoteDamagedSource(new DamagedFile(path, bytes));
        return loaded;
    }

    private static byte[]? Read(string path)
    {
        try
        {
            // An empty file gives an empty array, which Deserialize then reports as failed
            // decryption. Null is kept for a file that could not be read.
            return Files.Read(path);
        }
        catch (Exception e) when (e is DirectoryNotFoundException or UnauthorizedAccessException)
        {
            KRTPlayerPrefs.LogFailure("DirectoryInaccesible", $"Directory could not be accessed or found. File was: [{path}]", e);
        }
        catch (Exception e)
        {
            KRTPlayerPrefs.LogFailure("DirectoryException", $"Unknown exception thrown when loading from directory. File was: [{path}]", e);
        }
        return null;
    }

    private static bool Deserialize(KRTPlayerPrefs store, byte[] bytes, string path)
    {
        try
        {
            // False means that no text came out; true with isWhole false means that something in
            // the text was damaged. If the call throws part way, the entries added before that are
            // not removed here.
            bool loaded = store.DecryptAndDeserialize(Encoding.UTF8.GetString(bytes));
            if (!loaded || !store.isWhole)
                KRTPlayerPrefs.LogFailure("FileDecryptionFail", $"Failed to decrypt the data stored in the file. File was: {path}");
            return loaded;
        }
        catch (Exception e)
        {
            KRTPlayerPrefs.LogFailure("FileDecryptionException", $"Exception thrown when decrypting file data. File was: {path}", e);
            return false;
        }
    }

    private string? AttemptSaveFile(ReadOnlySpan<byte> text)
    {
        // The second path is tried only if the first fails, so a normal save leaves the other file
        // with its earlier contents.
        foreach (string path in GetPossibleFilePaths(defaultDirectory, useFileAFirst))
        {
            bool saved = SavePrefsToFile(text, path);
            if (saved)
                return path;
        }
        return null;
    }

    private static bool SavePrefsToFile(ReadOnlySpan<byte> text, string path)
    {
        // DirectoryNotFoundException derives from IOException, so its clause must come before that
        // one. Each failure ends as false, which lets AttemptSaveFile go on to the other file.
        try
        {
            Files.Write(path, text);
            return true;
        }
        catch (UnauthorizedAccessException e)
        {
            KRTPlayerPrefs.LogFailure("FileSaveUnauthorizedAccessException",
                $"Access to the save file path was denied. The save file path attempted to use was '{path}'", e);
        }
        catch (SecurityException e)
        {
            KRTPlayerPrefs.LogFailure("FileSaveSecurityException",
                $"The user does not have the required permissions. The save file path attempted to use was '{path}'", e);
        }
        catch (DirectoryNotFoundException e)
        {
            KRTPlayerPrefs.LogFailure("FileSaveDirectoryNotFoundException",
                $"The given path at '{path}' was not valid. The directory could not be found.", e);
        }
        catch (IOException e)
        {
            KRTPlayerPrefs.LogFailure("FileSaveWriteException", "PlayerPrefs was not able to write the encrypted serialized output.", e);
        }
        catch (Exception e)
        {
            KRTPlayerPrefs.LogFailure("FileSaveException",
                $"KRTPlayerPrefs.SavePrefs: There was an error with the file path provided. (File Path: {path})", e);
        }
        return false;
    }
}
