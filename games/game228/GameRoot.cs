namespace Game228;

/// <summary>Has its own words for a wrong count.</summary>
public sealed class GameRoot : Games.CoinMeter.GameRoot
{
    protected override string DescribeWrongCount(long server, long client) =>
        $"Game228: Score Calculating Error - Client: {client} / Server: {server}, Difference: {client - server}";
}
