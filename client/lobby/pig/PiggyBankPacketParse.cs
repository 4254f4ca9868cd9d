/*
 * Connects the server's pig messages, the purchase and the panel. A click or a greeting loads the
 * panel, registerPiggyBank wires it and asks for the pig, and OnOpenData shows the answer. A
 * purchase leaves a coin promise in bought; it is redeemed during the breaking, or on closing if
 * the breaking had begun. If no panel is open, needBreakPig stays set, the top bar hints at it,
 * and the next answer to an open request starts the breaking.
 */
using System.Globalization;
using Communication;
using Engine;
using Lobby.PiggyBank;
using Utility;
using static Lobby.PigMessages;

namespace Lobby;

/// <summary>The pig that fills while the player plays, and that he breaks by buying it.</summary>
public sealed class PiggyBankPacketParse : LobbyFeature
{
    private const int WaitingText = 520054;

    private readonly EventWatchdog watchdog = new();
    private Lobby lobby = null!;
    private PiggyBankMgr? piggyBankMgr;
    private InLobbyState inLobbyState;
    private ViewPigData viewData;

    /// <summary>The coins of a bought pig that has not been broken yet.</summary>
    private BasicInfo.CoinPromise? bought;

    /// <summary>The pig was bought while the panel was closed, which owes the player its breaking.</summary>
    private bool needBreakPig;

    public override void Register() => Template.Register(nameof(PiggyBank), PiggyBankMgr.Build);

    public override void Attach(Lobby lobby)
    {
        this.lobby = lobby;
        lobby.Hear(EMainCommand.PiggyBank, rcvPiggyBankData);
        lobby.g_dOnCheck.Add(() => Ask(PigInLobbyState));
        lobby.g_dOnStartHintEvent.Add(ShowPigHint);
        // Tested when the greeting's turn comes, not here, so a purchase made in between counts.
        lobby.g_lobbyReadyServerEventMgr.RegisterEvent(Greetings.BoughtPig, () => Greet(needBreakPig));
        lobby.g_lobbyReadyServerEventMgr.RegisterEvent(
            Greetings.FullPig,
            () => Greet(XMain.instance!.IsComeFromLogin && inLobbyState >= InLobbyState.Open)
        );
    }

    /// <summary>A click while the panel is on its way is dropped by the loader.</summary>
    public void OnClickPig()
    {
        GameSelectHandler.cancelAutoGoToGame();
        if (piggyBankMgr == null)
            Public.AssetMgr.Instance.LoadFile(
                nameof(PiggyBank),
                registerPiggyBank,
                showLoading: true,
                loadingMessage: ZibUtility.GetSystemMsg(WaitingText),
                showProgress: true,
                parent: lobby.functionPanel
            );
    }

    public bool rcvPiggyBankData(ref byte[] payload)
    {
        // Byte 2 tells the kind of message, and its contents are read from byte 3 on.
        var data = new 封包解析(payload, 3);
        switch (payload[2])
        {
            case PigInLobbyState:
                inLobbyState = (InLobbyState)data.Get_Byte();
                var state = inLobbyState == InLobbyState.OpenAndChange ? PigState.Change : PigState.Normal;
                // Every state but Normall counts as full; OpenAndChange also lets the player
                // choose a cheaper pig.
                viewData = viewData with { state = state, isFull = inLobbyState != InLobbyState.Normall };
                break;
            case OpenPigState:
                OnOpenData(data.Get_Byte(), data.Get_Long(6));
                break;
            // Any result other than 1 matches no case and changes nothing here.
            case BuyPigState when data.Get_Byte() == 1:
                OnBought(data.Get_Long(6));
                break;
        }
        return true;
    }

    private static void Ask(params byte[] request) =>
        XMain.instance?.send([0, (byte)EMainCommand.PiggyBank, .. request]);

    /// <summary>
    /// A greeting that shows no panel must end itself, or the ones after it would wait; one with a
    /// panel is ended by ClosePig.
    /// </summary>
    private void Greet(bool withPanel)
    {
        if (withPanel)
            OnClickPig();
        else
            lobby.g_lobbyReadyServerEventMgr.OnEventEnd();
    }

