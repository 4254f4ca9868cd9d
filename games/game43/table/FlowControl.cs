/*
 * Directs a round as one coroutine, Show, which waits for each part before it starts the next: the
 * deal, both pairs, the third cards, the result and the collecting. Each squeeze runs beside it as
 * a second routine, Peep, and Show learns from the dealer's hand when the cards are up. The two
 * large cards and the dusk behind them are shared by all squeezes of the round. At the end control
 * goes back to the panel through DealerEvent_CollectCardsOver.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Game43;

/// <summary>The show of a round, from the first card to the empty felt.</summary>
public sealed class FlowControl : Component
{
    /// <summary>Winnings above the first of these, in twentieths of a unit, are drawn a little larger, but within the second.</summary>
    private static readonly (int Min, int Max)[] PileRanges =
    [
        (32664, 52000),
        (32664, 52000),
        (8664, 28000),
        (20664, 40000),
        (20664, 40000),
    ];

    private GamePanel panel = null!;
    private PeepCard[] peepCards = [];
    private Sprite dusk = null!;

    public Pace Pace { get; set; } = Pace.InUse;

    private Dealer Dealer => panel.dealer;

    /// <summary>
    /// Read from the panel at each use, so the panel must keep the same coup until Show has ended.
    /// </summary>
    private Coup Coup => panel.Coup;

    /// <param name="layer">Where the large cards are squeezed.</param>
    public static FlowControl Create(GamePanel panel, Node layer) =>
        layer.Add<FlowControl>(flow =>
        {
            (flow.panel, flow.dusk) = (panel, layer.AddSprite("glow", 0, -60, 900, 700));
            // Starts invisible; Peep fades it in and out again.
            flow.dusk.Color = Color.Clear;
            flow.peepCards = [AddPeepCard(layer), AddPeepCard(layer)];
        });

    /// <summary>What the pile of an area shows as the table's winnings, in coins.</summary>
    public static long WinningsOn(int area, int units, Coup coup, bool takesCommission)
    {
        // In twentieths, any percentage that is a multiple of 5 comes out whole: one unit at 195
        // percent wins 19 parts.
        const int parts = 20;
        // The percentage includes the stake, so 100 is a bet handed back and wins 0, as does a
        // lost one.
        var value = units * parts * Math.Max(0, coup.PercentOn(area, takesCommission) - 100) / 100;
        // On area 0, 2000 units at 200 percent make 40000 parts, drawn as 40400, which is 2020
        // units. Anything that would pass 52000 is held there.
        if (value > PileRanges[area].Min)
            value = Math.Min(PileRanges[area].Max, value + 400);
        return value * Area.BetUnit / parts;
    }

    public void Play() => Run(Show());

    /// <summary>
    /// The routines that would clear the dusk and the cards are gone after StopRoutines, so both
    /// are put away here at once.
    /// </summary>
    public void Stop()
    {
        StopRoutines();
        TweenAlpha.Begin(dusk.Node, 0, 0);
        foreach (var card in peepCards)
            card.Node.Active = false;
    }

    private static PeepCard AddPeepCard(Node layer)
    {
        var card = layer.AddNode("PeepCard").Add<PeepCard>();
        card.Thumb = card.Node.AddArt("thumb");
        (card.Thumb.Pivot, card.Thumb.Node.LocalAngle) = (Pivot.Top, 108);
        return card;
    }

    /// <summary>
    /// PeepCard compares the flag with 1 to choose the end that is squeezed first.
    /// </summary>
    private static int DrawFlipFlag() => Maths.RandomInt(1, 3);

    private IEnumerator Show()
    {
        yield return Dealer.deal();
        panel.remainCardNumber -= 4;
        // The order of the values in Side decides which hand is shown first, here and for the
        // third cards.
        foreach (var side in Enum.GetValues<Side>())
            yield return RevealPair(side);
        if (!Coup.Player.HasThird)
        {
            panel.addCardInfo.ShowPlayer(Coup);
            yield return Wait.Frames(Pace.PlayerStands);
        }
        foreach (var side in Enum.GetValues<Side>().Where(side => Coup[side].HasThird))
            yield return RevealThirdCard(side);
        yield return ShowResult();
        panel.sumPanel.init();
        yield return Dealer.collectCard(panel.refreshRemainCardNumber);
        panel.DealerEvent_CollectCardsOver();
    }

    private IEnumerator RevealPair(Side side)
    {
        panel.voices.SayPeep(side);
        yield return Wait.Frames(Pace.BeforePairSqueeze);
        Dealer[side].Hide(0, 1);
        var squeeze = new Squeeze(peepCards, Pace, GameCenter.playOnceSound, card => Dealer.directFlip(side, card));
        // Run lets the squeeze go on by itself while the loop below makes the dealer wink. The
        // loop ends when the pair is up, but Peep still has to cover the cards and hide the words.
        // The pauses before the next squeeze must outlast that, as it uses the same cards.
        Run(Peep(side, squeeze.PlayPair(SqueezePlan.OfPair(Coup, side, DrawFlipFlag))));
        for (var untilWink = Maths.RandomInt(200, 300); !Dealer[side].IsPairUp; untilWink--)
        {
            yield return null;
            if (untilWink > 0)
                continue;
            Dealer.wink(1);
            // Drawn again, so a long squeeze gets several winks; the third card's loop passes 0
            // only once.
            untilWink = Maths.RandomInt(200, 300);
        }
        yield return panel.voices.AnnouncePair(side, Coup[side]);
    }

    private IEnumerator RevealThirdCard(Side side)
    {
        panel.stepFlag = side == Side.Player ? Step.PlayerThirdCard : Step.BankerThirdCard;
        if (side == Side.Player)
            panel.addCardInfo.ShowPlayer(Coup);
        else
            panel.addCardInfo.ShowBanker(Coup);
        yield return Wait.Frames(Pace.ThirdCardCall);
        panel.voices.SayMore(side);
        yield return Wait.Frames(Pace.ThirdCardWord);
        panel.hints.ShowThirdCard(side);
        yield return Wait.Frames(Pace.ThirdCardWord);
        panel.hints.hideWords();
        yield return Dealer.addThirdCard(side);
        panel.remainCardNumber--;

        yield return Wait.Frames(Pace.BeforeThirdSqueeze);
        Dealer[side].Hide(2);
        // With a single large card the index is 0, so the callback ignores it and turns up card 2
        // of the hand.
        var squeeze = new Squeeze(peepCards[..1], Pace, GameCenter.playOnceSound, _ => Dealer.directFlip(side, 2));
        Run(Peep(side, squeeze.PlayThird(SqueezePlan.OfThird(Coup, side, DrawFlipFlag()))));
        for (var untilWink = Maths.RandomInt(200, 400); !Dealer[side].stepToThirdCard; untilWink--)
        {
            yield return null;
            if (untilWink == 0)
                Dealer.wink(1);
        }
        yield return panel.voices.AnnounceTotal(side, Dealer[side].point);
    }

    private IEnumerator Peep(Side side, IEnumerator squeeze)
    {
        // The squeeze is an iterator whose body first runs at the yield below, so these places are
        // set before its init reads them. They also serve as the front and back places of a swap.
        peepCards[0].startPos = new Vector3(0, -44, 0);
        peepCards[1].startPos = new Vector3(side == Side.Player ? -220 : 240, -120, 0);
        panel.hints.ShowPeep(side);
        TweenAlpha.Begin(dusk.Node, 0.3f, 0.5f);
        yield return squeeze;
        TweenAlpha.Begin(dusk.Node, 0.3f, 0);
        yield return Wait.Frames(Pace.m_iOpenCardDelay);
        panel.hints.hideWords();
    }

    private IEnumerator ShowResult()
    {
        panel.stepFlag = Step.ResultShown;
        if (Pace.BankerStandsAfterThird(Coup))
            panel.addCardInfo.ShowBanker(Coup);
        Action[] steps = [ShowWinner, ShowWinningBets, ShowSummary, ShowWinnings, () => { }];
        // A winkAt of 0 means no wink, since tick starts at 1.
        var (ticks, winkAt) = (Pace.ResultTicks(Coup), Maths.RandomInt(0, 2) == 0 ? Maths.RandomInt(200, 400) : 0);
        for (var tick = 1; tick <= ticks[^1]; tick++)
        {
            yield return null;
            if (tick == winkAt)
                Dealer.wink(1);
            // Entry n of ticks starts step n, and the last one, with its empty step, ends the
            // show. There can be at most five entries, and they must differ, because IndexOf finds
            // only the first of two equal ones.
            if (Array.IndexOf(ticks, tick) is >= 0 and var due)
                steps[due]();
        }
    }

    private void ShowWinner()
    {
        GameCenter.playOnceSound("results");
        panel.addCardInfo.Hide();
        panel.upshot.Show(Coup);
        panel.showTotalWin();
    }

    /// <summary>The chips that have lost are taken away.</summary>
    private void ShowWinningBets()
    {
        foreach (var (area, field) in panel.betArea.Fields.Index())
        {
            // Above 0 the stake stays, even if it is only handed back. The table's whole stake
            // moves to the Self pile, which leaves the Others pile free for the winnings.
            var stays = Coup.PercentOn(area, panel.IsFixedType) > 0;
            field.Others.bet = 0;
            field.Self.result = stays ? panel.betMoneyTemp.Table[area] * Area.BetUnit : 0;
            field.Self.setLabel(stays ? panel.betMoneyTemp.Own[area] : 0);
            if (Coup.Wins(area))
                field.playFlickBG();
        }
    }

    private void ShowSummary()
    {
        panel.upshot.Hide();
        if (panel.isBet)
            panel.sumPanel.Show(Coup, panel.betMoneyTemp, panel.earnPanel.singleEarn);
    }

    private void ShowWinnings()
    {
        panel.startRunScore();
        GameCenter.playOnceSound("results1");
        foreach (var (area, field) in panel.betArea.Fields.Index())
            field.Others.result = WinningsOn(area, panel.betMoneyTemp.Table[area], Coup, panel.IsFixedType);
    }
}
