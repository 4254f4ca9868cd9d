using Games.Kit;

namespace Game21;

/// <summary>
/// Deals boards, the totems that come to their centre, and hunts. The first step of a spin is its board; each further one
/// is a shot, or a pot that is won.
/// </summary>
public sealed class Croupier() : JackpotCroupier(PotTimes)
{
    /// <summary>What the pots for ten animals down to six start from, in times the total bet.</summary>
    public static readonly int[] PotTimes = [500, 150, 50, 20, 10];

    private const double TotemChance = 0.125;
    private const string PotsName = "totems";
    private const string PotDeal = "totem pot ";

    private static readonly Deck Icons = new(Tables.Load<int>(21, "icons.txt"), 1);

    /// <summary>What the client asks for when the totem has landed.</summary>
    private (int Number, TotemPots.Pot Pot)? grown;

    public override Protocol Protocol => Messages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>(NameFeats(PotTimes.Length, HasHunt))
        {
            ["ten shots"] = spin => RoundOf(spin).Hunt?.Shots.Length == HuntResult.MostShots,
            ["full board"] = spin => BoardOf(spin).g_bAllTheSame,
            ["dragons"] = spin => BoardOf(spin).g_bNeedShowDragon,
            ["totem 1"] = spin => BoardOf(spin).Totem == 0 && !HasHunt(spin),
            ["totem 2"] = spin => BoardOf(spin).Totem == 1 && !HasHunt(spin),
            ["totem 3"] = spin => BoardOf(spin).Totem == 2 && !HasHunt(spin),
            [PotDeal + 1] = spin => RoundOf(spin).TotemPot?.Number == 0,
            [PotDeal + 2] = spin => RoundOf(spin).TotemPot?.Number == 1,
            [PotDeal + 3] = spin => RoundOf(spin).TotemPot?.Number == 2,
        };

    public static byte[] Write(Spin spin, long[] killPots, long money) =>
        Messages.WriteResult(
            spin.TotalBet,
            killPots,
            money,
            spin.Rounds[0].Cells,
            spin.Rounds[0].Win,
            spin.Rounds.Skip(1).Select(ReadStep)
        );

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var frames = Array.ConvertAll(Icons.Draw(random, GameData.Frames), icon => (byte)icon);
        if (random.NextDouble() < TotemChance)
            frames[GameData.Centre] += (byte)(10 * random.Next(1, GameData.Totems + 1));
        var board = Pays.Judge(frames);
        List<DealtRound> steps = [new(frames, (long)Pays.OfBoard(board) * totalBet / Pays.BetParts)];
        if (board.g_bHasBonus)
        {
            Shot[] shots = [.. HuntDealer.Deal(random, totalBet)];
            steps.AddRange(shots.Select(shot => WriteStep(Messages.Shot(shot))));
            if (HuntResult.PotFor(shots.Count(shot => shot.IsHit)) is { } pot)
                steps.Add(Jackpot(pot, totalBet));
        }
        return new(totalBet, steps);
    }

    /// <summary>It takes many totems to fill a pot. Who asks for a full one gets it with the next totem, as it stands.</summary>
    public override Spin Draw(Random random, int totalBet, string deal)
    {
        if (!deal.StartsWith(PotDeal, StringComparison.Ordinal) || !Feats.ContainsKey(deal))
            return base.Draw(random, totalBet, deal);
        var number = deal[^1] - '1';
        return AddPot(base.Draw(random, totalBet, $"totem {number + 1}"), number, TotemPots.Growth(totalBet));
    }

    public override void Received(byte[] payload)
    {
        base.Received(payload);
        if (payload is not [Messages.UpdateBonusPacket] || grown is not var (number, pot))
            return;
        grown = null;
        Seat.Send(Messages.WriteGrowth(number, pot.Value));
        Seat.Send(Messages.WritePot(number, pot));
    }

    protected override byte[] WriteResult(Spin spin) => Write(spin, Pools, Money);

    protected override byte[] WriteMachine(Spin? unfinished) =>
        Messages.WriteMachine(DrawPlain().Rounds[0].Cells, RecallPots(), Pools);

    /// <summary>A pot that is full beside a hunt waits for the next spin: a client shows only one of both.</summary>
    protected override Spin Complete(Spin spin)
    {
        var pots = RecallPots();
        grown = null;
        if (BoardOf(spin).Totem is { } fed)
        {
            pots = pots.Feed(fed, spin.TotalBet);
            grown = (fed, pots.All[fed]);
        }
        if (!HasHunt(spin) && (RoundOf(spin).TotemPot?.Number ?? pots.FindFull()) is { } full)
        {
            spin = AddPot(spin with { Rounds = [spin.Rounds[0]] }, full, pots.All[full].Value);
            pots = pots.Empty(full);
        }
        Seat.Keep(PotsName, pots);
        return base.Complete(spin);
    }

    private TotemPots RecallPots() => Seat.Recall<TotemPots>(PotsName) ?? TotemPots.None;

    private static GameData BoardOf(Spin spin) => Pays.Judge(spin.Rounds[0].Cells);

    private static bool HasHunt(Spin spin) => BoardOf(spin).g_bHasBonus;

    private static Round RoundOf(Spin spin) => Messages.ReadResult(Write(spin, new long[PotTimes.Length], money: 0));

    private static Spin AddPot(Spin spin, int number, long win) =>
        spin with
        {
            Rounds = [.. spin.Rounds, WriteStep(Messages.TotemPot(number, win))],
            Features = [win],
        };

    /// <summary>Two bytes, since a single one is a <see cref="JackpotCroupier.Jackpot"/>.</summary>
    private static DealtRound WriteStep(SpecialBonusInfo special) => new([0, (byte)special.type], special.bonus);

    private static SpecialBonusInfo ReadStep(DealtRound step) =>
        step.Cells is [var pot] ? Messages.KillPot(pot, step.Win) : new(step.Cells[1], step.Win);
}
