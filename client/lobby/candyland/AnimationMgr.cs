/*
 * Owns the piece, the castle door and the fireworks of the board, and moves them in routines that
 * the caller waits on. init puts everything at rest for a given state. rabbitMoveStart then plays
 * one turn from hop to reward, and castleAnimStart leads the piece through the door. Both move the
 * piece through Go, which starts from wherever it stands, so the steps must run one after the
 * other.
 */
using System.Collections;
using System.Numerics;
using Engine;
using static Lobby.CandyLand.GameRoot;

namespace Lobby.CandyLand;

/// <summary>The piece's way: its hops, the ladder and the slides, the fireworks on a reward, and the castle.</summary>
public sealed class AnimationMgr
{
    private const float m_fMoveSecond = 0.5f;
    private const float m_fZoomSize = 1.5f;
    private const float m_waitGridLightSecond = 1.2f;
    private const int LadderTop = 12;

    private readonly GridMgr m_gridMgr;
    private readonly Node piece;
    private readonly Node figure;
    private readonly Node[] doorLeaves;
    private readonly Particles fireworks;
    /// <summary>
    /// Pending call that resets the lit cell after a move. It is killed before a new move or state,
    /// or it would fire in the middle of it.
    /// </summary>
    private Tween? lightOut;

    public AnimationMgr(Node parent, string art)
    {
        m_gridMgr = new(parent, art);
        parent.AddRays(Door.X, Door.Y + 70, 420);
        parent.AddSprite("island", Door.X, Door.Y - 30, atlas: art);
        parent.AddSprite("castle", Door.X, Door.Y + 68, atlas: art);
        parent.AddSprite($"doorway_{art}", Door.X, Door.Y + 6, atlas: Parts);
        doorLeaves = [AddLeaf(-1), AddLeaf(1)];
        piece = parent.AddNode("Piece");
        piece.AddLight("glow", 0, 26, 190, "#ffffff90");
        figure = piece.AddFigure("hero", 0, 40, art).Node;
        // The portrait hangs on the piece and not on the figure, so it is neither mirrored nor
        // turned when the figure is.
        Photo = Portrait.Build(piece.AddNode("Flag", 0, 108).Bobbing(6, 0.9f), 0, 0, 40);
        fireworks = AddSweets(parent, art);

        Node AddLeaf(int side)
        {
            var hinge = parent.AddNode("Hinge", Door.X + side * 30, Door.Y + 4);
            hinge.AddSprite($"door_{art}", -side * 15, 0, atlas: Parts).Flip = side < 0 ? Flip.None : Flip.Horizontal;
            return hinge;
        }
    }

    public static Vector3 Door { get; } = new(-172, 130, 0);

    public Portrait Photo { get; }

    /// <summary>Sweets and stars that burst from a point when they are told to.</summary>
    public static Particles AddSweets(Node parent, string art) =>
        parent
            .AddNode("Fireworks")
            .Add<Particles>(burst =>
            {
                (burst.Atlas, burst.SpriteNames) = (Atlas.Find(art), ["bit_1", "bit_2", "bit_3"]);
                (burst.Life, burst.Speed, burst.Gravity) = ((0.7f, 1.1f), (160, 520), 700);
                (burst.Size, burst.Spin, burst.Direction) = ((0.4f, 0.9f), (-400, 400), (0, 180));
                // Fully visible for the first 70 percent of its life, then fading to nothing.
                burst.AlphaOverLife = new Curve(new(0, 1), new(0.7f, 1), new(1, 0));
            });

    public void init(CandyLandViewData state)
    {
        lightOut?.Kill();
        m_gridMgr.setGridRewardSprite(state.listGridReward);
        (piece.LocalPosition, piece.LocalScale) = (GridMgr.getGridPos(state.iCurrentIndex), Vector3.One);
        // Called after the piece is placed, since Face compares the goal with where the piece
        // stands.
        Face(GridMgr.getGridPos(state.iCurrentIndex + 1));
        OpenDoor(0);
    }

