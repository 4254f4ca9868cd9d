using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game29;

/// <summary>The five reels, which stop from both edges to the middle. In a free game one of them holds nothing but wilds.</summary>
public sealed class BarMachine
{
    private const int Middle = 2;

    /// <summary>From the start of the reels until they may take a result.</summary>
    private const int StartFrames = 7;

    private static readonly int[][] m_BarSort =
    [
        [0, 4],
        [1, 3],
        [Middle],
    ];

    private static readonly int[] Plain = [.. Enumerable.Range(0, Icons.Bonus)];
    private static readonly int[] Wilds = [.. Enumerable.Range(Icons.Wild, Icons.LastWild - Icons.Wild + 1)];

    private readonly SoundHolder sounds;
    private readonly GameSpeed_G29 speed;
    private readonly Node m_BarFrame;
    private bool isHurried;
    private int m_iStopCount;

    public BarMachine(SlotScene kit, SoundHolder sounds, GameSpeed_G29 speed)
    {
        (this.sounds, this.speed) = (sounds, speed);
        Board = new(kit, kit.AddReels<Reel>(reel => reel.Fillers = Plain), new(IconTypes: Icons.Wild + 1, RankOf));
        Board.Reels.ColumnLanded.Add(_ => OnLanded());
        m_BarFrame = kit.AddHalo(Middle, "#ffd040");
        Dress(Side.None);
    }

    public Board Board { get; }

    /// <summary>Gives the reels what runs by on them. In free games they fall at once, and a little slower.</summary>
    /// <param name="side">Whose free game it is.</param>
    public void Dress(Side side)
    {
        var isFree = side != Side.None;
        foreach (var column in m_BarSort.SelectMany(reels => reels))
        {
            Board.Reels[column].Fillers =
                isFree && column == side.LockedReel()
                    ? Wilds
                    : [.. Plain, .. isFree ? [] : (int[])[Icons.Bonus], .. column is 0 or 4 ? [] : Wilds];
            Board.Reels[column].m_reelSetting = new()
            {
                m_fStartLift = isFree ? 0 : 100,
                m_fAcceleration = speed.g_fCBar_Speed,
                m_fMaximumSpeed = speed.g_fCBar_MaxSpeed * (isFree ? 0.8f : 1),
            };
        }
    }

    public IEnumerator Start()
    {
        Board.Clear();
        Board.Start();
        sounds.PlaySound("spin");
        sounds.PlaySound("reel", loop: true);
        return Wait.Frames(StartFrames);
    }

    /// <param name="stopTick">Half of the time between the stops of two pairs.</param>
    /// <param name="atOnce">The player has pressed the stop button.</param>
    /// <param name="nearWin">For it the middle reel runs on.</param>
    /// <param name="expected">For so many frames.</param>
    public IEnumerator Stop(int[] board, int stopTick, bool atOnce, NearWin? nearWin = null, int expected = 0)
    {
        (isHurried, m_iStopCount) = (atOnce, 0);
        Board.Set(board);
        if (atOnce)
            nearWin = null;
        foreach (var reels in m_BarSort)
        {
            if (reels[0] == Middle && nearWin != null)
                yield return Expect(nearWin, stopTick, expected);
            foreach (var reel in reels)
                Board.Reels.StopTargetReel(reel);
            yield return Wait.Frames(atOnce || reels[0] == Middle ? 0 : 2 * stopTick);
        }
        if (nearWin != null)
            yield return Wait.Frames(speed.g_iMainGame_Update_STOPROOL02_Tick01 - HoldOf(nearWin, stopTick));
        yield return Board.UntilAtRest();
        m_BarFrame.Active = false;
        Board.Clear();
    }

    /// <summary>Nothing has come: the reels return to what they showed.</summary>
    public IEnumerator StopWithoutResult()
    {
        isHurried = true;
        sounds.StopSound("reel");
        return Board.Stop([0, 0, 0, 0, 0]);
    }

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            0 or 1 => SymbolRank.High,
            Icons.Bonus => SymbolRank.Scatter,
            _ when Icons.IsWild(icon) => SymbolRank.Wild,
            _ => SymbolRank.Low,
        };

    private IEnumerator Expect(NearWin nearWin, int stopTick, int frames)
    {
        yield return Wait.While(() => !Board.Reels[1].IsStop);
        for (var cell = 0; cell < nearWin.Cells.Length; cell++)
            if (nearWin.Cells[cell])
                Greet(cell);
        yield return Wait.Frames(speed.g_iMainGame_Update_EXPECT_Tick02);
        m_BarFrame.Active = true;
        sounds.PlaySound("near");
        yield return Wait.Frames(frames - speed.g_iMainGame_Update_EXPECT_Tick02 + HoldOf(nearWin, stopTick));
    }

    /// <summary>The earlier it has shown, the longer the middle reel keeps the player waiting behind the light.</summary>
    private static int HoldOf(NearWin nearWin, int stopTick) => stopTick * (3 - nearWin.Index);

    /// <summary>An icon celebrates while the board stays lit.</summary>
    private void Greet(int cell)
    {
        var icon = Board.Symbols.Symbols[cell];
        Board.Symbols.SetIcon(cell, Board.Icons[cell]);
        icon.Shown = true;
        icon.Win();
    }

    private void OnLanded()
    {
        m_iStopCount++;
        if (!isHurried || m_iStopCount == 1)
            sounds.PlaySound("reel_stop");
        if (isHurried || m_iStopCount == 5)
            sounds.StopSound("reel");
    }
}
