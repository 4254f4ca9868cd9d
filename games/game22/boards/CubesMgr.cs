using System.Collections;
using System.Numerics;
using Engine;
using Jux;
using static Game22.Rings;

namespace Game22;

/// <summary>The first board, over the open pool.</summary>
public sealed class CubesMgr : CubeBoard
{
    private const int TiltFrames = 5;
    private const int TiltStep = 4;

    /// <summary>How high the inner ring flies, and how far apart its cubes are then.</summary>
    private const float RingHeight = 107;
    private const float RingSpread = 1.3f;

    /// <summary>The ring turns as long as this in the air: rising alone is over before it is seen.</summary>
    private const int InSideTurn90Time = 24;

    /// <summary>The frame in which each cube starts to roll: four waves run over the sides and the middle.</summary>
    private static readonly int[] Waves = [4, 3, 2, 1, 4, 3, 2, 1, 4, 3, 2, 1, 4, 3, 2, 1, 1, 1, 2, 3, 4, 4, 4, 2, 3];

    // set by the scene

    public GameSpeed_G22 Speed { get; set; } = null!;

    /// <summary>The cubes sink, others come up, and roll until their icons lie on top.</summary>
    public IEnumerator StartTopPanelBoom(int[] icons)
    {
        m_SoundMgr.PlaySound(1);
        var faces = new int[Count];
        yield return BoomTopPannel(5, 11, Speed.g_iCubesMgr_CoverMoveTime, Hide);
        yield return Wait.Frames(Speed.g_iCubesMgr_Update_WaitStartSlotDelay);
        m_SoundMgr.PlaySound(28);
        yield return Roll(faces);
        foreach (var (cell, cube) in m_Cubes.Index())
            cube.Show(icons[cell]);
        yield return Wait.Frames(Speed.g_iCubesMgr_Update_SlotOverDelay);

        void Hide(int cell, Cube cube)
        {
            faces[cell] = Maths.RandomInt(1, 3);
            cube.Glazed = faces[cell] == 1 ? Cube.Back : Cube.Bottom;
            cube.Icons[cube.Glazed] = icons[cell];
        }
    }

    /// <summary>
    /// The winners burst, what is left of each side slides away from its corner, and new cubes rise there and follow.
    /// </summary>
    public IEnumerator CheckNormalGameWin(NormalBoard board, Action showCombo)
    {
        MatChanger.StartDark_mat1();
        int[] burst = [.. Enumerable.Range(0, Count).Where(cell => board.Burst[cell])];
        yield return Boom(burst, Speed.g_iCubesMgr_WaitForBoomTime, showCombo);
        Reorder(cubes =>
            [
                .. Sides.SelectMany(side => side.OrderBy(cell => board.Burst[cell]).Select(cell => cubes[cell])),
                .. cubes[Outer..],
            ]
        );
        foreach (var (cell, cube) in m_Cubes.Index())
            cube.Show(board.Next[cell]);
        yield return Cover([.. Sides.Select(side => StepsOf(side, board.Burst))]);
        yield return Wait.Frames(Speed.g_iCubesMgr_Update_CoverOverDelay);
    }

