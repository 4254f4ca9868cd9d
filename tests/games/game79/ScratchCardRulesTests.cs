/*
 * Checks how the blocks of a scratch card's small games are read, what they win, and that the
 * cards a Croupier draws agree with their stated win. Of and Item build the blocks byte by byte,
 * Card makes the card they are read against, and CardResult writes and reads whole packets.
 * Matching is checked apart, for the values it shows on winning and losing cells.
 */
using Communication;
using Game79;
using static Game79.BaseDataType;

namespace Tests.Games;

/// <summary>What scratch cards win, and that what they show agrees with it.</summary>
public sealed class ScratchCardRulesTests
{
    private const int Lost = 0;
    private const int Won = 1;

    /// <summary>Blocks as the server sends them; amounts are hundredths of the price, which is 1,000.</summary>
    public static TheoryData<string, byte[], long> Blocks =>
        new()
        {
            { "three equal amounts count once", [1, 6, .. Of(100, 50, 100, 20, 100, 50)], 1000 },
            { "four equal amounts are none", [1, 6, .. Of(100, 100, 100, 100, 50, 50)], 0 },
            { "two triples both win", [1, 6, .. Of(100, 50, 100, 50, 100, 50)], 1500 },
            { "cells that match the target", [2, 3, .. Item(Won, 30), .. Item(Lost, 900), .. Item(Won, 5)], 350 },
            { "they are multiplied", [3, 2, 3, .. Item(Won, 20), .. Item(Lost, 900)], 600 },
            { "a multiplier of 0 is none", [3, 1, 0, .. Item(Won, 20)], 200 },
            { "the smaller number first", [4, 2, .. Item(Lost, 7), .. Item(Won, 8)], 80 },
            { "three alike", [5, 1, .. Item(255, 8)], 80 },
            { "another picture", [6, .. Item(Lost, 500)], 0 },
            { "the same picture", [6, .. Item(Won, 500)], 5000 },
            { "a plain prize", [7, .. Of(3)], 30 },
            { "none", [7, .. Of(0)], 0 },
        };

    /// <summary>
    /// An amount wins that many hundredths of the price: 100 at 1,000 gives 1,000. The first byte
    /// of a block is its type; types 1 to 5 go on with a count of cells, and type 3 has its
    /// multiplier between count and cells, so 20 with a 3 wins 200 * 3.
    /// </summary>
    [Theory]
    [MemberData(nameof(Blocks))]
    public void A_small_game_wins(string rule, byte[] block, long win) =>
        Assert.Equal((rule, win), (rule, CardResult.ReadSmallGame(new(block), Card(1000)).Content!.WinMoney));

    [Fact]
    public void A_result_is_read_in_the_order_of_its_card()
    {
        var card = Card(250, 2, 1, 7);
        // The packet holds types 7, 9 and 1, the card 2, 1 and 7: the unknown block in the middle
        // must be passed over to reach the last.
        byte[] packet = CardResult.Write(
            5_000_000_000,
            20,
            [
                [7, .. Of(10)],
                [9, 1],
                [1, 2, .. Of(10, 0)],
            ]
        );
        var result = CardResult.Read(packet, card)!;
        Assert.Equal((5_000_000_000, 20), (result.FinalMoney, result.FinalWin));
        // nobody knows type 9, and the card has none of type 2
        Assert.Equal(
            [SmallGameType.ThreeAmounts, SmallGameType.PlainPrize],
            result.SmallGames.Select(game => game.Type)
        );
        Assert.Equal([20, 0], ((DataType1)result.SmallGames[0].Content).m_listPrize);
        Assert.Null(CardResult.Read([20, 0], card));
        Assert.Null(CardResult.Read([20], card));
    }

    [Theory]
    [InlineData(eGameType.Sign)]
    [InlineData(eGameType.Num)]
    public void Only_winning_cells_show_the_target(eGameType kind)
    {
        // Each bit of wins makes one of the five cells a winner, so 0 to 31 covers every pattern,
        // none and all included. The repeats catch values that may differ from call to call.
        for (var wins = 0; wins < 32; wins++)
        for (var again = 0; again < 20; again++)
        {
            RecordAllItemMoney[] items =
            [
                .. Enumerable.Range(0, 5).Select(i => new RecordAllItemMoney((wins >> i & 1) == 1, 300, 0, 1000)),
            ];
            var (target, shown) = Matching.Lay(items, new(kind));
            Assert.Equal(items.Select(item => item.isWin), shown.Select(value => value == target));
        }
    }

    [Fact]
    public void The_house_pays_what_each_card_shows()
    {
        var croupier = new Croupier();
        var random = new Random(79);
        for (var i = 0; i < 5000; i++)
        {
            var spin = croupier.Draw(random, 1000);
            // The card gets the types that were drawn, since Read leaves out blocks its card does
            // not have and the count would fall short.
            int[] types = [.. spin.Rounds.Select(round => (int)round.Cells[0])];
            var packet = CardResult.Write(1, spin.Win, spin.Rounds.Select(round => round.Cells));
            var result = CardResult.Read(packet, Card(1000, types))!;
            Assert.Equal((spin.Win, types.Length), (result.FinalWin, result.SmallGames.Count));
            Assert.Equal(spin.Win, result.SmallGames.Sum(game => game.Content.WinMoney));
        }
    }

    private static ScratchCardData Card(int cost, params int[] smallGames) =>
        new(1, 1, cost, cost * 2000, smallGames, 0, "", "", false, 0);

    private static byte[] Of(params int[] amounts) => [.. amounts.SelectMany(封包解析.數值轉byte_4)];

    private static byte[] Item(int wins, int amount) => [(byte)wins, .. Of(amount)];
}
