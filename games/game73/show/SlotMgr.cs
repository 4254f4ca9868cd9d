using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game73;

/// <summary>Reels of one cell each that start and stop one after another: the nine of the board, or the four of the double-up.</summary>
public sealed class SlotMgr
{
    public const int CellHeight = 140;

    private const int m_iDelayPlay = 3;
    private const int FORECAST_TIME = 30;

    /// <summary>Of nine reels, those of the two upper rows.</summary>
    private const int UpperRows = 6;

    private readonly SlotBars reels;
    private readonly bool[] playsStopSound;
    private readonly SoundMgr sounds;
    private readonly Sprite forecastFrame;
    private bool isRollSounding;

    /// <param name="layer">Each row gets a window below it.</param>
    /// <param name="front">Takes the frame of the forecast.</param>
    public SlotMgr(SlotScene kit, Node layer, Node front, Vector3[] cells, SoundMgr sounds)
    {
        (this.sounds, playsStopSound) = (sounds, new bool[cells.Length]);
        var depth = layer.Need<Panel>().Depth;
        var rows = cells.DistinctBy(cell => cell.Y).ToDictionary(cell => cell.Y, cell => AddRow(layer, cell.Y, depth));
        reels = layer.Add<SlotBars>(all =>
            all.m_listBarUnit = [.. cells.Select((cell, i) => AddReel(kit, rows[cell.Y].AddNode("Reel", cell.X), i))]
        );
        var width = (int)(cells[^1].X - cells[^2].X);
        forecastFrame = front.AddSprite("forecast", cells[^1].X, cells[^1].Y, width + 36, 180, kit.Bundle);
        forecastFrame.Node.Beating(1.08f).AddGlints(0, 0, width, CellHeight, rate: 24);
        forecastFrame.Alpha = 0;
    }

    /// <summary>What stands on the reels, or what they will stop on.</summary>
    public int[] Board { get; private set; } = [];

    private int Count => reels.m_listBarUnit.Count;

    private bool IsBaseSet => Count == GameData.Cells;

    /// <summary>Frames from one reel's stop to the next.</summary>
    private int m_iDelayStop => IsBaseSet ? 6 : 22;

    /// <summary>Shows a board at once.</summary>
    public void SetSlotIcon(int[] board) => reels.Show(Board = board);

    public void SetSlotData(int[] board) => reels.Set(Board = board);

    public void SetUnitAlpha(int reel, float alpha) => reels[reel].UnitAt(0).Icon.Alpha = alpha;

    public void SetIconAlpha(float alpha)
    {
        for (var reel = 0; reel < Count; reel++)
            SetUnitAlpha(reel, alpha);
    }

    /// <summary>Ends as the last reel starts.</summary>
    public IEnumerator Play()
    {
        sounds.Player.StopSound(SoundType.ngRoll);
        sounds.PlayLoop(SoundType.ngRoll);
        isRollSounding = true;
        yield return reels.StartInTurn([.. Enumerable.Range(1, Count).Select(turn => turn * m_iDelayPlay)]);
    }

    /// <summary>Ends when all reels are at rest.</summary>
    /// <param name="isTurbo">All stop together; with a forecast, all but the lowest row.</param>
    /// <param name="isForecast">The last reel runs on in a frame of its own.</param>
    public IEnumerator Stop(bool isTurbo, bool isForecast)
    {
        var (atOnce, sounding) = (isTurbo, isForecast) switch
        {
            (true, true) => (UpperRows, UpperRows - 1),
            (true, false) => (Count, 0),
            _ => (1, IsBaseSet ? -1 : 0),
        };
        for (var reel = 0; reel < atOnce; reel++)
            StopLine(reel, withSound: reel == sounding);
        for (var reel = atOnce; reel < Count; reel++)
        {
            if (isForecast && reel == Count - 1)
            {
                TweenAlpha.Begin(forecastFrame.Node, 0.1f, 1);
                sounds.PlaySound(SoundType.ngForecast);
                yield return Wait.Frames(FORECAST_TIME);
            }
            yield return Wait.Frames(m_iDelayStop);
            StopLine(reel, withSound: reel is not (6 or 7));
        }
        yield return reels.UntilAtRest();
        EndRollSound();
        TweenAlpha.Begin(forecastFrame.Node, 0.2f, 0);
    }

    private static Node AddRow(Node reels, float y, int depth)
    {
        var row = reels.AddNode("Row", 0, y);
        row.Add<Panel>(window =>
            (window.Depth, window.Clipping, window.Softness, window.BaseClip) = (
                depth,
                Clipping.Soft,
                new(0, 6),
                Rect.Around(default, new(Screen.DesignWidth, CellHeight - 4))
            )
        );
        return row;
    }

    /// <summary>After a rest the icon comes first that has peeked in from above while the reel swung.</summary>
    private static Func<int> RandomIconOf(SlotBar reel)
    {
        var hasRested = false;
        reel.m_funOnFinish.Add(() => hasRested = true);
        return () =>
        {
            var isFirst = hasRested;
            hasRested = false;
            return isFirst ? reel.UnitAt(0).getIconIndex() : Maths.RandomInt(0, GameData.Symbols);
        };
    }

    private SlotBar AddReel(SlotScene kit, Node node, int number) =>
        node.Add<SlotBar>(reel =>
        {
            reel.Build(kit, rows: 1, CellHeight);
            reel.Blurs = false;
            (reel.m_fRunSpeed, reel.m_fSpeedUp, reel.m_fSlowDown, reel.m_fPowerDown) = (44, 1.5f, 0.7f, 0.7f);
            reel.RandomIcon = RandomIconOf(reel);
            reel.m_funOnReadyFinish.Add(EndRollSound);
            reel.m_funOnStop.Add(() =>
            {
                if (playsStopSound[number])
                    sounds.PlaySound(SoundType.ngStop);
            });
        });

    private void StopLine(int reel, bool withSound)
    {
        playsStopSound[reel] = withSound;
        reels[reel].setStop();
    }

    private void EndRollSound()
    {
        if (isRollSounding)
            sounds.FadeOutLoop(SoundType.ngRoll);
        isRollSounding = false;
    }
}
