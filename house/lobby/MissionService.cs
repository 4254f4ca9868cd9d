namespace House;

/// <summary>
/// The service that a player is on from the login to the logout. It hands each payload to the feature that its first two
/// bytes name.
/// </summary>
internal sealed class MissionService(IReadOnlyList<LobbyFeature> lobby) : HouseService
{
    private readonly List<HouseService> features = [];
    private readonly Dictionary<int, HouseService> byCommand = [];

    public override void Joined()
    {
        Send(0, 3, 1); // the client has held back all its requests until now
        foreach (var (create, commands) in lobby)
        {
            var feature = create();
            feature.Sit(Seat);
            features.Add(feature);
            foreach (var command in commands)
                byCommand[command] = feature;
        }
        features.ForEach(feature => Contain(feature.Joined));
    }

    public override void Received(byte[] payload)
    {
        if (payload.Length >= 2)
            byCommand.GetValueOrDefault(payload[0] << 8 | payload[1])?.Received(payload);
    }

    public override void Left() => features.ForEach(feature => Contain(feature.Left));

    public override void Tick() => features.ForEach(feature => Contain(feature.Tick));
}
