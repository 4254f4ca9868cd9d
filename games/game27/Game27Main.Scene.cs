/*
 * Builds the table's nodes in numbered layers and fills the fields that the round and the bets
 * work with. Create makes the hidden node, sets the root and calls Build, which places the felt,
 * rim, bar, dealer and windows. The order inside Build matters, since later pieces take labels and
 * nodes from earlier ones. The figures on the rim and the boxes on the bar are laid out by small
 * local helpers that share one set of measures.
 */
using Engine;
using Games.Kit;
using Public;

namespace Game27;

/// <summary>How the table is put together.</summary>
public sealed partial class Game27Main
{
    private const float FeltX = 130;
    private const float FeltY = 9;

    /// <summary>The middle of the table's far rim, which carries the figures.</summary>
    private const float RimY = 272;

    /// <summary>The dealer stands here, beside the table, and what he calls above him.</summary>
    private const float DealerX = -506;

    /// <summary>
    /// This and the other null fields are filled by Create and Build before anyone can sit down, so
    /// the code elsewhere does not test them.
    /// </summary>
    private Game27 m_Root = null!;
    private CountDown m_CountDown = null!;
    private Message m_Message = null!;
    private Dealer m_Dealer = null!;
    private Leopard leopard = null!;
    private ScoreMgr m_CScoreMgr = null!;
    private Label m_txtSelfTotalBet = null!;
    private Label m_txtTotalBet2 = null!;
    private Label m_txtTotalBet = null!;
    private Label m_txtLeopard = null!;
    private Label m_txtTotalPlayer = null!;
    private Label m_txtMachineNo = null!;
    private Sprite[] m_sprHistoryResults = [];
    private Button m_btnContinue = null!;
    private Button m_btnConfirm = null!;
    private Button m_btnCancel = null!;
    private LightAndShadeAni m_aniBtnConfirm = null!;
    private BetCostRatioPanel m_BetCostRatioPanel = null!;
    private Popup m_helpObj = null!;

    public BetArea m_BetArea { get; private set; } = null!;

    public Node betValueUpHint { get; private set; } = null!;

    public ResultList m_ResultList { get; private set; } = null!;

    public PlayerList m_PlayerList { get; private set; } = null!;

    /// <summary>Hidden until the player sits down.</summary>
    public static Game27Main Create(Game27 root)
    {
        var node = new Node("Main", root.Node) { Active = false };
        // The root is set as the component is added, and so before Build and any handler needs it.
        var main = node.Add<Game27Main>(it => it.m_Root = root);
        main.Build();
        return main;
    }

    private void Build()
    {
        // the dealer stands where an event's collector would hang; both bars leave a gap for it
        Node.Add<Lobby.TakenCorner>();
        var behind = SlotScene.AddLayer(Node, "Behind", 1);
        // rises from behind the bar, in front of his counter
        var sale = SlotScene.AddLayer(Node, "Sale", 2).AddNode("Rim", DealerX, -284);
        sale.LocalScale = new(0.84f, 0.84f, 1);
        m_BetCostRatioPanel = DiscountScene.BuildBehindRim<BetCostRatioPanel>(sale, 0);
        var felt = SlotScene.AddLayer(Node, "Felt", 3).AddNode("Table", FeltX, FeltY);
        felt.AddSprite("frame", atlas: Scene.Art);
        // The rim hangs on the felt's layer, not on the felt, and lies 22 to the right of it, at x
        // 152.
        BuildRim(felt.Parent!.AddNode("Rim", FeltX + 22));
        foreach (var side in (int[])[-1, 1])
        {
            // seen where the window is higher than usual
            behind.AddSprite("leg", FeltX + side * 400, -336, atlas: Scene.Art);
            // The four lamps of a side stand 78 apart, at y 150, 72, -6 and -84, on the left edge
            // at x -496 or on the right at 496.
            Sprite[] lamps =
            [
                .. Enumerable.Range(0, 4).Select(i => felt.AddLight("glow", side * 496, 150 - 78 * i, 84)),
            ];
            // Each side gets a chaser of its own, running over its four lamps.
            felt.Add<BetAreaLight>(chaser => chaser.m_sprLights = lamps).play();
        }

        var bar = Scene.AddBar(SlotScene.AddLayer(Node, "Bar", 5));
        // Must come before the bet area, which is given the score label that BuildBar creates.
        BuildBar(bar);
        var front = SlotScene.AddLayer(Node, "Front", 12);
        m_BetArea = new(this, felt, front, m_CScoreMgr.m_txtScore.Node);
        // The label belongs to the chip panel; it is kept here so that RefreshBets can write it
        // together with the bar's total.
        m_txtTotalBet2 = m_BetArea.m_MyBetArea.TotalLabel;
        m_Dealer = Dealer.Create(front, behind, DealerX);
        m_CountDown = new(behind, DealerX + 92, RimY - 10);
        leopard = Leopard.Create(front);
        m_Message = Message.Create(front, DealerX, RimY - 8);
        // The node of the ribbon is kept, so switching it also switches the label hung on it.
        betValueUpHint = front.AddSprite("ribbon", -380, -256, 300, 48, Scene.Art).Node;
        betValueUpHint.AddLabel("最高押注提高了！", 0, 2, 22, TextStyle.Gold);
        betValueUpHint.Active = false;
        (m_ResultList, m_PlayerList, m_helpObj) = (new(Node), new(Node), Game27HelpBetArea.Build(Node));
    }

