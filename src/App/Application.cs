using Tarvo.Engine;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.Window;
using Tarvo.Game.Art;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Start;

namespace Tarvo.App;

/// <summary>The program, from its command line to the closed window.</summary>
public static class Application
{
    const string MissingFiles = """
        Some of the game's files are missing. If you are looking into a zip file, unpack all of it first.

        Oyunun bazı dosyaları eksik. Bir zip dosyasının içindeysen önce tamamını çıkar.
        """;

    /// <param name="watch">Gets the engine before its first frame, to measure it.</param>
    /// <returns>The exit code.</returns>
    public static int Run(string[] args, Action<GameEngine>? watch = null)
    {
        LanguageRules.Prepare();
        // The game's own server needs a library too, on its thread.
        AppDomain.CurrentDomain.UnhandledException += (_, e) =>
        {
            if (((Exception)e.ExceptionObject).GetBaseException() is DllNotFoundException) Tell(Console.Error, MissingFiles);
        };
        Options options;
        Launch launch;
        try
        {
            options = Options.Parse(args);
            if (options.WantsHelp)
            {
                Tell(Console.Out, Options.Help);
                return 0;
            }
            Precompiler.Start(options.DataFolder);
            var launching = Task.Run(() => new Launch(options));
            GameWindow.FindScreen();
            launch = launching.GetAwaiter().GetResult();
        }
        catch (Exception e) when (e is FormatException or IOException or UnauthorizedAccessException)
        {
            Tell(Console.Error, $"{e.Message} Try --help.");
            return 2;
        }
        catch (DllNotFoundException e)
        {
            Console.Error.WriteLine(e.Message); // on Linux it can be a library of the system
            Tell(Console.Error, MissingFiles);
            return 2;
        }

        using (launch)
        using (launch.Engine.Enter())
        {
            if (launch.IsHandedOver)
            {
                Console.WriteLine("The game already runs with this data folder, and comes to the front.");
                return 0;
            }
            watch?.Invoke(launch.Engine);
            return Play(launch, options);
        }
    }

    static int Play(Launch launch, Options options)
    {
        var engine = launch.Engine;
        using var window = OpenWindow(engine);
        if (window == null) return 1;
        var server = launch.WaitForServer();
        if (!StartClient())
        {
            Tell(Console.Error, MissingFiles);
            return 2;
        }
        engine.Post(() => engine.Post(AfterFirstPicture));
        window.Run();
        return 0;

        void AfterFirstPicture()
        {
            server?.Post(_ => { }); // it starts at the first thing that it is asked
            launch.Raise = window.Raise;
            // Elsewhere the window has the icon of the program's file, which holds more sizes.
            if (OperatingSystem.IsLinux()) window.SetIcon(AppIcon.Sprite);
        }
    }

    /// <summary>False where files are missing without which the window would stay black or its buttons empty.</summary>
    static bool StartClient()
    {
        if (LocalizationConfigs.LoadFromResource().Languages.Count == 0) return false;
        GameClient.Start();
        if (WarmUp.MissingLibrary is { } missing) Console.Error.WriteLine(missing); // on Linux it can be a library of the system
        return Localization.IsInited && WarmUp.MissingLibrary == null;
    }

    static GameWindow? OpenWindow(GameEngine engine)
    {
        try
        {
            return new GameWindow(engine, "Tarvo");
        }
        catch (InvalidOperationException e)
        {
            Tell(Console.Error, e.Message);
            return null;
        }
    }

    /// <summary>On Windows and on a Mac, a game that is started with a double click has no terminal to write to.</summary>
    static void Tell(TextWriter terminal, string text)
    {
        terminal.WriteLine(text);
        if (!Console.IsErrorRedirected) return;
        if (OperatingSystem.IsWindows()) WindowsDesktop.ShowMessage("Tarvo", text);
        if (OperatingSystem.IsMacOS()) GameWindow.ShowMessage("Tarvo", text);
    }
}
