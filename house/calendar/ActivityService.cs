/*
 * Keeps one player's set of event rules in step with the calendar. Joining creates the rules and
 * turns to the run that is due; after that, each request and each tick first compares the calendar
 * with the current run and switches if they differ. The account remembers the last run, so one
 * that ended while the player was away is finished when he joins again. Requests then go to the
 * rules that own the event id in the payload.
 */
using Communication;
using Lobby;

namespace House;

/// <summary>Tells which timed event runs, begins and finishes the player's runs, and hands each event its requests.</summary>
internal sealed class ActivityService(EventCalendar calendar) : HouseService
{
    private const string LastRun = "event.run";
    private const byte Status = 145;
    private const byte Request = 147;
    private const byte Ended = 149;

    private readonly List<(EActivity[] Ids, EventService Rules)> events = [];
    private EventRun? run;

    public override void Joined()
    {
        Send(0, 3);
        events.AddRange(calendar.Rules.Select(known => (known.Events, known.Create())));
        events.ForEach(known => known.Rules.Sit(Seat));
        // Comes after Sit, as it may call Finish and Begin, and before the rules' own Joined,
        // which thus finds Run set.
        TurnTo(calendar.On(CalendarDay));
        events.ForEach(known => Contain(known.Rules.Joined));
    }

    public override void Received(byte[] payload)
    {
        FollowCalendar();
        switch (payload)
        {
            case [0, Status, 1, ..]:
                TellStatus(isNews: false);
                break;
            // This changes only the calendar; the switch itself follows with the next request or
            // tick.
            case [0, (byte)EActivityCommand.TestChangeActivity, var id] when calendar.TakesRequests:
                calendar.Run((EActivity)id);
                break;
            // a late request of the event before must not be taken for one of this
            case [0, Request, var id, ..] when RulesOf((EActivity)id) is { Run: not null } rules:
                rules.Received(payload);
                break;
            case [0, Ended, 0, ..]:
                var ended = events
                    .Where(known => known.Rules.HasLeftovers)
                    .Select(known => (byte)known.Ids[0])
                    .ToArray();
                Send([0, Ended, 0, (byte)ended.Length, .. ended]);
                break;
            // Needs no current run, unlike the requests above, so leftovers of a past event can
            // still be exchanged.
            case [0, Ended, var id, ..]:
                RulesOf((EActivity)id)?.Received(payload);
                break;
        }
    }

    public override void Tick()
    {
        FollowCalendar();
        RulesOf(run?.Event)?.Tick();
    }

    public override void Left() => events.ForEach(known => Contain(known.Rules.Left));

    /// <summary>
    /// When nothing matches, as for a null id, Find returns the default tuple, whose Rules is null;
    /// callers have to allow for that.
    /// </summary>
    private EventService? RulesOf(EActivity? id) => events.Find(known => known.Ids.Any(own => own == id)).Rules;

    /// <summary>The client's countdown asks nothing when it runs out.</summary>
    private void FollowCalendar()
    {
        // Runs compare by event and number, so the same event two days later counts as a different
        // run.
        var due = calendar.On(CalendarDay);
        if (due == run)
            return;
        // a client makes a new parser only for another event, so the same one has to end in between
        if (due?.Event == run?.Event)
        {
            TurnTo(null);
            TellStatus(isNews: false);
        }
        TurnTo(due);
        TellStatus(isNews: true);
    }

    private void TurnTo(EventRun? due)
    {
        run = due;
        events.ForEach(known => known.Rules.Run = null);
        // The old run is read before it is overwritten, and the new one is kept before Finish, so
        // that the old one is not recalled and paid again.
        var last = Account.Recall<EventRun>(LastRun);
        Account.Keep(LastRun, due);
        if (last != null && last != due)
            Contain(() => RulesOf(last.Event)?.Finish(last));
        if (RulesOf(due?.Event) is not { } rules)
            return;
        rules.Run = due;
        // A player who comes back during the same run skips Begin, which would wipe his progress.
        if (last != due)
            Contain(rules.Begin);
    }

    private void TellStatus(bool isNews)
    {
        var status = new 封包解析();
        status.Add_Bytes([0, Status, 1, (byte)(run?.Event ?? EActivity.ComingSoon)]);
        status.Add_DateTime(Clock.UtcNow.ToLocalTime());
        status.Add_DateTime((run?.End ?? Clock.UtcNow).ToLocalTime());
        status.Add_Bool(isNews);
        Send(status);
    }
}
