using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using Public;

namespace Game235;

/// <summary>The great symbols win in frames of cut paper, and coins fly to the meter as shooting stars.</summary>
public sealed class IconAnimation : Games.CoinBonus.IconAnimation
{
    /// <summary>The icons that win in a frame of their own.</summary>
    private static readonly int[] boxIcons = [0, 1, 2, 3];

    private Sprite[] boxes = [];
    private Particles tail = null!;

    /// <summary>On the panel's meter.</summary>
    private Node coinEffectTarget = null!;
    private int originalDepth;

    // set by the scene

    /// <summary>Of a coin that has been opened.</summary>
    public int coinWidth { get; set; } = 120;

    public int coinHeight { get; set; } = 120;

    /// <summary>Seconds; less than the pause between two coins.</summary>
    public float effectDuration { get; set; } = 0.42f;

    /// <summary>The stars fly over the slot panel.</summary>
    public int depthDuringCoinEffect { get; set; } = SlotPanelScene.Depth + 1;

    private Panel Sheet => Node.Need<Panel>();

    public override void init(BoardShape shape)
    {
        base.init(shape);
        (originalDepth, coinEffectTarget) = (Sheet.Depth, SlotScene.AddWinTarget(Node));
        boxes = Array.ConvertAll(Layer.Symbols, symbol => AddBox(symbol.Node));
        tail = Node.AddNode("Tail")
            .Add<Particles>(p =>
            {
                (p.Atlas, p.SpriteNames, p.Material) = (Atlas.Find("ui"), ["sparkle", "star"], Material.Additive);
                (p.Life, p.Speed, p.Size, p.Depth) = ((0.3f, 0.7f), (10, 70), (0.2f, 0.6f), 10);
                (p.Tints, p.StayBehind) = ([Color.White, Color.FromHex("#ffe08a")], true);
                p.AlphaOverLife = new((0, 1), (1, 0));
            });
    }

    public override void setAnimation(Games.CoinBonus.RoundData round)
    {
        base.setAnimation(round);
        for (var cell = 0; cell < boxes.Length; cell++)
            boxes[cell].Node.Active = boxIcons.Contains(round.g_iArrIcons[cell]);
    }

    public override IEnumerator PlayBonusAnimation(int[] coins, Action<int> opened)
    {
        Sheet.Depth = depthDuringCoinEffect;
        return base.PlayBonusAnimation(coins, opened);
    }

    public override void stopAnimation()
    {
        base.stopAnimation();
        Sheet.Depth = originalDepth;
    }

    protected override void AddCoinEffect(Node effect) => effect.AddSprite("coin_open", 0, 0, 110, 110, Art);

    /// <summary>The coin stays on its reel; its star counts when it has reached the meter.</summary>
    protected override void OpenCoin(int cell, Action<int> opened)
    {
        var coin = Coins[cell];
        coin.Picture.SetSize(coinWidth, coinHeight);
        (coin.Picture.Alpha, coin.Node.Active, coin.Effect.Active) = (0, true, true);
        var (from, meter) = (Shape.Cells[cell].AsVector2(), coinEffectTarget.LocalPosition.AsVector2());
        // up first, then down in a wide curve
        var peak = new Vector2((from.X + meter.X) / 2, from.Y + 220);
        Tween
            .Value(0, 1, effectDuration, share => Fly(coin.Effect, Bend(from, peak, meter, share)))
            .Ease(Ease.InQuad)
            .OnDone(() =>
            {
                (coin.Effect.Active, coin.Effect.LocalPosition) = (false, Vector3.Zero);
                tail.Emit(24);
                opened(cell);
            })
            .Bind(this);
    }

    private static Vector2 Bend(Vector2 from, Vector2 peak, Vector2 to, float share) =>
        Vector2.Lerp(Vector2.Lerp(from, peak, share), Vector2.Lerp(peak, to, share), share);

    /// <summary>Under the symbol, and larger than it.</summary>
    private Sprite AddBox(Node symbol)
    {
        var box = symbol.AddSprite("papercut", atlas: Art);
        box.Node.SiblingIndex = 0;
        box.Node.Turning(8);
        return box;
    }

    private void Fly(Node star, Vector2 place)
    {
        tail.Node.LocalPosition = new(place, 0);
        star.Position = tail.Node.Position;
        star.LocalAngle += 14;
        tail.Emit(3);
    }
}
