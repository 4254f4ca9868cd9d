using Game35;

namespace Tests.Games;

public sealed class Game35RulesTests
{
    private const string Ranks = "A234567890JQK";

    /// <summary>Rows of five: ranks in hearts, * for spades before a rank; F is a bouquet, R a ring.</summary>
    [Theory]
    [InlineData("AA356 A7890 JQK24", 7, "0: 3 = 10")]
    [InlineData("8*88*8A 28*883 4567J", 7, "7: 7 = 101")] // both sets join
    [InlineData("22222 *2789F 3456J", 13, "1: 6 = 32")]
    [InlineData("AAAAA AAAAA AA345", 100, "0: 12 = 20000")] // ten and more pay alike
    [InlineData("222JJ A3J4J KKK56", 10, "1: 3 = 3|10: 3 = 12|12: 3 = 14")]
    [InlineData("22F2A 34R56 789FR", 10, "")] // two are no group, and a bouquet joins none
    [InlineData("RRRFF AA3FF 56789", 10, "")]
    public void Touching_ranks_win(string rows, long bet, string expected)
    {
        var groups = CResult.Find(Read(rows)).OrderBy(group => group.Kind);
        Assert.Equal(
            expected,
            string.Join('|', groups.Select(group => $"{group.Kind}: {group.Cells.Length} = {group.PayFor(bet)}"))
        );
    }

    /// <summary>What is held keeps its card, whatever the next deal says; a group that has grown is paid in full again.</summary>
    [Fact]
    public void Deals_follow_each_other_until_nothing_joins()
    {
        var mission = Play("222A3 5J7K9 QA468", "KKK2K 68357 94AJQ", "QQQQQ JA4K8 35792", "AAAAA AAAAA AAAAA");
        Assert.Equal([3, 6, 0], mission.Subs.Select(sub => sub.Bounty));
        Assert.Equal(Read("2222K 68357 94AJQ"), mission.Subs[1].Cards);
        Assert.Equal(Read("2222Q JA4K8 35792"), mission.Subs[2].Cards);
    }

    [Fact]
    public void Bouquets_stay_to_the_end_of_the_first_game_only()
    {
        const string first = "222FF FJ7K9 QA468";
        var mission = Play(first, "KKKKK KKKKK KKKKK", "AAAAA AA3A5 78A9J", "55555 55555 55555");
        Assert.True(mission.HasFree);
        Assert.Equal(Read("222FF FKKKK KKKKK"), mission.Subs[1].Cards);
        Assert.Equal([3, 900, 0], mission.Subs.Select(sub => sub.Bounty));
        Assert.False(CMission.Play(() => Read("F2KFF J3746 A589Q"), bet: 10, isFreeGame: true).HasFree);
    }

    [Fact]
    public void Three_cards_lie_in_two_bytes()
    {
        var deal = Messages.WriteDeal(Read("2*AR34 56789 0JQKF"));
        Assert.Equal([0x13, 0xC0], deal[..2]);
        Assert.Equal(10, deal.Length);
        byte[] unusedBit = [.. deal[..1], (byte)(deal[1] | 1), .. deal[2..]];
        Assert.Equal(Read("2*AR34 56789 0JQKF"), ReadResult(Messages.WriteCouples(), unusedBit).Mission.FirstCards);
    }

    /// <summary>A couple pays the found card's value, and its square if the other one is the very same.</summary>
    [Theory]
    [InlineData("A", "A", 121)]
    [InlineData("A", "*A", 11)]
    [InlineData("K", "3", 10)]
    [InlineData("*9", "*9", 81)]
    [InlineData("2", "K", 2)]
    [InlineData("F", "F", 0)]
    public void A_couple_pays(string marry, string rate, int times) =>
        Assert.Equal(times, new CSingleBonus(ReadCards(marry)[0], ReadCards(rate)[0]).Times);

    [Fact]
    public void The_message_brings_what_the_first_deal_calls_for()
    {
        byte[] couples = Messages.WriteCouples(new CSingleBonus(0, 0), new CSingleBonus(Card.Ring - 1, 3));
        byte[] idle = Messages.WriteDeal(Read("A2345 67890 JQKA2"));
        // three rings are too few
        Assert.Empty(ReadResult(couples, Messages.WriteDeal(Read("RRR45 67890 JQKA2"))).Couples);
        Assert.Equal(2, ReadResult(couples, Messages.WriteDeal(Read("RRRR5 67890 JQKA2"))).Couples.Length);
        // three bouquets call for three more games
        var free = Messages.WriteDeal(Read("FFF45 67890 JQKA2"));
        Assert.Equal(3, ReadResult(Messages.WriteCouples(), free, idle, idle, idle).FreeGames.Length);
        Assert.Throws<FormatException>(() => ReadResult(Messages.WriteCouples(), free, idle, idle));
    }

    private static GameData ReadResult(params byte[][] parts) =>
        Messages.ReadResult(Messages.Protocol.WriteResult(money: 7, win: 0, parts), totalBet: 10);

    private static CMission Play(params string[] deals)
    {
        var next = 0;
        return CMission.Play(() => Read(deals[next++]), bet: 10);
    }

    /// <summary>Each at its cell's number.</summary>
    private static int[] Read(string rows)
    {
        var (sent, cards) = (ReadCards(rows), new int[Card.Form.Count]);
        foreach (var (i, place) in Card.Form.PlacesByRows.Index())
            cards[Card.Form.NumberOf(place)] = sent[i];
        return cards;
    }

    private static int[] ReadCards(string cards) =>
        [
            .. from i in Enumerable.Range(0, cards.Length)
            where cards[i] is not (' ' or '*')
            select cards[i] switch
            {
                'R' => Card.Ring,
                'F' => Card.Of(Card.Ranks, isSecondSet: false),
                var rank => Card.Of(Ranks.IndexOf(rank), isSecondSet: i > 0 && cards[i - 1] == '*'),
            },
        ];
}
