/*
 * Takes in the PlayerDetail packets, keeps the player's own record and owns the window's life.
 * Attach registers RcvPacket, which picks the handler by the packet's third byte. An own header or
 * a full answer about another player opens the window; the other answers about oneself change the
 * own record and redraw the window if it shows that record. Badge, picture and country are written
 * into the record on sending, whereas a new name waits for the server's consent. Closing destroys
 * the window and calls those who wait for it.
 */
using Communication;
using Engine;
using Public;
using Utility;

namespace Lobby;

/// <summary>Reads what the server tells of players, opens the window on it, and sends what the player changes there.</summary>
public sealed class JuxPlayerInfoPacketParse : LobbyFeature
{
    private const int DEFAULT_ACHIEVEMENT_GAME_NUMNER = 3;
    private const string FIRST_SPIN_AFTER_TUTORIAL = "QV_FirstSpin";
    private const int NotFoundText = 299;
    private const int NameRefusedText = 25128;
    private const LoadingMgr.ELoadingType Waiting = LoadingMgr.ELoadingType.WAIT_FOR_SERVER;

    /// <summary>Kept apart from the others: the server sends its body also while their page is open.</summary>
    private readonly JuxPlayerInfoBasicInfoData own = new(isSelf: true);
    private Lobby lobby = null!;
    /// <summary>
    /// Null while there is no window, and also while it is still being downloaded.
    /// </summary>
    private JuxPlayerInfo? m_juxPlayerInfo;
    /// <summary>
    /// Kept from sending to answer, because the answer says only yes or no.
    /// </summary>
    private string wantedName = "";

    /// <summary>
    /// The third byte of a packet in both directions. Achieved and Name stand for a request as well
    /// as for its answer.
    /// </summary>
    private enum Kind : byte
    {
        Other = 13,
        OwnHeader = 16,
        OwnBody = 17,
        Flaunt = 18,
        Badge = 21,
        Achieved = 22,
        Name = 23,
        Completed = 24,
        Country = 29,
        Image = 30,
    }

    /// <summary>Told once when the window has closed, and emptied then.</summary>
    public Signal g_dOnClosePlayInfo { get; } = new();

    public int GetCoinAchievementCount => own.CoinAchievementCount;

    private static XMain Root => XMain.instance!;

    public override void Register() => Template.Register(nameof(JuxPlayerInfo), JuxPlayerInfo.Build);

    public override void Attach(Lobby lobby)
    {
        this.lobby = lobby;
        lobby.Hear(EMainCommand.PlayerDetail, RcvPacket);
    }

    public void ShowEditProfile() => m_juxPlayerInfo?.OpenEditProfile();

    public void UpdateFBBindingBtnEnable() => m_juxPlayerInfo?.updateFBBindingBtnEnable();

    public void OnSendBadgeSetting(int id)
    {
        own.UsingAchievementID = id;
        Send(Kind.Badge, 封包解析.數值轉byte_4(id));
        lobby.basicInfo?.AchievementID = id;
        UpdateOwnDisplay();
    }

    public void OnRequireAchieveData()
    {
        // Taken down again in RcvPacket when the Achieved answer arrives.
        Root.loadingMgr.addLoadingEvent(Waiting, hideBackground: true, showProgress: false);
        Send(Kind.Achieved);
    }

    public void OnSendChangeUserName(string name)
    {
        wantedName = name;
        Root.loadingMgr.addLoadingEvent(Waiting, hideBackground: false, showProgress: false);
        // Unicode means UTF-16 with the low byte first: "Al" goes out as 65, 0, 108, 0.
        Send(Kind.Name, System.Text.Encoding.Unicode.GetBytes(name));
    }

    public void OnSendChangeUserImage(byte image)
    {
        Send(Kind.Image, image);
        // The profile page compares with BasicInfo while the panel draws from the own record, so
        // both have to change together.
        BasicInfo.ImageIndex = own.ImageIndex = image;
        lobby.basicInfo?.UpdateSelfPhoto();
        UpdateOwnDisplay();
    }

    public void OnSendChangeUserCountry(byte country)
    {
        Send(Kind.Country, country);
        BasicInfo.CountryIndex = own.CountryIndex = country;
        UpdateOwnDisplay();
    }

    /// <summary>
    /// The data follows three leading bytes; a request such as Achieved consists of these alone.
    /// </summary>
    private static void Send(Kind kind, params byte[] data) =>
        Root.send([0, (byte)EMainCommand.PlayerDetail, (byte)kind, .. data]);

