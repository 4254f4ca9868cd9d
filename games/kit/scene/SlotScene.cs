using Engine;
using Game.Tool;
using Public;

namespace Games.Kit;

/// <summary>
/// Builds what the scenes of slot games have in common: scenery, board, slot panel, great wins, win label, coins, lines,
/// sounds, and the host that logs the player in. A game adds what is its own, and then calls <see cref="Open"/>.
/// </summary>
/// <example>
/// <code>
/// var scene = new SlotScene(root, 240, new(6, 4, 122, 110));
/// scene.AddScenery("blossom", "leaf");
/// scene.AddCharacter("hero", -530, 240);
/// scene.BuildPanel([page => ..., page => ...]);
/// var game = scene.Root.Add&lt;GameRoot&gt;(...);
/// scene.Open(game);
/// </code>
/// </example>
public sealed partial class SlotScene
{
    /// <summary>From the board's upper edge to the middle of the logo.</summary>
    private const float TitleGap = 34;

    /// <summary>For a scene that runs by itself: the catalogue with the game's own bets has not been downloaded.</summary>
    private static readonly BetAdjustmentSetting TestLadder = new(1000, [new(1, 1), new(1, 10), new(1, 100)]);
    private const int MostTestBet = 100_000;

    private readonly Node scene;

    /// <summary>The panel, in either of its forms.</summary>
    private GameControlPanel controls = null!;

    /// <param name="number">The game's; its bundle is "gameNNN".</param>
    /// <param name="boardY">By default between the bars of the lobby and the panel, with room for the logo above.</param>
    public SlotScene(Node scene, int number, BoardShape shape, float boardY = -1)
    {
        (this.scene, Number, Shape) = (scene, number, shape);
        Bundle = $"game{number:00}";
        Art = Atlas.Find(Bundle);
        Root = new Node(GameBook.SceneName(number));
        Root.Add<Livery>(livery => livery.Art = Art);
        Scenery = AddLayer(Root, "Scenery", 0);
        Worlds = Scenery.AddNode("Worlds").Add<Worlds>();
        Home = AddWorld("");
        Ground = Scenery.AddEdge("Ground", bottom: SlotPanelScene.Height);
        Board = Root.AddNode("Board", 0, boardY);
        BuildBoard();
        Reels = AddLayer(Board, "Reels", 2);
        var window = Reels.Need<Panel>();
        (window.Clipping, window.BaseClip, window.Softness) = (Clipping.Soft, shape.Area, new(0, 5));
        Symbols = AddLayer(Board, "Symbols", 3);
        Front = AddLayer(Board, "Front", 4);
        Amounts = AddLayer(Board, "Amounts", SlotPanelScene.Depth + 1);
        Notices = AddLayer(Root, "Notices", SlotPanelScene.Depth + 2);
    }

    public int Number { get; }

    public string Bundle { get; }

    public Atlas? Art { get; }

    public BoardShape Shape { get; }

    /// <summary>The game's top-level object.</summary>
    public Node Root { get; }

    /// <summary>What lies behind the board.</summary>
    public Node Scenery { get; }

    public Node Board { get; }

    /// <summary>The ground under the symbols.</summary>
    public Sprite ReelGround { get; private set; } = null!;

    /// <summary>The cabinet.</summary>
    public Sprite Frame { get; private set; } = null!;

    /// <summary>The logo on the cabinet.</summary>
    public Sprite Title { get; private set; } = null!;

    /// <summary>Clipped to the board.</summary>
    public Node Reels { get; }

    /// <summary>Over the reels and the frame: symbols that celebrate.</summary>
    public Node Symbols { get; }

    /// <summary>Over the symbols: lines, coins.</summary>
    public Node Front { get; }

    /// <summary>Over the slot panel too, into which they fly.</summary>
    public Node Amounts { get; }

    /// <summary>Over everything but messages of the lobby.</summary>
    public Node Notices { get; }

    /// <summary>There after <see cref="BuildPanel"/>.</summary>
    public GameControlPanelWidget Panel { get; private set; } = null!;

    /// <summary>Puts the board away for a feature that needs its room, or brings it back. Coins and amounts stay.</summary>
    public void ShowBoard(bool isShown)
    {
        foreach (var part in Board.Children)
            part.Active = isShown || part == Front || part == Amounts;
    }

