/*
 * Builds and animates one tall wild symbol. Build assembles a backdrop, a spark emitter, a rocket
 * and a word picture under one node and stores them in the component's private fields, which Rise
 * depends on. Rise then runs a single tween: Fly carries the rocket and emitter upward, Burst
 * hides the rocket in a shower of sparks, and the word grows in where the symbol stands.
 */
using Engine;
using Games.CoinBonus;
using Games.Kit;

namespace Game235;

/// <summary>A piece of night sky through which a rocket rises and bursts.</summary>
public sealed class Rocket : TallWild
{
    private const int Width = 126;
    private const float RiseSeconds = 0.55f;

    private Sprite night = null!;
    private Sprite rocket = null!;
    private Node word = null!;
    private Particles sparks = null!;

    public static Node Build(SlotScene kit)
    {
        var node = new Node("Rocket");
        node.Add<Rocket>(wild =>
        {
            wild.night = node.AddSprite("night", 0, 0, Width, 240, kit.Bundle);
            wild.sparks = node.AddNode("Sparks")
                .Add<Particles>(p =>
                {
                    (p.Atlas, p.SpriteNames, p.Material) = (
                        Atlas.Find("ui"),
                        ["dot", "dot", "sparkle"],
                        Material.Additive
                    );
                    (p.Life, p.Speed, p.Drag, p.Gravity) = ((0.5f, 1.1f), (60, 300), 1.6f, 130);
                    p.Size = (0.15f, 0.45f);
                    p.Tints =
                    [
                        Color.White,
                        Color.FromHex("#ffd25a"),
                        Color.FromHex("#ff6a8a"),
                        Color.FromHex("#7ae0ff"),
                    ];
                    // Sparks start opaque, still have 0.8 of their alpha at 60% of their life and
                    // fade out over the rest.
                    p.AlphaOverLife = new((0, 1), (0.6f, 0.8f), (1, 0));
                });
            wild.rocket = node.AddSprite("rocket", 0, 0, 110, 110, kit.Bundle);
            wild.rocket.Node.LocalAngle = 45;
            wild.word = node.AddNode("Word");
            wild.word.AddSprite(SymbolNames.Picture(GameData.Wild), 0, 6, 122, 122, kit.Bundle);
        });
        return node;
    }

    public override void Rise(float height)
    {
        night.SetSize(Width, (int)height - 4);
        // A finished run leaves the rocket invisible and the word at full size, so both are put
        // back before the tween starts again.
        rocket.Alpha = 1;
        word.LocalScale = new(0, 0, 1);
        Tween
            .Sequence()
            .Then(-0.5f, 0.36f, RiseSeconds, share => Fly(share * height))
            .Ease(Ease.InQuad)
            .Call(Burst)
            .Then(0, 1, 0.3f, size => word.LocalScale = new(size, size, 1))
            .Ease(Ease.OutBack)
            .Bind(this);
    }

    /// <summary>
    /// Takes a height derived from the tween's share: for a symbol 600 high, y runs from -300 to
    /// 216. The emitter moves with the rocket, so Burst goes off where the flight ended.
    /// </summary>
    private void Fly(float y)
    {
        rocket.Node.LocalPosition = sparks.Node.LocalPosition = new(0, y, 0);
        sparks.Emit(2);
    }

    private void Burst()
    {
        rocket.Alpha = 0;
        sparks.Emit(56);
    }
}