    private bool RcvPacket(ref byte[] payload)
    {
        var data = new 封包解析(payload, 3);
        // A payload of fewer than three bytes counts as kind 0, which no case handles. Kinds
        // without a case are passed over, and the result is still true.
        switch ((Kind)payload.ElementAtOrDefault(2))
        {
            case Kind.Other:
                Recv13Packet(data);
                break;
            case Kind.OwnHeader:
                own.ReadHeader(data, Root.IsInGame);
                // The header alone opens the window. Until the body comes, the figures are those
                // of an earlier body or the defaults; Recv17Packet then redraws.
                OpenPlayerInfoView(own);
                break;
            case Kind.OwnBody:
                Recv17Packet(data);
                break;
            case Kind.Achieved:
                own.ReadAchieved(data.Get_String());
                Root.loadingMgr.EndWaitForServer();
                UpdateOwnDisplay();
                break;
            case Kind.Name:
                Recv23Packet(data.Get_Bool());
                break;
            case Kind.Flaunt:
                lobby.m_AchievementPopupMgr?.RcvSelfCompletedAchievementPacket(payload);
                break;
            case Kind.Completed:
                lobby.m_AchievementPopupMgr?.RcvPlayerCompletedAchievementPacket(payload);
                break;
        }
        return true;
    }

    private void Recv13Packet(封包解析 data)
    {
        // With nothing behind the kind there is nobody to show: the wait ends and a message
        // appears instead of the window.
        if (!data.HasNextByte)
        {
            Root.ConnectionInterrupter.StopConnect();
            UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(NotFoundText));
            return;
        }
        // A new record for each answer, so another player's data can't mix with the own record.
        var other = new JuxPlayerInfoBasicInfoData(isSelf: false);
        other.ReadHeader(data, Root.IsInGame);
        other.ReadBody(data);
        OpenPlayerInfoView(other);
    }

    private void Recv17Packet(封包解析 data)
    {
        own.ReadBody(data);
        (BasicInfo.ImageIndex, BasicInfo.CountryIndex) = (own.ImageIndex, own.CountryIndex);
        if (own.TotalSpins == 2)
            LogEventMgr.instance?.AttributionSendEvent(FIRST_SPIN_AFTER_TUTORIAL);
        lobby.basicInfo?.SetCanGetAchievementCount(own.CoinAchievementCount);
        UpdateOwnDisplay();
        lobby.m_AchievementPopupMgr?.SetFirstInLobby(own.CoinAchievementCount);
    }

    /// <summary>
    /// Consent puts the wanted name into both BasicInfo and the own record and withdraws the right
    /// to change it again. A refusal leaves all three as they were and shows a message.
    /// </summary>
    private void Recv23Packet(bool isAccepted)
    {
        Root.loadingMgr.EndWaitForServer();
        if (isAccepted)
            (BasicInfo.playerName, own.DisplayName, own.CanChangePlayerName) = (wantedName, wantedName, false);
        else
            UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(NameRefusedText));
        UpdateOwnDisplay();
    }

    private void OpenPlayerInfoView(JuxPlayerInfoBasicInfoData player)
    {
        // An answer that comes after the time-out opens nothing.
        if (Root.ConnectionInterrupter.HasTimeOut)
            return;
        Root.ConnectionInterrupter.StopConnect();
        // Picks the game that the achievements jump to. In a game the own window takes the running
        // one; otherwise it takes the first entry with waiting coins: game 5 with 0 and game 8
        // with 200 give 8. With none waiting, or for another player, it is 3.
        var waiting = player.IsSelf ? player.Progress.FirstOrDefault(one => one.g_lCoin > 0) : null;
        var focus =
            player.IsSelf && Root.IsInGame ? Root.GameID : waiting?.g_iGameID ?? DEFAULT_ACHIEVEMENT_GAME_NUMNER;
        if (m_juxPlayerInfo != null)
        {
            m_juxPlayerInfo.Show(player, focus);
            return;
        }
        lobby.g_Creator.DownloadJuxPlayerInfo(window =>
        {
            m_juxPlayerInfo = window.Need<JuxPlayerInfo>();
            // Hooked once for each window, since a window that already exists returns above.
            window.Need<Popup>().Closed.Add(OnClickCloseToDestroy);
            m_juxPlayerInfo.Show(player, focus);
        });
    }

    private void UpdateOwnDisplay()
    {
        // Leaves a window alone that shows somebody else, and does nothing while there is none.
        if (m_juxPlayerInfo?.Player == own)
            m_juxPlayerInfo.Redraw();
    }

    private void OnClickCloseToDestroy()
    {
        m_juxPlayerInfo?.Node.Destroy();
        // Emptied before the listeners are called, so that one who opens the window again gets a
        // new one and not the destroyed one.
        m_juxPlayerInfo = null;
        g_dOnClosePlayInfo.Call();
        g_dOnClosePlayInfo.Clear();
    }
}
