/*
 * Plays one spin as a chain of coroutines over the grid, the scenery, the banners and the sounds.
 * Play starts the strips, waits for the result and then repeats mark, bonus, jackpot, burst and
 * refill while the board has lines. Result data is checked before it is shown, and a failed check
 * halts the chain. The count of line sets is shared by the steps: it picks the sound, the combo
 * banner and the scenery.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game14;

/// <summary>
/// Shows a round: lines are marked, burst and refilled until a board has none. A bonus game or a jackpot comes between
/// the mark and the burst.
/// </summary>
public sealed class GameView : RoundView<SpinResult>
{
    /// <summary>From this set of lines on the scenery glows.</summary>
    private const int HotFrom = 3;

    /// <summary>The music box stays so long under its end's sum, for this to be read.</summary>
    private const int ReadFrames = 70;

    /// <summary>
    /// Null while no music has been started or after it was stopped, so that the next request
    /// starts a track whatever its name.
    /// </summary>
    private string? m_iNowSoundBG;

    /// <summary>The sets of lines that this spin has shown.</summary>
    private int m_iBoomCount;

    /// <summary>
    /// Only for the closing banner: the panel has already got these scores board by board.
    /// </summary>
    private long bonusWin;

    // set by the scene

    public CSlotMgr m_SlotMgr { get; set; } = null!;

    public CSceneMgr m_SceneMgr { get; set; } = null!;

    public Banners Banners { get; set; } = null!;

    public CJPMgr cJPMgr { get; set; } = null!;

    public UIJackpotMgr uiJackpotMgr { get; set; } = null!;

    public SoundHolder Sounds { get; set; } = null!;

    /// <summary>The latest round has shown a bonus game.</summary>
    public bool m_bBonus { get; private set; }

    /// <summary>
    /// The board is also what the strips carry when the first spin starts.
    /// </summary>
    public void EnterRoom(byte[] board)
    {
        m_SlotMgr.Show(board);
        PlaySound_BG("music");
    }

    /// <summary>
    /// The grid hands this table to its strips and cells, so it must be set before PlayColRun.
    /// </summary>
    protected override void Prepare() => m_SlotMgr.Speed = SpeedOf<GameSpeed_G14>(Scene.Game);

    protected internal override IEnumerator Play()
    {
        (m_bBonus, m_iBoomCount) = (false, 0);
        // The strips run before the result is there, and go on until SetStop gives them their
        // final values.
        m_SlotMgr.PlayColRun();
        yield return UntilResult();
        var game = Result.Normal;
        yield return Require(game.CheckNewGame());
        yield return m_SlotMgr.SetStop(game.Board);
        while (game.m_listLineData.Count > 0)
        {
            // The count is raised after it is passed: the first set sounds lines_1, and Burst then
            // reads 1. PlayBonus and PlayJackpot mark the same lines again with the raised count,
            // so that they sound lines_2.
            yield return MarkLines(game, m_iBoomCount++);
            // Only the first key opens a bonus game, even if the lines hold several.
            if (game.TakeKeys() is [var key, ..])
                yield return PlayBonus(game, key);
            if (game.m_iJPType > 0)
                yield return PlayJackpot(game);
            yield return Burst(game);
            // Burst has to come first, as it needs the lines and score of the old board; ReSpin
            // then fills the cells that it emptied.
            yield return Require(game.CheckNext());
            yield return m_SlotMgr.ReSpin(game.Board);
        }
        m_SceneMgr.TurnScene(CSceneMgr.Calm);
        PlaySound_BG("music");
    }

    /// <summary>
    /// With null the grid lands on the board it showed before the spin.
    /// </summary>
    protected internal override IEnumerator StopWithoutResult() => m_SlotMgr.SetStop(null);

    /// <summary>A result that lacks values can't be shown: the player is told, and his OK logs him out.</summary>
    private static IEnumerator Require(bool isThere)
    {
        if (!isThere)
            XMain.instance?.onErrorPacket();
        // The parameter can't change any more: false waits forever, so nothing after a failed
        // check runs, while true holds nothing up.
        return Wait.While(() => !isThere);
    }

    private void PlaySound_BG(string music, bool fade = true)
    {
        // A track that is already playing goes on instead of starting over.
        if (music != m_iNowSoundBG)
            Sounds.StartMusic(m_iNowSoundBG = music, fade);
    }

    /// <param name="earlier">Sets of lines before this one: each sounds higher.</param>
    private IEnumerator MarkLines(CGameData game, int earlier)
    {
        Sounds.PlaySound($"lines_{Math.Min(earlier + 1, 3)}");
        PlaySound_BG("cascade");
        return m_SlotMgr.PlayLine(game);
    }

    private IEnumerator Burst(CGameData game)
    {
        yield return m_SlotMgr.Burst(game);
        Banners.ShowCombo(m_iBoomCount, game.GetScore());
        Sounds.PlaySound("combo");
        if (m_iBoomCount >= HotFrom)
            m_SceneMgr.TurnScene(CSceneMgr.Hot);
        yield return Wait.Frames(10);
        Panel.AddScore(game.GetScore());
        yield return Wait.Frames(51);
    }

    private IEnumerator PlayBonus(CGameData normal, int keyCell)
    {
        m_bBonus = true;
        m_SlotMgr.ShowMarker(keyCell);
        Sounds.PlaySound("key");
        PlaySound_BG("bonus", fade: false);
        yield return Wait.Frames(50);
        Banners.ShowBonusTitle(true);
        Sounds.PlaySound("bonus_intro");
        yield return Wait.Frames(30);
        m_SceneMgr.TurnScene(CSceneMgr.MusicBox);
        yield return Wait.Frames(20);
        // Clears the base icons and hides the turning key, so the first bonus board needs no
        // fade-out.
        m_SlotMgr.ResetAllSlot();
        m_SceneMgr.ChangeFrame();
        yield return Wait.Frames(10);
        yield return Require(Result.Bonus != null);
        bonusWin = 0;
        yield return PlayBonusBoards(Result.Bonus!);

        yield return Wait.Frames(16);
        Banners.ShowBonusTitle(false);
        Banners.ShowGameOver(bonusWin);
        yield return Wait.Frames(ReadFrames);
        yield return Wait.Frames(50);
        // The bonus scenery replaced the former one, which is chosen again from the count: 2 sets
        // give Calm, 3 give Hot.
        m_SceneMgr.TurnScene(m_iBoomCount >= HotFrom ? CSceneMgr.Hot : CSceneMgr.Calm);
        yield return Wait.Frames(10);
        Banners.HideGameOver();
        // The bonus boards used the same cells, so the base board must return before its lines can
        // burst. Its frames come back fully visible, and PlayLine leaves such frames as they are.
        m_SlotMgr.Show(normal.Board, normal.LineCells);
        m_SceneMgr.ChangeFrame();
        PlaySound_BG("cascade");
        yield return Wait.Frames(45);
        yield return MarkLines(normal, m_iBoomCount);
    }

    private IEnumerator PlayBonusBoards(CGameData game)
    {
        // Has no limit of its own: the first board without lines ends it, after that board has
        // been shown.
        for (var round = 1; ; round++)
        {
            yield return Require(game.CheckNewGame());
            if (round > 1)
                yield return m_SlotMgr.FadeOut();
            m_SceneMgr.Dance(round);
            yield return m_SlotMgr.FadeIn(game.Board);
            if (game.m_listLineData.Count == 0)
                yield break;
            Sounds.PlaySound("lines_3");
            yield return m_SlotMgr.PlayLine(game);
            yield return m_SlotMgr.Burst(game);
            Banners.ShowRound(round, game.GetScore());
            Sounds.PlaySound("multiplier");
            yield return Wait.Frames(75);
            Panel.AddScore(game.GetScore());
            bonusWin += game.GetScore();
        }
    }

    /// <summary>A jackpot that the server has not announced is passed over.</summary>
    private IEnumerator PlayJackpot(CGameData game)
    {
        if (uiJackpotMgr.m_GetJpUI is { } label)
        {
            PlaySound_BG("wedding");
            Sounds.PlaySound("jackpot");
            m_SceneMgr.ShowBride(false);
            // Types count from 1 and the index from 0: type 1 gives 0.
            yield return cJPMgr.FadeIn(game.m_iJPType - 1, uiJackpotMgr.m_GetJpScore);
            SoundHolder.StopMusic();
            m_iNowSoundBG = null;
            yield return cJPMgr.FadeOut(label);
            m_SceneMgr.ShowBride(true);
            Panel.AddScore(uiJackpotMgr.m_GetJpScore);
        }
        yield return Wait.Frames(20);
        // Set for a jackpot that was passed over as well; Game14Main reads it once the round is
        // settled.
        game.m_iJPType = CGameData.NoMoreJackpot;
        uiJackpotMgr.PlayGetJpAniFinished();
        yield return MarkLines(game, m_iBoomCount);
    }
}
