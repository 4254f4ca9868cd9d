using Engine;
using Games.CoinBonus;
using Games.Kit;

namespace Game235;

/// <summary>Lunar New Year's Eve in the village square: every win is a firework over the roofs.</summary>
public sealed class Scene : CoinBonusGame
{
    public override int Number => 235;

    protected override CoinBonusRules Rules { get; } = CoinBonusRules.Load(235, lineCount: 25);

    protected override double RespinChance => 0.06;

    protected override LineTip LineTip { get; } = new("rocket", 66, -45);

    protected override FakeBoards TestBoards { get; } = new([1, 6, 7, 12], JackpotSymbols: 5, [1, 3, 5, 6, 7]);

    protected override string CoinName => "流星";

    protected override string WildHelp =>
        "煙火為百搭，可代替免費圖案與流星以外的所有圖案。同一輪上相連的百搭會有沖天炮升空，綻放成一整條夜空。";

    protected override void AddScenery(SlotScene kit, NormalView view)
    {
        kit.AddScenery();
        AddFireworks(kit.Scenery, view, (0.9f, 2.2f));
        foreach (var side in (int[])[-1, 1])
        {
            foreach (var (x, y, size) in ((int, int, int)[])[(470, 210, 84), (560, 170, 112), (618, 225, 70)])
                kit.AddProp("lantern", side * x, y, size, sway: 6);
        }
        AddVillagers(kit.Scenery, kit, view);
    }

    protected override BackGroundMgr.World BuildFreeWorld(SlotScene kit, Widget world, NormalView view)
    {
        AddFireworks(world.Node, view, (0.3f, 0.8f));
        AddVillagers(world.Node, kit, view);
        foreach (var side in (int[])[-1, 1])
            view.FreeGamesChanged.Add(Firecrackers.Build(world.Node, kit, side * 505).Burn);
        return new(world, Color.FromHex("#ff8a7a"), Color.FromHex("#ffe08a"));
    }

    /// <summary>The night sky alone, with stars that fall.</summary>
    protected override BackGroundMgr.World BuildBonusWorld(SlotScene kit, Widget world, NormalView view)
    {
        world
            .Node.AddNode("Falling", 200, 420)
            .Add<Particles>(stars =>
            {
                (stars.Atlas, stars.SpriteNames, stars.Material) = (Atlas.Find("ui"), ["streak"], Material.Additive);
                (stars.Rate, stars.Life, stars.Speed, stars.Direction) = (5, (0.9f, 1.6f), (500, 900), (215, 219));
                (stars.Size, stars.Rotation, stars.Spread) = ((0.5f, 1.4f), (35, 39), new(1500, 200));
                stars.AlphaOverLife = new((0, 0), (0.2f, 1), (1, 0));
            });
        return new(world, Color.FromHex("#9aa8ff"), Color.FromHex("#c8d0ff"));
    }

    protected override void DecorateNotice(Node sheet)
    {
        foreach (var side in (int[])[-1, 1])
            sheet.AddSprite("lantern", side * 252, 40, 120, 120, Bundle);
    }

    protected override Node BuildTallWild(SlotScene kit) => Rocket.Build(kit);

    protected override Games.CoinBonus.SoundMgr AddSounds(Node root) => root.Add<SoundMgr>();

    protected override Games.CoinBonus.IconAnimation AddIcons(SlotScene kit) =>
        kit.Symbols.Add<IconAnimation>(icons => icons.Art = kit.Bundle);

    private static void AddFireworks(Node sky, NormalView view, FloatRange pause)
    {
        var fireworks = sky.AddNode("Fireworks").Add<Fireworks>(show => show.Pause = pause);
        view.WinShown.Add(fireworks.Celebrate);
    }

    private static void AddVillagers(Node world, SlotScene kit, NormalView view)
    {
        foreach (
            var (face, x, phase) in ((string, int, float)[])
                [("grandpa", -585, 0), ("girl", -475, 0.5f), ("girl", 470, 0.25f)]
        )
        {
            var villager = world.AddSprite(face, x, -200, 130, 130, kit.Bundle);
            view.WinShown.Add(villager.Node.Add<Onlooker>(who => who.Phase = phase).Cheer);
        }
    }
}
