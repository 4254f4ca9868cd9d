/*
 * Plays the board games and gift sets against a house run by the test, and checks what it answers,
 * stores and pays. The first two tests call the rules directly. The others go through Table, which
 * joins the activity service, sends raw requests and reads the replies. Where a late stage is
 * needed, a test first asks once, then rewrites the stored JSON with Change and asks again, so the
 * house carries on from the new state.
 */
using System.Text.Json.Nodes;
using Communication;
using House;
using Lobby;
using Lobby.Bingo;
using Lobby.SnakesLadder;
using static Lobby.CandyLand.CandyLandViewData;
using EGiftIndex = Lobby.Inbox.EGiftIndex;

namespace Tests.House;

/// <summary>The rules of snakes and ladders, candy land and bingo, without their pages.</summary>
public sealed class BoardGameRulesTests
{
    /// <summary>
    /// A roll adds the number to the cell, stops at the last cell and then follows a link. From 97,
    /// a 5 would give 102 and is cut to 100, while a 2 reaches 99, where the snake leads down to
    /// 41. Cell 5 stands in the row's list 5;17;42 but starts no link, so the piece stays there.
    /// </summary>
    [Theory]
    [InlineData(97, 5, 100, 100, true)] // no bounce
    [InlineData(97, 2, 99, 41, false)]
    [InlineData(1, 3, 4, 25, false)]
    [InlineData(1, 4, 5, 5, false)]
    public void A_roll_follows_the_table_of_boards(int from, int number, int reached, int end, bool isFinish)
    {
        // The first row has too few columns and must not keep the rows after it from being read.
        string[] table =
        [
            "too\tshort",
            "a\t3\t100\t5;17;42\t4,25,1,-300.5,20,0,10\t99,41,2,120,300,15,1,12",
            "b\t4\t60\t\t\t",
        ];
        var boards = new InitDataFactory(table);
        var board = boards.createInitFormat(3);
        Assert.Equal(new UpdateViewData(from, reached, end, isFinish), board.startRoll(from, number));
        Assert.Equal(new LinkData(99, 41, 2, new(120, 300, 0), 15, true, 12), board.listSnakeData.Single());
        // No row has the number 16, yet a board must come back: the 60 cells are those of the last
        // row.
        Assert.Equal(60, boards.createInitFormat(16).iTotalGrids);
    }

    /// <summary>
    /// The last value is what the player is told: 100 for each token gained, plus the percent now
    /// held. In the first case 0.9 and 4/10 make 1.3, so one token and 30 percent, told as 130. In
    /// the third, 4.9 and 0.3 would make 5.2, but at 5 the share is dropped and 100 is told.
    /// </summary>
    [Theory]
    [InlineData(0, 0.9, 4, 1, 30, 130)]
    [InlineData(2, 0.2, 1, 2, 30, 30)]
    [InlineData(4, 0.9, 3, 5, 0, 100)] // the rest is lost with the last that has room
    [InlineData(6, 0, 3, 6, 0, 0)] // those won on the board stay
    public void Steps_become_tokens(int held, double share, double steps, int count, int percent, int told)
    {
        var before = new Tokens(held, share);
        var after = before.Fed(steps, stepsForOne: 10, most: 5);
        Assert.Equal((count, percent, told), (after.Count, (int)after.Percent, (int)after.PercentSince(before)));
    }

    [Theory]
    [InlineData(EActivity.SnakeLadder, new byte[] { 2 }, new byte[] { 3, 1 }, new byte[] { 3, 2 })]
    [InlineData(
        EActivity.CandyLand,
        new byte[] { 2, 1 },
        new byte[] { 3, 1 },
        new byte[] { 3, 2 },
        new byte[] { 3, 3 }
    )]
    [InlineData(EActivity.Bingo, new byte[] { 2 })]
    public void Asking_on_and_on_brings_nothing_once_the_tokens_are_gone(EActivity id, params byte[][] requests)
    {
        using var table = new Table(id);
        var pestered = Pester();
        // The first round uses up the tokens and the second must change nothing. The text holds
        // the balance, spins, discount and stored state, so a payment in any of these would show.
        Assert.Equal(pestered, Pester());

        string Pester()
        {
            for (var i = 0; i < 40; i++)
                Array.ForEach(requests, table.Send);
            // Send does not wait, so this question, answered after the requests before it, makes
            // sure that they were handled before the account is read.
            table.Ask(1);
            return $"{table.Account.Coins.Balance} {table.Account.ExtraSpins} {table.Account.Discount} {table.State}";
        }
    }

