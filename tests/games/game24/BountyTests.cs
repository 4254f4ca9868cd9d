/*
 * Plays the last eight games of a bounty in game 24 through a guest. The constructor enters the
 * game, each test asks for the "last eight" deal and plays on, and Told and Greeting read what the
 * stage shows. The tests compare the running sum, the great-win show and the level greeting during
 * and after those games.
 */
using Engine;
using Game24;
using Games.Kit;
using LevelUp;
using Lobby;

namespace Tests.Games;

public sealed class BountyTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test, so no test inherits another's guest.
    /// </summary>
    private readonly Guest guest = new(GameBook.Find(24)!);

    public BountyTests() => guest.Enter();

    /// <summary>
    /// Looked up at each read, since the guest may leave and enter between two reads.
    /// </summary>
    private static long Told => Scenes.Current.GetBelow<GameView>().Single().Clown.Sum.Win;

    private static IEnumerable<LevelMessage> Greeting => Stage.Persistent.GetBelow<LevelMessage>();

    public void Dispose() => guest.Dispose();

    [Fact]
    public void A_bounty_tells_its_whole_win_and_returns_to_the_players_bet_even_if_he_has_been_away()
    {
        var bet = guest.Panel.TotalBetValue = 2 * guest.Panel.OneBetValue;
        // the game before the last eight
        guest.Spin("last eight");
        guest.UntilRoundEnds();
        var won = 0L;
        for (var game = 0; game < Stake.FinaleGames; game++)
        {
            guest.Spin();
            guest.UntilRoundEnds();
            won += guest.Panel.ScoreValue;
            Assert.Equal(won, Told);
            if (game != 3)
                continue;
            guest.Leave();
            guest.Enter();
        }
        Assert.True(won > 0);
        Assert.Equal(bet, guest.Panel.TotalBetValue);
        BasicInfo.UserID = "somebody else at this computer";
        Assert.Equal(0, Told);
        Assert.Equal("", Scenes.Current.GetBelow<GameView>().Single().Kit.Worlds.Current.Name);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void Only_the_end_of_a_bounty_has_the_show_of_a_great_win()
    {
        var shown = 0;
        guest.Spin("last eight");
        // Each pass ends the running game and starts the next, so the eighth game ends only after
        // the loop.
        for (var game = 0; game < Stake.FinaleGames; game++)
        {
            guest.UntilRoundEnds();
            Assert.Equal(0, shown);
            if (game == 0)
                guest.Panel.superWinControl!.m_dOnShowSuperWin += () => shown++;
            guest.Spin();
        }
        guest.UntilRoundEnds();
        Assert.Equal((1, Told), (shown, guest.Panel.superWinControl!.fromScore));
    }

    [Fact]
    public void A_new_level_is_greeted_when_the_bounty_is_over()
    {
        // One point short of a level, so the first game already raises it while the greeting has
        // to wait.
        guest.Account.Experience = guest.Account.ExperienceOfLevel - 1;
        var level = guest.Account.Level;
        guest.Spin("last eight");
        for (var game = 0; game < Stake.FinaleGames; game++)
        {
            guest.UntilRoundEnds();
            Assert.True(guest.Account.Level > level);
            Assert.Empty(Greeting);
            guest.Spin();
        }
        guest.Until(() => Greeting.Any(), "the greeting");
        Assert.Empty(guest.Errors);
    }
}
