using Engine;
using Games.Kit;

namespace Game33;

/// <summary>The diving bell, whose plaque counts the rounds since a mermaid was met, and tells how long it took before.</summary>
public sealed class HistoryBell
{
    private const int Earlier = 6;
    private const float X = 490;

    private readonly Label caption;
    private readonly Label count;
    private readonly Label[] m_txtHistoryBonus;
    private int[] m_nHistoryBonusCount = new int[1 + Earlier];

    public HistoryBell(SlotScene kit)
    {
        // a high window shows more of its chain
        for (var link = 0; link < 5; link++)
            kit.Ground.AddSprite("links", X, 572 + 56 * link, atlas: kit.Bundle);
        kit.Ground.AddSprite("bell", X, 348, atlas: kit.Bundle);
        kit.Ground.AddLight("glow", X, 302, 150, "#ffd88a80").Breathing(0.6f, 2);
        foreach (var side in (int[])[-1, 1])
            kit.Ground.AddSprite("links", X + side * 80, 190, atlas: kit.Bundle);
        var plaque = kit.Ground.AddSprite("field", X, 130, 226, 80, kit.Bundle).Node;
        caption = plaque.AddLabel("", -46, 14, 19, TextStyle.Outlined, 120);
        count = plaque.AddLabel("", 58, 14, 30, TextStyle.Gold, 90);
        m_txtHistoryBonus =
        [
            .. Enumerable
                .Range(0, Earlier)
                .Select(place =>
                    plaque.AddLabel("", (place - (Earlier - 1) / 2f) * 34, -20, 16, TextStyle.Outlined, 33)
                ),
        ];
    }

    /// <param name="counts">The rounds since the last mermaid, then those before each earlier one.</param>
    public void Show(int[] counts)
    {
        m_nHistoryBonusCount = counts;
        (caption.Text, count.Text) = ("距上次人魚", $"{counts[0]}");
        for (var place = 0; place < Earlier; place++)
            m_txtHistoryBonus[place].Text = $"{counts[place + 1]}";
    }

    /// <summary>A round has gone by without a mermaid.</summary>
    public void Count() => Show([m_nHistoryBonusCount[0] + 1, .. m_nHistoryBonusCount[1..]]);

    public void ShowRun(int run, int runs) => (caption.Text, count.Text) = ("人魚回合", $"{run}/{runs}");
}
