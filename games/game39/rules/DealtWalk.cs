using Games.Kit;

namespace Game39;

/// <summary>Draws a walk, and notes what it asks for. It ends with the last heart.</summary>
public sealed class DealtWalk : IMarySource
{
    /// <summary>A walk that goes on for longer is dealt anew.</summary>
    private const int MostLandings = 9;

    /// <summary>The greatest prize of the clocks, times the total bet.</summary>
    private const int BestClocks = 20;

    /// <summary>One for the way to the princess, and one for her.</summary>
    private const int HeartsToFree = 2;

    private static readonly Deck CoinWorths = Deck.Of(0, 4, 6, 6, 4, 3, 2, 1, 1, 0, 1);
    private static readonly Deck SpinWorths = Deck.Of(0, 2, 3, 3, 1);

    /// <summary>How often each place is landed on, against the others in reach.</summary>
    private static readonly int[] Appeal = [3, 5, 3, 4, 3, 3, 3, 2, 5, 5, 4, 3, 4, 5];

    /// <summary>From each place, the ways of one to ten steps.</summary>
    private static readonly Deck[] Ways =
    [
        .. Enumerable
            .Range(0, MaryWalk.Places)
            .Select(from =>
                Deck.Of([.. Enumerable.Range(1, 10).Select(steps => Appeal[(from + steps) % MaryWalk.Places])])
            ),
    ];

    private readonly Random random;
    private readonly MaryWalk rules;
    private int place;

    private DealtWalk(Random random)
    {
        (this.random, rules) = (random, new(this));
        while (rules.energyTotal > 0 && Notes.Steps.Count < MostLandings)
        {
            int steps;
            do steps = Ways[place].Draw(random) + 1;
            while (Disappoints((place + steps) % MaryWalk.Places));
            Notes.Steps.Add(steps);
            place = (place + steps) % MaryWalk.Places;
            Turns.AddRange(rules.Land(steps));
        }
    }

    public MaryGameGameData Notes { get; } = new();

    public List<MaryTurn> Turns { get; } = [];

    public static DealtWalk Deal(Random random)
    {
        DealtWalk walk;
        do walk = new(random);
        while (walk.rules.energyTotal > 0);
        return walk;
    }

    /// <summary>
    /// Whether a landing there would break a promise. Nobody is led to the princess without the hearts to free her, or to the
    /// captain, who calls for her rescue, if he would have too few left for it. And the fairy, one place behind, finds the
    /// prize she has announced.
    /// </summary>
    private bool Disappoints(int next)
    {
        if (Turns is not [.., var last])
            return false;
        var fairyAt = (next + MaryWalk.Places - 1) % MaryWalk.Places;
        var comesInVain = last.PrincessAt is { } princess
            ? next == princess && rules.energyTotal < HeartsToFree
            : next == MaryWalk.CaptainPlace && rules.energyTotal - 1 < HeartsToFree;
        return comesInVain
            || (last.Event == IconEventMode.Icon13_1 && !MaryWalk.IsBonus(fairyAt) && !MaryWalk.IsSpin(fairyAt));
    }

    int[] IMarySource.GetRoundIconNumData()
    {
        Notes.princessStopIndex.Add(MaryGameGameData.NoPrincess);
        return Note(
            Notes.roundIconNumData,
            [
                .. Enumerable
                    .Range(0, MaryWalk.Places)
                    .Select(at =>
                        MaryWalk.IsBonus(at) ? CoinWorths.Draw(random)
                        : MaryWalk.IsSpin(at) ? SpinWorths.Draw(random)
                        : 0
                    ),
            ]
        );
    }

    int IMarySource.GetAddEnergy() => Note(Notes.addEnergy, place == 12 ? random.Next(0, 3) : random.Next(1, 3));

    int IMarySource.GetPrincessStopIndex() => Notes.princessStopIndex[^1] = random.Next(2) == 0 ? 1 : 8;

    int IMarySource.GetFSValue() => Note(Notes.addFS, random.Next(3, 6));

    bool IMarySource.GetIsGenius() => Note(Notes.isFairy, random.Next(3) > 0);

    MiniGameMission IMarySource.GetMiniGameData()
    {
        MiniGameMission clocks;
        do clocks = new(random.Next(1, 11), random.Next(1, 11), random.Next(2));
        while (clocks.Rate > BestClocks);
        return Note(Notes.miniGameMission, clocks);
    }

    private static T Note<T>(List<T> notes, T value)
    {
        notes.Add(value);
        return value;
    }
}
