/*
 * Dresses the coin bonus game as a night of fireworks by overriding the hooks of CoinBonusGame.
 * AddScenery fills the home world, while BuildFreeWorld and BuildBonusWorld fill the worlds of the
 * two features and tie their counters to the view's FreeGamesLeft and CoinsHeld. The remaining
 * overrides supply texts, rules, notice decoration and this game's own components, such as Rocket
 * for the tall wild. AddFireworks serves both the home and the free world, so each has a show that
 * answers a win.
 */
using Engine;
using Game.Tool;
using Games.CoinBonus;
using Games.Kit;

namespace Game235;

/// <summary>Lunar New Year's Eve in the village square: every win is a firework over the roofs.</summary>
public sealed class Scene : CoinBonusGame
{
    /// <summary>A notice's button pops up after its plaque, and is the first to go.</summary>
    private static readonly AnimatorController PopUp = new AnimatorController()
        .State("hidden", new Clip().Alpha((0, 0)))
        .State(
            "in",
            new Clip().Alpha((0.3f, 0), (0.45f, 1)).Y((0.3f, -70), (0.7f, 0, Ease.OutBack)),
            trigger: AnimationEvnetObject.ToStart
        )
        .State("out", new Clip().Alpha((0, 1), (0.12f, 0)), trigger: AnimationEvnetObject.ToEnd);

    public override int Number => 235;

    /// <summary>
    /// Taken from Croupier, so that the scene and the croupier work from the same rules object.
    /// </summary>
    public override CoinBonusRules Rules => Croupier.Rules;

    protected override LineTip LineTip { get; } = new("rocket", 66, -45);

    public override FakeBoards TestBoards { get; } = new([1, 6, 7, 12], JackpotSymbols: 5, [1, 3, 5, 6, 7]);

    protected override string CoinName => "流星";

    protected override string WildHelp =>
        "煙火為百搭，可代替免費圖案與流星以外的所有圖案。同一輪上相連的百搭會有沖天炮升空，綻放成一整條夜空。";

    protected override string BonusLight => "#b48aff";

    public override ReelTraits ReelTraits { get; } =
        new()
        {
            JackpotPassesInBonus = false,
            JackpotLandsInBonus = false,
            JackpotDepth = 2,
            RaisesWildTargets = false,
            NumberFollowsIcon = true,
        };

    protected override void AddScenery(SlotScene kit)
    {
        kit.AddScenery();
        AddFireworks(kit, kit.Home, (0.5f, 1.2f));
        // Each pair is mirrored by the sign of side: (468, 84) hangs one lantern of size 84 at
        // -468 and another at 468.
        foreach (var side in (int[])[-1, 1])
        foreach (var (x, size) in ((int, int)[])[(468, 84), (585, 124), (740, 100)])
            kit.Home.Hang("lantern", side * x, size);
        kit.AddCharacter("hero", -514, 276, y: -4);
        kit.Ground.AddSprite("stage", 530, 38, atlas: Bundle);
        kit.AddCharacter("girl", 526, 288, y: 67);
    }

    /// <summary>Strings of firecrackers hang beside the board, and burn shorter with every free game.</summary>
    protected override void BuildFreeWorld(SlotScene kit, World world, NormalView view)
    {
        world.Picture.Color = Color.FromHex("#ff9a60");
        AddFireworks(kit, world, (0.15f, 0.4f));
        world.AddDrift("envelope");
        foreach (var side in (int[])[-1, 1])
        {
            var cord = world.Ceiling.AddNode("Firecrackers", side * 520).Swaying(3, 1.6f);
            // Crackers are made from the top of the cord downward, so their order in the tally
            // follows their place on it.
            var crackers = Tally.Of(cord, Enumerable.Range(0, 30).Select(i => AddCracker(cord, i)));
            // Two crackers stand for one free game: 10 games left show 20, and the 30 on a cord
            // are enough for 15. A change to either number has to keep this ratio in mind.
            view.FreeGamesLeft.Add(games => crackers.Show(2 * games));
            cord.AddSprite("luck", 0, -40, atlas: Bundle);
        }
    }

