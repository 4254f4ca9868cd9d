using Games.Kit;

namespace Game22;

/// <summary>All that one bet has brought.</summary>
/// <param name="PlayerMoney_Server">After the round.</param>
/// <param name="Boards">Of the first game, down to the last that bursts.</param>
/// <param name="Bonuses">The second boards, one for each time that bonus cubes have opened it.</param>
public sealed record CubeData(
    long PlayerMoney_Server,
    long GameScore_Server,
    List<NormalBoard> Boards,
    List<BonusBoard>[] Bonuses
) : RoundResult(GameScore_Server)
{
    /// <summary>Plays a whole round.</summary>
    public static (List<NormalBoard> Boards, List<BonusBoard>[] Bonuses) Play(
        Supply<int> cubes,
        Supply<int> bonusCubes,
        Supply<HiddenMove> hidden,
        long betMoney,
        Func<bool> isOver
    )
    {
        var boards = NormalBoard.Play(cubes, betMoney, isOver);
        return (
            boards,
            [
                .. boards
                    .Where(board => board.BonusCubes.Length > 0)
                    .Select(_ => BonusBoard.Play(bonusCubes, hidden, betMoney)),
            ]
        );
    }
}
