namespace House;

/// <summary>Tells the house's time. Clients ask every few seconds, and miss the house when no answer comes.</summary>
[LobbyFeature(0, (byte)EMainCommand.ServerTime)]
internal sealed class ServerClock : HouseService
{
    private const int FirstYear = 1911;

    public override void Received(byte[] payload)
    {
        var now = Clock.UtcNow.ToLocalTime();
        Send(
            0,
            99,
            (byte)(now.Year - FirstYear),
            (byte)now.Month,
            (byte)now.Day,
            (byte)now.Hour,
            (byte)now.Minute,
            (byte)now.Second
        );
    }
}
