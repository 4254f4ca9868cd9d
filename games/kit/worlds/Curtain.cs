using Engine;

namespace Games.Kit;

/// <summary>Covers the window for a moment, so that the scene can change behind it.</summary>
public sealed class Curtain : Component
{
    /// <summary>Among the notices: over their shade, under their plaques.</summary>
    private const int Depth = -1;

    private const string Covered = "covered";

    /// <summary>Beyond the edge of the widest window.</summary>
    private const int Outside = 1000;

    private ClipPlayer player = null!;
    private Action? onCovered;
    private Action? onDone;
    private double end;

    /// <summary>Until nothing covers the scene any more.</summary>
    public float SecondsLeft => Node.Active ? (float)(end - Time.Now) : 0;

    /// <summary>A storm of the game's own things blows through the window: butterflies, coins, bats, bubbles.</summary>
    /// <param name="color">Of the light in which they fly.</param>
    public static Curtain Swarm(SlotScene scene, string color, params string[] sprites)
    {
        const float seconds = 2;
        var node = AddNode(scene);
        node.AddCover("Veil", color);
        node.AddNode("Swarm", -Outside, -120)
            .Add<Particles>(swarm =>
            {
                (swarm.Atlas, swarm.SpriteNames) = (scene.Art, sprites);
                (swarm.Life, swarm.Speed, swarm.Direction) = (1.4f, (1300, 2300), (-2, 16));
                var size = scene.Art?.Get(sprites[0])?.Width ?? 1;
                (swarm.Size, swarm.Spread) = ((60 / size, 220 / size), new(300, 1100));
                (swarm.Rotation, swarm.Spin, swarm.TurnSpeed) = ((-70, -10), (-60, 60), (300, 900));
            });
        var clip = new Clip()
            .On("Veil")
            .Alpha((0.15f, 0), (0.6f, 1), (0.75f, 1), (1.3f, 0))
            .On("Swarm")
            .Value<Particles>(static (swarm, rate) => swarm.Rate = rate, (0, 340), (0.6f, 0, Ease.Hold));
        return Create(node, clip.Lasting(seconds), coveredAt: 0.65f);
    }

    /// <summary>Two leaves slam shut, the game's logo seals them, and they open again.</summary>
    /// <param name="leaf">A sprite of the game: the right one, 1024 units wide, or one that is sliced.</param>
    public static Curtain Doors(SlotScene scene, string leaf)
    {
        const int half = Outside / 2;
        const int open = Outside + half;
        var node = AddNode(scene);
        var clip = new Clip();
        foreach (var (name, side) in ((string, int)[])[("Left", -1), ("Right", 1)])
        {
            var door = node.AddSprite(leaf, 0, 0, Outside + 24, 720, scene.Bundle);
            door.Node.Name = name;
            door.Flip = side < 0 ? Flip.Horizontal : Flip.None;
            door.AnchorTo(null, bottom: -20, top: -20);
            clip.On(name)
                .X(
                    (0, side * open),
                    (0.6f, side * half, Ease.OutBounce),
                    (1.2f, side * half),
                    (1.7f, side * open, Ease.InCubic)
                );
        }
        var seal = node.AddNode("Seal");
        seal.AddRays(0, 0, 700);
        seal.AddSprite("plaque", 0, 0, 512, 320, scene.Bundle);
        seal.AddSprite("title", atlas: scene.Bundle);
        clip.On("Seal").Scale((0.3f, 0), (0.6f, 1.3f, Ease.OutBack), (1.1f, 1.3f), (1.3f, 0, Ease.InBack));
        return Create(node, clip, coveredAt: 0.7f);
    }

    /// <summary>A light bursts from the middle until it blinds: lightning, magic, an explosion.</summary>
    public static Curtain Flash(SlotScene scene, string color)
    {
        var node = AddNode(scene);
        node.AddCover("Veil", color);
        node.AddLight("rays", 0, 0, 1000, "#ffffff").Node.Turning(4);
        var clip = new Clip()
            .On("Veil")
            .Alpha((0, 0), (0.45f, 1, Ease.InCubic), (0.6f, 1), (1.3f, 0))
            .On("rays")
            .Scale((0, 0), (0.5f, 2.4f, Ease.InQuad))
            .Alpha((0.6f, 1), (1.1f, 0));
        return Create(node, clip, coveredAt: 0.5f);
    }

    /// <summary>A curtain of the game's own making, on a node from <see cref="AddNode"/>.</summary>
    /// <param name="coveredAt">The time of the clip at which nothing behind it can be seen.</param>
    public static Curtain Create(Node node, Clip clip, float coveredAt)
    {
        foreach (var widget in node.GetBelow<Widget>(inactiveToo: true))
            widget.Depth = Depth;
        return node.Add<Curtain>(curtain =>
        {
            curtain.player = node.Add<ClipPlayer>(player => player.Add(clip.At(coveredAt, Covered)));
            curtain.player.AniEvent.Add(_ => Tell(ref curtain.onCovered));
            curtain.player.Finished.Add(curtain.End);
        });
    }

    public static Node AddNode(SlotScene scene) => new(nameof(Curtain), scene.Notices) { Active = false };

    /// <summary>Whoever still waits for an earlier run is told first.</summary>
    public void Play(Action covered, Action? done = null)
    {
        End();
        (onCovered, onDone, Node.Active) = (covered, done, true);
        end = Time.Now + player.Clip!.Duration;
        player.Play();
    }

    private static void Tell(ref Action? waiting)
    {
        var call = waiting;
        waiting = null;
        call?.Invoke();
    }

    private void End()
    {
        Node.Active = false;
        Tell(ref onCovered);
        Tell(ref onDone);
    }
}
