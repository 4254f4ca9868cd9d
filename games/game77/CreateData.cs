using Games.Kit;
using static Game77.Ways;

namespace Game77;

/// <summary>Plays the server while the scene runs by itself: makes spins that break as many rocks as it is told.</summary>
public sealed class CreateData(Random random)
{
    private int m_iGoldWildIdx = -1;

    /// <param name="freeGameLevel">The rocks that break; after all three come the free rounds.</param>
    /// <returns>The message of the result.</returns>
    public byte[] Create(int freeGameLevel, int totalBet, int freeGameCount)
    {
        var spin = new GameData(totalBet);
        var order = GoldOrder.OfRocks(random, m_iGoldWildIdx);
        m_iGoldWildIdx = order[0];
        foreach (var (round, gold) in order.Take(freeGameLevel + 1).Index())
        {
            var cells = DrawCells();
            if (round < freeGameLevel)
                MakeBreak(cells, gold);
            else
                KeepRock(cells, gold, round);
            spin.Add(cells, gold);
        }
        while (freeGameLevel == GameData.BaseRounds && spin.FreeGameCount < freeGameCount)
            spin.Add(DrawCells(), GoldOrder.OfFreeRound(random, spin.Rounds[^1]));
        return ResultMessages.WriteResult(Lobby.BasicInfo.Money, spin.TotalMoney, spin.Write());
    }

    private static Span<int> Column(int[] cells, int column) => cells.AsSpan(column * Rows, Rows);

    private int[] DrawCells() => [.. Enumerable.Range(0, CellCount).Select(_ => random.Next(WildA + 1))];

    /// <summary>Lays a wild into the gold column, and a way that reaches it.</summary>
    private void MakeBreak(int[] cells, int gold)
    {
        var symbol = random.Next(WildA);
        for (var column = 0; column <= Math.Max(gold, 2); column++)
            Column(cells, column)[random.Next(Rows - 1)] = column == gold ? WildA : symbol;
    }

    private void KeepRock(int[] cells, int gold, int round)
    {
        if (gold == 4)
            SetNoAwardData(cells, removeColumn: 2, randomColumn: 3);
        else if (round == 0)
            Column(cells, gold).Replace(WildA, random.Next(WildA));
        else
            SetNoAwardData(cells, removeColumn: 1, randomColumn: 2 - gold);
    }

    /// <summary>Leaves two neighbouring columns no wild and no symbol in common.</summary>
    private void SetNoAwardData(int[] cells, int removeColumn, int randomColumn)
    {
        foreach (ref var cell in Column(cells, removeColumn))
            cell = cell == WildA ? random.Next(WildA) : cell;
        int[] candidates = [.. Enumerable.Range(0, WildA).Except(Column(cells, removeColumn).ToArray())];
        random.GetItems(candidates, Column(cells, randomColumn));
    }
}
