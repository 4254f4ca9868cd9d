/*
 * Shows the notices of the bonus and the free games as routines that a view can wait on. The
 * constructor sets up the four notices once, and each show method then fills one in and lasts
 * until it has left. Three of them wait for a button through AwaitClose, while the notice of extra
 * spins has no button and counts its own frames. Both ways end in Close, which also plays the
 * click sound.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Games.CampRoulette;

/// <summary>The four notices. Each routine ends when its notice has gone.</summary>
public sealed class MessagePage
{
    /// <summary>
    /// Serves twice: as the argument of AwaitButton for the notices with a button, and as the
    /// frames that the notice of extra spins stays in auto play.
    /// </summary>
    private const int g_iAutoCloseCountDown = 30;
    private const int g_iShowMoreFreeGameDuration = 70;

    /// <summary>A notice takes so long to come in.</summary>
    private const int EntryFrames = 27;

    private readonly CampRouletteGame game;
    private readonly SoundMgr m_SoundMgr;
    private readonly TimedNotice start;
    private readonly TimedNotice more;
    private readonly TimedNotice finished;
    private readonly TimedNotice jackpotScore;

    /// <summary>The symbol of each camp on the jackpot's notice, and how many of it have won.</summary>
    private readonly List<(Node Medal, AbstractSpriteNumber Count)> medals = [];

    public MessagePage(SlotScene kit, CampRouletteGame game, SoundMgr sounds)
    {
        (this.game, m_SoundMgr) = (game, sounds);
        start = new(
            kit,
            new("免費遊戲")
            {
                Button = "開始",
                Unit = "次",
                Light = "#8ab0ff",
            }
        );
        more = new(kit, new("再加免費遊戲") { Unit = "次", Light = "#ff8ac8" });
        finished = new(
            kit,
            new("免費遊戲結束")
            {
                Button = "返回",
                Count = "次免費遊戲",
                Light = "#60e0b8",
            }
        );
        jackpotScore = new(
            kit,
            new("彩金大獎")
            {
                Button = "領取",
                Count = "倍彩金",
                Decorate = AddMedals,
            }
        );

        void AddMedals(Node sheet)
        {
            // The order has to be that of the values of EBonusCamp, since showJPScore pairs medals
            // and camps by position alone.
            foreach (var (icon, x) in ((int, int)[])[(Icon.SUN_JP, -370), (Icon.MOON_JP, 370)])
            {
                var medal = sheet.AddNode("Medal", x, 30).Beating(1.06f);
                medal.AddReward(SymbolNames.Of(icon), 0, 0, 200, kit.Bundle);
                medal.AddLabel("個", 42, -116, 44, TextStyle.Title);
                medals.Add((medal, kit.AddNumber(medal, -20, -104, 104)));
            }
        }
    }

    /// <param name="pressed">Called as the notice begins to leave.</param>
    public IEnumerator showFreeGameStart(int count, Action pressed)
    {
        // This method is no iterator, so the notice opens at the call itself. The one in
        // showMoreFreeSpins opens only when its routine is first advanced.
        start.Open(count);
        return AwaitClose(start, ESound.SHOW_FREE_GAME_MSG, pressed);
    }

    public IEnumerator showFreeGameFinished(int count, long win)
    {
        finished.OpenWith($"{count}", game.MoneyText(win));
        return AwaitClose(finished, ESound.SHOW_FREE_GAME_MSG);
    }

    public IEnumerator showMoreFreeSpins(int count)
    {
        more.Open(count);
        m_SoundMgr.playSound(ESound.SHOW_FREE_GAME_MSG);
        yield return Wait.Frames(EntryFrames);
        // The limit is read again at each frame. If auto play is switched on at tick 40, the wait
        // ends at once, because 40 is already past 30.
        for (
            var tick = 0;
            tick < (GameControlPanel.IsAutoPlay ? g_iAutoCloseCountDown : g_iShowMoreFreeGameDuration);
            tick++
        )
            yield return null;
        yield return Close(more);
    }

    public IEnumerator showJPScore(JackpotData jackpot)
    {
        jackpotScore.OpenWith($"{jackpot.g_iMultiple}", game.MoneyText(jackpot.g_lScore));
        // A camp without winning symbols has its medal hidden, so a jackpot of 6 and 0 shows a
        // single medal. The notice is reused, so both medals are set each time.
        foreach (var (camp, (medal, count)) in Enum.GetValues<EBonusCamp>().Zip(medals))
        {
            medal.Active = jackpot.CountOf(camp) > 0;
            count.SetNumber(jackpot.CountOf(camp));
        }
        return AwaitClose(jackpotScore, ESound.SHOW_JACKPOT_MSG);
    }

    private IEnumerator AwaitClose(TimedNotice notice, ESound sound, Action? pressed = null)
    {
        m_SoundMgr.playSound(sound);
        yield return notice.AwaitButton(g_iAutoCloseCountDown);
        // Runs after the wait for the button and before the notice closes, so the caller can act
        // while it is still on screen.
        pressed?.Invoke();
        yield return Close(notice);
    }

    private IEnumerator Close(TimedNotice notice)
    {
        notice.Close();
        m_SoundMgr.playSound(ESound.CLICK_MSG_BTN);
        return notice.UntilGone();
    }
}
