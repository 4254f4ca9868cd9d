/*
 * Plays one of three effects over the board when a round has won. Create builds all the pieces
 * once, at rest: a row of invisible paws and two particle emitters. Play then passes the score on
 * through the kit and picks the effect from the result. Tracks and shaking run on as tweens after
 * Play has returned, bound to this component.
 */
using Engine;
using Games.Kit;
using Games.OneLine;

namespace Game70;

/// <summary>What the savanna does at a win: the tame herd leaves tracks, the wild one startles birds, lions shake it.</summary>
public sealed class Celebration : Component
{
    private const int Paws = 9;
    private const float RoarSeconds = 0.9f;

    private SlotScene kit = null!;
    private Sprite[] tracks = [];
    private Particles birds = null!;
    private Particles flames = null!;

    public static Celebration Create(SlotScene kit) =>
        kit.Front.Add<Celebration>(show =>
        {
            show.kit = kit;
            show.tracks = [.. Enumerable.Range(0, Paws).Select(step => AddPaw(kit, step))];
            show.birds = kit
                .Front.AddNode("Birds", 0, -40)
                .Add<Particles>(birds =>
                {
                    (birds.Atlas, birds.SpriteNames) = (
                        kit.Art,
                        Acting.FramesOf(kit.Art, "bird").DefaultIfEmpty("bird").ToArray()
                    );
                    (birds.Life, birds.Speed, birds.Direction, birds.Gravity) = (1.8f, (160, 420), (100, 165), -260);
                    (birds.Size, birds.Spread, birds.PicturesPerSecond) = ((0.35f, 0.7f), new(680, 120), 30);
                    // Pairs of life share and alpha: of 1.8 seconds, a bird fades in for 0.18,
                    // stays opaque until 1.35 and is gone at the end.
                    birds.AlphaOverLife = new((0, 0), (0.1f, 1), (0.75f, 1), (1, 0));
                });
            show.flames = kit
                .Symbols.AddNode("Flames")
                .Add<Particles>(flames =>
                {
                    (flames.Atlas, flames.SpriteNames, flames.Material) = (kit.Art, ["flame"], Material.Additive);
                    (flames.Life, flames.Speed, flames.Drag, flames.Size) = (
                        (0.8f, 1.6f),
                        (300, 1100),
                        2.6f,
                        (0.5f, 1.3f)
                    );
                    flames.AlphaOverLife = new((0, 0), (0.12f, 1), (0.6f, 0.9f), (1, 0));
                });
        });

    /// <summary>
    /// Expects a win: a lost result would still set off tracks or birds.
    /// </summary>
    public void Play(GameAniFormat win)
    {
        kit.Won.Call(win.lScore);
        // The lion's status is tested first, as it belongs to neither herd. After that the first
        // icon settles the herd, since a winning line never mixes the two.
        if (win.WinningStatus == GameProperty.INDEPENDENCE_ANIMAL_STATUS)
            Roar();
        else if (GameProperty.IconsOf(GameProperty.ANY_ANIMAL_STATUS_1).Contains(win.IconsIndex[0]))
            LeaveTracks();
        else
            birds.Emit(8 + win.Multiple / 2);
    }

    private static Sprite AddPaw(SlotScene kit, int step)
    {
        // Centred on the board: step 0 stands at (0 - 4) * 76 = -304, step 8 at 304.
        var paw = kit.Front.AddSprite("paw", (step - Paws / 2) * 76, step % 2 == 0 ? 122 : 100, 42, 42, kit.Bundle);
        (paw.Alpha, paw.Node.LocalAngle) = (0, -90);
        return paw;
    }

    private void LeaveTracks()
    {
        // Each paw starts 0.08 seconds after the one before, so the last begins at 0.64 and has
        // faded at 1.72.
        foreach (var (step, paw) in tracks.Index())
            Tween
                .Sequence()
                .Wait(step * 0.08f)
                .Then(0, 1, 0.08f, alpha => paw.Alpha = alpha)
                .Wait(0.6f)
                .Then(1, 0, 0.4f, alpha => paw.Alpha = alpha)
                .Bind(this);
    }

    private void Roar()
    {
        flames.Emit(70);
        var rest = kit.Board.LocalPosition;
        Tween
            .Value(
                1,
                0,
                RoarSeconds,
                force =>
                {
                    // Force falls from 1 to 0 and scales the shift, so the last frame puts the
                    // board back at rest and the scenery at zero.
                    var shift = new System.Numerics.Vector3(MathF.Sin(force * 70), MathF.Cos(force * 53), 0) * force;
                    (kit.Board.LocalPosition, kit.Scenery.LocalPosition) = (rest + shift * 12, shift * -5);
                }
            )
            .Bind(this);
    }
}
