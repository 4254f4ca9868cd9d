/*
 * Plays each game under test as a guest at the house and checks that rounds end, the log stays
 * clean, pictures exist and the money agrees. Every test starts with SitDown, which signs in, pays
 * coins and enters, and disposes of the guest at its end. Rounds are steered by naming one of the
 * croupier's deals, and waiting goes through the guest's Until methods. AssertWell closes each
 * stage, with a word for the message that says which one. Where games differ, their Traits say
 * what to expect.
 */
using Engine;
using Games.Kit;
using Lobby;
using Public;
using Xunit.Abstractions;

namespace Tests.Games;

/// <summary>What every game must do, whatever it is about. Its <see cref="GameTraits"/> tell how it is played.</summary>
[Trait("Category", "EveryGame")]
public sealed class ContractTests
{
    private const long Plenty = 1_000_000_000;

    /// <summary>
    /// The house's chance hangs on this seed; set as an environment variable, it repeats a failed
    /// run.
    /// </summary>
    public ContractTests(ITestOutputHelper output) => output.WriteLine($"The same rounds again: SEED={Casino.Seed}");

    public static TheoryData<int> Games => Casino.GamesUnderTest;

    [Theory]
    [MemberData(nameof(Games))]
    public void Plays_every_deal_to_its_end_with_nothing_missing(int number)
    {
        using var guest = SitDown(number, out var game);
        var (covered, told) = (new CoveredByLobby(), new FreeGamesTold(guest));
        // Both watchers run from this one delegate. Their faults are only gathered and asserted
        // after the last deal, so that one run shows those of all deals.
        guest.Watch = covered.Look + (Action)told.Look;
        string[] helpFaults = [.. HelpLines.Faults()];
        Assert.NotEmpty(Croupier.Create(game.Number).Deals);
        // The loops that sound before the first round are the measure: each deal must come back to
        // this number, or a sound has been left running.
        var atRest = Audible.Loops;
        foreach (var deal in Croupier.Create(game.Number).Deals)
        {
            guest.Spin(deal);
            guest.UntilRoundEnds();
            // The guest's deal becomes null once the croupier has used it; otherwise the round was
            // not the one asked for.
            Assert.True(guest.Deal == null, $"The croupier has not taken the deal '{deal}'.");
            // long enough for the lines to be shown one by one
            guest.Frames(2 * Time.Rate);
            AssertWell(guest, deal);
            guest.Until(() => Audible.Loops == atRest, $"the end of what still sounds after '{deal}'");
            Assert.True(deal != "free games" || IsLit(guest), "After the free games the board stays dark.");
        }
        string[] faults = [.. helpFaults, .. covered.Faults, .. told.Faults];
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    [Theory]
    [MemberData(nameof(Games))]
    public void Can_be_hurried_or_left_to_itself_and_leaves_nothing_behind(int number)
    {
        using var guest = SitDown(number, out var game);
        guest.Spin(LongDeal(game));
        guest.HurryToRoundEnd();
        AssertWell(guest, "hurry");

        // This holds both ways: a game without auto play must not have a controller either, not
        // even an inactive one.
        Assert.Equal(game.Traits.HasAutoPlay, Scenes.Current.GetBelow<PlayController>(inactiveToo: true).Any());
        if (game.Traits.HasAutoPlay)
        {
            guest.PlayByItself(3, LongDeal(game));
            AssertWell(guest, "auto play");
        }

        guest.Leave();
        guest.Frames(10);
        Assert.Null(AssetMgr.Instance.Bundles.Find($"game{number:00}"));
        AssertWell(guest, "leaving");
    }

    [Theory]
    [MemberData(nameof(Games))]
    public void A_round_survives_a_lost_line_and_a_new_start_of_the_program(int number)
    {
        using var guest = SitDown(number, out var game);
        guest.Spin(LongDeal(game));
        // The first time the line is cut right after the spin. Further down the test waits until
        // the house has the bet, so the restart falls into a running round.
        guest.CutLine();
        guest.UntilRoundEnds();
        AssertWell(guest, "lost line");

        guest.Spin(LongDeal(game));
        guest.Until(() => guest.Deal == null, "the bet at the house");
        guest.Frames(30);
        StartAgain(guest);
        // Going on without a ResumedDeal fails just as stopping with one does, so the trait has to
        // match the game.
        Assert.True(
            guest.IsPlaying == (game.Traits.ResumedDeal != null),
            $"'{LongDeal(game)}' {(guest.IsPlaying ? "goes" : "does not go")} on after a new start: see ResumedDeal."
        );
        guest.UntilRoundEnds();
        guest.UntilTableHasToldMoney();
        AssertWell(guest, "new start");

        // The round has been played to its end by now, so a further start must not bring it back.
        StartAgain(guest);
        Assert.False(guest.IsPlaying, "What has been seen is shown again.");
        AssertWell(guest, "second new start");
    }

    [Theory]
    [MemberData(nameof(Games))]
    public void Who_can_not_pay_does_not_play_until_he_can(int number)
    {
        using var guest = SitDown(number, out var game);
        // the client does not know yet what the house knows
        guest.LoseAllBut(0);
        var before = BasicInfo.Money;
        guest.Spin();
        guest.Until(() => UIMsgBox.IsShow || Guest.LobbyObject.IsShowingBankrupt, "the refusal");
        // The client may still show the old sum or already know of the zero, but nothing in
        // between, such as the old sum less a bet.
        Assert.Contains(BasicInfo.Money, (long[])[before, 0]);
        Assert.Equal(0, guest.Account.Coins.Balance);

        // after the OK the player hears what he has, and can't bet more
        guest.Frames(60);
        // The refusal may have come as the lobby's bankrupt notice instead, and then there is no
        // OK to press.
        if (UIMsgBox.IsShow)
            Guest.PressOk();
        guest.Until(() => BasicInfo.Money == 0 && !guest.IsPlaying, "the news about the money");
        guest.Frames(60);
        Assert.False(game.Traits.Bot.CanPay);
        AssertWell(guest, "refusal");

        // a slot's reels have come to rest by now, or the next round would wait for them for ever
        if (!game.Traits.HasAutoPlay)
            return;
        guest.Account.Coins.Pay(Plenty);
        guest.Until(
            () => game.Traits.Bot.CanPay,
            "the new coins",
            () => XMain.instance!.CheckEventStatus4MissionAchieve()
        );
        guest.Spin();
        guest.UntilRoundEnds();
        AssertWell(guest, "the next round");
    }

    private static Guest SitDown(int number, out IGame game)
    {
        var guest = new Guest(game = GameBook.Find(number)!);
        try
        {
            guest.SignIn();
            guest.Account.Coins.Pay(Plenty);
            guest.Enter();
            // The payment reaches the client with a delay, and AssertWell compares both sums.
            guest.Until(() => BasicInfo.Money == guest.Account.Coins.Balance, "the news about the money");
            AssertWell(guest, "entering");
            guest.FindsCoins = true;
            return guest;
        }
        catch
        {
            // The caller's using does not hold the guest until this method returns, so a failure
            // on the way has to dispose of it here.
            guest.Dispose();
            throw;
        }
    }

    /// <summary>
    /// Without a ResumedDeal the croupier's last deal is taken, so the order of its list matters.
    /// </summary>
    private static string LongDeal(IGame game)
    {
        var deals = Croupier.Create(game.Number).Deals;
        var deal = game.Traits.ResumedDeal ?? deals.Last();
        Assert.True(deals.Contains(deal), $"The game's ResumedDeal is '{deal}', and its croupier has no such deal.");
        return deal;
    }

    private static void StartAgain(Guest guest)
    {
        guest.CutLine();
        guest.StartProgram();
        guest.Enter();
    }

    /// <summary>The log is clean, nothing in the scene lacks its picture, and the player sees the house's money.</summary>
    private static void AssertWell(Guest guest, string after)
    {
        // Errors are not cleared between stages, so a fault shows at the first check after it.
        // Distinct names a repeated one once.
        string[] faults = [.. guest.Errors.ToArray().Concat(MissingPictures()).Distinct()];
        Assert.True(faults.Length == 0, $"After {after}:\n{string.Join('\n', faults)}");
        guest.AssertMoney(after);
    }

    /// <summary>
    /// A dim layer is accepted only while the panel's line effect is running.
    /// </summary>
    private static bool IsLit(Guest guest) =>
        !Scenes.Current.GetBelow<SymbolLayer>().Any(symbols => symbols.IsDim)
        || guest.Panel.g_loopIconAndLineEffect.IsRunning;

    /// <summary>What is drawn reports itself. This finds what lies hidden too, such as help pages and rare effects.</summary>
    private static IEnumerable<string> MissingPictures()
    {
        var scene = Scenes.Current;
        var ofSprites = scene
            .GetBelow<Sprite>(inactiveToo: true)
            .Select(it => (it.Node, it.Atlas, Name: it.SpriteName));
        var ofParticles = scene
            .GetBelow<Particles>(inactiveToo: true)
            .SelectMany(it => it.SpriteNames.Select(name => (it.Node, it.Atlas, Name: name)));
        // An empty name asks for no picture and is passed over, while a name without an atlas
        // counts as missing.
        return ofSprites
            .Concat(ofParticles)
            .Where(it => it.Name != "" && it.Atlas?.Get(it.Name) == null)
            .Select(it => $"'{it.Node.Path}' has no picture '{it.Name}'");
    }
}
