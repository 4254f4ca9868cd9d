using System.Numerics;
using Engine;
using Games.Kit;

namespace Game28;

/// <summary>A suit on the board. It falls faster and faster, and bounces where it lands.</summary>
public sealed class SquareUnit
{
    /// <summary>Above and below the board, where it is not seen; the measures are those of rows of 129 units.</summary>
    private const float Edge = 323;

    private const float RowHeight = 129;
    private const float TopRow = 193;

    private const float FirstFall = 5;
    private const float Rebound = -0.35f;
    private const float Rest = 0.5f;
    private const float DanceSeconds = 0.3f;

    /// <summary>Of its dance.</summary>
    private const int LastFrame = 8;

    private static readonly Color Dimmed = Color.FromHex("#d0c4d4");

    private readonly Sprite image;
    private readonly float scale;
    private Motion motion;
    private int wait;
    private float y;
    private float m_fDistance;
    private float goal;
    private int landsAs = Plate.None;
    private int m_iIndex;
    private int m_iRepeat;

    public SquareUnit(SlotScene kit, float x)
    {
        scale = kit.Shape.CellHeight / RowHeight;
        image = kit.Reels.AddSprite(SymbolNames.Of(0), x, 0, kit.SymbolSize, kit.SymbolSize, kit.Bundle);
    }

    private enum Motion
    {
        None,
        DropOut,
        Roll,
        Land,
    }

    public bool IsMoving => motion != Motion.None;

    public bool IsRolling => motion == Motion.Roll;

    public float Height => y;

    /// <summary>The house lights are down between two spins.</summary>
    public bool IsDark
    {
        set => image.Color = value ? Dimmed : Color.White;
    }

    public int Kind
    {
        get;
        set
        {
            field = value;
            image.SpriteName = SymbolNames.Of(value);
        }
    }

    /// <summary>Stands in its row at once.</summary>
    public void Place(int kind, int row)
    {
        (Kind, motion) = (kind, Motion.None);
        MoveTo(RestingIn(row));
    }

    /// <summary>Has vanished, and waits above the board.</summary>
    public void Hide()
    {
        motion = Motion.None;
        MoveTo(Edge);
    }

    /// <param name="ticks">Before it starts, as for all motions.</param>
    public void DropOut(int ticks) => Start(Motion.DropOut, ticks);

    /// <summary>Falls through the board again and again, each time as another suit.</summary>
    public void Roll(int ticks)
    {
        (landsAs, Kind) = (Plate.None, Maths.RandomInt(0, Plate.Kinds));
        Hide();
        Start(Motion.Roll, ticks);
    }

    /// <summary>Comes round once more, and then stays.</summary>
    public void StopRolling(int kind, int row) => (landsAs, goal) = (kind, RestingIn(row));

    public void FallTo(int row, int ticks)
    {
        goal = RestingIn(row);
        if (y != goal)
            Start(Motion.Land, ticks);
    }

    /// <summary>Moves on by a frame.</summary>
    /// <returns>Whether it has just come to rest.</returns>
    public bool Move()
    {
        if (!IsMoving || wait-- > 0)
            return false;
        m_fDistance += (motion == Motion.DropOut ? 4f : 2f) / Ticks.Frames;
        MoveTo(y - m_fDistance / Ticks.Frames);
        if (motion == Motion.Land && y <= goal)
        {
            m_fDistance *= Rebound;
            MoveTo(goal);
            motion = MathF.Abs(m_fDistance) < Rest ? Motion.None : Motion.Land;
            return !IsMoving;
        }
        if (y < -Edge)
            ComeRound();
        return false;
    }

    public void StartDance()
    {
        (m_iIndex, m_iRepeat) = (0, 0);
        Tween
            .Value(
                0,
                1,
                DanceSeconds,
                share =>
                {
                    var size = 1 + 0.16f * MathF.Sin(share * MathF.PI / 2);
                    image.Node.LocalScale = new(size * MathF.Abs(MathF.Cos(share * MathF.Tau)), size, 1);
                }
            )
            .Bind(image);
    }

    /// <summary>Shows the next picture of its dance, in which its bulbs flash.</summary>
    /// <returns>Whether it has ended.</returns>
    public bool Dance(int repeats)
    {
        if (m_iRepeat < repeats && m_iIndex++ == LastFrame)
            (m_iIndex, m_iRepeat) = (0, m_iRepeat + 1);
        var isOver = m_iRepeat >= repeats;
        image.SpriteName = isOver || m_iIndex / 2 % 2 == 0 ? $"joy_{Kind}" : SymbolNames.Of(Kind);
        return isOver;
    }

    private void ComeRound()
    {
        if (motion == Motion.DropOut)
        {
            motion = Motion.None;
            return;
        }
        m_fDistance = FirstFall;
        MoveTo(Edge);
        if (landsAs == Plate.None)
            Kind = Maths.RandomInt(0, Plate.Kinds);
        else
            (Kind, motion) = (landsAs, Motion.Land);
    }

    private void Start(Motion next, int ticks) => (motion, wait, m_fDistance) = (next, ticks * Ticks.Frames, FirstFall);

    private void MoveTo(float height)
    {
        y = height;
        image.Node.LocalPosition = image.Node.LocalPosition with { Y = height * scale };
        image.Node.LocalScale = Vector3.One;
    }

    private static float RestingIn(int row) => TopRow - RowHeight * row;
}
