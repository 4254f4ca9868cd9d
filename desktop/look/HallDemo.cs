/*
 * Makes the hall show its whole list of games by writing the local version records and then
 * handing the lobby a packet that enables them. ShowDownloads builds on this and puts the first
 * five logos into the downloading and waiting states.
 */
using Communication;
using Lobby;
using Utility;

namespace Desktop;

/// <summary>Shows the hall as if every game had been built, with games in every state.</summary>
internal static class HallDemo
{
    private static readonly int[] NotDownloaded = [8, 233];

    public static void OpenAllGames()
    {
        var games = ZibUtility.GameStreetMgr!.GetShowOnLobbyGameNumber();
        // Gives one line per game with at least two digits: 8 becomes "game08,1" and 233 becomes
        // "game233,1".
        ZibUtility.InitSceneVer(string.Concat(games.Select(game => $"game{game:00},1\n")));
        // Games left out here get no saved checksum, so they stand in the hall as not yet
        // downloaded.
        foreach (var game in games.Except(NotDownloaded))
            ZibUtility.SaveCRC32($"game{game:00}");
        var list = new 封包解析();
        list.Add_Bytes([0, (byte)EMainCommand.EnabledGames]);
        // The count precedes the numbers and has to match how many follow, each written as two
        // bytes.
        list.Add_int_3(games.Length);
        foreach (var game in games)
            list.Add_UShort_2((ushort)game);
        var payload = list.ToByteArray();
        GameSelectHandler.RecvPacket(ref payload);
    }

    /// <summary>Also shows downloads under way.</summary>
    public static void ShowDownloads()
    {
        OpenAllGames();
        var logos = Engine.Scenes.Current.GetBelow<StanderdGameLogoItem>().ToArray();
        // At least five logos must exist, or the index fails. The first four show 0.04, 0.34, 0.64
        // and 0.94 of their download; the fifth waits and gets no progress.
        for (var i = 0; i < 5; i++)
        {
            var data = GameSelectHandler.GetGameLogoDataWithIndex(logos[i].m_iDataIndex)!;
            data.g_eState = i == 4 ? GameLogoData.State.Wait : GameLogoData.State.Download;
            logos[i].SetData(data);
            if (i < 4)
                logos[i].SetDownloadProgress(i * 0.3f + 0.04f);
        }
    }
}
