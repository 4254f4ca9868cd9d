/*
 * Lays out the journey's page once and refills it for each stage. Build makes the root, its
 * GameQuestMgr and the scene, and ties them together. GameQuestMgr then calls Show for a stage's
 * data, ShowStageClear after its last game and ShowNextStageWindow once the reward is paid.
 * Presses go the other way, to the handlers of GameQuestMgr, which looks at IsBusy before it
 * starts or leaves anything.
 */
using Engine;

namespace Lobby.GameQuest;

/// <summary>What the journey's page shows round its railway: the stage, its reward and its time, and the two windows.</summary>
public sealed class GameQuestScene
{
    public const string Art = "gamequest";

    /// <summary>Above the bars, below the windows.</summary>
    private const int Depth = 106;

    private readonly Node m_View;
    private readonly Label stageName;
    private readonly Amount m_lbClearCoin;
    private readonly GameQuestTimeTick m_gameQuestTimeTick;
    private readonly Popup m_StageClear;
    private readonly Amount m_lbStageClearCoin;
    private readonly Popup m_NextStage;
    private readonly Label nextStageName;

    private GameQuestScene(Node root, GameQuestMgr page)
    {
        m_View = root.AddNode("View");
        // Stays hidden until Show has data, so no empty page is seen during the wait.
        m_View.Active = false;
        Railway = Railway.Build(m_View, page.OnClickToGame);
        var top = m_View.AddEdge("Top", top: 0);
        top.AddSprite("title", 0, -58, atlas: Art);
        stageName = top.AddSprite("panel_title", 0, -128, 280, 60).Node.AddLabel("", 0, 5, 26, TextStyle.Title);
        var prize = m_View
            .AddEdge("Prize", left: 0, top: 0)
            .AddSprite("board", 190, -62, 310, 96, GameQuestBarMgr.Art)
            .Node;
        prize.AddReward("prize_chest", -124, 4, 112);
        prize.AddLabel("全程大獎", 40, 20, 20, TextStyle.Outlined);
        m_lbClearCoin = new(prize, 40, -14, 28, 200);
        var right = m_View.AddEdge("Right", right: 0, top: 0);
        m_gameQuestTimeTick = GameQuestTimeTick.Build(right.AddSprite("panel_dark", -210, -54, 210, 58).Node);
        right.AddRoundButton("red", "close", -54, -54, 72, page.OnClickCloseBtn).Node.Name = "CloseQuest";
        // Almost fully transparent: the animation stays visible while the hit area catches the
        // presses.
        m_ttBlackMask = m_View.AddCover("Busy", "#00000001").Node;
        m_ttBlackMask.Add<HitArea>();
        m_ttBlackMask.Active = false;

        m_StageClear = root.AddPopup("抵達終點！", 720, 560, Tone.Red);
        // The player cannot close this window; it goes when ShowNextStageWindow is called after
        // the reward has been paid.
        m_StageClear.Closable = false;
        m_StageClear.Body.AddReward("prize_chest", 0, 80, 260);
        m_lbStageClearCoin = new(m_StageClear.Body.AddNode("Prize", 0, -96).SpringingUp(0.5f), 0, 0, 56, 560);
        m_CollectBtn = m_StageClear.Body.AddTextButton("green", "領取大獎", 0, -190, page.OnClickCollectBtn, 280);
        m_StageClear.Node.AddConfetti();

        m_NextStage = root.AddPopup("幹得好！", 720, 500, Tone.Blue);
        m_NextStage.Body.AddReward("engine", 0, 66, 200, Art);
        nextStageName = m_NextStage.Body.AddLabel("", 0, -72, 34, TextStyle.Gold, 600);
        m_NextStage.Body.AddTextButton("orange", "上車", 0, -160, m_NextStage.Close, 250);
    }

    public Railway Railway { get; }

    /// <summary>Takes all clicks while something is being shown.</summary>
    public Node m_ttBlackMask { get; }

    public Button m_CollectBtn { get; }

    /// <summary>
    /// The stage's window counts as well, since its reward is still open after the mask has gone:
    /// back is refused and initGame starts nothing new until it closes.
    /// </summary>
    public bool IsBusy => m_ttBlackMask.Active || m_StageClear.IsOpen;

    public static Node Build()
    {
        var root = new Node("GameQuest");
        root.Add<Panel>(panel => panel.Depth = Depth);
        // Scene and page need each other: the page exists first, so the scene's buttons can be
        // bound to its handlers, and it gets its View during its own set-up.
        var page = root.Add<GameQuestMgr>(page => page.View = new(root, page));
        // Back goes through OnBack, which refuses while the page is busy; Close ends the page
        // directly.
        root.Add<Overlay>(overlay =>
            (overlay.Back, overlay.Close, overlay.IgnoresLock) = (page.OnBack, page.OnClickCloseBtn, false)
        );
        return root;
    }

    public void Show(GameQuestDataSet stage)
    {
        m_View.Active = true;
        stageName.Text = $"第 {stage.Stage} 段旅程";
        // One total feeds both the prize board and the window at the end, so the two cannot
        // differ.
        m_lbClearCoin.Value = m_lbStageClearCoin.Value = stage.TotalReward;
        m_gameQuestTimeTick.init(AActivityPacketParse.NowTime, stage.EndTime);
        Railway.Show(stage);
    }

    public void ShowStageClear()
    {
        // A press on it in an earlier stage left it switched off; without this the next stage's
        // reward could not be collected.
        m_CollectBtn.Interactable = true;
        m_StageClear.Open();
    }

    public void ShowNextStageWindow(GameQuestDataSet stage)
    {
        // Closed first because initGame asks IsBusy right after this call, and an open window
        // would hold back the new stage.
        m_StageClear.Close();
        nextStageName.Text = $"第 {stage.Stage} 段旅程即將發車！";
        m_NextStage.Open();
    }
}