    private void registerPiggyBank(Node panel)
    {
        var products = InOrder(lobby.m_PurchaseService.GetPigProductDatas())
            .ConvertAll(pig => new PigProductData(pig.id, pig.price.ToString(CultureInfo.InvariantCulture)));
        // The panel gets the same order as products, so the index it reports on a purchase finds
        // the right id.
        viewData = viewData with { productDatas = products };
        piggyBankMgr = panel.Need<PiggyBankMgr>();
        piggyBankMgr.RegistEvent(
            pig => lobby.requestPurchase(products[pig].id),
            ChangePig,
            AddCoin,
            AskOpenPig,
            ClosePig
        );
        // Comes after piggyBankMgr is set and wired, because OnOpenData hands its answer to that
        // field.
        AskOpenPig();
    }

    /// <summary>
    /// Also runs after a breaking, to fetch the data of the new pig. If the watchdog fires before
    /// an answer, the panel closes.
    /// </summary>
    private void AskOpenPig()
    {
        watchdog.Start(() => piggyBankMgr?.Close());
        Ask(OpenPigState);
    }

    private void ChangePig(int pig)
    {
        // Makes the next initMember light the change effect; OnOpenData clears it after that one
        // showing.
        viewData = viewData with { inChange = true };
        watchdog.Start(() => piggyBankMgr?.Close(), showsLoading: false);
        Ask(AskChangePig, (byte)pig);
    }

    private void OnOpenData(int pig, long coins)
    {
        watchdog.Stop();
        // Pig 0 has no cheaper ones to offer, so Change becomes Normal. Right after a change to
        // pig 0 the state is kept instead.
        var isCheapest = pig == 0 && !viewData.inChange;
        viewData = viewData with
        {
            nowSelectPigIndex = pig,
            canGetPigMoney = coins,
            state = isCheapest ? PigState.Normal : viewData.state,
        };
        if (piggyBankMgr != null && pig >= viewData.productDatas.Count)
        {
            Log.Error($"The server's pig {pig} is not on sale");
            // Close leads to ClosePig, which sets piggyBankMgr to null, so initMember below is
            // skipped and the bad index is not used.
            piggyBankMgr.Close();
        }
        piggyBankMgr?.initMember(viewData);
        viewData = viewData with { inChange = false };
        if (!needBreakPig)
            return;
        // Must follow initMember, which opens the window: BreakPig does nothing unless it is open.
        BreakPig();
        ShowPigHint();
    }

    private void OnBought(long money)
    {
        XMain.instance?.loadingMgr.Reset();
        // Redeems an earlier pig's coins that are still outstanding, before the new promise
        // overwrites them.
        AddCoin();
        (bought, needBreakPig) = (BasicInfo.PromiseUpTo(money), true);
        viewData = viewData with { state = PigState.Normal, isFull = false };
        BreakPig();
        ShowPigHint();
        // what the last evening left unfinished may be delivered when the greetings are over
        if (needBreakPig && XMain.instance!.IsInLobby && LobbyReadyCheck._Instance._bAllReady)
            lobby.StartOnLobbyReadyServerEvent();
    }

    /// <summary>
    /// Without an open panel or a promise it returns with needBreakPig unchanged, so the breaking
    /// stays owed.
    /// </summary>
    private void BreakPig()
    {
        if (piggyBankMgr is not { IsOpen: true } || bought == null)
            return;
        needBreakPig = false;
        piggyBankMgr.BreakPig(bought.Coins);
    }

    /// <summary>
    /// Clearing the promise lets both the breaking and the closing call this, without the coins
    /// being redeemed twice.
    /// </summary>
    private void AddCoin()
    {
        bought?.Redeem();
        bought = null;
    }

    /// <summary>
    /// If the breaking is still owed, the promise is kept for the next visit. The lobby state is
    /// asked for again, and both greetings are ended, whichever of them opened the panel.
    /// </summary>
    private void ClosePig()
    {
        (piggyBankMgr, viewData) = (null, viewData with { inChange = false });
        watchdog.Stop();
        // closed in the middle of the breaking
        if (!needBreakPig)
            AddCoin();
        Ask(PigInLobbyState);
        var greetings = lobby.g_lobbyReadyServerEventMgr;
        greetings.EndStep(Greetings.FullPig);
        greetings.EndStep(Greetings.BoughtPig);
    }

    private void ShowPigHint()
    {
        if (viewData.isFull)
            lobby.g_TopBar?.PlayPigFullAni();
        // An owed breaking outranks a full pig.
        lobby.g_TopBar?.ShowPigHint(
            needBreakPig ? LobbyPig.HintState.Break
            : viewData.isFull ? LobbyPig.HintState.Full
            : LobbyPig.HintState.Normal
        );
    }
}
