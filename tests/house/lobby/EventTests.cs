/*
 * Follows timed events in the client, from the server's news to the hall's button, page and
 * collector. Events stands in for the activity service and notes the client's questions in Asked,
 * while Parser writes each call it gets into the shared list heard. The tests send news with
 * Announce, wait until the expected entry appears and then compare the list, so the order of the
 * calls is checked as well.
 */
using Communication;
using Engine;
using House;
using Lobby;

namespace Tests.House;

/// <summary>Timed events: their server, their parser, their button.</summary>
[Collection(nameof(Stage))]
public sealed class EventTests : IDisposable
{
    private readonly Events server = new();
    private readonly List<string> heard = [];
    private readonly Player player;

    public EventTests()
    {
        player = new Player(
            house => house.Add(ServiceId.Activity, () => server),
            files =>
            {
                files.Bake("bingo");
                files.Bake("bingocollector");
                files.Bake("dicecollector");
            }
        );
        foreach (var name in (string[])["Bingo", "bingoCollector", "DiceCollector"])
            Template.Register(name, () => new Node(name));
        // The parsers are kept in a static table, so these stay registered beyond one test until
        // Dispose clears them.
        foreach (var activity in (EActivity[])[EActivity.Bingo, EActivity.SnakeLadder])
            ActivityCreator.Parsers[activity] = () => new Parser(activity, heard);
        player.LogInAsGuest();
        // Both questions must have arrived before a test starts, as the first test compares them
        // and another clears the list.
        player.Until(() => server.Asked.Count >= 2, "the questions after the login");
    }

    private static global::Lobby.Lobby LobbyObject => Player.Root.lobby!;

    private static ActivityMgr Button => LobbyObject.g_BottomBar!.m_ActivityMgr;

    public void Dispose()
    {
        ActivityCreator.Parsers.Clear();
        player.Dispose();
    }

    [Fact]
    public void An_event_lives_from_its_news_to_that_of_another_one()
    {
        Assert.Equal(["145,1", "149,0"], server.Asked.Take(2));
        Announce(EActivity.Bingo);
        player.Until(() => heard.Contains("Bingo collector"), "the collector");
        Assert.Equal(["Bingo in 0", "Bingo collector"], heard);
        // The same event announced twice must not start again: one entry is added, and the later
        // check of the list finds no second beginning.
        Announce(EActivity.Bingo);
        player.Until(() => heard.Count == 3, "the news told again");
        server.Send(0, 147, 4, 9);
        player.Until(() => heard[^1] == "Bingo data 9", "the data");

        Announce(EActivity.SnakeLadder);
        player.Until(() => heard.Contains("SnakeLadder collector"), "the next event");
        Assert.Equal(["Bingo over", "SnakeLadder in 0", "SnakeLadder collector"], heard.Skip(4));
        Announce(EActivity.ComingSoon);
        player.Until(() => heard[^1] == "SnakeLadder over", "the end");
        server.Send(0, 147, 1, 9);
        // That nothing happens cannot be waited for, so the late data gets half a second in which
        // it could still show up.
        player.Seconds(0.5);
        Assert.Equal("SnakeLadder over", heard[^1]);
    }

    [Fact]
    public void What_comes_too_late_is_not_given_to_the_next_event()
    {
        // Holds back the collectors' files while all others pass. Bingo is thus replaced while its
        // collector is still under way, and both downloads end only after the change.
        var hold = new TaskCompletionSource();
        player.Installation.Spoil = delivery =>
            delivery.Hold = delivery.Path.EndsWith("collector") ? hold.Task : delivery.Hold;
        Announce(EActivity.Bingo);
        player.Until(() => heard.Count == 1, "the first event");
        Announce(EActivity.SnakeLadder);
        player.Until(() => heard[^1] == "SnakeLadder in 0", "the second event");
        hold.SetResult();
        player.Until(() => heard[^1].EndsWith("collector"), "a collector");
        // Gives the first event's collector time to arrive wrongly. The list below would then hold
        // a "Bingo collector" entry.
        player.Seconds(1);
        Assert.Equal(["Bingo in 0", "Bingo over", "SnakeLadder in 0", "SnakeLadder collector"], heard);
    }

