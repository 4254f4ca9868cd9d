/*
 * Shows a crystal ball that appears, clouds over, reveals a fighter and flies to the one on the
 * battlements. Call runs these stages one after another as a coroutine; the first three hover
 * through Bob, which shares one frame counter between them, and the flight sets the position
 * itself. The ball is still visible when Call ends, so the caller has to hide it with
 * ResetCrystalBall.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game54;

/// <summary>The crystal ball in the middle of the grid: it clouds, shows who is called, and flies to the fighter.</summary>
public sealed class CrystalBallMgr
{
    /// <summary>
    /// The ball hovers around this height by m_Radius, between -27 and -9.
    /// </summary>
    private const float StartY = -18;
    private const float m_Radius = 9;
    private const int ShowFrames = 40;

    /// <summary>Of half a turn of its clouds; it takes one or two of them.</summary>
    private const int HalfTurnFrames = 20;

    private const int ChangeFrames = 36;
    private const int m_FlyTime = 26;
    private const float Size = 0.96f;

    private readonly SoundHolder sounds;
    private readonly Sprite m_CrystalBall_Spr;
    private readonly Sprite called;
    private readonly Node ball;
    /// <summary>
    /// Runs on through all the hovering stages of a call, so the ball doesn't jump when one stage
    /// follows another.
    /// </summary>
    private int frames;

    public CrystalBallMgr(SlotScene kit, SoundHolder sounds, DuelStage stage)
    {
        this.sounds = sounds;
        ball = stage.Effects.AddNode("CrystalBall");
        ball.AddLight("rays", 0, 0, 520, "#c8a0ffc0").Node.Turning(6);
        m_CrystalBall_Spr = ball.AddSprite("ball", atlas: kit.Bundle);
        called = ball.AddSprite("ball_2", atlas: kit.Bundle);
        ball.AddGlints(0, 0, 200, 200, rate: 10);
        ResetCrystalBall();
    }

    /// <summary>Ends when it has reached the fighter, who turns into what it shows.</summary>
    /// <param name="onChoice">It is about to show who is called.</param>
    public IEnumerator Call(Fighter next, Action onChoice)
    {
        (ball.Active, called.Alpha, frames) = (true, 0, 0);
        // The picture is chosen while its alpha is still 0, and comes in only after onChoice.
        called.SpriteName = $"ball_{(int)next}";
        sounds.PlaySound("ball");
        yield return Bob(ShowFrames, share => Pose(Size * Ease.OutBack.At(share), 1));
        // One or two half turns, so the wait before the choice is 60 or 80 frames with the 40 of
        // its appearance.
        for (var turns = Maths.RandomInt(1, 3); turns > 0; turns--)
        {
            sounds.PlaySound("ball_clouds");
            yield return Bob(HalfTurnFrames, _ => { });
        }
        onChoice();
        sounds.PlaySound("ball_turns");
        yield return Bob(
            ChangeFrames,
            share =>
            {
                called.Alpha = share;
                // A shake that dies out: the last factor reaches 0 with the share, so both
                // pictures end upright.
                m_CrystalBall_Spr.Node.LocalAngle = called.Node.LocalAngle = 8 * MathF.Sin(share * 18) * (1 - share);
            }
        );
        sounds.PlaySound("ball_flies");
        // The flight starts wherever the hovering stopped, which depends on the number of half
        // turns.
        var from = ball.LocalPosition;
        var to = new System.Numerics.Vector3(CharacterMgr.Heart, 0);
        for (var frame = 1; frame <= m_FlyTime; frame++)
        {
            var share = Ease.InOutSine.At((float)frame / m_FlyTime);
            // A straight way with an arc on top: 130 higher in the middle, and nothing added at
            // the end, so it lands on the heart.
            ball.LocalPosition =
                System.Numerics.Vector3.Lerp(from, to, share)
                + new System.Numerics.Vector3(0, 130 * MathF.Sin(MathF.PI * share), 0);
            Pose(Size + 0.3f * share, 1);
            yield return null;
        }
    }

    public void ResetCrystalBall() => ball.Active = false;

    private IEnumerator Bob(int count, Action<float> show)
    {
        for (var frame = 1; frame <= count; frame++)
        {
            ball.LocalPosition = new(0, StartY + m_Radius * MathF.Sin(frames++ * 0.07f), 0);
            show((float)frame / count);
            yield return null;
        }
    }

    private void Pose(float scale, float alpha) =>
        (ball.LocalScale, m_CrystalBall_Spr.Alpha) = (new(scale, scale, 1), alpha);
}
