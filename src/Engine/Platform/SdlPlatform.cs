/*
 * Answers the program's questions to the desktop through SDL and .NET. Most members are single
 * calls; picking a picture is a chain across threads. PickPicture opens the dialog and returns at
 * once, OnChosen receives the result from SDL and hands it to the thread pool, the copy is made
 * there, and the answer is posted to the World that was current when the dialog opened.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Felt;

/// <summary>The desktop's own services: links, clipboard, file dialog, facts about the machine.</summary>
internal sealed unsafe class SdlPlatform(SdlWindow window, string dataFolder, CultureInfo culture, CultureInfo language) : IPlatform
{
    /// <summary>
    /// The invariant culture has an empty name and becomes "en".
    /// </summary>
    public string Language { get; } = language.Name is { Length: > 0 } name ? name : "en";

    public string Region { get; } = RegionOf(culture);

    public string SystemName { get; } = RuntimeInformation.OSDescription;

    public string Processor => field ??= ReadProcessor();

    public int Memory => SDL_GetSystemRAM();

    public bool OpenLink(Uri link)
    {
        // Only https and mailto pass; http, file and the rest return false without a log entry.
        // The first test guards the others, since Scheme throws on a relative link.
        if (!link.IsAbsoluteUri || (link.Scheme != Uri.UriSchemeHttps && link.Scheme != Uri.UriSchemeMailto))
            return false;
        bool opened = SDL_OpenURL(link.AbsoluteUri);
        // GetLeftPart keeps the query and fragment out of the log.
        if (!opened)
            Log.Warning($"Cannot open {link.GetLeftPart(UriPartial.Path)}: {SDL_GetError()}");
        return opened;
    }

    public void CopyText(string text) => SDL_SetClipboardText(text);

    public string? PasteText() => SDL_HasClipboardText() ? SDL_GetClipboardText() : null;

    /// <summary>
    /// The callback gets the path of the copy, not of the chosen file, and null when the user
    /// cancels, the dialog fails or the picture cannot be copied.
    /// </summary>
    public void PickPicture(Action<string?> picked)
    {
        World world = Engine.World;
        // Native memory, because SDL reads the filter after this method has returned; the delegate
        // below frees it once the dialog has answered.
        var filter = (SDL_DialogFileFilter*)NativeMemory.Alloc((nuint)sizeof(SDL_DialogFileFilter));
        // Literals lie in the program's image and stay in place while the dialog is open.
        fixed (byte* name = "Pictures"u8, pattern = "png;jpg;jpeg;webp;bmp;gif"u8)
            *filter = new SDL_DialogFileFilter { name = name, pattern = pattern };
        Action<string?> chosen = path =>
        {
            NativeMemory.Free(filter);
            string? copy = path is null ? null : PictureCopy.Make(path, Path.Combine(dataFolder, "temp"));
            world.Post(() => picked(copy));
        };
        // The handle keeps the delegate from being collected while only native code refers to it.
        // OnChosen frees it, so it serves for a single answer.
        nint context = GCHandle.ToIntPtr(GCHandle.Alloc(chosen));
        SDL_ShowOpenFileDialog(&OnChosen, context, window.Handle, filter, 1, (byte*)null, false);
    }

    public void RequestAttention() => SDL_FlashWindow(window.Handle, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);

    // Called on any thread. Reading the picture takes a while, so another one does that.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnChosen(nint context, byte** files, int filter)
    {
        GCHandle handle = GCHandle.FromIntPtr(context);
        var chosen = (Action<string?>)handle.Target!;
        handle.Free();
        // A null list means an error, an empty one a cancelled dialog. The path is copied into a
        // managed string here because SDL's own is valid only during the callback.
        string? path = files is null || *files is null ? null : Marshal.PtrToStringUTF8((nint)(*files));
        ThreadPool.QueueUserWorkItem(static work => work.chosen(work.path), (chosen, path), preferLocal: false);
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
        // "model name : X" splits at the first colon and gives "X". Without such a line or
        // variable, the architecture's name, such as Arm64, is the answer.
        string? named = File.Exists(facts)
            ? File.ReadLines(facts).FirstOrDefault(static line => line.StartsWith("model name", StringComparison.Ordinal))?.Split(':', 2)[^1].Trim()
            : Environment.GetEnvironmentVariable("PROCESSOR_IDENTIFIER");
        return named ?? RuntimeInformation.ProcessArchitecture.ToString();
    }
}
