namespace Lobby;

/// <summary>The jackpot of each game, for a hall that would show them.</summary>
public sealed class GameJackpotMgr
{
    private readonly Dictionary<int, int> m_dicJackpotScore = [];

    public void UpdateJackpotData(int game, int value) => m_dicJackpotScore[game] = value;

    public int getJackpotScore(int game) => m_dicJackpotScore.GetValueOrDefault(game);
}
