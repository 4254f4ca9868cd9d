using Engine;
using Games.Kit;
using Utility;
using STATE = Game24.GSpriteAniCtrl.STATE;

namespace Game24;

/// <summary>What each line pays, with a lamp for it.</summary>
public sealed class RatePage
{
    private const int Width = 272;
    private const int RowHeight = 37;

    private static readonly (LineType Type, Symbol[] Symbols)[] rows =
    [
        (LineType.Sevens, [Symbol.Seven, Symbol.Seven, Symbol.Seven]),
        (LineType.Bars, [Symbol.Bar, Symbol.Bar, Symbol.Bar]),
        (LineType.BarBarSeven, [Symbol.Bar, Symbol.Bar, Symbol.Seven]),
        (LineType.Bells, [Symbol.Bell, Symbol.Bell, Symbol.Bell]),
        (LineType.Clowns, [Symbol.Clown, Symbol.Clown, Symbol.Clown]),
        (LineType.Grapes, [Symbol.Grape, Symbol.Grape, Symbol.Grape]),
        (LineType.Cherry, [Symbol.Cherry]),
        (LineType.Cows, [Symbol.Cow, Symbol.Cow, Symbol.Cow]),
    ];

    private readonly GSpriteAniCtrl[] lamps;
    private readonly Label[] amounts;

    public RatePage(SlotScene kit, float x, float y)
    {
        var glass = kit.Board.AddSprite("glass", x, y, atlas: kit.Bundle).Node;
        var places = new BoardShape(1, rows.Length, Width, RowHeight).Cells;
        lamps =
        [
            .. places.Select(place => GSpriteAniCtrl.Create(glass.AddSprite("lamp", 0, place.Y, atlas: kit.Bundle))),
        ];
        amounts =
        [
            .. rows.Zip(
                places,
                (row, place) =>
                {
                    foreach (var (i, symbol) in row.Symbols.Index())
                        glass.AddSprite(SymbolNames.Of((int)symbol), 36 * i - 112, place.Y, 35, 35, kit.Bundle);
                    return glass.AddLabel("", Width / 2 - 10, place.Y, 22, TextStyle.Amount, 130, Align.Right);
                }
            ),
        ];
    }

    /// <summary>The page of the help with the same pays.</summary>
    public static void AddHelpPage(SlotScene kit, Node page)
    {
        page.AddLabel("每條線的獎金 = 每級押注 × 倍數", 0, 192, 28, TextStyle.Gold, 860);
        foreach (var (row, place) in rows.Zip(new BoardShape(2, 4, 440, 96).Cells))
        {
            var field = page.AddSprite("panel_inset", place.X, place.Y - 24, 432, 90).InLivery("field").Node;
            foreach (var (i, symbol) in row.Symbols.Index())
                field.AddSprite(SymbolNames.Of((int)symbol), 74 * i - 164, 0, 72, 72, kit.Bundle);
            field.AddLabel(
                row.Type == LineType.Cows ? "再玩一次" : $"×{Page.PointsOf(row.Type, new(1))}",
                196,
                0,
                32,
                TextStyle.Gold,
                150,
                Align.Right
            );
        }
    }

    /// <param name="unitBet">What a point is worth.</param>
    public void ShowPays(Stake stake, int unitBet)
    {
        foreach (var (row, amount) in rows.Zip(amounts))
            amount.Text =
                row.Type == LineType.Cows && !stake.IsBounty ? "再玩一次"
                : stake.IsFinale && row.Type != LineType.Cows ? "-"
                : ZibUtility.GetNumberWithComma((long)Page.PointsOf(row.Type, stake) * unitBet);
    }

    /// <summary>Lights the lamps of these lines, and puts the others out.</summary>
    public void Light(params LineType[] wins)
    {
        foreach (var (row, lamp) in rows.Zip(lamps))
            if (wins.Contains(row.Type))
                lamp.ResetSetTimeShowState(4, STATE.ShineAnim_1);
            else
                lamp.Reset();
    }
}