    /// <summary>The inner ring flies up, turns by a quarter and comes down.</summary>
    public IEnumerator StartRotateOutside(bool isNextBoom)
    {
        m_SoundMgr.PlaySound(6);
        var ring = m_Cubes[Outer..Centre];
        var homes = Array.ConvertAll(ring, cube => cube.Cell);
        var (rising, turning) = (Speed.g_iCubesMgr_InSideFlyUpTime, InSideTurn90Time);
        yield return Motions.OverFrames(
            rising + turning,
            share =>
            {
                var frame = share * (rising + turning);
                Fly(Ease.OutQuad.At(MathF.Min(1, frame / rising)), Ease.InOutSine.At(share));
            }
        );
        m_SoundMgr.PlaySound(27);
        yield return Motions.OverFrames(Speed.g_iCubesMgr_InSideFlyDownTime, share => Fly(1 - share, 1));
        Reorder(TurnInner);
        foreach (var (cell, cube) in m_Cubes.Index())
            (cube.Cell, cube.Turn) = (Pool.CellOf(cell), Quaternion.Identity);
        yield return Bump(ring, Vector2.Zero);
        if (isNextBoom)
            yield return Wait.Frames(Speed.g_iCubesMgr_Update_InSideRotOverDelay);

        void Fly(float up, float turned)
        {
            var (sin, cos) = MathF.SinCos(-turned * MathF.PI / 2);
            for (var i = 0; i < ring.Length; i++)
            {
                var home = homes[i] * Maths.Lerp(1, RingSpread, up);
                ring[i].Cell = new(home.X * cos - home.Y * sin, home.X * sin + home.Y * cos);
                ring[i].Lift = RingHeight * up;
                // they lean into the turn, and have turned once about themselves when they are back
                ring[i].Turn =
                    Quaternion.CreateFromAxisAngle(new(ring[i].Cell.Y, -ring[i].Cell.X, 0), -0.16f * up)
                    * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -turned * MathF.Tau);
            }
        }
    }

    /// <summary>The bonus cubes glow before they open the second board.</summary>
    public IEnumerator StartBonus(int[] cells)
    {
        foreach (var cell in cells)
            m_Cubes[cell].IsFramed = true;
        yield return Motions.OverFrames(60, share => Glow(MathF.Abs(MathF.Sin(share * 3 * MathF.PI))));

        void Glow(float light)
        {
            foreach (var cell in cells)
                (m_Cubes[cell].Heat, m_Cubes[cell].Lift) = (0.6f * light, 26 * light);
        }
    }

    /// <summary>How often the cubes of a side have to move until it is full again.</summary>
    private static int StepsOf(int[] side, bool[] burst) =>
        2 * side.Count(cell => burst[cell]) - (burst[side[^1]] ? 1 : 0);

    private IEnumerator Roll(int[] faces)
    {
        var stopped = 0;
        for (var frame = 1; stopped < Count; frame++)
        {
            for (var cell = 0; cell < Count; cell++)
                Pose(m_Cubes[cell], frame - Waves[cell], 360 - faces[cell] * 90);
            yield return null;
        }

        void Pose(Cube cube, int frame, int goal)
        {
            var rolling = (goal + TiltFrames * TiltStep) / Speed.g_iCubesMgr_SlotTime;
            if (frame < 0 || frame > TiltFrames + rolling)
                return;
            var tilt =
                frame <= TiltFrames ? frame * TiltStep
                : frame < TiltFrames + rolling
                    ? TiltFrames * TiltStep - (frame - TiltFrames) * Speed.g_iCubesMgr_SlotTime
                : -goal;
            cube.Turn = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(tilt));
            // on an edge it stands higher than on a face
            cube.Lift = 20 * MathF.Abs(MathF.Sin(float.DegreesToRadians(2 * tilt)));
            if (frame == TiltFrames + rolling && ++stopped is 5 or 12 or 18 or Count)
                m_SoundMgr.PlaySound(stopped == Count ? 30 : 29);
        }
    }

    /// <param name="left">The steps of each side.</param>
    private IEnumerator Cover(int[] left)
    {
        Cube[] inner = [.. m_Cubes[Outer..].Where(cube => cube.Sunk > 0)];
        var isFirst = true;
        do
        {
            // the last step closes the board with another sound; the first one only if no side has to move
            m_SoundMgr.PlaySound(left.Max() > (isFirst ? 0 : 1) ? 4 : 5);
            isFirst = false;
            List<Cube> rising = [.. inner];
            List<(Cube Cube, Vector2 From, Vector2 Way)> sliding = [];
            for (var side = 0; side < Sides.Length; side++)
                if (left[side] > 0)
                    Step(Sides[side], left[side]--);
            inner = [];
            yield return Motions.OverFrames(
                Speed.g_iCubesMgr_CoverMoveTime,
                share =>
                {
                    foreach (var cube in rising)
                        cube.Sunk = MathF.Max(0, 1 - share / 0.8f);
                    foreach (var (cube, from, way) in sliding)
                        cube.Cell = from + way * share;
                }
            );
            yield return Bump(
                [.. rising, .. sliding.Select(slide => slide.Cube)],
                [.. rising.Select(_ => Vector2.Zero), .. sliding.Select(slide => slide.Way)]
            );

            void Step(int[] cells, int stepsLeft)
            {
                foreach (var cell in cells[..(4 - stepsLeft / 2)])
                    if (m_Cubes[cell] is var cube && cube.Sunk > 0)
                    {
                        cube.Cell = Pool.CellOf(cells[^1]);
                        rising.Add(cube);
                    }
                    else if (Vector2.Distance(cube.Cell, Pool.CellOf(cell)) > 0.1f)
                        sliding.Add((cube, cube.Cell, Pool.CellOf(cells[0]) - Pool.CellOf(cells[1])));
            }
        } while (left.Max() > 0);
    }
}
