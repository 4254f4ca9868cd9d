/*
 * Builds the table screen and holds the objects that the rest of the class works with. Create
 * makes an inactive layer and calls Build, which lays out the scenery through BuildTable, then the
 * betting area, the controls, the dealer and the show, and the bottom bar through BuildBar. The
 * order matters in two ways: later siblings stand in front of earlier ones, and some objects take
 * what earlier ones have made. ShowRoads and the switches of the side sheets keep the road board
 * and a sheet from being open together.
 */
using Engine;
using Games.Kit;
using Public;

namespace Game43;

/// <summary>What the table screen is made of.</summary>
public sealed partial class GamePanel
{
    private GameCenter center = null!;
    private ScoreMgr m_CScoreMgr = null!;
    private BetCostRatioPanel m_BetCostRatioPanel = null!;
    private GameHelpWidget m_helpObj = null!;
    private PokerStop pokerStop = null!;
    private SwitchPosition[] btnInfos = [];
    private Sprite tableType = null!;
    private Label tableNumber = null!;
    private Label PlayerCount = null!;

    public Dealer dealer { get; private set; } = null!;

    public Voices voices { get; private set; } = null!;

    public AddCardInfo addCardInfo { get; private set; } = null!;

    public FlowControl flowControl { get; private set; } = null!;

    public Hints hints { get; private set; } = null!;

    public Upshot upshot { get; private set; } = null!;

    public SumPanel sumPanel { get; private set; } = null!;

    public BetArea betArea { get; private set; } = null!;

    public Controller controller { get; private set; } = null!;

    public OtherPlayerChipMag otherPlayerChipMag { get; private set; } = null!;

    public RoadPanel roadPanel { get; private set; } = null!;

    public EarnPanel earnPanel { get; private set; } = null!;

    public PlayerLists lists { get; private set; } = null!;

    public static GamePanel Create(Node root, GameCenter center)
    {
        var node = SlotScene.AddLayer(root, "Game", 1);
        node.Active = false;
        return node.Add<GamePanel>(panel =>
        {
            panel.center = center;
            panel.Build();
        });
    }

    private void Build()
    {
        // Added before the table, so that the open tails which Upshot puts here stand behind it.
        var garden = Node.AddNode("Garden");
        var (croupier, felt) = BuildTable();
        var cards = Node.AddNode("Cards");
        var arms = Node.AddNode("Arms");
        var show = Node.AddNode("Show");
        var front = SlotScene.AddLayer(Node, "Front", SlotPanelScene.Depth);
        var bar = front.AddArt("bar_bottom", 0, -304, 1280, SlotPanelScene.Height);
        bar.AnchorTo(null, left: 0, right: 0, bottom: 0);

        // Comes before OtherPlayerChipMag, which takes Fields from it. The controller likewise
        // comes before BuildBar, which needs its m_txtScore.
        betArea = BetArea.Create(this, felt, bar.Node, front);
        controller = new(this, bar.Node, felt);
        otherPlayerChipMag = felt.AddNode("Others").Add<OtherPlayerChipMag>(it => it.targetPos = betArea.Fields);
        // Setting Coup writes to both hands of this dealer, so no round may be read before it
        // exists.
        dealer = cards.Add<Dealer>(it =>
        {
            (it.player, it.banker) = (new(cards, Side.Player), new(cards, Side.Banker));
            (it.Figure, it.PlaySound) = (DealerFigure.Create(croupier, arms), GameCenter.playOnceSound);
        });
        flowControl = FlowControl.Create(this, show);
        (hints, voices, addCardInfo) = (new(show), new(show), new(front));
        (upshot, sumPanel) = (new(show, garden, croupier), new(show));
        BuildBar(bar.Node);

        var edge = front.AddEdge("Sheets", right: 0);
        (lists, earnPanel) = (new(edge), new(edge));
        // Finds the switches below edge, so lists and earnPanel have to be built into it first.
        // The Opening action looks up roadPanel when a sheet opens, not now.
        btnInfos = [.. edge.GetBelow<SwitchPosition>()];
        Array.ForEach(btnInfos, toggle => toggle.Opening = () => roadPanel.IsShown = false);
    }

    private (Node Croupier, Node Felt) BuildTable()
    {
        foreach (var side in (int[])[-1, 1])
        {
            Node.AddArt("candles", side * 300, 176, 104, 104);
            Node.AddLight("glow", side * 300, 212, 130, "#ffb84a90").Breathing(0.6f, 0.9f);
        }
        // the banner rises behind the rim: over the bar it would hide a bet
        var sale = Node.AddNode("Sale", -310, 100);
        sale.LocalScale = new(0.74f, 0.74f, 1);
        m_BetCostRatioPanel = DiscountScene.BuildBehindRim<BetCostRatioPanel>(sale, 0);
        // Reaches just the widgets that exist by now, so it has to follow the building of the
        // banner.
        foreach (var widget in sale.GetBelow<Widget>())
            widget.Depth = 0;
        Node.AddArt("table", 0, -116);
        var (croupier, felt) = (Node.AddNode("Croupier"), Node.AddNode("Felt"));
        felt.AddArt("title", 448, 52, 130, 27);
        // The picture is a start value: ShowTable picks title1 or title2 once the table is known.
        tableType = felt.AddArt("title1", -435, 66);
        tableType.Node.LocalScale = new(0.86f, 0.86f, 1);
        tableNumber = felt.AddLabel("", -443, 34, 20, TextStyle.Outlined, align: Align.Right);
        PlayerCount = felt.AddLabel("", -427, 34, 20, TextStyle.Outlined, align: Align.Left);
        pokerStop = new(felt);
        felt.AddArt("rack", 0, 118);
        felt.AddArt("shoe", 186, 128);
        return (croupier, felt);
    }

    private void BuildBar(Node bar)
    {
        m_helpObj = HelpScene.Build<GameHelpWidget>(Node, Help.Pages);
        roadPanel = new(Node, () => ShowRoads(false));
        bar.AddButton("tab_help", "", -596, -4, atlas: Art.Bundle).Click.Add(ShowHelp);
        bar.AddButton("tab_roads", "", -528, -4, atlas: Art.Bundle).Click.Add(() => ShowRoads(!roadPanel.IsShown));
        m_CScoreMgr = bar.Add<ScoreMgr>(score => score.m_txtScore = controller.m_txtScore);
        // The score ends in two stages: flashEnd starts RunScore, and runEnd calls onRunScoreEnd,
        // which sets the display to zero and settles the money. Both get their handlers before
        // Init receives them.
        var (runEnd, flashEnd) = (new Signal(), new Signal());
        runEnd.Add(onRunScoreEnd);
        flashEnd.Add(() => m_CScoreMgr.RunScore(noRun: true));
        m_CScoreMgr.Init(GameCenter.m_bOfflineMode, runEnd, flashEnd, new());
    }

    /// <summary>
    /// Serves the tab and the board's own closing action, with a sound for each direction. A sheet
    /// that opens sets IsShown directly instead, so no sound is played from here then.
    /// </summary>
    private void ShowRoads(bool show)
    {
        GameCenter.playOnceSound(show ? "btnOpenInfo" : "btnCloseInfo");
        roadPanel.IsShown = show;
        // the board and a sheet would cover each other
        if (show)
            Array.ForEach(btnInfos, toggle => toggle.init());
    }

    private void ShowHelp()
    {
        GameCenter.playOnceSound("btnOpenInfo");
        m_helpObj.Show();
    }
}
