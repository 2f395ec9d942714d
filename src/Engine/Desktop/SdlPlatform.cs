using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Felt;

/// <summary>The platform services through SDL: links, clipboard, file dialog and system information.</summary>
internal sealed unsafe class SdlPlatform(SdlWindow window, string dataFolder, CultureInfo culture, CultureInfo language) : IPlatform
{
    public string Language { get; } = LanguageOfMac() ?? (language.Name is { Length: > 0 } name ? name : "en");

    public string Region { get; } = RegionOf(culture);

    public string SystemName { get; } = RuntimeInformation.OSDescription;

    public string Processor => field ??= ReadProcessor();

    public int Memory => SDL_GetSystemRAM();

    public bool OpenLink(Uri link)
    {
        if (!link.IsAbsoluteUri || (link.Scheme != Uri.UriSchemeHttps && link.Scheme != Uri.UriSchemeMailto))
            return false;
        bool opened = SDL_OpenURL(link.AbsoluteUri);
        if (!opened)
            Log.Warning($"Cannot open {link.GetLeftPart(UriPartial.Path)}: {SDL_GetError()}");
        return opened;
    }

    public void CopyText(string text) => SDL_SetClipboardText(text);

    public string? PasteText() => SDL_HasClipboardText() ? SDL_GetClipboardText() : null;

    public void PickPicture(string title, int longestSide, Action<string> picked, Action<PickFailure> failed)
    {
        var filter = (SDL_DialogFileFilter*)NativeMemory.Alloc((nuint)sizeof(SDL_DialogFileFilter));
        // UTF-8 literals are part of the assembly image, so the pointers stay valid while the dialog is open.
        fixed (byte* name = "Pictures"u8, pattern = "png;jpg;jpeg;jfif;webp;bmp;gif"u8)
            *filter = new SDL_DialogFileFilter { name = name, pattern = pattern };
        Action<Choice> chosen = Engine.Callback<Choice>(choice =>
        {
            NativeMemory.Free(filter);
            Engine.Post(Answer(choice, longestSide, picked, failed));
        });
        nint context = GCHandle.ToIntPtr(GCHandle.Alloc(chosen));
        SDL_PropertiesID dialog = SDL_CreateProperties();
        SDL_SetStringProperty(dialog, SDL_PROP_FILE_DIALOG_TITLE_STRING, title);
        SDL_SetPointerProperty(dialog, SDL_PROP_FILE_DIALOG_WINDOW_POINTER, (nint)window.Handle);
        SDL_SetPointerProperty(dialog, SDL_PROP_FILE_DIALOG_FILTERS_POINTER, (nint)filter);
        SDL_SetNumberProperty(dialog, SDL_PROP_FILE_DIALOG_NFILTERS_NUMBER, 1);
        SDL_ShowFileDialogWithProperties(SDL_FileDialogType.SDL_FILEDIALOG_OPENFILE, &OnChosen, context, dialog);
        SDL_DestroyProperties(dialog);
    }

    // On a Mac, the icon in the Dock would jump until the player comes.
    public void RequestAttention() => SDL_FlashWindow(
        window.Handle, OperatingSystem.IsMacOS() ? SDL_FlashOperation.SDL_FLASH_BRIEFLY : SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);

    internal Action Answer(Choice choice, int longestSide, Action<string> picked, Action<PickFailure> failed)
    {
        if (choice.Error is not null)
        {
            Log.Warning($"Cannot open a file dialog: {choice.Error}");
            return () => failed(PickFailure.NoDialog);
        }
        // Some dialogs report a cancel as an empty path.
        if (string.IsNullOrEmpty(choice.Path))
            return () => failed(PickFailure.Cancelled);
        string? copy = PhotoImport.Make(choice.Path, Path.Combine(dataFolder, "temp"), longestSide);
        return copy is null ? () => failed(PickFailure.Unreadable) : () => picked(copy);
    }

    // SDL calls this on any thread. Decoding the photo is slow, so a pool thread does it.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnChosen(nint context, byte** files, int filter)
    {
        GCHandle handle = GCHandle.FromIntPtr(context);
        var chosen = (Action<Choice>)handle.Target!;
        handle.Free();
        Choice choice = files is null
            ? new Choice(Path: null, Error: SDL_GetError() ?? "")
            : new Choice(Marshal.PtrToStringUTF8((nint)(*files)), Error: null);
        ThreadPool.QueueUserWorkItem(chosen, choice, preferLocal: false);
    }

    // On a Mac, .NET leaves out the script, which alone tells the two kinds of Chinese apart.
    private static string? LanguageOfMac()
    {
        if (!OperatingSystem.IsMacOS())
            return null;
        using SDLPointerArray<SDL_Locale>? preferred = SDL_GetPreferredLocales();
        if (preferred is not { Count: > 0 })
            return null;
        // SDL splits "zh-Hant-TW" at the last hyphen.
        string? start = Marshal.PtrToStringUTF8((nint)preferred[0].language), end = Marshal.PtrToStringUTF8((nint)preferred[0].country);
        return end is null ? start : $"{start}-{end}";
    }

    private static string RegionOf(CultureInfo culture)
    {
        try
        {
            return culture.Name == "" ? "" : new RegionInfo(culture.Name).TwoLetterISORegionName;
        }
        catch (ArgumentException)
        {
            return "";
        }
    }

    private static string ReadProcessor()
    {
        const string facts = "/proc/cpuinfo";
        string? named = File.Exists(facts)
            ? File.ReadLines(facts).FirstOrDefault(static line => line.StartsWith("model name", StringComparison.Ordinal))
                ?.Split(':', 2)[^1].Trim()
            : Environment.GetEnvironmentVariable("PROCESSOR_IDENTIFIER");
        return named ?? RuntimeInformation.ProcessArchitecture.ToString();
    }

    /// <summary>The result of the file dialog; with neither a path nor an error, it was cancelled.</summary>
    internal readonly record struct Choice(string? Path, string? Error);
}
