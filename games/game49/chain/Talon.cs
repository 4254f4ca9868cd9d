using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game49;

/// <summary>A talon of the phoenix. It strikes, lifts a pearl out of the river, and breaks it: its worth flies to the nest.</summary>
public sealed class Talon : Component
{
    /// <summary>When the talon closes round the pearl, in frames after it has begun to strike.</summary>
    public const int StrikeFrames = 14;

    private const float Strike = StrikeFrames / 60f;
    private const float LiftedAt = 1.14f;

    /// <summary>Over the upper edge of a 4:3 window too.</summary>
    private const float Outside = 500;

    private const int BurstFrames = 9;
    private const int NumberFrames = 12;
    private const int FadeFrames = 69;
    private const int BreakFrames = 78;

    private static readonly Clip Grip = new Clip()
        .On("Arm")
        .Y((0, Outside), (Strike, -20, Ease.InQuad), (Strike + 0.1f, -26), (LiftedAt, 26, Ease.InOutBack))
        .On("Arm/Pearl")
        .Scale((0, 0), (Strike, 0.5f, Ease.Hold), (LiftedAt, 1, Ease.OutBack));

    private static readonly Clip LetGo = new Clip().On("Arm").Y((0, 26), (0.5f, Outside, Ease.InCubic));

    private static readonly Clip Pop = new Clip().On("Arm/Worth").Scale((0, 0), (0.2f, 1.3f, Ease.OutQuad), (0.3f, 1));

    private static readonly Clip Shrink = new Clip().On("Arm/Worth").Scale((0, 1), (0.15f, 0));

    private static readonly Color[] Lights =
    [
        .. ((string[])["#ffffff", "#d080ff", "#70b8ff", "#70ffa0", "#ffe060", "#b0a0c0", "#ffffff"]).Select(
            Color.FromHex
        ),
    ];

    private SoundHolder sounds = null!;
    private ClipPlayer player = null!;
    private Sprite pearl = null!;
    private Sprite light = null!;
    private AbstractSpriteNumber worth = null!;
    private Firework shards = null!;

    public Ball Ball { get; private set; }

    /// <summary>Where its pearl hangs.</summary>
    public Vector2 Place => new(Node.LocalPosition.X, Node.LocalPosition.Y + 26);

    public static Talon Create(SlotScene kit, SoundHolder sounds, Node stage, Vector2 place) =>
        stage
            .AddNode("Talon", place.X, place.Y)
            .Add<Talon>(talon =>
            {
                talon.sounds = sounds;
                talon.shards = talon.Node.AddNode("Shards").Add<Firework>();
                var arm = talon.Node.AddNode("Arm", 0, Outside);
                talon.light = arm.AddLight("glow", 0, 0, 270, "#ffffff00");
                talon.pearl = arm.AddSprite("pearl_0", 0, 0, 128, 128, kit.Bundle);
                talon.pearl.Node.Name = "Pearl";
                // a high window shows more of the leg than the claw has
                foreach (var x in (int[])[-34, 34, 0])
                    arm.AddSprite("feather_0", x, 390, 84, 330, kit.Bundle).Node.LocalAngle = 180;
                arm.AddSprite("claw", 0, 114, 230, 372, kit.Bundle);
                talon.worth = kit.AddNumber(arm.AddNode("Worth"), 0, 0, 82);
                talon.player = talon.Node.Add<ClipPlayer>();
                talon.Reset();
            });

    public void Reset()
    {
        player.Stop();
        var arm = Node.Find("Arm")!;
        arm.LocalPosition = new(0, Outside, 0);
        arm.Find("Worth")!.LocalScale = Vector3.Zero;
        light.Alpha = 0;
    }

    /// <summary>Strikes, and lifts its pearl.</summary>
    public void Push(Ball ball)
    {
        Ball = ball;
        (pearl.SpriteName, pearl.Node.Active) = ($"pearl_{(int)ball.Type}", true);
        player.Play(Grip);
    }

    /// <summary>Its pearl shines, or no longer does.</summary>
    public void Light(bool isOn)
    {
        light.Color = Lights[(int)Ball.Type].WithAlpha(isOn ? 0.85f : 0);
        if (isOn)
            sounds.PlaySound("pearl");
    }

    /// <summary>The pearl bursts and leaves its worth.</summary>
    /// <param name="onCounted">Its worth is about to go.</param>
    public IEnumerator Break(Action onCounted)
    {
        yield return Wait.Frames(BurstFrames);
        Light(false);
        pearl.Node.Active = false;
        shards.Burst(new(0, 26), Lights[(int)Ball.Type], 300, 18);
        sounds.PlaySound(Ball.Type == BallType.rainbow ? "rainbow" : "pearl_breaks");
        yield return Wait.Frames(NumberFrames - BurstFrames);
        worth.SetNumber(Ball.Type == BallType.rainbow ? $"{Ball.Value}00%" : $"x{Ball.Value}");
        player.Play(Pop);
        yield return Wait.Frames(FadeFrames - NumberFrames);
        onCounted();
        player.Play(Shrink);
        yield return Wait.Frames(BreakFrames - FadeFrames);
    }

    /// <summary>Goes up, with what it still holds.</summary>
    public void Leave()
    {
        Light(false);
        player.Play(LetGo);
    }
}
