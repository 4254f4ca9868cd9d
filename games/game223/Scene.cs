using Engine;
using Games.CoinBonus;
using Games.Kit;

namespace Game223;

/// <summary>Greek gods on a marble terrace at dusk. Lightning strikes the columns in which wilds have come together.</summary>
public sealed class Scene : CoinBonusGame
{
    public override int Number => 223;

    protected override CoinBonusRules Rules { get; } = CoinBonusRules.Load(223, lineCount: 50);

    protected override double RespinChance => 0.06;

    protected override LineTip LineTip { get; } = new("volt", 62, -20);

    protected override FakeBoards TestBoards { get; } =
        new([1, 4, 6, 7, 9, 11, 12], JackpotSymbols: 5, [1, 3, 5, 6, 7]);

    protected override string WildHelp =>
        "閃電為百搭，可代替免費圖案與金幣以外的所有圖案。同一輪上相連的百搭會被雷霆擊中，化為高聳的神殿石柱。";

    protected override void AddScenery(SlotScene kit, Games.CoinBonus.NormalView view)
    {
        kit.AddScenery();
        foreach (var side in (int[])[-1, 1])
        {
            AddPillar(kit.Scenery, kit, side * 560);
            view.WinShown.Add(kit.AddProp("cloud", side * 545, 205, 150, sway: 5).Node.Add<Onlooker>(Rumble).Cheer);
        }
    }

    protected override BackGroundMgr.World BuildFreeWorld(SlotScene kit, Widget world, Games.CoinBonus.NormalView view)
    {
        foreach (var side in (int[])[-1, 1])
        {
            AddPillar(world.Node, kit, side * 560).Color = Color.FromHex("#8a9ae8");
            AddTorch(world.Node, kit, side * 560);
        }
        return new(world, Color.FromHex("#6a7cd8"), Color.FromHex("#c8d4ff"));
    }

    protected override BackGroundMgr.World BuildBonusWorld(SlotScene kit, Widget world, Games.CoinBonus.NormalView view)
    {
        (string Sprite, float X, float Y, int Size)[] hoard =
        [
            ("treasure", 470, -190, 130),
            ("treasure", 610, -180, 170),
            ("crown", 540, -70, 110),
            ("gem", 480, -105, 80),
            ("treasure", 535, -200, 180),
            ("gem", 615, -85, 90),
            ("trophy", 590, 30, 120),
        ];
        foreach (var side in (int[])[-1, 1])
        foreach (var (sprite, x, y, size) in hoard)
            kit.AddProp(sprite, side * x, y, size, sway: 2, world.Node);
        return new(world, Color.FromHex("#8a5a1e"), Color.FromHex("#ffe08a"));
    }

    /// <summary>Two wings carry the tablet.</summary>
    protected override void DecorateNotice(Node sheet)
    {
        foreach (var side in (int[])[-1, 1])
        {
            var wing = sheet.AddSprite("wing", side * 318, 70, 210, 154, Bundle);
            wing.Flip = side < 0 ? Flip.Horizontal : Flip.None;
            wing.Node.SiblingIndex = 0;
            wing.Node.Add<TweenRotation>(beat =>
            {
                (beat.From, beat.To, beat.Duration) = (new(0, 0, side * -6), new(0, 0, side * 14), 0.7f);
                (beat.Style, beat.Curve) = (TweenStyle.PingPong, Curve.Of(Ease.InOutSine));
            });
        }
    }

    protected override Node BuildTallWild(SlotScene kit) => Column.Build(kit);

    protected override Games.CoinBonus.SoundMgr AddSounds(Node root) => root.Add<SoundMgr>();

    protected override Games.CoinBonus.NormalView AddView(Node root) => root.Add<NormalView>();

    protected override Games.CoinBonus.IconAnimation AddIcons(SlotScene kit) =>
        kit.Symbols.Add<IconAnimation>(icons => icons.m_iTickOpenCoin = 8);

    private static void Rumble(Onlooker cloud) => (cloud.Tempo, cloud.Sway) = (0.3f, 3);

    private static Sprite AddPillar(Node world, SlotScene kit, float x) =>
        world.AddSprite("column", x, -70, 150, 430, kit.Bundle);

    private static void AddTorch(Node world, SlotScene kit, float x)
    {
        var light = world.AddSprite("glow", x, 170, 420, 420);
        (light.Material, light.Color) = (Material.Additive, Color.FromHex("#ff8a2a90"));
        world
            .AddNode("Torch", x, 160)
            .Add<Particles>(fire =>
            {
                (fire.Atlas, fire.SpriteNames) = (kit.Art, ["torch"]);
                (fire.Rate, fire.Life, fire.Speed, fire.Direction) = (26, (0.4f, 0.8f), (60, 170), (80, 100));
                (fire.Size, fire.Spread, fire.Rotation) = ((0.4f, 0.95f), new(40, 10), (-12, 12));
                fire.SizeOverLife = new((0, 1), (1, 0.2f));
                fire.AlphaOverLife = new((0, 0), (0.15f, 0.9f), (0.6f, 0.6f), (1, 0));
            });
    }
}
