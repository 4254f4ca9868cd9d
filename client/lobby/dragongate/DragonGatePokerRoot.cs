/*
 * Plays rounds of the card table as coroutines. A button press sends a request through Parser;
 * SetDataWithSideCards and DealMiddleCard take the cards that come and both run Deal. Deal turns
 * the cards, shows the result once no middle card is due, and ends in NextState. NextState hands
 * the turn to the player by enabling the buttons or, during a party, sends the next request itself
 * through DoDealButtonEvent. needDealMiddleCard carries the round's state between these steps and
 * has to be set before Deal runs.
 */
using System.Collections;
using Engine;

namespace Lobby.DragonGatePoker;

/// <summary>The table of the dragon gate: two side cards, then a middle one that should lie between them.</summary>
public sealed partial class DragonGatePokerRoot : ActivityGameRoot
{
    private const int Left = 0;
    private const int Middle = 1;
    private const int Right = 2;

    private static readonly Color Dimmed = Color.FromHex("#707070");

    private bool isInFlushParty;
    /// <summary>
    /// Set when a middle card's outcome brings more party hands than were held; PlayFlushParty
    /// clears it.
    /// </summary>
    private bool needPlayFlushPartyAnimation;
    /// <summary>
    /// True from the side cards until the middle card arrives. It decides what the deal button asks
    /// for and whether doubling is offered.
    /// </summary>
    private bool needDealMiddleCard;
    private bool needPlayShuffleAnimation;
    private int canPlayCount;
    private int flushPartyCount;
    private int oneBetValue;

    public DragonGatePokerPacketParser Parser { get; set; } = null!;

    /// <summary>Also after a request that had no answer: whatever was under way starts over.</summary>
    public void SetInitialData(int bet, int plays, int partyHands, bool sideCardsFollow)
    {
        ClearTable();
        (View.Active, oneBetValue, needDealMiddleCard, purse.Value) = (true, bet, false, BasicInfo.Money);
        betValueLabel.Text = $"{bet:N0}";
        UpdatePlayCounts(plays, partyHands);
        countDownTimeShower.init(AActivityPacketParse.NowTime, Parser.EndTime);
        EnableButtons(false);
        // Sets the party going without its opening animation. As isInFlushParty is then already
        // true, NextState does not play the entrance either.
        if (partyHands > 0 && !isInFlushParty)
        {
            SetFlushParty(true);
            Sounds.playBGM(Node, "party");
        }
        table.ShowParty(isInFlushParty ? 1 : 0);
        if (!sideCardsFollow)
            Run(NextState());
    }

    public void SetDataWithSideCards(PokerData left, PokerData right, GateOutcome outcome, bool isShuffled)
    {
        // Only remembered here: ShowResult shuffles after the cards have been turned back, and
        // then clears it.
        needPlayShuffleAnimation = isShuffled;
        // A pair or two adjacent cards leave no gap for a middle card, so Deal goes straight on to
        // the result.
        needDealMiddleCard = outcome.Result is not (GateResult.Pair or GateResult.Adjacent);
        UpdatePlayCounts(outcome.Plays, outcome.PartyHands);
        Run(Deal(outcome, 0.5f, (Left, left.Face), (Right, right.Face)));
    }

    /// <summary>
    /// The party hands are compared before Deal overwrites flushPartyCount: with 2 held, an outcome
    /// of 5 calls for the animation and an outcome of 1 does not. The count labels change only
    /// after the card has turned.
    /// </summary>
    public void DealMiddleCard(PokerData card, GateOutcome outcome)
    {
        (needPlayFlushPartyAnimation, needDealMiddleCard) = (outcome.PartyHands > flushPartyCount, false);
        Run(Deal(outcome, 0.9f, (Middle, card.Face)));
    }

    private void OnClickDealButton()
    {
        if (!dealButton.Interactable)
            return;
        Sounds.playSound("deal");
        DoDealButtonEvent();
    }

    private void OnClickDoubleButton()
    {
        if (!doubleButton.Interactable)
            return;
        Sounds.playSound("double");
        // Only the label is doubled, 500 to 1,000 for instance; oneBetValue stays, and ShowResult
        // puts it back on the label.
        betValueLabel.Text = $"{oneBetValue * 2:N0}";
        // Takes the extra play off at once, ahead of the answer; Deal later replaces the count
        // with the one in the outcome.
        UpdatePlayCounts(canPlayCount - 1, flushPartyCount);
        EnableButtons(false);
        Parser.SendAskDealMiddleCardPacket(isDoubled: true);
    }

