using Communication;

namespace House;

/// <summary>Tells the game hall what there is to win, and when the tournament opens.</summary>
internal sealed class TournamentNews(Tournament tournament) : HouseService
{
    private const byte Command = 105;

    private DateTime told;

    public override void Joined()
    {
        var prizes = new 封包解析();
        prizes.Add_Bytes([0, Command, 0]);
        for (var place = 0; place < Tournament.Places; place++)
            prizes.Add_ULong_6(Tournament.PoolOf(place));
        Send(prizes);
    }

    /// <summary>During the break it tells of the next one.</summary>
    public override void Tick()
    {
        var opens = tournament.Round.Start;
        if (opens == told)
            return;
        told = opens;
        var opening = new 封包解析();
        opening.Add_Bytes([0, Command, 1]);
        opening.Add_DateTime(opens.ToLocalTime());
        Send(opening);
    }

    public override void Received(byte[] payload) { }
}
