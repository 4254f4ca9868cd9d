/*
 * Runs the rounds and the radar bonus of game 246. ShowLines celebrates the winning cells, Strike
 * and Burst pass single cells to the floating effect, and PlayBonus goes through the radar's turns
 * between two airlock scenes. ShowRadar swaps board and radar while the airlock covers them. The
 * scene supplies Rabbit and Radar, and Prepare already needs the rabbit.
 */
using System.Collections;
using EdgeRuns;
using Engine;
using Games.Kit;

namespace Game246;

/// <summary>
/// The station's rounds: what wins grows weightless and floats into the rabbit's mortar, and flying saucers open the radar.
/// </summary>
public sealed class GameView : EdgeRunsView
{
    private Weightless floating = null!;
    private AirLock airLock = null!;

    // set by the scene

    public Rabbit Rabbit { get; set; } = null!;

    public RadarPlate Radar { get; set; } = null!;

    protected override EdgeRunsSpeed Speed => SpeedOf<Jux.GameSpeed_G246>(Scene.Game);

    protected override void Prepare()
    {
        base.Prepare();
        floating = new(Kit, Rabbit);
        airLock = new(Kit);
    }

    /// <summary>
    /// The closing sound is left out when nothing was won, and when a super win is about to be
    /// shown.
    /// </summary>
    protected internal override void HandOver()
    {
        base.HandOver();
        if (Panel.ScoreValue > 0 && !Panel.IsNeedShowSuperWin())
            Sounds.PlaySound("settled");
    }

    protected override IEnumerator ShowLines(NormalGameData board)
    {
        var clock = new TickClock();
        Sounds.PlaySound("hits");
        // The flags are turned into the numbers of the cells that are set: false, true, true
        // becomes 1, 2.
        Celebrate(board.m_IsExplode.Index().Where(cell => cell.Item).Select(cell => cell.Index));
        Rates.Flash(board.m_IsExplode);
        yield return clock.Until(10);
        if (board.m_lTotalLineScore > 0)
        {
            Sounds.PlaySound("score");
            Score.SetShowScore(board.m_lTotalLineScore);
        }
        // The step ends at tick 65 of the same clock whether or not a score was shown, so rounds
        // keep an even pace.
        yield return clock.Until(65);
    }

    /// <summary>
    /// TakeOut runs first, as the argument, and what it returns for the cell is what then floats
    /// away.
    /// </summary>
    protected override void Strike(int cell) => floating.Lift(cell, TakeOut(cell));

    protected override void Burst(int cell) => floating.PlayBoom(cell);

    protected override IEnumerator PlayBonus(NormalGameData board)
    {
        Sounds.PlaySound("boxes");
        Celebrate(board.m_BonusIconsData);
        yield return Wait.Frames(59);
        Sounds.PlaySound("airlock");
        // The swap is passed as a callback for frame 42, when the airlock hides the screen; done
        // earlier, the change would be seen.
        yield return airLock.Show("獎金遊戲", coveredAt: 42, () => ShowRadar(true));
        // Turns that are not playable are skipped. The following entry is handed along for
        // comparison, and after the last one it is null.
        foreach (var (number, turn) in board.m_BonusData.Index())
            if (turn.IsPlayable)
                yield return PlayTurn(turn, board.m_BonusData.ElementAtOrDefault(number + 1));
        yield return TellPlateWin(board);
        Sounds.PlaySound("home");
        yield return airLock.Show("遊戲結束", coveredAt: 35, () => ShowRadar(false));
        Sounds.StartMusic("music");
    }

    /// <summary>
    /// The next turn decides how this one ends: another level means a leap, the same level a pause
    /// of 59 frames, and no next turn an immediate return.
    /// </summary>
    private IEnumerator PlayTurn(BonusData turn, BonusData? next)
    {
        var changesLevel = next != null && next.m_iLevel != turn.m_iLevel;
        // Set before the scene is played, because the sound belongs to the stop within it. The
        // last turn has none.
        Radar.StopSound =
            changesLevel ? "leap"
            : next == null ? null
            : "settled";
        yield return Radar.PlayOneScene(turn, ShowScore);
        if (next == null)
            yield break;
        if (!changesLevel)
        {
            yield return Wait.Frames(59);
            yield break;
        }
        // The pause lets a shown score be read; without a score there is nothing to wait for.
        yield return Wait.Frames(turn.Score > 0 ? 59 : 0);
        Sounds.PlaySound("level");
        // The level change runs alongside while this method counts its own 79 frames before the
        // next turn.
        Run(Radar.ChangeLevel(next.m_iLevel));
        yield return Wait.Frames(79);

        // Called by the radar during its scene. The turn's score is a multiple of the total bet: 5
        // at a bet of 100 shows 500.
        void ShowScore()
        {
            if (turn.Score <= 0)
                return;
            Score.SetShowScore(turn.Score * Panel.TotalBetValue);
            Rabbit.Pound();
        }
    }

    private void ShowRadar(bool isShown)
    {
        Rest();
        if (isShown)
            Sounds.StartMusic("plate");
        Kit.ShowBoard(!isShown);
        // A time of 0 changes the world at once, as the airlock already hides it.
        Kit.Worlds.Show(isShown ? "plate" : "", 0);
        Radar.Node.Active = isShown;
        // The plate is reset after its node has been switched on, and not when it is being hidden.
        if (isShown)
            Radar.ResetPlate();
    }
}
