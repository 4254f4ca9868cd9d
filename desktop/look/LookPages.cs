using House;

namespace Desktop;

/// <summary>Scenes for <c>./look</c>. Deriving is all it takes to have them found.</summary>
internal abstract class LookPages
{
    /// <summary>Those that show something in the real lobby, with the real house behind it.</summary>
    public virtual IEnumerable<LobbyPage> InLobby => [];

    /// <summary>Registers those that stand by themselves.</summary>
    public virtual void RegisterScenes() { }
}

/// <param name="Show">Runs when a new guest stands in the hall.</param>
internal sealed record LobbyPage(string Name, Action<RealGame>? Show = null)
{
    /// <summary>Makes of the new account what the scene needs, before the client hears of it.</summary>
    public Action<Account>? Prepare { get; init; }

    /// <summary>The daily bonus and the banners greet the guest; otherwise they are left out.</summary>
    public bool MeetsOffers { get; init; }

    /// <summary>The name of the event that runs; otherwise none does.</summary>
    public string? Event { get; init; }
}
