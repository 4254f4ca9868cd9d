namespace House;

/// <summary>
/// Clients ask after every round whether they should ask their player for a rating. By that the game
/// learns that its round has been seen to the end.
/// </summary>
[LobbyFeature(0, Command)]
internal sealed class RoundEnds : HouseService
{
    private const byte Command = (byte)EMainCommand.RateUs;

    /// <summary>A round is settled that the client is still showing.</summary>
    public bool IsRoundUnseen { get; private set; }

    public override void RoundSettled(SettledRound round) => IsRoundUnseen = Seat.Session.IsInGame;

    /// <summary>The player has left the game: what he has not seen of its round, he won't see.</summary>
    public void Forget() => IsRoundUnseen = false;

    public override void Received(byte[] payload)
    {
        if (payload is not [_, _, 1, ..])
            return;
        IsRoundUnseen = false;
        Find<GameService>()?.RoundShown();
        // now, since in auto play the next round begins at once, and the news would wait for its end, too
        Find<PlayerNews>()?.Tick();
        Send(0, Command, Find<Ratings>()?.MayAsk() == true ? (byte)0 : (byte)1);
    }
}
