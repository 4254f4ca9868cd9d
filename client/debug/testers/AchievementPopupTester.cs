/*
 * Builds achievement packets by hand and gives them straight to the lobby's popup manager when a
 * key goes down, so that its own parsing and display run as for received bytes.
 */
using Communication;
using Engine;

namespace Lobby;

/// <summary>For trying the popups: Z shows the player's own flaunt, X a completion.</summary>
public sealed class AchievementPopupTester : Component
{
    private const int Game = 237;

    /// <summary>
    /// Looked up anew at each use; without a running XMain and its lobby it throws.
    /// </summary>
    private static AchievementPopupMgr Popups => XMain.instance!.lobby!.m_AchievementPopupMgr!;

    public static void ShowFlaunt()
    {
        var news = new 封包解析();
        news.Add_Bytes([0, 15, 18]);
        news.Add_String_含長度(BasicInfo.FBID);
        news.Add_String_含長度(BasicInfo.playerName);
        // Has to fit into one byte, so Game may not exceed 255.
        news.Add_Byte(Game);
        news.Add_int_4(Game * 1000 + 5);
        news.Add_Byte(BasicInfo.ImageIndex);
        Popups.RcvSelfCompletedAchievementPacket(news.ToByteArray());
    }

    /// <summary>
    /// The number is 237001, too large for two bytes.
    /// </summary>
    public static void ShowCompletion() =>
        Popups.RcvPlayerCompletedAchievementPacket([0, 15, 24, .. 封包解析.數值轉byte_3(Game * 1000 + 1)]);

    protected override void OnUpdate()
    {
        if (Input.GetKeyDown(Key.Z))
            ShowFlaunt();
        if (Input.GetKeyDown(Key.X))
            ShowCompletion();
    }
}
