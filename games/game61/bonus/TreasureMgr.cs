/*
 * Runs a round in the order Play, Stop, ShowTreasure, ResetTreasureShow. Each bar has an enlarged
 * twin in a layer outside the clipped window, at the same index and x, hidden until its treasure
 * matches. Stop ends while the last bar still moves, for about ten frames, and the caller has to
 * wait for it, because ShowTreasure colours whichever sprite is the bar's Window at that moment.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game61;

/// <summary>The six treasure bars above the map. Those that match stand out large.</summary>
public sealed class TreasureMgr
{
    private const int m_iTick = 5;
    private const float Scale = 0.74f;

    private readonly TreasureBar[] m_TreasureBar;
    private readonly Sprite[] m_TreasureShows;

    public TreasureMgr(SlotScene kit, Node parent)
    {
        var shape = new BoardShape(CBonusData.Treasures, 1, 124, TreasureBar.m_iHeight);
        var chest = parent.AddNode("Treasures", 0, 230);
        chest.LocalScale = new(Scale, Scale, 1);
        chest.AddSprite("window", 0, 0, (int)shape.Size.X + 70, (int)shape.Size.Y + 54, kit.Bundle);
        var window = chest.AddNode("Window");
        window.Add<Panel>(clip => (clip.Depth, clip.Clipping, clip.BaseClip) = (2, Clipping.Soft, shape.Area));
        m_TreasureBar = Array.ConvertAll(shape.Cells, cell => TreasureBar.Create(window, kit.Bundle, cell.X));
        var front = SlotScene.AddLayer(chest, "Matches", 2);
        m_TreasureShows = Array.ConvertAll(
            shape.Cells,
            cell => front.AddSprite("icon_25", cell.X, 0, 112, 112, kit.Bundle)
        );
        foreach (var show in m_TreasureShows)
            show.Node.Beating().AddGlints(0, 0, 100, 100);
        ResetTreasureShow();
    }

    public void Play(int[] icons)
    {
        foreach (var (bar, icon) in m_TreasureBar.Zip(icons))
            bar.SetRun(icon);
    }

    /// <summary>Ends when the last bar begins to stop.</summary>
    public IEnumerator Stop()
    {
        foreach (var bar in m_TreasureBar)
        {
            // The wait comes before each stop, so the first bar runs 5 frames more and the second
            // 10.
            yield return Wait.Frames(m_iTick);
            bar.SetStop();
        }
    }

    public void ShowTreasure(SBonusGameData round)
    {
        foreach (var (index, bar) in m_TreasureBar.Index())
        {
            var show = m_TreasureShows[index];
            show.Node.Active = round.MatchIndexs.Contains(index);
            show.SpriteName = TreasureBar.PictureOf(round.SlotIcons[index]);
            // A match hides the bar's own sprite, or it would be seen behind its beating twin.
            bar.Window.Color = show.Node.Active ? Color.Clear : Color.Gray.WithAlpha(0.7f);
        }
    }

    /// <summary>
    /// Has to run before the next Play: the colour stays on the sprite, and once the bar turns,
    /// Window is another one and the old sprite would remain clear or grey.
    /// </summary>
    public void ResetTreasureShow()
    {
        foreach (var (bar, show) in m_TreasureBar.Zip(m_TreasureShows))
            (bar.Window.Color, show.Node.Active) = (Color.White, false);
    }
}
