/*
 * Fills a help page with a grid of twelve cells, each with a sign's picture, name and multiplier.
 */
using Engine;
using Games.Kit;

namespace Game07;

/// <summary>The help's page of the signs and their multipliers.</summary>
public static class SignPage
{
    private static readonly string[] Names =
    [
        "牡羊座",
        "金牛座",
        "雙子座",
        "巨蟹座",
        "獅子座",
        "處女座",
        "天秤座",
        "天蠍座",
        "射手座",
        "魔羯座",
        "水瓶座",
        "雙魚座",
    ];

    public static void AddTo(Node page, SlotScene kit)
    {
        // Signs beyond the end of Zodiac.Fixed show this range instead of a single multiplier.
        var free = $"×{Croupier.Multipliers.Min()}–{Croupier.Multipliers.Max()}";
        foreach (var (i, name) in Names.Index())
        {
            // Four columns and three rows centred on the page: sign 0 lands at (-333, 142), sign
            // 11 at (333, -142).
            var cell = page.AddNode(name, (i % 4 - 1.5f) * 222, (1 - i / 4) * 142);
            cell.AddSprite("panel_inset", 0, 0, 218, 138).InLivery("field");
            cell.AddSprite(SymbolNames.Of(i + 1), -52, 0, 100, 100, kit.Bundle);
            cell.AddLabel(name, 54, 20, 25, TextStyle.Outlined, 100);
            cell.AddLabel(i < Zodiac.Fixed.Count ? $"×{Zodiac.Fixed[i]}" : free, 54, -20, 27, TextStyle.Amount, 100);
        }
    }
}
