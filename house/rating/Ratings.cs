namespace House;

/// <summary>Keeps the stars that a player has given. He is never asked again.</summary>
[LobbyFeature(0, (byte)EMainCommand.RateUs, 2)]
public sealed class Ratings : HouseService
{
    private const string Kept = "rating.stars";

    /// <summary>0 until he has rated.</summary>
    public static int StarsOf(Account account) => account.Recall<int>(Kept);

    public override void Received(byte[] payload)
    {
        if (payload is [_, _, _, >= 1 and <= 5 and var stars, ..] && StarsOf(Account) == 0)
            Account.Keep<int>(Kept, stars);
    }
}
