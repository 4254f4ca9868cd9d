namespace House;

/// <summary>
/// The service that a player is on from the login to the logout. It hands each payload to the features that answer it, and
/// tells everybody of midnight.
/// </summary>
internal sealed class MissionService(IEnumerable<LobbyFeature> lobby) : HouseService
{
    private readonly List<(LobbyFeature Kind, HouseService Service)> features = [];
    private DateOnly day;

    public override void Joined()
    {
        Send(0, 3, 1); // the client has held back all its requests until now
        day = Today;
        features.AddRange(lobby.Select(feature => (feature, feature.Create())));
        features.ForEach(feature => feature.Service.Sit(Seat));
        features.ForEach(feature => Contain(feature.Service.Joined));
    }

    public override void Received(byte[] payload)
    {
        foreach (var (_, service) in features.FindAll(feature => feature.Kind.Answers(payload)))
            Contain(() => service.Received(payload));
    }

    public override void Left() => features.ForEach(feature => Contain(feature.Service.Left));

    public override void Tick()
    {
        if (day != Today)
        {
            day = Today;
            Seat.Session.TellAll(service => service.NewDay());
        }
        features.ForEach(feature => Contain(feature.Service.Tick));
    }
}
