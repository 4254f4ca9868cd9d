/*
 * Hangs a small wall of tags, one for each index below Counters.Count, with a line beneath for the
 * rounds since plates were last emptied. The constructor lays everything out once, and Show then
 * only rewrites the texts.
 */
using Engine;
using Games.Kit;

namespace Game20;

/// <summary>Wooden tags on the wall: how many rounds have emptied plates once, twice, and so on.</summary>
public sealed class RoundTags
{
    private const int Columns = 3;
    private const int Width = 100;
    private const int Height = 54;

    private readonly Label m_txtUnforfillRounds;
    private readonly Label[] m_aryRounds;

    public RoundTags(SlotScene kit, float x, float y)
    {
        var wall = kit.Home.Node.AddNode("Tags", x, y);
        m_aryRounds = [.. Enumerable.Range(0, Counters.Count).Select(number => AddTag(kit, wall, number))];
        m_txtUnforfillRounds = wall.AddLabel("", 0, -66, 20, TextStyle.Outlined, 290);
    }

    public void Show(Counters counters)
    {
        m_txtUnforfillRounds.Text = $"距離上次清盤 {counters.Unfulfilled} 局";
        foreach (var (label, count) in m_aryRounds.Zip(counters.Reached))
            label.Text = $"{count}";
    }

    private static Label AddTag(SlotScene kit, Node wall, int number)
    {
        var (column, row) = (number % Columns, number / Columns);
        // Subtracting 1 centres the three columns at -100, 0 and 100. Tag 4 falls in column 1, row
        // 1, so it hangs at x 0, y (0.5 - 1) * 54 + 10 = -17.
        var tag = wall.AddSprite("tag", (column - 1) * Width, (0.5f - row) * Height + 10, atlas: kit.Bundle).Node;
        tag.AddLabel($"{number + 1}連", -23, 0, 23, TextStyle.Outlined, 46);
        return tag.AddLabel("0", 22, 0, 25, TextStyle.Gold, 38);
    }
}
