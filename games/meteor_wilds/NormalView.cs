using System.Collections;
using Engine;
using Games.Kit;
using static Games.MeteorWilds.FlowControlTimer;
using static Games.MeteorWilds.GameData;

namespace Games.MeteorWilds;

/// <summary>Shows a board: meteors on the running reels, the stop, meteors on the standing ones, and the win.</summary>
public abstract partial class NormalView : SeriesView<RoundData>
{
    private Board board = null!;
    private MeteorMgr m_meteorMgr = null!;

    /// <summary>For the reels that have yet to land, in their order.</summary>
    private Queue<ViewSounds.Landing> m_iArrReelStopSound = [];

    protected abstract ViewSounds Sounds { get; }

    protected virtual int g_iFreeGameIconDuration => 30;

    protected override long ScoreOnResume => Result.Rounds[0].g_lScore;

    protected override bool TellsWholeRound => true;

    /// <summary>The icons on which the reels stop: no wild where a meteor will bring one, and a scatter under a super wild.</summary>
    public static int[] generateMockIcon(RoundData round)
    {
        // A copy, because the round's own icons are still needed for the meteors and for the final
        // board. A super wild counts as a free-game cell, so 13 becomes 11 here and the landing
        // sound agrees with what is seen; a plain wild becomes a random icon below the scatter.
        int[] icons = [.. round.g_iArrIcons];
        foreach (var cell in round.FirstMeteors.Cells.Concat(round.SecondMeteors.Cells))
            icons[cell] = icons[cell] == SUPER_WILD_INDEX ? FREE_GAME_INDEX : Maths.RandomInt(0, FREE_GAME_INDEX);
        return icons;
    }

    /// <summary>
    /// No meteors fall here, so the board appears at once with its wilds in place.
    /// </summary>
    public override void ReceiveFirstPacket(RoundData round)
    {
        Round = round;
        board.Show(round.g_iArrIcons);
        Sounds.FirstBoard();
    }

    /// <summary>
    /// There is no round to read the sounds from; a new array holds the enum's zero value, so all
    /// five landings are Plain.
    /// </summary>
    protected internal override IEnumerator StopWithoutResult() =>
        StopReels(ReelStopTicks, new ViewSounds.Landing[Columns]);

    protected override void Prepare()
    {
        // Counts the reels as they are set up: the first gets 12 as its limit and so runs no wild,
        // the others get 13 and run wilds but no super wilds.
        var built = 0;
        var reels = Kit.AddReels<Reel>(reel =>
            reel.m_iTotalShownIconType = built++ == 0 ? WILD_INDEX : SUPER_WILD_INDEX
        );
        board = new(Kit, reels, new(SUPER_WILD_INDEX + 1, RankOf));
        // Takes one entry for each reel that lands, so every stop must first queue as many
        // landings as there are columns.
        reels.ColumnLanded.Add(_ => Sounds.ReelLanded(m_iArrReelStopSound.Dequeue()));
        m_meteorMgr = CreateMeteors();
        m_meteorMgr.initialize(Rules.Coordinates, Sounds, reels);
        Panel.g_loopIconAndLineEffect.g_dPlayIconAni = (cells, withSound) =>
        {
            if (withSound)
                Sounds.LoopStep();
            playIconAnimation(cells, isAward: false);
        };
        base.Prepare();
        Sounds.ViewsBuilt();
    }

    protected abstract MeteorMgr CreateMeteors();

    protected override void OnClickSpin() => Sounds.SpinClicked();

    protected override IEnumerator PlayRound(int index)
    {
        yield return SpinReels(index);
        MeteorGroup[] groups =
        [
            .. new[] { Round.FirstMeteors, Round.SecondMeteors }.Where(group => group.Cells.Length > 0),
        ];
        // A first group that falls during the spin rules this out, even with the button pressed.
        // What can be put off is thus a second group that falls in the spin when there is no first
        // one.
        var isHurried = Round.FirstMeteors.Type != EMeteorType.During_Spin && IsStopPressed;
        // the stop button puts off a group that would have fallen on the running reels
        MeteorGroup[] early = isHurried ? [] : Array.FindAll(groups, group => group.Type == EMeteorType.During_Spin);
        // The moment passed on is when the group really falls, which differs from its own Type if
        // it was put off. MeteorMgr goes by it when deciding whether to hide the reel's icon.
        foreach (var group in early)
            yield return m_meteorMgr.showMeteors(Round, group.Cells, EMeteorType.During_Spin);
        yield return StopReels(isHurried ? ManualStopTicks : ReelStopTicks, LandingsOf(isHurried));
        foreach (var group in groups.Except(early))
            yield return m_meteorMgr.showMeteors(Round, group.Cells, EMeteorType.After_Stop);
        m_meteorMgr.closeMeteorEffect();
        board.Show(Round.g_iArrIcons);
        board.Reels.EnableAllSloat();
        OnPostspin();
        if (Round.g_lScore > 0)
            yield return ShowWin();
    }