    /// <summary>Puts the logo beside the board, which may then be as high as the bars allow.</summary>
    /// <param name="x">From the board's middle, as <paramref name="y"/>.</param>
    public void PlaceTitle(float x, float y, float scale = 1) =>
        (Title.Node.LocalPosition, Title.Node.LocalScale) = (new(x, y, 0), new(scale, scale, 1));

    public Sound? FindSound(string name) => AssetMgr.Instance.Bundles.FindSound(Bundle, name);

    /// <summary>Whether the game's atlas has such a sprite.</summary>
    public bool Has(string sprite) => Art?.Get(sprite) != null;

    /// <summary>A title: in the lettering of the logo if the theme lists it among its words, otherwise in plain gold.</summary>
    /// <param name="width">The most that it may take.</param>
    public Node AddWord(Node parent, string text, float x, float y, int height, int width)
    {
        if (Art?.Get("word_" + text) is not { } word)
            return parent.AddLabel(text, x, y, height * 3 / 4, TextStyle.Title, width).Node;
        var scale = Math.Min(height / word.Height, width / word.Width);
        return parent.AddSprite(word.Name, x, y, (int)(word.Width * scale), (int)(word.Height * scale), Bundle).Node;
    }

    /// <summary>A number in the game's own figures.</summary>
    /// <param name="figures">Another set, of the theme's "figures".</param>
    public AbstractSpriteNumber AddNumber(
        Node parent,
        float x,
        float y,
        int height,
        Align align = Align.Center,
        string figures = "digit"
    ) => parent.AddNumber("0", x, y, height, align, Bundle, figures + "_");

    /// <param name="helpPages">Each gets the node in the middle of its page.</param>
    public void BuildPanel(IReadOnlyList<Action<Node>> helpPages) =>
        controls = Panel = SlotPanelScene.Build(Root, PanelSetting(helpPages));

    /// <summary>In place of <see cref="BuildPanel"/>, for a game that keeps the score itself.</summary>
    public GameControlPanelCanvas BuildCanvasPanel(IReadOnlyList<Action<Node>> helpPages)
    {
        var setting = PanelSetting(helpPages);
        var ladder = GameControlPanel.OfflineMode ? null : setting.GameStreet?.GetBetSetting(Number);
        var panel = SlotPanelScene.BuildCanvas(Root, setting, ladder ?? TestLadder);
        controls = panel;
        return panel;
    }

    /// <summary>Reels of the game's own kind.</summary>
    /// <param name="layer">Of a further board, in place of <see cref="Reels"/>.</param>
    public ReelMgr AddReels<TReel>(Action<TReel>? set = null, Node? layer = null)
        where TReel : Reel, new() =>
        (layer ?? Reels).Add<ReelMgr>(reels =>
            reels.m_goReel = new(() =>
            {
                var node = new Node("Reel");
                node.Add<TReel>(reel =>
                {
                    reel.SlotTemplate = new(BuildCell);
                    set?.Invoke(reel);
                });
                return node;
            })
        );

    /// <summary>A window for each row of the board, for cells that each spin by themselves.</summary>
    public Node[] AddRows() => [.. Shape.Cells.Chunk(Shape.Columns).Select(cells => AddRow(cells[0].Y))];

    /// <summary>The symbols that celebrate over the reels.</summary>
    /// <param name="layer">Of a further board, in place of <see cref="Symbols"/>.</param>
    public SymbolLayer AddSymbols(Func<int, SymbolRank> rankOf, Node? layer = null) =>
        (layer ?? Symbols).Add<SymbolLayer>(it => (it.Art, it.SymbolSize, it.RankOf) = (Art, SymbolSize, rankOf));

    /// <summary>The win lines, hidden until they are run.</summary>
    public DrawLine AddLines() => Front.AddWinLines(Bundle);

    /// <summary>The game's sounds and pieces of music; it calls them by their places in these lists.</summary>
    public SoundMgr AddSounds(string[] music, string[] sounds) =>
        Root.Add<SoundMgr>(player =>
            (player.m_adcMusic, player.m_adcSound) = (
                Array.ConvertAll(music, FindSound),
                Array.ConvertAll(sounds, FindSound)
            )
        );

