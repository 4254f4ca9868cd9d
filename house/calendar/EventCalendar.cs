using System.Reflection;
using Engine;
using Lobby;

namespace House;

/// <summary>Which timed event runs on which day. One runs at a time; they take turns, as far as they are built.</summary>
public sealed class EventCalendar
{
    /// <summary>
    /// Two that share their rules never follow each other. The list begins so that the Christmas presents come at
    /// Christmas: a year is fourteen rounds and a day. What it lacks comes last.
    /// </summary>
    private static readonly EActivity[] Order =
    [
        EActivity.LuckyEaster,
        EActivity.ChristmasCompetition,
        EActivity.SnakeLadder,
        EActivity.LuckyIrish,
        EActivity.CandyLand,
        EActivity.MothersDay,
        EActivity.Bingo,
        EActivity.Christmas,
        EActivity.GameQuest,
        EActivity.CandyLandHalloween,
        EActivity.DragonGatePoker,
        EActivity.NationalDay,
        EActivity.CandyLandLaborDay,
    ];

    private static readonly (TimedEventAttribute Event, Type Rules)[] Built =
    [
        .. from type in Implementations.Of<EventService>()
        from timed in type.GetCustomAttributes<TimedEventAttribute>()
        select (timed, type),
    ];

    private readonly List<(EActivity[] Events, Func<EventService> Create)> rules = [];
    private volatile EActivity[] turns = [];

    /// <summary>No event runs until the calendar is told to run one, or all.</summary>
    internal EventCalendar()
    {
        foreach (var events in Built.GroupBy(built => built.Rules, built => built.Event.Id))
            Add(() => Implementations.Create<EventService>(events.Key), [.. events]);
    }

    /// <summary>The events that the house is built with.</summary>
    public static IReadOnlyDictionary<string, EActivity> Names { get; } =
        Built.ToDictionary(built => built.Event.Name, built => built.Event.Id);

    /// <summary>A developer's client may switch the event for all. Never so in <c>./play</c>.</summary>
    public bool TakesRequests { get; set; }

    internal IEnumerable<(EActivity[] Events, Func<EventService> Create)> Rules => rules;

    /// <summary>Adds the rules of these events, ahead of any that they have.</summary>
    public void Add(Func<EventService> create, params EActivity[] events) => rules.Insert(0, (events, create));

    /// <summary>From now on these take turns, as far as they have rules; a single one runs again and again.</summary>
    public void Run(params EActivity[] events) =>
        turns = [.. events.Where(id => rules.Exists(known => known.Events.Contains(id)))];

    public void RunAll() => Run([.. Order, .. Names.Values.Except(Order)]);

    public EventRun? On(DateOnly day)
    {
        var (number, events) = (EventRun.NumberOn(day), turns);
        return events.Length == 0 ? null : new(events[number % events.Length], number);
    }
}
