/*
 * Dresses the shared coin-bonus game as a claw-machine shop. The properties give the base its
 * texts, rules and reel traits; AddScenery furnishes the home world, while BuildFreeWorld and
 * BuildBonusWorld each dress the world they are given. Handlers added to kit.Won, CoinsHeld and
 * CoinOpened during building tie the effects to the play. The last methods put this game's own
 * tall wild, sounds, root and icons in place.
 */
using System.Numerics;
using Engine;
using Games.CoinBonus;
using Games.Kit;

namespace Game241;

/// <summary>A claw-machine shop on a Saturday night: what the claw grips turns wild.</summary>
public sealed class Scene : CoinBonusGame
{
    private static readonly Color[] LampColors =
    [
        Color.FromHex("#fff27a"),
        Color.FromHex("#ff7ac0"),
        Color.FromHex("#7ae8ff"),
    ];

    public override int Number => 241;

    /// <summary>
    /// The croupier deals with this same object, so a change to the rules there reaches the view as
    /// well.
    /// </summary>
    public override CoinBonusRules Rules => Croupier.Rules;

    protected override LineTip LineTip { get; } = new("ball_0", 40);

    public override FakeBoards TestBoards { get; } =
        new([1, 3, 7, 8, 12, 13], JackpotSymbols: 3, [1], PlansWilds: true);

    protected override string CoinName => "獎券";

    /// <summary>
    /// Croupier.AddToFreeGame keeps the promise of more wilds in each free game: it makes two to
    /// six drops, though two of them may land on one cell. Change the text and the dealing
    /// together.
    /// </summary>
    protected override string WildHelp =>
        "夾子為百搭，可代替免費圖案與獎券以外的所有圖案。同一輪上相連的百搭會被夾子抓成一整條長玩偶。"
        + "免費遊戲中，夾子每次都會在盤面上放下額外的百搭。"
        + HelpPages.LeadingWilds;

    /// <summary>
    /// The same icon that Croupier.AddToFreeGame writes on the board.
    /// </summary>
    protected override int[] DroppedIcons => [GameData.Wild];

    protected override string BonusLight => "#4ae0ff";

    public override ReelTraits ReelTraits { get; } =
        new()
        {
            JackpotPassesInBonus = false,
            JackpotDepth = 5,
            RaisesUpperRows = true,
            FillerDepth = -1,
            NumberFollowsIcon = true,
            SpreadsInRebound = false,
        };

    protected override void AddScenery(SlotScene kit)
    {
        kit.AddScenery("ball_0", "ball_1", "ball_2");
        kit.TakeCollectorCorner();
        Crane.Build(kit, kit.Home, -520);
        kit.Home.Ground.AddSprite("balloon", 600, 390, 130, 130, Bundle).Node.Bobbing(18, 2.2f);
        kit.AddCharacter("assistant", 540, 250, kit.Home, y: 82).Add(Acts.Walk(Acts.CheerName));
        kit.Home.Stand("counter", 540, 146, sway: 0);
        var lamps = kit.Frame.Node.AddNode("Lamps").Add<LightChain>();
        // The ring is 8 units wider and higher than kit.Shape.Size, so that the lamps sit just
        // outside it.
        lamps.Places = LightChain.Around(kit.Shape.Size + new Vector2(8, 8), 32);
        (lamps.Colors, lamps.LampSize) = (LampColors, 10);
        kit.Won.Add(lamps.Cheer);
    }

    /// <summary>The lights are off; the machines glow.</summary>
    protected override void BuildFreeWorld(SlotScene kit, World world, NormalView view)
    {
        world.AddMotes("#ff6ae0", "sparkle");
        foreach (var side in (int[])[-1, 1])
        {
            world.Ground.AddLight("glow", side * 520, 240, 620, "#ff3ad0c0").Breathing(0.4f, 0.8f);
            // Each call adds its own handler to kit.Won, so the two cranes pick their toys
            // independently.
            Crane.Build(kit, world, side * 520);
        }
    }

    /// <summary>A printer adds a ticket to its strip for each one on the board, and spits them out at the end.</summary>
    protected override void BuildBonusWorld(SlotScene kit, World world, NormalView view)
    {
        world.Picture.Color = Color.FromHex("#2878a0");
        world.Ground.AddRays(-525, 120, 520, "#4ae0ffa0");
        kit.AddCharacter("hero", -525, 230, world);
        var printer = world.Ceiling.AddNode("Printer", 530, -40);
        printer.AddLight("glow", 0, -120, 480, "#ffc040a0");
        var strip = printer.AddNode("Strip", 0, -26).Swaying(3, 1.8f);
        // There is a ticket for each cell, so the strip is long enough even for a full board. They
        // hang in two columns with rows 36 apart: ticket 5 is at x 38 and y -22 - 36 * 2 = -94.
        var tickets = Enumerable
            .Range(0, kit.Shape.Cells.Length)
            .Select(i => strip.AddSprite("ticket", (i % 2 * 2 - 1) * 38, -22 - 36 * (i / 2), 78, 37, Bundle));
        view.CoinsHeld.Add(Tally.Of(strip, tickets).Count);
        printer.AddSprite("printer", atlas: Bundle);
        var loose = printer.Add<Particles>(paper =>
        {
            (paper.Atlas, paper.SpriteNames, paper.Life, paper.Speed) = (kit.Art, ["ticket"], (1.2f, 1.8f), (120, 360));
            (paper.Direction, paper.Gravity, paper.Size) = ((200, 340), 400, (0.6f, 1));
            (paper.Rotation, paper.Spin, paper.TurnSpeed) = ((0, 360), (-160, 160), (-300, 300));
        });
        view.CoinOpened.Add(_ => loose.Emit(10));
    }

    protected override Curtain BuildCurtain(SlotScene kit) =>
        Curtain.Swarm(kit, "#ff5ac0", "ball_0", "ball_1", "ball_2");

    protected override void DecorateNotice(Node sheet)
    {
        sheet.AddSprite("gift", -280, -120, 130, 130, Bundle).Node.Swaying(6, 0.8f);
        sheet.AddSprite("yoyo", 280, -120, 110, 110, Bundle).Node.Bobbing(30, 0.6f);
    }

    protected override Node BuildTallWild(SlotScene kit) => Claw.Build(kit);

    /// <summary>
    /// The short name means this namespace's own class, which takes precedence over the one
    /// imported from Games.CoinBonus; the base class therefore has to be written in full. The same
    /// holds for the two methods below.
    /// </summary>
    protected override Games.CoinBonus.SoundMgr AddSounds(Node root) => root.Add<SoundMgr>();

    protected override Games.CoinBonus.GameRoot AddRoot(Node root) => root.Add<GameRoot>();

    protected override Games.CoinBonus.IconAnimation AddIcons(Node symbols) => symbols.Add<IconAnimation>();
}
