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

    protected override CoinBonusRules Rules { get; } =
        CoinBonusRules.Load(241, lineCount: 20) with
        {
            m_ilistEnableIconType = [0, 1, 2, 3],
            StacksMustWin = false,
        };

    protected override double RespinChance => 0.05;

    protected override LineTip LineTip { get; } = new("ball_0", 40);

    protected override FakeBoards TestBoards { get; } =
        new([1, 3, 7, 8, 12, 13], JackpotSymbols: 3, [1], FreeGameWilds: 8);

    protected override string CoinName => "獎券";

    protected override string WildHelp =>
        "夾子為百搭，可代替免費圖案與獎券以外的所有圖案。同一輪上相連的百搭會被夾子抓成一整條長玩偶。"
        + "免費遊戲中，夾子每次都會在盤面上放下額外的百搭。";

    protected override CoinBonusCroupier CreateCroupier(CoinBonusOdds odds) => new Croupier(odds);

    protected override void AddScenery(SlotScene kit, NormalView view)
    {
        kit.AddScenery("ball_0", "ball_1", "ball_2");
        AddCabinet(kit.Scenery, kit, -545);
        AddCabinet(kit.Scenery, kit, 545);
        var assistant = kit.Scenery.AddSprite("assistant", -470, -202, 180, 180, kit.Bundle);
        view.WinShown.Add(assistant.Node.Add<Onlooker>(who => who.Sway = 4).Cheer);
        kit.AddProp("gift", 470, -205, 90);
        kit.AddProp("yoyo", 615, -205, 76);
        var lamps = kit
            .Frame.Node.AddNode("Lamps")
            .Add<LightChain>(chain =>
                (chain.Places, chain.Colors, chain.LampSize) = (
                    LightChain.Around(kit.Shape.Size + new Vector2(26, 26), 48),
                    LampColors,
                    15
                )
            );
        view.WinShown.Add(lamps.Cheer);
    }

    /// <summary>The lights are off; the cabinets glow.</summary>
    protected override BackGroundMgr.World BuildFreeWorld(SlotScene kit, Widget world, NormalView view)
    {
        foreach (var side in (int[])[-1, 1])
        {
            var beam = world.Node.AddSprite("beam", side * 545, 60, 420, 760);
            (beam.Material, beam.Color) = (Material.Additive, Color.FromHex("#ff3ad0a0"));
            AddCabinet(world.Node, kit, side * 545).Color = Color.FromHex("#b08aff");
            view.WinShown.Add(AddToy(world.Node, kit, "stick", side * 475, side * 0.5f).Cheer);
        }
        return new(world, Color.FromHex("#7a4ae0"), Color.FromHex("#b8a0ff"));
    }

    /// <summary>Printers spit out tickets on both sides.</summary>
    protected override BackGroundMgr.World BuildBonusWorld(SlotScene kit, Widget world, NormalView view)
    {
        foreach (var side in (int[])[-1, 1])
        {
            AddCabinet(world.Node, kit, side * 545);
            var printer = world
                .Node.AddNode("Printer", side * 545, -120)
                .Add<Particles>(tickets =>
                {
                    (tickets.Atlas, tickets.SpriteNames) = (kit.Art, ["tickets"]);
                    (tickets.Rate, tickets.Life, tickets.Speed) = (2, (1.6f, 2.4f), (260, 520));
                    (tickets.Direction, tickets.Gravity, tickets.Size) = ((65, 115), 560, (0.35f, 0.7f));
                    (tickets.Rotation, tickets.Spin, tickets.TurnSpeed) = ((0, 360), (-160, 160), (-300, 300));
                });
            view.CoinOpened.Add(_ => printer.Emit(14));
        }
        return new(world, Color.FromHex("#ffd0f0"), Color.FromHex("#fff27a"));
    }

    protected override void DecorateNotice(Node sheet)
    {
        sheet.AddSprite("gift", -262, -110, 128, 128, Bundle);
        sheet.AddSprite("kite", 266, 110, 120, 120, Bundle);
        sheet.AddSprite("yoyo", 262, -116, 100, 100, Bundle);
    }

    protected override Node BuildTallWild(SlotScene kit) => Claw.Build(kit);

    protected override Games.CoinBonus.SoundMgr AddSounds(Node root) => root.Add<SoundMgr>();

    protected override Games.CoinBonus.IconAnimation AddIcons(SlotScene kit) => kit.Symbols.Add<IconAnimation>();

    private static Sprite AddCabinet(Node world, SlotScene kit, float x) =>
        world.AddSprite("cabinet", x, -50, 215, 410, kit.Bundle);

    private static Onlooker AddToy(Node world, SlotScene kit, string toy, float x, float phase) =>
        world.AddSprite(toy, x, -200, 100, 100, kit.Bundle).Node.Add<Onlooker>(who => who.Phase = phase);
}
