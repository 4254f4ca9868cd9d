/*
 * Turns taps on chips and areas into a bet and sends it through the panel. Open starts the
 * betting, onClickArea and doBetAgain fill curBets, doBet closes the betting and sends, and
 * recvPlayerSelfBet keeps the taken bet in preBets for a repeat. curBets changes at once, while
 * the drawn stacks follow when chips land, which is why m_nTempCurBets is counted apart.
 * m_bSelectChip tells whether betting is open. The arrays hold units, which Area.BetUnit turns
 * into money.
 */
using System.Numerics;
using Engine;
using Games.Kit;
using Lobby;

namespace Game43;

/// <summary>The player's own betting: choosing a chip, placing it, repeating, taking back and sending the bet.</summary>
public sealed class BetArea : Component
{
    private const int NothingPlacedText = 31;
    private const int NotAllowedText = 33;
    private const int LimitText = 678;
    private const float SlideSeconds = 0.3f;

    private static readonly string[] ChipNames = ["btnChip500", "btnChip1000", "btnChip5000", "btnChip10000"];
    private static readonly Vector3 BoardHidden = new(0, -120, 0);

    /// <summary>What the own stacks show while betting: a chip counts once it has landed.</summary>
    private readonly int[] m_nTempCurBets = new int[Area.Count];

    private GamePanel panel = null!;
    private ChipFlights flights = null!;
    private Node chipBoard = null!;
    private ChipButtonAni[] m_ChipButtonAnis = [];
    /// <summary>
    /// The last bet that the server took, by area. It lasts from round to round until init drops
    /// it.
    /// </summary>
    private int[] preBets = new int[Area.Count];
    /// <summary>
    /// The chip chosen last, from 1. Close leaves it alone, so that the next Open can choose the
    /// same chip again.
    /// </summary>
    private int m_nTempChipIndex = 1;

    /// <summary>The chosen chip, from 1; 0 is none.</summary>
    private int m_nChipIndex;
    private bool m_bSelectChip;

    public BetField[] Fields { get; private set; } = [];

    /// <summary>The units placed in this round that the server has not taken yet.</summary>
    public int[] curBets { get; } = new int[Area.Count];

    /// <summary>A repeat has something to place.</summary>
    public bool HasLastBet => preBets.Any(units => units > 0);

    /// <summary>The level that the limits go by. He may rise while he sits here.</summary>
    private static int betLimitFlag => GameCenter.m_bOfflineMode ? Area.HighestLimitLevel : BasicInfo.Level;

    private Controller Controller => panel.controller;

    private long Placed => curBets.Sum() * Area.BetUnit;

    /// <param name="air">Chips fly here, over the table and the bar.</param>
    public static BetArea Create(GamePanel panel, Node felt, Node bar, Node air) =>
        felt.Add<BetArea>(bets =>
        {
            (bets.panel, bets.flights) = (panel, ChipFlights.Create(air, Art.Chips, ready: 5));
            bets.flights.Usual = new(Seconds: 0.1f, FadesWithin: 108, FadeStep: 0.2f);
            bets.Fields = [.. Enumerable.Range(0, Area.Count).Select(area => BetField.Create(felt, area))];
            foreach (var (area, field) in bets.Fields.Index())
                Touch.On(field.Node).Click.Add(_ => bets.onClickArea(area));
            bar.AddArt("field", -121, -4, 348, 72).Alpha = 0.6f;
            bets.chipBoard = bar.AddNode("ChipBoard");
            // AddChipButton hangs its button on chipBoard, so the board must exist by now. Select
            // passes the index of each name as the chip.
            bets.m_ChipButtonAnis = [.. ChipNames.Select(bets.AddChipButton)];
        });

    public void init()
    {
        Array.Clear(curBets);
        preBets = new int[Area.Count];
        flights.stopAll();
        foreach (var field in Fields)
            field.Self.bet = field.Others.bet = 0;
        TweenPosition.Begin(chipBoard, 0, BoardHidden);
        Close();
    }

