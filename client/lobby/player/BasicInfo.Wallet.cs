using Engine;
using Utility;

namespace Lobby;

/// <summary>The player's money: coins, and the bills of some tables.</summary>
public sealed partial class BasicInfo
{
    /// <summary>The wallet of a game that runs without a lobby.</summary>
    private static long money = 10000;

    private long m_lPlayerCoins;
    private long m_lPlayerBills;

    /// <summary>Called once, when the coins that run have arrived.</summary>
    private OnCoinChanged? onAddCoinAnimationFinished;

    public delegate void OnCoinChanged();

    public event OnCoinChanged? g_OnCoinChanged;

    /// <summary>In the currency of the current table.</summary>
    public static long Money
    {
        get =>
            Bar is not { } bar ? money
            : XMain.coinType == XMain.Coins ? bar.m_lPlayerCoins
            : bar.m_lPlayerBills;
        set
        {
            if (Bar is not { } bar)
                money = value;
            else if (XMain.coinType == XMain.Coins)
                bar.setCoins(value);
            else
                bar.setBills(value);
        }
    }

    public Label? m_lblPlayerCoins { get; set; }

    public Label? m_lblPlayerBills { get; set; }

    public BasicInfoMoneyAni? m_aniCoin { get; set; }

    public BasicInfoMoneyAni? m_aniBill { get; set; }

    /// <summary>The player left a table to change money: the lobby opens the shop.</summary>
    public bool gotoBank { get; set; }

    /// <summary>While it is small the button of the highest bet moves, because that bet is new.</summary>
    public int SpinTimeAfterMaxBetChanged { get; set; } = 10;

    public long getCoins() => m_lPlayerCoins;

    public long getBills() => m_lPlayerBills;

    /// <summary>Coins that are being counted up go on from the changed sum, so that a bet shows at once.</summary>
    public void setCoins(long coins)
    {
        m_aniCoin?.MoveStart(coins - m_lPlayerCoins);
        TakeCoins(coins);
    }

    public void setBills(long bills)
    {
        m_lPlayerBills = bills;
        Write(m_lblPlayerBills, bills);
    }

    /// <summary>The player has the coins at once; the display runs up to them.</summary>
    /// <param name="onFinished">Called when they have arrived, with all that others wait for meanwhile.</param>
    public void PlayAddCoinAnimation(long newCoins, bool playSound = true, OnCoinChanged? onFinished = null)
    {
        onAddCoinAnimationFinished += onFinished;
        var before = m_lPlayerCoins;
        TakeCoins(newCoins);
        if (m_aniCoin == null)
        {
            OnCoinAnimationEnd();
            return;
        }
        Show(m_lblPlayerCoins, false);
        m_aniCoin.StartAnimation(before, newCoins, playSound);
    }

    public void PlayAddBillAnimation(long newBills)
    {
        var before = m_lPlayerBills;
        setBills(newBills);
        if (m_aniBill == null)
            return;
        Show(m_lblPlayerBills, false);
        m_aniBill.StartAnimation(before, newBills, playSound: true);
    }

    public void StopAddCoinAnimation() => m_aniCoin?.StopAnimation();

    public void StopAddBillAnimation() => m_aniBill?.StopAnimation();

    private void TakeCoins(long coins)
    {
        m_lPlayerCoins = coins;
        Write(m_lblPlayerCoins, coins);
        g_OnCoinChanged?.Invoke();
    }

    private void OnCoinAnimationEnd()
    {
        Show(m_lblPlayerCoins, true);
        var finished = onAddCoinAnimationFinished;
        onAddCoinAnimationFinished = null;
        finished?.Invoke();
    }

    private void OnBillAnimationEnd() => Show(m_lblPlayerBills, true);

    private static void Write(Label? label, long amount)
    {
        if (label != null)
            label.Text = ZibUtility.GetNumberWithComma(amount);
    }

    private static void Show(Label? label, bool shown)
    {
        if (label != null)
            label.Node.Active = shown;
    }
}
