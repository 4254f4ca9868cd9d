using System.Numerics;
using Games.Kit;

namespace Game86;

/// <summary>
/// A result, and its data in the <see cref="ResultMessages"/>:
/// <code>
/// [three reels][icons | unused], and if the length is above 4:
/// [three bits for each free spin, one for a banana, 2, low byte first][three reels for each free spin]
/// </code>
/// </summary>
/// <param name="m_AniFormat">The base spin, then the free spins.</param>
public sealed record GameData(long? Win, long playerMoney, GameAniFormat[] m_AniFormat) : RoundResult(Win)
{
    public const int FreeSpins = 5;

    private const int BaseLength = ReelStop.Reels + 1;

    public static GameData Read(byte[] payload, int totalBet)
    {
        var (money, win, data) = ResultMessages.ReadResult(payload);
        var hasFreeGames = ResultMessages.LengthOf(payload) > BaseLength;
        var free = Enumerable.Range(0, hasFreeGames ? FreeSpins : 0).Select(ReadFreeSpin);
        return new(win, money, [new(ReelStop.Unpack(data[..ReelStop.Reels]), totalBet), .. free])
        {
            HasFreeGames = hasFreeGames,
        };

        GameAniFormat ReadFreeSpin(int spin)
        {
            var bananas = (data[BaseLength] | data[BaseLength + 1] << 8) >> (spin * ReelStop.Reels) & 7;
            var reels = data.AsSpan(BaseLength + 2 + spin * ReelStop.Reels, ReelStop.Reels).ToArray();
            return new(ReelStop.Unpack(reels), totalBet, BitOperations.PopCount((uint)bananas));
        }
    }

    /// <summary>A step of a <see cref="Spin"/>: its bananas, and its reels.</summary>
    public static DealtRound Pack(GameAniFormat spin) =>
        new([(byte)spin.dkBanana, .. ReelStop.Pack(spin.Stops)], spin.ResultMoney);

    public static byte[] Write(long money, Spin spin)
    {
        var free = spin.Rounds.Skip(1).Select(round => round.Cells).ToArray();
        var bananas = free.Select((cells, i) => ((1 << cells[0]) - 1) << (i * ReelStop.Reels)).Sum();
        byte[] rest =
            free.Length == 0
                ? [0]
                : [0x10, (byte)bananas, (byte)(bananas >> 8), .. free.SelectMany(cells => cells[1..])];
        return ResultMessages.WriteResult(money, spin.Win, [.. spin.Rounds[0].Cells[1..], .. rest]);
    }

    /// <summary>An icon for each reel, or two; red sevens if too little is told.</summary>
    public static ReelStop[] ReadMachine(int[] board) =>
        board.Length switch
        {
            ReelStop.Reels => ReelStop.OnLine(board),
            >= 2 * ReelStop.Reels => ReelStop.FromPairs(board),
            _ => ReelStop.OnLine(1, 1, 1),
        };
}
