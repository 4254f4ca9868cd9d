using Games.Kit;

namespace Game67;

/// <summary>The symbols; 0 is the line between two of them.</summary>
public static class Icon
{
    public const int Bar1 = 1;
    public const int Bar2 = 2;
    public const int Bar3 = 3;
    public const int SevenBar = 4;
    public const int RedSeven = 5;
    public const int WhiteSeven = 6;
    public const int BlueSeven = 7;
    public const int X1 = 8;
    public const int X2 = 9;
    public const int X4 = 10;
    public const int X8 = 11;
    public const int X15 = 12;
    public const int Wild = 13;
}

/// <summary>One spin of a round: where the reels stop, and what that pays.</summary>
public sealed record SlotRound(ReelStop[] Stops, long Score)
{
    public int[] Line => ReelStop.LineOf(Stops);

    /// <summary>Two bytes for each reel: the icon above the line or 0, and the icon on it or below it.</summary>
    public byte[] Bytes => ReelStop.ToPairs(Stops);
}

/// <summary>A round with all its respins, and the rules that count it.</summary>
public sealed record GameData(long? Win, SlotRound[] Rounds) : RoundResult(Win)
{
    public const int SpinLength = 2 * ReelStop.Reels;
    public const int AnySevens = 20;
    public const int AnyBars = 21;

    /// <summary>Pays are counted in so many parts of the total bet.</summary>
    public const int BetUnit = 100;

    /// <summary>By the icon of which there are three, or by the mix.</summary>
    public static readonly Dictionary<int, int> Pays = new()
    {
        [Icon.Wild] = 20_000,
        [Icon.RedSeven] = 10_000,
        [Icon.BlueSeven] = 5_000,
        [Icon.WhiteSeven] = 1_000,
        [Icon.SevenBar] = 500,
        [Icon.Bar3] = 200,
        [Icon.Bar2] = 100,
        [Icon.Bar1] = 80,
        [AnySevens] = 50,
        [AnyBars] = 20,
    };

    private static readonly int[] Times = [1, 2, 4, 8, 15];

    public static bool IsMultiplier(int icon) => icon is >= Icon.X1 and <= Icon.X15;

    public static int GetScoreTimes(int icon) => IsMultiplier(icon) ? Times[icon - Icon.X1] : 1;

    /// <summary>The entry of <see cref="Pays"/> that a line without multipliers wins.</summary>
    public static int? KindOf(int[] line)
    {
        var icons = Array.FindAll(line, icon => icon != Icon.Wild);
        return icons.Length == 0 ? Icon.Wild
            : icons.Any(icon => icon is < Icon.Bar1 or > Icon.BlueSeven) ? null
            : icons.Min() == icons.Max() ? icons[0]
            : icons.Min() >= Icon.SevenBar ? AnySevens
            : icons.Max() <= Icon.SevenBar ? AnyBars
            : null;
    }

    /// <summary>Multipliers pay by themselves: their product times the bet.</summary>
    public static long CheckSlotGame(int[] line, int totalBet)
    {
        long unit = totalBet / BetUnit;
        if (line.Any(IsMultiplier))
            return line.Aggregate(unit * BetUnit, (score, icon) => score * GetScoreTimes(icon));
        return KindOf(line) is { } kind ? Pays[kind] * unit : 0;
    }

    /// <summary>Plays a round: a wild in the first spin brings a respin, and so does every respin that wins.</summary>
    /// <param name="stopsOf">Gives the spin of a number, counted from 0.</param>
    public static SlotRound[] Play(int totalBet, Func<int, ReelStop[]> stopsOf)
    {
        var rounds = new List<SlotRound>();
        do
        {
            var stops = stopsOf(rounds.Count);
            rounds.Add(new(stops, CheckSlotGame(ReelStop.LineOf(stops), totalBet)));
        } while (rounds.Count == 1 ? rounds[0].Line.Contains(Icon.Wild) : rounds[^1].Score > 0);
        return [.. rounds];
    }

    /// <summary>What follows the spins is left alone. Throws if a spin that the rules call for is missing.</summary>
    public static GameData Read(byte[] payload, int totalBet)
    {
        var (_, win, data) = ResultMessages.ReadResult(payload);
        data = data[..ResultMessages.LengthOf(payload)];
        return new(win, Play(totalBet, spin => ReelStop.FromPairs([.. data.AsSpan(spin * SpinLength, SpinLength)])));
    }
}
