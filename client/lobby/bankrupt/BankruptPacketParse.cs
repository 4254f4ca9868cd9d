using Communication;
using Engine;
using Public;

namespace Lobby;

/// <summary>
/// Help for players who run out of money: after a spin that leaves little, asks the server whether it has coins for
/// watching an advert, and keeps its offer.
/// </summary>
public sealed class BankruptPacketParse
{
    private const byte DISPLAY = 1;
    private const byte AD_FINISH = 2;
    private const int START_INDEX = 3;
    private const int FewBets = 10;

    private static readonly byte[] REQUEST_HAS_AD = [0, (byte)EMainCommand.Bankrupt, 1];
    private static readonly byte[] REQUEST_GET_BONUS = [0, (byte)EMainCommand.Bankrupt, 2];

    private BankruptPanel? bankruptPanel;
    private bool haveData;
    private TimeSpan remainTime;
    private long rewardCoin;

    /// <summary>Asks the running game for its total bet.</summary>
    public Func<int>? GetBetValue { get; set; }

    /// <summary>Off for players: one of these keys takes the coins without the advert.</summary>
    public bool HasDeveloperKeys { get; set; }

    public void OnGameScoreRunEndCall()
    {
        if (GetBetValue == null)
            Log.Error("未註冊事件_GetBetValue");
        else if (BasicInfo.Money < GetBetValue() * (long)FewBets)
            AskForOffer();
    }

    public bool RcvPacket(ref byte[] payload)
    {
        switch (payload.ElementAtOrDefault(2))
        {
            case DISPLAY:
                TakeOffer(new 封包解析(payload, START_INDEX));
                break;
            case AD_FINISH when bankruptPanel.IsAlive():
                bankruptPanel.ShowBonusAni();
                break;
        }
        return true;
    }

    /// <summary>Also for a player who has come into a game without the money for a single spin.</summary>
    public void AskForOffer()
    {
        if (!haveData)
            XMain.instance?.send(REQUEST_HAS_AD);
    }

    /// <summary>False when there is no offer to show.</summary>
    public bool OpenBanner() => bankruptPanel.IsAlive() && bankruptPanel.OpenBanner();

    private void TakeOffer(封包解析 offer)
    {
        if (!offer.Get_Bool())
            return;
        haveData = true;
        (remainTime, rewardCoin) = (offer.Get_TimeSpan(), offer.Get_Long(6));
        if (bankruptPanel.IsAlive())
            bankruptPanel.SetData(remainTime, rewardCoin);
        else
            AssetMgr.Instance.LoadFile(
                nameof(BankruptPanel),
                OnPanelLoaded,
                parent: XMain.instance?.lobby?.g_BottomBar?.Node
            );
    }

    private void OnPanelLoaded(Node panel)
    {
        bankruptPanel = panel.Need<BankruptPanel>();
        bankruptPanel.Init(
            () => XMain.instance?.send(REQUEST_HAS_AD),
            () => XMain.instance?.send(REQUEST_GET_BONUS),
            () => haveData = false
        );
        if (haveData)
            bankruptPanel.SetData(remainTime, rewardCoin);
    }
}
