using System.Numerics;
using Engine;

namespace Game27;

/// <summary>An amount as a pile of chips, the largest at the bottom. Its sprites are kept for the next amount.</summary>
/// <param name="isWide">A tall pile is parted into two or three.</param>
public sealed class ChipStack(Node node, ChipStack.Layout layout, bool isWide)
{
    public static readonly Layout OnTable = new(Width: 36, Rise: 4, Column: 10, Two: 19, Three: 38);
    public static readonly Layout OnPage = new(Width: 62, Rise: 6, Column: 5, Two: 32, Three: 62);

    private readonly List<Sprite> m_sprChips = [];

    public Node Node => node;

    /// <summary>From the bottom upwards.</summary>
    public IEnumerable<Sprite> Shown => m_sprChips.Where(chip => chip.Alpha > 0);

    public void setChip(long amount)
    {
        var order = Game27Main.Chips.Split(amount).ToArray();
        while (m_sprChips.Count < order.Length)
            m_sprChips.Add(node.AddSprite("c1", 0, 0, layout.Width, layout.Width * 25 / 32, Scene.Art));
        foreach (var (i, chip) in m_sprChips.Index())
        {
            chip.Alpha = i < order.Length ? 1 : 0;
            if (i < order.Length)
                (chip.SpriteName, chip.Node.LocalPosition) = (
                    Game27Main.Chips.SpriteOf(order[i]),
                    PlaceOf(i, order.Length)
                );
        }
    }

    /// <summary>In the scene, where one more chip would lie.</summary>
    public Vector3 getLastChipPos() =>
        node.ToWorld(Shown.LastOrDefault()?.Node.LocalPosition + new Vector3(0, layout.Rise, 0) ?? default);

    private Vector3 PlaceOf(int chip, int count)
    {
        if (!isWide || count <= layout.Column)
            return new(0, layout.Rise * chip, 0);
        var (column, level) = Math.DivRem(chip, layout.Column);
        var x = count <= 2 * layout.Column ? (2 * column - 1) * layout.Two : (Math.Min(column, 2) - 1) * layout.Three;
        return new(x, layout.Rise * level, 0);
    }

    /// <param name="Column">The chips in each pile of a wide stack.</param>
    /// <param name="Two">How far from the middle two piles stand.</param>
    /// <param name="Three">And the outer ones of three.</param>
    public sealed record Layout(int Width, int Rise, int Column, int Two, int Three);
}
