using Engine;
using Public;
using Utility;

namespace Game29;

/// <summary>
/// The bets of both sides. A press on a side raises it by a unit, and goes on while it is held; at a limit it takes the
/// unit from the other side.
/// </summary>
public sealed class CBtnBetControl : Component
{
    private const int LevelLimitText = 82;
    private const int LadderTopText = 678;

    private readonly HoldRepeat repeat;

    /// <summary>The side that is raised; none for both.</summary>
    private Side selectedBetType;

    public CBtnBetControl() => repeat = new(SetBetValueBySelectedBetType);

    // set by the scene

    public GameControlPanelWidget GameControlMgr { get; set; } = null!;

    public Button m_Clearbtn { get; set; } = null!;

    public Button m_Maxbtn { get; set; } = null!;

    /// <summary>The button of each side, and that of both.</summary>
    public Dictionary<Side, Button> Buttons { get; } = [];

    /// <summary>Shines round the selected one.</summary>
    public Dictionary<Side, Sprite> Frames { get; } = [];

    public AbstractSpriteNumber DarkBetNumber { get; set; } = null!;

    public AbstractSpriteNumber LightBetNumber { get; set; } = null!;

    public Stakes Bets { get; private set; }

    private BetAdjustment Ladder => GameControlMgr.m_BetAdjustment!;

    private int OneBetValue => GameControlMgr.OneBetValue;

    /// <summary>What one press adds.</summary>
    private int Raise => selectedBetType == Side.None ? 2 * OneBetValue : OneBetValue;

    /// <summary>Without bounds for an extra spin, and in a scene that runs by itself.</summary>
    private static float MaxBetValueByMoney =>
        GameControlPanel.OfflineMode || GameControlPanel.HasExtraSpin
            ? float.MaxValue
            : Lobby.BasicInfo.Money / (XMain.instance?.lobby?.Discount.BetCostRatio ?? 1);

    /// <summary>The bets at the start: both sides alike, as far as the money goes.</summary>
    public void InitDefaultBet()
    {
        Select(Side.None);
        if (MaxBetValueByMoney >= 2 * OneBetValue)
            AdjustBothTypeBetValueAveragely(GameControlMgr.TotalBetValue);
        else
            Set(new(Dark: OneBetValue, Light: 0));
    }

    /// <summary>The panel's sounds are there a little later than its buttons.</summary>
    public static void Play(Sound? sound)
    {
        if (sound != null)
            AudioPlayer._instance?.PlaySound(sound);
    }

    public void SetBtnMaxClearEnable(bool enabled) => m_Maxbtn.Interactable = m_Clearbtn.Interactable = enabled;

    public void SetBtnDarkLightEnable(bool enabled)
    {
        foreach (var button in Buttons.Values)
            button.Interactable = enabled;
        if (!enabled)
            repeat.Release();
    }

    protected override void OnCreated()
    {
        foreach (var (side, button) in Buttons)
            Touch
                .On(button.Node)
                .Press.Add(press =>
                {
                    if (!press.Down)
                        repeat.Release();
                    else if (button.Interactable)
                    {
                        Select(side);
                        repeat.Press();
                    }
                });
        m_Clearbtn.Click.Add(OnClickClearButton);
        m_Maxbtn.Click.Add(OnClickMaxButton);
    }

    protected override void OnUpdate() => repeat.Tick();

    private void Select(Side side)
    {
        selectedBetType = side;
        foreach (var (own, frame) in Frames)
            frame.Node.Active = own == side;
    }

    private void Set(Stakes bets)
    {
        Bets = bets;
        DarkBetNumber.SetNumber(ZibUtility.GetNumberWithComma(bets.Dark));
        LightBetNumber.SetNumber(ZibUtility.GetNumberWithComma(bets.Light));
        GameControlMgr.TotalBetValue = bets.Total;
        GameControlMgr.UpdatePlayButtonStatus();
    }

    /// <summary>The largest even number of units that is not above the value, and one for each side at least.</summary>
    private void AdjustBothTypeBetValueAveragely(int value)
    {
        var each = Math.Max(1, value / (2 * OneBetValue)) * OneBetValue;
        Set(new(each, each));
    }

    private void Answer()
    {
        Play(GameControlMgr.m_soundBtnBet);
        GameControlPanel.onAdjustBet.Call();
    }

    private void SetBetValueBySelectedBetType()
    {
        Answer();
        var raised = Bets.Total + Raise;
        if (raised > Ladder.MaxBetValue)
            TransferOr(() => Tell(LadderTopText, Ladder.MaxBetValue));
        else if (raised > Ladder.GetMaxBetValueByLevel)
            TransferOr(() => Tell(LevelLimitText, Ladder.GetMaxBetValueByLevel));
        else if (raised > MaxBetValueByMoney)
            TransferOr(OpenPanelBankrupt, isPaid: Bets.Total <= MaxBetValueByMoney);
        else
            Set(
                new(
                    Bets.Dark + (selectedBetType == Side.Light ? 0 : OneBetValue),
                    Bets.Light + (selectedBetType == Side.Dark ? 0 : OneBetValue)
                )
            );
    }

    /// <summary>Takes a unit from the other side; if it has none, the player is told why there is no more.</summary>
    private void TransferOr(Action refuse, bool isPaid = true)
    {
        if (isPaid && selectedBetType == Side.Light && Bets.Dark > 0)
            Set(new(Bets.Dark - OneBetValue, Bets.Light + OneBetValue));
        else if (isPaid && selectedBetType == Side.Dark && Bets.Light > 0)
            Set(new(Bets.Dark + OneBetValue, Bets.Light - OneBetValue));
        else
        {
            repeat.Release();
            refuse();
        }
    }

    private void OnClickClearButton()
    {
        Answer();
        var isBothPaid = MaxBetValueByMoney >= 2 * OneBetValue;
        Set(
            selectedBetType switch
            {
                Side.Dark => new(OneBetValue, 0),
                Side.Light => new(0, OneBetValue),
                _ => new(OneBetValue, isBothPaid ? OneBetValue : 0),
            }
        );
    }

    private void OnClickMaxButton()
    {
        Answer();
        var before = Bets;
        var most = (int)Math.Min(Ladder.GetMaxBetValueByLevel, MaxBetValueByMoney);
        if (selectedBetType == Side.None)
            AdjustBothTypeBetValueAveragely(most);
        else
        {
            var all = Math.Max(1, most / OneBetValue) * OneBetValue;
            Set(new Stakes(all, all).Only(selectedBetType));
        }
        if (Bets != before)
            return;
        if (Bets.Total + Raise > Ladder.MaxBetValue)
            Tell(LadderTopText, Ladder.MaxBetValue);
        else if (MaxBetValueByMoney > Ladder.GetMaxBetValueByLevel)
            Tell(LevelLimitText, ZibUtility.GetNumberWithComma(Ladder.GetMaxBetValueByLevel));
        else
            OpenPanelBankrupt();
    }

    private static void OpenPanelBankrupt() => XMain.instance?.lobby?.OpenPanelBankrupt();

    private static void Tell(int text, object value) =>
        UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(text, value));
}
