/*
 * Plays the two features that can follow a paid spin. PlayFreeGames goes through the rounds after
 * the first in the result, and CollectCoins opens further boards between them; PlayBonus then
 * flips the coins once for each reward. A notice stands at either end of a feature, and the
 * handler of its click changes world and music. Nothing is drawn by lot here except the side that
 * auto play picks, so the methods only have to show what Result holds, in its order.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;
using static Game222.FlowControlTimer;
using static Game222.SoundMgr;

namespace Game222;

/// <summary>The free games and the coin flip. All their outcomes came with the result.</summary>
public sealed partial class NormalView
{
    private IEnumerator PlayFreeGames()
    {
        // The first round in the list is the paid spin: 11 rounds make 10 free games.
        var games = Result.g_listRoundData.Length - 1;
        yield return new FreeGames
        {
            Announce = (_, _) => OpenMessage(MessageType.FG_IN, fgIn, OnFGInMessageEnd),
            // the sign counts the game that begins among those left, unless it is the last
            ShowLeft = left => Panel.ShowFreeSpinsLeft(left > 0 ? left + 1 : 0),
            PlayBoard = PlayFreeGame,
        }.Play([games, .. new int[games]]);
        yield return OpenMessage(MessageType.FG_OUT, fgOut, OnFGOutMessageEnd, Result.g_lFreeGameTotalScore);
    }

    /// <summary>
    /// The number is also the index into the rounds, where 0 is the paid spin. After the last game
    /// no coins are collected, since no round follows that could need another board.
    /// </summary>
    private IEnumerator PlayFreeGame(int number)
    {
        var rounds = Result.g_listRoundData;
        yield return StartReels(fgReelGameMgr.Shown);
        yield return PlayRound(fgReelGameMgr.Shown, rounds[number]);
        if (number < rounds.Length - 1)
            yield return CollectCoins(rounds[number], boardsToCome: rounds[number + 1].g_listBoardDatas.Length);
    }

    /// <summary>
    /// Runs on the click, not when the notice opens. Show resets the boards and the coin count, so
    /// it must come before the first free game starts its reels.
    /// </summary>
    private void OnFGInMessageEnd()
    {
        soundMgr.FadeTo(fgBGM);
        Flow.Send(Messages.StartFreegame);
        CloseLineAndAni([ngBoard]);
        ShowWorld(FreeWorld);
        fgReelGameMgr.Show();
        Panel.setFreeSpinCount(Result.g_listRoundData.Length);
    }

    private void OnFGOutMessageEnd()
    {
        Panel.closeFreeSpinSign();
        fgReelGameMgr.Hide();
        ShowWorld(Kit.Home);
        // With a coin flip to come the music of the free games plays on, until OnBGIN fades to
        // that of the flip.
        if (!Result.HasBonus)
            soundMgr.FadeTo(ngBGM);
    }

    /// <summary>
    /// How many boards to open is read from the next round, not worked out from the coins. It must
    /// not exceed the number of pens: AddReelCount does nothing once they are all open, and the
    /// loop below would not end.
    /// </summary>
    private IEnumerator CollectCoins(RoundData shown, int boardsToCome)
    {
        if (shown.GetBonusIconCount > 0)
        {
            foreach (var (board, data) in fgReelGameMgr.Shown.Zip(shown.g_listBoardDatas))
                board.Celebrate(data.g_bBonusIconLocations);
            soundMgr.PlaySound(fgCollectCoin);
            yield return Wait.Seconds(delayCollectCoinTime);
            yield return fgReelGameMgr.PlayCollectCoinAni(shown);
        }
        // Shown is built anew at each call, so it grows with each opened gate. With 2 boards
        // shown, 2 to come end here, and 4 to come open two gates.
        if (boardsToCome <= fgReelGameMgr.Shown.Count)
            yield break;
        soundMgr.PlaySound(fgChangeBouard);
        yield return messageMgr.OpenAddBoard(() =>
        {
            // one round's coins may open both gates
            while (fgReelGameMgr.Shown.Count < boardsToCome)
                fgReelGameMgr.AddReelCount();
        });
    }

    /// <param name="showsCoins">The coins celebrate on the paid spin's board first.</param>
    private IEnumerator PlayBonus(bool showsCoins)
    {
        // Left out when a round is resumed at the coin flip.
        if (showsCoins)
        {
            ngBoard.Celebrate(Result.FirstBoard.g_bBonusIconLocations);
            soundMgr.PlaySound(ngGetCoin);
            yield return Wait.Seconds(delayToOpenBonusMsgTime);
            ngBoard.Rest();
        }
        yield return OpenMessage(MessageType.BG_IN, bgIn, OnBGIN);
        // The position in the list is the reward type, and the entry is the number of coins for
        // it.
        foreach (var (rewardType, coins) in Result.g_listBonusData.Index())
            yield return FlipCoins(rewardType, coins);
        yield return OpenMessage(MessageType.BG_OUT, bgOut, OnBGOut, Result.g_lBonusTotalScore);
    }

    private void OnBGIN()
    {
        soundMgr.FadeTo(bgBGM);
        Flow.Send(Messages.StartBonusgame);
        ShowWorld(BonusWorld);
        bonusGameMgr.InitBonusGame(Result.g_iBounsIconCount, Panel.TotalBetValue);
    }

    /// <summary>
    /// The win of the whole flip is added here in one sum, unlike the wins of the reels, which are
    /// added round by round.
    /// </summary>
    private void OnBGOut()
    {
        bonusGameMgr.Hide();
        ShowWorld(Kit.Home);
        Panel.ScoreValue += Result.g_lBonusTotalScore;
        soundMgr.FadeTo(ngBGM);
    }

    /// <summary>
    /// Waits for a guess, then turns the coins and pays those of this reward. The guess chooses the
    /// side, but the number of coins was settled by the result.
    /// </summary>
    private IEnumerator FlipCoins(int rewardType, int coins)
    {
        bonusGameMgr.StartBonusGame(rewardType);
        var isAutoPlay = GameControlPanel.IsAutoPlay;
        for (var frame = 1; bonusGameMgr.Choice == null; frame++)
        {
            yield return null;
            // Auto play is read once, before the wait. The choice is checked again because the
            // player may have made one during the frame that has just passed.
            if (isAutoPlay && frame == FramesOf(autoClickWaitTime) && bonusGameMgr.Choice == null)
                bonusGameMgr.Choose((CoinType)Maths.RandomInt(0, 2));
        }
        bonusGameMgr.SetCoinTartgetAndTurn(bonusGameMgr.Choice.Value, coins);
        soundMgr.PlaySound(bgSelectBtn);
        soundMgr.PlaySound(bgCoinTurn, loop: true);
        yield return Wait.Seconds(bonusTurenTime);
        StopLoopSound();
        yield return bonusGameMgr.StopTurn();
        if (coins > 0)
            soundMgr.PlaySound(bgCoinCollect);
        yield return bonusGameMgr.PlayCoinCollect(rewardType);
        // Only the last reward goes on to the great win's effect.
        if (rewardType < GameData.BonusRewardCount - 1)
            yield break;
        soundMgr.PlaySound(bgMaxWin);
        bonusGameMgr.ShowMaxWinEffect(true);
        yield return Wait.Seconds(bonusMaxWinEffectShowTime);
        bonusGameMgr.ShowMaxWinEffect(false);
    }
}
