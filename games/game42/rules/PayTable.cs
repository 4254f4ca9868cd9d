using Games.Kit;

namespace Game42;

/// <summary>What a group pays: so much for each of its sweets.</summary>
public sealed class PayTable
{
    private static readonly List<int[]> Pays = Tables.Load<int>(42, "pays.txt");

    private readonly int column;

    private PayTable(int column) => this.column = column;

    public static PayTable Main { get; } = new(0);

    public static PayTable Bonus { get; } = new(1);

    public long getPay(long bet, int kind, int count) => Pays[kind][column] * count * bet / 100;
}
