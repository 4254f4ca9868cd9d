/*
 * Builds the table of pays as three pages on one glass: for usual games, for a bounty and for its
 * last games. All are made once, and ShowPays chooses by the stake which one is seen. Their rows
 * lie together in pays, so ShowPays and Light reach hidden pages too. Amounts come from
 * Page.PointsOf, here and in the help, and are not written down a second time.
 */
using Engine;
using Games.Kit;
using Utility;
using STATE = Game24.GSpriteAniCtrl.STATE;

namespace Game24;

/// <summary>What each line pays, with a lamp for it.</summary>
public sealed class RatePage
{
    private const int Width = 272;
    private const int Height = 296;

    /// <summary>
    /// bountyRows is drawn from this list. Static fields are set in the order of the text, so this
    /// one must stay above it.
    /// </summary>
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

    /// <summary>A bounty opens no other one.</summary>
    private static readonly (LineType Type, Symbol[] Symbols)[] bountyRows =
    [
        .. rows.Where(row => !MachineState.Opens(row.Type)),
    ];

    /// <summary>All that pays in the last games of a bounty.</summary>
    private static readonly (LineType Type, Symbol[] Symbols)[] finaleRows =
    [
        (LineType.Cows, [Symbol.Cow, Symbol.Cow, Symbol.Cow]),
        (LineType.BarCowCow, [Symbol.Bar, Symbol.Cow, Symbol.Cow]),
    ];

    private readonly Node usual;
    private readonly Node bounty;
    private readonly Node finale;
    /// <summary>
    /// The rows of all three pages. A type can be here more than once, as the cows are.
    /// </summary>
    private readonly Pay[] pays;

    public RatePage(SlotScene kit, float x, float y)
    {
        var glass = kit.Board.AddSprite("glass", x, y, atlas: kit.Bundle).Node;
        (usual, bounty, finale) = (glass.AddNode("Usual"), glass.AddNode("Bounty"), glass.AddNode("Finale"));
        pays =
        [
            .. AddRows(usual, rows, symbolSize: 35),
            .. AddRows(bounty, bountyRows, symbolSize: 48),
            .. finaleRows.Zip(
                new BoardShape(1, finaleRows.Length, Width, 146).Cells,
                (row, place) => AddCard(row.Type, row.Symbols, place.Y)
            ),
        ];

        // The rows share the height evenly: the eight usual ones get 296 / 8 = 37 each, just
        // enough for symbols of 35. A further row would make them overlap.
        IEnumerable<Pay> AddRows(Node page, (LineType Type, Symbol[] Symbols)[] rows, int symbolSize) =>
            rows.Zip(
                new BoardShape(1, rows.Length, Width, Height / rows.Length).Cells,
                (row, place) => AddRow(page, row.Type, row.Symbols, place.Y, symbolSize)
            );

        Pay AddRow(Node page, LineType type, Symbol[] symbols, float y, int size)
        {
            var lamp = AddLamp(page, y);
            // Symbols stand side by side from the left edge at -129. At size 35 their middles are
            // -112, -76 and -40.
            foreach (var (i, symbol) in symbols.Index())
                page.AddSprite(SymbolNames.Of((int)symbol), (size + 1) * i + size / 2 - 129, y, size, size, kit.Bundle);
            return new(type, lamp, page.AddLabel("", Width / 2 - 10, y, 22, TextStyle.Amount, 130, Align.Right));
        }

        // two lines alone have room for large symbols
        Pay AddCard(LineType type, Symbol[] symbols, float height)
        {
            var lamp = AddLamp(finale, height - 44);
            // Centred, at -84, 0 and 84. The lamp and the amount lie below the symbols, not beside
            // them.
            foreach (var (i, symbol) in symbols.Index())
                finale.AddSprite(SymbolNames.Of((int)symbol), 84 * (i - 1), height + 18, 82, 82, kit.Bundle);
            return new(type, lamp, finale.AddLabel("", 0, height - 44, 32, TextStyle.Amount, 250));
        }

        // Create sets the alpha to 0, so a lamp is dark until Light calls for it.
        GSpriteAniCtrl AddLamp(Node page, float y) =>
            GSpriteAniCtrl.Create(page.AddSprite("lamp", 0, y, atlas: kit.Bundle));
    }

    /// <summary>The page of the help with the same pays.</summary>
    public static void AddHelpPage(SlotScene kit, Node page)
    {
        page.AddLabel("每條線的獎金 = 每級押注 × 倍數", 0, 192, 28, TextStyle.Gold, 860);
        // Two columns of four are just enough for the eight rows; Zip would leave out a ninth
        // without a word.
        foreach (var (row, place) in rows.Zip(new BoardShape(2, 4, 440, 96).Cells))
        {
            var field = page.AddSprite("panel_inset", place.X, place.Y - 24, 432, 90).InLivery("field").Node;
            foreach (var (i, symbol) in row.Symbols.Index())
                field.AddSprite(SymbolNames.Of((int)symbol), 74 * i - 164, 0, 72, 72, kit.Bundle);
            // The cherry needs only one symbol, so its condition is written where the others have
            // their second and third.
            if (row.Type == LineType.Cherry)
                field.AddLabel("左輪有，中輪沒有", -42, 0, 22, TextStyle.Outlined, 170);
            // Points at level 1 serve as the factor for each level of the bet. Cows give a free
            // game outside a bounty, so they get words instead.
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
        (usual.Active, finale.Active) = (!stake.IsBounty, stake.IsFinale);
        // A finale counts as part of a bounty, so its page takes the place of the bounty's and one
        // page is shown at a time.
        bounty.Active = stake.IsBounty && !stake.IsFinale;
        // Hidden pages get their amounts as well. Cows pay points only in a bounty and otherwise
        // show the free game. The cast to long keeps the product from overflowing.
        foreach (var pay in pays)
            pay.Amount.Text =
                pay.Type == LineType.Cows && !stake.IsBounty
                    ? "再玩一次"
                    : ZibUtility.GetNumberWithComma((long)Page.PointsOf(pay.Type, stake) * unitBet);
    }

    /// <summary>Lights the lamps of these lines, and puts the others out.</summary>
    public void Light(params LineType[] wins)
    {
        // A type that stands on several pages has all its lamps lit, so the right one blinks
        // whichever page is seen. With no types given, all go out.
        foreach (var pay in pays)
            if (wins.Contains(pay.Type))
                pay.Lamp.ResetSetTimeShowState(4, STATE.ShineAnim_1);
            else
                pay.Lamp.Reset();
    }

    private sealed record Pay(LineType Type, GSpriteAniCtrl Lamp, Label Amount);
}
