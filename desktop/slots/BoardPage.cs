/*
 * Plays rounds of a slot board without a game behind it. Build puts up the scenery, the reels and
 * a layer above them for lines, coins and the amount, and hands these to a BoardPage component,
 * whose OnStart ties them together and starts the rounds. Spin sets the reels going and times the
 * rest: Deal writes the result while they run, then they are stopped one by one, and
 * OnReelsStopped shows the win. Cells are numbered down each reel from the left, so that cell /
 * Rows is the reel and cell % Rows the row.
 */
using System.Numerics;
using Engine;
using Game.Tool;
using Public;

namespace Desktop;

/// <summary>A board that plays by itself: reels that stop one by one, their lines in turn, coins for the win.</summary>
internal sealed class BoardPage : Component
{
    private const string Art = "game240";
    private const int Reels = 5;
    private const int Rows = 4;
    private const int Cell = 118;
    private const int Pitch = 152;
    private const int Symbols = 14;

    /// <summary>
    /// Each line holds one cell number per reel: 1, 5, 9, 13, 17 is the second row straight across,
    /// and 0, 5, 10, 13, 16 goes through rows 0, 1, 2, 1, 0.
    /// </summary>
    private static readonly int[][] Lines =
    [
        [1, 5, 9, 13, 17],
        [0, 5, 10, 13, 16],
        [2, 6, 10, 14, 18],
        [3, 6, 9, 14, 19],
        [0, 4, 8, 12, 16],
        [3, 7, 10, 13, 16],
    ];

    /// <summary>
    /// The sharp pictures take the indexes 0 to 13 and their blurred twins 14 to 27 in the same
    /// order. Reel.getRandomPic relies on that distance.
    /// </summary>
    private static readonly string[] Names =
    [
        .. Enumerable.Range(0, Symbols).Select(i => $"symbol_{i:00}"),
        .. Enumerable.Range(0, Symbols).Select(i => $"symbol_{i:00}_blur"),
    ];

    private readonly LoopIconAndLineEffect loop = new();
    private CBarManager reels = null!;
    private DrawLine lines = null!;
    private CoinEffect coins = null!;
    private Label amount = null!;
    /// <summary>
    /// Picks the two winning lines and their symbol. Spin alone raises it, before Deal and
    /// OnReelsStopped read it, so that both mean the same lines.
    /// </summary>
    private int spins;

    /// <summary>
    /// The art is loaded first, since the sprites and Atlas.Find ask for it. The panel depths stack
    /// the layers: the board at 1, the reels at 2, lines and coins at 3.
    /// </summary>
    public static void Build(Node scene)
    {
        Assets.Load("ui", Art);
        scene.AddSprite("scenery", 0, 0, 1720, 960, Art);
        var board = scene.AddNode("Board", 0, 10);
        board.Add<Panel>(panel => panel.Depth = 1);
        board.AddSprite("white", 0, 0, Pitch * Reels, Cell * Rows).Color = Color.FromHex("#14322c");
        board.AddSprite("frame", 0, 0, Pitch * Reels + 180, Cell * Rows + 180, Art);
        var over = scene.AddNode("Over", 0, 10);
        over.Add<Panel>(panel => panel.Depth = 3);
        // The centre of each cell, in the order of the cell numbers. Cell 5 is row 1 of reel 1: x
        // is -152 and y is (1.5 - 1) * 118 = 59.
        var cells = Enumerable
            .Range(0, Reels * Rows)
            .Select(i => new Vector3(PlaceOf(i / Rows), ((Rows - 1) / 2f - i % Rows) * Cell, 0))
            .ToArray();
        over.Add<BoardPage>(page =>
        {
            page.reels = BuildReels(board);
            page.lines = over.AddWinLines(Art);
            page.lines.initLines(cells, [.. Lines], 86);
            page.coins = BuildCoins(over);
            page.amount = over.AddLabel("", 0, 0, 110, TextStyle.Amount, 800);
        });
    }

    /// <summary>The reels alone, with a button for each thing that they can do.</summary>
    public static void BuildBench(Node scene)
    {
        Assets.Load("ui", Art);
        Sky.Build(scene);
        scene.AddNode("Bench").Add<CSlotBarDemo>(demo => demo.m_barMgr = BuildReels(scene));
    }

    /// <summary>
    /// The loop knows nothing of the lines but these two callbacks. A new round begins every 9
    /// seconds; the last reel is told to stop after 2.1 seconds and the show clears its amount 2.8
    /// seconds after the reels stand, which leaves time between rounds.
    /// </summary>
    protected override void OnStart()
    {
        loop.g_dPlayLineAni = (_, shown) => lines.runLine([.. shown]);
        loop.g_dStopAllAni = lines.stopLine;
        reels.m_funFinish.Add(OnReelsStopped);
        lines.stopLine();
        Later(0.2f, Spin, 9);
    }

    protected override void OnUpdate() => loop.TickLoopAni();

