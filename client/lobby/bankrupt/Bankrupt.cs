using Engine;
using Utility;

namespace Lobby;

/// <summary>Tells a player who can't pay the bet where coins are to be had: from a friend, or else in the shop.</summary>
public sealed class Bankrupt : Component
{
    private const int AskFriendText = 25216;
    private const int AskGoToShopText = 520052;

    private EState m_eState;

    private enum EState
    {
        AskFriend,
        AskGoToShop,
    }

    // set by the dialog's scene

    public Label m_lblHintText { get; set; } = null!;

    public Button m_btnOK { get; set; } = null!;

    public Node m_goClose { get; set; } = null!;

    /// <summary>The host, and what is left in his purse.</summary>
    public Node Figures { get; set; } = null!;

    public TweenWidth m_TweenWidth { get; set; } = null!;

    private static Lobby LobbyObject => XMain.instance!.lobby!;

    private static IHelpFromFriends? Friends => LobbyObject.Feature<BankruptFeature>().Friends;

    public void ShowTextAndButton() => ShowContent(true);

    public void OnClickClose()
    {
        if (m_eState == EState.AskFriend)
            Ask(EState.AskGoToShop);
        else
            Decline();
    }

    public void OnClickOK()
    {
        Node.Active = false;
        if (m_eState == EState.AskGoToShop)
            LobbyObject.OpenShopPanel();
        else
            Friends?.OpenToAskForHelp();
        LobbyObject.TellIfStillShortOfMoney();
    }

    protected override void OnEnabled() =>
        Ask(Friends?.IsCanAskForHelpFirendExist == true ? EState.AskFriend : EState.AskGoToShop);

    private void Ask(EState state)
    {
        m_eState = state;
        m_lblHintText.Text = ZibUtility.GetSystemMsg(state == EState.AskFriend ? AskFriendText : AskGoToShopText);
        ShowContent(false);
        m_TweenWidth.ResetToBeginning();
        m_TweenWidth.PlayForward();
    }

    private void ShowContent(bool shown) =>
        m_lblHintText.Node.Active = m_btnOK.Node.Active = m_goClose.Active = Figures.Active = shown;

    /// <summary>What is left is the server's relief, or a lower bet.</summary>
    public void Decline()
    {
        Node.Active = false;
        if (!LobbyObject.g_BankruptPacketParse.OpenBanner())
            LobbyObject.TellShortOfMoney();
    }
}
