/*
 * Builds the scene of game 22 and wires its parts. BuildScene makes the kit, the scenery and the
 * panel, then both cube boards through AddBoard, then the parts that need a board or its camera,
 * then Game22Center, which is handed them, and last GameRoot, with which the kit is opened. Dress
 * decorates the waterfall and the grotto, and Help supplies the pages for the panel. Parts get
 * their partners in the callback of Add, so a new one has to be made before whatever refers to it.
 */
using Engine;
using Games.Kit;
using Jux;

namespace Game22;

/// <summary>Stone cubes over the pool of a waterfall, and a second board in the grotto behind it.</summary>
public sealed class Scene : IGame
{
    public const int Game = 22;

    /// <summary>The second board's name.</summary>
    public const string Grotto = "瀑後秘境";

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        // Game22Center asks for this table by the game's number, so it is registered before the
        // view is made.
        GameSpeedFactory.Register<GameSpeed_G22>(Game);
        var kit = new SlotScene(scene, Game, new(Rings.Side, Rings.Side, 92, 88));
        kit.PlaceTitle(462, 238, 0.9f);
        Dress(kit);
        kit.BuildPanel([.. Help(kit)]);
        var sounds = new SoundMgr(kit);
        var normal = AddBoard<CubesMgr>(kit, sounds, "#40e0d0");
        var bonus = AddBoard<CubesBonusMgr>(kit, sounds, "#c070ff");
        // Built together with the first board but switched off, as a round begins on the other
        // one.
        bonus.Node.Active = false;
        // Thunder, circle and light balls take the second board's camera, so that they are
        // projected like its cubes.
        bonus.Thunder = bonus
            .Node.AddNode("Thunder")
            .Add<Thunder>(thunder =>
                (thunder.Light, thunder.Camera) = (
                    thunder.Node.Add<MeshWidget>(mesh => mesh.Material = Material.Additive),
                    bonus.Field.Camera
                )
            );
        var ride = kit.Root.Add<SceneMgr>(it =>
            (it.Kit, it.m_SoundMgr, it.Normal, it.Bonus) = (kit, sounds, normal, bonus)
        );
        // The circle is added after the cubes but must lie beneath them, so it then becomes the
        // first child. It starts switched off.
        var circle = bonus
            .Node.AddNode("Circle")
            .Add<MagicCircle>(it => (it.Camera, it.Material) = (bonus.Field.Camera, Material.Additive));
        (circle.Node.SiblingIndex, circle.Node.Active) = (0, false);
        var balls = SlotScene
            .AddLayer(kit.Board, "LightBalls", 5)
            .Add<CubeIntoBonusMgr>(it => (it.m_SoundMgr, it.Camera, it.Circle) = (sounds, bonus.Field.Camera, circle));
        var rollers = SlotScene
            .AddLayer(kit.Board, "Rollers", 6)
            .Add<BonusRollerMgr>(it => (it.Kit, it.m_SoundMgr) = (kit, sounds));
        var score = kit.Amounts.AddNode("Wins").Add<ScoreAnimMgr>(it => it.Kit = kit);
        var view = kit.Root.Add<Game22Center>(center =>
        {
            (center.Kit, center.m_SoundMgr, center.m_SceneMgr, center.m_ScoreAnim) = (kit, sounds, ride, score);
            (center.m_CubeMgr, center.m_CubeBonusMgr) = (normal, bonus);
            (center.m_IntoBonusMgr, center.m_RollerMgr) = (balls, rollers);
        });
        // The root casts its View to Game22Center when the machine's data arrive, so no other kind
        // of view will do here.
        kit.Open(
            kit.Root.Add<GameRoot>(root =>
                (root.Panel, root.View, root.m_juxGameSpeedMode) = (kit.Panel, view, EGameSpeedMode.X1)
            )
        );
    }

    /// <param name="pool">The colour that the water throws back.</param>
    private static TBoard AddBoard<TBoard>(SlotScene kit, SoundMgr sounds, string pool)
        where TBoard : CubeBoard, new()
    {
        var layer = SlotScene.AddLayer(kit.Board, typeof(TBoard).Name, 3);
        layer.LocalPosition = new(0, 26, 0);
        // One camera for each board, shared by its field and both lights, so that light and cubes
        // fit together.
        var camera = new Camera();
        var effects = layer.Add<CubeEffectMgr>();
        // The field starts without a parent, because the order of children is the order of
        // drawing: shadows, ground and the light in the water go into the layer first, then the
        // cubes, and the light in the air above them.
        var field = new Node("Cubes").Add<CubeField>(it =>
        {
            (it.Camera, it.Effects, it.Pool) = (camera, effects, Color.FromHex(pool));
            it.Lights = layer.Add<MatChange>();
        });
        layer.AddNode("Shadows").Add<Shadows>(shadows => shadows.Field = field);
        var ground = layer.AddNode("Ground").Add<GroundCubeMgr>(it => it.Field = field);
        AddLight(isInAir: false);
        field.Node.Parent = layer;
        AddLight(isInAir: true);
        return layer.Add<TBoard>(board => (board.Field, board.m_SoundMgr, board.Ground) = (field, sounds, ground));

        void AddLight(bool isInAir) =>
            layer
                .AddNode("Light")
                .Add<WaterLight>(light =>
                {
                    (light.Camera, light.Effects, light.IsInAir) = (camera, effects, isInAir);
                    light.Material = Material.Additive;
                });
    }

    private static void Dress(SlotScene kit)
    {
        kit.AddScenery();
        kit.Home.AddMist("#c8fff030");
        foreach (var (x, width) in ((float, int)[])[(-500, 120), (-330, 80), (350, 100), (515, 150)])
            AddFall(kit.Home, x, width, "#e8fffa");
        var wheel = kit.Home.Node.AddSprite("gear", -322, 146, 112, 112, kit.Bundle);
        wheel.Node.Add<GearAnim>();
        kit.Home.Node.AddLight("glow", -322, 4, 0, "#d0fff4c0").SetSize(190, 40);
        foreach (var (x, y, size) in ((float, float, int)[])[(-350, 58, 120), (350, 76, 96), (-590, 210, 84)])
        {
            // they lie on the water
            var lily = kit.Home.Ground.AddSprite("lily", x, y, size, size / 2, kit.Bundle);
            // The place serves as the starting value, so that the three lilies do not rock in
            // step.
            lily.Node.Add<RockWiggle>(wiggle => wiggle.m_Startdeg = x);
        }
        foreach (
            var (sprite, x, size) in ((string, float, int)[])
                [("monstera", -610, 190), ("fern", -400, 130), ("monstera", 610, 250), ("fern", 440, 150)]
        )
            kit.Home.Stand(sprite, x, size, sunk: 20).Color = Color.FromHex("#8fb4a0");
        kit.Home.Ground.AddSprite("rock", -480, 40, 190, 150, kit.Bundle);
        kit.AddCharacter("hero", -480, 170, kit.Home, y: 86);

        var grotto = kit.AddWorld("bonus");
        grotto.AddMotes("#ff9af0", rise: 40);
        grotto.AddMist("#c060ff40");
        foreach (var (x, width) in ((float, int)[])[(-545, 90), (-260, 90), (270, 110), (520, 130)])
            AddFall(grotto, x, width, "#f0c8ff");
    }

    /// <summary>Streaks that run down a painted fall.</summary>
    private static void AddFall(World world, float x, int width, string color) =>
        world
            .Node.AddNode("Fall", x, 240)
            .Add<Particles>(water =>
            {
                (water.Atlas, water.SpriteNames, water.Material) = (Atlas.Find("ui"), ["streak"], Material.Additive);
                (water.Rate, water.Life, water.Speed, water.Direction) = (26, (0.35f, 0.5f), (130, 180), 270);
                (water.Size, water.Rotation, water.Spread) = ((0.2f, 0.45f), 90, new(width, 70));
                (water.Tints, water.AlphaOverLife) = ([Color.FromHex(color)], new((0, 0), (0.3f, 0.8f), (1, 0)));
                // Runs the streaks ahead by 2 seconds, well over their longest life of 0.5, so the
                // fall is full when first seen. At 26 a second and lives of 0.35 to 0.5, about 11
                // of them are there at a time.
                water.Prewarm(2);
            });

    /// <summary>
    /// The pages are actions that draw into the node they are given, and they stand in the order of
    /// this list.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(SlotScene kit)
    {
        var pages = new HelpPages(kit);
        // The cells in lines.txt go through Rings.Places and then the kit's form, which gives the
        // numbers that the lines page needs. Its title and the rules in the texts are written out,
        // so a change to the number of lines has to be made there by hand.
        return
        [
            page => Game22HelpOddsTable.AddTo(page, kit),
            // the game's own numbers run along the rings
            pages.Lines(
                [
                    .. Tables
                        .Load<int>(Game, "lines.txt")
                        .Select(line => Array.ConvertAll(line, cell => kit.Shape.Form.NumberOf(Rings.Places[cell]))),
                ],
                title: "8 條連線，兩端皆可開始"
            ),
            pages.Feature(
                "連爆",
                [0, Rings.Wild, 0],
                "連線上從任一端起連續 3 個以上相同圖案即得獎，百搭可代替一般圖案；5 個相同圖案從兩端各得一次。"
                    + "得獎的魔方爆裂沉入水中，新的魔方浮上來，可繼續連爆。每局內圈會轉動一次，轉出新的連線。"
            ),
            pages.Feature(
                Grotto,
                [Rings.Bonus, Rings.Bonus, Rings.Bonus],
                "任意位置出現 3 個以上獎金魔方，即穿過瀑布進入秘境。相連的 3 個以上相同圖案一起爆裂，"
                    + "內外兩圈同時轉動，直到沒有群組為止。"
            ),
            pages.Feature(
                "雷霆滾輪",
                [2, 2, 2, 2, 2],
                "秘境中央與四方對稱的 5 個魔方圖案相同時，三個滾輪轉出點數。點數總和就是閃電擊中的魔方數，"
                    + "它們全部變成同一圖案，連成一大群！"
            ),
        ];
    }
}
