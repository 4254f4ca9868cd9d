using Communication;
using Engine;
using Utility;

namespace Lobby;

/// <summary>For a limited time a bet costs less than it counts.</summary>
public sealed class BetDiscount : LobbyFeature
{
    /// <summary>A discount that was told again is news only when it lasts this much longer.</summary>
    private static readonly TimeSpan Longer = TimeSpan.FromSeconds(10);

    private static readonly byte[] ASK_BET_COST_RATIO_PACKET = [0, (byte)EMainCommand.BetCostOff];

    private Lobby lobby = null!;
    private bool m_bNeedShowBetMessage;

    public delegate void OnBetCostRatioChanged(float ratio, string totalTime, TimeSpan remaining);

    /// <summary>Told when a discount starts, changes or ends.</summary>
    public event OnBetCostRatioChanged? g_OnBetCostRatioChanged;

    /// <summary>The part of a bet that is paid; 1 without a discount.</summary>
    public float BetCostRatio { get; private set; } = 1;

    public string BetCostOffTotalTimeText { get; private set; } = "";

    public TimeSpan BetCostOffRemainTime { get; private set; }

    public override void Attach(Lobby lobby)
    {
        this.lobby = lobby;
        lobby.Hear(EMainCommand.BetCostOff, RcvBetCostOff);
    }

    public override void Update()
    {
        if (BetCostRatio >= 1)
            return;
        BetCostOffRemainTime -= TimeSpan.FromSeconds(Time.RealDelta);
        if (BetCostOffRemainTime <= TimeSpan.Zero)
            StopBetCostOff();
    }

    /// <summary>Tells a listener how the discount is now, and from then on each change.</summary>
    public void Follow(OnBetCostRatioChanged listener)
    {
        g_OnBetCostRatioChanged += listener;
        listener(BetCostRatio, BetCostOffTotalTimeText, BetCostOffRemainTime);
    }

    public void CheckBetCostOff() => XMain.instance!.send(ASK_BET_COST_RATIO_PACKET);

    /// <summary>Tells once how the discount and free spins go together.</summary>
    public void ShowBetMessage()
    {
        if (!m_bNeedShowBetMessage)
            return;
        m_bNeedShowBetMessage = false;
        Lobby.BetweenSpins(() => UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(520158)));
    }

    public void StopBetCostOff()
    {
        m_bNeedShowBetMessage = false;
        (BetCostRatio, BetCostOffRemainTime) = (1, TimeSpan.Zero);
        lobby.g_NotifyPanel?.AddBetCostOffTimeoutNotify();
        g_OnBetCostRatioChanged?.Invoke(BetCostRatio, BetCostOffTotalTimeText, BetCostOffRemainTime);
    }

    public bool RcvBetCostOff(ref byte[] payload)
    {
        const byte news = 1;
        const byte prolonged = 2;
        switch (payload.ElementAtOrDefault(2))
        {
            case news:
                ProcessBetCostOff(new 封包解析(payload, 3));
                break;
            case prolonged:
                Lobby.BetweenSpins(() => UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(520159)));
                break;
        }
        return true;
    }

    private void ProcessBetCostOff(封包解析 data)
    {
        var (percentage, minutes) = (data.Get_Byte(), data.Get_int_2());
        if (percentage > 100)
            return;
        var remaining = percentage < 100 ? data.Get_TimeSpan() : TimeSpan.Zero;
        if (remaining > TimeSpan.Zero)
        {
            StartBetCostOff(percentage, minutes, remaining);
            return;
        }
        if (percentage < 100)
            Log.Warn("伺服器傳來有押注優惠，但折扣時間為" + remaining);
        if (BetCostRatio < 1)
            StopBetCostOff();
    }

    private void StartBetCostOff(byte percentage, int minutes, TimeSpan remaining)
    {
        BetCostOffTotalTimeText = LengthText(minutes);
        var (ratio, isNew) = (percentage / 100f, remaining - BetCostOffRemainTime >= Longer);
        // the same one is told again at each return to the hall, and with another rate after a table
        m_bNeedShowBetMessage |= isNew;
        if (isNew || ratio < BetCostRatio)
            lobby.g_NotifyPanel?.AddBetCostOffNotify(percentage);
        (BetCostRatio, BetCostOffRemainTime) = (ratio, remaining);
        g_OnBetCostRatioChanged?.Invoke(ratio, BetCostOffTotalTimeText, remaining);
        if (lobby.g_ExtraSpinPacketParse.CheckHasExtraSpin)
            ShowBetMessage();
    }

    private static string LengthText(int minutes) =>
        (minutes / 60, minutes % 60) switch
        {
            (0, _) => ZibUtility.GetSystemMsg(520106, minutes),
            (var hours, 0) => ZibUtility.GetSystemMsg(520069, hours),
            var (hours, rest) => ZibUtility.GetSystemMsg(520105, hours, rest),
        };
}
