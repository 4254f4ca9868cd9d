/// <summary>The steps of a new player's tutorial, as the server numbers them.</summary>
public enum NewPlayerStep : byte
{
    Finished,
    Default,
    Greet,
    Spin,
    Compliment,
    Level_Introduction,
    Leave_Game,
    Collect,
    Collect2,
    Bottom_Bar_Mission,
    Mission,
    Mission2,
    TapGameMission,
    GameMission,
    Mission_Award,
    Close_Mission,
    Open_PlayerInfo,
    TapAchievement,
    End,
}
