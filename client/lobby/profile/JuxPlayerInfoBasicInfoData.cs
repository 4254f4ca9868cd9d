using Communication;
using Engine;
using Public;

namespace Lobby;

/// <summary>All that the player's window shows of somebody. The server sends it as a header and a body.</summary>
public sealed class JuxPlayerInfoBasicInfoData(bool isSelf) : FramedPlayerData
{
    public const int DEFAULT_COMPLETE_BADGE = 1001;

    public bool IsSelf => isSelf;

    public bool IsRobot { get; private set; }

    public int Bills { get; private set; }

    public long Coin { get; private set; }

    /// <summary>0 for a stranger, 1 for one who is invited, 2 for a friend.</summary>
    public byte FriendStatus { get; set; }

    public int UsingAchievementID { get; set; }

    public IReadOnlyList<int> LatestBadges { get; private set; } = [];

    /// <summary>Empty until the server has been asked for them.</summary>
    public IReadOnlyList<int> AchieveAchievementIDs { get; private set; } = [];

    public int TotalSpins { get; private set; }

    public long TotalWinnings { get; private set; }

    public long TheHighestWinning { get; private set; }

    public bool FBConnectSettingOpen { get; private set; }

    public bool CanChangePlayerName { get; set; }

    public List<JuxPlayerInfoAchievementRatioData> Progress { get; } = [];

    /// <summary>Achievements whose coins wait.</summary>
    public int CoinAchievementCount { get; set; }

    /// <summary>The ranking that <see cref="Rank"/> belongs to; 0 for none.</summary>
    public byte RankType { get; private set; }

    public int Rank { get; private set; }

    public void ReadHeader(封包解析 data, bool isInGame)
    {
        ReadNames(data.Get_String_含長度());
        (UserID, FBConnectSettingOpen) = (data.Get_String_含長度(), data.Get_Bool());
        UsingAchievementID = data.Get_int_4();
        CanChangePlayerName = data.Get_Bool() && !isInGame;
    }

    public void ReadBody(封包解析 data)
    {
        (Level, Bills, Coin) = (data.Get_int_3(), data.Get_int_4(), data.Get_Long(6));
        (ImageIndex, CountryIndex, FriendStatus) = (data.Get_Byte(), data.Get_Byte(), data.Get_Byte());
        (TotalSpins, TotalWinnings, TheHighestWinning) = (data.Get_int_4(), data.Get_Long(6), data.Get_Long(6));
        ReadFrame(data);
        LatestBadges = [.. Numbers(data.Get_String_含長度())];
        ReadProgress(data.Get_String_含長度().Split('\t'));
        (RankType, Rank) = (data.Get_Byte(), data.Get_int_2());
    }

    public void ReadAchieved(string ids) => AchieveAchievementIDs = [DEFAULT_COMPLETE_BADGE, .. Numbers(ids)];

    private static IEnumerable<int> Numbers(string text)
    {
        foreach (var part in text.Split('\t'))
            if (int.TryParse(part, out var number))
                yield return number;
    }

    private void ReadNames(string text)
    {
        if (text == "")
        {
            Log.Info("玩家名稱資料是空的");
            return;
        }
        var names = text.Split('\t');
        (QueryName, IsRobot) = (names[0], names[0].StartsWith(PlayerData.robotNameHead));
        (FacebookID, DisplayName) = (names.ElementAtOrDefault(1) ?? "", names.ElementAtOrDefault(2) ?? "");
        if (QueryName.Split('@') is not [_, var id, ..])
            return;
        FacebookID = id;
        if (IsRobot)
            DisplayName = id;
        else if (names.Length < 3)
            Log.Info("此FB玩家沒有FB名稱資料");
    }

    /// <summary>Triples of achievement, count and waiting coins; reading goes on behind a part that is no number.</summary>
    private void ReadProgress(string[] parts)
    {
        Progress.Clear();
        CoinAchievementCount = 0;
        for (var i = 0; i + 2 < parts.Length; i++)
        {
            if (
                !int.TryParse(parts[i], out var id)
                || !int.TryParse(parts[++i], out var count)
                || !long.TryParse(parts[++i], out var coins)
            )
                continue;
            if (AchievementMgr.getGameIDByAchievementID(id, out var game))
                Progress.Add(new(game, id, count, coins));
            else
                Log.Info("成就編號 : " + id + "本地資料找不到");
            if (coins > 0)
                CoinAchievementCount++;
        }
    }
}

/// <summary>How far a player is with an achievement.</summary>
/// <param name="g_lCoin">Coins that wait to be collected.</param>
public sealed record JuxPlayerInfoAchievementRatioData(
    int g_iGameID,
    int g_iAchievementID,
    int g_iNowCount,
    long g_lCoin
);
