/*
 * Stands between the tap on a seat and the sitting down: a caller first signs the action that
 * seats the player, then calls the check for coins or for bills. Enough money runs the action at
 * once, while 100 or less puts a question in between. The signed actions stay in the shared
 * instance until they are replaced.
 */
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

    public void checkCoin(Node sender)
    {
        // Without a wallet the comparison with null is false, so the player sits down unasked.
        if (Wallet?.getCoins() <= l_MINI_COIN)
            Ask(FewCoinsText, m_delOriginallyCoinCall, null);
        else
            m_delOriginallyCoinCall?.Invoke(sender);
    }

    public void checkGoldCoin(Node sender)
    {
        if (Wallet?.getBills() <= l_MINI_COIN)
        {
            (UIMsgBox.g_eExtraSetting.m_stOk, UIMsgBox.g_eExtraSetting.m_stCancel) = ("前往商城", "直接入座");
            // Here OK leads to the bank and Cancel sits down; for coins it is OK that sits down.
            Ask(FewBillsText, GoToBank, m_delOriginallyBillsCall);
        }
        else
            m_delOriginallyBillsCall?.Invoke(sender);
    }

    private static void Ask(int question, UIMsgBox.OnClickEvent? onOk, UIMsgBox.OnClickEvent? onCancel) =>
        UIMsgBox.Show(
            EMessageType.NORMAL,
            ZibUtility.GetSystemMsg(question),
            onOk,
            onCancel,
            MsgBoxType.MsgBoxType_OK_CANCEL
        );

    private static void GoToBank(Node button)
    {
        Wallet!.gotoBank = true;
        Wallet.OnClickBack(button);
    }
}
