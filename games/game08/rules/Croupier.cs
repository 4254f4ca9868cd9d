using Games.Kit;

namespace Game08;

/// <summary>
/// Draws what a round wins, and then a board that wins just that. The steps of a spin are the pieces of the result's text.
/// </summary>
public sealed class Croupier() : JackpotCroupier(JackpotTimes)
{
    public static readonly int[] JackpotTimes = [1000, 200, 100];

    private const string HighestLevel = "highest level";
    private const double FireChance = 0.012;
    private const double BonusGoesOn = 0.72;
    private const int MostBonusRounds = 30;

    private static readonly List<int[]> Outcomes = Tables.Load<int>(8, "outcomes.txt");
    private static readonly Deck Spins = new(Outcomes, 1);
    private static readonly Deck Wins = new(Outcomes, 2);
    private static readonly Deck Fillers = new(Outcomes, 3);

    public override Protocol Protocol => Messages.Protocol;

    /// <summary>The least win is three times the bet.</summary>
    public override IReadOnlyCollection<string> Deals => [.. base.Deals.Except(["small win"])];

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        Enumerable
            .Range(1, Messages.LastFight)
            .ToDictionary(fight => $"fight {fight}", fight => (Func<Spin, bool>)(spin => KindOf(spin) == fight))
            .Concat(NameFeats(Rules.Jackpots, spin => KindOf(spin) == Messages.Bonus))
            .ToDictionary();

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var icon = Spins.Draw(random);
        if (Rules.IsJackpot(icon))
            return new(totalBet, [Round(icon, Messages.NoShow), Jackpot(icon - 1, totalBet)]) { Features = [] };
        if (icon == Rules.Cloud)
        {
            List<DealtRound> rounds = [Round(icon, Messages.Bonus)];
            do rounds.Add(Round(Wins.Draw(random)));
            while (rounds.Count < MostBonusRounds && random.NextDouble() < BonusGoesOn);
            return new(totalBet, [.. rounds, Round(0)]);
        }
        if (random.NextDouble() >= FireChance)
            return new(totalBet, [Round(icon, FightFor(icon, random))]);

        // the fire stays on a cell of the line that the next round will win
        var next = Round(Wins.Draw(random));
        var line = Rules.Lines[Rules.GetWinLine([.. next.Cells]).Line - 1];
        var fire = (byte)(line[random.Next(line.Length)] + 1);
        return new(totalBet, [Round(icon, Messages.FireFight), new([0, fire, 0], 0), next]);

        DealtRound Round(int winner, params byte[] kind) =>
            new([.. kind, .. DealBoard(winner, random)], Rules.TimesOf(winner) * totalBet);
    }

    protected override Spin Complete(Spin spin)
    {
        var level = (byte)(spin.Rounds.Count - 1);
        if (KindOf(spin) == Messages.Bonus && level > Seat.Recall<byte>(HighestLevel))
            Seat.Keep(HighestLevel, level);
        return base.Complete(spin);
    }

    protected override byte[] WriteResult(Spin spin) =>
        Messages.WriteResult(
            Pools,
            spin.Win,
            Money,
            Seat.Recall<byte>(HighestLevel),
            BoardsOf(spin).SelectMany(step => step.Cells)
        );

    protected override byte[] WriteMachine(Spin? unfinished) =>
        Messages.WriteMachine(Pools[0], Seat.Recall<byte>(HighestLevel));

    private static int KindOf(Spin spin) => spin.Rounds[0].Cells[0];

    /// <summary>A fighter comes for his own line, and any of them for half of the lesser ones.</summary>
    private static byte FightFor(int icon, Random random) =>
        (byte)(
            icon switch
            {
                4 => random.Next(2, 5),
                5 => 8,
                6 => random.Next(5, 8),
                7 => random.Next(9, 12),
                8 => random.Next(12, 14),
                9 or 10 when random.Next(2) == 0 => random.Next(2, 14),
                _ => Messages.NoShow,
            }
        );

    /// <summary>A board with one line of the winner and no other; with none for 0.</summary>
    private static byte[] DealBoard(int winner, Random random)
    {
        var board = new byte[Rules.Cells];
        do
        {
            for (var cell = 0; cell < board.Length; cell++)
                board[cell] = Fillers.Draw(random);
            foreach (var cell in winner == 0 ? [] : Rules.Lines[random.Next(Rules.Lines.Length)])
                board[cell] = (byte)winner;
        } while (Rules.Lines.Count(line => line.All(cell => board[cell] == board[line[0]])) != Math.Sign(winner));
        return board;
    }
}