    private void BuildRim(Node rim)
    {
        m_txtMachineNo = AddFigure("桌號", -514, -436, 44);
        m_txtTotalBet = AddFigure("總押注", -392, -257, 104);
        m_txtLeopard = AddFigure("豹子未開局數", -180, -24, 50);
        AddField("上局", 172, 338);
        // Three dice from 277.5 in steps of 33.5 would end at 344.5, just past the field's right
        // edge at 338 unless the dice are placed from their middle.
        m_sprHistoryResults = DiceSprites.Add(rim, 277.5f, RimY, 30, 33.5f);
        m_txtTotalPlayer = AddFigure("玩家", 368, 440, 50);

        void AddField(string caption, int left, int right)
        {
            // The sprite is placed by its middle: from 172 to 338 it stands at 255 and is 166
            // wide.
            rim.AddSprite("field", (left + right) / 2, RimY, right - left, 46, Scene.Art);
            rim.AddLabel(caption, left + 15, RimY, 18, TextStyle.Outlined, align: Align.Left);
        }

        Label AddFigure(string caption, int left, int x, int width)
        {
            // The field ends 12 beyond the number. The table number at -436, 44 wide, ends at
            // -414, so its field runs from -514 to -402 and leaves 10 before the next one at -392.
            AddField(caption, left, x + width / 2 + 12);
            return rim.AddLabel("0", x, RimY, 22, TextStyle.Gold, width);
        }
    }

    private void BuildBar(Node bar)
    {
        // The windows are passed as functions because Build creates them after the bar; passing
        // their values here would hand over null.
        AddWindowButton("btnInfo", "sign_info", "ui", -592, () => m_helpObj);
        AddWindowButton("btnHistory", "sign_history", Scene.Art, -522, () => m_ResultList.Window);
        AddWindowButton("btnPlayerList", "sign_players", Scene.Art, -452, () => m_PlayerList.Window);
        m_txtSelfTotalBet = Scene.AddAmountBox(bar, "我的押注", -316, 190);
        // The score label is set while the component is added, so it is there when Init is called
        // and when Build reads it.
        m_CScoreMgr = bar.Add<ScoreMgr>(score => score.m_txtScore = Scene.AddAmountBox(bar, "贏分", -108, 214));
        // The two signals carry the end of a round: the flash ends in onFlashScoreEnd, which
        // starts the run that ends in onRunScoreEnd. Both are connected before Init receives them.
        Signal runEnd = new(),
            flashEnd = new();
        runEnd.Add(onRunScoreEnd);
        flashEnd.Add(onFlashScoreEnd);
        m_CScoreMgr.Init(offline: false, runEnd, flashEnd, new());
        m_btnCancel = Scene.AddButton(bar, "btnCancel", "bu2_", 84, onCancelClick);
        m_btnContinue = Scene.AddButton(bar, "btnContinue", "bu3_", 244, onContinueClick);
        m_btnConfirm = Scene.AddButton(bar, "btnConfirm", "bu1_", 546, onConfirmClick);
        // Sits on the button's own node; RefreshBets starts and stops it.
        m_aniBtnConfirm = m_btnConfirm.Node.Add<LightAndShadeAni>();

        void AddWindowButton(string name, string sign, string atlas, float x, Func<Popup> window)
        {
            var button = bar.AddButton("round", "", x, -2, 80, 80, Scene.Art);
            button.Node.Name = name;
            button.Node.AddSprite(sign, 0, 1, 38, 38, atlas);
            // The window is looked up at each click, by which time Build has finished.
            button.Click.Add(() => window().Open());
        }
    }
}
