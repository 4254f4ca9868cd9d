using Engine;
using Games.Kit;

namespace Game29;

/// <summary>
/// The movable seam between the dark and the light half of scenery and cabinet. It sways while both sides push, and the
/// winner of the fight gets the whole picture.
/// </summary>
public sealed class Border
{
    /// <summary>Beyond the edge of the widest window.</summary>
    private const float Outside = 960;

    private const float Softness = 70;

    /// <summary>How far it sways while both push.</summary>
    private const float Give = 46;

    private readonly SlotScene kit;
    private readonly Panel hell;
    private readonly Panel heaven;

    /// <summary>The light half of the cabinet.</summary>
    private readonly Panel[] cabinet;

    private readonly Sprite lightReels;
    private readonly Node seam;
    private float place;
    private Tween? move;

    public Border(SlotScene kit)
    {
        this.kit = kit;
        (kit.ReelGround.SpriteName, kit.Frame.SpriteName) = ("reels_dark", "frame_dark");
        kit.ReelGround.MakePixelPerfect();
        kit.Frame.MakePixelPerfect();
        kit.Frame.Kind = SpriteKind.Sliced;
        (hell, heaven) = (AddWorld("scenery_dark"), AddWorld("scenery_light"));
        cabinet =
        [
            AddHalf(kit.Board.AddNode("LightReels"), "reels_light", 1, Softness),
            AddHalf(kit.Board.AddNode("LightFrame"), "frame_light", 3, softness: 2),
        ];
        lightReels = cabinet[0].Node.Children[0].Need<Sprite>();
        (lightReels.Kind, lightReels.FillInvert) = (SpriteKind.Filled, true);
        // the logo stands on both halves
        kit.Title.Node.Parent = SlotScene.AddLayer(kit.Board, "Logo", 3);
        // clear of the upper row
        kit.PlaceTitle(0, kit.Shape.Size.Y / 2 + 46);
        seam = kit.Scenery.AddNode("Seam");
        seam.AddLight("beam", 0, 0, 0, "#fff0e070").SetSize(120, 960);
        seam.Active = false;
        Place = 0;

        Panel AddWorld(string sprite)
        {
            var world = AddHalf(kit.Scenery, sprite, 0, Softness);
            world.Node.Children[0].Add<Backdrop>();
            return world;
        }
    }

    /// <summary>Both sides fight for it, and it glows.</summary>
    public bool IsFought
    {
        set => seam.Active = value;
    }

    /// <summary>From the middle of the window; heaven lies to its right.</summary>
    public float Place
    {
        get => place;
        private set
        {
            place = value;
            Show(hell, -Outside, value > 0 ? value : -Outside);
            Show(heaven, value < 0 ? value : Outside, Outside);
            var own = value - kit.Board.LocalPosition.X;
            foreach (var half in cabinet)
                Show(half, own, 2 * Outside);
            // a large picture costs as much to draw where it is clipped away
            lightReels.FillAmount = 0.5f - (own - Softness) / lightReels.Width;
            seam.LocalPosition = new(value, 0, 0);
        }
    }

    /// <summary>Both sides push, and neither gives way.</summary>
    public void Sway(float seconds)
    {
        move?.Kill();
        move = Tween
            .Value(place, Give, seconds * 0.3f, value => Place = value)
            .Then(Give, -Give, seconds * 0.35f, value => Place = value)
            .Then(-Give, 0.6f * Give, seconds * 0.35f, value => Place = value);
    }

    /// <summary>The whole picture is the side's; without a side, it is shared again.</summary>
    public void FallTo(Side side, float seconds)
    {
        var goal = side switch
        {
            Side.Dark => Outside,
            Side.Light => -Outside,
            _ => 0,
        };
        move?.Kill();
        move = Tween.Value(place, goal, seconds, value => Place = value).Ease(Ease.InOutSine);
    }

    private static void Show(Panel half, float from, float to)
    {
        half.Node.Active = to > from;
        // the outer edge is sharp, since it lies beyond the window
        half.BaseClip = new Rect(from, -Outside, Math.Max(1, to - from), 2 * Outside);
    }

    private Panel AddHalf(Node parent, string sprite, int depth, float softness)
    {
        var half = SlotScene.AddLayer(parent, sprite, depth).Need<Panel>();
        (half.Clipping, half.Softness) = (Clipping.Soft, new(softness, 0));
        // the reels fill the middle of the frame
        half.Node.AddSprite(sprite, atlas: kit.Bundle).IsHollow = depth > kit.Reels.Need<Panel>().Depth;
        return half;
    }
}
