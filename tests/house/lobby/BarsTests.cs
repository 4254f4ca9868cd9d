/*
 * Logs a guest in against a running house and compares what the lobby's objects show with what the
 * account holds. The house's side is changed through Account, the screen is read through
 * LobbyObject and Bar, and player.Until or Seconds lets time run until the change has come across.
 * Bettor is a lobby service that places bets as soon as the guest joins.
 */
using Engine;
using House;
using Lobby;

namespace Tests.House;

/// <summary>What the servers give, and the lobby's bars show.</summary>
[Collection(nameof(Stage))]
public sealed class BarsTests
{
    /// <summary>
    /// Player.Root is static, so only one player can be looked at at a time; the shared collection
    /// keeps xUnit from running these tests beside others in it.
    /// </summary>
    private static global::Lobby.Lobby LobbyObject => Player.Root.lobby!;

    private static BasicInfo Bar => LobbyObject.basicInfo!;

    [Theory]
    [InlineData(false, 20_000)]
    [InlineData(true, 40_000)]
    public void Free_coins_fly_into_the_wallet_once_and_an_advert_doubles_them(bool withAdvert, int gained)
    {
        using var player = new Player(prepare: files => files.Write("content/texts/ads.txt", "520121\t1"));
        player.LogInAsGuest();
        var coins = LobbyObject.g_BottomBar!.m_makeUpCoins;
        player.Until(() => coins.m_goTimeOutBoard.Active, "the offer");
        Assert.Equal(("20,000 coins", true), (coins.moneyToCollect.Text, coins.watchAdBtn.Active));
        // Only the first of the three presses may pay.
        for (var press = 0; press < 3; press++)
            if (withAdvert)
                coins.OnPressWatchAd();
            else
                coins.OnPressDirectCollect();
        player.Until(() => coins.m_lbTime.Text.StartsWith("00:29:"), "the time until the next ones");
        // Gives the number in the bar time to reach its end before its text is read.
        player.Seconds(2.5);
        Assert.Equal((1_000_000 + gained, 1_000_000 + gained), (Bar.getCoins(), Account(player).Coins.Balance));
        Assert.Equal($"1,0{gained / 1000},000", Bar.m_lblPlayerCoins!.Text);
    }

    [Fact]
    public void Double_experience_and_a_leaders_frame_come_live_and_go_when_their_time_is_over()
    {
        using var player = new Player();
        player.LogInAsGuest();
        player.Until(() => LobbyObject.Clock.g_dateServerTime != default, "the server's time");
        var account = Account(player);
        var now = player.House.Clock.UtcNow;
        account.DoubleExperienceUntil = now.AddSeconds(3.5);
        account.Frame = new(2, now.AddSeconds(4), true, now.AddHours(1));
        var (experience, frames) = (Bar.m_expMgr!, Bar.g_frameSetting!);
        player.Until(() => experience.m_goDoubleBoard.Active && frames.m_uisFrame.Node.Active, "both");
        Assert.Equal(
            ("level_2xp", "bg_prize2", true),
            (experience.expBar.expTitle.SpriteName, frames.m_uisFrame.SpriteName, frames.m_gobFrameEffect.Active)
        );
        // By now the 3.5 and 4 seconds are over. The frame's picture is gone, but its effect stays
        // until the frame itself is taken from the account below.
        player.Seconds(10);
        Assert.Equal(
            (false, "level_xp", false, true),
            (
                experience.m_goDoubleBoard.Active,
                experience.expBar.expTitle.SpriteName,
                frames.m_uisFrame.Node.Active,
                frames.m_gobFrameEffect.Active
            )
        );
        account.Frame = AvatarFrame.None;
        player.Until(() => !frames.m_gobFrameEffect.Active, "the end of the effect");
        player.Seconds(6); // the next word of the time brings nothing back
        Assert.False(frames.m_gobFrameEffect.Active);
    }

    [Fact]
    public void Every_tenth_level_begins_a_time_of_double_experience_which_runs_on_behind_a_tournament()
    {
        using var player = new Player(house => house.AddToLobby(() => new Bettor()));
        player.LogInAsGuest();
        var account = Account(player);
        Assert.Equal((10, 2_000), (account.Level, account.Experience));
        player.Until(() => Bar.m_expMgr!.m_lbTime.Text.StartsWith("00:04:5"), "five minutes that run");
        Bar.SetIsTournamentStyle(true);
        player.Seconds(60);
        Assert.False(Bar.m_expMgr!.m_lbTime.Node.ActiveInTree);
        Bar.SetIsTournamentStyle(false);
        player.Seconds(1);
        // A minute less than before the tournament, so the time ran on while its label was hidden.
        Assert.StartsWith("00:03:5", Bar.m_expMgr.m_lbTime.Text);
    }

    private static Account Account(Player player) => player.House.Accounts.All.Single();

    private sealed class Bettor : HouseService
    {
        public override void Joined()
        {
            // The first bet is worth a whole level, which lifts him from 9 to 10 and starts the
            // double time; the 10,000 after it leave him with 2,000 experience.
            Account.Level = 9;
            TryBet(Account.ExperienceOfLevel * Economy.CoinsForExperience);
            TryBet(10_000);
        }

        public override void Received(byte[] payload) { }
    }
}
