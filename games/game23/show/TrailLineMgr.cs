/*
 * Flies a glowing spark along each winning pay line and signals the line's winning cells as the
 * spark gets to them. SetLine staggers the starts, but each flight is a routine of its own, so
 * flights overlap. Fly takes the spark and number of its line from m_TrailLines, where TrailOf
 * builds them on first use, and asks PlaceAt for the position in each frame. A number stays lit
 * after its flight until StopAll fades it.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game23;

/// <summary>The genie's smoke flies along the winning lines, one shortly after the other, and wakes their symbols.</summary>
public sealed class TrailLineMgr : Component
{
    private const int FlightFrames = 36;
    private const int Columns = 5;

    /// <summary>Lines from this one on have their numbers on the right.</summary>
    private const int FirstOfRight = 20;

    private static readonly string[] Colors = ["#5af0e0", "#ffd060", "#ff8ac0", "#8ab8ff", "#a0ff9a"];

    private readonly Dictionary<int, (Node Spark, Sprite Number)> m_TrailLines = [];
    private SlotScene kit = null!;
    private SoundHolder sounds = null!;

    public int m_nIntervalTick { get; set; } = 3;

    /// <summary>The smoke has reached a winning cell.</summary>
    public Signal<int> onShowFrameEffect { get; } = new();

    public static TrailLineMgr Create(SlotScene kit, SoundHolder sounds) =>
        SlotScene.AddLayer(kit.Board, "Trails", 5).Add<TrailLineMgr>(it => (it.kit, it.sounds) = (kit, sounds));

    /// <summary>Starts the lines in turn; ends when the last one has been started.</summary>
    public IEnumerator SetLine(LineData[] lines)
    {
        for (var i = 0; i < lines.Length; i++)
        {
            // One sound serves five starts: with seven lines it plays at the first and the sixth.
            if (i % 5 == 0)
                sounds.PlaySound("line");
            PlayLineAni(lines[i]);
            if (i < lines.Length - 1)
                yield return Wait.Frames(m_nIntervalTick);
        }
    }

    public void PlayLineAni(LineData line) => Run(Fly(line));

    public void StopAll()
    {
        // This cuts flights off before Fly can hide its own spark, so the loop below has to do it.
        StopRoutines();
        foreach (var (spark, number) in m_TrailLines.Values)
        {
            spark.Active = false;
            TweenAlpha.Begin(number.Node, 0.08f, 0);
        }
    }

    private IEnumerator Fly(LineData line)
    {
        var (spark, number) = TrailOf(line.g_iLineIndex);
        TweenAlpha.Begin(number.Node, 0.16f, 1);
        var cells = PayLines.Lines[line.g_iLineIndex];
        spark.LocalPosition = PlaceAt(cells, 0);
        spark.Active = true;
        var shown = 0;
        for (var frame = 1; frame <= FlightFrames; frame++)
        {
            // Six stretches in 36 frames give a sixth of a stretch per frame: the cells are
            // reached at frames 6, 12, 18, 24 and 30, the right edge at 36.
            var way = (Columns + 1f) * frame / FlightFrames;
            spark.LocalPosition = PlaceAt(cells, way);
            // Entry n of the list, counted from 0, is signalled at way n + 1. With three positions
            // that is at frames 6, 12 and 18; then the spark flies on without signals.
            if (way >= shown + 1 && shown < line.g_iListLinePosition.Length)
                onShowFrameEffect.Call(line.g_iListLinePosition[shown++]);
            yield return null;
        }
        spark.Active = false;
    }

    /// <summary>The way begins at the left edge, passes a cell at each whole number, and ends at the right edge.</summary>
    private Vector3 PlaceAt(int[] cells, float way)
    {
        var middles = Array.ConvertAll(cells, cell => kit.Shape.CellsByColumns[cell]);
        var half = new Vector3(kit.Shape.CellWidth / 2, 0, 0);
        Vector3[] stops = [middles[0] - half, .. middles, middles[^1] + half];
        // In the last frame way is 6. The cap turns that into the whole of stretch 5, where
        // stops[last + 1] is still the seventh and last stop.
        var last = Math.Min((int)way, Columns);
        var share = way - last;
        var place = Vector3.Lerp(stops[last], stops[last + 1], share);
        // it leaves and reaches each cell level, as smoke does
        place.Y = float.Lerp(stops[last].Y, stops[last + 1].Y, share * share * (3 - 2 * share));
        return place;
    }

    private (Node Spark, Sprite Number) TrailOf(int line)
    {
        if (m_TrailLines.TryGetValue(line, out var known))
            return known;
        var color = Colors[line % Colors.Length];
        var spark = Node.AddNode($"Smoke{line + 1}");
        spark.AddLight("glow", 0, 0, 74, color);
        spark.AddLight("sparkle", 0, 0, 56, "#ffffff").Node.Turning(1.2f);
        var trail = Trail.Create(Node, spark, glows: false);
        (trail.Color, trail.Width, trail.Seconds) = (Color.FromHex(color), 20, 0.5f);
        return m_TrailLines[line] = (spark, AddNumber(line));
    }

    private Sprite AddNumber(int line)
    {
        var side = line < FirstOfRight ? -1 : 1;
        var step = kit.Shape.Size.Y / FirstOfRight;
        // Twenty rows are centred on the board: index 0 sits 9.5 steps above the middle, 19 as far
        // below, and 20 is at the top again on the other side.
        var y = (FirstOfRight - 1) / 2f * step - line % FirstOfRight * step;
        var number = Node.AddSprite("round", side * (kit.Shape.Size.X / 2 + 24), y, 30, 30, kit.Bundle);
        number.Node.AddLabel($"{line + 1}", 0, 0, 17, TextStyle.Outlined);
        // It starts unseen, because Fly fades it in.
        number.Alpha = 0;
        return number;
    }
}
