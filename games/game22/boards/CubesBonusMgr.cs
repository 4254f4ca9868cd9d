using System.Collections;
using System.Numerics;
using Engine;
using Jux;
using static Game22.Rings;

namespace Game22;

/// <summary>The second board, in the grotto behind the fall, whose rings turn with every burst.</summary>
public sealed class CubesBonusMgr : CubeBoard
{
    private bool m_bIsJustTransCube_HG;

    // set by the scene

    public GameSpeed_G22 Speed { get; set; } = null!;

    public Thunder Thunder { get; set; } = null!;

    /// <summary>Each column has its emblem until the game begins.</summary>
    public void SetBonusCubeIcon()
    {
        m_bIsJustTransCube_HG = false;
        SetInitGridIcon(new int[Count]);
        foreach (var (cell, cube) in m_Cubes.Index())
            Array.Fill(cube.Icons, Emblem + Places[cell].Column);
    }

    public IEnumerator BoomTopPannel(int[] icons)
    {
        yield return BoomTopPannel(
            30,
            31,
            Speed.g_iCubesBonusMgr_CoverMoveTime,
            (cell, cube) => cube.Show(icons[cell])
        );
        yield return Wait.Frames(Speed.g_iCubesBonusMgr_Update_ReadytoBoomDelay);
    }

    /// <summary>The groups burst, both rings turn by one cell, and new cubes rise into the gaps.</summary>
    public IEnumerator CheckNormalGameWin(BonusBoard board, Action showCombo)
    {
        if (m_bIsJustTransCube_HG)
            MatChanger.HG_StartDark_Mat3();
        else
            MatChanger.StartDark_mat1();
        int[] burst = [.. Enumerable.Range(0, Count).Where(cell => board.Burst[cell])];
        yield return Boom(burst, Speed.g_iCubesBonusMgr_WaitForBoomTime, showCombo);
        if (m_bIsJustTransCube_HG)
        {
            m_bIsJustTransCube_HG = false;
            foreach (var cube in m_Cubes)
                cube.Material = 1;
            MatChanger.HG_SetShine_Mat3();
        }
        yield return TurnRings(burst.Length);
        yield return Wait.Frames(Speed.g_iCubesBonusMgr_Update_CubeCoverDelay02);
        m_SoundMgr.PlaySound(5);
        Cube[] rising = [.. m_Cubes.Where(cube => cube.Sunk > 0)];
        foreach (var (cell, cube) in m_Cubes.Index())
            (cube.Cell, cube.Icons[Cube.Top]) = (Pool.CellOf(cell), board.Next[cell]);
        yield return Motions.OverFrames(
            (int)(Speed.g_iCubesBonusMgr_CoverMoveTime * 0.8f),
            share =>
            {
                foreach (var cube in rising)
                    cube.Sunk = 1 - share;
            }
        );
        yield return Bump(rising, Vector2.Zero);
        yield return Wait.Frames(Speed.g_iCubesBonusMgr_Update_ReadytoBoomDelay);
    }

    /// <summary>All grow dark but the five that have called the rollers.</summary>
    public void StartHGPlay(HiddenGame game)
    {
        MatChanger.HG_StartDark_Mat1();
        foreach (var cell in game.Pattern)
            m_Cubes[cell].Material = 3;
    }

    /// <summary>Lightning strikes one cell after the other and gives it the icon.</summary>
    public IEnumerator SetIconTranMission(HiddenGame game)
    {
        Routine[] strikes = [.. game.Struck.Select((cell, order) => Run(Strike(cell, order)))];
        foreach (var strike in strikes)
            yield return strike;
        m_bIsJustTransCube_HG = true;
        yield return Wait.Frames(Speed.g_iCubesBonusMgr_Update_HGaTransOverDelay);

        IEnumerator Strike(int cell, int order)
        {
            yield return Wait.Frames(order * 3 + 15);
            // up to eighteen in a second: if each were heard, the player's sources would run out before the last
            var isHeard = order % 3 == 0;
            if (isHeard)
                m_SoundMgr.PlaySound(32);
            var cube = m_Cubes[cell];
            Thunder.Strike(cube);
            yield return Motions.OverFrames(
                25,
                share => (cube.Heat, cube.Lift) = (share, -14 * MathF.Sin(share * MathF.PI))
            );
            if (order == game.Struck.Length - 1)
                m_SoundMgr.PlaySound(18);
            else if (isHeard)
                m_SoundMgr.PlaySound(17);
            cube.Show(game.Icon);
            cube.Material = 3;
            yield return Motions.OverFrames(35, share => cube.Heat = 1 - share);
        }
    }

    /// <summary>A burst cube waits under water for its new cell.</summary>
    private IEnumerator TurnRings(int burst)
    {
        if (burst < Count)
            m_SoundMgr.PlaySound(4);
        Reorder(TurnBoth);
        var from = Array.ConvertAll(m_Cubes, cube => cube.Cell);
        Vector2[] ways =
        [
            .. m_Cubes.Select((cube, cell) => cube.Sunk > 0 ? Vector2.Zero : Pool.CellOf(cell) - cube.Cell),
        ];
        yield return Motions.OverFrames(
            Speed.g_iCubesBonusMgr_CoverMoveTime,
            share =>
            {
                for (var cell = 0; cell < Count; cell++)
                    m_Cubes[cell].Cell = from[cell] + ways[cell] * share;
            }
        );
        yield return Bump(m_Cubes, ways);
    }
}
