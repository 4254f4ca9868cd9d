/*
 * Turns the words after the program's name into checked settings. Parse reads them in pairs of
 * option and value and hands each pair to Set, which converts the value or throws a
 * FormatException with a sentence for the player. Only when all pairs are in does Parse look for
 * options that exclude each other, so their order on the command line doesn't matter. CheckNames
 * comes last, since it has to go through the games. Play.Run prints the message of a
 * FormatException and ends with code 2.
 */
using System.Globalization;
using Games.Kit;
using House;
using Lobby;

namespace Desktop;

/// <summary>What <c>./play</c> was asked for.</summary>
internal sealed class PlayOptions
{
    /// <summary>None for the program's own.</summary>
    public string? Server { get; private set; }

    /// <summary>None for the program's own; without a "/" at the end.</summary>
    public string? Assets { get; private set; }

    /// <summary>
    /// Play.Run makes this the device's data folder before it opens the log file; with null the
    /// folder stays as it is.
    /// </summary>
    public string? Data { get; private set; }

    /// <summary>
    /// With null the player ends up in the lobby; otherwise Play.Begin adds a StraightToGame, which
    /// enters this game. CheckNames has made sure that GameBook lists it.
    /// </summary>
    public int? Game { get; private set; }

    /// <summary>
    /// A name that the croupier of a chosen game knows, or of any game if none was chosen;
    /// CheckNames sees to that.
    /// </summary>
    public string? Deal { get; private set; }

    /// <summary>In UTC.</summary>
    public DateTime? Now { get; private set; }

    /// <summary>
    /// Set looks it up by name in EventCalendar.Names. Like the deal and the time, it is refused
    /// together with --server.
    /// </summary>
    public EActivity? Event { get; private set; }

    /// <summary>The stand-ins that are to fail.</summary>
    public List<string> Failing { get; } = [];

    /// <summary>The port of a house that runs alone.</summary>
    public int? House { get; private set; }

    /// <exception cref="FormatException">The words make no sense; the message says which.</exception>
    public static PlayOptions Parse(string[] args)
    {
        var options = new PlayOptions();
        for (var i = 0; i < args.Length; i += 2)
        {
            // The step of two means that a stray word stands where an option is due: in "--game
            // 240 fast" it is "fast" that fails here.
            if (!args[i].StartsWith("--"))
                throw new FormatException($"'{args[i]}' is no option.");
            // A value that starts with "--" counts as the next option, so "--data --game 240"
            // complains about --data instead of taking "--game" for a folder.
            if (i + 1 == args.Length || args[i + 1].StartsWith("--"))
                throw new FormatException($"{args[i]} needs a value.");
            options.Set(args[i], args[i + 1]);
        }
        // The pattern fails as soon as one of the three is set, so a single one of them beside
        // --server is enough for the error.
        if (options.Server != null && options is not { Deal: null, Now: null, Event: null })
            throw new FormatException("--deal, --now and --event work with the program's own server only.");
        if (options.House != null && options is not { Server: null, Assets: null, Game: null })
            throw new FormatException("--house starts no client: --server, --assets and --game are for that.");
        options.CheckNames();
        return options;
    }

    /// <summary>
    /// Checks the game and the deal against what exists, and lists the choices when a name is
    /// wrong. Both must be known by then, because the deals allowed depend on the game.
    /// </summary>
    private void CheckNames()
    {
        // looking for the games takes a while
        if (Game == null && Deal == null)
            return;
        // Without --game every game stays in, so that a deal passes if at least one game has it.
        var games = GameBook.All.Where(game => Game == null || game.Number == Game).ToList();
        if (games.Count == 0)
            throw new FormatException(
                $"There is no game {Game}; there are: {string.Join(", ", GameBook.All.Select(game => game.Number))}."
            );
        if (Deal == null)
            return;
        // Several games can share the name of a deal; Distinct keeps it from being listed twice in
        // the message.
        var deals = games.SelectMany(game => Croupier.Create(game.Number).Deals).Distinct().ToList();
        if (!deals.Contains(Deal))
            throw new FormatException($"There is no deal '{Deal}'; there are: {string.Join(", ", deals)}.");
    }

    /// <summary>
    /// An option given twice keeps its last value, except --fail, which adds to the list each time.
    /// </summary>
    private void Set(string name, string value)
    {
        switch (name)
        {
            case "--server":
                Server = HostAndPort(value);
                break;
            case "--assets":
                Assets = Address(value);
                break;
            case "--data":
                Data = value;
                break;
            case "--game":
                // NumberStyles.None lets digits through and nothing else: "240" passes, while
                // "-3", "+3" and " 3" do not.
                Game = int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out var game)
                    ? game
                    : throw new FormatException($"--game takes a number, not '{value}'.");
                break;
            case "--deal":
                Deal = value;
                break;
            case "--now":
                // A date without a zone counts as local time: in a zone eight hours ahead of UTC,
                // 2027-01-31 becomes 2027-01-30 16:00. The year is checked before that conversion.
                Now =
                    DateTime.TryParse(value, CultureInfo.InvariantCulture, out var now)
                    && now.Year is >= 2000 and < 2150
                        ? now.ToUniversalTime()
                        : throw new FormatException($"--now takes a date, like 2027-01-31, not '{value}'.");
                break;
            case "--event":
                Event = EventCalendar.Names.TryGetValue(value, out var timed)
                    ? timed
                    : throw new FormatException(
                        $"There is no event '{value}'; there are: {string.Join(", ", EventCalendar.Names.Keys.DefaultIfEmpty("none yet"))}."
                    );
                break;
            case "--fail":
                // Play.Begin uses the name as a key of StandIns.Failures without looking again, so
                // an unknown one must stop here.
                Failing.Add(
                    StandIns.Failures.ContainsKey(value)
                        ? value
                        : throw new FormatException(
                            $"There is no stand-in '{value}'; there are: {string.Join(", ", StandIns.Failures.Keys)}."
                        )
                );
                break;
            case "--house":
                // Takes 1 to 65534; both 0 and 65535 are refused.
                House =
                    ushort.TryParse(value, out var port) && port is > 0 and < ushort.MaxValue
                        ? port
                        : throw new FormatException($"--house takes a port, like 8580, not '{value}'.");
                break;
            default:
                throw new FormatException($"There is no option {name}.");
        }
    }

    private static string HostAndPort(string value)
    {
        // The last colon parts host and port, so "[::1]:8580" works too. Without a colon the index
        // is -1, and with an empty host it is 0; both fail the test below.
        var colon = value.LastIndexOf(':');
        return colon > 0 && ushort.TryParse(value.AsSpan(colon + 1), out var port) && port > 0
            ? value
            : throw new FormatException($"--server takes HOST:PORT, like 127.0.0.1:8580, not '{value}'.");
    }

    private static string Address(string value) =>
        Uri.TryCreate(value, UriKind.Absolute, out var url) && url.Scheme is "http" or "https"
            ? value.TrimEnd('/')
            : throw new FormatException($"--assets takes an address, like http://127.0.0.1:8080, not '{value}'.");
}
