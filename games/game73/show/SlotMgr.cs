using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using Public;

namespace Game73;

/// <summary>Reels of one cell each that start and stop one after another: the nine of the board, or the four of the double-up.</summary>
public sealed class SlotMgr
{
    public const int CellHeight = 140;

    private const int m_iDelayPlay = 3;
    private const int FORECAST_TIME = 30;

    /// <summary>Of nine reels, those of the two upper rows.</summary>
    private const int UpperRows = 6;

    private readonly SlotBar[] m_listBarUnit;
    private readonly bool[] playsStopSound;
    private readonly SoundMgr sounds;
    private readonly Sprite forecastFrame;
    private bool isRollSounding;

    /// <param name="reels">Each row gets a window below it.</param>
    /// <param name="front">Takes the frame of the forecast.</param>
    public SlotMgr(SlotScene kit, Node reels, Node front, Vector3[] cells, SoundMgr sounds)
    {
        (this.sounds, playsStopSound) = (sounds, new bool[cells.Length]);
        var depth = reels.Need<Panel>().Depth;
        var rows = cells.DistinctBy(cell => cell.Y).ToDictionary(cell => cell.Y, cell => AddRow(reels, cell.Y, depth));
        m_listBarUnit = [.. cells.Select((cell, i) => AddReel(kit, rows[cell.Y].AddNode("Reel", cell.X), i))];
        reels.Add<CBarManager>(manager => manager.m_listBarUnit = [.. m_listBarUnit]);
        var width = (int)(cells[^1].X - cells[^2].X);
        forecastFrame = front.AddSprite("forecast", cells[^1].X, cells[^1].Y, width + 36, 180, kit.Bundle);
        forecastFrame.Node.Beating(1.08f).AddGlints(0, 0, width, CellHeight, rate: 24);
        forecastFrame.Alpha = 0;
    }

    /// <summary>What stands on the reels, or what they will stop on.</summary>
    public int[] Board { get; private set; } = [];

    private bool IsBaseSet => m_listBarUnit.Length == GameData.Cells;

    /// <summary>Frames from one reel's stop to the next.</summary>
    private int m_iDelayStop => IsBaseSet ? 6 : 22;

    /// <summary>Shows a board at once.</summary>
    public void SetSlotIcon(int[] board)
    {
        Board = board;
        foreach (var (reel, icon) in m_listBarUnit.Zip(board))
            reel.SetIcons([icon]);
    }

    public void SetSlotData(int[] board)
    {
        Board = board;
        foreach (var (reel, icon) in m_listBarUnit.Zip(board))
            reel.SetBarData([icon]);
    }

    public void SetUnitAlpha(int reel, float alpha) => m_listBarUnit[reel].UnitAt(0).Icon.Alpha = alpha;

    public void SetIconAlpha(float alpha)
    {
        for (var reel = 0; reel < m_listBarUnit.Length; reel++)
            SetUnitAlpha(reel, alpha);
    }

    /// <summary>Ends as the last reel starts.</summary>
    public IEnumerator Play()
    {
        sounds.Player.StopSound(SoundType.ngRoll);
        sounds.PlayLoop(SoundType.ngRoll);
        isRollSounding = true;
        foreach (var reel in m_listBarUnit)
        {
            yield return Wait.Frames(m_iDelayPlay);
            reel.setRun(null);
        }
    }

    /// <summary>Ends when all reels are at rest.</summary>
    /// <param name="isTurbo">All stop together; with a forecast, all but the lowest row.</param>
    /// <param name="isForecast">The last reel runs on in a frame of its own.</param>
    public IEnumerator Stop(bool isTurbo, bool isForecast)
    {
        var count = m_listBarUnit.Length;
        var (atOnce, sounding) = (isTurbo, isForecast) switch
        {
            (true, true) => (UpperRows, UpperRows - 1),
            (true, false) => (count, 0),
            _ => (1, IsBaseSet ? -1 : 0),
        };
        for (var reel = 0; reel < atOnce; reel++)
            StopLine(reel, withSound: reel == sounding);
        for (var reel = atOnce; reel < count; reel++)
        {
            if (isForecast && reel == count - 1)
            {
                TweenAlpha.Begin(forecastFrame.Node, 0.1f, 1);
                sounds.PlaySound(SoundType.ngForecast);
                yield return Wait.Frames(FORECAST_TIME);
            }
            yield return Wait.Frames(m_iDelayStop);
            StopLine(reel, withSound: reel is not (6 or 7));
        }
        yield return Wait.While(() => Array.Exists(m_listBarUnit, reel => reel.isRun()));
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
            (reel.m_iUnitConut, reel.m_iHeight, reel.Blurs) = (1, CellHeight, false);
            (reel.m_fRunSpeed, reel.m_fSpeedUp, reel.m_fSlowDown, reel.m_fPowerDown) = (44, 1.5f, 0.7f, 0.7f);
            reel.m_prefabsSlotUnit = new(() => kit.BuildCell().Add<SlotUnit>().Node);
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
        m_listBarUnit[reel].setStop();
    }

    private void EndRollSound()
    {
        if (isRollSounding)
            sounds.FadeOutLoop(SoundType.ngRoll);
        isRollSounding = false;
    }
}
