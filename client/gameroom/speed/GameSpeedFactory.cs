using Engine;

namespace Jux;

/// <summary>Makes a game's speed table. The games tell it of theirs at start.</summary>
public class GameSpeedFactory
{
    private static readonly Dictionary<int, Func<IGameSpeed>> Tables = [];

    public static void Register<T>(int gameNumber)
        where T : IGameSpeed, new() => Tables[gameNumber] = static () => new T();

    /// <summary>A new table at each call; none for a game without one.</summary>
    public virtual IGameSpeed? getGameSpeed(int gameNumber, EGameSpeedMode mode)
    {
        if (!Tables.TryGetValue(gameNumber, out var create))
        {
            Log.Error($"遊戲館{gameNumber}尚未放在GameSpeedFactory裡或是沒有製作");
            return null;
        }
        var table = create();
        table.SettingSpeedMode(mode);
        return table;
    }
}
