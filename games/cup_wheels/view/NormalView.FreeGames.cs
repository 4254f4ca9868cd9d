using System.Collections;
using Engine;
using Games.Kit;
using Games.StayingWilds;

namespace Games.CupWheels;

/// <summary>The free games. They break no tiles.</summary>
public abstract partial class NormalView
{
    /// <summary>Their scenery.</summary>
    public const string FreeWorld = "free";

    private const int IntroTick = 60;
    private const int EndMessageTick = 30;
    private const int TilesBackTick = 60;

    /// <summary>The frames after the last free game at which the scenery, and the collector, come back.</summary>
    protected abstract (int World, int Collector) BackTicks { get; }

    /// <summary>The reels hide the icons that have won the free games while these celebrate over them.</summary>
    protected abstract bool HidesTriggerIcons { get; }

    private IEnumerator PlayFreeGames()
    {
        var rounds = Spin.Rounds;
        var left = 0;
        var course = new FreeGames
        {
            Announce = AnnounceFreeGames,
            ShowLeft = count => left = count,
            PlayBoard = number => PlayFreeGame(rounds[number], left),
        };
        yield return course.Play([.. rounds.Select(round => round.g_iAddFreeGameCount)]);
        if (course.Total > 0)
            yield return WaitEndFreeGame();
    }

    /// <summary>The games that are left are counted when this one has been, with those that it has won.</summary>
    private IEnumerator PlayFreeGame(RoundData round, int left)
    {
        Board.Clear();
        Board.Set(round);
        yield return null;
        yield return SpinReels();
        yield return StopReels();
        yield return Counting(round);
        Panel.ShowFreeSpinsLeft(left + round.g_iAddFreeGameCount);
        yield return RunScore(round.g_lScore);
    }

    private IEnumerator AnnounceFreeGames(int board, int left)
    {
        Board.Clear();
        if (board > 0)
            Play(Sounds.MoreFreeGames);
        yield return board > 0 ? ShowGetFreeGame(Spin.Rounds[board].g_iAddFreeGameCount) : PlayFreeGameIcon(left);
        Panel.setFreeSpinCount(left);
        // the first board's icons have the show, also when later ones win more games; those just turn wild
        yield return Board.ChangeToWild(Spin.Rounds[0].g_barrSpecialFreeGameIcon);
    }

    private IEnumerator PlayFreeGameIcon(int count)
    {
        var first = Spin.Rounds[0];
        if (Spin.Wheel.Count == 0)
            Play(Sounds.FreeGameEnter);
        else
            Board.Set(first);
        yield return null;
        Tiles.Node.Active = false;
        if (HidesTriggerIcons)
            Board.Reels.SetSloatDisable(first.g_bArrEnterFreeGameIcon);
        Play(Sounds.WinFreeGameImage);
        Board.Celebrate(first.g_bArrEnterFreeGameIcon);
        yield return Wait.Frames(IntroTick - 1);
        Kit.Worlds.Change(FreeWorld);
        m_cupCollector.EnterFreeGame();
        yield return StartNotice.Ask(count);
        Play(Sounds.IconToWild);
        m_soundMgr.StartMusic("free", fade: true);
        Flow.Send(Heads.SpecialGame, Messages.FreeGame);
        yield return StartNotice.UntilGone();
    }

    private IEnumerator WaitEndFreeGame()
    {
        Routine? question = null;
        for (var tick = 1; tick <= TilesBackTick; tick++)
        {
            yield return null;
            if (tick == BackTicks.World)
                Kit.Worlds.Change("");
            if (tick == BackTicks.Collector)
                m_cupCollector.BackNormalGame();
            if (tick != EndMessageTick)
                continue;
            SoundHolder.StopMusic(fade: true);
            Play(Sounds.MessageExit);
            question = Run(ResultNotice.Ask(Panel.ScoreValue));
        }
        Tiles.Node.Active = true;
        Board.Clear();
        yield return question;
        yield return GoBack(ResultNotice);
        Panel.closeFreeSpinSign();
    }
}