    /// <summary>The board is complete.</summary>
    protected virtual void OnPostspin() { }

    protected override void RestBoard() => stopIconAnimation();

    protected override IEnumerator CelebrateFreeGame()
    {
        yield return Wait.Frames(g_iFreeGameIconStartTick);
        Sounds.FreeGameIcons();
        playIconAnimation(Round.g_bArrFreeGameLocations, isAward: true);
        yield return Wait.Frames(g_iFreeGameIconDuration);
        stopIconAnimation();
    }

    /// <summary>Icons that move stand over the reels, and the others are dimmed.</summary>
    /// <param name="isAward">These are the cells that have won free games.</param>
    protected virtual void playIconAnimation(bool[] cells, bool isAward) => board.Celebrate(cells);

    protected virtual void stopIconAnimation() => board.Rest();

    /// <summary>
    /// Icons 0 to 3 rank as high and 4 to 10 as low.
    /// </summary>
    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            WILD_INDEX or SUPER_WILD_INDEX => SymbolRank.Wild,
            FREE_GAME_INDEX => SymbolRank.Scatter,
            < 4 => SymbolRank.High,
            _ => SymbolRank.Low,
        };

    private IEnumerator SpinReels(int index)
    {
        Sounds.ReelsStart();
        stopIconAnimation();
        ClearWin();
        board.Start();
        yield return Wait.Frames(g_iStopLightUpTick);
        yield return UntilResult();
        // Must follow UntilResult, since the result is read here, and must precede the stop, which
        // lands on the icons set next.
        Round = Result.Rounds[index];
        board.Set(generateMockIcon(Round));
        ArmWinLoop();
        yield return Round.FirstMeteors.Type == EMeteorType.During_Spin
            ? Wait.Frames(Tempo.Spin)
            : KeepSpinning(Tempo.Spin);
    }

    /// <summary>
    /// Cells run column by column, so chunks of three give one landing for each reel. With scatters
    /// in the first and fourth columns, a normal stop gives WithScatter, Plain, Plain, WithScatter,
    /// Plain; a hurried one keeps the first two and ends in Plain, Silent, Silent.
    /// </summary>
    private ViewSounds.Landing[] LandingsOf(bool isHurried)
    {
        ViewSounds.Landing[] landings =
        [
            .. Round
                .g_bArrFreeGameLocations.Chunk(Rows)
                .Select(column => column.Contains(true) ? ViewSounds.Landing.WithScatter : ViewSounds.Landing.Plain),
        ];
        return isHurried
            ? [.. landings[..2], ViewSounds.Landing.Plain, ViewSounds.Landing.Silent, ViewSounds.Landing.Silent]
            : landings;
    }

    /// <summary>
    /// Not an iterator itself, so the queue is replaced at the call, before the board's coroutine
    /// takes its first step.
    /// </summary>
    private IEnumerator StopReels(int[] ticks, ViewSounds.Landing[] landings)
    {
        m_iArrReelStopSound = new(landings);
        return board.Stop(ticks);
    }

    /// <summary>
    /// The cells include winning lines and, if scatters pay, the free-game cells. The score starts
    /// to run only after the icons have had their time.
    /// </summary>
    private IEnumerator ShowWin()
    {
        Sounds.WinFound();
        yield return Wait.Frames(Tempo.BeforeIcons);
        Sounds.WinStarts();
        playIconAnimation(Round.g_bArrAnimatingStatus, isAward: false);
        yield return Wait.Frames(Tempo.Icons + Tempo.BeforeCount);
        yield return RunScore(Tempo.Count);
    }
}