    [Fact]
    public void The_button_is_lit_until_the_event_was_opened_and_counts_down_to_its_end()
    {
        var end = Now.AddSeconds(3);
        Announce(EActivity.Bingo, end);
        player.Until(() => Button.m_goFXButtonLight.Active, "the light");
        Assert.Equal((true, "btn_bingo"), (Button.m_goTimeBoard.Active, Button.button.SpriteName));
        Button.onClickActivityBtn(Button.Node);
        player.Until(() => heard.Contains("Bingo page"), "the page");
        // The same end means the same run, which was already opened, so the button loses its
        // light. The later news with another end counts as a new run and lights it again.
        Announce(EActivity.Bingo, end);
        player.Until(() => Button.button.Node.Active, "the button without light");

        // This event is not running, so a message must appear instead of a page.
        LobbyObject.g_BottomBar!.gotoActivityPage(EActivity.SnakeLadder);
        Assert.NotEqual("", Player.Box);
        Player.Press("確定");
        player.Until(() => Button.button.SpriteName == "btn_comingsoon", "the end");
        Assert.False(Button.m_goTimeBoard.Active);

        Announce(EActivity.Bingo, Now.AddHours(1));
        player.Until(() => Button.m_goFXButtonLight.Active, "the light of the next one");

        // The login has already asked 145,1, so without clearing the list the wait below would end
        // at once.
        server.Asked.Clear();
        LobbyObject.SetBackgroundVisible(false); // a game covers the hall
        LobbyObject.SetBackgroundVisible(true);
        player.Until(() => server.Asked.Contains("145,1"), "the question what runs by now");
    }

    [Fact]
    public void Between_two_spins_the_event_has_its_turn()
    {
        var spins = 0;
        LobbyObject.ScoreRunEndCall(() => spins++);
        player.Until(() => spins == 1, "the next spin");
        Announce(EActivity.Bingo);
        player.Until(() => heard.Count > 0, "the event");
        LobbyObject.ScoreRunEndCall(() => spins++);
        // The call goes to the event first and the next spin is held back, so the count is still 1
        // until OnEventEnd lets it go.
        Assert.Equal((1, "Bingo spin"), (spins, heard[^1]));
        LobbyObject.g_beforeAutoBetEventMgr.OnEventEnd();
        player.Until(() => spins == 2, "the spin after the event's turn");
        // While the tutorial is due the event is passed over, so this spin comes without any
        // OnEventEnd.
        LobbyObject.Tutorials.NeedNewPlayerTutorial = true;
        LobbyObject.ScoreRunEndCall(() => spins++);
        player.Until(() => spins == 3, "a spin without the event");
    }

    private DateTime Now => player.House.Clock.UtcNow.ToLocalTime();

    /// <summary>
    /// Builds the news as the client reads it: header and event, the present time, the end and a
    /// flag. The times are local ones from the house's clock, and without a given end the event
    /// runs for an hour.
    /// </summary>
    private void Announce(EActivity activity, DateTime? end = null)
    {
        var status = new 封包解析();
        status.Add_Bytes([0, 145, 1, (byte)activity]);
        status.Add_DateTime(Now);
        status.Add_DateTime(end ?? Now.AddHours(1));
        status.Add_Bool(true);
        server.Send(status);
    }

    private sealed class Events : HouseService
    {
        public List<string> Asked { get; } = [];

        public override void Joined() => Send(0, 3);

        /// <summary>
        /// Drops the leading byte and joins the rest, so the bytes 0, 145, 1 are noted as "145,1".
        /// </summary>
        public override void Received(byte[] payload) => Asked.Add(string.Join(',', payload.Skip(1)));
    }

    private sealed class Parser(EActivity activity, List<string> heard) : AActivityPacketParse
    {
        /// <summary>
        /// Needs at least four bytes. The fourth is the first one behind the header and shows in
        /// the entry which message came.
        /// </summary>
        public override void RecvActivityData(byte[] payload) => heard.Add($"{activity} data {payload[3]}");

        public override void RegisterActivity(Node page) => heard.Add($"{activity} page");

        public override void RegisterGameObjectInGameHall(Node collector) => heard.Add($"{activity} collector");

        public override void OnChangeSceneOfInGame(int gameID) => heard.Add($"{activity} moves to {gameID}");

        public override void OnActivityCreate(int gameID) => heard.Add($"{activity} in {gameID}");

        public override void OnActivityChange() => heard.Add($"{activity} over");

        public override void OnGameScoreRunEndCall() => heard.Add($"{activity} spin");
    }
}
