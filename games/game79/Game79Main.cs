using Communication;
using Games.Kit;
using Lobby;
using Utility;
using static Public.LoadingMgr.ELoadingType;

namespace Game79;

/// <summary>The root of the scratch cards: buys them from the server and hands them to the page on which they are scratched.</summary>
public sealed class Game79Main() : TableRoot(Croupier.Game)
{
    private const int RefusedText = 102014;

    private Game79GameData m_gameData = null!;

    /// <summary>It has been asked for, and the server has not answered.</summary>
    private ScratchCardData? ordered;

    private long finalMoney;

    public SelectCardPage m_SelectCardPage { get; set; } = null!;

    public ScratchPage m_ScratchPage { get; set; } = null!;

    public SoundManager Sounds { get; set; } = null!;

    /// <summary>From the order of a card until its result has been shown.</summary>
    public bool IsPlaying => ordered != null || m_ScratchPage.IsPlaying;

    protected override int LowestBet => m_gameData.OnSale.Select(card => card.iCost).DefaultIfEmpty().Min();

    /// <summary>Does nothing while a card lies on the page or is on its way.</summary>
    public void buyCard(ScratchCardData card)
    {
        SoundManager.PlayOnce(ESound.Buy);
        if (ordered != null || m_ScratchPage.HasCard)
            return;
        ordered = card;
        var type = card.iServerTypeNum;
        Send([
            (byte)EServiceCommand.BuyCard,
            .. 封包解析.數值轉byte_4(card.iCost / 100),
            (byte)(type / 256),
            (byte)type,
            1,
        ]);
        XMain.instance?.loadingMgr.addLoadingEvent(WAIT_FOR_SERVER);
    }

    /// <summary>A card that the player can't pay has been pressed.</summary>
    public static void ExplainGreyButton() => XMain.instance?.lobby?.ExplainShortOfMoney();

    /// <summary>The player has seen what the card brings.</summary>
    public void onPlayFinish()
    {
        BasicInfo.EndRound(finalMoney);
        XMain.instance?.lobby?.ScoreRunEndCall(null);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_gameData = new();
        Hear((byte)EServiceCommand.InitialData, NewGameInitialData);
        Hear((byte)EServiceCommand.CardResult, rcvCardData);
        Hear((byte)EServiceCommand.ItemSound, _ => SoundManager.PlayOnce(ESound.Item));
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (XMain.instance?.lobby is not { basicInfo: { } wallet, Discount: { } discount })
            return;
        wallet.g_OnCoinChanged += OfferWhatCanBePaid;
        discount.g_OnBetCostRatioChanged += OnDiscount;
    }

    protected override void OnDestroyed()
    {
        if (XMain.instance?.lobby is { basicInfo: { } wallet, Discount: { } discount })
        {
            wallet.g_OnCoinChanged -= OfferWhatCanBePaid;
            discount.g_OnBetCostRatioChanged -= OnDiscount;
        }
        base.OnDestroyed();
    }

    private void OnDiscount(float ratio, string totalTime, TimeSpan remaining) => OfferWhatCanBePaid();

    /// <summary>Coins also come from elsewhere while the player looks at the cards.</summary>
    private void OfferWhatCanBePaid()
    {
        m_SelectCardPage.ShowCosts();
        m_ScratchPage.setPlayAgainBtnEnabled();
    }

    private void NewGameInitialData(byte[] packet)
    {
        const int priceLength = 4;
        var data = new PayloadReader(packet, 1);
        var types = new int[(int)data.Number(2)];
        for (var i = 0; i < types.Length; i++)
        {
            types[i] = (int)data.Number(2);
            data.Take(priceLength);
        }
        m_gameData.SetNewCardSequence(types);
        m_SelectCardPage.Show(m_gameData.OnSale);
        BackgroundMusicPlayer._instance?.Pause();
        Sounds.ChangeBackMusic(ESound.Music);
        OnListArrived();
    }

    private void rcvCardData(byte[] packet)
    {
        if (ordered is not { } card)
            return;
        ordered = null;
        XMain.instance?.loadingMgr.EndWaitForServer();
        if (CardResult.Read(packet, card) is not { } result)
        {
            UIMsgBox.Show(EMessageType.ERROR, ZibUtility.GetSystemMsg(RefusedText), _ => ExitGame());
            return;
        }
        finalMoney = result.FinalMoney;
        BasicInfo.BeginRound(CostOf(card.iCost));
        // back to the stand, but not before he has seen the result
        AddBackEvent(m_ScratchPage.onPressDownClose);
        BasicInfo.BackEnabled = false;
        m_ScratchPage.ScratchPageOpen(card, result.SmallGames);
    }
}
