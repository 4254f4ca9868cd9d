using System.Collections;
using Engine;
using Games.Kit;
using static Games.ValuedCells.FlowControlTimer;

namespace Games.ValuedCells;

/// <summary>Shows a board: full columns, the forecast, a great value, cash, lines. A game gives the shows and the notices.</summary>
public abstract partial class NormalView : SeriesView<RoundData>
{
    private Sprite m_goMask = null!;

    /// <summary>What the cash cells show as they land.</summary>
    private long m_iMockFastCash;

    /// <summary>The dearest cash cell that the house deals, in total bets. Set by the scene.</summary>
    public int MostTimes { get; set; }

    protected ValueBoard Board { get; private set; } = null!;

    /// <summary>Over the reels and their mask, under the values.</summary>
    protected Node Shows { get; private set; } = null!;

    protected abstract ViewSounds Sounds { get; }

    /// <summary>Every winning line is drawn while its icons celebrate, and not only in the loop between spins.</summary>
    protected virtual bool DrawsLinesAtOnce => true;

    /// <summary>A frame goes round each winning cell.</summary>
    protected virtual bool HasFrames => true;

    /// <summary>A tall symbol at the edge may reach out of the board; otherwise a cell without a partner shows a small one.</summary>
    protected virtual bool CutsTallSymbols => true;

    public override void ReceiveFirstPacket(RoundData round)
    {
        Sounds.FirstBoard();
        Round = round;
        SetRandomFastCash();
        Board.Show(Looks, GameData.DefaultFastCash);
    }

    protected override void Prepare()
    {
        m_goMask = Kit.Symbols.AddSprite("white", 0, 0, (int)Rules.Shape.Size.X, (int)Rules.Shape.Size.Y);
        m_goMask.Color = Color.FromHex("#08021400");
        Shows = Kit.Symbols.AddNode(nameof(Shows));
        m_goArrForecastFrames = [.. Enumerable.Range(0, GameData.Columns).Select(AddForecastFrame)];
        Board = new(Kit, (GameData)Rules, HasFrames);
        Board.Reels.ColumnLanded.Add(_ => Sounds.ReelLanded());
        var loop = Panel.g_loopIconAndLineEffect;
        loop.g_dPlayIconAni = (cells, withSound) =>
        {
            Board.Celebrate(cells);
            if (withSound)
                Sounds.LoopIcons();
        };
        loop.g_dPlayLineAni = (withSound, lines) =>
        {
            Board.DrawLines(lines);
            if (withSound && lines is [var single])
                Sounds.LoopLine(Round.g_listLineData.First(line => line.g_iLineIndex == single));
        };
        loop.g_dStopAllAni = Board.Clear;
        base.Prepare();
    }

    protected override void OnClickSpin()
    {
        Sounds.SpinClicked();
        SetRandomFastCash();
    }

    protected override IEnumerator PlayRound(int index)
    {
        ClearWin();
        yield return SpinReels(index);
        if (Round.g_bNeedIncrease)
            yield return CountValueUp();
        if (Round.g_iFastCashScore > 0)
            yield return ShowCashWin();
        if (Round.g_listLineData.Length > 0)
            yield return ShowLineWin();
        if (Round.g_iFastCashScore == 0 && Round.g_listLineData.Length == 0)
            yield break;
        yield return Wait.Frames(Tempo.BeforeCount);
        Sounds.Counting();
        yield return RunScore(Tempo.Count);
    }

    protected override void RestBoard()
    {
        ShowMask(false);
        Board.Clear();
    }

    protected override IEnumerator CelebrateFreeGame()
    {
        yield return Wait.Frames(g_iFreeGameIconStartTick);
        Sounds.FreeGameIcons();
        Board.Clear();
        Board.Celebrate(Round.g_bArrFreeGameLocations);
        yield return WhileFreeGameIconsCelebrate();
        Board.Clear();
    }

    protected virtual IEnumerator WhileFreeGameIconsCelebrate() => Wait.Frames(g_iFreeGameIconDuration);

    protected override IEnumerator BetweenBoards(int shown)
    {
        // otherwise a notice has told of it
        if (Result.Rounds[shown].g_iFreeGameCount == 0)
            Sounds.NextFreeGame();
        yield break;
    }

    protected override void OnLastRound() => Sounds.LastRound();

    /// <summary>What announces a value that is about to count up.</summary>
    protected abstract void ShowGreatValue(bool isShown);

    /// <summary>One step of the count.</summary>
    protected virtual void OnValueRises() => Board.IncreaseFastCash(Round.g_bArrFastCashLocations);

    private IEnumerator CountValueUp()
    {
        yield return Wait.Frames(g_iWildUpStartTick);
        Sounds.GreatValue();
        ShowMask(true);
        ShowGreatValue(true);
        yield return Wait.Frames(g_iRainbowArchDuration);
        ShowGreatValue(false);
        Board.Show(Looks, Round.g_iFastCash);
        var m_iIncreaseInterval = (Round.g_iFastCash - m_iMockFastCash) / g_iFastCashIncreaseDuration;
        for (var step = 0; step < g_iFastCashIncreaseDuration; step++)
        {
            OnValueRises();
            Board.setTargetFastCash(m_iMockFastCash += m_iIncreaseInterval);
            yield return null;
        }
        Board.setTargetFastCash(Round.g_iFastCash);
        yield return null;
    }

    private IEnumerator ShowCashWin()
    {
        yield return Wait.Frames(Tempo.BeforeIcons);
        ShowMask(false);
        Sounds.CashWin();
        Board.Celebrate(Round.g_bArrFastCashLocations);
        yield return Wait.Frames(g_iFastCashAnimationDuration);
    }

    private IEnumerator ShowLineWin()
    {
        yield return Wait.Frames(Tempo.BeforeIcons);
        Sounds.LineWin(Round);
        Board.Celebrate(Round.g_bArrAnimatingStatus);
        yield return Wait.Frames(m_iLineAniStartTick);
        if (DrawsLinesAtOnce)
            Board.DrawLines(Round.LineIndexes);
        yield return Wait.Frames(g_iIconAnimationDuration);
    }

    private void SetRandomFastCash() =>
        Board.SetPassing(ViewData.generateRandomFastCash(Panel.TotalBetValue, MostTimes));
}
