namespace Desktop;

/// <summary>The lobby as a new guest finds it, in the states that are worth a look.</summary>
internal sealed class LobbyPages : LookPages
{
    public override IEnumerable<LobbyPage> InLobby =>
        [
            new("lobby"),
            new("lobby/veteran") { Prepare = account => account.Level = 60 },
            new("lobby/open", _ => HallDemo.OpenAllGames()),
            new("lobby/downloads", _ => HallDemo.ShowDownloads()),
            new("lobby/event", _ => BarsDemo.ShowEvent()),
            new("lobby/winner", BarsDemo.MakeLeader),
            new("lobby/bubbles", _ => BarsDemo.ShowBubbles()),
            new("tournament", BarsDemo.EnterTournament),
            new("tournament/ranked", BarsDemo.ShowTournamentRank),
        ];
}
