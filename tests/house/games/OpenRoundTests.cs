/*
 * Leaves a round unsettled between its bet and its win, then ends it in different ways and checks
 * that it counts and pays just once. Two Gambler.Ear services sit in the lobby and the events and
 * list the rounds that reach them, while the account shows spins and coins. The second test
 * follows a waiting win over a restart into another game.
 */
using Communication;
using Games.Kit;
using House;

namespace Tests.House;

/// <summary>Games 24, 32 and 73 settle a round only when the player has taken its win, or is gone.</summary>
public sealed class OpenRoundTests
{
    [Theory]
    [InlineData(24, 10_000, "the house closes")]
    [InlineData(32, 900, "the house closes")]
    [InlineData(73, 800, "the house closes")]
    [InlineData(73, 800, "he closes the program")]
    [InlineData(73, 800, "he logs in elsewhere")]
    [InlineData(73, 800, "he logs out")]
    [InlineData(73, 800, "he never comes back")]
    public void A_round_that_is_left_open_counts_once_in_the_lobby_and_its_events(int game, int bet, string fate)
    {
        var (lobby, events) = (new Gambler.Ear(), new Gambler.Ear());
        using var world = new World(house =>
        {
            GameHall.Open(house, SourceTree.GameTable, () => "small win");
            house.IsLevelLimitLifted = true;
            house.AddToLobby(() => lobby);
            house.Add(ServiceId.Activity, () => events);
        });
        world.UntilClientStands();
        world.Client.Join(ServiceId.Activity);
        var machine = world.Client.Join(ServiceId.Game(game));
        machine.Offer(11, 1);
        var protocol = Croupier.Create(game).Protocol;
        // The bet is sent in units of the game's BetUnit, not in coins, as four bytes.
        machine.Offer([protocol.Bet, .. 封包解析.數值轉byte_4(bet / protocol.BetUnit)]);
        var account = world.House.Accounts.All.Single();
        world.Until(() => account.Coins.Balance == Economy.StartCoins - bet, "the bet");
        // The stake is gone, yet nothing has been counted: without this check a game that settles
        // at once would pass too.
        Assert.Equal((0, 0), (account.Career.Spins, lobby.Rounds.Count));

        switch (fate)
        {
            case "the house closes":
                world.RestartHouse();
                break;
            case "he closes the program":
                world.Client.Leave(ServiceId.Activity);
                // The events have seen him leave before the program closes, so the round has to be
                // told to them after he is out.
                world.Until(() => events.HasLeft, "the way out");
                world.Client.Dispose();
                world.RestartHouse();
                break;
            case "he logs in elsewhere":
                // The same secret makes this a second login to the same account, not a new player.
                var other = new Client(world.Clock, $"127.0.0.1:{world.House.Port}") { Secret = world.Client.Secret };
                world.Until(
                    () =>
                    {
                        other.Step();
                        return other.Stands;
                    },
                    "the other login"
                );
                other.Dispose();
                break;
            case "he logs out":
                world.Client.Leave(ServiceId.Mission);
                world.Until(() => account.Coins.Balance > Economy.StartCoins - bet, "his win");
                break;
            case "he never comes back":
                world.Client.Dispose();
                world.Step();
                // He stays away for four minutes of the world's clock; neither a restart nor a new
                // login ends the round here.
                world.Clock.Advance(TimeSpan.FromMinutes(4));
                world.House.Step();
                break;
        }
        var round = Assert.Single(lobby.Rounds);
        Assert.Equal([round], events.Rounds);
        Assert.Equal((1, (long)bet), (account.Career.Spins, round.Bet));
        // One stake out and one win in: a win paid twice would break this sum even if the round
        // was counted once.
        Assert.Equal(Economy.StartCoins - bet + round.Win, account.Coins.Balance);
    }

    [Fact]
    public void A_win_that_has_waited_since_the_program_was_closed_is_told_in_the_next_game()
    {
        using var world = new World(house =>
        {
            GameHall.Open(house, SourceTree.GameTable, () => "free games");
            house.IsLevelLimitLifted = true;
        });
        world.UntilClientStands();
        var (machine, protocol) = (world.Client.Join(ServiceId.Game(240)), Croupier.Create(240).Protocol);
        machine.Offer(11, 1);
        machine.Offer([protocol.Bet, .. 封包解析.數值轉byte_4(1000 / protocol.BetUnit)]);
        world.Until(() => machine.Received.Exists(reply => reply[0] == protocol.Bet), "the result");
        var secret = world.Client.Secret;
        world.Client.Dispose();
        world.RestartHouse();
        world.Client = new Client(world.Clock, $"127.0.0.1:{world.Line.Port}") { Secret = secret };
        world.UntilClientStands();
        var coins = world.House.Accounts.All.Single().Coins;
        // Read after the login and before the next game, so the win must come with joining game
        // 223 and not earlier.
        var before = coins.Balance;
        world.Client.Join(ServiceId.Game(223));
        world.Until(() => world.Client.Main.Received.Exists(payload => payload[1] == 102), "the word");
        var text = new 封包解析(world.Client.Main.Received.Single(payload => payload[1] == 102), 4).Get_String();
        Assert.InRange(coins.Balance, before + 1, long.MaxValue);
        // The word must name the very sum that was paid: a gain of 12,500 reads 12,500 金幣.
        Assert.Contains($"{coins.Balance - before:N0} 金幣", text);
    }
}
