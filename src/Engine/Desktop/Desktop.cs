using System.Globalization;
using System.Runtime.InteropServices;
using SDL;

namespace Felt;

/// <summary>Runs the program on a real desktop.</summary>
public static partial class Desktop
{
    private const int Failed = 1, WrongOptions = 2;

    private static string Name => new StartOptions().Name;

    /// <summary>Parses the options, opens the window, begins the game, runs it to its end and returns the exit code.</summary>
    /// <param name="warmUp">
    /// Prepares the first frame on another thread while the window opens. It has exclusive use of the content and the preferences, but no
    /// window and no renderer. Its exceptions are ignored: what failed fails again when it is needed, and is reported then.
    /// </param>
    public static int Run(string[] arguments, Action warmUp, Action begin)
    {
        Engine.Reset();
        if (arguments is ["--help" or "-h"])
        {
            Console.WriteLine(StartOptions.Help);
            return 0;
        }
        StartOptions options;
        try
        {
            options = StartOptions.Parse(arguments);
        }
        catch (FormatException e)
        {
            ShowError($"{e.Message}\n\n{StartOptions.Help}");
            return WrongOptions;
        }
        if (Play(options, warmUp, begin) is not { } failureMessage)
            return 0;
        ShowError(failureMessage);
        return Failed;
    }

    /// <summary>Returns the failure message, or null after a normal exit. The window and the data folder are released by then.</summary>
    private static string? Play(StartOptions options, Action warmUp, Action begin)
    {
        // Texts for display name their culture explicitly; everything else is parsed and formatted the same on every machine.
        var (culture, language) = (CultureInfo.CurrentCulture, CultureInfo.CurrentUICulture);
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.InvariantCulture;
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = CultureInfo.InvariantCulture;

        NativeHeap.ReturnLargeBlocks();
        string folder = FolderOf(options);
        Task warming = Task.CompletedTask;
        SingleInstance? claim = null;
        LogFile? log = null;
        SdlWindow? window = null;
        try
        {
            claim = Claim(folder, options.Link);
            if (claim is null)
                return null;
            CodeProfile.BeginFirstFrame(folder);
            log = new LogFile(folder);
            ExitOnUnhandledException(log, folder);
            Installation.CheckContent();
            var files = new DataFolder(folder, claim);
            Files.Open(files);
            warming = Task.Run(warmUp);
            Installation.CheckWindowLibrary();
            window = new SdlWindow(options.Name);
            var renderer = new GlRenderer(window);
            // From here on only this thread uses the program's state.
            Task.WaitAny(warming);
            Installation.CheckDrawingLibraries();
            Engine.Start(new Host
            {
                Window = window,
                Renderer = renderer,
                Sound = new SdlSound(),
                Clock = new SystemClock(),
                ReturnMemory = NativeHeap.ReturnUnused,
                Files = files,
                Platform = new SdlPlatform(window, folder, culture, language),
                Log = log,
                Options = options,
            });
            begin();
            Engine.Step(Time.Measure());
            CodeProfile.BeginGame();
            // Only now, because loading the pipe's libraries would slow down the first frame. A second instance retries meanwhile.
            claim.Listen(link => window.Post(new WindowEvent(WindowEventKind.Linked, Text: link)));
            Engine.Run();
            return Engine.FailureMessage;
        }
        catch (Exception e)
        {
            log?.WriteToFile($"Error: The program ends: {e}");
            return e is CannotStartException ? e.Message : CrashMessage(e, folder);
        }
        finally
        {
            // A process that ends while a thread is inside a native library crashes.
            Task.WaitAny(warming);
            PaintedAhead.Finish();
            if (!Engine.IsRunning)
            {
                window?.Dispose();
                claim?.Dispose();
                log?.Dispose();
            }
            Engine.Reset();
        }
    }

    // The path is normalized, because a second instance finds the first one by it.
    private static string FolderOf(StartOptions options)
    {
        string home = Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return Path.TrimEndingDirectorySeparator(Path.GetFullPath(options.Data ?? Path.Combine(home, options.Name)));
    }

    /// <summary>Returns null when another instance is running and has been handed the link.</summary>
    private static SingleInstance? Claim(string folder, string? link)
    {
        try
        {
            // Whoever can read a file can also lock it, and a save that stays locked passes for a damaged one.
            if (OperatingSystem.IsWindows())
                Directory.CreateDirectory(folder);
            else
                Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
            return SingleInstance.Claim(folder, link);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new CannotStartException($"{Name} cannot write to {folder}; make that folder writable, or name another with --data.", e);
        }
    }

    private static void ExitOnUnhandledException(LogFile log, string folder) => AppDomain.CurrentDomain.UnhandledException += (_, e) =>
    {
        log.WriteToFile($"Error: The program ends: {e.ExceptionObject}");
        ShowError(CrashMessage((Exception)e.ExceptionObject, folder));
        Environment.Exit(Failed);
    };

    private static string CrashMessage(Exception e, string folder) =>
        $"{Name} has to end because of a fault; start it again, and install it anew if that does not help.\n\n" +
        $"{e.Message}\nThe log in {folder} tells more.";

    // A user who started the program with a click sees no console.
    private static unsafe void ShowError(string message)
    {
        Terminal.WriteLine(message);
        try
        {
            // The font of the message box on X11 may lack the typographic apostrophe.
            SDL3.SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, Name, message.Replace('’', '\''), null);
        }
        catch (Exception e) when (e is DllNotFoundException or BadImageFormatException)
        {
            // SDL itself is missing. Only Windows can show a message box without it.
            const uint ErrorIcon = 0x10;
            if (OperatingSystem.IsWindows())
                _ = MessageBoxW(owner: 0, message, Name, ErrorIcon);
        }
    }

    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string caption, uint kind);
}
