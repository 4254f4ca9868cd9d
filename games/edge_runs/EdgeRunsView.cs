using System.Collections;
using Engine;
using Games.Kit;
using Utility;

namespace EdgeRuns;

/// <summary>
/// Shows a round: board after board is hit and filled up again, until one wins nothing. A game gives its own hits, its
/// plate, and the order of both.
/// </summary>
public abstract class EdgeRunsView : RoundView<GameData>
{
    /// <summary>From a cell's hit until it bursts.</summary>
    private const int BurstAfter = 12;

    /// <summary>From the last burst until the next board is looked at.</summary>
    private const int AfterSweep = 36;

    private const int BrokenOffText = 145003;

    private SymbolLayer icons = null!;
    private FeatureWin plateWin = null!;
    private int[] shown = [];

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public SoundHolder Sounds { get; set; } = null!;

    public BonusPlate Plate { get; set; } = null!;

    protected NormalGameMgr NormalGame { get; private set; } = null!;

    protected RateMachina Rates { get; private set; } = null!;

    protected ShowScoreMgr Score { get; private set; } = null!;

    protected abstract EdgeRunsSpeed Speed { get; }

    public static SymbolRank RankOf(int icon) =>
        icon switch
        {
            EdgeBoard.BoxIcon => SymbolRank.Scatter,
            > 2 => SymbolRank.High,
            _ => SymbolRank.Low,
        };

    public void EnterRoom(int topRound, int[] board)
    {
        Plate.topRoundData = topRound;
        NormalGame.Show(shown = board);
        Sounds.StartMusic("music", fade: true);
    }

    protected override void Prepare()
    {
        NormalGame = new(Kit, Sounds, Speed);
        Rates = new(Kit, Sounds);
        Score = ShowScoreMgr.Create(Kit);
        plateWin = new(Kit, "獎金遊戲");
        icons = Kit.AddSymbols(RankOf);
        icons.Ground = Kit.Shape.Ground;
        icons.Init(Kit.Shape.CellsByColumns, EdgeBoard.BoxIcon);
    }

    protected internal override IEnumerator Play()
    {
        yield return NormalGame.Start();
        yield return KeepSpinning(0);
        yield return KeepSpinning(Speed.g_iNormalGameMgr_State3ChangeToState4Tick);
        var boards = Result.m_NormalGameData;
        Rates.Show(boards[0].m_Ratio);
        yield return NormalGame.Stop(boards[0].m_GridIcon);
        foreach (var (number, board) in boards.Index())
        {
            shown = board.m_GridIcon;
            if (board.m_BonusData.Length > 0)
                yield return PlayBonus(board);
            if (!board.m_HasExplode)
                break;
            if (number + 1 == boards.Length)
                TellBrokenOff();
            else
                yield return PlayHits(board, boards[number + 1]);
        }
        Rates.Clear();
        yield return Wait.While(() => Score.IsShowing);
        // the house has counted, whatever was shown
        Panel.scoreMgr.EndAddScore();
        Panel.ScoreValue = Result.Win!.Value;
        if (boards.Any(board => board.m_BonusData.Length > 0))
            Kit.TellTotal();
    }

    protected internal override IEnumerator StopWithoutResult() => NormalGame.Stop(shown);

    /// <summary>From the rest of the board to the first hit.</summary>
    protected abstract IEnumerator ShowLines(NormalGameData board);

    protected abstract IEnumerator PlayBonus(NormalGameData board);

    /// <summary>The sign that ends the bonus goes too quickly to tell a sum.</summary>
    protected IEnumerator TellPlateWin(NormalGameData board)
    {
        yield return Wait.While(() => Score.IsShowing);
        yield return plateWin.Tell(board.m_BonusData.Sum(turn => turn.Score) * Panel.TotalBetValue);
    }

    /// <summary>A cell is hit.</summary>
    protected abstract void Strike(int cell);

    /// <summary>It bursts; the next icon is about to slide in.</summary>
    protected abstract void Burst(int cell);

    /// <summary>The last cell has burst.</summary>
    protected virtual void OnSweepEnd() { }

    /// <summary>The icons of these cells celebrate over the darkened board.</summary>
    protected void Celebrate(IEnumerable<int> cells)
    {
        foreach (var cell in cells)
        {
            icons.SetIcon(cell, shown[cell]);
            icons.Win(cell);
            NormalGame[cell].Empty();
        }
    }

    /// <summary>Takes a celebrating icon out of its cell, and tells which it was.</summary>
    protected int TakeOut(int cell)
    {
        icons.Symbols[cell].Shown = false;
        return shown[cell];
    }

    /// <summary>All icons are back in their cells.</summary>
    protected void Rest()
    {
        icons.Dim(false);
        foreach (var icon in icons.Symbols)
            icon.Shown = false;
        NormalGame.Show(shown);
    }

    /// <summary>The hits run over the board row by row, and behind them the cells burst and fill up again.</summary>
    private IEnumerator PlayHits(NormalGameData board, NormalGameData next)
    {
        yield return ShowLines(board);
        var sweep = EdgeBoard.Sweep;
        for (var frame = 0; frame < sweep.Length + BurstAfter; frame++)
        {
            if (IsHit(frame))
            {
                Sounds.PlaySound("hit");
                Strike(sweep[frame]);
            }
            if (frame == BurstAfter)
                Rates.Show(next.m_Ratio);
            if (IsHit(frame - BurstAfter))
                Replace(sweep[frame - BurstAfter]);
            yield return null;
        }
        OnSweepEnd();
        icons.Dim(false);
        yield return Wait.Frames(AfterSweep);
        yield return NormalGame.UntilRest();

        bool IsHit(int place) => place >= 0 && place < sweep.Length && board.m_IsExplode[sweep[place]];

        void Replace(int cell)
        {
            TakeOut(cell);
            Burst(cell);
            NormalGame[cell].Refill(next.m_GridIcon[cell]);
        }
    }

    /// <summary>The house has sent no board to fill the hit cells from.</summary>
    private static void TellBrokenOff() => UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(BrokenOffText));
}
