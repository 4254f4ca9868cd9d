/*
 * Shows one reel column turning to gold, with the same value on each of its coins. The constructor
 * builds the nodes once and lays all motion into a single clip, so nothing is created during a
 * round. WildStart fills in the value and plays the clip; WildEnd hides the column until it is
 * needed again.
 */
using Engine;
using Games.Kit;
using Games.ValuedCells;

namespace Game239;

/// <summary>A column of gold: a screen unrolls, the cat peeps over its top and tosses four coins in, one after another.</summary>
public sealed class FreeGame_Wild
{
    private const float FallSeconds = 0.25f;

    private readonly ClipPlayer player;
    private readonly Label[] Icon_10_Labels = new Label[GameData.Rows];

    public FreeGame_Wild(SlotScene kit, Node parent, float x)
    {
        var node = parent.AddNode("Wild", x);
        node.Active = false;
        var (top, cell) = (kit.Shape.Size.Y / 2, kit.Shape.CellHeight);
        var Wild_Cat = Character.Create(node, kit.Bundle, "hero", 170);
        Wild_Cat.Speed = 2;
        node.AddSprite("screen", 0, top, atlas: kit.Bundle).Pivot = Pivot.Top;
        var clip = new Clip()
            .On("screen")
            .ScaleY((0, 0), (0.2f, 1, Ease.OutQuad))
            .On("hero")
            .Y((0.1f, top - 166), (0.4f, top - 80, Ease.OutBack))
            .Scale((0.1f, 0), (0.25f, 1));
        for (var k = 0; k < GameData.Rows; k++)
        {
            var coin = node.AddSprite(
                SymbolNames.Of(GameData.FAST_CASH_INDEX),
                0,
                0,
                kit.SymbolSize,
                kit.SymbolSize,
                kit.Bundle
            );
            // The clip finds its targets by node name, so the names set below must match the paths
            // "Coin{k}" and "Coin{k}/Value" used in its tracks.
            Icon_10_Labels[k] = ValueOverlay.AddValue(coin.Node);
            (coin.Node.Name, coin.Depth, Icon_10_Labels[k].Depth, Icon_10_Labels[k].Node.Name) = (
                $"Coin{k}",
                5,
                6,
                "Value"
            );
            // Coin 0 falls at once and the others from 0.6 s on, 0.2 s apart: coin 1 starts at
            // 0.6, lands at 0.85, and only then does its value fade in. Coin 0 lands in the lowest
            // cell and each later one a cell higher.
            var (start, end) = (EntryOf(k), EntryOf(k) + FallSeconds);
            clip.On($"Coin{k}")
                .Y((start, top + 30), (end, (k + 0.5f) * cell - top, Ease.InQuad))
                .Scale((start, 0), (start + 0.05f, 0.7f), (end, 1.4f), (end + 0.2f, 1, Ease.OutBack))
                .Angle((start, 0), (end, 360, Ease.Linear))
                .On($"Coin{k}/Value")
                .Alpha((end, 0), (end + 0.05f, 1));
        }
        player = node.Add<ClipPlayer>(player => player.Clip = clip);
    }

    public void WildStart(string fastCash)
    {
        Array.ForEach(Icon_10_Labels, label => label.Text = fastCash);
        player.Node.Active = true;
        player.Play();
    }

    public void WildEnd() => player.Node.Active = false;

    /// <summary>Seconds until a coin is tossed.</summary>
    private static float EntryOf(int coin) => coin == 0 ? 0 : (coin + 2) * 0.2f;
}
