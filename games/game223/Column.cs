using Engine;
using Games.CoinBonus;
using Games.Kit;

namespace Game223;

/// <summary>A marble column that rises where wilds stand together, with a bolt at its heart.</summary>
public sealed class Column : TallWild
{
    private const float Seconds = 0.3f;

    private Sprite shaft = null!;
    private Sprite glow = null!;

    public static Node Build(SlotScene kit)
    {
        var node = new Node("Column");
        node.Add<Column>(column =>
        {
            column.glow = node.AddSprite("glow", 0, 0, 300, 300);
            (column.glow.Material, column.glow.Color) = (Material.Additive, Color.FromHex("#6aa8ff"));
            column.shaft = node.AddSprite("column", 0, 0, 140, 240, kit.Bundle);
            var bolt = node.AddSprite("bolt", 0, 0, 120, 120, kit.Bundle);
            bolt.Node.Add<TweenScale>(beat =>
            {
                (beat.From, beat.To, beat.Duration) = (new(0.92f, 0.92f, 1), new(1.12f, 1.12f, 1), 0.35f);
                beat.Style = TweenStyle.PingPong;
            });
        });
        return node;
    }

    public override void Rise(float height) =>
        Tween.Value(0.3f, 1, Seconds, share => SetHeight(height * share)).Ease(Ease.OutBack).Bind(this);

    private void SetHeight(float height)
    {
        shaft.SetSize(140, (int)height);
        glow.SetSize(330, (int)height + 200);
    }
}