    /// <summary>Betting begins: the chips slide in, and can be placed when they are there.</summary>
    public void Open()
    {
        Array.Clear(m_nTempCurBets);
        // Betting counts as open from here, but onClickArea also needs a chosen chip;
        // onEnableFinished chooses one when the slide ends.
        m_bSelectChip = true;
        TintChips(Color.White);
        setShowChipUnitEffect(true);
        // A call still waiting from an earlier Open would otherwise run onEnableFinished in the
        // middle of this slide.
        CancelLater();
        Later(SlideSeconds, onEnableFinished);
    }

    public void Close()
    {
        m_bSelectChip = false;
        TintChips(Color.Gray);
        selectChip(0);
        foreach (var field in Fields)
            field.stopFlickBG();
    }

    public void setShowChipUnitEffect(bool show) =>
        TweenPosition.Begin(chipBoard, SlideSeconds, show ? default : BoardHidden);

    /// <summary>
    /// 0 drops the choice at any time. A chip is taken only while panel.m_bCanBet holds; otherwise
    /// the old choice stays.
    /// </summary>
    public void selectChip(int index)
    {
        if (index == 0)
        {
            m_nChipIndex = 0;
            Array.ForEach(m_ChipButtonAnis, chip => chip.directReset());
        }
        else if (panel.m_bCanBet)
        {
            if (m_nChipIndex != 0)
                m_ChipButtonAnis[m_nChipIndex - 1].finisheReset();
            m_nTempChipIndex = m_nChipIndex = index;
            m_ChipButtonAnis[index - 1].play();
        }
    }

    public void onClickArea(int area)
    {
        if (!m_bSelectChip || m_nChipIndex == 0)
            return;
        // Areas 0 and 1 exclude each other, and 1 - area turns each into the other. The remaining
        // areas go with either.
        if (area < Area.Tie && curBets[1 - area] > 0)
        {
            GameCenter.ShowMessage(NotAllowedText);
            return;
        }
        var (chip, limit) = (m_nChipIndex - 1, Area.LimitOf(area, betLimitFlag));
        var units = Art.Chips.Values[chip];
        // Placed includes chips still in flight, so quick taps cannot outrun the money. A cost
        // that equals the money passes, as does a stack that just reaches the limit below.
        if (panel.m_fBetCostRatio * (Placed + units * Area.BetUnit) > BasicInfo.Money)
        {
            OfferMoney();
        }
        else if (curBets[area] + units <= limit)
        {
            curBets[area] += units;
            Controller.setTotalBet(Placed);
            Fields[area].playFadeBG();
            flights.showAndFly(
                chip,
                ButtonOf(chip),
                Fields[area].Landing,
                landed: () => clickBetAniFinish(area, units)
            );
            GameCenter.playOnceSound("chipBet");
        }
        else if (GameCenter.m_bOfflineMode)
        {
            Log.Info("超過該下注區域最大押注額");
        }
        else
        {
            GameCenter.ShowMessage(LimitText, limit * Area.BetUnit);
        }
    }

    public bool doBet()
    {
        if (Placed == 0 || !Area.Allows(curBets, betLimitFlag))
        {
            GameCenter.ShowMessage(Placed == 0 ? NothingPlacedText : NotAllowedText);
            return false;
        }
        if (!panel.m_bCanBet)
            return false;
        // Close leaves curBets as they are: they are sent next, and must last until
        // recvPlayerSelfBet copies them.
        Close();
        panel.SendBet(curBets);
        return true;
    }

    /// <summary>Makes the areas hold the last bet that was taken.</summary>
    public bool doBetAgain()
    {
        // A repeat replaces what is placed, so the sum of preBets is weighed alone, without
        // Placed. The limits are left to doBet.
        if (panel.m_fBetCostRatio * preBets.Sum() * Area.BetUnit > BasicInfo.Money)
        {
            OfferMoney();
            return false;
        }
        foreach (var (area, units) in preBets.Index())
        {
            // With 10 units in the last bet and 4 placed now, 6 fly in and the stack grows on
            // landing. With 4 and 10, the stack drops to 4 at once and 6 fly back. While betting
            // is closed flyChip does nothing, so the stack has to be set directly.
            var more = units - curBets[area];
            m_nTempCurBets[area] = curBets[area] = units;
            if (more < 0 || !m_bSelectChip)
                Fields[area].Self.bet = units;
            flyChip(more, area);
        }
        Controller.setTotalBet(Placed);
        return true;
    }

