using Utility;

namespace Lobby.Inbox;

/// <summary>One entry of the inbox: its texts and its reward, and what choosing and collecting it do.</summary>
public abstract class ItemData
{
    private const long l_MoneyLimit = 1_000_000_000_000;
    private const int Default_Content = 520109;
    private const int MoneyLimitText = 25252;
    private const string MissingTextMark = "Jux System Message Error:";

    /// <summary>0 for the entries that the client makes itself.</summary>
    public long idNumber { get; set; }

    public EGiftIndex giftId { get; set; }

    /// <summary>As the server sent it: an amount, or a detail, a comma and an amount.</summary>
    public string giftText { get; set; } = "";

    public string infoContent { get; set; } = "";

    public DateTime EndTime { get; set; }

    /// <summary>Whole days; the hours beyond them don't count.</summary>
    public int daysLeft { get; set; }

    public int gameId { get; set; }

    /// <summary>Coins, or the minutes, days or spins that the reward's type says.</summary>
    public long coin { get; set; }

    public ERewardType rewardType { get; protected set; } = ERewardType.Coin;

    /// <summary>The percentage that is taken off a bet.</summary>
    public int? discoundPersen { get; protected set; }

    public string title { get; protected set; } = "";

    public string timeText { get; private set; } = "";

    public virtual ESortingType sortingType => ESortingType.General;

    /// <summary>It stays in the list until the server has confirmed that it was collected.</summary>
    public bool needWaitServerResponse => sortingType is ESortingType.General or ESortingType.Activity;

    public abstract UIArranger viewArranger { get; }

    public virtual string AmountText => coin < 1 ? "" : ZibUtility.GetNumberWithComma(coin);

    /// <summary>The small picture in front of the amount.</summary>
    public virtual string RewardSprite => "reward_coin";

    public InBoxPacketParse Inbox { protected get; set; } = null!;

    protected string rewardText { get; private set; } = "";

    /// <summary>Works out what is shown from what the server sent.</summary>
    public virtual void GenerateData()
    {
        timeText = TimeUnitSingularMsgHelper.EndsWithin(TimeSpan.FromDays(daysLeft + 1));
        SetMoney();
    }

    /// <param name="accepted">False for the button that turns an offer down.</param>
    public virtual void OnChosen(bool accepted)
    {
        if (coin + (Inbox.Owner?.basicInfo?.getCoins() ?? 0) < l_MoneyLimit)
        {
            DoOnChosen(accepted);
            return;
        }
        UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(MoneyLimitText));
        Inbox.OnChoseCancell(this);
    }

    /// <summary>The server has handed it over.</summary>
    /// <param name="money">The player's coins after that.</param>
    public virtual void OnRemove(long money) => Inbox.FlyCoinsTo(money);

    /// <summary>What it adds to the number on the lobby's button.</summary>
    public virtual int GetQuantity() => 1;

    public ItemData Clone() => (ItemData)MemberwiseClone();

    protected virtual void DoOnChosen(bool accepted)
    {
        if (coin > 0)
            Inbox.Owner?.Wallet.setCanCoinAni();
        Inbox.SendGetPrize(idNumber);
    }

    protected virtual void SetMoney()
    {
        var parts = giftText.Split(',');
        rewardText = parts.Length > 1 ? parts[0] : "";
        coin = long.TryParse(parts[parts.Length > 1 ? 1 : 0], out var amount) ? amount : 0;
    }

    /// <summary>The server sends the number of a text.</summary>
    protected void SetContent()
    {
        if (infoContent == "")
            return;
        var text = int.TryParse(infoContent, out var code) ? ReadSystemTxt(code) : MissingTextMark;
        infoContent = text.Contains(MissingTextMark) ? ZibUtility.GetSystemMsg(Default_Content) : text;
    }

    protected virtual string ReadSystemTxt(int code) => ZibUtility.GetSystemMsg(code);
}
