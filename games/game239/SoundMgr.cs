/*
 * Chooses the sounds for each moment of a round in game 239. ResultTaken has to come first in a
 * round, since it stores the result that the reel and win sounds read and resets what was counted
 * or heard before. Winning icons are reduced to classes in a sorted set, and LoopIcons plays the
 * highest and empties the set, so a win isn't heard twice.
 */
using Games.Kit;
using Games.ValuedCells;
using Public;

namespace Game239;

/// <summary>A win has one sound, that of its most precious icon. The music rests while a notice is open.</summary>
public sealed class SoundMgr(SlotScene kit) : ViewSounds(kit)
{
    /// <summary>The sounds of the icons' classes, from the least precious up.</summary>
    private static readonly string[] WinSounds = ["win_small", "win_medium", "win_large", "wild", "wild_pot"];

    /// <summary>The classes that have won and have not been heard yet.</summary>
    private readonly SortedSet<int> due = [];

    private RoundData round = null!;
    private bool isFree;

    /// <summary>The free-game icons on the reels that have been told to stop.</summary>
    private int m_iFreeGameIconCount;

    public override void FirstBoard() => Player?.PauseMusic();

    public override void SpinClicked()
    {
        // Without a player the pattern fails, and nothing is started; music that is already
        // playing isn't begun again.
        if (Player is { _bIsMusicPlaying: false })
            PlayMusic("music", fade: true, keepPlace: true);
    }

    public override void ReelsStart() => Player?.UnPauseMusic();

    public override void ResultTaken(RoundData round, bool isFree)
    {
        (this.round, this.isFree, m_iFreeGameIconCount) = (round, isFree, 0);
        // Left-over classes of the last round would otherwise sound in this one. Cells shared by
        // several lines do no harm, as the set keeps each class once.
        due.Clear();
        foreach (var cell in round.g_listLineData.SelectMany(line => line.g_iListLinePosition))
            Mark(cell);
    }

    public override void FullColumns() => Play("whole_wild");

    public override void Forecast() => Play("anticipation");

    public override void ReelToldToStop(int column)
    {
        // The locations are stored column by column, so one slice holds a whole reel. In free
        // games nothing is counted.
        var icons = isFree
            ? 0
            : round.g_bArrFreeGameLocations.AsSpan(column * GameData.Rows, GameData.Rows).Count(true);
        for (var icon = 0; icon < icons; icon++)
            Play($"scatter_{Math.Min(++m_iFreeGameIconCount, 4)}");
        Play("reel_stop");
    }

    public override void ReelsAtRest()
    {
        Stop("anticipation");
        Stop("whole_wild");
    }

    public override void GreatValue() => Play("upgrade");

    public override void CashWin()
    {
        if (!isFree)
            Play("wild_pot");
    }

    public override void LineWin(RoundData round) => LoopIcons();

    /// <summary>
    /// Free games use the smallest win sound whatever has won. Otherwise classes 1 and 2 together
    /// play only "win_large", and a second call stays silent until Mark adds something.
    /// </summary>
    public override void LoopIcons()
    {
        if (isFree)
            Play(WinSounds[0]);
        else if (due.Count > 0)
            Play(WinSounds[due.Max]);
        due.Clear();
    }

    public override void LoopLine(LineData line)
    {
        // The line's first cell alone decides its class here, while ResultTaken marks all cells of
        // the winning lines.
        Mark(line.g_iListLinePosition[0]);
        LoopIcons();
    }

    public override void FreeGameIcons() => Play("scatter_5");

    public override void LastRound()
    {
        if (!GameControlPanel.IsAutoPlay)
            Player?.FadeOutMusic();
    }

    public void NoticeOpens(bool isResumed)
    {
        // A resumed game skips the intro sound, but its music is still paused.
        if (!isResumed)
            Play("free_intro");
        Player?.PauseMusic();
    }

    public void FreeGamesStart()
    {
        Player?.UnPauseMusic();
        PlayMusic("free", fade: true, keepPlace: true);
        Play("transform");
        Play("pick");
    }

    public void MoreNoticeOpens()
    {
        Play("transform");
        Player?.PauseMusic();
    }

    public void ResultOpens()
    {
        Player?.PauseMusic();
        if (!GameControlPanel.IsAutoPlay)
            Play("free_end");
    }

    public void ResultCloses()
    {
        Player?.UnPauseMusic();
        Play("transform");
    }

    public void BackToGame() => Play("pick");

    private void Mark(int cell)
    {
        // Icons from FREE_GAME_INDEX up have no win class. The two named icons are tested before
        // the ranges; among the others, 5 gives class 1 and 8 gives class 0.
        if (round.g_iArrIcons[cell] is var icon and < GameData.FREE_GAME_INDEX)
            due.Add(
                icon switch
                {
                    GameData.FAST_CASH_INDEX => 4,
                    GameData.Wild => 3,
                    <= 3 => 2,
                    <= 6 => 1,
                    _ => 0,
                }
            );
    }
}
