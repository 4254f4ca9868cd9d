using Lobby;

namespace House;

/// <summary>The event that has no page or rules of its own: while it runs, the leaderboards pay double.</summary>
[TimedEvent(EActivity.ChristmasCompetition, "competition")]
internal sealed class Competition : EventService
{
    public override void Begin() { }

    public override void Received(byte[] payload) { }
}
