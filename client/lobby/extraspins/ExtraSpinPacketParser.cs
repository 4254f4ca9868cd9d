using Communication;

namespace Lobby;

/// <summary>Spins that cost nothing, good in every slot game. The server counts them; the spin button's badge shows the count.</summary>
public sealed class ExtraSpinPacketParser
{
    private AExtraSpin? m_extraSpin;
    private int m_iCurrentGameID;

    /// <summary>The server has told the count.</summary>
    public event Action? Changed;

    public int ExtraSpinCount { get; private set; }

    public bool CheckHasExtraSpin => ExtraSpinCount > 0;

    public bool checkCanUseExtraSpin() => CheckHasExtraSpin && !Game251.Game251Main.IsInTournamentGame;

    public void requestExtraSpinPacket() => XMain.instance?.send([0, (byte)EMainCommand.ExtraSpin, 0, 1]);

    public void LoginRequestExtraSpin() => requestExtraSpinPacket();

    public void registerExtraSpin(AExtraSpin badge)
    {
        m_extraSpin = badge;
        Show();
        requestExtraSpinPacket();
    }

    public void UnRegisterExtraSpin() => m_extraSpin = null;

    public void onChangeSceneOfInGame(int game)
    {
        m_iCurrentGameID = game;
        if (m_extraSpin != null)
            requestExtraSpinPacket();
        Show();
    }

    public bool recvExtraSpinData(ref byte[] payload)
    {
        SetExtraSpin(new 封包解析(payload, 3).Get_int_3());
        if (CheckHasExtraSpin)
            XMain.instance?.lobby?.Discount.ShowBetMessage();
        return true;
    }

    /// <summary>For a game without a server: otherwise the count follows the server's news alone.</summary>
    public void extraSpinUsedOnce() => SetExtraSpin(Math.Max(0, ExtraSpinCount - 1));

    public void SetExtraSpin(int count)
    {
        ExtraSpinCount = count;
        Show();
        Changed?.Invoke();
    }

    private void Show()
    {
        m_extraSpin?.setExtraSpinTimes(ExtraSpinCount);
        m_extraSpin?.setExtraSpinShowOrClose(checkCanUseExtraSpin() && GameFramework.HasSpins(m_iCurrentGameID));
    }
}
