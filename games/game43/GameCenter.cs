/*
 * Ties the server's packets to the two panels of the baccarat scene and keeps the stage, which
 * tells where the player is. OnStart gives each command its handler, and Takes decides which
 * commands are let through. A table list leads to GameTable, a successful login to GameInside, a
 * logout back to GameTable, and Exit to GameLogin. Packets about bets and rounds go straight to
 * gamePanel, so both panels must be set before OnStart runs.
 */
using Engine;
using Games.Kit;
using Public;
using Utility;
using static Game43.EBaccaratCommand;

namespace Game43;

/// <summary>The root of the scene: shows the list of tables or the table, and plays the sounds.</summary>
public sealed class GameCenter() : TableRoot(43)
{
    public enum Stage
    {
        GameTable,
        GameInside,
        GameLogin,
    }

    /// <summary>The table runs by itself, without the program around it.</summary>
    public static bool m_bOfflineMode => XMain.instance == null;

    public Stage stage { get; private set; } = Stage.GameLogin;

    public TablePanel tablePanel { get; set; } = null!;

    public GamePanel gamePanel { get; set; } = null!;

    protected override int LowestBet => (int)Area.BetUnit;

    public static void playOnceSound(string name) => AudioPlayer._instance?.PlaySound(getAudioClip(name));

    public static void playBGSound() => AudioPlayer._instance?.PlayMusic(getAudioClip("backgroung"), true);

    public static void ShowMessage(int text, params object[] values) =>
        UIMsgBox.Show(EMessageType.NORMAL, string.Format(ZibUtility.GetSystemMsg(text), values));

    /// <summary>He stays seated until the server answers.</summary>
    public void onClickLeaveGame() => Send(LogoutTable, gamePanel.seats.playerCode);

    /// <summary>A screen that has fallen too far behind hears no more of the rounds.</summary>
    protected override bool Takes(byte command)
    {
        // These commands pass at every stage, even when the panel is totally delayed; the checks
        // below concern only the rest.
        if (command is <= LogoutSinglePlayerNotKeep or Exit)
            return true;
        // In the list no table is open, so news of a round has nowhere to show. GameLogin is not
        // turned away here and goes on to the check for delay.
        if (stage == Stage.GameTable)
            return false;
        if (gamePanel.isTotallyDelay)
            Log.Error("要彈掉");
        return !gamePanel.isTotallyDelay;
    }

    protected override void OnStart()
    {
        Hear(TableList, recvTableList);
        Hear(LoginTableFailed, recvLoginTableFailed);
        Hear(LoginTableSuccess, recvLoginTableSuccess);
        Hear(LogoutTableSuccess, _ => recvLogoutTableSuccess());
        Hear(LoginSinglePlayer, packet => ChangeCount(packet, 1));
        Hear(LogoutSinglePlayerNotKeep, packet => ChangeCount(packet, -1));
        Hear(Exit, _ => stage = Stage.GameLogin);
        // From here on the handlers bind to the object that gamePanel holds now; a panel set later
        // would not hear these commands.
        Hear(BetStatus, gamePanel.recvBetStatus);
        Hear(BetStatusSelf, gamePanel.recvBetStatusSelf);
        Hear(BetFailed, _ => gamePanel.recvBetFailed());
        Hear(ForceUpdate, gamePanel.recvForceUpdate);
        Hear(InitBet, gamePanel.recvInitBet);
        Hear(PlayerIn, gamePanel.recvPlayerIn);
        Hear(PlayerOut, gamePanel.recvPlayerOut);
        Hear(NormalStep, gamePanel.recvNormalStep);
        Hear(RoadsEnterGame, gamePanel.recvRoadsEnterGame);
        Hear(RoadsInGame, gamePanel.recvRoadsInGame);
        Hear(CountDown, gamePanel.recvCountDown);
        base.OnStart();
        Show(table: m_bOfflineMode);
        if (m_bOfflineMode)
            gamePanel.initTest();
    }

    protected override void OnDestroyed()
    {
        gamePanel.controller.StopAuto();
        stopAllSound();
        base.OnDestroyed();
    }

    private static Sound? getAudioClip(string name) => AssetMgr.Instance.Bundles.FindSound(Art.Bundle, name);

    private static void stopAllSound()
    {
        AudioPlayer._instance?.StopMusic();
        AudioPlayer._instance?.StopAllSound();
    }

    private void Show(bool table) => (gamePanel.Node.Active, tablePanel.Node.Active) = (table, !table);

    private void BackTable()
    {
        // Exit changes the stage but does not cancel this back event, so the stage is checked
        // before a logout is sent.
        if (stage == Stage.GameInside)
            onClickLeaveGame();
    }

    private void recvTableList(byte[] packet)
    {
        stage = Stage.GameTable;
        Show(table: false);
        // The first byte is skipped, then each byte is a table: its top bit marks a fixed type,
        // the other seven hold the number. So 0x85 gives fixedType true and number 5. Bytes beyond
        // maxTable are ignored.
        foreach (var (index, table) in packet.Skip(1).Take(TablePanel.maxTable).Index())
            tablePanel.addTable(index, fixedType: table >= 0x80, number: table & 0x7f);
        OnListArrived();
    }

    private void ChangeCount(byte[] packet, int change)
    {
        // The table comes high byte first and counts from 1, the panel's index from 0: bytes 0 and
        // 3 mean index 2. A shorter packet, or an index without a table, changes nothing.
        if (packet is [_, var high, var low, ..] && tablePanel[(high << 8 | low) - 1] is { } table)
            table.number += change;
    }

    private void recvLoginTableFailed(byte[] packet)
    {
        Show(table: false);
        // The number of a system message, high byte first, then UTF-16 text that is put behind it.
        // A packet too short for the number only brings back the list.
        if (packet is [_, var high, var low, .. var text])
            UIMsgBox.Show(
                EMessageType.NORMAL,
                ZibUtility.GetSystemMsg(high << 8 | low) + TextTool.safeGetUTF16String(text, 0, text.Length)
            );
    }

    private void recvLoginTableSuccess(byte[] packet)
    {
        BackgroundMusicPlayer._instance?.Pause();
        Show(table: true);
        gamePanel.init(packet);
        stage = Stage.GameInside;
        // Cancelled again in recvLogoutTableSuccess; the two must stay a pair.
        AddBackEvent(BackTable);
    }

    private void recvLogoutTableSuccess()
    {
        BackgroundMusicPlayer._instance?.PrepareNextMusic();
        stage = Stage.GameTable;
        ScreenMgr.CancelScreenEvent(BackTable);
        gamePanel.Leave();
        Show(table: false);
        stopAllSound();
    }
}
