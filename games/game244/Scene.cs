using System.Numerics;
using Engine;
using Games.CoinBonus;
using Games.Kit;

namespace Game244;

/// <summary>A beer festival in an alpine meadow: everybody sways, and a full mug slides along every winning line.</summary>
public sealed class Scene : CoinBonusGame
{
    private static readonly Color[] BulbColors =
    [
        Color.FromHex("#fff0a0"),
        Color.FromHex("#ffb05a"),
        Color.FromHex("#ffffff"),
    ];

    private static readonly string[] Guests = ["grandpa", "cook", "drummer"];

    public override int Number => 244;

    protected override CoinBonusRules Rules { get; } = CoinBonusRules.Load(244, lineCount: 40);

    protected override double RespinChance => 0.06;

    protected override LineTip LineTip { get; } = new("mug", 74, Stays: true);

    protected override FakeBoards TestBoards { get; } = new([1, 6, 7, 12], JackpotSymbols: 5, [1, 3, 5, 6, 7]);

    protected override string CoinName => "錢袋";

    protected override string WildHelp =>
        "緞帶愛心為百搭，可代替啤酒與錢袋以外的所有圖案。同一輪上相連的百搭會掛成一條長緞帶上的薑餅心。";

    protected override void AddScenery(SlotScene kit, NormalView view)
    {
        kit.AddScenery();
        AddAlps(kit.Scenery, kit.Bundle);
        AddWheel(kit);
        kit.AddProp("tent", -560, -110, 250, sway: 0);
        kit.AddProp("tree", 450, -150, 150, sway: 1);
        kit.AddProp("cow", 610, -215, 120);
        AddGuests(kit.Scenery, kit, view);
    }

    /// <summary>Evening in the big tent, under strings of bulbs.</summary>
    protected override BackGroundMgr.World BuildFreeWorld(SlotScene kit, Widget world, NormalView view)
    {
        Vector2[] hooks = [new(-760, 250), new(-410, 235), new(410, 235), new(760, 250)];
        foreach (var (from, to) in ((int, int)[])[(0, 1), (2, 3)])
        foreach (var height in (int[])[0, -120])
        {
            var drop = new Vector2(0, height);
            var bulbs = world
                .Node.AddNode("Bulbs")
                .Add<LightChain>(chain =>
                    (chain.Places, chain.Colors) = (
                        [.. LightChain.Hanging(hooks[from] + drop, hooks[to] + drop, 46, 11)],
                        BulbColors
                    )
                );
            view.WinShown.Add(bulbs.Cheer);
        }
        foreach (var side in (int[])[-1, 1])
            view.WinShown.Add(AddGuest(world.Node, kit, "toast", side * 540, -60, 190, side).Cheer);
        AddGuests(world.Node, kit, view);
        return new(world, Color.FromHex("#ffcf8a"), Color.FromHex("#ffe0a0"));
    }

    /// <summary>Barrels in the cellar, which pour gold for each coin.</summary>
    protected override BackGroundMgr.World BuildBonusWorld(SlotScene kit, Widget world, NormalView view)
    {
        foreach (var side in (int[])[-1, 1])
        {
            kit.AddProp("barrel", side * 600, 70, 190, sway: 0, world.Node);
            kit.AddProp("barrel", side * 490, -110, 190, sway: 0, world.Node);
            kit.AddProp("barrel", side * 630, -120, 210, sway: 0, world.Node);
            var tap = world
                .Node.AddNode("Tap", side * 540, 40)
                .Add<Particles>(gold =>
                {
                    (gold.Atlas, gold.SpriteNames) = (
                        Atlas.Find("ui"),
                        [.. Enumerable.Range(0, 12).Select(i => $"coin_{i:00}")]
                    );
                    (gold.PicturesPerSecond, gold.Rate, gold.Life) = (20, 3, (1.2f, 1.8f));
                    (gold.Direction, gold.Speed, gold.Gravity) = ((60, 120), (80, 260), 700);
                    (gold.Size, gold.Spin, gold.Floor) = ((0.35f, 0.6f), (-200, 200), -270);
                });
            view.CoinOpened.Add(_ => tap.Emit(16));
        }
        return new(world, Color.FromHex("#b87a3e"), Color.FromHex("#ffd08a"));
    }

    protected override void DecorateNotice(Node sheet)
    {
        sheet.AddSprite("toast", 0, 196, 150, 150, Bundle);
        foreach (var side in (int[])[-1, 1])
            sheet.AddSprite("pretzel", side * 264, -96, 104, 104, Bundle);
    }

    protected override Node BuildTallWild(SlotScene kit) => Heart.Build(kit);

    protected override Games.CoinBonus.SoundMgr AddSounds(Node root) => root.Add<SoundMgr>();

    /// <summary>Peaks behind meadows, and all of it behind the tents on the horizon.</summary>
    private static void AddAlps(Node scenery, string art)
    {
        (string Sprite, float X, float Y, int Width, int Height)[] alps =
        [
            ("peak", -520, 50, 420, 420),
            ("peak", 536, 30, 360, 360),
            ("hill", -660, -215, 900, 480),
            ("hill", 640, -235, 940, 490),
        ];
        for (var i = 0; i < alps.Length; i++)
        {
            var (sprite, x, y, width, height) = alps[i];
            scenery.AddSprite(sprite, x, y, width, height, art).Node.SiblingIndex = i + 1;
        }
    }

    private static void AddWheel(SlotScene kit)
    {
        var wheel = kit.Scenery.AddSprite("wheel", 560, -40, 270, 270, kit.Bundle);
        wheel.Node.Add<Onlooker>(turn => (turn.Tempo, turn.Sway) = (0.2f, 1));
    }

    private static void AddGuests(Node world, SlotScene kit, NormalView view)
    {
        for (var i = 0; i < Guests.Length; i++)
            view.WinShown.Add(AddGuest(world, kit, Guests[i], -610 + 92 * i, -205, 130, i * 0.3f).Cheer);
    }

    private static Onlooker AddGuest(Node world, SlotScene kit, string face, float x, float y, int size, float phase) =>
        world
            .AddSprite(face, x, y, size, size, kit.Bundle)
            .Node.Add<Onlooker>(who => (who.Phase, who.Sway) = (phase, 10));
}
