/*
 * Reads and writes the lobby's own balance, coins or bills as iCoinType selects, and keeps no
 * copy; an unknown kind reads 0 and ignores writes.
 */
using Lobby;

namespace Jux;

/// <summary>The money of a table that says itself which kind it takes.</summary>
public sealed class GameCoinManager
{
    public int iCoinType { private get; set; }

    /// <summary>
    /// Without a lobby this is null: Money then reads 0 and a set amount is dropped.
    /// </summary>
    private static BasicInfo? Bar => XMain.instance?.lobby?.basicInfo;

    public long Money
    {
        get =>
            iCoinType switch
            {
                XMain.Coins => Bar?.getCoins() ?? 0,
                XMain.Bills => Bar?.getBills() ?? 0,
                _ => 0,
            };
        set
        {
            if (iCoinType == XMain.Coins)
                Bar?.setCoins(value);
            else if (iCoinType == XMain.Bills)
                Bar?.setBills(value);
        }
    }
}
