/*
 * Stands in for the server while the scene runs offline. On start it sends the game a machine
 * message with a plain deal, and afterwards Sample turns the chosen title into the bytes of a
 * result. These pass through the same reading code as real messages. The column of buttons also
 * replays wins, takes a result without playing it, and logs how a result is counted.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game61;

/// <summary>While the scene runs by itself: picks the sample that a spin brings, shows a win again, and logs how it is counted.</summary>
public sealed class TestPanel : Component, IOfflineSource
{
    private const int Bet = 1000;

    /// <summary>
    /// The title is what the panel shows; the deal is the name under which the croupier looks up
    /// what to draw.
    /// </summary>
    private static readonly (string Title, string Deal)[] toolBarTitles =
    [
        ("Normal", "good win"),
        ("三神Wild", "thrown wilds"),
        ("預報未進", "two dice"),
        ("Bonus", "bonus game"),
        ("FreeGame", "free games"),
        ("SuperWild", "super wilds"),
        ("全贏", "all features"),
        ("TEST", "two features"),
    ];

    /// <summary>
    /// An index into toolBarTitles, which Sample reads at each spin, so a change counts from the
    /// next spin on.
    /// </summary>
    private int m_iTest;
    private bool isOpen;

    /// <summary>Set by the scene.</summary>
    public Game61Main Game { get; set; } = null!;

    private GameView View => (GameView)Game.View;

    /// <summary>The same for a title every time.</summary>
    public byte[] Sample() => Messages.Protocol.WriteResult(0, Draw(toolBarTitles[m_iTest].Deal));

    protected override void OnStart()
    {
        // The reels need symbols before the first spin, so the cells of a plain deal are written
        // as a message and read back by the game.
        Game.gameInitialData(Messages.WriteMachine(Messages.ReadSpin(Draw("plain").Rounds[0].Cells)));
        GuiColumn.On(Node, nameof(Game61), DrawPanel, width: 280);
    }

    private static Spin Draw(string deal) => new Croupier().Draw(new(Rules.Game), Bet, deal);

    private void DrawPanel(GuiColumn gui)
    {
        gui.Button(isOpen ? "Close UI" : "Open UI", () => isOpen = !isOpen);
        gui.Button("Reset", View.ClearBoards);
        gui.Button("Play Again", View.PlayAgain);
        if (!isOpen)
            return;
        // The toggles act as one choice: switching another on moves the index, while switching the
        // chosen one off changes nothing.
        foreach (var (index, (title, _)) in toolBarTitles.Index())
            if (gui.Toggle(title, index == m_iTest))
                m_iTest = index;
        gui.Label("Play:" + toolBarTitles[m_iTest].Title);
        View.m_BarMachine.m_eStopRollStauts = gui.Choice("Stop", View.m_BarMachine.m_eStopRollStauts);
        View.Sounds.IsSilent = gui.Toggle("Silent", View.Sounds.IsSilent);
        gui.Button("Roll dice", () => Log.Info(string.Join(',', CDiceGame.getRandom())));
        // What follows replaces the result or starts a spin, and so is offered only while the
        // panel is idle.
        if (!Game.Panel.IsGameIdle())
            return;
        // Takes a good win whatever title is chosen above.
        gui.Button(nameof(Game.TestPlay), () => Game.TestPlay(Messages.Protocol.WriteResult(0, Draw("good win"))));
        if (Game.Result is not { } result)
            return;
        gui.Button(nameof(TestResult), () => Run(TestResult(result)));
        gui.Button("Log", () => LogCount(result));
    }

    /// <summary>Shows the boards and the win without a spin, and spins a second later.</summary>
    private IEnumerator TestResult(CGameData result)
    {
        View.ClearBoards();
        View.m_BarMachine.InitSlotIcon(result.m_NormalData.Icons);
        Game.Panel.ScoreValue = result.m_lWinMoney;
        yield return Wait.Frames(30);
        // Asked again, because a spin may have started during the wait, and the same button would
        // then stop it.
        if (Game.Panel.IsGameIdle())
            Game.Panel.TestClickPlayOrStopButton();
    }

    private static void LogCount(CGameData result)
    {
        // Only the cells of the first board are passed on.
        CGameData.Test(result.m_NormalData.Icons[..Rules.BoardCells]);
        foreach (
            var spin in (NormalGameData[])[result.m_NormalData, .. result.m_listFreeGames, .. result.m_listSWGames]
        )
            spin.TestLineLog();
        result.m_BonusData?.TestLog();
    }
}
