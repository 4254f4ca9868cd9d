using System.Collections;
using System.Numerics;
using Engine;
using static Game22.Rings;

namespace Game22;

/// <summary>Twenty-five cubes over a pool, and what they do on both boards: shake, sink, burst and rise.</summary>
public abstract class CubeBoard : Component
{
    /// <summary>After a move a cube swings past its place and back.</summary>
    private const int BumpFrames = 10;

    private const float BumpReach = 7;

    // set by the scene

    public CubeField Field
    {
        get;
        set
        {
            field = value;
            field.Cubes.AddRange(m_Cubes);
        }
    } = null!;

    public SoundMgr m_SoundMgr { get; set; } = null!;

    public GroundCubeMgr Ground { get; set; } = null!;

    /// <summary>By the cell in which each one stands.</summary>
    protected Cube[] m_Cubes { get; private set; } = [.. Enumerable.Range(0, Count).Select(_ => new Cube())];

    protected CubeEffectMgr EffectMgr => Field.Effects;

    protected MatChange MatChanger => Field.Lights;

    /// <summary>Shows icons at once, each on a cube at rest.</summary>
    public void SetInitGridIcon(int[] icons)
    {
        MatChanger.MatReset();
        EffectMgr.ResetState();
        foreach (var (cell, cube) in m_Cubes.Index())
        {
            (cube.Cell, cube.Lift, cube.Sunk) = (Pool.CellOf(cell), 0, 0);
            (cube.Material, cube.Heat, cube.IsFramed) = (1, 0, false);
            SetRandomSides(cube);
            cube.Show(icons[cell]);
        }
    }

    /// <summary>Puts the cubes into other cells; they still have to go there.</summary>
    protected void Reorder(Func<Cube[], Cube[]> order) => m_Cubes = order(m_Cubes);

    /// <summary>All cubes shake, plunge into the water, and come up again as others.</summary>
    protected IEnumerator BoomTopPannel(int shakeFrames, int sinkFrames, int riseFrames, Action<int, Cube> change)
    {
        yield return Motions.OverFrames(shakeFrames, share => ShakeAll(m_Cubes, share * shakeFrames));
        foreach (var cube in m_Cubes)
            EffectMgr.Plunge(cube);
        yield return Motions.OverFrames(sinkFrames, share => SinkAll(m_Cubes, share * share));
        foreach (var (cell, cube) in m_Cubes.Index())
        {
            SetRandomSides(cube);
            (cube.Turn, cube.Cell) = (Quaternion.Identity, Pool.CellOf(cell));
            change(cell, cube);
        }
        yield return Motions.OverFrames(riseFrames, share => SinkAll(m_Cubes, 1 - share));
        yield return Bump(m_Cubes, Vector2.Zero);
    }

    /// <summary>The winners shake, crack and burst. Their cubes are then under water, and at rest the others have light again.</summary>
    /// <param name="onBurst">They fly apart.</param>
    protected IEnumerator Boom(int[] cells, int shakeFrames, Action onBurst)
    {
        var bursting = Array.ConvertAll(cells, cell => m_Cubes[cell]);
        yield return Wait.Frames(5);
        foreach (var cube in bursting)
            (cube.Material, cube.IsFramed) = (2, true);
        yield return Motions.OverFrames(
            shakeFrames,
            share =>
            {
                ShakeAll(bursting, share * shakeFrames);
                foreach (var cube in bursting)
                    cube.Heat = share * share;
            }
        );
        foreach (var cube in bursting)
        {
            EffectMgr.Burst(cube);
            (cube.Sunk, cube.Heat, cube.Lift, cube.Material, cube.IsFramed) = (1, 0, 0, 1, false);
            cube.Turn = Quaternion.Identity;
            SetRandomSides(cube);
        }
        MatChanger.StartDark_mat2();
        onBurst();
        yield return Wait.Frames(5 + 16);
    }

    /// <summary>Cubes that have arrived swing about their places: along their way, or up and down if there was none.</summary>
    protected IEnumerator Bump(IReadOnlyList<Cube> cubes, params Vector2[] ways)
    {
        Vector2[] places = [.. cubes.Select(cube => cube.Cell)];
        yield return Motions.OverFrames(
            BumpFrames,
            share =>
            {
                var reach = share < 1 ? BumpReach * MathF.Sin(share * MathF.Tau) * (1 - share / 2) : 0;
                for (var i = 0; i < places.Length; i++)
                {
                    var way = ways[i % ways.Length];
                    cubes[i].Cell = places[i] + way * reach / 100;
                    cubes[i].Lift = way == Vector2.Zero ? reach : 0;
                }
            }
        );
    }

    private static void SetRandomSides(Cube cube)
    {
        for (var face = 0; face < cube.Icons.Length; face++)
            cube.Icons[face] = Maths.RandomInt(0, Earth + 1);
    }

    private static void SinkAll(IEnumerable<Cube> cubes, float sunk)
    {
        foreach (var cube in cubes)
            cube.Sunk = sunk;
    }

    /// <summary>Faster and faster, each in its own way.</summary>
    private static void ShakeAll(IReadOnlyList<Cube> cubes, float frame)
    {
        for (var i = 0; i < cubes.Count; i++)
        {
            var (sin, cos) = MathF.SinCos(frame * MathF.Min(2.1f, 0.5f * frame) + i);
            cubes[i].Turn = Quaternion.CreateFromYawPitchRoll(0.05f * cos, 0.07f * sin, 0.05f * cos);
            cubes[i].Lift = 5 * sin;
        }
    }
}
