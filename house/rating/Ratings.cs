namespace House;

/// <summary>
/// Keeps the stars that a player has given. He is never asked again, and until then once a day at most: a lucky evening
/// has many great wins.
/// </summary>
[LobbyFeature(0, (byte)EMainCommand.RateUs, 2)]
public sealed class Ratings : HouseService
{
    private const string Kept = "rating.stars";
    private const string Asked = "rating.asked";

    private bool hasWonGreatly;

    /// <summary>0 until he has rated.</summary>
    public static int StarsOf(Account account) => account.Recall<int>(Kept);

    /// <summary>The client wants to know after every round, and asks its player if that was a great win.</summary>
    public bool MayAsk()
    {
        var mayAsk = StarsOf(Account) == 0 && TimesToday(Asked) == 0;
        if (mayAsk && hasWonGreatly)
            CountToday(Asked);
        hasWonGreatly = false;
        return mayAsk;
    }

    public override void RoundSettled(SettledRound round) => hasWonGreatly |= round.IsBigWin;

    public override void Received(byte[] payload)
    {
        if (payload is [_, _, _, >= 1 and <= 5 and var stars, ..] && StarsOf(Account) == 0)
            Account.Keep<int>(Kept, stars);
    }
}
