using Games.Kit;

namespace Game07;

/// <summary>
/// Makes up a round. Once the goddess has come she pulls again and again, until she is in none of her frames. Her
/// seventh visit wins the seven jackpot.
/// </summary>
/// <param name="multipliers">By sign.</param>
public sealed class ScriptWriter(Random random, int[] multipliers)
{
    private const int VisitsToJackpot = 7;

    private const double ChaseChance = 0.38;

    /// <summary>That the light stops on a lamp of the goddess, and she does not come.</summary>
    private const double MissChance = 0.3;
    private const double SeveralChance = 0.018;
    private const double GoddessChance = 0.028;
    private const double ReturnChance = 0.33;
    private const double ThreeGoddessesChance = 0.04;
    private const double LineJackpotChance = 0.0075;

    /// <summary>How often the frames beside the goddess show the sign that she points at: not at all, once or twice.</summary>
    private static readonly Deck Matches = Deck.Of(9, 8, 3);

    public int[] Multipliers => multipliers;

    /// <summary>The pool that the round wins. Its amount is still to be added to the script.</summary>
    public int? Jackpot { get; private set; }

    public string Write() =>
        random.NextDouble() switch
        {
            < GoddessChance => $"{Zodiac.Goddess}{WriteVisits()}",
            < GoddessChance + SeveralChance => WriteSeveral(random.Next(2, 5)),
            < GoddessChance + SeveralChance + ChaseChance => $"{DrawCheapSign():X}",
            < GoddessChance + SeveralChance + ChaseChance + MissChance => $"{Zodiac.Goddess}",
            _ => "",
        };

    private string WriteVisits()
    {
        var script = "";
        for (var visit = 1; visit <= VisitsToJackpot; visit++)
        {
            script += Script.Pull;
            var sign = DrawSign();
            if (random.NextDouble() < LineJackpotChance)
            {
                Jackpot = Game07.Jackpot.Line;
                return script + $"{sign:X}{sign:X}{sign:X}線";
            }
            // the signs that she then lights end the round, and the seventh visit has a jackpot to come
            if (visit < VisitsToJackpot && random.NextDouble() < ThreeGoddessesChance)
                return script + $"000{sign:X}" + WriteSeveral(3);
            if (visit > 1 && random.NextDouble() >= ReturnChance)
                return script + string.Concat(DrawSigns(3).Select(other => $"{other:X}"));
            var matches = Matches.Draw(random);
            int[] frames = [Zodiac.Goddess, matches > 0 ? sign : DrawOther(sign), matches > 1 ? sign : DrawOther(sign)];
            random.Shuffle(frames);
            script += string.Concat(frames.Append(sign).Select(shown => $"{shown:X}"));
        }
        Jackpot = Game07.Jackpot.Seven;
        return script + Script.Seven;
    }

    private string WriteSeveral(int count) =>
        Script.Several + string.Concat(DrawSigns(count).Select(sign => $"{sign:X}"));

    /// <summary>All different.</summary>
    private IEnumerable<int> DrawSigns(int count)
    {
        int[] signs = [.. Enumerable.Range(1, Zodiac.Signs)];
        random.Shuffle(signs);
        return signs.Take(count);
    }

    private int DrawSign() => random.Next(1, Zodiac.Signs + 1);

    private int DrawOther(int sign)
    {
        int other;
        do other = DrawSign();
        while (other == sign);
        return other;
    }

    /// <summary>The greater its multiplier, the rarer the light stops on a sign.</summary>
    private int DrawCheapSign()
    {
        int sign;
        do sign = DrawSign();
        while (random.NextDouble() * multipliers[sign] >= multipliers.Skip(1).Min());
        return sign;
    }
}
