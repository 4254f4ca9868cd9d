using Lobby;

namespace House;

/// <summary>Puts an <see cref="EventService"/> into the calendar; once for each event that is played by its rules.</summary>
/// <param name="name">What <c>./play --event</c> calls it.</param>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class TimedEventAttribute(EActivity id, string name) : Attribute
{
    public EActivity Id { get; } = id;

    public string Name { get; } = name;
}

/// <summary>
/// The rules of a timed event, for one player. While it runs, <see cref="HouseService.Received"/> gets its requests,
/// [0, 147, event, action, ...]; those of [0, 149, event, ...] come at any time.
/// </summary>
public abstract class EventService : HouseService
{
    /// <summary>None while it is another event's turn.</summary>
    public EventRun? Run { get; internal set; }

    /// <summary>A run that is over has left something which the player is to exchange.</summary>
    public virtual bool HasLeftovers => false;

    /// <summary>The player meets a new run: whatever the account keeps of it starts afresh.</summary>
    public abstract void Begin();

    /// <summary>The player's last run is over, perhaps since weeks: pays what he has won and not collected.</summary>
    public virtual void Finish(EventRun run) { }

    /// <summary>A round was played beside the event's collector.</summary>
    public virtual void Feed(SettledRound round) { }

    public sealed override void RoundSettled(SettledRound round)
    {
        if (Run != null && round.FeedsEvents)
            Feed(round);
    }
}
