using System.Numerics;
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
/// var scene = new SlotScene(root, 240, new(6, 4, 136, 116));
/// scene.AddScenery("blossom", "leaf");
/// scene.BuildPanel([page => ..., page => ...]);
/// var game = scene.Root.Add&lt;GameRoot&gt;(...);
/// scene.Open(game);
/// </code>
/// </example>
public sealed class SlotScene
{
    /// <summary>Room for the frame round the board.</summary>
    private const int Rim = 13;

    /// <summary>Between the bars of the lobby and the panel, with the title above the board.</summary>
    private const float BoardY = -1;
    private const float TitleGap = 36;

    private readonly Node scene;
    private readonly int number;

    /// <param name="number">The game's; its bundle is "gameNNN".</param>
    public SlotScene(Node scene, int number, BoardShape shape)
    {
        (this.scene, this.number, Shape) = (scene, number, shape);
        Bundle = $"game{number:00}";
        Art = Atlas.Find(Bundle);
        Root = new Node(GameBook.SceneName(number));
        Scenery = AddLayer(Root, "Scenery", 0);
        Board = Root.AddNode("Board", 0, BoardY);
        BuildBoard();
        Reels = AddLayer(Board, "Reels", 2);
        var window = Reels.Need<Panel>();
        (window.Clipping, window.BaseClip, window.Softness) = (Clipping.Soft, shape.Area, new(0, 5));
        Symbols = AddLayer(Board, "Symbols", 3);
        Front = AddLayer(Board, "Front", 4);
        Notices = AddLayer(Root, "Notices", SlotPanelScene.Depth + 2);
    }

    public string Bundle { get; }

    public Atlas? Art { get; }

    public BoardShape Shape { get; }

    /// <summary>The game's top-level object.</summary>
    public Node Root { get; }

    /// <summary>What lies behind the board.</summary>
    public Node Scenery { get; }

    public Node Board { get; }

    /// <summary>The ground of each reel.</summary>
    public Sprite[] Strips { get; private set; } = [];

    public Sprite Frame { get; private set; } = null!;

    /// <summary>Clipped to the board.</summary>
    public Node Reels { get; }

    /// <summary>Over the reels and the frame: symbols that celebrate.</summary>
    public Node Symbols { get; }

    /// <summary>Over the symbols: lines, amounts, coins.</summary>
    public Node Front { get; }

    /// <summary>Over everything but messages of the lobby.</summary>
    public Node Notices { get; }

    /// <summary>There after <see cref="BuildPanel"/>.</summary>
    public GameControlPanelWidget Panel { get; private set; } = null!;

    /// <summary>Where wins fly to: the win box of the panel, seen from the board.</summary>
    private static readonly Vector3 WinBox = new(196, -306 - BoardY, 0);

    public Sound? FindSound(string name) => AssetMgr.Instance.Bundles.FindSound(Bundle, name);

    /// <summary>The sky of the theme, its silhouettes, and small things that drift by.</summary>
    public void AddScenery(params string[] drifting)
    {
        AddSky("sky");
        AddSkyline(Scenery);
        if (drifting.Length == 0)
            return;
        Scenery
            .AddNode("Drift", 0, 420)
            .Add<Particles>(drift =>
            {
                (drift.Atlas, drift.SpriteNames) = (Art, drifting);
                (drift.Rate, drift.Life, drift.Speed, drift.Direction) = (1.6f, (14, 20), (40, 75), (235, 265));
                (drift.Size, drift.Rotation, drift.Spin) = ((0.2f, 0.5f), (0, 360), (-50, 50));
                (drift.TurnSpeed, drift.Spread) = ((-70, 70), new(1700, 60));
                drift.Prewarm(16);
            });
    }

    /// <summary>The silhouettes of the theme, along the lower edge.</summary>
    public Sprite AddSkyline(Node world)
    {
        var skyline = world.AddSprite("skyline", atlas: Bundle);
        skyline.Kind = SpriteKind.Tiled;
        // tiles are what the atlas kept of the picture, without its clear edges
        if (skyline.Info is { } picture)
            skyline.Height = (int)(picture.Height - picture.Trimmed.Top - picture.Trimmed.Bottom);
        skyline.AnchorTo(null, left: 0, right: 0, bottom: SlotPanelScene.Height - 40);
        return skyline;
    }

    /// <summary>A sky that fades in over the usual one while free games run.</summary>
    public TweenAlpha AddOtherSky(string sprite)
    {
        var sky = AddSky(sprite);
        sky.Alpha = 0;
        return sky.Node.Add<TweenAlpha>(fade => (fade.From, fade.To, fade.Duration, fade.Enabled) = (0, 1, 1, false));
    }

    /// <summary>Something that stands beside the board and sways a little.</summary>
    /// <param name="world">Where it belongs; the scenery itself if left out.</param>
    public Sprite AddProp(string sprite, float x, float y, int size, float sway = 3, Node? world = null)
    {
        var prop = (world ?? Scenery).AddSprite(sprite, x, y, size, size, Bundle);
        prop.Node.Add<TweenRotation>(turn =>
        {
            (turn.From, turn.To, turn.Duration) = (new(0, 0, -sway), new(0, 0, sway), 2.6f + size * 0.004f);
            (turn.Style, turn.Curve) = (TweenStyle.PingPong, Curve.Of(Ease.InOutSine));
        });
        return prop;
    }

