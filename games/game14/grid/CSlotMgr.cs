using System.Collections;
using Engine;
using Games.Kit;
using Jux;
using static Game14.CGameData;

namespace Game14;

/// <summary>The grid: it spins, marks lines, bursts them in a wave from corner to corner, and refills the holes.</summary>
public sealed class CSlotMgr : Component
{
    private const int Diagonals = 2 * LINE_LENGTH - 1;

    /// <summary>A line's frames close in for 8 frames, and then its cells wait.</summary>
    private const int MarkFrames = 20;

    /// <summary>Steps of the wave from one sound of a burst to the next.</summary>
    private const int SoundEvery = 4;

    /// <summary>Of the shards, by the last digit of the symbol.</summary>
    private static readonly Color[][] ShardColors =
    [
        .. new[] { "#ffc030", "#c060ff", "#40e890", "#70c8ff", "#ff4060", "#ff90d0", "#fff0b0" }.Select(color =>
            new[] { Color.FromHex(color), Color.FromHex(color), Color.White }
        ),
    ];

    private static readonly Clip TurnKey = new Clip()
        .Scale((0, 0.2f), (0.35f, 1, Ease.OutBack), (1.2f, 1), (1.65f, 2.4f, Ease.InCubic))
        .Angle((0.35f, 0), (0.55f, -90), (0.7f, -90), (0.9f, -180), (1.05f, -180), (1.3f, -360))
        .Alpha((1.4f, 1), (1.65f, 0));

    private SoundHolder sounds = null!;
    private CSlotUnit[] m_listSlot = [];
    private CRunSlotUnit[] strips = [];

    /// <summary>The windows of the rows, which are closed while icons drop into them.</summary>
    private Panel[] m_listPanels = [];
    private Routine[] spinning = [];
    private Particles shards = null!;
    private ClipPlayer marker = null!;

    /// <summary>The board of the base game that was shown last.</summary>
    private byte[] shown = new byte[Cells];

    public GameSpeed_G14 Speed { get; set; } = null!;

    public static CSlotMgr Create(SlotScene kit, SoundHolder sounds) =>
        kit.Reels.Add<CSlotMgr>(grid =>
        {
            var (frames, glows) = (kit.Front.AddNode("Frames"), kit.Front.AddNode("Glows"));
            grid.sounds = sounds;
            grid.m_listPanels = [.. kit.Shape.CellsByColumns.Take(LINE_LENGTH).Select(place => AddRow(kit, place.Y))];
            grid.m_listSlot =
            [
                .. kit.Shape.CellsByColumns.Select(
                    (place, cell) =>
                        CSlotUnit.Create(kit, grid.m_listPanels[cell % LINE_LENGTH].Node, place, frames, glows)
                ),
            ];
            grid.strips = [.. kit.Shape.Cells.Take(LINE_LENGTH).Select(top => new CRunSlotUnit(kit, top.X))];
            grid.shards = kit
                .Front.AddNode("Shards")
                .Add<Particles>(shards =>
                {
                    (shards.Atlas, shards.SpriteNames, shards.StayBehind, shards.Gravity) = (
                        kit.Art,
                        ["shard"],
                        true,
                        700
                    );
                    (shards.Life, shards.Speed, shards.Size) = ((0.35f, 0.6f), (90, 330), (0.3f, 0.8f));
                    (shards.Rotation, shards.Spin, shards.Spread) = ((0, 360), (-500, 500), new(40, 30));
                    shards.AlphaOverLife = new((0.6f, 1), (1, 0));
                });
            grid.marker = kit.Front.AddSprite("key", atlas: kit.Bundle).Node.Add<ClipPlayer>();
            grid.marker.Node.Active = false;
        });

    /// <summary>A board of the base game, at once.</summary>
    public void Show(byte[] board, params int[] marked)
    {
        shown = [.. board];
        foreach (var (index, cell) in m_listSlot.Index())
            cell.SetPoint(board[index], isInLine: marked.Contains(index));
    }

    public void ResetAllSlot()
    {
        Array.ForEach(m_listSlot, cell => cell.Reset());
        marker.Node.Active = false;
    }

    public void PlayColRun()
    {
        ResetAllSlot();
        sounds.PlaySound("reel", loop: true);
        var running = strips.Length;
        spinning = [.. strips.Zip(shown.Chunk(LINE_LENGTH), (strip, column) => Run(strip.Spin(column, Speed, Landed)))];

        void Landed()
        {
            if (--running == 0)
                sounds.PlaySound("reel_stop");
        }
    }

