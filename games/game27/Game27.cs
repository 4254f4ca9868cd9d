/*
 * Switches between the list of tables and one table, and hands the server's packets to whichever
 * needs them. OnCreated binds each command to a handler. A successful login shows the table and
 * makes the back key send a leave request; the player returns when the list packet arrives while
 * m_bClickBackInGame is set. Refusals go back to the list through ShowList, which also frees the
 * back key.
 */
using System.Text;
using Engine;
using Games.Kit;
using Lobby;
using Public;
using Utility;
using static Game27.EDiceCommand;

namespace Game27;

/// <summary>The root of the dice game: takes the player from the list of tables to a table and back.</summary>
public sealed class Game27() : TableRoot(Scene.Game)
{
    private const int TableRefusedText = 685;

    /// <summary>This refusal leaves the player where he is.</summary>
    private const int StayingText = 326;

    /// <summary>In the order of <see cref="ESound"/>: the theme's, or else the shell's.</summary>
    private static readonly string[] SoundNames =
    [
        "chip",
        "chips",
        "click",
        "hand_win",
        "hand_lose",
        "clock",
        "bell",
        "dice_roll",
        "open",
        "close",
        "dice_shake",
        "leopard",
    ];

    /// <summary>
    /// The values are indexes into SoundNames, so a sound must be added or moved in both at the
    /// same place.
    /// </summary>
    public enum ESound
    {
        Chip1,
        Chip2,
        Button,
        EndWin,
        EndLose,
        Clock,
        Bell,
        Dice,
        OpenInfo,
        CloseInfo,
        Shake,
        Leopard,
    }

    public TablePanel m_TablePanel { get; set; } = null!;

    public Game27Main m_Main { get; set; } = null!;

    /// <summary>He has asked to leave the table, and the list has not come yet.</summary>
    public bool m_bClickBackInGame { get; private set; }

    /// <summary>The shell's sounds may still be on their way when a player hurries to a table.</summary>
    public static void playSound(ESound sound)
    {
        if (Find(SoundNames[(int)sound]) is { } clip)
            AudioPlayer._instance?.PlaySound(clip);
    }

    public static void stopSound(ESound sound) => AudioPlayer._instance?.StopSound(Find(SoundNames[(int)sound]));

    public static void Tell(int text, params object[] values) =>
        UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(text, values));

    /// <summary>
    /// The table stays on the screen until the server sends the list; the flag tells
    /// recvTablePlayerNumber that this list is the answer.
    /// </summary>
    public void sendLeaveGame()
    {
        m_bClickBackInGame = true;
        Send(Messages.Of(LeaveTable));
    }

    protected override void OnCreated()
    {
        // m_Main must be set before this runs, because its handlers are bound to the instance
        // here. m_TablePanel is first read when a packet comes.
        base.OnCreated();
        Hear(LoginMachineFailed, recvLoginMachineFailed);
        Hear(LoginTableSuccess, recvLoginTableSuccess);
        Hear(LoginTableFailed, recvLoginTableFailed);
        Hear(FinalMoney, packet => BasicInfo.Money = Messages.Body(packet).Number(6));
        Hear(TablePlayerNumber, recvTablePlayerNumber);
        // Byte 1 follows the command and names the table whose count changes; a packet without it
        // counts for table 0.
        Hear(TableListPlayerOut, packet => m_TablePanel.ChangeCount(packet.ElementAtOrDefault(1), -1));
        Hear(TableListPlayerIn, packet => m_TablePanel.ChangeCount(packet.ElementAtOrDefault(1), 1));
        Hear(OtherPlayerBet, m_Main.recvOtherPlayerBet);
        Hear(BetFail, m_Main.recvBetFail);
        Hear(BetSuccess, m_Main.recvBetSuccess);
        Hear(EDiceCommand.CountDown, m_Main.recvCountDown);
        Hear(ReadyOpen, m_Main.recvReadyOpen);
        Hear(Result, m_Main.recvResult);
        Hear(PlayerIn, m_Main.recvPlayerInTable);
        Hear(PlayerOut, m_Main.recvPlayerOutTable);
    }

    /// <summary>
    /// Three names come from the shared ui bundle, the others from the game's own art. The result
    /// may be null, which playSound passes over in silence.
    /// </summary>
    private static Sound? Find(string name) =>
        AssetMgr.Instance.Bundles.FindSound(name is "click" or "open" or "close" ? "ui" : Scene.Art, name);

    private void Hear(EDiceCommand command, Action<byte[]> handler) => Hear((byte)command, handler);

    private void recvLoginTableSuccess(byte[] packet)
    {
        BackgroundMusicPlayer._instance?.Pause();
        AudioPlayer._instance?.PlayMusic(Find("music"));
        // A leave request from an earlier visit must not make the next list packet close this
        // table.
        m_bClickBackInGame = false;
        (m_TablePanel.Node.Active, m_Main.Node.Active) = (false, true);
        AddBackEvent(sendLeaveGame);
        m_Main.enterGame(packet);
    }

    private void recvLoginTableFailed(byte[] packet)
    {
        Tell(TableRefusedText);
        ShowList();
    }

    private void recvLoginMachineFailed(byte[] packet)
    {
        // The number takes the two bytes after the command.
        var id = (int)Messages.Body(packet).Number(2);
        m_TablePanel.IsWaiting = false;
        // ShowList also ends the waiting, so the line above matters for the refusal that keeps the
        // player where he is.
        if (id != StayingText)
            ShowList();
        // Command and number fill bytes 0 to 2, so the server's own UTF-16 text starts at byte 3;
        // it may be empty.
        var more = Encoding.Unicode.GetString([.. packet.Skip(3)]);
        UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(id) + more);
    }

    private void recvTablePlayerNumber(byte[] packet)
    {
        // The list also comes when no table is being left; music and screen change just when it
        // answers a leave request.
        if (m_bClickBackInGame)
        {
            BackgroundMusicPlayer._instance?.PrepareNextMusic();
            AudioPlayer._instance?.ClearAudios();
            (m_bClickBackInGame, m_Main.bExitGame) = (false, false);
            ShowList();
        }
        m_TablePanel.recvTablePlayerNumber(packet);
        OnListArrived();
        // A player on his way to the bank leaves the game as soon as the list has come.
        if (XMain.instance?.lobby?.basicInfo is { gotoBank: true })
            ExitGame();
    }

    private void ShowList()
    {
        // when the table was left without the back key, that key must leave the game next
        ScreenMgr.CancelScreenEvent(sendLeaveGame);
        BasicInfo.BackEnabled = true;
        (m_TablePanel.Node.Active, m_Main.Node.Active) = (true, false);
        m_TablePanel.IsWaiting = false;
    }
}
