using Engine;
using Jux;
using Public;
using Utility;
using static Public.LoadingMgr;

namespace Games.Kit;

/// <summary>
/// The root of a table game's scene. It joins the game's service, hands each packet to the handler of its command, keeps
/// the service alive, and runs at 30 frames a second. The back key on the list of tables leaves the game.
/// </summary>
public abstract class TableRoot(int game) : Component
{
    private const int RefusedText = 2;

    /// <summary>Alone, it is what the connection makes of a service that can't be joined.</summary>
    private const byte Refused = 10;

    private readonly Dictionary<byte, Action<byte[]>> recvHandlers = [];
    private readonly GameLifePacket m_juxGameLifePacket = new(GameNetworkMgr.SendLifePacket);

    /// <summary>From the scene's start until the game is left.</summary>
    public bool HasService { get; private set; }

    /// <summary>After a round, the lobby offers relief to a player who has only a few of them left.</summary>
    protected virtual int LowestBet => 10_000;

    private static XMain? Shell => XMain.instance;

    /// <summary>What the player pays for a bet now: less than it counts while a discount runs.</summary>
    public static int CostOf(int bet) => BetAdjustmentSetting.Cost(Shell?.lobby?.Discount.BetCostRatio ?? 1, bet);

    /// <summary>Does nothing without a service.</summary>
    public void Send(params byte[] payload)
    {
        if (HasService)
            GameNetworkMgr.Current.send(payload);
    }

    /// <summary>A command without a handler is dropped.</summary>
    public void Receive(ref byte[] payload)
    {
        if (payload is [Refused])
        {
            UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(RefusedText));
            Shell?.LeaveScene(ExitGame);
        }
        else if (payload is [var command, ..] && Takes(command))
            recvHandlers.GetValueOrDefault(command)?.Invoke(payload);
    }

    /// <summary>The back key does this next, once.</summary>
    public void AddBackEvent(ScreenData.OnClose onClose) => Shell?.lobby?.basicInfo?.addGameBackEvent(Node, onClose);

    /// <summary>The lobby follows when the service has been left.</summary>
    public void ExitGame()
    {
        if (!HasService)
            return;
        HasService = false;
        ScreenMgr.CancelScreenEvent(ExitGame);
        Shell?.loadingMgr.addLoadingEvent(ELoadingType.GAME_TO_LOBBY, hideBackground: false);
        Shell?.removeService(GameNetworkMgr.ServiceOf(game));
    }

    protected void Hear(byte command, Action<byte[]> handler) => recvHandlers[command] = handler;

    /// <summary>False drops the packet.</summary>
    protected virtual bool Takes(byte command) => true;

    /// <summary>The list of tables has come: the loading page goes.</summary>
    protected static void OnListArrived()
    {
        // no sooner: joining the service takes a dozen frames, which would last twice as long
        Shell?.IsNeedToLockFPS30(true);
        GameFramework.isChangedToGame = true;
        Shell?.lobby?.SetBackgroundVisible(false);
        Shell?.loadingMgr.cancelLoadingEvent(ELoadingType.LOBBY_TO_GAME);
    }

    protected override void OnCreated()
    {
        if (Shell == null)
            Time.Rate = 30;
    }

    /// <summary>A scene that runs by itself, without the program around it, joins nothing.</summary>
    protected override void OnStart()
    {
        if (Shell == null)
            return;
        HasService = true;
        GameNetworkMgr.OnRcvNetworkData.Add(Receive);
        GameNetworkMgr.InitData(game);
        AddBackEvent(ExitGame);
        if (Shell.lobby is not { } lobby)
            return;
        lobby.g_BankruptPacketParse.GetBetValue = () => LowestBet;
        lobby.LowerBetHelps = () => Lobby.BasicInfo.Money >= CostOf(LowestBet);
    }

    protected override void OnUpdate()
    {
        if (HasService)
            m_juxGameLifePacket.countTimeToSendServerLifePacket();
    }

    protected override void OnDestroyed()
    {
        (HasService, GameFramework.isChangedToGame, XMain.coinType) = (false, false, XMain.Coins);
        GameNetworkMgr.OnRcvNetworkData.Remove(Receive);
        ScreenMgr.CancelScreenEvent(ExitGame);
        Shell?.lobby?.g_BankruptPacketParse.GetBetValue = null;
        Shell?.lobby?.LowerBetHelps = null;
        Shell?.IsNeedToLockFPS30(false);
    }
}
