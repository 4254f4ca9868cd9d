using Communication;
using Games.Kit;

namespace MultiplyingWilds;

/// <summary>
/// A result: the paid board, and those of all its free spins. The messages, with a byte for each cell:
/// <code>
/// result   [20][money, 6][win, 6][boards]
/// machine  [111][unused, 4][board]
/// </code>
/// </summary>
/// <param name="PlayerMoney_Server">After the whole result.</param>
public sealed record GameData(long PlayerMoney_Server, long GameScore_Server, RoundData[] m_RoundDataList)
    : RoundResult(GameScore_Server)
{
    private const int BoardAt = 5;

    /// <exception cref="FormatException">It holds no whole boards.</exception>
    public static GameData Read(byte[] payload, int totalBet)
    {
        var (win, boards) = BoardMessages.ReadResult(payload, RoundData.CellCount);
        var unit = totalBet / BoardMessages.Protocol.BetUnit;
        var money = new 封包解析(payload, 1).Get_Long(6);
        return new(money, win, Array.ConvertAll(boards, board => new RoundData([.. board], unit)))
        {
            HasFreeGames = boards.Length > 1,
        };
    }

    public static byte[] WriteMachine(byte[] board) => [Heads.Machine, 0, 0, 0, 0, .. board];

    public static int[] ReadMachine(byte[] payload) => [.. payload.AsSpan(BoardAt, RoundData.CellCount)];
}