    /// <param name="helpPages">Each gets the node in the middle of its page.</param>
    public void BuildPanel(IReadOnlyList<Action<Node>> helpPages)
    {
        var area = Shape.Area;
        Panel = SlotPanelScene.Build(
            Root,
            new()
            {
                SuperWin = SuperWinScene.Build(Root, FindSound),
                SwipeArea = area with { Y = area.Y + BoardY },
                HelpPages = helpPages,
            }
        );
    }

    /// <summary>Reels of the game's own kind.</summary>
    public ReelMgr AddReels<TReel>(Action<TReel>? set = null)
        where TReel : Reel, new() =>
        Reels.Add<ReelMgr>(reels =>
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

    /// <summary>The symbols that celebrate over the reels.</summary>
    public SymbolLayer AddSymbols(Func<int, SymbolRank> rankOf) =>
        Symbols.Add<SymbolLayer>(layer => (layer.Art, layer.SymbolSize, layer.RankOf) = (Art, SymbolSize, rankOf));

    /// <summary>The win lines, hidden until they are run.</summary>
    public DrawLine AddLines() => Front.AddWinLines(Bundle);

    /// <summary>The win of a round: it counts up over the board and flies to the panel.</summary>
    public ScoreText AddWinLabel()
    {
        var home = Front.AddNode("Win");
        var group = home.Add<Sprite>();
        // dark, soft ground, and light on it
        home.AddSprite("glow", 0, 0, 1000, 330).Color = Color.FromHex("#1a0420f0");
        var rays = home.AddSprite("rays", 0, 0, 560, 560);
        (rays.Material, rays.Color) = (Material.Additive, Color.FromHex("#ffb84a80"));
        rays.Node.Add<TweenRotation>(turn =>
            (turn.To, turn.Duration, turn.Style) = (new(0, 0, 360), 12, TweenStyle.Loop)
        );
        var digits = home.AddNumber("0", height: 118);
        return home.Add<ScoreText>(score =>
        {
            (score.m_uiwParent, score.m_spriteNumber, score.m_bNeedComma) = (group, digits, true);
            score.m_tfEndPoint = Front.AddNode("WinEnd", WinBox.X, WinBox.Y);
        });
    }

    /// <summary>Coins that a win throws up.</summary>
    public CoinEffect AddCoins()
    {
        var coins = Front.AddCoins(0, -150);
        coins.Spread = new(260, 20);
        return Front.Add<CoinEffect>(effect =>
        {
            (effect.m_psCoins, effect.m_tfEndPoint) = (coins, Front.AddNode("CoinEnd", WinBox.X, WinBox.Y));
            (effect.m_fSurfaceYPosition, effect.m_acGold1, effect.m_acGold2) = (
                -80,
                FindSound("coins"),
                FindSound("coins_end")
            );
        });
    }

    /// <summary>The game's sounds and pieces of music; it calls them by their places in these lists.</summary>
    public SoundMgr AddSounds(string[] music, string[] sounds) =>
        Root.Add<SoundMgr>(player =>
            (player.m_adcMusic, player.m_adcSound) = (
                Array.ConvertAll(music, FindSound),
                Array.ConvertAll(sounds, FindSound)
            )
        );

    /// <summary>
    /// Adds the host, which joins the game's service, and hands the scene over. One that runs by itself has none: the game
    /// brings its own source of results.
    /// </summary>
    public void Open(GameInstance game)
    {
        if (GameControlPanel.OfflineMode)
        {
            // the catalogue with the game's own bets has not been downloaded
            Panel.gameStreet = new() { defaultBetSetting = new(1000, [new(1, 1), new(1, 10), new(1, 100)]) };
            Panel.Init(0);
        }
        else
        {
            Root.Add<GameFramework>(host =>
                (host.gameID, host.gameInstance, host.gameControlMgr) = ((byte)number, game, Panel)
            );
        }
        Root.Parent = scene;
    }

    private int SymbolSize => (int)MathF.Min(Shape.CellWidth, Shape.CellHeight) - 2;

    private static Node AddLayer(Node parent, string name, int depth)
    {
        var layer = parent.AddNode(name);
        layer.Add<Panel>(panel => panel.Depth = depth);
        return layer;
    }

    private Sprite AddSky(string sprite)
    {
        var sky = Scenery.AddSprite(sprite, atlas: Bundle);
        sky.Node.Add<Backdrop>();
        return sky;
    }

    private void BuildBoard()
    {
        Board.Add<Panel>(panel => panel.Depth = 1);
        var (width, height) = ((int)Shape.Size.X, (int)Shape.Size.Y);
        Board.AddSprite("white", 0, 0, width + Rim, height + Rim).Color = Color.FromHex("#140a24");
        Strips = Array.ConvertAll(
            Shape.Cells[..Shape.Columns],
            cell => Board.AddSprite("reel", cell.X, 0, (int)Shape.CellWidth - 4, height + 4, Bundle)
        );
        // over the symbols that run by, under those that celebrate
        var frame = AddLayer(Board, "Frame", 3);
        Frame = frame.AddSprite("frame", 0, 0, width + 4 * Rim, height + 4 * Rim, Bundle);
        Frame.Depth = 100;
        var title = frame.AddSprite("title", 0, height / 2f + TitleGap, atlas: Bundle);
        (title.Node.LocalScale, title.Depth) = (new(0.72f, 0.72f, 1), 101);
    }

    /// <summary>A cell of a reel.</summary>
    public Node BuildCell()
    {
        var cell = new Node("Slot");
        cell.Add<Sprite>(sprite => sprite.Atlas = Art).SetSize(SymbolSize, SymbolSize);
        return cell;
    }
}
