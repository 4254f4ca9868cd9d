namespace Desktop;

/// <summary>The lobby as a new guest finds it, in the states that are worth a look.</summary>
internal static class LobbyPages
{
    private static readonly Dictionary<string, Action<RealGame>> Pages = new()
    {
        ["lobby"] = _ => { },
        ["lobby/open"] = _ => HallDemo.OpenAllGames(),
        ["lobby/downloads"] = _ => HallDemo.ShowDownloads(),
        ["lobby/level-up"] = game => game.Player.GainExperience(game.Player.ExperienceOfLevel * 3 / 2),
        ["lobby/event"] = _ => BarsDemo.ShowEvent(),
        ["lobby/winner"] = BarsDemo.MakeLeader,
        ["lobby/bubbles"] = _ => BarsDemo.ShowBubbles(),
        ["lobby/tournament"] = _ => BarsDemo.ShowTournament(),
    };

    public static IEnumerable<string> Names => Pages.Keys;

    public static Action<RealGame>? Find(string name) => Pages.GetValueOrDefault(name);
}