    /// <summary>
    /// Hops cell by cell to rotaryTarget, then takes the ladder or slide to target if one begins
    /// there. From 3 to 7 it hops to 4, 5, 6 and 7, half a second each. If the two are equal there
    /// is no hop.
    /// </summary>
    public IEnumerator rabbitMoveStart(int current, int rotaryTarget, int target, bool hasReward)
    {
        lightOut?.Kill();
        for (var cell = current + 1; cell <= rotaryTarget; cell++)
        {
            Cues.playSound("hop");
            yield return Go(GridMgr.getGridPos(cell), m_fMoveSecond, Ease.InOutSine, Hop);
            m_gridMgr.Light(cell);
        }
        if (GridDatas.hasTarget(rotaryTarget))
        {
            var isLadder = target > rotaryTarget;
            Cues.playSound(isLadder ? "climb" : "slide");
            // A higher target is a ladder, climbed with three sways of 14 degrees; a lower one is
            // a slide with one full turn. Both end with the figure upright.
            yield return isLadder
                ? Go(
                    GridMgr.getGridPos(target),
                    1.3f,
                    Ease.Linear,
                    t => figure.LocalAngle = 14 * MathF.Sin(t * 3 * MathF.Tau)
                )
                : Go(GridMgr.getGridPos(target), 0.9f, Ease.InQuad, t => figure.LocalAngle = 360 * t);
            m_gridMgr.Light(target);
        }
        if (rotaryTarget == GridDatas.Castle)
            Cues.playSound("arrive");
        else if (hasReward || GridDatas.hasTarget(rotaryTarget))
            Cues.playSound("land");
        // Not awaited, so the burst can begin while the cell is still lit.
        lightOut = Tween.Sequence().Wait(m_waitGridLightSecond).Call(() => m_gridMgr.Light(0)).Bind(fireworks);
        if (hasReward)
            yield return Burst(piece.LocalPosition, target is LadderTop or GridDatas.Castle ? 50 : 22);

        void Hop(float t)
        {
            // Go sets the position afresh in each step before this adds to it, so the lift does
            // not pile up. Halfway the piece is 34 higher and 1.5 times as large, and at the end
            // both are back to normal.
            var height = MathF.Sin(t * MathF.PI);
            piece.LocalPosition += new Vector3(0, 34 * height, 0);
            piece.LocalScale = Vector3.One * float.Lerp(1, m_fZoomSize, height);
        }
    }

    public IEnumerator castleAnimStart()
    {
        Cues.playSound("door_open");
        yield return Motions.Over(0.6f, OpenDoor);
        // The piece shrinks as it walks in: 0.751 of its size halfway, 0.001 at the end, so the
        // scale stays just above zero.
        yield return Go(
            Door - new Vector3(0, 20, 0),
            0.9f,
            Ease.InOutSine,
            t => piece.LocalScale = Vector3.One * (1.001f - t * t)
        );
        Cues.playSound("door_close");
        yield return Motions.Over(0.4f, t => OpenDoor(1 - t));
        Cues.playSound("fireworks");
        // The piece stays shrunk behind the closed door until the burst has died away, and only
        // then stands on the castle cell at full size.
        yield return Burst(Door + new Vector3(0, 110, 0), 90);
        (piece.LocalPosition, piece.LocalScale) = (GridMgr.getGridPos(GridDatas.Castle), Vector3.One);
        Cues.playSound("cheer");
    }

    /// <summary>
    /// The start and the facing are fixed when this is called, not when the returned routine first
    /// runs. Face also sets the angle to 0, which clears what an earlier sway or turn left.
    /// </summary>
    private IEnumerator Go(Vector3 to, float seconds, Ease ease, Action<float> meanwhile)
    {
        var from = piece.LocalPosition;
        Face(to);
        return Motions.Over(
            seconds,
            t =>
            {
                piece.LocalPosition = Vector3.Lerp(from, to, ease.At(t));
                meanwhile(t);
            }
        );
    }

    /// <summary>The figures are drawn looking to the left.</summary>
    private void Face(Vector3 goal) =>
        (figure.LocalScale, figure.LocalAngle) = (new(goal.X > piece.LocalPosition.X ? -1 : 1, 1, 1), 0);

    /// <summary>
    /// Emits at once; the returned wait lasts until the last particle is gone, about a second given
    /// their life of 0.7 to 1.1.
    /// </summary>
    private IEnumerator Burst(Vector3 place, int count)
    {
        fireworks.Node.LocalPosition = place;
        fireworks.Emit(count);
        return Wait.While(() => fireworks.Live.Length > 0);
    }

    /// <summary>
    /// Narrows each leaf towards its hinge. The width reaches 0 at a share of 0.625 and then turns
    /// negative, so the leaf appears mirrored on the other side, swung open.
    /// </summary>
    private void OpenDoor(float share)
    {
        foreach (var leaf in doorLeaves)
            leaf.LocalScale = new(float.Lerp(1, -0.6f, share), 1, 1);
    }
}
