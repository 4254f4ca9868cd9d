using Engine;
using Utility;

namespace Jux;

/// <summary>Warns a player who is about to sit down at a table with hardly any money of its kind.</summary>
public sealed class RemindCoin
{
    private const long l_MINI_COIN = 100;
    private const int FewCoinsText = 25521;
    private const int FewBillsText = 25522;

    private UIMsgBox.OnClickEvent? m_delOriginallyCoinCall;
    private UIMsgBox.OnClickEvent? m_delOriginallyBillsCall;

    public static RemindCoin instance { get; } = new();

    private static Lobby.BasicInfo? Wallet => XMain.instance?.lobby?.basicInfo;

    public void signOriginallyCoinCall(UIMsgBox.OnClickEvent sitDown) => m_delOriginallyCoinCall = sitDown;

    public void signOriginallyBillsCall(UIMsgBox.OnClickEvent sitDown) => m_delOriginallyBillsCall = sitDown;

    public void checkCoin(Node sender) =>
        Check(Wallet?.getCoins(), sender, m_delOriginallyCoinCall, FewCoinsText, m_delOriginallyCoinCall, null);

    public void checkGoldCoin(Node sender) =>
        Check(Wallet?.getBills(), sender, m_delOriginallyBillsCall, FewBillsText, GoToBank, m_delOriginallyBillsCall);

    private static void Check(
        long? money,
        Node sender,
        UIMsgBox.OnClickEvent? sitDown,
        int warning,
        UIMsgBox.OnClickEvent? onOk,
        UIMsgBox.OnClickEvent? onCancel
    )
    {
        if (money <= l_MINI_COIN)
            UIMsgBox.Show(
                EMessageType.NORMAL,
                ZibUtility.GetSystemMsg(warning),
                onOk,
                onCancel,
                MsgBoxType.MsgBoxType_OK_CANCEL
            );
        else
            sitDown?.Invoke(sender);
    }

    private static void GoToBank(Node button)
    {
        Wallet!.gotoBank = true;
        Wallet.OnClickBack(button);
    }
}