    [Fact]
    public void The_wheel_can_show_every_move_and_the_endless_boards_pay_within_the_houses_edge()
    {
        const int turns = 1000;
        using var table = new Table(EActivity.CandyLandLaborDay, "candy", speaksAs: EActivity.CandyLand);
        var state = parseInitViewData(table.Ask(1));
        // Puts the player on the last cell of a late board with enough turns for the whole loop.
        // The 3, 3 that follows moves on to a fresh board, which is why the loop counts from cell
        // 0.
        table.Change(kept => (kept["Board"], kept["Cell"], kept["Turns"]!["Count"]) = (12, 25, turns));
        table.Send(3, 3);
        table.Ask(1);
        // Read only now, so that whatever the step to the fresh board may pay is not counted.
        var before = table.Account.Coins.Balance;
        var colours = new int[5];
        for (var (turn, cell) = (0, 0); turn < turns; turn++)
        {
            state.parseUpdateViewData(table.Ask(2, 1));
            colours[(int)state.eColor]++;
            // The colours repeat every five cells, so just one of the next five fits. From cell 3,
            // colour 0 leads to 6, as (6 - 1) % 5 is 0.
            var next = Enumerable.Range(cell + 1, 5).Single(ahead => (ahead - 1) % 5 == (int)state.eColor);
            // The expected links of this board: 5 leads up to 12, while 19 and 23 lead back. A
            // move past 25 ends on 25.
            var end = next switch
            {
                5 => 12,
                19 => 9,
                23 => 17,
                > 25 => 25,
                _ => next,
            };
            Assert.Equal(
                (cell, Math.Min(next, 25), end),
                (state.iCurrentIndex, state.iRotaryTargetIndex, state.iTargetIndex)
            );
            Assert.True(state.rewardData.eRewardItem is ERewardType.None or ERewardType.CoinReward);
            table.Send(3, 1);
            table.Send(3, 3);
            // Cell 25 ends the board and becomes 0, the start of the next one, which the 3, 3
            // above has asked for.
            cell = end % 25;
        }
        // With equal chances each of the five colours comes about 200 times in 1000 turns, with a
        // deviation of about 13. The range leaves more than four deviations on either side, so
        // chance alone hardly ever fails the test.
        Assert.All(colours, count => Assert.InRange(count, 140, 260));
        Assert.InRange(
            table.Account.Coins.Balance - before,
            1,
            turns * 10 * table.Account.Stake * Economy.EndlessShare
        );
    }

    [Fact]
    public void The_prizes_of_all_bingo_stages_are_those_won_and_those_to_be_won()
    {
        using var table = new Table(EActivity.Bingo, "bingo");
        table.Ask(1);
        // three stages were cleared at a lower bet
        table.Change(kept => (kept["Stage"], kept["Stake"], kept["Won"]) = (4, 10_000, 240_000));
        // Stage n pays n times eight stakes. Stages 1 to 3 at a stake of 5,000 gave 6 * 40,000 =
        // 240,000, and stages 4 to 6 at 10,000 will give 15 * 80,000, in all 1,440,000.
        Assert.Equal(240_000 + (4 + 5 + 6) * 80_000, DataType.InitialData.Read(table.Ask(1)).lTotalReward);
    }

    [Fact]
    public void Bingo_is_called_for_the_first_full_line_and_its_ready_numbers_are_those_that_would_fill_one()
    {
        using var table = new Table(EActivity.Bingo, "bingo");
        var card = DataType.InitialData.Read(table.Ask(1)).bingoCardData;
        // Over 50 balls for each of the 21 cards, so that the draws do not run out before all is
        // clear.
        table.Change(kept => kept["Balls"]!["Count"] = 1100);
        var (before, onCells, boards) = (table.Account.Coins.Balance, 0L, 0);
        for (DataType.PlayBingoData draw = new(); !draw.bIsAllClear; )
        {
            draw = DataType.PlayBingoData.Read(table.Ask(2));
            Assert.DoesNotContain(draw.iBingoNumber, card.iArrSelectedItem);
            Assert.Equal(card.iArrHasRewardNumber.Contains(draw.iBingoNumber) ? 5000 : 0, draw.iItemRewardQuantity);
            onCells += draw.iItemRewardQuantity;
            card = card with { iArrSelectedItem = [.. card.iArrSelectedItem, draw.iBingoNumber] };
            // HasLine reads the captured card, so this check has to come before a bingo replaces
            // it with the next one.
            Assert.Equal(HasLine(card.iArrSelectedItem), draw.bIsBingo);
            // Without a bingo the card has no line yet, so numbers already drawn add nothing, and
            // only those that complete a line are expected.
            if (draw.bIsBingo)
                (card, boards) = (draw.bingoCardData, boards + 1);
            else
                Assert.Equal(
                    card.iArrItemNumber.Where(ball => HasLine([.. card.iArrSelectedItem, ball])).Order(),
                    draw.iArrBingoNumber.Order()
                );
        }
        // The 21 boards are 1 + 2 + 3 + 4 + 5 + 6, one more with each stage. Each pays eight
        // stakes of 5,000, and the rewards on single cells come on top.
        Assert.Equal((21, 21 * 8 * 5000 + onCells), (boards, table.Account.Coins.Balance - before));

        bool HasLine(int[] drawn)
        {
            var five = Enumerable.Range(0, 5);
            return five.Any(a => five.All(b => IsMarked(a, b)) || five.All(b => IsMarked(b, a)))
                || five.All(a => IsMarked(a, a))
                || five.All(a => IsMarked(a, 4 - a));

            // The middle cell counts as marked from the start, so lines through it need only four
            // numbers.
            bool IsMarked(int row, int column) =>
                (row, column) == (2, 2) || drawn.Contains(card.iArrItemNumber[row * 5 + column]);
        }
    }