    /// <summary>The village sleeps. Each star that is caught takes its place in a constellation.</summary>
    protected override void BuildBonusWorld(SlotScene kit, World world, NormalView view)
    {
        world.Picture.Color = Color.FromHex("#3850d0");
        world
            .Ceiling.AddNode("Falling", 200, 120)
            .Add<Particles>(stars =>
            {
                (stars.Atlas, stars.SpriteNames, stars.Material) = (Atlas.Find("ui"), ["streak"], Material.Additive);
                (stars.Rate, stars.Life, stars.Speed, stars.Direction) = (12, (0.9f, 1.6f), (500, 900), (215, 219));
                (stars.Size, stars.Rotation, stars.Spread) = ((0.5f, 1.4f), (35, 39), new(1900, 200));
                stars.AlphaOverLife = new((0, 0), (0.2f, 1), (1, 0));
            });
        var sky = world.Node.AddNode("Constellation", 528, 172);
        sky.AddRays(0, 0, 460, "#b48affc0");
        // Lays one coin per cell of the board on a spiral. The root in the reach keeps the coins
        // evenly dense, and a turn of 2.4 radians per coin keeps them from lining up in spokes:
        // coin 0 sits in the centre, coin 4 at a reach of 46 and an angle of 9.6. The query is
        // lazy, so the sprites are made when Tally.Of runs through it, and a second pass over it
        // would add them again.
        var spiral = Enumerable
            .Range(0, kit.Shape.Cells.Length)
            .Select(i => (Reach: 23 * MathF.Sqrt(i), Angle: 2.4f * i))
            .Select(at =>
                sky.AddSprite(
                    "coin_open",
                    at.Reach * MathF.Cos(at.Angle),
                    at.Reach * MathF.Sin(at.Angle),
                    54,
                    54,
                    Bundle
                )
            );
        // The tally's Count method is itself the listener, so the constellation follows the number
        // of coins held without further code here.
        view.CoinsHeld.Add(Tally.Of(sky.Turning(60), spiral, "#6060b050").Count);
    }

    protected override Curtain BuildCurtain(SlotScene kit) => Curtain.Swarm(kit, "#c81830", "envelope", "lantern");

    protected override void DecorateNotice(Node sheet)
    {
        foreach (var side in (int[])[-1, 1])
            sheet.AddSprite("lantern", side * 310, 50, 150, 150, Bundle).Node.Swaying(6, 1.4f);
    }

    protected override AnimatorController ButtonMoves => PopUp;

    protected override Action BuildNewCoinsEffect(Node sign)
    {
        var sparks = sign.AddSparks(Color.FromHex(BonusLight));
        (sparks.Speed, sparks.Spread) = ((100, 600), new(380, 40));
        // The emitter is built once and the returned action reuses it. Clearing first removes what
        // is left of an earlier burst, so quick repeats do not pile up.
        return () =>
        {
            sparks.Clear();
            sparks.Emit(50);
        };
    }

    protected override Node BuildTallWild(SlotScene kit) => Rocket.Build(kit);

    /// <summary>
    /// The short name SoundMgr means the class of this namespace, which wins over the one imported
    /// from Games.CoinBonus; the return type has to be written in full for the same reason.
    /// </summary>
    protected override Games.CoinBonus.SoundMgr AddSounds(Node root) => root.Add<SoundMgr>();

    protected override NormalView AddView(Node root) => root.Add<NormalView>(view => view.KeepsOpenedCoins = true);

    protected override Games.CoinBonus.IconAnimation AddIcons(Node symbols) => symbols.Add<IconAnimation>();

    /// <summary>
    /// The pause is set while the component is added, and its Celebrate method is then hooked to
    /// the kit's Won event. The home world passes 0.5 to 1.2 and the free world 0.15 to 0.4, so
    /// rockets follow each other faster in the free games.
    /// </summary>
    private static void AddFireworks(SlotScene kit, World world, FloatRange pause) =>
        kit.Won.Add(world.Node.AddNode("Fireworks").Add<Fireworks>(show => show.Pause = pause).Celebrate);

    private Sprite AddCracker(Node cord, int place)
    {
        // Even places give -1 and odd places 1, so crackers alternate left and right of the cord.
        // Place 0 lands at (-28, -92) tilted by 26, place 3 at (28, -131) tilted by -26.
        var side = place % 2 * 2 - 1;
        var cracker = cord.AddSprite("cracker", side * 28, -92 - 13 * place, 76, 33, Bundle);
        cracker.Node.LocalAngle = side * -26;
        return cracker;
    }
}
