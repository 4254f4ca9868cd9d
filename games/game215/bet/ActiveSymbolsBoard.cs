/*
 * Shows on a shelf which of the five symbols the current bet turns to gold, and leads to the
 * choice of bets. Create builds the tiles, two hints and a hidden ChooseYourBetPanel. SetSymbols
 * passes each change on to that panel, so shelf and panel agree. A click opens the panel while
 * CanOpen holds, and otherwise brings up a hint that the bet can't be changed.
 */
using Engine;
using Games.Kit;
using Public;

namespace Game215;

/// <summary>The shelf beside the reels: which symbols are golden with this bet. A click opens the choice of bets.</summary>
public sealed class ActiveSymbolsBoard : Component
{
    /// <summary>Hints take the place of the sign below the niches, where they cover neither pictures nor bets.</summary>
    private const float SignY = -212;

    private SoundHolder sounds = null!;
    private Hint canOpenHint = null!;
    private Hint canNotSelectHint = null!;
    private GoldTile[] symbolImages = [];
    private ChooseYourBetPanel bigActiveSymbolsBoard = null!;

    /// <summary>The bet may be changed now.</summary>
    public bool CanOpen { get; set; } = true;

    public static ActiveSymbolsBoard Create(SlotScene kit, SoundHolder sounds, GameControlPanelCanvas panel)
    {
        var shelf = SlotScene.AddLayer(kit.Board, "Shelf", 4).AddNode("Shelf", 492, 91);
        return shelf.Add<ActiveSymbolsBoard>(board =>
        {
            board.sounds = sounds;
            // The order is that of GoldSymbol: the index of a niche becomes its symbol below. The
            // first gets the wide niche on top, the other four stand in two rows of two.
            Rect[] niches =
            [
                Rect.Around(new(0, 153), new(264, 140)),
                Rect.Around(new(-66, 8), new(126, 126)),
                Rect.Around(new(66, 8), new(126, 126)),
                Rect.Around(new(-66, -132), new(126, 126)),
                Rect.Around(new(66, -132), new(126, 126)),
            ];
            board.symbolImages =
            [
                .. niches.Select((niche, symbol) => new GoldTile(kit, shelf, (GoldSymbol)symbol, niche)),
            ];
            foreach (var side in (int[])[-1, 1])
                shelf.AddSprite("flask", side * 92, 160, 62, 94, kit.Bundle);
            var face = shelf.AddSprite("shelf", 0, 0, atlas: kit.Bundle);
            shelf.AddSprite("field", 0, SignY, 236, 42, kit.Bundle);
            shelf.AddLabel("押注達標 圖案成金", 0, SignY + 1, 24, TextStyle.Gold, 216);
            board.canOpenHint = Hint.Create(shelf, "點這裡選擇押注", 0, SignY);
            board.canNotSelectHint = Hint.Create(shelf, "遊戲中不能更改押注", 0, SignY);
            board.bigActiveSymbolsBoard = ChooseYourBetPanel.Create(kit, sounds, panel);
            face.Node.Add<Button>().Click.Add(board.OnClickInfo);
        });
    }

    /// <summary>
    /// Symbols from firstGolden upwards are golden and those before it plain. With firstGolden 2,
    /// tiles 2, 3 and 4 are gold and 0 and 1 are cobalt.
    /// </summary>
    public void SetSymbols(GoldSymbol firstGolden)
    {
        foreach (var (symbol, image) in symbolImages.Index())
            image.SetIsGolden(symbol >= (int)firstGolden);
        bigActiveSymbolsBoard.SetSymbols(firstGolden);
    }

    public void Show() => Node.Active = true;

    /// <summary>
    /// The refusal hint goes too, so that its timer is ended and it isn't still up when the shelf
    /// is shown again.
    /// </summary>
    public void Hide()
    {
        canNotSelectHint.Hide();
        Node.Active = false;
    }

    /// <summary>
    /// This toggles: a second call within the two seconds of the hint takes it away instead of
    /// prolonging it.
    /// </summary>
    public void ShowCanOpenHintForAWhile() => canOpenHint.Toggle();

    private void OnClickInfo()
    {
        sounds.PlaySound("pick");
        // Whoever clicks has no more need of the invitation. It also lies at the same spot as the
        // other hint, so both must not be up together.
        canOpenHint.Hide();
        if (CanOpen)
            bigActiveSymbolsBoard.Show();
        else
            canNotSelectHint.Toggle();
    }
}
