/*
 * Talks with the server about the daily bonus and the paid wheel, and opens and closes their view.
 * requestDailyBonusPacket asks first, and rcvPacket sorts the answers by their code: show a wheel,
 * ask about the paid one, or finish. Show passes a step to the view, or keeps it until
 * registerDailyBonus has the view ready. The two flags tell which wheel is on, and rcvPacket uses
 * them to turn away answers that come at the wrong time. onFinishedCallBack clears them and lets
 * the greetings go on.
 */
using Communication;
using Engine;
using Lobby.DailyBonus;

namespace Lobby;

/// <summary>
/// Asks for the day's bonus whenever the player comes into the hall, and then for a prize of the paid wheel that still
/// waits. The view for both is fetched when one of them needs it.
/// </summary>
public sealed class DailyBonusPacketParse(Lobby lobby)
{
    /// <summary>
    /// Codes of the server's answers, found at index 2 of the payload.
    /// </summary>
    private const byte NONE_DAILY_BONUS = 0;
    private const byte SHOW_DAILY_ROULETTE = 1;
    private const byte SHOW_PAY_ROULETTE = 2;
    private const byte PURCHASE_SUCCESS = 3;
    private const byte UNACCALIMED_PAY_ROULETTE = 4;
    private const byte NONE_PAY_ROULETTE = 5;

    /// <summary>
    /// Codes of our requests. Their numbers overlap with those of the answers but mean other
    /// things.
    /// </summary>
    private const byte AskDaily = 1;
    private const byte AskPaid = 2;
    private const byte CollectDaily = 3;
    private const byte CollectPaid = 4;

    private readonly EventWatchdog watchdog = new();
    /// <summary>
    /// The step that waits for the view. There is room for one, so a later Show replaces it.
    /// </summary>
    private Action<DailyBonusMgr>? onViewArrived;
    private bool m_bOnShowDailyRoulette;
    private bool m_bOnShowPayRoulette;

    /// <summary>The hall's greetings wait for us. A wheel that was bought at another time has no step to end.</summary>
    private bool isGreeting;

    /// <summary>None while nothing is shown.</summary>
    public DailyBonusMgr? m_DailyBonusMgr { get; private set; }

    private bool IsBusy => m_bOnShowDailyRoulette || m_bOnShowPayRoulette;

    public static void CollectDailyBonus(bool afterAdvert) => Send(CollectDaily, afterAdvert ? (byte)1 : (byte)0);

    public static void CollectPaidPrize() => Send(CollectPaid);

    public void requestDailyBonusPacket()
    {
        isGreeting = true;
        Ask(AskDaily);
    }

    public bool rcvPacket(ref byte[] payload)
    {
        // Any answer calls the watchdog off, even one that the cases below pass over.
        watchdog.Stop();
        var data = new 封包解析(payload, 3);
        switch (payload.ElementAtOrDefault(2))
        {
            case NONE_DAILY_BONUS when !IsBusy:
                // no bought wheel may come in between
                m_bOnShowDailyRoulette = true;
                // The 0 tells that no daily bonus was shown before this question;
                // onDailyRouletteFinished sends 1.
                Ask(AskPaid, 0);
                break;
            case SHOW_DAILY_ROULETTE when !IsBusy:
                // Arguments are evaluated from left to right, so their order here is the order of
                // the fields in the packet.
                rcvDailyRoulettePacket(new(data.Get_Long(6), data.Get_Long(6), data.Get_Long(6), data.Get_Byte()));
                break;
            case SHOW_PAY_ROULETTE:
                // nothing to show, whatever its name says: no prize of that wheel waits, and the view may close
                onPayRouletteFinished();
                break;
            // The flag stays up until the question about the paid wheel is answered, so a purchase
            // is held off during that wait too.
            case PURCHASE_SUCCESS when m_bOnShowDailyRoulette:
                Log.Warn("[DailyBonus]正在顯示一般輪盤，阻擋購買付費輪盤封包!");
                break;
            case PURCHASE_SUCCESS:
                // This reward is read in another format than the waiting prize below, so the two
                // reads can't be swapped.
                ShowPaidWheel(data.Get_int_3(), (view, reward) => view.onPurchasePayRouletteSuccess(reward));
                break;
            case UNACCALIMED_PAY_ROULETTE:
                ShowPaidWheel(data.Get_Long(6), (view, reward) => view.showResultPageOnUnaccalimed(reward));
                break;
            case NONE_PAY_ROULETTE:
                onFinishedCallBack();
                break;
        }
        return true;
    }

    private static void Send(params ReadOnlySpan<byte> request) =>
        XMain.instance?.send([0, (byte)EMainCommand.DailyBonus, .. request]);

    private void Ask(params ReadOnlySpan<byte> question)
    {
        // If no answer stops the watchdog, it closes the view and ends the step, so that the
        // greetings don't wait forever.
        watchdog.Start(onPayRouletteFinished);
        Send(question);
    }

    private void rcvDailyRoulettePacket(DailyPrize prize)
    {
        // In this state the bonus is collected at once, without a view and without an advert, and
        // the step ends here.
        if (lobby is { Tutorials.DoingNewPlayerTutorial: true, Tutorials.HasTutorial: false })
        {
            CollectDailyBonus(afterAdvert: false);
            BasicInfo.Promise(prize.Total).Redeem(playSound: false);
            onFinishedCallBack();
            return;
        }
        m_bOnShowDailyRoulette = true;
        Show(view => view.showDailyRoulette(prize));
    }

    /// <summary>
    /// Hands over from the daily wheel to the paid one in a single assignment, so IsBusy stays
    /// true.
    /// </summary>
    private void ShowPaidWheel(long reward, Action<DailyBonusMgr, long> show)
    {
        (m_bOnShowDailyRoulette, m_bOnShowPayRoulette) = (false, true);
        Show(view => show(view, reward));
    }

    private void Show(Action<DailyBonusMgr> show)
    {
        // A view that is still open is used again, so the paid wheel can follow the daily one
        // without another download.
        if (m_DailyBonusMgr is { } view)
        {
            show(view);
            return;
        }
        onViewArrived = show;
        lobby.g_Creator.downloadDailyBonus(registerDailyBonus);
    }

    private void registerDailyBonus(Node root)
    {
        var view = m_DailyBonusMgr = root.Need<DailyBonusMgr>();
        // Has to come before the waiting step, which needs the sounds and callbacks that are
        // passed on here.
        view.initMember(onDailyRouletteFinished, onPayRouletteFinished);
        onViewArrived?.Invoke(view);
        onViewArrived = null;
    }

    private void onDailyRouletteFinished()
    {
        if (lobby.Tutorials.DoingNewPlayerTutorial)
            onPayRouletteFinished();
        else
            Ask(AskPaid, 1);
    }

    private void onPayRouletteFinished()
    {
        m_DailyBonusMgr?.destroySelf();
        // Cleared so that the next Show fetches a new view and doesn't call the destroyed one.
        m_DailyBonusMgr = null;
        onFinishedCallBack();
    }

    private void onFinishedCallBack()
    {
        m_bOnShowDailyRoulette = m_bOnShowPayRoulette = false;
        if (!isGreeting)
            return;
        // Cleared before the report, so that one request can't end its step twice.
        isGreeting = false;
        lobby.g_lobbyReadyServerEventMgr.OnEventEnd();
    }
}
