/*
 * Makes up spin results locally, in the message form that GameMain reads. Create deals a spin
 * through GameData.Deal, which gets its boards from CreateSlotGame, and writes it out as a result
 * message. The TestMode decides between fixed boards and random ones.
 */
using Games.Kit;
using static Game78.Icon;

namespace Game78;

public enum TestMode
{
    FixedLoss = -1,
    Random = 1,
    NoFreeGame = 2,
    FreeGame = 3,
    FixedFreeGame = 5,
}

/// <summary>Plays the server while the scene runs by itself. Every icon that a round can have is as likely as any other.</summary>
public sealed class CreateDATA(Random random)
{
    private static readonly Icon[] FreeIcons = Enum.GetValues<Icon>()[..(int)貓頭鷹];
    /// <summary>
    /// The owl must stay last: WithFewOwls draws from all entries but the last to get an icon that
    /// is no owl.
    /// </summary>
    private static readonly Icon[] BaseIcons = [.. FreeIcons[..(int)閃電嘎嘎X3], 貓頭鷹];
    private static readonly Icon[] Loss = Board(1, 4, 1, 4, 3, 0, 1, 6, 3);
    private static readonly Icon[] Owls = Board(11, 4, 1, 4, 11, 0, 1, 2, 11);
    private static readonly Icon[] Storm = Board(5, 4, 6, 3, 10, 2, 5, 1, 8);

    /// <returns>The message of the result.</returns>
    public byte[] Create(TestMode mode, int totalBet)
    {
        GameData spin;
        // FreeGame has no arm of its own in CreateSlotGame: it deals at random, again and again,
        // until a spin has more than one round.
        do spin = GameData.Deal(isBase => CreateSlotGame(mode, isBase), totalBet);
        while (mode == TestMode.FreeGame && spin.AllRound.Length == 1);
        return ResultMessages.WriteResult(0, spin.TotalMoney, spin.Write());
    }

    private static Icon[] Board(params int[] icons) => Array.ConvertAll(icons, icon => (Icon)icon);

    private Icon[] CreateSlotGame(TestMode mode, bool isBase) =>
        mode switch
        {
            TestMode.FixedLoss => Loss,
            TestMode.FixedFreeGame => isBase ? Owls : Storm,
            TestMode.NoFreeGame => WithFewOwls(random.GetItems(BaseIcons, Round.CellCount)),
            _ => random.GetItems(isBase ? BaseIcons : FreeIcons, Round.CellCount),
        };

    private Icon[] WithFewOwls(Icon[] cells)
    {
        var owls = 0;
        // With a limit of 3, two owls stay and later ones are replaced in place. The count rises
        // just for owls, since && stops before it otherwise.
        foreach (ref var cell in cells.AsSpan())
            if (cell == 貓頭鷹 && ++owls >= Round.OwlsForFreeGame)
                cell = BaseIcons[random.Next(BaseIcons.Length - 1)];
        return cells;
    }
}
