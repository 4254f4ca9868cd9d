/*
 * Plays the way from five equal cubes to the hidden game. StartIntoHG adds a ball for each cell of
 * the pattern, lifts them, and turns them inwards until they meet; shortly before that ShowMagic
 * opens the circle. EndMagic then runs on its own and closes the circle, while StartIntoHG is
 * already over. The waits are told by Speed in frames that count from the meeting, and Clear ends
 * what is left of an earlier run.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using Jux;

namespace Game22;

/// <summary>Balls of light rise from the five equal cubes, circle and gather above the board; their magic stays over the hidden game.</summary>
public sealed class CubeIntoBonusMgr : Component
{
    private const int m_CircleCount = 2;

    /// <summary>The magic opens so many frames before the balls meet.</summary>
    private const int MagicLead = 5;

    /// <summary>Above the middle of the board, after they have risen and where they meet.</summary>
    private const float m_TargetHeight_01 = 150;
    private const float m_TargetHeight_02 = 330;

    /// <summary>From the sun to the earth.</summary>
    private static readonly Color[] Elements =
    [
        .. ((string[])["#ffc040", "#b080ff", "#40ffb0", "#ff5030", "#40a0ff", "#ffa060"]).Select(Color.FromHex),
    ];

    private readonly List<Node> balls = [];
    private Routine? ending;

    // set by the scene

    public GameSpeed_G22 Speed { get; set; } = null!;

    public SoundMgr m_SoundMgr { get; set; } = null!;

    public Camera Camera { get; set; } = null!;

    public MagicCircle Circle { get; set; } = null!;

    /// <summary>Ends when the balls have become one. The magic goes on by itself.</summary>
    public IEnumerator StartIntoHG(HiddenGame game)
    {
        Clear();
        var starts = Array.ConvertAll(game.Pattern, cell => Pool.PlaceOf(Pool.CellOf(cell)));
        yield return Wait.Frames(Speed.g_iCubeIntoBonusMgr_Update_HGStartDelay);
        // Place pairs balls and starts by their index, so there must be one ball for each start.
        foreach (var _ in starts)
            balls.Add(AddBall(Elements[game.Icon]));
        var (up, turn) = (Speed.g_iCubeIntoBonusMgr_AnimTimeStartUp, Speed.g_iCubeIntoBonusMgr_AnimTimeRotate);
        this.Later(15f / Time.Rate, () => m_SoundMgr.PlaySound(10));
        yield return Motions.OverFrames(up, share => Place(Ease.InOutSine.At(share) * m_TargetHeight_01, 0));
        // This counts from the start of the turn, hence the whole turn less the lead.
        this.Later((turn - (float)MagicLead) / Time.Rate, () => ShowMagic(game));
        yield return Motions.OverFrames(
            turn,
            share => Place(Maths.Lerp(m_TargetHeight_01, m_TargetHeight_02, share), share)
        );
        yield return Wait.Frames(Speed.g_iCubeIntoBonusMgr_Update_HGShowAnimOverDelay01);
        RemoveBalls();
        // Both delays count from the meeting, so only the difference is left to wait: 10 and 30
        // would mean 10 frames and then 20 more. EndMagic goes on in the same way, so no delay may
        // be shorter than the one before it.
        yield return Wait.Frames(
            Speed.g_iCubeIntoBonusMgr_Update_HGShowAnimOverDelay02
                - Speed.g_iCubeIntoBonusMgr_Update_HGShowAnimOverDelay01
        );
        // Kept so that Clear can stop it, as it outlives this routine.
        ending = Run(EndMagic(game.IsTriple));

        void Place(float height, float gathered)
        {
            // The balls go round twice while their distance shrinks to nothing. From (110, 100,
            // 20), a quarter of the way is half a turn at 0.75 of the distance: (-82.5, -75), at a
            // height of 0.75 * 20 + 195 = 210. While they rise gathered is 0, so they go straight
            // up; at 1 all are above the board's middle.
            var (sin, cos) = MathF.SinCos(gathered * m_CircleCount * MathF.Tau);
            foreach (var (i, ball) in balls.Index())
            {
                var way = new Vector2(starts[i].X, starts[i].Y) * (1 - gathered);
                var flat = new Vector2(way.X * cos - way.Y * sin, way.X * sin + way.Y * cos);
                ball.LocalPosition = new(Camera.Project(new(flat, starts[i].Z * (1 - gathered) + height)), 0);
            }
        }
    }

    /// <summary>Takes everything away at once.</summary>
    public void Clear()
    {
        ending?.Stop();
        RemoveBalls();
        Circle.Node.Active = false;
    }

    private Node AddBall(Color color)
    {
        var ball = Node.AddNode("Ball");
        Trail.Create(Node, ball).Color = color;
        ball.AddLight("glow", 0, 0, 150).Color = color;
        ball.AddLight("glow", 0, 0, 60, "#ffffff");
        ball.AddLight("flare", 0, 0, 120, "#ffffffa0").Node.Turning(2);
        return ball;
    }

    /// <summary>Greater and golden for three equal rollers, which nobody has seen yet.</summary>
    private void ShowMagic(HiddenGame game)
    {
        m_SoundMgr.PlaySound(11);
        var color = game.IsTriple ? Color.FromHex("#ffe070") : Elements[game.Icon];
        var flash = Node.AddLight("flare", 0, Camera.Project(new(0, 0, m_TargetHeight_02)).Y, 700);
        flash.Color = color;
        // The flash starts MagicLead frames before the meeting and lasts until the first delay
        // after it, so it has faded by the time RemoveBalls takes it away.
        Run(
            Motions.OverFrames(
                MagicLead + Speed.g_iCubeIntoBonusMgr_Update_HGShowAnimOverDelay01,
                share => flash.Alpha = 1 - share
            )
        );
        Run(Circle.Open(color, isGreat: game.IsTriple));
    }

    private IEnumerator EndMagic(bool isTriple)
    {
        var shown = Speed.g_iCubeIntoBonusMgr_Update_HGShowAnimOverDelay02;
        var centre = Speed.g_iCubeIntoBonusMgr_Update_HGShowAnimOverDelay03;
        var end = isTriple
            ? Speed.g_iCubeIntoBonusMgr_Update_HGShowAnimOverDelayisBingo04
            : Speed.g_iCubeIntoBonusMgr_Update_HGShowAnimOverDelaynoBingo04;
        // It begins when the second delay is over, so that much is taken off the third.
        yield return Wait.Frames(centre - shown);
        Circle.HasHeart = true;
        yield return Wait.Frames(end - centre);
        yield return Circle.Close();
    }

    private void RemoveBalls()
    {
        // All children of the node go, not only the listed balls, so nothing lasting may be hung
        // on it. The loop runs over a copy, since Destroy may change the children.
        foreach (var light in Node.Children.ToArray())
            light.Destroy();
        balls.Clear();
    }
}