    /// <summary>
    /// Centres the reels on x = 0: they stand at -304, -152, 0, 152 and 304.
    /// </summary>
    private static float PlaceOf(int reel) => (reel - (Reels - 1) / 2f) * Pitch;

    /// <summary>
    /// The node sits at the centre of the top row, 177 above the middle of the board, so the
    /// clipping window is moved down by the same 177 to cover all four rows.
    /// </summary>
    private static CBarManager BuildReels(Node board)
    {
        var node = new Node("Reels") { LocalPosition = new(0, (Rows - 1) * Cell / 2f, 0) };
        node.Add<Panel>(window =>
        {
            (window.Depth, window.Clipping, window.Softness) = (2, Clipping.Soft, new(0, 6));
            window.BaseClip = Rect.Around(new(0, -(Rows - 1) * Cell / 2f), new(Pitch * Reels, Cell * Rows + 4));
        });
        var manager = node.Add<CBarManager>(m =>
            (m.m_atlas, m.m_arySName, m.m_iDelayPlay) = (Atlas.Find(Art), Names, 4)
        );
        // Added from left to right, so that the place in the list is the reel number that PlaceOf
        // and the cell numbers use.
        for (var i = 0; i < Reels; i++)
            manager.m_listBarUnit.Add(
                node.AddNode($"Reel{i}", PlaceOf(i))
                    .Add<Reel>(reel =>
                    {
                        (reel.m_iUnitConut, reel.m_iWidth, reel.m_iHeight) = (Rows, Cell, Cell);
                        (reel.m_fRunSpeed, reel.m_fSpeedUp) = (62, 3);
                        reel.m_prefabsSlotUnit = new(BuildCell);
                        reel.m_rollStopSetting = RollStopSetting.Heavy;
                        reel.setUseJuxReboundEffect(true);
                    })
            );
        node.Parent = board;
        return manager;
    }

    private static Node BuildCell()
    {
        var cell = new Node();
        cell.Add<Sprite>();
        cell.Add<CSlotUnit>();
        return cell;
    }

    /// <summary>
    /// The coins fly to the wallet icon in the end, so both are set before init is called.
    /// </summary>
    private static CoinEffect BuildCoins(Node over)
    {
        var wallet = over.AddSprite("icon_coins", -560, 290, 90, 90).Node;
        var effect = over.Add<CoinEffect>(e => (e.m_psCoins, e.m_tfEndPoint) = (over.AddCoins(), wallet));
        effect.init();
        return effect;
    }

    /// <summary>
    /// Clears the last round first: the loop is cancelled before the lines are taken away, so that
    /// it can't draw them again. The reels are told to stop at 1.1, 1.35, 1.6, 1.85 and 2.1
    /// seconds.
    /// </summary>
    private void Spin()
    {
        loop.CancelLoop();
        lines.stopLine();
        coins.reset();
        amount.Text = "";
        reels.play(0, null);
        spins++;
        Later(0.9f, Deal);
        for (var i = 0; i < Reels; i++)
        {
            // Each callback needs its own copy: i is shared by the whole loop and would be 5 by
            // the time they run.
            var reel = i;
            Later(1.1f + i * 0.25f, () => reels.stopLine(reel));
        }
    }

    /// <summary>The result comes while the reels run.</summary>
    private void Deal()
    {
        // Runs at 0.9 seconds, before the first reel is told to stop at 1.1. The random fill has
        // to come before the winning cells, or it would overwrite them.
        foreach (var target in reels.m_listLineTarget)
            for (var row = 0; row < Rows; row++)
                target[row] = Maths.RandomInt(0, Symbols);
        foreach (var cell in Lines[spins % Lines.Length].Concat(Lines[(spins + 1) % Lines.Length]))
            reels.m_listLineTarget[cell / Rows][cell % Rows] = spins % 10;
    }

    /// <summary>
    /// Nothing is evaluated here: the lines are worked out from spins just as in Deal, and the win
    /// is a fixed 60,000. The count ends after 1.6 seconds, before the coins leave at 2.6 and the
    /// amount goes at 2.8.
    /// </summary>
    private void OnReelsStopped()
    {
        int[] won = [spins % Lines.Length, (spins + 1) % Lines.Length];
        lines.runLine([.. won]);
        loop.SetNeedRun(true);
        loop.SetLineData(won, true);
        loop.StartLoop();
        coins.playParticle(60_000);
        Tween.Value(0, 60_000, 1.2f, value => amount.Text = $"{value:N0}").Ease(Ease.OutCubic).Delay(0.4f).Bind(this);
        Later(2.6f, coins.moveToTarget);
        Later(2.8f, () => amount.Text = "");
    }

    /// <summary>Shows blurred pictures while it runs.</summary>
    private sealed class Reel : CBarUnit
    {
        /// <summary>
        /// While the reel runs, symbol 3 becomes index 17 of Names, its blurred twin.
        /// </summary>
        public override int getRandomPic() => Maths.RandomInt(0, Symbols) + (isRun() ? Symbols : 0);
    }
}