    /// <param name="steps">As an older house has counted them, where each set took more.</param>
    /// <param name="percent">What is over, on the way to the next set.</param>
    [Theory]
    [InlineData(0, 60, 87)]
    [InlineData(3, 290, 60)]
    [InlineData(4, 390, 0)]
    public void A_set_of_gifts_with_more_steps_than_it_takes_is_just_full_paid_once_and_helps_the_next(
        int sets,
        int steps,
        int percent
    )
    {
        using var table = new Table(EActivity.LuckyEaster, "gift sets");
        table.Ask(0);
        table.Change(kept => (kept["Number"], kept["Steps"]) = (sets, steps));
        // The first number counts the full sets, paid or not. It therefore stays the same after
        // the payment, and only the percent falls from 100 to what is left over.
        Assert.Equal((sets + 1, 100), State());
        for (byte gift = 1; gift <= sets + 2; gift++)
            table.Ask(1, gift);
        var before = table.Account.Coins.Balance;
        table.Ask(2);
        var after = table.Account.Coins.Balance;
        Assert.True(after > before);
        // The second request must not pay again. State asks and waits after it, so the balance
        // below already includes whatever it did.
        table.Send(2);
        Assert.Equal((sets + 1, percent), State());
        Assert.Equal(after, table.Account.Coins.Balance);

        (int Sets, int Percent) State()
        {
            var state = table.Ask(0);
            return (state.Get_Byte(), state.Get_Byte());
        }
    }

    [Fact]
    public void Every_set_of_gifts_that_was_filled_is_paid_when_the_event_ends()
    {
        using var table = new Table(EActivity.LuckyEaster, "gift sets");
        table.Ask(0);
        table.Change(kept => kept["Steps"] = 150); // three sets, and a part of the fourth
        Assert.Equal(3, table.EndEvent().Count(gift => gift.Amount > 0));
    }

    private sealed class Table : IDisposable
    {
        private readonly Gambler gambler;
        private readonly Client.Receiver line;
        private readonly string kept;
        private readonly byte id;

        public Table(EActivity running, string? kept = null, EActivity? speaksAs = null)
        {
            gambler = new(house => house.Calendar.Run(running));
            // Without a given key the record is looked up by the event's name, which works only if
            // exactly one name belongs to the event.
            this.kept = kept ?? EventCalendar.Names.Single(name => name.Value == running).Key;
            (id, line) = ((byte)(speaksAs ?? running), gambler.World.Client.Join(ServiceId.Activity));
            gambler.World.Until(() => line.Received.Count > 0, "the events' service");
        }

        public Account Account => gambler.Account;

        public JsonNode State => Account.Recall<JsonNode>(kept)!;

        /// <summary>
        /// State reads the record anew at each access, so the change is made on one copy and then
        /// written back.
        /// </summary>
        public void Change(Action<JsonNode> change)
        {
            var state = State;
            change(state);
            Account.Keep(kept, state);
        }

        public void Send(params byte[] request) => line.Offer([0, 147, id, .. request]);

        /// <summary>
        /// The first byte of the request is the kind that the answer must carry, so a request needs
        /// at least one byte. Older replies are dropped first, lest one of the same kind be taken
        /// for the answer. Reading starts at 4, behind the header.
        /// </summary>
        public 封包解析 Ask(params byte[] request)
        {
            line.Received.Clear();
            Send(request);
            gambler.World.Until(() => Answer() != null, "the answer");
            return new(Answer(), 4);

            byte[]? Answer() => line.Received.Find(reply => reply is [_, 147, _, var kind, ..] && kind == request[0]);
        }

        /// <summary>Returns what it leaves in the inbox.</summary>
        public Gift[] EndEvent()
        {
            // The stored state is kept for comparison, because a changed record is the sign that
            // the house has closed the old run.
            var present = State;
            gambler.World.Date.UtcNow = gambler.World.House.Calendar.On(Days.Of(gambler.Now))!.End;
            gambler.World.Until(() => !JsonNode.DeepEquals(present, State), "the next run");
            return [.. Account.Gifts.Waiting(gambler.Now).Where(gift => gift.Kind == EGiftIndex.Other)];
        }

        public void Dispose() => gambler.Dispose();
    }
}
