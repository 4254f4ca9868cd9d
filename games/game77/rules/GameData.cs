using Engine;
using Games.Kit;
using static Game77.Ways;

namespace Game77;

/// <summary>
/// A spin as both sides count it, round after round. Its data are
/// <code>
/// [base rounds, 1][a record for each][free rounds, 1][a record for each]
/// </code>
/// where a record is the gold columns and the twenty cells, half a byte each.
/// </summary>
public sealed class GameData(int totalBet)
{
    /// <summary>One for each rock; the free rounds follow them.</summary>
    public const int BaseRounds = 3;

    private const int ROUND_PACKET_CONUT = 11;

    /// <summary>Heads a column whose rock is locked; its three open cells follow.</summary>
    private const int RockMarker = 9;

    private readonly List<RoundData> rounds = [];
    private int[] locked = [.. RockColumns];

    public static IReadOnlyList<int> RockColumns { get; } = [0, 2, 4];

    public IReadOnlyList<RoundData> Rounds => rounds;

    public long TotalMoney => rounds.Sum(round => round.Score);

    public int FreeGameCount => Math.Max(0, rounds.Count - BaseRounds);

    public bool HasComboMode => rounds.Count > 1 && rounds[0].IsUnlock;

    /// <summary>What the rounds that broke a rock have won.</summary>
    public long ComboTotalScore => rounds.Where(round => round.IsUnlock).Sum(round => round.Score);

    /// <summary>Bytes behind the last round are left alone.</summary>
    /// <exception cref="FormatException">The rounds don't fit the data, or hold what is no symbol or no column.</exception>
    public static GameData Read(byte[] data, int totalBet)
    {
        var (spin, at) = (new GameData(totalBet), 0);
        ReadRounds();
        ReadRounds();
        return spin.rounds.Count > 0 ? spin : throw new FormatException("There is no round");

        void ReadRounds()
        {
            if (at >= data.Length || at + data[at] * ROUND_PACKET_CONUT >= data.Length)
                throw new FormatException($"The rounds don't fit into {data.Length} bytes");
            for (int left = data[at++]; left > 0; left--)
            {
                var record = HalfBytes.Unpack(data[at..(at += ROUND_PACKET_CONUT)]);
                var cells = WithoutMarkers(record[2..], () => Maths.RandomInt(0, WildA));
                var gold = record[..(spin.rounds.Count < BaseRounds ? 1 : 2)];
                if (cells.Max() > WildA || gold.Max() >= Columns)
                    throw new FormatException($"Round {spin.rounds.Count} is no board");
                spin.Add(cells, gold);
            }
        }
    }

    /// <param name="hidden">Gives the cell under a rock, which is not told.</param>
    public static int[] WithoutMarkers(int[] cells, Func<int> hidden) =>
        [.. cells.Chunk(Rows).SelectMany(column => column[0] == RockMarker ? [.. column[1..], hidden()] : column)];

    /// <summary>Counts the next round. A rock that it breaks is gone for those after it.</summary>
    public RoundData Add(int[] cells, params int[] goldColumns)
    {
        var (isCombo, isFree) = (rounds.Count is > 0 and < BaseRounds, rounds.Count >= BaseRounds);
        int[] board = [.. cells];
        foreach (var column in locked)
            board[column * Rows + Rows - 1] = Covered;
        var wild = Array.FindAll(goldColumns, column => isCombo || board.AsSpan(column * Rows, Rows).Contains(WildA));
        for (var cell = 0; cell < CellCount; cell++)
            if (board[cell] != Covered && wild.Contains(cell / Rows))
                board[cell] = WildA;

        var ways = new Ways(board);
        var isUnlock = !isFree && wild.Length > 0 && ways.Longest > goldColumns[0];
        rounds.Add(
            new(cells, goldColumns, locked)
            {
                Score = (long)ways.Pay * (totalBet / 100),
                WildColumns = isCombo && !isUnlock ? [] : wild,
                IsUnlock = isUnlock,
                WinCells = ways.Cells,
            }
        );
        if (isUnlock)
            locked = Array.FindAll(locked, column => column != goldColumns[0]);
        return rounds[^1];
    }

    public byte[] Write() =>
        [
            (byte)(rounds.Count - FreeGameCount),
            .. rounds.Take(BaseRounds).SelectMany(PacketTrans),
            (byte)FreeGameCount,
            .. rounds.Skip(BaseRounds).SelectMany(PacketTrans),
        ];

    private static byte[] PacketTrans(RoundData round) =>
        [
            .. HalfBytes.Pack(round.GoldColumns),
            .. HalfBytes.Pack(
                round
                    .Cells.Chunk(Rows)
                    .SelectMany(
                        (cells, column) => round.RockColumns.Contains(column) ? [RockMarker, .. cells[..^1]] : cells
                    )
            ),
        ];
}
