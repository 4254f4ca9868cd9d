using Engine;
using Game215;
using Games.Kit;
using Lobby;
using Public;

namespace Tests.Games;

public sealed class Game215ViewTests : IDisposable
{
    private readonly Guest guest = new(GameBook.Find(215)!);

    private static CoinPot Pot => Scenes.Current.GetBelow<CoinPot>(inactiveToo: true).Single();

    public void Dispose() => guest.Dispose();

    /// <summary>Client and house count them side by side, also those of free games, while auto play picks by itself.</summary>
    [Fact]
    public void The_house_keeps_the_coins_that_the_player_has_seen_fall()
    {
        guest.Enter();
        Assert.Equal(0, Pot.CurrentCoin);
        guest.PlayByItself(2, "coins in free games");
        var coins = Pot.CurrentCoin;
        Assert.True(coins > 0);
        EnterAgain();
        Assert.Equal(coins, Pot.CurrentCoin);
        Assert.Empty(guest.Errors);
    }

    /// <summary>What lies above the rim stays in the bowl. The house has sent the coins for a deal that was asked for.</summary>
    [Fact]
    public void A_full_bowl_gives_what_fills_it()
    {
        guest.Enter();
        Scenes
            .Current.GetBelow<GameRoot>()
            .Single()
            .gameInitialData(Messages.WriteMachine(new(23, long.MaxValue >> 16), 20, board: null));
        Assert.True(Pot.IsFull);
        guest.Spin("bonus game");
        guest.UntilRoundEnds();
        var left = Pot.CurrentCoin;
        EnterAgain();
        Assert.Equal(left, Pot.CurrentCoin + 23 - 20);
        Assert.Empty(guest.Errors);
    }

    /// <summary>A light over the neighbour would show the wrong dish as the winner.</summary>
    [Fact]
    public void The_light_of_the_dish_that_wins_lies_behind_all_dishes()
    {
        guest.Enter();
        var stage = Scenes.Current.GetBelow<ChooseGame>(inactiveToo: true).Single();
        var order = stage.Node.GetBelow<Sprite>(inactiveToo: true).Select(sprite => sprite.SpriteName).ToList();
        Assert.Equal(3, order.Count(name => name == "rays"));
        Assert.True(order.LastIndexOf("rays") < order.FindIndex(name => name.StartsWith("dish_")));
    }

    [Fact]
    public void An_extra_spin_gilds_a_symbol_without_a_coin()
    {
        guest.Enter();
        guest.Account.ExtraSpins = 1;
        guest.Until(() => GameControlPanel.HasExtraSpin, "the spin");
        (BasicInfo.Level, BasicInfo.Money) = (25, 0);
        guest.Panel.TotalBetValue = 1000;
        Scenes.Current.GetBelow<ChooseYourBetPanel>(inactiveToo: true).Single().Show();
        guest.Press("50,000");
        guest.Seconds(1);
        Assert.Equal((50_000, false), (guest.Panel.TotalBetValue, Guest.LobbyObject.IsShowingBankrupt));
    }

    private void EnterAgain()
    {
        guest.Leave();
        guest.Enter();
    }
}
