/// <summary>What the client insists on getting from the asset server.</summary>
public static class RequiredAssets
{
    /// <summary>
    /// The server keeps one set of files a platform, and every desktop takes this one. The file of that name tells which
    /// bundles need others.
    /// </summary>
    public const string Platform = "Android";

    /// <summary>
    /// Without these there is no lobby. The album, the journey and the tournament come along: they are small, and the player
    /// would be asked for each.
    /// </summary>
    public static readonly IReadOnlyList<string> m_listAssetNames =
    [
        "Lobby",
        "LobbyPanel",
        "LobbySideFrame",
        "JuxFont",
        "PublicSound",
        "PublicTexture",
        "GameLogo",
        "GameControlPanelWidget",
        "GameControlPanelCanvas",
        "DailyBonus",
        "JuxAchievement",
        "NoJuxAchievement",
        "ScrollLogo",
        "ShopPanel",
        "PanelSetting",
        "PanelAbout",
        "JuxPlayerInfo",
        "PlayerImage",
        "PlayerCountry",
        "Card",
        "ToGameLoadingGroup",
        "JuxRank",
        "Mission",
        "Inbox",
        "FriendPanel",
        "CollectionBook",
        "GameQuest",
        "Game251",
    ];

    /// <summary>Offered after the tutorial.</summary>
    public static readonly IReadOnlyList<string> m_listAnotherAssetNames = ["CollectionBook"];
}