    /// <summary>
    /// Reached by a press and, during a party, from NextState without one. A middle card that is
    /// still due goes first, so a new round can't begin over an open one. Party hands allow a deal
    /// even when no plays are left.
    /// </summary>
    private void DoDealButtonEvent()
    {
        EnableButtons(false);
        if (needDealMiddleCard)
            Parser.SendAskDealMiddleCardPacket(isDoubled: false);
        else if (canPlayCount > 0 || flushPartyCount > 0)
            Parser.SendAskDealSideCardsPacket();
        else
            noPlayCountPanel.Open();
    }

    private IEnumerator Deal(GateOutcome outcome, float seconds, params (int Place, CardFace? Face)[] cards)
    {
        Sounds.playSound("flip");
        yield return table.Turn(seconds, cards);
        UpdatePlayCounts(outcome.Plays, outcome.PartyHands);
        // The caller has already settled this flag: after side cards that need a middle one the
        // result is skipped and NextState waits for the player or deals on.
        if (!needDealMiddleCard)
            yield return ShowResult(outcome);
        yield return NextState();
    }

    private IEnumerator ShowResult(GateOutcome outcome)
    {
        flashScore.Text = $"{outcome.Win:N0}";
        LightPayRow(outcome.Result);
        yield return ShowWin(outcome);
        // Started but not waited for, so the win fades while the cards turn back.
        Run(HideWin(0.25f));
        // All three places are named although the middle one may still show its back; Turn leaves
        // out cards that have nothing to change.
        yield return table.Turn(0.3f, (Left, null), (Middle, null), (Right, null));
        if (outcome.Win > 0)
            yield return FlashScore();
        betValueLabel.Text = $"{oneBetValue:N0}";
        LightPayRow(GateResult.None);
        if (!needPlayShuffleAnimation)
            yield break;
        needPlayShuffleAnimation = false;
        Sounds.playSound("shuffle");
        yield return table.Shuffle();
    }

    /// <summary>
    /// A party ends only when its count is 0 and no middle card is due, so the last hand is played
    /// out first. The party animation runs on entering, or when hands were added, and in the latter
    /// case also waits for the end of the round.
    /// </summary>
    private IEnumerator NextState()
    {
        if (isInFlushParty && !needDealMiddleCard && flushPartyCount == 0)
        {
            SetFlushParty(false);
            Sounds.playBGM(Node, fades: true);
            yield return Motions.Over(1, t => table.ShowParty(1 - t));
        }
        else if (flushPartyCount > 0 && (!isInFlushParty || needPlayFlushPartyAnimation && !needDealMiddleCard))
            yield return PlayFlushParty();
        // Read again here because the steps above may just have begun or ended the party.
        if (!isInFlushParty)
        {
            EnableButtons(true);
            yield break;
        }
        DoDealButtonEvent();
    }

    private IEnumerator PlayFlushParty()
    {
        (needPlayFlushPartyAnimation, flushPartyAnimation.Active) = (false, true);
        // Has to be read before SetFlushParty changes the flag. Extra hands won during a party
        // replay the animation but leave music and scenery alone.
        var isEntering = !isInFlushParty;
        Sounds.playSound("party_start");
        if (isEntering)
        {
            PageMusic.Hush(Node);
            // The one-second fade runs alongside the 2.2 seconds of waiting below and does not
            // lengthen them.
            Run(Motions.Over(1, table.ShowParty));
            SetFlushParty(true);
        }
        yield return Wait.Seconds(2.2f);
        flushPartyAnimation.Active = false;
        if (isEntering)
            Sounds.playBGM(Node, "party");
    }

    /// <summary>Nobody leaves during a party.</summary>
    private void SetFlushParty(bool isOn)
    {
        (isInFlushParty, closeButton.Active) = (isOn, !isOn);
        ScreenMgr.SetUnLockDoEvent(!isOn);
    }

    private void UpdatePlayCounts(int plays, int partyHands)
    {
        (canPlayCount, flushPartyCount) = (plays, partyHands);
        (canPlayCountLabel.Text, flushPartyCountLabel.Text) = ($"{plays}", $"{partyHands}");
        canPlayCountDot.Count = plays;
    }

    /// <summary>
    /// Doubling costs a play and applies to the middle card, so that button also needs a middle
    /// card due and a play left.
    /// </summary>
    private void EnableButtons(bool isOn)
    {
        (dealButton.Interactable, doubleButton.Interactable) = (isOn, isOn && needDealMiddleCard && canPlayCount > 0);
        canPlayCountDot.Node.Need<Sprite>().Color = isOn ? Color.White : Dimmed;
    }
}
