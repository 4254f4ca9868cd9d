using System.Collections;
using Engine;
using Games.Kit;
using static Game231.FlowControlTimer;

namespace Game231;

/// <summary>The free games, with the pumpkins that make monsters angry and add more games.</summary>
public sealed partial class NormalView
{
    /// <summary>The sign of the free spins takes so long to go.</summary>
    private const int SignFrames = 18;

    private bool m_bInFreeGame;

    /// <summary>The free games behind the one that is played, without those that it adds.</summary>
    private int m_iFgCount;

    /// <summary>The latest pumpkins have lit the last lamp of so many monsters.</summary>
    private int pendingChanges;

    private TokenPanel Tokens => m_backGroundMgr.Tokens;

    /// <summary>Every board behind the first, and the end of the spin.</summary>
    private IEnumerator PlayFurtherRounds()
    {
        var rounds = Result.Rounds;
        var course = new FreeGames
        {
            // those that a free game adds have been told of before its win
            Announce = (_, left) => m_bInFreeGame ? Wait.Frames(0) : BeginFreeGames(left),
            ShowLeft = left =>
            {
                m_iFgCount = left;
                if (m_bInFreeGame)
                    Panel.ShowFreeSpinsLeft(left);
            },
            PlayBoard = PlayFurtherRound,
        };
        yield return course.Play(Array.ConvertAll(rounds, each => each.g_iFreeGameCount));
        if (m_bInFreeGame)
            yield return EndFreeGames(course.Total);
        yield return Wait.Frames(Tempo.End);
    }

    private IEnumerator PlayFurtherRound(int number)
    {
        yield return SpinReels();
        yield return PlayRound(Result.Rounds[number]);
    }

    private IEnumerator BeginFreeGames(int count)
    {
        m_bInFreeGame = true;
        board.Rest();
        m_soundMgr.PlaySound(SoundMgr.g_iMessageShow);
        m_soundMgr.ChangeMusic(SoundMgr.g_iFgBGM, fade: true);
        return m_messageMgr.ShowFreeGameIn(count, OnMessageInBtnClick);

        void OnMessageInBtnClick()
        {
            Panel.setFreeSpinCount(count);
            m_backGroundMgr.SetFgMode();
            Flow.Send(Heads.SpecialGame);
        }
    }

    private IEnumerator EndFreeGames(int total)
    {
        Panel.closeFreeSpinSign();
        yield return Wait.Frames(SignFrames);
        m_soundMgr.PlaySound(SoundMgr.g_iMessageShow);
        m_soundMgr.ChangeMusic(SoundMgr.g_iNgBGM, fade: true);
        yield return m_messageMgr.ShowFreeGameEnd(total, Panel.ScoreValue, OnClickMessageBackBtn);
        m_pumpmkinObjectMgr.CancelAni();

        void OnClickMessageBackBtn()
        {
            board.Rest();
            m_backGroundMgr.SetNormalMode();
            // the paid board had none, and would seem to have won
            angryMonsters = 0;
            SetSlotIcons(Result.Rounds[0].g_iArrIcons);
            m_bInFreeGame = false;
        }
    }

    private IEnumerator FgGetAni(RoundData shown)
    {
        yield return shown.g_bArrCollectableLocation.Contains(true) ? Collect(shown) : null;
        if (!m_bInFreeGame || shown.g_iFreeGameCount == 0)
            yield break;
        Tokens.CloseRightSpin();
        m_soundMgr.PlaySound(SoundMgr.g_iMoreFg);
        yield return m_messageMgr.ShowFreeGameCount(shown.g_iFreeGameCount);
        Panel.setFreeSpinCount(m_iFgCount + shown.g_iFreeGameCount);
    }

    private IEnumerator Collect(RoundData shown)
    {
        var cells = shown.g_bArrCollectableLocation;
        var pumpkins = board.GetAniTransform(cells);
        yield return Wait.Frames(g_iFgGetIconStartTime);
        m_soundMgr.PlaySound(SoundMgr.g_iFgIconGetSound);
        board.PlayAlone(cells);
        for (var i = 0; i < pumpkins.Length && m_bInFreeGame && !Tokens.g_bIsMax; i++)
            PumpkinObject.StartMove(Kit, pumpkins[i], Tokens.PlaceOfNext(i));
        yield return Wait.Frames(m_iFgGetIconShowRightTokenTime);

        ShowCollected(shown.g_iArrIcons);
        board.Rest();
        var reached = Tokens.Reached;
        Tokens.ShowRightToken(pumpkins.Length);
        pendingChanges = Tokens.Reached - reached;
        if (!Tokens.g_bIsMax)
            m_soundMgr.PlaySound(SoundMgr.g_iCollectIcon);
        yield return Wait.Frames(Tokens.g_bIsMax ? 1 : m_iFgGetIconEndTime);
    }

    /// <summary>Each monster whose lamps are lit turns angry beside the board; then those on the reels do.</summary>
    private IEnumerator ChangeIconAni(RoundData shown)
    {
        yield return null;
        for (; pendingChanges > 0; pendingChanges--)
        {
            yield return Wait.Frames(g_iChangeRightIconStartTime - 1);
            Tokens.PlayChangeIconAni(Tokens.Reached - pendingChanges);
            m_soundMgr.PlaySound(SoundMgr.g_iIconChange);
            angryMonsters = Math.Min(angryMonsters + 1, Icon.Monsters);
            yield return Wait.Frames(m_iChangeIconStartTime);
        }
        var cells = shown.g_bArrTransitionLocation;
        if (!cells.Contains(true))
            yield break;
        m_soundMgr.PlaySound(SoundMgr.g_iIconChange);
        yield return board.PlayChangeIconAni(cells, () => ShowCollected(shown.Received));
    }

    private void ShowCollected(int[] icons) =>
        board.Show(Array.ConvertAll(icons, icon => icon == Icon.COLLECTABLE_INDEX ? Icon.Collected : icon));
}
