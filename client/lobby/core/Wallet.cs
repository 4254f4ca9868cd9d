using Communication;
using Engine;

namespace Lobby;

/// <summary>Money, experience and level, as the server tells of them.</summary>
public sealed class Wallet : LobbyFeature
{
    /// <summary>Kinds of wallet news from here on are results of adverts.</summary>
    private const byte FirstAdvertResult = 10;

    private Lobby lobby = null!;

    /// <summary>The next amount is counted up instead of set.</summary>
    private bool m_bIsCanCoinAni;
    private bool m_bIsCanBillAni;

    public AdPacketResolver m_adPacketResolver { get; } = new();

    public override void Attach(Lobby lobby)
    {
        this.lobby = lobby;
        lobby.Hear(EMainCommand.LobbyFunctionData, RcvLobbyFunctionData);
        lobby.Hear(EMainCommand.ShopBonus, RcvShopBonusData);
        lobby.Hear(EMainCommand.UpdateExp, RcvUpdateExp);
        lobby.Hear(EMainCommand.UpdateCoin, RcvUpdateCoin);
        lobby.Hear(EMainCommand.UpdateLevel, RcvUpdateLevel);
    }

    /// <summary>A reward was asked for: its coins are to be counted up when they arrive.</summary>
    public void setCanCoinAni() => m_bIsCanCoinAni = true;

    public void setCanBillAni() => m_bIsCanBillAni = true;

    /// <param name="newCoins">The new total.</param>
    /// <param name="onFinished">Called when the display has arrived there.</param>
    public void doCoinAni(long newCoins, bool playSound, BasicInfo.OnCoinChanged? onFinished = null) =>
        lobby.basicInfo?.PlayAddCoinAnimation(newCoins, playSound, onFinished);

    public void doBillAni(long newBills) => lobby.basicInfo?.PlayAddBillAnimation(newBills);

    public void stopCoinAni() => lobby.basicInfo?.StopAddCoinAnimation();

    public void stopBillAni() => lobby.basicInfo?.StopAddBillAnimation();

    public void addAdPrize(AdPacketResult result) => UpdateCoins(result.lUpdatePrize);

    /// <summary>A kind of advert that has a callback keeps it.</summary>
    public void RegisterRcvAdPacket(byte kind, AdPacketResolver.ResultCallBack callback)
    {
        if (!m_adPacketResolver.checkHaveRegister(kind))
            m_adPacketResolver.registerRcvAdPacket(kind, callback);
    }

    public void UnregisterRcvAdPacket(byte kind) => m_adPacketResolver.unregisterRcvAdPacket(kind);

    public bool RcvLobbyFunctionData(ref byte[] payload)
    {
        const byte freeCoinTimer = 33;
        if (payload is not [_, _, freeCoinTimer, ..])
            return true;
        var data = new 封包解析(payload, 3);
        lobby.g_BottomBar?.SetMakeUpCoinSecond(data.Get_int_2(), data.Get_int_2(), data.Get_int_3());
        return true;
    }

    /// <summary>The shop's next bonus: how much, and from when on.</summary>
    public bool RcvShopBonusData(ref byte[] payload)
    {
        var data = new 封包解析(payload, 2);
        var (amount, from) = (data.Get_int_3(), data.Get_DateTime());
        lobby.m_PurchaseService.SetCanCollectBonusAmount(amount, from);
        if (lobby.g_TopBar is { } bar)
        {
            bar.CanCollectShopBonusTime = from;
            bar.UpdateShopBonusSign(lobby.Clock.g_dateServerTime);
        }
        return true;
    }

    public bool RcvUpdateExp(ref byte[] payload)
    {
        const byte experience = 1;
        const byte doubleTime = 2;
        var data = new 封包解析(payload, 3);
        switch (payload.ElementAtOrDefault(2))
        {
            case experience:
                lobby.basicInfo?.SetExp(data.Get_int_3(), data.Get_Long(6), data.Get_Bool());
                break;
            case doubleTime:
                lobby.basicInfo?.setDoubleExpTime(data.Get_int_3());
                break;
        }
        return true;
    }

    public bool RcvUpdateCoin(ref byte[] payload)
    {
        const byte bills = 1;
        var kind = payload.ElementAtOrDefault(2);
        if (kind >= FirstAdvertResult)
            m_adPacketResolver.rcvAdResultPacket(payload);
        else if (kind == bills)
            UpdateBills(new 封包解析(payload, 3).Get_Long(6));
        else
            UpdateCoins(new 封包解析(payload, 3).Get_Long(6));
        return true;
    }

    private void UpdateBills(long bills)
    {
        if (m_bIsCanBillAni)
            doBillAni(bills);
        else
            lobby.basicInfo?.setBills(bills);
        m_bIsCanBillAni = false;
    }

    private void UpdateCoins(long coins)
    {
        Log.Info("recv Update Coin");
        if (m_bIsCanCoinAni)
            lobby.g_BottomBar?.onMakUpCoinSuccess();
        lobby.basicInfo?.SetToldCoins(coins, countsUp: m_bIsCanCoinAni);
        m_bIsCanCoinAni = false;
    }

    /// <summary>The bar goes on showing the old level until the new one has been greeted.</summary>
    public bool RcvUpdateLevel(ref byte[] payload)
    {
        var data = new 封包解析(payload, 2);
        var (level, award, giftKey) = (data.Get_int_3(), data.Get_int_3(), data.Get_Long(6));
        lobby.basicInfo?.SetLevelWithoutUI(level);
        lobby.g_LevelUpPacketParse.RecvLevelUpData(level, award, giftKey);
        Log.Info($"level_{level},award_{award},giftKey_{giftKey}");
        return true;
    }
}
