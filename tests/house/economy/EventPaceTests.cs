using System.Text.Json.Nodes;
using House;
using Lobby;

namespace Tests.House;

/// <summary>How far a player gets in the two days of an event, if his bets stay as they are.</summary>
public sealed class EventPaceTests : IDisposable
{
    private const int Days = 2;

    private readonly Gambler gambler = new();

    public void Dispose() => gambler.Dispose();

    /// <param name="progress">In the account's record: the present stage, or all that was done.</param>
    /// <param name="end">What takes the player to the prize that the page shows in large.</param>
    [Theory]
    [InlineData(EActivity.SnakeLadder, "snakes", "Stage", 15)]
    [InlineData(EActivity.Bingo, "bingo", "Stage", 6)]
    [InlineData(EActivity.LuckyIrish, "scratch", "Total", 20)]
    [InlineData(EActivity.MothersDay, "cooking", "Cooked", 10)]
    [InlineData(EActivity.LuckyEaster, "gift sets", "Number", 5)]
    public void Normal_evenings_lead_to_the_middle_also_with_one_look_at_the_page_and_long_ones_to_the_end(
        EActivity id,
        string record,
        string progress,
        int end
    )
    {
        var miser = new Miser(gambler);
        gambler.World.House.Calendar.Run(id);
        Assert.InRange(Play(rounds: 150, looks: 1), end / 2, end - 1);
        Assert.Equal(end, Play(rounds: 400, looks: 4));

        int Play(int rounds, int looks)
        {
            // from the beginning of an event to its last evening
            gambler.World.Date.UtcNow = gambler.World.House.Calendar.On(global::House.Days.Of(gambler.Now))!.End;
            for (var look = 0; look < Days * looks; look++)
            {
                miser.PlayEvent();
                for (var round = 0; round < rounds / looks; round++)
                    gambler.Listener.Settle(new(Gambler.Game, Economy.TopBet(1), 0));
            }
            miser.PlayEvent();
            return Reached();
        }

        int Reached() =>
            gambler.Account.Recall<JsonNode>(record)![progress] switch
            {
                JsonArray done => done.Count,
                var stage when progress == "Stage" => (int)stage! == 0 ? end : (int)stage! - 1,
                var count => (int)count!,
            };
    }
}
