using Engine;

namespace Lobby;

/// <summary>Who is logged in, as the player bar shows it.</summary>
public sealed class BasicInfo : Component
{
    /// <summary>The player's identifier; empty before the login data has arrived.</summary>
    public static string UserID { get; private set; } = "";

    public static string playerName { get; private set; } = "";

    public static int Level { get; private set; }

    public Label Name { get; set; } = null!;

    public Label Coins { get; set; } = null!;

    public void Set(string userID, string name, int level, long coins)
    {
        (UserID, playerName, Level) = (userID, name, level);
        Name.Text = name;
        Coins.Text = Utility.ZibUtility.GetNumberWithComma(coins);
    }

    public void Release() => (UserID, playerName) = ("", "");
}
