using Engine;
using Games.CoinBonus;
using Games.Kit;

namespace Game241;

/// <summary>The claw comes down over a reel, grips one long plush snake, and holds it up.</summary>
public sealed class Claw : TallWild
{
    private const int Width = 118;
    private const int ClawSize = 104;
    private const float Ceiling = 520;
    private const float DownSeconds = 0.34f;

    private Sprite plush = null!;
    private Sprite rope = null!;
    private Node claw = null!;
    private Node word = null!;
    private float height;
    private float time;

    public static Node Build(SlotScene kit)
    {
        var node = new Node("Claw");
        node.Add<Claw>(wild =>
        {
            wild.plush = node.AddSprite("plush", 0, 0, Width, 240, kit.Bundle);
            wild.word = wild.plush.Node.AddNode("Word");
            wild.word.AddSprite("wild_word", 0, 0, atlas: kit.Bundle);
            wild.claw = node.AddNode("Grip");
            wild.rope = wild.claw.AddSprite("white", 0, 0, 7, (int)Ceiling);
            (wild.rope.Pivot, wild.rope.Color) = (Pivot.Bottom, Color.FromHex("#4a2a8a"));
            wild.claw.AddSprite("claw", 0, 0, ClawSize, ClawSize, kit.Bundle);
        });
        return node;
    }

    public override void Rise(float columnHeight)
    {
        (height, time) = (columnHeight, 0);
        plush.SetSize(Width, (int)height - 6);
        word.LocalPosition = new(0, -height / 2 + 46, 0);
        Tween
            .Value(Ceiling, height / 2 + 6, DownSeconds, y => claw.LocalPosition = new(0, y, 0))
            .Ease(Ease.OutBounce)
            .Bind(this);
    }

    /// <summary>Once it is gripped, the plush hangs and swings.</summary>
    protected override void OnUpdate()
    {
        time += Time.Delta;
        if (time < DownSeconds)
            return;
        var lift = 6 * MathF.Abs(MathF.Sin((time - DownSeconds) * 4));
        plush.Node.LocalPosition = new(0, lift, 0);
        plush.Node.LocalAngle = 2.2f * MathF.Sin((time - DownSeconds) * 5);
        claw.LocalPosition = new(0, height / 2 + 6 + lift, 0);
    }
}
