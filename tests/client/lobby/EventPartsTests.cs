/*
 * Covers three small parts of the events: the handler for the time left to exchange, the pair of
 * alternating tips, and the frames around a player's picture. Each reports through a callback, and
 * two of the tests gather these calls as text in log, which makes their order and number
 * checkable. Time passes by Steps for the tips and by UpdateServerTime for the frames.
 */
using Engine;
using Lobby;

namespace Tests.Client;

public class EventPartsTests : TestStage
{
    private readonly List<string> log = [];

    [Fact]
    public void Only_events_that_can_be_exchanged_hear_what_is_left_of_them()
    {
        var asked = new List<byte[]>();
        // Parsers is static and shared, so the entry is taken out again at the end of the test.
        ActivityEndHandler.Parsers[EActivity.MothersDay] = send => new Exchange(send, log);
        var handler = new ActivityEndHandler(asked.Add);
        // The constructor itself sends the first request, asking which events can be exchanged.
        Assert.Equal([0, 149, 0], asked.Single());
        // No list has arrived yet, so there is no parser for event 11, and its data ends in a
        // logged error.
        var tooEarly = Heard.ErrorsOf(() => handler.RcvEventEndData([0, 149, 11, 5]));
        Assert.Contains("instance has not existed yet: MothersDay", tooEarly.Single());
        var errors = Heard.ErrorsOf(() =>
        {
            // Lists two events, 11 and 4. Parsers for listed events are created here, so the later
            // data for 11 is heard, while 4, for which the test adds no parser, passes without an
            // error.
            handler.RcvEventEndData([0, 149, 0, 2, 11, 4]);
            handler.RcvEventEndData([0, 149, 4, 5]);
            handler.RcvEventEndData([0, 149, 11, 6]);
            handler.RcvEventEndData([0, 149]);
        });
        Assert.Empty(errors);
        Assert.Equal(["got 6"], log);
        ActivityEndHandler.Parsers.Remove(EActivity.MothersDay);
    }

    [Fact]
    public void Two_tips_take_turns_and_tell_once_when_they_are_over()
    {
        var over = 0;
        var (first, second) = (new Node("1", Root).Add<Sprite>(), new Node("2", Root).Add<Sprite>());
        var tips = new Node("Tips", Root).Add<CollectorTips>(t => (t.m_spTips, t.m_spTips2) = (first, second));
        tips.setTipsSprite(4, 5);
        Assert.Equal("tip_1", first.SpriteName);
        tips.setTipsSprite(5, 5);
        Assert.Equal("tip_2", first.SpriteName);
        tips.startCountDown(() => over++);
        // Each tip stays for about 120 frames: the first up to step 120, the second from 121 to at
        // least 240, and the end is told once by step 250.
        Steps(120);
        Assert.Equal((true, false), (first.Node.Active, second.Node.Active));
        Steps(1);
        Assert.Equal((false, true), (first.Node.Active, second.Node.Active));
        Steps(119);
        Assert.Equal((true, 0), (second.Node.Active, over));
        Steps(10);
        Assert.Equal((false, 1), (second.Node.Active, over));
    }

    [Fact]
    public void Every_view_of_a_player_hears_of_the_frame_until_it_leaves()
    {
        var frames = new Node("Frames", Root).Add<BasicInfoFrameSetting>(f =>
            (f.m_uisFrame, f.m_gobFrameEffect) = (new Node("Frame", Root).Add<Sprite>(), new Node("Effect", Root))
        );
        var now = Stage.Clock.UtcNow.ToLocalTime();
        Action<(string Sprite, bool HasEffect)> window = look => log.Add($"window {look}");
        Action<(string Sprite, bool HasEffect)> strip = look => log.Add($"strip {look}");
        frames.AddBasicInfoFrameData("ann", PlayerFrame.金, now.AddSeconds(0.5), true, now.AddMinutes(1), window);
        // The view is told while it is being added. Half a second of frame time already shows as
        // no sprite, while the effect has its full minute.
        Assert.Equal(["window (, True)"], log);
        frames.AddBasicInfoFrameData("ann", PlayerFrame.銀, now.AddMinutes(2), true, now.AddMinutes(1), strip);
        log.Clear();
        frames.RemoveFrameData("ann", window);
        // Removing a name that was never added must do no harm.
        frames.RemoveFrameData("bob", window);
        // The effect ends after 60 seconds and the frame after 120: at 30 both show, at 90 the
        // sprite alone, at 150 neither. At 151 nothing has changed, so nothing is told.
        foreach (var seconds in (int[])[30, 90, 150, 151])
            frames.UpdateServerTime(now.AddSeconds(seconds));
        Assert.Equal(["strip (bg_prize2, True)", "strip (bg_prize2, False)", "strip (, False)"], log);
    }

    private sealed class Exchange(Action<byte[]> send, List<string> log)
        : ActivityEndPacketParser(EActivity.MothersDay, send)
    {
        public override void ParseEventEndData(byte[] payload) => log.Add($"got {payload[3]}");
    }
}
