/*
 * Plays the server for the dragon gate's page, with cards, results and winnings taken from a
 * column of controls. A round is a request for the side cards and then one for the middle card;
 * each first takes its plays off a counter and then replies, so the counts in the reply are
 * already reduced. The chosen results are sent as they stand, even if the cards say otherwise.
 */
using Engine;

namespace Lobby.DragonGatePoker;

/// <summary>Answers the dragon gate's page from values that are set here. It counts the plays, and judges no card.</summary>
public sealed class DragonGatePokerTester : EventTester
{
    private int oneBetValue = 2000;
    private int canPlayCount = GateMessages.MostPlays;
    private int flushPartyCount;
    private bool useRandomData;
    private (int Left, int Middle, int Right) pokers = (2, 19, 49);
    private GateResult sidePokersResult;
    private GateResult middlePokerResult = GateResult.ShotInFourOrAboveGate;
    private int expectWinMoney = 4000;
    private bool needShufflePoker;
    private bool dealSideCardsOnStart;
    private int progressPercent;
    /// <summary>
    /// Tells which counter pays for the round under way. It is set only when the page starts and
    /// after a middle card, so a new party count typed in between waits until then.
    /// </summary>
    private bool isInFlushParty;

    protected override void OnStart()
    {
        // Connect comes first because it sets packetParse, which the calls after it use.
        Connect(new DragonGatePokerPacketParser(), "dragonGatePokerCollector", Answer);
        packetParse.OnChangeSceneOfInGame(Game);
        OpenPage(GateMessages.Id);
        Gui.On(Node, gui => progressPercent = DrawProgress(gui, progressPercent, 150, SendTestCollectorData));
        GuiColumn.On(Node, nameof(DragonGatePokerTester), Draw, x: 0, y: 240);
    }

    private static int GetRandomPokerCode() => Maths.Dice.Next(PokerData.Count);

    /// <summary>
    /// A code is a suit times Ranks plus a rank. The suit is drawn freely, and the rank runs from
    /// that of the given card, itself included, to the highest: for code Ranks + 5, from 5 to Ranks
    /// - 1.
    /// </summary>
    private static int GetRandomBiggerPokerCode(int code) =>
        Maths.Dice.Next(4) * PokerData.Ranks + Maths.Dice.Next(code % PokerData.Ranks, PokerData.Ranks);

    private void SendTestCollectorData() => Reply(GateMessages.Progress(progressPercent, canPlayCount));

    private void Answer(byte[] request)
    {
        switch ((EGateAction)request[3])
        {
            case EGateAction.Initial:
                isInFlushParty = flushPartyCount != 0;
                Reply(
                    GateMessages.Initial(
                        oneBetValue,
                        canPlayCount,
                        flushPartyCount,
                        progressPercent,
                        dealSideCardsOnStart
                    )
                );
                // Side cards dealt with the page cost no play, unlike those that are asked for.
                if (dealSideCardsOnStart)
                    SendSideCards();
                break;
            case EGateAction.SideCards:
                SubCanPlayCount(1);
                SendSideCards();
                break;
            case EGateAction.MiddleCard:
                // The request names the plays to take, and hitting the post costs one more: with
                // 10 left and 2 named, 7 remain.
                SubCanPlayCount(request[4] + (middlePokerResult == GateResult.HitGoalPost ? 1 : 0));
                var middle = useRandomData ? GetRandomPokerCode() : pokers.Middle;
                Reply(GateMessages.MiddleCard((byte)middle, Outcome(middlePokerResult)));
                // This must follow the subtraction. If the side cards used the last party play,
                // the middle card is still charged to the party, where the count stays at 0; only
                // the next round is paid from canPlayCount.
                isInFlushParty = flushPartyCount != 0;
                break;
        }
    }

    private void SendSideCards()
    {
        var left = useRandomData ? GetRandomPokerCode() : pokers.Left;
        var right = useRandomData ? GetRandomBiggerPokerCode(left) : pokers.Right;
        Reply(GateMessages.SideCards((byte)left, (byte)right, Outcome(sidePokersResult), needShufflePoker));
    }

    private GateOutcome Outcome(GateResult result) =>
        new(result, expectWinMoney, Maths.Dice.Next(), canPlayCount, flushPartyCount);

    private void SubCanPlayCount(int plays)
    {
        // The ref picks the counter itself, so the assignment below changes the field and not a
        // copy.
        ref var count = ref isInFlushParty ? ref flushPartyCount : ref canPlayCount;
        count = Math.Max(0, count - plays);
    }

    private void Draw(GuiColumn column)
    {
        oneBetValue = column.Number("Bet", oneBetValue);
        canPlayCount = column.Number("Plays", canPlayCount);
        flushPartyCount = column.Number("Party", flushPartyCount);
        useRandomData = column.Toggle("Random cards", useRandomData);
        pokers = (
            column.Number("Left", pokers.Left),
            column.Number("Middle", pokers.Middle),
            column.Number("Right", pokers.Right)
        );
        sidePokersResult = column.Choice("Sides", sidePokersResult);
        middlePokerResult = column.Choice("Result", middlePokerResult);
        expectWinMoney = column.Number("Win", expectWinMoney);
        needShufflePoker = column.Toggle("Shuffle", needShufflePoker);
        dealSideCardsOnStart = column.Toggle("Sides on start", dealSideCardsOnStart);
        column.Button("Open page", () => OpenPage(GateMessages.Id));
    }
}
