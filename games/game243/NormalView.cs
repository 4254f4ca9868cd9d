/*
 * Adds this game's shows to the shared reel view through its overrides: bamboo beside full
 * columns, a frame that moves along the forecast reels, fireflies for a great value and the
 * celebration of free-game icons. Prepare builds the bamboos, the frame, the fireflies, the icon
 * animation and the grove once, and the other overrides switch or play them. EndReelShows hides
 * the bamboos and the frame again. Which cells take part is read from the current Round.
 */
using System.Collections;
using Engine;
using Games.ValuedCells;
using static Games.ValuedCells.FlowControlTimer;

namespace Game243;

/// <summary>Bamboo shoots up round full columns, fireflies gather on a great value, and one frame walks from reel to reel.</summary>
public sealed partial class NormalView : Games.ValuedCells.NormalView
{
    /// <summary>Each reel of a forecast waits so long for itself.</summary>
    private const int ForecastPause = 30;

    /// <summary>
    /// Height goes from 0 to full in 0.4 seconds, and OutBack carries it a little past full before
    /// it settles.
    /// </summary>
    private static readonly Clip Shooting = new Clip().ScaleY((0, 0), (0.4f, 1, Ease.OutBack));

    private SoundMgr m_soundMgr = null!;
    private Node[] m_goArrBamboos = [];
    private Node m_aniForecastFrame = null!;
    private Fireflies fireflies = null!;
    private FreeGameIconAnimation m_freeGameAnimation = null!;

    protected override ViewSounds Sounds => m_soundMgr;

    protected override bool HasFrames => false;

    protected override bool CutsTallSymbols => false;

    protected override int[] DropOrder => [0, 1, 2, 3];

    protected override void Prepare()
    {
        // Sounds hands out this field, so it is set before the base prepares; a read of Sounds in
        // there would otherwise give null.
        m_soundMgr = new(Kit);
        base.Prepare();
        m_goArrBamboos = [.. Enumerable.Range(0, GameData.Columns).Select(BuildBamboo)];
        m_aniForecastFrame = AddForecastFrame(0);
        fireflies = Kit.Front.AddNode("Fireflies").Add<Fireflies>();
        m_freeGameAnimation = new(Kit);
        grove = new(Kit, PlantGrove);
    }

    protected override void ShowFullColumn(int column, long value) => m_goArrBamboos[column].Active = true;

    protected override void EndReelShows()
    {
        m_aniForecastFrame.Active = false;
        Array.ForEach(m_goArrBamboos, bamboo => bamboo.Active = false);
    }

    /// <summary>
    /// Reels before the first forecast one stop as a group; from there on, the frame slides over
    /// from the left neighbour's place, the pause passes, and then that reel stops. The frame stays
    /// on the last reel until EndReelShows hides it.
    /// </summary>
    protected override IEnumerator StopWithForecast(int first)
    {
        yield return StopReelsBefore(first);
        m_soundMgr.Forecast();
        m_aniForecastFrame.Active = true;
        for (var column = first; column < GameData.Columns; column++)
        {
            Tween
                .Value(XOf(column - 1), XOf(column), 0.25f, x => m_aniForecastFrame.LocalPosition = new(x, 0, 0))
                .Ease(Ease.OutBack)
                .Bind(this);
            yield return Wait.Frames(ForecastPause + Tempo.StopStep);
            StopReel(column);
        }
    }

    protected override void ShowGreatValue(bool isShown)
    {
        if (!isShown)
        {
            fireflies.closeFireflyEffect();
            return;
        }
        // The index of a coordinate is its cell number, so the flags pick out the places to light:
        // flags set at 2 and 5 yield the third and sixth coordinates.
        fireflies.doFireflyEffect(Rules.Coordinates.Where((_, cell) => Round.g_bArrFastCashLocations[cell]));
        Board.IncreaseFastCash(Round.g_bArrFastCashLocations);
    }

    protected override IEnumerator WhileFreeGameIconsCelebrate()
    {
        var cell = FreeGameIconAnimation.determineBigFreeGameIconPosition(Round.g_bArrFreeGameLocations);
        // The board's own symbol is hidden so that it does not show beneath the animation played
        // at the same place.
        Board.Symbols.Symbols[cell].Shown = false;
        return m_freeGameAnimation.playAnimation(Rules.Coordinates[cell], g_iFreeGameIconDuration);
    }

    private Node BuildBamboo(int column)
    {
        // The foot sits on the lower edge of the board, half the board's height below its middle.
        var foot = Shows.AddNode("Bamboo", XOf(column), -Rules.Shape.Size.Y / 2);
        // It starts inactive, and the clip player is set to play when enabled, so switching the
        // node on in ShowFullColumn is enough to make the bamboo grow.
        foot.Active = false;
        foot.AddSprite("dew", atlas: Kit.Bundle).Pivot = Pivot.Bottom;
        foreach (var side in (int[])[-1, 1])
        {
            // The two stalks stand 64 to either side, and the scale of -1 mirrors the left one.
            // With the pivot at the bottom they rise from the ground as the clip stretches the
            // foot.
            var stalk = foot.AddSprite("stalk", side * 64, -10, 110, 490, Kit.Bundle);
            (stalk.Pivot, stalk.Node.LocalScale) = (Pivot.Bottom, new(side, 1, 1));
        }
        return foot.Add<ClipPlayer>(player => (player.Clip, player.PlayWhenEnabled) = (Shooting, true)).Node;
    }
}
