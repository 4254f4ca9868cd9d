/*
 * Acts out a totem on a stage in front of the board, hidden between shows. Play is for a totem
 * that lands in the centre: it feeds the plate, wakes the idol's eyes, and uncovers the new icon.
 * Pay is for a full pot: the totem flies from its plate into the mouth, and the amount and the
 * coins follow. Both use the same picture, glow and eyes, so each begins with ShowPicture and they
 * must not run at once.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Game.Tool;
using Games.Kit;

namespace Game21;

/// <summary>A totem in the idol's mouth: it glows, feeds its pot, wakes, and leaves the icon that it has brought.</summary>
public sealed class TotemShow
{
    private const int Pulses = 3;
    private const float PulseSeconds = 0.4f;
    private const int WakeFrames = 30;
    private const float FadeSeconds = 0.4f;

    /// <summary>
    /// Indexed by totem, so it needs a colour for each totem that Play or Pay can be given.
    /// </summary>
    private static readonly string[] Lights = ["#ffa030", "#40e0ff", "#d080ff"];

    private readonly SoundHolder sounds;
    private readonly ASTheFrameMgr frames;
    private readonly TotemPlates plates;
    private readonly CoinEffect coins;
    private readonly Node stage;
    private readonly Sprite MiddleSpriteLight;
    private readonly Sprite MiddleSpriteDown;
    private readonly Sprite[] eyes;
    private readonly Node prize;
    private readonly AbstractSpriteNumber amount;

    public TotemShow(SlotScene kit, SoundHolder sounds, ASTheFrameMgr frames, TotemPlates plates, CoinEffect coins)
    {
        (this.sounds, this.frames, this.plates, this.coins) = (sounds, frames, plates, coins);
        stage = kit.Front.AddNode("Totem");
        MiddleSpriteLight = stage.AddLight("glow", 0, 0, 420);
        MiddleSpriteDown = stage.AddSprite("", 0, 0, kit.SymbolSize, kit.SymbolSize, kit.Bundle);
        // The eyes mirror each other about the middle of the board, at x -115 and 115.
        eyes = [.. ((int[])[-1, 1]).Select(side => stage.AddLight("flare", side * IdolEyes.X, IdolEyes.Y, 210))];
        prize = stage.AddNode("Prize");
        prize.AddRays(0, 20, 820, "#ffe090c0");
        // Being the first child puts the prize's rays and glints behind the totem's picture. The
        // amount hangs on the stage and not on the prize, which is why the two are switched
        // separately.
        prize.SiblingIndex = 0;
        prize.AddGlints(0, -128, 420, 120, rate: 14);
        amount = kit.AddAmount(stage, 0, -128, 92, 400);
        stage.Active = false;
    }

    /// <summary>The right eye, from the middle of the board.</summary>
    public static Vector2 IdolEyes { get; } = new(115, 225);

    /// <param name="value">Of its pot from now on; none if the server has not told it.</param>
    /// <param name="icon">What the totem turns into.</param>
    public IEnumerator Play(int totem, long? value, int icon)
    {
        var light = Color.FromHex(Lights[totem]);
        ShowPicture(totem);
        (stage.Active, prize.Active, amount.Node.Active) = (true, false, false);
        // The picture on the stage takes over from the frame's own, which would otherwise stay
        // behind it while the totem grows and sways.
        frames.HideCentre();
        Shine(0);
        // Without an answer from the server the plate keeps its value, and the rest of the show
        // goes on.
        if (value is { } grown)
            plates.Grow(totem, grown);
        sounds.PlaySound("pot_grows");
        yield return SendLight(plates[totem], light);
        // Three pulses of 0.4 seconds make 1.2 in all. The cosine starts each one dark: share 0
        // gives 0, share 1/6 gives full light, and share 1/3 is dark again.
        yield return Motions.Over(
            Pulses * PulseSeconds,
            share => Shine(0.5f - 0.5f * MathF.Cos(share * Pulses * MathF.Tau))
        );
        yield return Motions.OverFrames(WakeFrames, Wake);
        // The centre turns while the picture is still opaque. Only when the frame rests does the
        // picture fade, so that the icon beneath is uncovered already in place.
        frames.RollCentre(icon);
        yield return frames.UntilAtRest();
        yield return Motions.Over(
            FadeSeconds,
            share =>
            {
                MiddleSpriteDown.Alpha = 1 - share;
                Shine(1 - share);
            }
        );
        stage.Active = false;

        void Shine(float share) => Light(light, share);

        void Wake(float share)
        {
            Shine(share);
            var size = 1 + 0.35f * Ease.OutBack.At(share);
            MiddleSpriteDown.Node.LocalScale = new(size, size, 1);
            // The sway swings five times and dies away: at share 0.05 it is 9 * 0.95 = 8.55, and
            // at share 1 it is back at 0, so the picture is left upright.
            MiddleSpriteDown.Node.LocalAngle = 9 * MathF.Sin(share * 5 * MathF.Tau) * (1 - share);
        }
    }

    /// <summary>A full pot pays: its totem leaves the stone, grows in the idol's mouth, and spits out the coins.</summary>
    public IEnumerator Pay(int totem, long win)
    {
        var clock = new TickClock();
        sounds.PlaySound("pot_paid");
        plates.Pay(totem, win);
        ShowPicture(totem);
        (stage.Active, prize.Active, amount.Node.Active) = (true, false, false);
        // The plate belongs to another part of the scene, so its position is turned into the
        // stage's own coordinates before the picture can start from it.
        var from = stage.ToLocal(plates[totem].Position);
        yield return Motions.OverFrames(
            30,
            share =>
            {
                // The picture grows from 0.6 to 2.2 of its size, with 1.4 at half way.
                var size = 0.6f + 1.6f * share;
                MiddleSpriteDown.Node.LocalScale = new(size, size, 1);
                MiddleSpriteDown.Node.LocalPosition = Vector3.Lerp(from, new(0, 46, 0), Ease.InOutSine.At(share));
                Light(Color.FromHex(Lights[totem]), share);
            }
        );
        plates.FlashWin(totem);
        // Rays and amount wait until the totem has arrived; the number is set in the same step,
        // before the next yield, so an old amount is not shown.
        prize.Active = amount.Node.Active = true;
        amount.SetNumber($"{win:N0}");
        coins.reset();
        coins.playParticle(win);
        yield return clock.Until(130);
        coins.moveToTarget();
        stage.Active = false;
    }

    /// <summary>
    /// Undoes what the last show has left behind: Play ends with the picture faded and enlarged,
    /// Pay with it large and off the centre.
    /// </summary>
    private void ShowPicture(int totem)
    {
        (MiddleSpriteDown.SpriteName, MiddleSpriteDown.Alpha) = (SymbolNames.Of(GameData.FirstTotem + totem), 1);
        (MiddleSpriteDown.Node.LocalPosition, MiddleSpriteDown.Node.LocalScale) = (default, Vector3.One);
    }

    private void Light(Color color, float share)
    {
        foreach (var lamp in eyes.Append(MiddleSpriteLight))
            lamp.Color = color.WithAlpha(share);
    }

    /// <summary>
    /// The trail outlives its spark: it gets its own length of time to run out before its node goes
    /// too. Play waits for all of this before the pulses begin.
    /// </summary>
    private IEnumerator SendLight(Node pot, Color color)
    {
        var spark = stage.AddLight("flare", 0, 0, 130);
        spark.Color = color;
        var trail = Trail.Create(stage, spark.Node);
        trail.Color = color;
        var goal = stage.ToLocal(pot.Position);
        yield return spark.Node.FlyTo(new(goal.X, goal.Y), 0.5f, arc: 70);
        spark.Node.Destroy();
        yield return Wait.Seconds(trail.Seconds);
        trail.Node.Destroy();
    }
}
