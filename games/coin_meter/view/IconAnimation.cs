using System.Numerics;
using Engine;
using Games.Kit;

namespace Games.CoinMeter;

/// <summary>What stands over the reels: icons that celebrate, the numbers on them, coins, and the wilds that stay.</summary>
public sealed class IconAnimation
{
    private readonly SlotScene kit;
    private readonly ReelMgr reels;
    private readonly SymbolLayer layer;
    private readonly Node lockedLayer;
    private readonly Node numbers;
    private readonly List<Node> passing = [];

    /// <summary>The place among the layer's nodes that is over its veil and under its first icon.</summary>
    private readonly int underIcons;

    /// <summary>The pictures of the wilds that stay, each on its own plate, by their cells.</summary>
    private readonly Dictionary<int, Sprite> lockedWilds = [];

    public IconAnimation(SlotScene kit, ReelMgr reels, Vector3[] cells)
    {
        (this.kit, this.reels, Cells) = (kit, reels, cells);
        lockedLayer = kit.Symbols.AddNode("LockedWilds");
        layer = kit.AddSymbols(RankOf);
        layer.Init(cells, GameData.COIN_INDEX + 1);
        underIcons = layer.Symbols[0].Node.SiblingIndex;
        numbers = kit.Front.AddNode("Numbers");
    }

    public Vector3[] Cells { get; }

    public IReadOnlyCollection<int> LockedCells => lockedWilds.Keys;

    /// <summary>The icon celebrates in place of the reel's cell, and darkens what does not.</summary>
    public void Play(int cell, int icon, bool withFrame = false)
    {
        Lift(cell, icon);
        layer.Win(cell, withFrame);
    }

    /// <summary>The icon moves a little on a board that is still spinning.</summary>
    public void Breathe(int cell, int icon)
    {
        Lift(cell, icon);
        layer.Symbols[cell].Shown = true;
        layer.Symbols[cell].Win();
    }

    public void Stop(int cell)
    {
        layer.Symbols[cell].Shown = false;
        reels.OpenSlot(cell);
    }

    /// <summary>A number springs up on a cell, and stays until the icons are stopped.</summary>
    public void ShowNumber(int cell, int number)
    {
        var place = AddPassing(numbers, cell);
        // in a corner, so that it still shows whether the icon is gold
        var medal = place.AddSprite("round", 32, 24, 70, 70, kit.Bundle).Node;
        kit.AddNumber(medal, 0, 1, 52).SetNumber(number);
        place.Pop(2.4f);
    }

    /// <summary>A node on a cell, over the panel too, that lasts until the icons are stopped.</summary>
    public Node AddCoinPlace(int cell) => AddPassing(kit.Amounts, cell);

    /// <summary>The icon spins round in a flash and comes out as a wild that stays.</summary>
    public void TurnToWild(int cell, float seconds)
    {
        var plate = lockedLayer.AddSprite("held", Cells[cell].X, Cells[cell].Y, atlas: kit.Bundle);
        plate.Node.AddGlints(0, 0, plate.Width, plate.Height, rate: 2);
        var picture = lockedWilds[cell] = plate.Node.AddSprite(
            "",
            0,
            0,
            layer.SymbolSize,
            layer.SymbolSize,
            kit.Bundle
        );
        picture.Node.Name = "Picture";
        var flash = AddPassing(numbers, cell).AddLight("flare", 0, 0, 420, "#fff0b0");
        var turn = seconds * 0.6f;
        flash.Node.Play(
            new Clip().Scale((0, 0), (turn, 0.5f), (turn + 0.1f, 1.3f), (seconds, 0)).Angle((0, 0), (seconds, 180))
        );
        plate.Node.Play(
            new Clip()
                .On("Picture")
                .Pictures(
                    0,
                    2 * turn,
                    SymbolNames.Of(GameData.GOLD_FREE_GAME_INDEX),
                    SymbolNames.Of(GameData.WILD_INDEX)
                )
                .Flip((0, 0), (turn, 1080, Ease.InQuad))
                .Scale((0, 1), (turn, 1.5f), (seconds, 1, Ease.OutBounce))
                .At<Sprite>(turn, _ => layer.Scatter(cell, 14))
        );
        layer.SetIcon(cell, GameData.WILD_INDEX);
        layer.Symbols[cell].Shown = false;
    }

    public void PlaceLines(Node lines, bool overIcons)
    {
        lines.Parent = layer.Node;
        lines.SiblingIndex = overIcons ? layer.Node.Children.Count - 1 : underIcons;
    }

    public void ShowLockedWilds(bool shown) => lockedLayer.Active = shown;

    public void ResetLockedWilds()
    {
        foreach (var wild in lockedWilds.Values)
            wild.Node.Parent!.Destroy();
        lockedWilds.Clear();
    }

    /// <summary>Leaves the reels and the locked wilds.</summary>
    public void StopAnimationButWilds()
    {
        reels.OpenAllSlots();
        layer.Dim(false);
        foreach (var symbol in layer.Symbols)
            symbol.Shown = false;
        foreach (var wild in lockedWilds.Values)
            wild.Enabled = true;
        ShowLockedWilds(true);
        passing.ForEach(node => node.Destroy());
        passing.Clear();
    }

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            GameData.WILD_INDEX or > GameData.COIN_INDEX => SymbolRank.Wild,
            >= GameData.FREE_GAME_INDEX => SymbolRank.Scatter,
            <= 4 => SymbolRank.High,
            _ => SymbolRank.Low,
        };

    private void Lift(int cell, int icon)
    {
        reels.ChagneIconFromIndex(cell);
        if (lockedWilds.TryGetValue(cell, out var wild))
            wild.Enabled = false;
        layer.SetIcon(cell, icon);
    }

    private Node AddPassing(Node parent, int cell)
    {
        passing.Add(parent.AddNode("Cell", Cells[cell].X, Cells[cell].Y));
        return passing[^1];
    }
}
