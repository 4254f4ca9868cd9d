/*
 * Plays the free games after the main spin, in a world of their own. PlayFreeGames announces them,
 * changes the world, and takes each game through CountDown, PlayFreeGame and a clean-up before it
 * tells the sum and restores the main board. The games come ready from Result, so everything here
 * only shows them. Announce, ShowTitle and ShowLines are shared with the main spin.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game59;

/// <summary>The free games: a night on which balls of fire fall on the board.</summary>
public sealed partial class Game59Main
{
    private const int freeGameEndDelayTick = 15;

    private IEnumerator PlayFreeGames()
    {
        yield return Announce(Ballpark.Free, speed.g_iGame59Main_Update_FreeGamePlayTick01);
        sounds.PlaySound("free_title");
        sounds.StartMusic(Game59FreeGame.World);
        yield return ShowTitle("免費遊戲");
        yield return Kit.Worlds.GoTo(Game59FreeGame.World, () => ShowFreeGame(true));
        m_freeGame.ChangeFreeGamePage();
        foreach (var (played, game) in Result.FreeGames.Index())
        {
            // The count goes down before the spin, so it shows the games that are left after this
            // one.
            yield return CountDown(isFirst: played == 0);
            yield return PlayFreeGame(game);
            yield return Wait.Frames(freeGameEndDelayTick);
            m_freeGame.FireWallAniReset();
            m_slotMachine.Clear();
        }
        // This only tells the sum: ShowWin has already added each game's win to the panel.
        yield return freeWin.Tell(Result.FreeGames.Sum(game => game.m_lFreeGameWinMoney));
        sounds.StartMusic(Music);
        m_freeGame.ChangeMainGamePage();
        yield return Kit.Worlds.GoTo("", () => ShowFreeGame(false));
    }

    /// <summary>The outer reels turn into walls of wilds, or the board is again as it was before.</summary>
    private void ShowFreeGame(bool isFree)
    {
        m_slotMachine.SetFreeGame(isFree);
        // The walls are laid over the main result for display only; Result stays as it is, so the
        // same call can restore the board afterwards.
        m_slotMachine.Board.Show([
            .. Result.m_aryMainResult.Select((icon, cell) => isFree && IsWall(cell) ? Ballpark.Wild : icon),
        ]);
        if (!isFree)
            return;
        // a server may send more games than its board explains
        var first = Ballpark.GetFreeGameTimes(Result.m_aryMainResult);
        m_freeGame.SetFreeSpinCount(first > 0 ? first : Result.FreeGames.Length);

        // Cells are numbered reel by reel, so dividing by the rows gives the reel.
        static bool IsWall(int cell) => cell / Ballpark.Rows is 0 or Ballpark.Columns - 1;
    }

    /// <summary>
    /// The first game shows the full count for a while before one is taken off, at frame 15 of 45
    /// by the slower timing; later games take it off at once and wait 30.
    /// </summary>
    private IEnumerator CountDown(bool isFirst)
    {
        if (!isFirst)
            m_freeGame.SetFreeSpinCount(-1);
        yield return m_freeGame.ShowFreeSpins();
        var clock = new TickClock();
        if (isFirst)
        {
            yield return clock.Until(speed.g_iGame59Main_Update_FreeGamePlayTick03);
            m_freeGame.SetFreeSpinCount(-1);
        }
        yield return clock.Until(
            isFirst ? speed.g_iGame59Main_Update_FreeGamePlayTick04 : speed.g_iGame59Main_Update_FreeGamePlayTick02
        );
        yield return m_freeGame.HideFreeSpins();
    }

    private IEnumerator PlayFreeGame(FreeGameMission game)
    {
        yield return m_slotMachine.Start();
        yield return KeepSpinning(m_slotMachine.SpinFrames);
        // The reels must stop on the board before the fire, or the wilds would be there before the
        // fireball flies.
        m_slotMachine.Board.Set(game.m_aryFreeGameResultBefore);
        yield return m_slotMachine.Stop(atOnce: IsStopPressed, mayExpect: false);
        yield return Strike(game);
        // Added spins are announced before the lines, and the count grows before the next
        // CountDown takes one off.
        if (game.AddedSpins > 0)
        {
            yield return Wait.Frames(speed.g_iGame59Main_Update_FreeGameStopTick05);
            yield return Announce(Ballpark.Free, 0);
            yield return m_freeGame.AddFreeSpins(game.AddedSpins);
        }
        yield return ShowLines(game.m_listLineData, game.m_lFreeGameWinMoney);
    }

    /// <summary>For which the new wilds can be seen before anything else happens.</summary>
    private const int WildFrames = 25;

    /// <summary>The fireball flies, hits, and turns its cells wild.</summary>
    private IEnumerator Strike(FreeGameMission game)
    {
        // One clock serves all the waits, so each tick counts from here and not from the wait
        // before: flying at 15 and hitting at 35 leaves 20 frames between.
        var (clock, key) = (new TickClock(), game.m_iFireBallAniIndex);
        yield return clock.Until(speed.g_iGame59Main_Update_FreeGameStopTick01);
        sounds.PlaySound("fireball");
        // Runs beside this method, so that the hit, the burning and the wilds keep to the clock
        // while the ball flies.
        Run(m_freeGame.FireballAniPlay(key));
        yield return clock.Until(speed.g_iGame59Main_Update_FreeGameStopTick02);
        sounds.PlaySound("fireball_hits");
        yield return clock.Until(speed.g_iGame59Main_Update_FreeGameStopTick03);
        m_freeGame.Burn(key);
        yield return clock.Until(speed.g_iGame59Main_Update_FreeGameStopTick04);
        m_slotMachine.Board.Show(game.m_aryFreeGameResultAfter);
        yield return Wait.Frames(WildFrames);
    }
}
