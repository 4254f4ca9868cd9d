using Games.Kit;

namespace Game59;

/// <summary>Deals the board, and for three icons of a feature the free games or the baseball game; there may be both.</summary>
public sealed class Croupier : SlotCroupier
{
    /// <summary>Their number is sent in a byte, and the sign has room for two figures.</summary>
    private const int MostFreeGames = 99;

    private static readonly List<int[]> Weights = Tables.Load<int>(59, "decks.txt");
    private static readonly Deck[] Reels =
    [
        .. Enumerable.Range(1, Ballpark.Columns).Select(column => new Deck(Weights, column)),
    ];

    /// <summary>Of the three reels between the walls of wilds.</summary>
    private static readonly Deck[] FreeReels =
    [
        .. Enumerable.Range(Ballpark.Columns + 1, 3).Select(column => new Deck(Weights, column)),
    ];

    /// <summary>Of one cell, two neighbours or four of them.</summary>
    private static readonly Deck Fireballs = Deck.Of([
        .. Enumerable
            .Range(0, Fireball.Count)
            .Select(code =>
                Fireball.CellsOf(Fireball.KeyOf(code)).Length is 1 ? 6
                : Fireball.CellsOf(Fireball.KeyOf(code)).Length is 2 ? 3
                : 1
            ),
    ]);

    /// <summary>
    /// What becomes of a batter, see <see cref="PitchCodes"/>. A strikeout is rare: it takes three pitches to bring nothing.
    /// </summary>
    private static readonly Deck Batters = Deck.Of(8, 4, 2, 9, 2, 73);

    /// <summary>A longer game would tire, and so would more batters in a row who are out.</summary>
    private const int MostBatters = 24;
    private const int MostOutsInRow = 4;

    public override Protocol Protocol => Messages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["free games"] = spin => Read(spin).HasFreeGames,
            ["more free games"] = spin => Array.Exists(Read(spin).FreeGames, game => game.AddedSpins > 0),
            ["bonus game"] = spin => Read(spin).HasBonus,
            ["home run"] = spin => Array.Exists(Read(spin).Bonus, IsHomeRun),
            ["grand slam"] = spin =>
                Array.Exists(Read(spin).Bonus, pitch => IsHomeRun(pitch) && pitch.m_listRummerData.Length == 4),
            ["third inning"] = spin => Read(spin).Bonus is [.., { Inning: >= 3 }],
            ["fifth inning"] = spin => Read(spin).Bonus is [.., { Inning: >= 5 }],
            ["bonus and free games"] = spin => Read(spin) is { HasBonus: true, HasFreeGames: true },
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        int[] board =
        [
            .. Enumerable.Range(0, Ballpark.Cells).Select(cell => (int)Reels[cell / Ballpark.Rows].Draw(random)),
        ];
        var free = DealFreeGames(random, Ballpark.GetFreeGameTimes(board), totalBet);
        var hasBonus = board.Count(icon => icon == Ballpark.Bonus) >= Ballpark.IconsForFeature;
        var bonus = hasBonus ? DealBonus(random, totalBet) : new(Messages.WriteBonus([]), 0);
        var main = Game59JudgeLines.JudgeCommonLine(board, totalBet).m_lSingleMissionWinScore;
        return new(totalBet, [new(Messages.WriteBoard(board), main), free, bonus])
        {
            Features = Spin.Tally(Ballpark.GetFreeGameTimes(board) > 0 ? [free] : [], hasBonus ? [bonus] : []),
        };
    }

    protected override byte[] WriteMachine(Spin? unfinished) =>
        Messages.WriteMachine(Read(DrawPlain()).m_aryMainResult);

    private static bool IsHomeRun(BonusGameMission pitch) => pitch.m_currentBonusMode == RoundMode.HomeRun;

    private static GameData Read(Spin spin) =>
        Messages.ReadResult(Messages.Protocol.WriteResult(0, spin), spin.TotalBet, new Random(0));

    private static DealtRound DealFreeGames(Random random, int count, int totalBet)
    {
        var spins = new List<(int[] Icons, int Fireball)>();
        var win = 0L;
        while (spins.Count < count)
        {
            int[] icons = [.. FreeReels.SelectMany(reel => reel.Draw(random, Ballpark.Rows))];
            var fireball = Fireballs.Draw(random);
            var game = new FreeGameMission(icons, Fireball.KeyOf(fireball), totalBet);
            if (count + game.AddedSpins > MostFreeGames)
                continue;
            spins.Add((icons, fireball));
            win += game.m_lFreeGameWinMoney;
            count += game.AddedSpins;
        }
        return new(Messages.WriteFreeGames(spins), win);
    }

    /// <summary>Somebody scores in the first inning, so that there is a second, and nobody waits long for the next hit.</summary>
    private static DealtRound DealBonus(Random random, int totalBet)
    {
        while (true)
        {
            var (innings, win) = PlayBaseball(random, totalBet);
            int[] batters = [.. innings.SelectMany(codes => codes)];
            if (innings.Count > 1 && batters.Length <= MostBatters && LongestWait(batters) <= MostOutsInRow)
                return new(Messages.WriteBonus(innings), win);
        }
    }

    private static int LongestWait(int[] batters)
    {
        var (longest, outs) = (0, 0);
        foreach (var code in batters)
            longest = Math.Max(longest, outs = code < PitchCodes.StrikeOut ? 0 : outs + 1);
        return longest;
    }

    /// <summary>Sends batters to the plate until an inning ends without a run.</summary>
    private static (List<int[]> Innings, long Win) PlayBaseball(Random random, int totalBet)
    {
        var game = new Baseball(totalBet);
        var innings = new List<int[]>();
        var win = 0L;
        BonusGameMission last;
        do
        {
            var codes = new List<int>();
            do
            {
                codes.Add(Batters.Draw(random));
                last = Array.ConvertAll(PitchCodes.ModesOf(codes[^1]), game.Play)[^1];
                win += last.Money;
            } while (!last.EndsInning);
            innings.Add([.. codes]);
        } while (!last.EndsGame);
        return (innings, win);
    }
}
