/*
 * Runs a round as a chain of coroutines. Build wires the scene once, and Prepare must set Speed
 * before Play reads it. Play starts the reels, waits for the result, then stops and counts the
 * first board and goes on to the free spins, which reuse StartSlot, StopOn and Count for their own
 * boards. InBonus, shared with the other parts of the class, lets the greatest wild run by and
 * makes the counter leave when the reels stop.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;
using static MultiplyingWilds.RoundData;

namespace MultiplyingWilds;

/// <summary>Shows a round: board after board spins, teases, stops and is counted. A game overrides what is its own.</summary>
public abstract partial class SpinView : RoundView<GameData>
{
    private const int m_iAutoStopTick = 30;
    private const int StopIntervalByHand = 8;

    private int number;

    protected SlotScene Kit { get; private set; } = null!;

    protected SoundHolder Sounds { get; private set; } = null!;

    protected WindUpBoard Board { get; private set; } = null!;

    protected GameSpeed_G10 Speed { get; private set; } = null!;

    /// <summary>The height of a row in the units of the speed table.</summary>
    protected virtual float RowHeight => Kit.Shape.CellHeight;

    private int AutoStopTick => Panel.IsTurbo ? Speed.g_iSlotBar_AutoStopTickForTurbo : m_iAutoStopTick;

    private int RollToRollStopTick =>
        Panel.IsTurbo ? Speed.g_iSlotBar_RollWhithRollStopTickForTurbo : StopIntervalByHand;

    public void Build(SlotScene kit, int game)
    {
        (Kit, number, Sounds) = (kit, game, new(kit));
        // The reels get a function, not the present value, so that they see InBonus change during
        // the round.
        Board = new(kit, kit.AddReels<SlotBar>(reel => reel.InBonus = () => InBonus), IconCount, RankOf);
        Board.Reels.ColumnLanded.Add(_ => OnReelLanded());
        BuildWins();
        Dress();
        total = new(kit, Total with { Sum = Notice.WholeRound });
        AnimationTester.AddIfOffline(Node, Board, IconCount, cells => Animate(cells));
    }

    public void EnterRoom(int[] icons)
    {
        Sounds.StartMusic("music");
        Board.Show(icons);
    }

    public void Close()
    {
        SoundHolder.StopMusic();
        ClearWin();
    }

    /// <summary>Builds the game's worlds, its <see cref="Counter"/> and its effects.</summary>
    protected abstract void Dress();

    protected virtual void OnReelsStart()
    {
        Sounds.PlaySound("spin");
        Sounds.PlaySound("reel", loop: true);
    }

    protected virtual void OnReelLanded() => Sounds.PlaySound("reel_stop");

    /// <summary>The teaser's icons begin to celebrate.</summary>
    protected virtual void OnTeaser(Teaser teaser) { }

    /// <summary>
    /// Speeds in the table count in rows of RowHeight; unit converts them to this board's cells.
    /// With cells 140 high and a RowHeight of 70, unit is 2 and a roll speed of 1.5 becomes 3.
    /// </summary>
    protected override void Prepare()
    {
        Speed = SpeedOf<GameSpeed_G10>(number);
        var unit = Kit.Shape.CellHeight / RowHeight;
        Board.SetSpeed(Speed.g_fSlotBar_RollSpeed * unit, Speed.g_fSlotBar_MaxSpeed * unit);
        PrepareWins();
    }

    /// <summary>
    /// The reels start before the result is known, so nothing ahead of UntilResult may read Result.
    /// </summary>
    protected internal override IEnumerator Play()
    {
        yield return StartSlot();
        yield return UntilResult();
        InitLoopIconAndLineEffect();
        yield return StopOn(Result.m_RoundDataList[0]);
        yield return Count(Result.m_RoundDataList[0]);
        yield return PlayFreeSpins();
    }

    protected internal override IEnumerator StopWithoutResult()
    {
        Board.StopAll();
        yield return UntilReelsRest();
    }

    /// <summary>
    /// The arms are tried from the top, so their order matters: 12 and 13 are scatters, 9 to 11
    /// wilds, 6 to 8 high, and what is left is low.
    /// </summary>
    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            >= BonusIndex => SymbolRank.Scatter,
            >= Wildx2Index => SymbolRank.Wild,
            >= 6 => SymbolRank.High,
            _ => SymbolRank.Low,
        };

    /// <summary>
    /// No iterator: the reels start as soon as this is called, and only the wait is left to yield,
    /// 13 frames in the slow mode.
    /// </summary>
    private IEnumerator StartSlot()
    {
        ClearWin();
        OnReelsStart();
        Board.Start();
        return Wait.Frames(Speed.g_iSlotBar_RollStartEndTick + 1);
    }

    private IEnumerator StopOn(RoundData board)
    {
        // The icons must be in place before any reel is told to stop, or it would have nothing of
        // this board to land on.
        Board.Set(board.m_IconsData);
        yield return KeepSpinning(AutoStopTick);
        if (InBonus)
            Counter.SetMoveDown();
        // A pressed stop comes first and skips the teaser along with the pauses between reels.
        if (IsStopPressed)
            Board.StopAll();
        else if (Teaser.Of(board) is { } teaser)
            yield return StopWith(teaser);
        else
            yield return StopInTurn(0, Columns - 1);
        yield return UntilReelsRest();
    }

    /// <summary>
    /// With a teaser at column 2, reels 0 to 2 stop, the icons celebrate, the reels from 3 on are
    /// framed, and then 3 and 4 stop. Teaser.Of gives at most column 3, so at least one reel is
    /// left to wait for.
    /// </summary>
    private IEnumerator StopWith(Teaser teaser)
    {
        yield return StopInTurn(0, teaser.Column);
        yield return Wait.While(() => !Board.Reels[teaser.Column].IsStop);
        Sounds.StopSoundEverywhere("reel");
        Sounds.PlaySound("anticipation", loop: true);
        var clock = new TickClock();
        yield return clock.Until(1);
        OnTeaser(teaser);
        Board.Tease(teaser.Cells);
        OnAnimated(teaser.Cells, withSound: true);
        yield return clock.Until(Speed.g_iSlotFrame_ShowExpectTick);
        Board.FrameReels(teaser.Column + 1);
        yield return clock.Until(Speed.g_iSlotBar_Stop2Tick + 1);
        // A new clock, so that the closing delay counts from the moment the remaining reels begin
        // to stop, however long the teaser took.
        clock = new();
        yield return StopInTurn(teaser.Column + 1, Columns - 1);
        yield return clock.Until(Speed.g_iStop2ChangeToConutingStateTick);
    }

    private IEnumerator StopInTurn(int first, int last)
    {
        // The first reel stops at once and only the later ones wait: at 8 frames apart, five reels
        // are told to stop over 32 frames.
        for (var reel = first; reel <= last; reel++)
        {
            yield return Wait.Frames(reel == first ? 0 : RollToRollStopTick);
            Board.Reels.StopTargetReel(reel);
        }
    }

    private IEnumerator UntilReelsRest()
    {
        yield return Board.UntilAtRest();
        Sounds.StopSoundEverywhere("reel");
        Sounds.StopSoundEverywhere("anticipation");
        // Frames begin at the given reel, and none has the index 5, so this takes them away.
        Board.FrameReels(Columns);
        Board.Rest();
    }
}