    /// <summary>False when there is nothing to take back.</summary>
    public bool TakeBack()
    {
        if (m_bSelectChip && Placed == 0)
            return false;
        // Stopped first, because clearBet starts the flights that carry the chips back, and these
        // must go on.
        flights.stopAll();
        clearBet();
        return true;
    }

    public void clearBet()
    {
        foreach (var (area, field) in Fields.Index())
        {
            // Before the line below, which sets to 0 the units that are to fly back.
            flyChip(-curBets[area], area);
            field.Self.bet = m_nTempCurBets[area] = curBets[area] = 0;
        }
        Controller.setTotalBet(0);
    }

    /// <summary>The server has taken the bet.</summary>
    public void recvPlayerSelfBet()
    {
        // A copy, since curBets is one lasting array and is emptied next. The stacks on the felt
        // are not touched.
        preBets = [.. curBets];
        Array.Clear(curBets);
    }

    private static void OfferMoney()
    {
        if (GameCenter.m_bOfflineMode)
            Log.Info("星幣餘額不足");
        else
            XMain.instance?.lobby?.OpenPanelBankrupt();
    }

    private ChipButtonAni AddChipButton(string name, int chip)
    {
        // The chip counts from 0, but its picture and selectChip count from 1. The buttons stand
        // 86 apart: -250, -164, -78 and 8.
        var button = ChipButtonAni.Create(chipBoard, name, $"chip_{chip + 1}", Art.Bundle, -250 + 86 * chip, -4, 80);
        Touch
            .On(button.Node)
            .Click.Add(_ =>
            {
                if (!m_bSelectChip)
                    return;
                GameCenter.playOnceSound("chipBet");
                selectChip(chip + 1);
            });
        return button;
    }

    private void TintChips(Color tint)
    {
        foreach (var chip in m_ChipButtonAnis)
            chip.Node.Children[0].Need<Sprite>().Color = tint;
    }

    private Vector3 ButtonOf(int chip) => m_ChipButtonAnis[chip].Node.Position;

    private void onEnableFinished()
    {
        // Betting may have closed while the chips slid in; then nothing is to be chosen or played.
        if (!m_bSelectChip)
            return;
        panel.hints.ShowBetting(isSent: false);
        panel.otherPlayerChipMag.play();
        selectChip(m_nTempChipIndex);
        Controller.checkAutoPlay();
    }

    /// <summary>One chip of each value that the units are made of flies to the area, or back if they are negative.</summary>
    private void flyChip(int units, int area)
    {
        if (!m_bSelectChip)
            return;
        // Chips of the same value fly as one, so three alike make a single flight. Only the first
        // flight carries Landed, which sets the whole stack, so it is set once however many values
        // fly.
        foreach (var (i, chip) in Art.Chips.Split(Math.Abs(units)).Distinct().Index())
            if (units < 0)
                flights.showAndFly(chip, Fields[area].Landing, ButtonOf(chip));
            else
                flights.showAndFly(chip, ButtonOf(chip), Fields[area].Landing, landed: i == 0 ? Landed : null);

        void Landed()
        {
            // Once the bet is in, a late chip must not change the stack.
            if (panel.isBet)
                return;
            if (Controller.m_bAutoMode)
                Fields[area].Self.setLabel(m_nTempCurBets[area]);
            else
                Fields[area].Self.bet = curBets[area];
        }
    }

    /// <summary>
    /// Adds one landed chip to what the stack shows, but never beyond curBets: if a repeat has set
    /// both to 10, a late chip of 5 gives Math.Min(10, 15), so 10. If curBets is 0, because the bet
    /// was taken back or accepted, the stack is left alone.
    /// </summary>
    private void clickBetAniFinish(int area, int units)
    {
        // a repeat may have set the stack while this chip flew
        if (curBets[area] > 0)
            Fields[area].Self.bet = m_nTempCurBets[area] = Math.Min(curBets[area], m_nTempCurBets[area] + units);
    }
}
