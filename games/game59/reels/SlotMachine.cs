using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game59;

/// <summary>The five reels, the numbers of the lines beside them, and the light on reels that may bring the third ballpark.</summary>
public sealed class SlotMachine
{
    private const int m_iRunBufferTime = 3;
    private const int m_iWaitStopTime = 25;
    private const int m_iSingleLineStopInitialTime = 1;
    private const int m_iSingleLineStopBufferTime = 5;
    private const int m_iExpectTime = 30;

    private const float maxNormalSpeed = 50;
    private const float maxExpectSpeed = 55;

    /// <summary>From 1, as they stand on the cabinet; the others have theirs on the right.</summary>
    private static readonly int[] m_listLineNumFrameL = [2, 6, 14, 1, 9, 16, 10, 3, 7, 13];

    /// <summary>What runs by. Neighbouring reels never show the same icon of a feature, but for the scatter.</summary>
    private static readonly int[][] m_listIconModeMG =
    [
        [.. Paying, Ballpark.Bonus, Ballpark.Free],
        [.. Paying, Ballpark.Free, Ballpark.Wild],
        [.. Paying, Ballpark.Bonus, Ballpark.Free, Ballpark.Wild],
    ];

    private static readonly int[] m_listIconModeFG = [0, 1, 2, 3, 4, 5, Ballpark.Free];

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly LineMarkers m_magnificationAni;

    /// <summary>The first reel of those that may bring the third ballpark, as long as they are awaited.</summary>
    private int? expected;

    /// <summary>The lines on the board.</summary>
    private int[] drawn = [];

    public SlotMachine(SlotScene kit, SoundHolder sounds)
    {
        (this.kit, this.sounds) = (kit, sounds);
        Board = new(
            kit,
            kit.AddReels<Reel>(reel =>
                (reel.Fillers, reel.m_reelSetting.m_fMaximumSpeed) = ([.. Paying], maxNormalSpeed)
            ),
            new(IconTypes: Ballpark.Bonus, RankOf) { Lines = Game59JudgeLines.Lines }
        );
        m_magnificationAni = new(kit, Game59JudgeLines.Lines, Array.ConvertAll(m_listLineNumFrameL, line => line - 1));
        Board.Reels.ColumnLanded.Add(OnLanded);
        Board.Lines.onAllLinesEnded.Add(() => m_magnificationAni.Light(drawn, left: false));
        SetFillers(isFree: false);
    }

    public static BoardShape Shape { get; } = new(Ballpark.Columns, Ballpark.Rows, 132, 134);

    public Board Board { get; }

    /// <summary>For which the reels run on, once all have started, until the first is told to stop.</summary>
    public int SpinFrames => m_iWaitStopTime;

    private static IEnumerable<int> Paying => Enumerable.Range(0, Ballpark.Bonus);

    /// <summary>Puts the board away, or brings it back.</summary>
    public void Show(bool isShown)
    {
        kit.ShowBoard(isShown);
        m_magnificationAni.Shown = isShown;
    }

    /// <summary>In free games the outer reels stay where they are, a wall of wilds.</summary>
    public void SetFreeGame(bool isFree)
    {
        foreach (var reel in (int[])[0, Ballpark.Columns - 1])
            Board.Reels[reel].IsLocked = isFree;
        SetFillers(isFree);
    }

    public IEnumerator Start()
    {
        Clear();
        sounds.PlaySound("spin");
        sounds.PlaySound("reel", loop: true);
        for (var reel = 0; reel < Ballpark.Columns; reel++)
        {
            Board.Reels.StartTargetReel(reel);
            if (!Board.Reels[reel].IsLocked)
                yield return Wait.Frames(m_iRunBufferTime);
        }
    }

    /// <summary>Stops the reels in turn, or all at once. Two ballparks on the first reels let the others wait.</summary>
    public IEnumerator Stop(bool atOnce, bool mayExpect)
    {
        expected = mayExpect && !atOnce ? CheckIsExpect(Board.Icons) : null;
        if (expected is { } first)
            kit.Panel.Run(Expect(first));
        var turn = 0;
        yield return Board.Stop([.. Enumerable.Range(0, Ballpark.Columns).Select(StopTimeOf)]);
        sounds.StopSoundEverywhere("reel");
        expected = null;

        int StopTimeOf(int reel) =>
            atOnce
                ? m_iSingleLineStopInitialTime
                : m_iSingleLineStopInitialTime
                    + m_iSingleLineStopBufferTime * (Board.Reels[reel].IsLocked ? turn : turn++)
                    + (reel >= expected ? m_iExpectTime : 0);
    }

    /// <summary>The first reel that may bring the third ballpark: two on the first one, or two up to the middle one.</summary>
    public static int? CheckIsExpect(int[] board) =>
        (CountOn(board, 0), CountOn(board, 2)) switch
        {
            (2, _) => 2,
            (1, 1) or (0, 2) => 4,
            _ => null,
        };

    /// <summary>Draws lines, and lets their icons celebrate. The wall of a free game stands still.</summary>
    public void ShowLines(LineData[] lines)
    {
        Board.Celebrate([
            .. LineData
                .CellsOf(lines, Ballpark.Cells)
                .Select((wins, cell) => wins && !Board.Reels[cell / Ballpark.Rows].IsLocked),
        ]);
        DrawLines(Array.ConvertAll(lines, line => line.g_iLineIndex));
        sounds.PlaySound("line");
    }

    /// <summary>Lets the panel show a win again between the spins; each number is lit with its own line.</summary>
    public void Repeat(LoopIconAndLineEffect loop)
    {
        Board.Repeat(loop);
        loop.g_dPlayLineAni = (_, lines) => DrawLines(lines);
        loop.g_dStopAllAni = Clear;
    }

    public void Clear()
    {
        drawn = [];
        m_magnificationAni.Reset();
        Board.Clear();
    }

    private void DrawLines(int[] lines)
    {
        m_magnificationAni.Reset();
        Board.DrawLines(drawn = lines);
        m_magnificationAni.Light(drawn, left: true);
    }

    private static int CountOn(int[] board, int reel) =>
        board.Skip(reel * Ballpark.Rows).Take(Ballpark.Rows).Count(icon => icon == Ballpark.Bonus);

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            < 3 => SymbolRank.High,
            < Ballpark.Bonus => SymbolRank.Low,
            Ballpark.Wild => SymbolRank.Wild,
            _ => SymbolRank.Scatter,
        };

    private void SetFillers(bool isFree)
    {
        for (var reel = 0; reel < Ballpark.Columns; reel++)
            Board.Reels[reel].Fillers = isFree ? m_listIconModeFG : m_listIconModeMG[reel == 2 ? 2 : reel % 2];
    }

    private IEnumerator Expect(int first)
    {
        yield return Wait.Frames(m_iSingleLineStopInitialTime + m_iSingleLineStopBufferTime * first);
        sounds.PlaySound("anticipation", loop: true);
        SetSpeedUp(first, maxExpectSpeed);
        Board.Light([.. Enumerable.Range(first, Ballpark.Columns - first)]);
    }

    private void SetSpeedUp(int first, float speed)
    {
        for (var reel = first; reel < Ballpark.Columns; reel++)
            Board.Reels[reel].m_reelSetting.m_fMaximumSpeed = speed;
    }

    private void OnLanded(int reel)
    {
        sounds.PlaySound("reel_stop");
        if (reel != Ballpark.Columns - 1 || expected is not { } first)
            return;
        sounds.StopSoundEverywhere("anticipation");
        SetSpeedUp(first, maxNormalSpeed);
    }
}
