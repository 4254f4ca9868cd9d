/*
 * Draws both boards from weighted decks, scatters feature icons over the main one, and packs the
 * outcome as rounds of message bytes with their wins. The boards make the first round; a feature
 * adds a second, dealt by Pasture or Contest. The feats and the machine's first boards are read
 * back from a written message through Read.
 */
using Games.Kit;

namespace Game60;

/// <summary>Deals both boards, and for three icons of a feature the escape or the eating contest.</summary>
public sealed class Croupier : SlotCroupier
{
    /// <summary>That a column shows such an icon.</summary>
    private const double FreeChance = 0.088;
    private const double BonusChance = 0.085;

    /// <summary>Of the board's symbols, the wild included.</summary>
    private static readonly Deck Symbols = Deck.Of(12, 12, 12, 12, 12, 12, 12, 12, 5);

    /// <summary>
    /// Weights by distance from the golden apple, 43 in all, so the apple itself comes 3 times in
    /// 43.
    /// </summary>
    private static readonly Deck Foods = Deck.Of(3, 10, 10, 10, 10);

    public override Protocol Protocol => Messages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["food lines"] = spin => !spin.HasFeature && Read(spin).Main.m_iRate >= 8,
            ["free games"] = spin => Read(spin).HasFreeGames,
            ["farmer's wife"] = spin => Array.Exists(Read(spin).FreeGames, round => round.FemaleAt != null),
            ["bonus game"] = spin => Read(spin).HasBonus,
            ["nap"] = spin => Read(spin).Bonus is { } contest && Array.Exists(contest.Dramas, Contest.HasNap),
            ["all scores"] = spin => Read(spin).Bonus?.WheelID == Contest.AllScores,
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var board = Symbols.Draw(random, Farm.Cells).Select(icon => (int)icon).ToArray();
        var food = Foods.Draw(random, Farm.FoodCells).Select(icon => Farm.GoldenApple + icon).ToArray();
        // never both features at once
        var hasFree = Scatter(random, board, Farm.Free, FreeChance) >= Farm.IconsForFeature;
        // With the escape won, no plate is scattered at all. Otherwise a plate may replace a free
        // icon, which takes no feature away, as there were too few.
        var hasBonus = !hasFree && Scatter(random, board, Farm.Bonus, BonusChance) >= Farm.IconsForFeature;
        // Judged only after both scatters, since their icons replace symbols that could have made
        // a line.
        List<DealtRound> rounds =
        [
            new(Messages.WriteBoards(board, food), Game60JudgeLines.JudgeLine(board, food, totalBet).Win),
        ];
        if (hasFree)
            rounds.Add(Pasture.Deal(random, totalBet));
        else if (hasBonus)
            rounds.Add(Contest.Deal(random, totalBet));
        return new(totalBet, rounds);
    }

    protected override byte[] WriteResult(Spin spin) => Messages.WriteResult(Money, spin);

    protected override byte[] WriteMachine(Spin? unfinished) =>
        Read(DrawPlain()) is var first ? Messages.WriteMachine(first.Board, first.Food) : [];

    /// <summary>
    /// Money is written as 0 because only the round is wanted here.
    /// </summary>
    private static Round Read(Spin spin) => Messages.ReadResult(Messages.WriteResult(0, spin), spin.TotalBet);

    /// <summary>Puts such an icon into some of the columns, and tells into how many.</summary>
    private static int Scatter(Random random, int[] board, int icon, double chance)
    {
        var count = 0;
        for (var column = 0; column < Farm.Columns; column++)
        {
            if (random.NextDouble() >= chance)
                continue;
            // Cells run column by column: row 1 of column 2 is cell 2 * Farm.Rows + 1.
            board[column * Farm.Rows + random.Next(Farm.Rows)] = icon;
            count++;
        }
        return count;
    }
}
