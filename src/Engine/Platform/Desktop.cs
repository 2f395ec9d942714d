using System.Globalization;
using SDL;

namespace Felt;

/// <summary>The program on a real desktop.</summary>
public static class Desktop
{
    /// <summary>A whole run: reads the options, opens the window, lets the game begin, and gives the exit code.</summary>
    public static int Run(string[] arguments, Action begin)
    {
        if (arguments is ["--help" or "-h"])
        {
            Console.WriteLine(StartOptions.Help);
            return 0;
        }
        try
        {
            if (Create(StartOptions.Parse(arguments)) is not { } surroundings)
                return 0;
            Engine.Start(surroundings);
        }
        catch (FormatException e)
        {
            Console.Error.WriteLine($"{e.Message}\n\n{StartOptions.Help}");
            return 2;
        }
        catch (Exception e) when (e is InvalidOperationException or IOException or UnauthorizedAccessException)
        {
            Complain($"The program cannot start: {e.Message}");
            return 1;
        }
        try
        {
            begin();
            Engine.Run();
            return 0;
        }
        catch (Exception e)
        {
            Log.Exception(e, "The program ends");
            Complain($"The program has to end because of a fault; its log tells more.\n\n{e.Message}");
            return 1;
        }
        finally
        {
            Engine.Reset();
        }
    }

    // Whoever started it with a click sees no console.
    private static unsafe void Complain(string message)
    {
        Console.Error.WriteLine(message);
        SDL3.SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, new StartOptions().Name, message, null);
    }

    /// <summary>Window, sound and files of this machine; null when the program runs already and was given the link.</summary>
    public static Surroundings? Create(StartOptions options)
    {
        // Texts for the eye name their culture; everything else reads and writes the same on every machine.
        var (culture, language) = (CultureInfo.CurrentCulture, CultureInfo.CurrentUICulture);
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.InvariantCulture;
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = CultureInfo.InvariantCulture;

        string folder = Path.GetFullPath(options.Data ?? Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), options.Name));
        Directory.CreateDirectory(folder);
        if (SingleStart.Claim(folder, options.Link) is not { } claim)
            return null;
        WarmUp.Begin();
        var log = new LogFile(folder);
        AppDomain.CurrentDomain.UnhandledException += (_, e) => log.WriteLine($"Error: {e.ExceptionObject}");
        var window = new SdlWindow(options.Name);
        claim.Listen(link => window.Post(new WindowEvent(WindowEventKind.Linked, Text: link)));
        return new Surroundings
        {
            Window = window,
            Renderer = new GlRenderer(window),
            Sound = new SdlSound(),
            Clock = new SystemClock(),
            Files = new DataFolder(folder, claim),
            Platform = new SdlPlatform(window, folder, culture, language),
            Log = log,
            Options = options,
        };
    }
}
