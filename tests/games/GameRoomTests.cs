/*
 * Tests what surrounds a round: dead lines, unfinished wins, remembered bets, levels, relief and
 * windows that cover the buttons. A Guest drives the client, while the tests change the house's
 * side directly through guest.Account and read the client's side from BasicInfo, the panel and the
 * scene. The two sides agree only after news has travelled, so checks wait with Until, Frames or
 * Seconds first. BasicInfo and XMain are static, so the tests must not run in parallel.
 */
using Engine;
using Games.CupWheels;
using Games.Kit;
using Lobby;
using Public;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Tests.Games;

/// <summary>What happens round a game, whichever it is: dead lines, new levels, empty purses.</summary>
public sealed class GameRoomTests
{
    [Theory]
    [InlineData(0, 8)]
    [InlineData(0, 14)]
    [InlineData(9, 5)]
    public void A_spin_outlives_a_line_that_is_dead_for_a_while(int secondsBeforeBet, int secondsAfterBet)
    {
        foreach (var game in GameBook.All.Where(game => game.Number is 223 or 240))
        {
            using var guest = new Guest(game);
            guest.Enter();
            guest.SilenceLine();
            // Seconds become frames through Time.Rate. The line is silent before the bet is made,
            // so the bet gets no answer until CutLine ends that line.
            guest.Frames(secondsBeforeBet * Time.Rate);
            guest.Spin("plain");
            guest.Frames(secondsAfterBet * Time.Rate);
            guest.CutLine();
            guest.UntilRoundEnds();
            Assert.Null(guest.Deal);
            guest.AssertMoney("dead line");
            Assert.Empty(guest.Errors);
        }
    }