    /// <param name="board">None brings back what stood there before.</param>
    public IEnumerator SetStop(byte[]? board)
    {
        board ??= shown;
        yield return null;
        foreach (var (strip, column) in strips.Zip(board.Chunk(LINE_LENGTH)))
            strip.Finals = column;
        yield return Wait.While(() => Array.Exists(spinning, strip => !strip.Done));
        Array.ForEach(strips, strip => strip.Hide());
        Show(board);
        sounds.StopSound("reel");
        yield return Wait.Frames(Speed.g_iCSlotMgr_UpdateDelayFinishTick);
    }

    public IEnumerator PlayLine(CGameData game)
    {
        foreach (var cell in game.LineCells)
            m_listSlot[cell].PlayLine();
        return Wait.Frames(MarkFrames);
    }

    /// <summary>The key leaves its cell and turns, as if it wound up the music box.</summary>
    public void ShowMarker(int cell)
    {
        (marker.Node.Active, marker.Node.LocalPosition) = (true, m_listSlot[cell].Node.LocalPosition);
        marker.Play(TurnKey);
    }

    /// <summary>Ends when the last cell of a line has shattered; the wave over their neighbours may still run.</summary>
    public IEnumerator Burst(CGameData game)
    {
        var lineCells = game.LineCells;
        Run(Sweep(lineCells, game.Neighbours));
        return Wait.While(() => Array.Exists(lineCells, cell => !m_listSlot[cell].IsIdle));
    }

    public IEnumerator ReSpin(byte[] board)
    {
        shown = [.. board];
        Array.ForEach(m_listPanels, row => row.Clipping = Clipping.Soft);
        var holes = Enumerable.Range(0, Cells).Where(cell => m_listSlot[cell].IsIdle).ToArray();
        var drops = Array.ConvertAll(holes, cell => Run(m_listSlot[cell].ReSpin(board[cell], Speed)));
        yield return Wait.While(() => Array.Exists(drops, drop => !drop.Done));
        Array.ForEach(m_listPanels, row => row.Clipping = Clipping.None);
        yield return Wait.Frames(Speed.g_iCSlotMgr_UpdateDelayFinishTick);
    }

    public IEnumerator FadeOut()
    {
        Array.ForEach(m_listSlot, cell => cell.FadeOut());
        return Wait.Frames(21);
    }

    /// <summary>A bonus board pops up.</summary>
    public IEnumerator FadeIn(byte[] board)
    {
        sounds.PlaySound("reel_stop");
        foreach (var (cell, value) in m_listSlot.Zip(board))
            cell.Appear(value);
        return Wait.Frames(26);
    }

    private static Panel AddRow(SlotScene kit, float y)
    {
        var row = SlotScene.AddLayer(kit.Reels, "Row", 2).Need<Panel>();
        row.BaseClip = Rect.Around(new(0, y), new(kit.Shape.Size.X, kit.Shape.CellHeight));
        return row;
    }

    /// <summary>One wave over the lines and one over their neighbours, which advance on two frames out of three.</summary>
    private IEnumerator Sweep(int[] lineCells, int[] neighbours)
    {
        var nextSound = 0;
        for (var step = 0; step < 2 * Diagonals; step++)
        {
            var isInLine = step < Diagonals;
            foreach (var cell in isInLine ? lineCells : neighbours)
            {
                if (cell / LINE_LENGTH + cell % LINE_LENGTH != step % Diagonals)
                    continue;
                var isHeard = step >= nextSound;
                nextSound = isHeard ? step + SoundEvery : nextSound;
                m_listSlot[cell].PlayBoom(isInLine, symbol => Shatter(cell, symbol, isInLine ? 14 : 7, isHeard));
            }
            yield return Wait.Frames(step % 2 == 0 ? 2 : 1);
        }
    }

    private void Shatter(int cell, int symbol, int pieces, bool isHeard)
    {
        (shards.Node.LocalPosition, shards.Tints) = (
            m_listSlot[cell].Node.LocalPosition,
            ShardColors[symbol % Icon.FirstOfBonus]
        );
        shards.Emit(pieces);
        if (isHeard)
            sounds.PlaySound("burst");
    }
}
