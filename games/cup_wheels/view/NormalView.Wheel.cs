/*
 * Runs the wheel feature as nested coroutines, entered from PlayFeatures when the result holds
 * wheel records. PlayWheelGame swaps the board for the stage; then, for each record, Layout draws
 * the labels and the target piece, Offer shows the wheel, StartRotate waits for a touch and turns
 * it, and Award pays. The piece reached is carried into the next Offer, which picks the wheel's
 * entrance from it. Records must be laid out in order and once each, because Layout keeps labels
 * from one call to the next.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Games.CupWheels;

/// <summary>The wheel game: a spin for each of the server's records. The piece on which a wheel stops says how it goes on.</summary>
public abstract partial class NormalView
{
    public const string WheelWorld = "wheel";

    private const int rouletteBackGroundEnterDelay = 30;
    private const int rouletteEnterDelay = 90;
    private const int rouletteAutoPlayDelay = 60;
    private const int rouletteCheckWinTypeDelay = 60;
    private const int rouletteWinDelay = 90;
    private const int rouletteUpgradeDelay = 30;
    private const int rouletteReSpinDelay = 60;
    private const int WheelEndTick = 30;

    // set by the scene

    public WheelStage Stage { get; set; } = null!;

    public WheelLayout Layout { get; set; } = null!;

    /// <summary>From the counted win until the board may make room for the wheel.</summary>
    protected abstract IEnumerator EnterWheelGame();

    /// <summary>The board is about to come back.</summary>
    protected virtual void LeaveWheelGame() { }

    private IEnumerator PlayWheelGame()
    {
        yield return EnterWheelGame();
        m_cupCollector.m_Hint.SetColider(false);
        SwitchPanel(toWheel: true);
        Play(Sounds.WheelGameEnter);
        var last = WGType.None;
        for (var i = 0; i < Spin.Wheel.Count; i++)
        {
            // The second argument lets a run of spins again show its final prize from the start:
            // for ReSpin, ReSpin, Normal at odds 20 it is 20, 20, 0.
            var spin = Layout.SetWheelGameRoundData(Spin.Wheel[i], WheelLayout.FinalOddsOf(Spin.Wheel, i));
            // Read before the wheel comes in, so switching auto play during the entrance changes
            // only the next spin.
            var isAutoPlay = GameControlPanel.IsAutoPlay;
            yield return Offer(spin, after: last);
            yield return StartRotate(spin, isAutoPlay, isFirst: i == 0);
            last = PieceOf(spin);
            yield return Award(last, Spin.Wheel[i].ScoreFor(Panel.TotalBetValue));
        }
        yield return WaitEndWheelGame();
    }

    /// <summary>Brings the wheel in, unless it is there, and labels it. After an upgrade it comes in bare.</summary>
    private IEnumerator Offer(WheelGameRoundData spin, WGType after)
    {
        var level = spin.g_iLevel;
        Stage.Shines = false;
        switch (after)
        {
            // The same wheel is still standing, so nothing rolls in and only its numbers are
            // written again.
            case WGType.ReSpin:
                yield return Wait.Frames(rouletteReSpinDelay);
                Label();
                break;
            case WGType.Upgrade:
                // This is already the wheel of the new level. Its labels must go before it rolls
                // in, since SetAwardData lets them shoot out only when it finds them hidden.
                Stage[level].RemoveAwardData();
                yield return ShowRoulette(level, rouletteUpgradeDelay);
                Stage.ResetRouletteAngle();
                Label();
                break;
            default:
                yield return Wait.Frames(rouletteBackGroundEnterDelay);
                Label();
                // The remaining 90 - 30 = 60 frames, so that background and wheel together take
                // 90.
                yield return ShowRoulette(level, rouletteEnterDelay - rouletteBackGroundEnterDelay);
                // A theme without these sounds has an empty array, which must not be indexed.
                // Otherwise it needs an entry for each level, level 1 at index 0.
                if (Sounds.WheelInto.Length > 0)
                    Play(Sounds.WheelInto[level - 1]);
                break;
        }

        void Label() => Stage[level].SetAwardData(spin.Odds, Panel.TotalBetValue);
    }

    /// <summary>
    /// Not an iterator: the roll and its sound start at the call, and what is returned only waits.
    /// The frames are turned into seconds so that the roll and the wait last equally long.
    /// </summary>
    private IEnumerator ShowRoulette(int level, int frames)
    {
        Stage.ShowRoulette(level, (float)frames / Time.Rate);
        Play(Sounds.WheelGameRouletteEnter);
        return Wait.Frames(frames);
    }

    private IEnumerator StartRotate(WheelGameRoundData spin, bool isAutoPlay, bool isFirst)
    {
        Stage.AwaitsTouch = true;
        // A click clears AwaitsTouch and ends the loop. Auto play ends it after 60 frames; without
        // auto play it waits as long as the player does.
        for (var frame = 0; Stage.AwaitsTouch && !(isAutoPlay && frame == rouletteAutoPlayDelay); frame++)
            yield return null;
        Stage.AwaitsTouch = false;
        Play(Sounds.WheelGameSpin);
        // The server is told once for the whole wheel game, however many spins follow.
        if (isFirst)
        {
            Play(Sounds.WheelGameSpin);
            Flow.Send(Heads.SpecialGame, Messages.WheelGame);
        }
        yield return Stage[spin.g_iLevel].Spin(spin.g_iTargetIndex);
        Stage.Shines = true;
        Play(Sounds.WheelGameWin);
        yield return Wait.Frames(rouletteCheckWinTypeDelay);
    }

    /// <summary>
    /// Worked out from the target piece, not from the record's own type. The upgrade is tested
    /// first and only below the top level, where that piece is an ordinary one.
    /// </summary>
    private WGType PieceOf(WheelGameRoundData spin) =>
        spin.g_iTargetIndex == WheelLayout.UpgradePiece && WheelLayout.HasUpgrade(spin.g_iLevel) ? WGType.Upgrade
        : spin.g_iTargetIndex == Layout.ReSpinPiece(spin.g_iLevel) ? WGType.ReSpin
        : WGType.Normal;

    private IEnumerator Award(WGType piece, long win)
    {
        if (piece == WGType.Upgrade)
            yield break;
        if (piece == WGType.Normal)
        {
            // StartRotate has already waited 60 frames since the stop, so 30 more make up the 90
            // before a final prize is counted.
            yield return Wait.Frames(rouletteWinDelay - rouletteCheckWinTypeDelay);
            // the last prize is louder than those of spins again
            Play(Sounds.WheelPrize);
        }
        Play(Sounds.WheelPrize);
        yield return RunScore(win);
    }

    private IEnumerator WaitEndWheelGame()
    {
        Board.Clear();
        yield return Wait.Frames(WheelEndTick);
        SoundHolder.StopMusic(fade: true);
        Play(Sounds.MessageExit);
        LeaveWheelGame();
        SwitchPanel(toWheel: false);
        m_cupCollector.BackNormalGame();
        // A full set of cups has been used up by this game: the tiles stand again and the count
        // starts from 0. With fewer cups, both stay as they are.
        if (m_cupCollector.iCurrentCupCount == CupCollector.TOTAL_CUP)
        {
            Tiles.ResetTileAnimation(m_cupCollector.CurrentLevel);
            m_cupCollector.InitialCupStatus(m_cupCollector.CurrentLevel, 0);
        }
        yield return wheelNotice.Ask(Panel.ScoreValue);
        yield return GoBack(wheelNotice);
    }

    private void SwitchPanel(bool toWheel)
    {
        Kit.ShowBoard(!toWheel);
        Board.Lines.stopLine();
        m_cupCollector.Node.Active = !toWheel;
        Kit.Worlds.Show(toWheel ? WheelWorld : "", seconds: 0.4f);
        if (toWheel)
            Stage.ShowBG();
        else
            Stage.Hide();
    }
}