    [Fact]
    public void A_line_that_stays_dead_ends_the_game_and_the_player_is_back_with_all_his_money()
    {
        using var guest = new Guest(GameBook.Find(240)!);
        guest.Enter();
        guest.SilenceLine();
        guest.Spin("plain");
        var silent = guest.Elapsed;
        guest.Until(() => XMain.instance!.loadingMgr.IsLoading, "the word that the line is restored");
        guest.Until(() => !XMain.instance!.IsInGame, "the end of the game");
        // Measured from the spin, not from the moment the line fell silent. The bounds catch both
        // a game that gives up too early and one that keeps the player waiting.
        Assert.InRange((guest.Elapsed - silent).TotalSeconds, 14, 22);
        Assert.True(UIMsgBox.IsShow);
        guest.CutLine();
        guest.SignIn();
        guest.AssertMoney("dead line");
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void The_win_of_an_unfinished_round_is_paid_once_when_the_player_sits_down_at_another_game()
    {
        using var guest = new Guest(GameBook.Find(223)!);
        guest.Enter();
        guest.Spin("coin bonus");
        // The program may only be restarted once the house holds the bet; before that there would
        // be no unfinished round to pay.
        guest.Until(() => guest.Account.Coins.Promised > 0, "the bet at the house");
        // The sum to be reached in the end. Right after signing in the bar must show less, as the
        // win is still outstanding.
        var money = guest.Account.Coins.ToTell;
        guest.StartProgram();
        guest.SignIn();
        Assert.True(BasicInfo.Money < money);

        // Sits down at game 70 although the round was begun at 223, so the win has to arrive
        // without that round being shown.
        XMain.instance!.LoadSceneWithLoading(GameBook.SceneName(70));
        guest.UntilSeated();
        guest.Until(() => BasicInfo.Money == money, "the win in the bar");
        guest.Leave();
        guest.Enter();
        Assert.False(guest.IsPlaying);
        // A second payment on coming back would lift the balance or the bar above the noted sum.
        Assert.Equal((money, money), (guest.Account.Coins.Balance, BasicInfo.Money));
        Assert.Empty(guest.Errors);
    }

    /// <summary>What lies in a machine: nearly all of it was won with bets of 5,000, the rest with 1,000.</summary>
    public static TheoryData<string, object, int> Gathered { get; } =
        new()
        {
            { "game69.bulls", new Game69.Herd(4, 5000), 5000 },
            { "game69.bulls", new Game69.Herd(0, 5000), 1000 }, // nothing lies there: the bet made elsewhere
            { "game215.pot", new Game215.Pot(0, 0).With(136, 5000).With(4, 1000), 5000 },
            { "game234.tiles", Collection.Empty(1).With(Cells(0, 20), 5000).With(Cells(20, 3), 1000), 5000 },
        };

    /// <summary>The wheel of a whole collection pays by the bet of its last piece.</summary>
    [Theory]
    [MemberData(nameof(Gathered))]
    public void What_was_gathered_is_found_with_the_bet_that_it_was_gathered_with(
        string name,
        object gathered,
        int found
    )
    {
        // The key must have the form of game215.pot: what stands between the first four letters
        // and the dot is the number, here 215.
        var number = int.Parse(name[4..name.IndexOf('.')]);
        using var guest = new Guest(GameBook.Find(number)!)
        {
            Furnish = house => house.Accounts.Prepare = account => account.Keep(name, gathered),
        };
        guest.SignIn();
        // Must follow SignIn, because the preference is stored under the user's ID. It stands for
        // a bet chosen in another game, which gathered pieces must override; the empty herd
        // expects 1000 because nothing overrides it there.
        BetElsewhere();
        guest.Enter();
        Assert.Equal(found, guest.Panel.TotalBetValue);

        // from now on the game remembers the player's own choice
        guest.Panel.TotalBetValue = 2000;
        guest.Frames(1);
        guest.Spin("plain");
        guest.UntilRoundEnds();
        guest.Leave();
        // The preference is spoilt once more, so finding 2000 proves that the game's own memory
        // wins over both it and the gathered bet.
        BetElsewhere();
        guest.Enter();
        Assert.Equal(2000, guest.Panel.TotalBetValue);
        Assert.Empty(guest.Errors);

        static void BetElsewhere() => Preferences.SetFloat("BetRatio_" + BasicInfo.UserID, 1);
    }

    [Fact]
    public void What_other_servers_send_behind_the_machines_state_is_no_bet()
    {
        // These 14 bytes are put behind two different machine states. Both readers must leave the
        // bet at 0, though the herd's four bulls in front of them are read.
        byte[] finishedRound = [3, 232, .. new byte[12]];
        var cups = Messages.WriteMachine(new byte[Rules.Cells], 1, new bool[Rules.Cells], [0, .. finishedRound]);
        Assert.Equal(0, Messages.ParseInitialDataToBoard(cups, Rules.DataOf(234)).TotalBet);
        var bulls = Game69.Game69Data.ReadMachine([4, 0, 1, 1, 1, 1, 1, 1, .. finishedRound]);
        Assert.Equal((4, 0), (bulls.Herd.Bulls, bulls.Herd.Bet));
    }

    [Fact]
    public void A_tables_win_is_told_to_who_sits_at_a_machine_by_now()
    {
        using var guest = new Guest(GameBook.Find(240)!);
        guest.Enter();
        // The stake is put straight into the account and falls due two seconds from the guest's
        // present time, while he sits at a machine.
        guest.Account.TableStakes.Add(new(Guid.NewGuid(), 27, false, 100, 5_000, guest.Now.AddSeconds(2)));
        guest.Until(() => guest.Account.TableStakes.Count == 0, "the table's result");
        // The house clears the stake first; the client gets a second to hear of it before the sums
        // are compared.
        guest.Seconds(1);
        guest.AssertMoney("the table's win");
        guest.Spin("plain");
        guest.UntilRoundEnds();
        guest.AssertMoney("the next spin");
    }

    [Theory]
    [InlineData(23, "free games")]
    [InlineData(32, "plain")]
    public void Reels_that_were_told_to_stop_do_not_wait_to_be_told_again(int game, string deal)
    {
        using var guest = new Guest(GameBook.Find(game)!);
        guest.Enter();
        var (button, presses) = (Scenes.Current.GetBelow<PlayController>().Single(), 0);
        guest.Spin(deal);
        while (guest.IsPlaying)
        {
            // Waits for either event, since a round may light the button several times or end
            // without lighting it again. Five frames after a press the light must be out; if it
            // still burned, the reels would be waiting for a second press.
            guest.Until(() => !guest.IsPlaying || IsLit(), "the stop button or the end");
            if (!IsLit())
                continue;
            button.OnPressDownPlayButton();
            guest.Frames(5);
            Assert.False(IsLit());
            presses++;
        }
        // Without this a round in which the button never lit would pass unnoticed.
        Assert.NotEqual(0, presses);

        bool IsLit() => button.State == PlayController.EState.CanStop;
    }

    [Fact]
    public void The_program_can_be_closed_while_a_game_is_being_fetched()
    {
        using var guest = new Guest();
        guest.SignIn();
        guest.HoldsDownloads = true;
        GameSelectHandler.changeToGameHall(223, askBeforeDownload: false);
        guest.Seconds(2);
        // Makes sure that the restart falls into the download: the held download must have kept
        // the game from being entered.
        Assert.False(GameFramework.isChangedToGame);
        guest.Restart();
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void No_bet_is_made_while_a_window_hides_the_button_that_would_stop_the_series()
    {
        using var guest = new Guest(GameBook.Find(240)!);
        guest.Enter();
        Scenes.Current.GetBelow<PlayController>().Single().OnClickCountButton(50);
        guest.Until(() => guest.IsPlaying, "the first spin");
        guest.Panel.OnBtnInfoClick();
        // Gives the running round time to finish and settle. Only then is the balance noted, and
        // ten more seconds without change show that the series of 50 is paused.
        guest.Seconds(30);
        var coins = guest.Account.Coins.Balance;
        guest.Seconds(10);
        Assert.Equal(coins, guest.Account.Coins.Balance);
        Scenes.Current.GetBelow<HelpBook>().Single().Close();
        guest.Until(() => coins != guest.Account.Coins.Balance, "the next spin");
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_press_on_the_amount_of_a_great_win_leaves_the_bet_alone()
    {
        using var guest = new Guest(GameBook.Find(240)!);
        guest.Enter();
        var (panel, win, greatestBet) = (guest.Panel, guest.Panel.superWinControl!, guest.Panel.TotalBetValue);
        Press(-428);
        var bet = panel.TotalBetValue;
        Assert.True(bet < greatestBet);
        // The win is shown without a round behind it, so the bet can't change for any other reason
        // than the press. It amounts to twenty times the lowered bet.
        win.Show(20L * bet, bet, autoPlay: false);
        guest.Seconds(1);
        Press(-46);
        Assert.Equal(bet, panel.TotalBetValue);
        guest.Until(() => win.m_aniSpecialWin.Node.Need<Panel>().Alpha < 0.01f, "the end of the show");
        guest.Frames(10);
        // The show has just faded out, yet a press at the same spot must still not reach the bet
        // button below.
        Press(-46);
        Assert.Equal(bet, panel.TotalBetValue);
        // The press is handed to Until because the moment at which the button answers again isn't
        // fixed. Reaching the greatest bet proves that the spot does hit the button, so the
        // earlier presses were really held back.
        guest.Until(() => panel.TotalBetValue == greatestBet, "the button after the show", () => Press(-46));
        Assert.Empty(guest.Errors);

        void Press(float x)
        {
            Input.InjectClick(new(x, -306));
            guest.Frames(4);
        }
    }

    [Fact]
    public void A_new_level_is_greeted_as_soon_as_its_round_has_been_shown()
    {
        using var guest = new Guest(GameBook.Find(240)!);
        guest.Enter();
        guest.Spin();
        // A whole level's experience is given while the round is running. The bar must still say 1
        // ten frames later and may move to 2 only after the round.
        guest.Account.GainExperience(guest.Account.ExperienceOfLevel);
        guest.Frames(10);
        Assert.Equal("1", BarLevel());
        guest.UntilRoundEnds();
        guest.Until(() => BarLevel() == "2", "the new level");

        static string BarLevel() => XMain.instance!.lobby!.basicInfo!.PlayerLevel!.Text;
    }

    [Fact]
    public void Who_runs_out_of_money_is_helped_and_plays_on()
    {
        using var guest = new Guest(GameBook.Find(240)!);
        guest.Enter();
        // Leaves just enough for one bet, so the plain round takes the purse to 0 and brings the
        // relief.
        guest.LoseAllBut(guest.Panel.TotalBetValue);
        guest.Spin("plain");
        guest.UntilRoundEnds();
        Assert.Equal(0, BasicInfo.Money);
        var offer = guest.MeetRelief();
        // Three presses follow each other without a frame between them, as from an impatient
        // player; the bar must still agree with the house afterwards.
        for (var press = 0; press < 3; press++)
            offer.watchAD.Click.Call();
        guest.Until(() => BasicInfo.Money > 0, "the coins");
        guest.AssertMoney("help");
        guest.Spin();
        guest.UntilRoundEnds();
        guest.AssertMoney("the next spin");
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void Who_comes_without_money_is_helped_at_once()
    {
        using var guest = new Guest(GameBook.Find(240)!);
        guest.SignIn();
        // Empties the purse between signing in and the new start, so the player enters the game
        // with nothing.
        guest.LoseAllBut(0);
        guest.StartProgram();
        guest.Enter();
        guest.MeetRelief();
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_misspelt_sprite_sound_or_clip_target_is_among_the_errors_that_fail_a_game()
    {
        using var guest = new Guest(GameBook.Find(240)!);
        guest.Enter();
        var node = Scenes.Current.AddSprite("symbl_00", 0, 0, 100, 100, "game240").Node;
        // Lets the sprite's error be logged before the sound is asked for, as the collection below
        // expects exactly three errors in this order.
        guest.Frames(2);
        Public.AssetMgr.Instance.Bundles.FindSound("game240", "reel_stpo");
        node.Add<ClipPlayer>().Play(new Clip().On("Wnigs").Scale((0, 1)));
        Assert.Collection(
            guest.Errors,
            error => Assert.Contains("symbl_00", error),
            error => Assert.Contains("reel_stpo", error),
            error => Assert.Contains("Wnigs", error)
        );
    }

    /// <summary>
    /// Marks count cells from first on, in an array that is Rules.Cells long: Cells(20, 3) sets 20,
    /// 21 and 22, and so doesn't overlap Cells(0, 20).
    /// </summary>
    private static bool[] Cells(int first, int count) =>
        [.. Enumerable.Range(0, Rules.Cells).Select(cell => cell >= first && cell < first + count)];
}
