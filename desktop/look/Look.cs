/*
 * Runs the command line: it lists the scene names, shows a scene in a window, or renders it to
 * image files. Run checks the options and turns known errors into exit codes, then goes to Open or
 * Draw. Both start the Stage before Begin loads the scene or creates the RealGame. Draw moves a
 * manual clock frame by frame, so the result doesn't hang on the machine's speed.
 */
using Engine;

namespace Desktop;

/// <summary>Opens a scene by itself, or draws it into pictures: as fast as the machine can and without a window.</summary>
internal static class Look
{
    public static int Run(string[] args)
    {
        SceneBook.RegisterAll();
        // Matches only when this is the sole argument, and is answered before the options are
        // parsed.
        if (args is ["--list"])
        {
            foreach (var name in Scenes.Names.Concat(RealGame.Names).Order())
                Console.WriteLine(name);
            return 0;
        }
        try
        {
            var options = LookOptions.Parse(args);
            if (!Scenes.Has(options.Scene) && !RealGame.Plays(options))
                throw new FormatException($"There is no scene '{options.Scene}'; ./look --list names them.");
            if (options.Picture == "")
                Open(options);
            else
                Draw(options);
            return 0;
        }
        catch (FormatException error)
        {
            Console.Error.WriteLine($"{error.Message} ./look --help tells more.");
            // Exit code 2 stands for a wrong call and 1 for a failure while running. Exceptions
            // not named below pass through uncaught.
            return 2;
        }
        catch (Exception error)
            when (error
                    is GraphicsException
                        or Baker.BakeException
                        or IOException
                        or UnauthorizedAccessException
                        or TimeoutException
            )
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }
    }

    private static void Open(LookOptions options)
    {
        Stage.Begin();
        Mixer.Open();
        using var window = new Window(options.Scene);
        // Declared after the window, so the game is disposed first.
        using var game = Begin(options);
        window.Run();
    }

    private static void Draw(LookOptions options)
    {
        // The size is set before the scene is built, so that its layout can go by it.
        Screen.Resize(options.Width, options.Height);
        var clock = new ManualClock();
        Stage.Begin(clock);
        using var game = Begin(options);
        for (var frame = 1; frame <= options.Frames; frame++)
        {
            // Frames count from 1, and an act runs before its frame's time step, so its effect can
            // already be in that frame's picture.
            foreach (var (at, act) in options.Acts)
                if (at == frame)
                    act();
            // The luck is answered once in Time.Rate frames; a scene that stands by itself has no
            // game, and the option then does nothing.
            if (options.Luck != null && frame % Time.Rate == 0)
                game?.Answer(options.Luck);
            clock.Advance(TimeSpan.FromSeconds(Time.UnscaledDelta));
            game?.Listen();
            Stage.Step();
            // With 90 frames and a picture at each 30th, the numbers are 1, 2 and 3. With 0, one
            // picture is saved after the loop instead.
            if (options.Every > 0 && frame % options.Every == 0)
                Save(Numbered(options.Picture, frame / options.Every));
            Stage.EndFrame();
        }
        if (options.Every == 0)
            Save(options.Picture);
    }

    /// <returns>The game behind the scene, unless the scene stands by itself.</returns>
    private static RealGame? Begin(LookOptions options)
    {
        if (RealGame.Plays(options))
            return new(options);
        Scenes.Load(options.Scene);
        return null;
    }

    private static void Save(string path) => File.WriteAllBytes(path, Offscreen.Capture());

    /// <summary>
    /// Puts the number before the extension: "out/a.png" and 7 give "out/a-007.png". A path without
    /// an extension just gets the number at its end.
    /// </summary>
    private static string Numbered(string path, int number) =>
        $"{path[..^Path.GetExtension(path).Length]}-{number:000}{Path.GetExtension(path)}";
}