    /// <summary>
    /// Adds the host, which joins the game's service, and hands the scene over. One that runs by itself has none: there the
    /// game's croupier deals, unless the game has an <see cref="IOfflineSource"/> of its own.
    /// </summary>
    public void Open(GameInstance game)
    {
        if (GameControlPanel.OfflineMode)
        {
            controls.gameStreet = new() { defaultBetSetting = TestLadder };
            controls.Init(0);
            if (game.Node.Get<IOfflineSource>() == null)
                game.Node.Add<LoneHouse>(house =>
                    (house.Game, house.Number, house.Deals, house.HighestBet) = (
                        game,
                        Number,
                        OfflineDeals,
                        MostTestBet
                    )
                );
            if (!IsSupport60FPS)
                Root.Add<SetFPS>();
        }
        else
        {
            Root.Add<GameFramework>(host =>
            {
                (host.gameID, host.gameInstance, host.gameControlMgr) = ((byte)Number, game, controls);
                host.IsSupport60FPS = IsSupport60FPS;
            });
        }
        Root.Parent = scene;
    }

    /// <summary>The game shows something in the upper left corner, so an event's collector moves to the control panel.</summary>
    public void TakeCollectorCorner() => Root.Add<Lobby.TakenCorner>(corner => corner.IsOfGame = true);

    /// <summary>The croupier's deals that the scene shows in turn when it runs by itself; all if none are named.</summary>
    public IReadOnlyCollection<string> OfflineDeals { get; init; } = [];

    /// <summary>False for a game whose frame counts are meant for 30 frames a second.</summary>
    public bool IsSupport60FPS { get; init; } = true;

    /// <summary>Added to the side of every symbol. In low, wide cells their empty margins may overlap.</summary>
    public int SymbolGrowth { get; init; }

    public int SymbolSize => (int)MathF.Min(Shape.CellWidth, Shape.CellHeight) - 2 + SymbolGrowth;

    /// <summary>A node whose widgets are drawn together, over those of lower depths.</summary>
    public static Node AddLayer(Node parent, string name, int depth)
    {
        var layer = parent.AddNode(name);
        layer.Add<Panel>(panel => panel.Depth = depth);
        return layer;
    }

    private SlotPanelSetting PanelSetting(IReadOnlyList<Action<Node>> helpPages)
    {
        var greatWin = SuperWinScene.Build(Root, Bundle, FindSound);
        greatWin.SecondsCovered = () =>
            Notices.GetBelow<Curtain>().Select(curtain => curtain.SecondsLeft).Append(0).Max();
        return new()
        {
            SuperWin = greatWin,
            SwipeArea = Rect.Around(new(Board.LocalPosition.X, Board.LocalPosition.Y), Shape.Size),
            HelpPages = helpPages,
            SignHeight = Board.LocalPosition.Y + Shape.Size.Y / 2 + TitleGap,
        };
    }

    private Node AddRow(float y)
    {
        var row = Reels.AddNode("Row", 0, y);
        row.Add<Panel>(window =>
        {
            (window.Depth, window.Clipping, window.Softness) = (2, Clipping.Soft, new(0, 4));
            window.BaseClip = Rect.Around(default, new(Shape.Size.X, Shape.CellHeight - 4));
        });
        return row;
    }

    private void BuildBoard()
    {
        Board.Add<Panel>(panel => panel.Depth = 1);
        ReelGround = Board.AddSprite("reels", atlas: Bundle);
        // over the symbols that run by, under those that celebrate
        var cabinet = AddLayer(Board, "Frame", 3);
        Frame = cabinet.AddSprite("frame", atlas: Bundle);
        Frame.IsHollow = true;
        Title = cabinet.AddSprite("title", 0, Shape.Size.Y / 2 + TitleGap, atlas: Bundle);
        Title.Node.AddGlintsRound();
        foreach (var part in (Sprite[])[ReelGround, Frame, Title])
            Worlds.AddCabinetPart(part);
    }

    /// <summary>A cell of a reel.</summary>
    public Node BuildCell()
    {
        var cell = new Node("Slot");
        cell.Add<Sprite>(sprite => sprite.Atlas = Art).SetSize(SymbolSize, SymbolSize);
        return cell;
    }
}
