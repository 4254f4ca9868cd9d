/*
 * Takes one card from its purchase to its result. ScratchPageOpen creates the card and starts
 * AwaitScratching, which calls onPressDownAutoScratch once enough foil is gone; the button calls
 * the same method sooner. That starts the uncovering, the lighting of the cells and either
 * ShowScore or ShowSpecialWin as routines that run side by side and are tuned to each other by
 * frame counts. Both reach onResult, which unlocks closing and buying again. Either of those calls
 * reset, which must clear the old card before another is opened.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using Lobby;

namespace Game79;

/// <summary>The counter on which a bought card is scratched, and where its win is shown.</summary>
public sealed partial class ScratchPage : Component
{
    /// <summary>In which the coin clears the rest of the foil.</summary>
    private const int SweepFrames = 12;

    /// <summary>
    /// Frames before the winning cells start to light; more than SweepFrames, so that the foil is
    /// gone by then.
    /// </summary>
    private const int CellsAt = 30;
    private const int GreatWinAt = 105;
    private const float ShineAfter = 1;
    private const float CoinGravity = 0.8f;
    private const float QuietMusic = 0.3f;

    /// <summary>From so many times its price on a win has the great sound.</summary>
    private const int BigResult = 5;

    private static readonly Vector3 SPECIAL_WIN_SCORE_FRAME_START_POS = new(0, -430, 0);
    private static readonly Vector3 BASE_SCORE_FRAME_START_POS = new(0, -250, 0);

    private ScratchCardData card = null!;
    private ScratchCard? m_ScratchCard;
    /// <summary>
    /// Created anew for each winning festival card, so reset destroys it, while the fixed parts are
    /// only hidden.
    /// </summary>
    private Node? festivalEffect;
    /// <summary>
    /// Unlocks closing and buying again. It stays true through reset, and the next ScratchPageOpen
    /// clears it.
    /// </summary>
    private bool isResultShown;

    public bool HasCard => m_ScratchCard != null;

    /// <summary>A card lies here whose result has not been shown.</summary>
    public bool IsPlaying => HasCard && !isResultShown;

    /// <summary>
    /// A festival's music plays at full strength, the usual music at 0.3 while a plain card lies
    /// here.
    /// </summary>
    private float MusicVolume => card.bIsFestival ? 1 : QuietMusic;

    /// <summary>
    /// Expects the last card to be gone already: the field is simply overwritten, and an old card's
    /// node would stay under m_CardPlace.
    /// </summary>
    public void ScratchPageOpen(
        ScratchCardData bought,
        IReadOnlyList<(SmallGameType Type, BaseDataType Content)> smallGames
    )
    {
        (card, isResultShown, Node.Active) = (bought, false, true);
        g_game79Main.m_SelectCardPage.Node.Active = false;
        m_Worlds.Show(Festival.Of(card)?.World ?? "", 0.4f);
        if (card.bIsFestival)
            g_game79Main.Sounds.ChangeBackMusic((ESound)card.iFestivalSoundIndex);
        SoundManager.SetMusicVolume(MusicVolume);
        m_ScratchCard = ScratchCard.Create(m_CardPlace, card, smallGames);
        m_ScratchCard.Scratching.Rubbed.Add(_ => g_game79Main.Sounds.playScratchSound());
        m_btnAutoScratch.Node.Active = m_Cursor.Node.Active = m_Cursor.FollowsPointer = true;
        Run(AwaitScratching(m_ScratchCard));
        // As share goes from 0 to 1 the card grows from half its size to all of it; OutBack
        // carries it slightly beyond before it settles.
        Run(Motions.Over(0.3f, share => m_CardPlace.LocalScale = new(0.5f + share / 2), Ease.OutBack));
    }

    /// <summary>Uncovers the card, and shows what it wins. Nothing happens while no card waits for it.</summary>
    public void onPressDownAutoScratch()
    {
        // Both the button and AwaitScratching come here. The hidden button tells that one of them
        // has been before, so the win isn't shown twice.
        if (m_ScratchCard == null || !m_btnAutoScratch.Node.Active)
            return;
        SoundManager.PlayOnce(ESound.Click);
        m_btnAutoScratch.Node.Active = false;
        Run(Uncover(m_ScratchCard));
        var score = m_ScratchCard.GetMoney;
        (score > 0 ? m_goWin : m_goNoWin).Active = true;
        if (score > 0)
        {
            m_Keeper.Play(Acts.CheerName);
            Run(HoopAniPlay(m_ScratchCard));
            if (Festival.Of(card) is { } festival)
                festival.Celebrate(festivalEffect = m_Effects.AddNode("Festival"));
        }
        Run(m_SuperWinControl.IsNeedShowSuperWin(score, card.iCost) ? ShowSpecialWin(score) : ShowScore(score));
    }

    public void onPressDownClose()
    {
        // Ignored until onResult has run, so that a card can't be left while its win is still
        // being shown.
        if (!isResultShown)
            return;
        SoundManager.PlayOnce(ESound.Close);
        reset();
        g_game79Main.Send((byte)EServiceCommand.CloseCard);
        m_Worlds.Show("", 0.4f);
        g_game79Main.Sounds.ChangeBackMusic(ESound.Music);
        SoundManager.SetMusicVolume(1);
        (g_game79Main.m_SelectCardPage.Node.Active, Node.Active) = (true, false);
    }

    /// <summary>
    /// The page stays open, and card outlives reset, so the same kind of card can be bought again.
    /// </summary>
    public void onPressDownPlayAgain()
    {
        if (!isResultShown)
            return;
        reset();
        g_game79Main.buyCard(card);
    }

    /// <summary>
    /// The exact price is enough: at a cost of 100, money of 100 enables the button and 99 doesn't.
    /// HasCard is asked first, since card is null before the first purchase.
    /// </summary>
    public void setPlayAgainBtnEnabled() =>
        m_btnPlayAgain.Interactable = HasCard && BasicInfo.Money >= TableRoot.CostOf(card.iCost);

    /// <summary>
    /// Goes on waiting after a press of the button; its late call then ends at the guard in
    /// onPressDownAutoScratch.
    /// </summary>
    private IEnumerator AwaitScratching(ScratchCard scratched)
    {
        yield return Wait.While(() => !scratched.Scratching.IsCompleted);
        onPressDownAutoScratch();
    }

    private IEnumerator Uncover(ScratchCard scratched)
    {
        m_Cursor.FollowsPointer = false;
        // Takes at most 12 frames, and none if the foil already counts as completed.
        yield return scratched.Uncover(SweepFrames, place => m_Cursor.Node.LocalPosition = new(place, 0));
        // the coin would hide what has been won
        m_Cursor.Node.Active = false;
    }

    private IEnumerator HoopAniPlay(ScratchCard scratched)
    {
        yield return Wait.Frames(CellsAt);
        yield return scratched.HoopAniPlay();
        yield return Wait.Seconds(ShineAfter);
        m_FrameShineAni.Active = true;
    }

    private IEnumerator ShowScore(long score)
    {
        // A win waits until its cells have begun to light at frame 30; a loss only until the sweep
        // of 12 frames is over.
        yield return Wait.Frames(score > 0 ? 45 : 15);
        // Otherwise the frame would appear with the amount of the card before.
        m_RunScroeMgr.showTotalScore(0);
        (m_tfScoreFrame.LocalPosition, m_tfScoreFrame.Active) = (BASE_SCORE_FRAME_START_POS, true);
        yield return Wait.Frames(5);
        SoundManager.PlayOnce(ESound.ScoreFrame);
        yield return Wait.Frames(5);
        if (score == 0)
        {
            SoundManager.PlayOnce(ESound.SmallResult);
            onResult();
            yield break;
        }
        yield return Wait.Frames(10);
        // Coins fly only if the win at least pays for the card.
        if (score >= card.iCost)
            CoinBurst.Of(score).Throw(m_Coins, CoinGravity);
        yield return m_RunScroeMgr.startRunScore(score);
        m_Coins.Stop();
        yield return Wait.Frames(46);
        // A card that cost 100 has the great sound from 500 on; 499 still has the small one.
        SoundManager.PlayOnce(score / card.iCost >= BigResult ? ESound.BigResult : ESound.SmallResult);
        onResult();
    }

    private IEnumerator ShowSpecialWin(long score)
    {
        yield return Wait.Frames(GreatWinAt);
        SoundManager.SetMusicVolume(0);
        m_SuperWinControl.Show(score, card.iCost, false);
        // Turns seconds into frames: 5 seconds at a rate of 60 are 300 frames.
        yield return Wait.Frames(Time.Rate * m_SuperWinControl.GetSuperWinPlayTotalSeconds(score, card.iCost));
        SoundManager.SetMusicVolume(MusicVolume);
        yield return Wait.Frames(30);
        m_SuperWinControl.Stop();
        // From here the player may close or buy again, so reset can cut off the flight of the
        // score below.
        onResult();
        m_RunScroeMgr.showTotalScore(score);
        (m_tfScoreFrame.LocalPosition, m_tfScoreFrame.Active) = (SPECIAL_WIN_SCORE_FRAME_START_POS, true);
        g_game79Main.Send((byte)EServiceCommand.SpecialWinFinished);
        yield return m_tfScoreFrame.FlyTo(new(BASE_SCORE_FRAME_START_POS.X, BASE_SCORE_FRAME_START_POS.Y), 0.4f);
    }

    /// <summary>
    /// Sets isResultShown before it calls onPlayFinish, so IsPlaying is already false there.
    /// </summary>
    private void onResult()
    {
        isResultShown = BasicInfo.BackEnabled = true;
        g_game79Main.onPlayFinish();
        m_btnClose.Node.Active = m_btnPlayAgain.Node.Active = true;
        setPlayAgainBtnEnabled();
    }

    /// <summary>Takes the card away, and all that has been shown for it.</summary>
    private void reset()
    {
        // Routines stop first: one still waiting could otherwise reach for the destroyed card or
        // switch a hidden part on again.
        StopRoutines();
        ScreenMgr.CancelScreenEvent(onPressDownClose);
        m_ScratchCard?.Node.Destroy();
        m_ScratchCard = null;
        festivalEffect?.Destroy();
        festivalEffect = null;
        m_Coins.Stop();
        // The button for uncovering is not among them, since onPressDownAutoScratch has hidden it
        // before any result.
        foreach (
            var part in (Node[])
                [
                    m_goWin,
                    m_goNoWin,
                    m_tfScoreFrame,
                    m_FrameShineAni,
                    m_btnClose.Node,
                    m_btnPlayAgain.Node,
                    m_Cursor.Node,
                ]
        )
            part.Active = false;
    }
}
