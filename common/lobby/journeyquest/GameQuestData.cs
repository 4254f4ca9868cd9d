namespace Lobby.GameQuest;

/// <summary>What a mission counts.</summary>
public enum EMissionType
{
    Win,
    Spin,
    WinMoney,
    Bet,
    GetSpecial,
    SpecialWin,
    BigWin,
    GetUnique,
    UniqueWin,
}

public enum EMissionStatus
{
    Lock,
    Doing,
    Completed,
}

public sealed record MissionData(int iMissionNumber, EMissionType eMissionType, string sMissionContent)
{
    public long lMissionTarget { get; set; }

    public long lMissionCurrent { get; set; }

    /// <summary>In whole numbers, so that it is 100 only when the target is reached.</summary>
    public int lMissionProgressPercent =>
        lMissionTarget == 0
            ? Math.Sign(lMissionCurrent) * 100
            : (int)Math.Min(100, lMissionCurrent * 100 / lMissionTarget);

    public bool bComplete => lMissionProgressPercent == 100;
}

/// <summary>One station of a stage: a game, its three missions and their reward.</summary>
public sealed record GameQuestData(
    int iGameID,
    MissionData[] MissionDatas,
    long lGameClearCoin,
    int ExtraSpin,
    bool IsBigReward
)
{
    /// <summary>The reward was asked for after an advert.</summary>
    public bool IsDoubleReward { get; set; }

    public int iGameQuestProgress => MissionDatas.Sum(mission => mission.lMissionProgressPercent) / MissionDatas.Length;

    public bool IsComplete => iGameQuestProgress == 100;
}

/// <summary>One stage, and how far the server says the player has come in it.</summary>
public sealed record GameQuestDataSet(GameQuestData[] gameQuestDatas, long TotalReward)
{
    public int Stage { get; set; }

    /// <summary>The current game.</summary>
    public int GameID { get; set; }

    public DateTime EndTime { get; set; }

    public bool IsAllClear { get; set; }

    /// <summary>The current game's reward was taken.</summary>
    public bool IsGetReward { get; set; }

    /// <summary>The place of the current game; beyond the last when the stage doesn't have it.</summary>
    public int Station => gameQuestDatas.TakeWhile(game => game.iGameID != GameID).Count();

    public GameQuestData? NowGameQuestData => gameQuestDatas.ElementAtOrDefault(Station);

    public IEnumerable<MissionData> Missions => gameQuestDatas.SelectMany(game => game.MissionDatas);

    /// <summary>0 after the last.</summary>
    public int GetNextGameID() => gameQuestDatas.ElementAtOrDefault(Station + 1)?.iGameID ?? 0;

    public EMissionStatus StatusOf(int station) =>
        station < Station || gameQuestDatas[station].IsComplete ? EMissionStatus.Completed
        : station == Station ? EMissionStatus.Doing
        : EMissionStatus.Lock;

    public override string ToString() =>
        string.Join(
            '\n',
            [
                $"Stage_{Stage}",
                $"clear reward_{TotalReward}",
                $"current gameID_{GameID}",
                .. gameQuestDatas.SelectMany(LinesOf),
                $"end Time_{EndTime}",
            ]
        );

    private static string[] LinesOf(GameQuestData game) =>
        [
            $"GameID_{game.iGameID}",
            $"mission length_{game.MissionDatas.Length}",
            $"mission reward_{game.lGameClearCoin}",
            $"mission extra spin reward_{game.ExtraSpin}",
            $"Is big reward_{game.IsBigReward}",
            .. game.MissionDatas.Select(mission =>
                $"missionID_{mission.iMissionNumber},missionType_{mission.eMissionType},"
                + $"mission Content_{mission.sMissionContent},mission target_{mission.lMissionTarget}"
            ),
        ];

    public void Reset()
    {
        foreach (var mission in Missions)
            mission.lMissionCurrent = 0;
        foreach (var game in gameQuestDatas)
            game.IsDoubleReward = false;
    }
}
