using Games.Kit;

namespace Game23;

/// <summary>One board, of the paid spin or of a free game, and what it wins.</summary>
public sealed class SlotRoundData(int[] icons)
{
    public int[] Icons => icons;

    public LineData[] Lines { get; } = PayLines.Find(icons);

    public int FreeGames { get; } = icons.Count(icon => icon == Game23.Icons.Free);

    public bool OpensWheel { get; } = icons.Count(icon => icon == Game23.Icons.Bonus) >= Game23.Icons.BonusNeeded;

    /// <summary>Each line is rounded down by itself.</summary>
    public long WinOf(int totalBet) => Lines.Sum(line => (long)line.g_fLineScore * totalBet / 100);
}
