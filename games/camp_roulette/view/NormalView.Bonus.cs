/*
 * Plays the bonus and its free games from a result that is already complete. Play and Resume both
 * lead through PlayBonus, where a card is picked and the wheel gives its awards, and then
 * PlayFreeGames; a round resumed in its free games skips the first. PrepareBonus has to run before
 * either, as it makes the nodes and pages that they use. The server is told twice that the player
 * has moved on: at the pick of a card and as the free games' first notice is dismissed. Wins
 * gather in the panel's score along the way.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Games.CampRoulette;

/// <summary>The bonus and the free games that end it. All of it came with the result: the pick changes nothing.</summary>
public abstract partial class NormalView
{
    private const float FadeSeconds = 0.4f;

    private CampSlate slate = null!;
    /// <summary>
    /// One page for each camp, in the order of the enum's values.
    /// </summary>
    private RoulettePage[] roulettes = [];
    private Sprite m_tfMask = null!;
    private Node m_taSunAndMoon = null!;
    private Celestial celestial = null!;

    protected Camp Camp => Game[Result.Camp];

    /// <summary>
    /// The camp's number is used as an index, so the values of EBonusCamp must run from 0 without
    /// gaps.
    /// </summary>
    protected RoulettePage Roulette => roulettes[(int)Result.Camp];

    protected internal override IEnumerator Resume()
    {
        var (status, score) = Result.Resumed;
        // Set before anything is played, because the jackpots and free games add to this score and
        // PlayFreeGames measures its win from it.
        Panel.ScoreValue = score;
        if (status is not (EPauseStatus.BONUS_GAME or EPauseStatus.FREE_GAME))
        {
            Log.Error($"[Game{Game.Number}NormalView]遊戲初始狀態錯誤:{status}");
            yield break;
        }
        if (status == EPauseStatus.BONUS_GAME)
        {
            yield return PlayBonus();
        }
        else
        {
            // PlayBonus and the pick of the card do these two steps otherwise. Here both are
            // skipped, so the scene is brought to the same state by hand.
            TweenAlpha.Begin(m_taSunAndMoon, FadeSeconds, 0);
            StartCelestialAni();
        }
        yield return PlayFreeGames();
    }

    /// <summary>The picture of both camps, which is seen in the base game.</summary>
    protected abstract Node BuildSunAndMoon();

    protected abstract Celestial BuildCelestial();

    protected virtual void StartCelestialAni() => celestial.Show(Camp);

    protected virtual void StopCelestialAni() => celestial.Hide();

    /// <summary>The wheel has stopped on symbols of the camp, and the pools are about to pay.</summary>
    protected abstract IEnumerator BeginRouletteJackpot(JackpotData jackpot);

    /// <summary>As the first notice of the free games comes, and as the last one does.</summary>
    protected virtual void ChangeBackGround(bool isFreeGame) { }

    private void PrepareBonus()
    {
        m_tfMask = BonusLayer.AddCover("Mask", "#08031800");
        slate = new(Kit, BonusLayer, m_SoundMgr);
        roulettes = Array.ConvertAll(
            Enum.GetValues<EBonusCamp>(),
            camp => new RoulettePage(Kit, Game[camp], BonusLayer, m_SoundMgr)
        );
        (m_taSunAndMoon, celestial) = (BuildSunAndMoon(), BuildCelestial());
    }

    private IEnumerator PlayBonus()
    {
        TweenAlpha.Begin(m_taSunAndMoon, FadeSeconds, 0);
        ShowMask(true);
        // The button stays off through the cards and the wheels, until PlayFreeGames turns it on
        // again.
        Panel.SetBtnHistoryEnabled(false);
        yield return slate.Play(Camp, OnSelectCampCallBack);
        yield return Roulette.Enter(Result.Layout);
        foreach (var award in Result.Bonus)
        {
            // The wheel wants a place in the layout, not the award's own index. With a layout of
            // 3, 0, 5, an award of index 5 stops at place 2.
            yield return Roulette.SpinMain(Array.IndexOf(Result.Layout, award.g_iBonusIndex));
            // An award without a jackpot ends the wheel. It has to be the last one, as later
            // awards would not be shown and PlayFreeGames reads its spins from the last.
            if (award.g_JackpotData is not { } jackpot)
                break;
            // The small wheel settles the multiple before the pools pay, so it spins ahead of the
            // jackpot's own show.
            if (award.g_eBonusType == EBonusType.SMALL_ROULETTE)
                yield return Roulette.SpinSmall(jackpot.g_iMultiple);
            yield return BeginRouletteJackpot(jackpot);
            yield return ShowJackpot(jackpot);
        }
        yield return Roulette.Leave();
        ShowMask(false);
    }

    /// <summary>
    /// Called by the slate for the pick. The camp is already fixed by the result, so the message
    /// carries no choice.
    /// </summary>
    private void OnSelectCampCallBack()
    {
        Log.Info($"[Game{Game.Number}]選擇陣營，通知Server變更暫存的遊戲狀態!!!");
        Flow.Send(Heads.SpecialGame);
        StartCelestialAni();
    }

    /// <summary>The board makes way for the bonus.</summary>
    private void ShowMask(bool shown)
    {
        // The two fades run opposite ways: the mask goes to 0.3 while the board goes to 0, and
        // back to 0 and 1.
        TweenAlpha.Begin(m_tfMask.Node, FadeSeconds, shown ? 0.3f : 0);
        TweenAlpha.Begin(Kit.Board, FadeSeconds, shown ? 0 : 1);
    }

    private IEnumerator PlayFreeGames()
    {
        // Taken before the first free game adds its win. With 500 here and 1700 at the end, the
        // last notice shows 1200, without the base game and the wheel.
        var scoreBefore = Panel.ScoreValue;
        Panel.SetBtnHistoryEnabled(true);
        ChangeBackGround(isFreeGame: true);
        m_SoundMgr.playMusic(ESound.FREE_GAME_BGM, fade: true);
        var course = new FreeGames
        {
            Announce = (board, left) => Announce(() => OpenNotice(board, left)),
            ShowLeft = Panel.setFreeSpinCount,
            PlayBoard = PlayFreeGame,
        };
        // The spins won stand at place 0 and the extra spins of round n at place n, which is why
        // the base round is skipped. Ten spins won and rounds adding 0, 0 and 5 give 10, 0, 0, 5.
        // Without any award the first entry is 0.
        var won = Result.Bonus.LastOrDefault()?.g_iFreeSpinCount ?? 0;
        yield return course.Play([won, .. Result.Rounds.Skip(1).Select(round => round.g_iMoreFreeSpinCount)]);
        yield return Wait.Frames(rhythm.End);
        Panel.closeFreeSpinSign();
        board.Clear();
        ChangeBackGround(isFreeGame: false);
        yield return Announce(() => m_MessagePage.showFreeGameFinished(course.Total, Panel.ScoreValue - scoreBefore));
        TweenAlpha.Begin(m_taSunAndMoon, FadeSeconds, 1);
        StopCelestialAni();
        m_SoundMgr.playMusic(ESound.NORMAL_GAME_BGM, fade: true);
    }

    /// <summary>
    /// Place 0 is the start of the free games. Any other number is that of the round whose extra
    /// spins are announced.
    /// </summary>
    private IEnumerator OpenNotice(int board, int left) =>
        board == 0
            ? m_MessagePage.showFreeGameStart(left, OnFreeGameStartCallBack)
            : m_MessagePage.showMoreFreeSpins(Result.Rounds[board].g_iMoreFreeSpinCount);

    /// <summary>
    /// The number indexes Result.Rounds directly, where 0 is the base board. The reels must be
    /// running before PlayBoard, which only sets their target and stops them.
    /// </summary>
    private IEnumerator PlayFreeGame(int game)
    {
        var round = Result.Rounds[game];
        StartReels();
        yield return PlayBoard(round);
        if (!round.g_bNeedBonusGame)
            yield break;
        yield return CelebrateBonusIcons(round);
        // more spins are announced only if the server has sent boards for them
        if (game < Result.Rounds.Length - 1)
            Panel.closeFreeSpinSign();
    }

    private void OnFreeGameStartCallBack()
    {
        Log.Info($"[Game{Game.Number}]點擊FreeGame開始按鈕，通知Server變更暫存的遊戲狀態!!!");
        Flow.Send(Heads.SpecialGame);
    }
}
