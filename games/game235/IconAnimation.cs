using System.Numerics;
using Engine;
using Games.Kit;

namespace Game235;

/// <summary>The great symbols win in frames of cut paper, and coins fly to the meter as shooting stars.</summary>
public sealed class IconAnimation : Games.CoinBonus.IconAnimation
{
    private const int FirstWithoutBox = 4;
    private const int StarSize = 96;

    private Sprite[] boxes = [];
    private Sprite star = null!;
    private Particles tail = null!;

    // set by the scene

    public string Art { get; set; } = "";

    /// <summary>The meter, seen from the board.</summary>
    public Vector2 coinEffectTarget { get; set; } = new(196, -305);

    /// <summary>Less than the pause between two coins.</summary>
    public float effectDuration { get; set; } = 0.42f;

    public override void init(BoardShape shape)
    {
        base.init(shape);
        boxes = Array.ConvertAll(
            Layer.Symbols,
            symbol =>
            {
                var box = symbol.Node.AddSprite("papercut", 0, 0, 0, 0, Art);
                box.Node.Add<TweenScale>(beat =>
                {
                    (beat.From, beat.To, beat.Duration) = (new(0.96f, 0.96f, 1), new(1.08f, 1.08f, 1), 0.4f);
                    beat.Style = TweenStyle.PingPong;
                });
                return box;
            }
        );
        var sky = Node.AddNode("Star");
        tail = sky.AddNode("Tail")
            .Add<Particles>(p =>
            {
                (p.Atlas, p.SpriteNames, p.Material) = (Atlas.Find("ui"), ["sparkle", "star"], Material.Additive);
                (p.Life, p.Speed, p.Size) = ((0.3f, 0.7f), (10, 70), (0.2f, 0.6f));
                p.Tints = [Color.White, Color.FromHex("#ffe08a")];
                p.AlphaOverLife = new((0, 1), (1, 0));
            });
        star = sky.AddSprite(SymbolNames.Picture(Games.CoinBonus.GameData.Coin), 0, 0, StarSize, StarSize, Art);
        (star.Depth, star.Node.Active) = (110, false);
    }

    public override void playAnimation(bool[] cells)
    {
        base.playAnimation(cells);
        for (var cell = 0; cell < boxes.Length; cell++)
            boxes[cell].Node.Active = cells[cell] && Layer.Symbols[cell].Icon < FirstWithoutBox;
    }

    public override void stopAnimation()
    {
        base.stopAnimation();
        star.Node.Active = false;
    }

    /// <summary>The coin counts when it has reached the meter.</summary>
    protected override void OpenCoin(int cell)
    {
        Layer.Win(cell);
        var from = new Vector2(Shape.Cells[cell].X, Shape.Cells[cell].Y);
        // up first, then down in a wide curve
        var peak = new Vector2((from.X + coinEffectTarget.X) / 2, from.Y + 220);
        star.Node.Active = true;
        Tween
            .Value(0, 1, effectDuration, share => Fly(Bend(from, peak, coinEffectTarget, share)))
            .Ease(Ease.InQuad)
            .OnDone(() =>
            {
                star.Node.Active = false;
                tail.Emit(24);
                g_dOnBonusAniPlay?.Invoke(cell);
            })
            .Bind(this);
    }

    private static Vector2 Bend(Vector2 from, Vector2 peak, Vector2 to, float share) =>
        Vector2.Lerp(Vector2.Lerp(from, peak, share), Vector2.Lerp(peak, to, share), share);

    private void Fly(Vector2 place)
    {
        star.Node.LocalPosition = new(place, 0);
        star.Node.LocalAngle += 14;
        tail.Node.LocalPosition = new(place, 0);
        tail.Emit(3);
    }
}
