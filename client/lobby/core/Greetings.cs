namespace Lobby;

/// <summary>What greets the player each time he stands in the hall, in this order: the keys of <see cref="Lobby.g_lobbyReadyServerEventMgr"/>.</summary>
public static class Greetings
{
    /// <summary>Asks whether there are seven envelopes.</summary>
    public const int AskForEnvelopes = 2;
    public const int DailyBonus = 3;
    public const int Ranking = 4;
    public const int Envelopes = 5;

    /// <summary>Every feature that wants to asks for its state: <see cref="Lobby.g_dOnCheck"/>.</summary>
    public const int Checks = 6;
    public const int NewPlayerTutorial = 7;
    public const int OldPlayerTutorial = 8;

    /// <summary>A pig that was bought and must be broken.</summary>
    public const int BoughtPig = 9;
    public const int Banners = 10;
    public const int FullPig = 11;

    /// <summary>The hints of <see cref="Lobby.g_dOnStartHintEvent"/>, and a survey.</summary>
    public const int Hints = 12;
    public const int NewCards = 13;
}
