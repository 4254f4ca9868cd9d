/*
 * Lets the player pick a bet by the symbol that it gilds first. SetSymbols keeps the frame and the
 * remembered symbol in step with the current bet, and Show opens the window with its buttons
 * enabled. A click on a tile is checked against the current symbol, the player's level and his
 * money, in that order, before the bet is written to the panel. The window then closes itself
 * after a short swell of the frame.
 */
using Engine;
using Games.Kit;
using Public;

namespace Game215;

/// <summary>The choice of bets by the symbols that they gild. Each brings its lowest bet.</summary>
public sealed class ChooseYourBetPanel : Component
{
    private const int TileSize = 210;
    /// <summary>
    /// From one tile's middle to the next: tiles of 210 leave gaps of 18.
    /// </summary>
    private const int Step = 228;
    private const float SelectSeconds = 0.45f;

    private SoundHolder sounds = null!;
    private GameControlPanelCanvas gameControlPanel = null!;
    private GoldTile[] tiles = [];
    private Button[] buttons = [];
    private Sprite activeFrame = null!;
    private Hint canNotSelectHint = null!;
    /// <summary>
    /// The first golden symbol of the current bet, as SetSymbols was last told.
    /// </summary>
    private GoldSymbol symbol;

    public static ChooseYourBetPanel Create(SlotScene kit, SoundHolder sounds, GameControlPanelCanvas panel)
    {
        var window = kit.Notices.AddNode("Bets");
        return window.Add<ChooseYourBetPanel>(choice =>
        {
            (choice.sounds, choice.gameControlPanel) = (sounds, panel);
            // a click beside the tiles closes it
            window.AddCover("Shade", "#05020ccc").Node.Add<Button>().Click.Add(choice.Close);
            window.AddSprite("window", 0, 0, Step * 5 + 70, 450, kit.Bundle).Node.Add<HitArea>();
            kit.AddWord(window, "選擇押注", 0, 158, 76, 600);
            // Tiles stand in the order of GoldSymbol around the third one, at x -456, -228, 0, 228
            // and 456. Other methods use the symbol's number as index here, so the values have to
            // run from 0 without gaps.
            choice.tiles =
            [
                .. Enum.GetValues<GoldSymbol>()
                    .Select(it => new GoldTile(
                        kit,
                        window,
                        it,
                        Rect.Around(new(((int)it - 2) * Step, 0), new(TileSize, TileSize))
                    )),
            ];
            choice.buttons =
            [
                .. choice.tiles.Select(
                    (tile, it) =>
                    {
                        var button = tile.Node.Add<Button>(button => button.HoverScale = 1.05f);
                        button.Click.Add(() => choice.OnClickSymbolButton((GoldSymbol)it));
                        return button;
                    }
                ),
            ];
            choice.activeFrame = window.AddSprite("win_frame", 0, 0, TileSize + 24, TileSize + 24, kit.Bundle);
            window.AddLabel("押注越高，越多圖案變成黃金，獎金也越高", 0, -156, 26, TextStyle.Outlined, 1000);
            choice.canNotSelectHint = Hint.Create(window, "升級後才能選擇", 0, 0);
            window.Add<Overlay>(overlay => overlay.Back = choice.Close);
            window.Active = false;
        });
    }

    /// <summary>
    /// SetBetValue leaves the buttons disabled when it closes the window, so they are enabled again
    /// on each opening.
    /// </summary>
    public void Show()
    {
        Node.Active = true;
        SetClickable(true);
    }

    public void SetSymbols(GoldSymbol firstGolden)
    {
        symbol = firstGolden;
        foreach (var (it, tile) in tiles.Index())
            tile.SetIsGolden(it >= (int)firstGolden);
        activeFrame.Node.LocalPosition = tiles[(int)firstGolden].Node.LocalPosition;
    }

    private void Close()
    {
        canNotSelectHint.Hide();
        Node.Active = false;
    }

    private void OnClickSymbolButton(GoldSymbol chosen)
    {
        var bet = Paytable.GetMinBetValueOfSymbol(chosen);
        // A bet above the minimum of its symbol stays as it is when that symbol is clicked: the
        // window just closes.
        if (chosen == symbol)
            Close();
        else if (gameControlPanel.MaxBetValueByLevel < bet)
        {
            // One hint serves all tiles, so it is moved to the clicked one first. If it is already
            // up, the click hides it.
            canNotSelectHint.Node.LocalPosition = tiles[(int)chosen].Node.LocalPosition;
            canNotSelectHint.Toggle();
        }
        else if (gameControlPanel.CanPay(bet))
            SetBetValue(bet);
        else
        {
            // Without a lobby there is nothing to open, and the window only closes.
            XMain.instance?.lobby?.OpenPanelBankrupt();
            Close();
        }
    }

    private void SetBetValue(int bet)
    {
        canNotSelectHint.Hide();
        // The window stays open for the 0.45 seconds of the swell, and a second tile must not
        // change the bet meanwhile.
        SetClickable(false);
        sounds.PlaySound("reveal");
        gameControlPanel.TotalBetValue = bet;
        // The half sine brings the frame from 1 to 1.15 at mid time and back to 1, so the scale
        // needs no reset before the next opening.
        Tween
            .Value(
                0,
                1,
                SelectSeconds,
                share =>
                    activeFrame.Node.LocalScale =
                        System.Numerics.Vector3.One * (1 + 0.15f * MathF.Sin(share * MathF.PI))
            )
            .Call(Close)
            .Bind(this);
    }

    private void SetClickable(bool isClickable)
    {
        foreach (var button in buttons)
            button.Interactable = isClickable;
    }
}
