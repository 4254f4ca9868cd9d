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

    protected override string WildHelp =>
        "閃電為百搭，可代替免費圖案與金幣以外的所有圖案。同一輪上相連的百搭會被雷霆擊中，化為高聳的神殿石柱。";

    protected override void AddScenery(SlotScene kit) => kit.AddScenery("spark");

    protected override BackGroundMgr.World BuildFreeWorld(SlotScene kit, Widget world) =>
        new(world, Color.FromHex("#6a7cd8"), Color.FromHex("#c8d4ff"));

    protected override BackGroundMgr.World BuildBonusWorld(SlotScene kit, Widget world) =>
        new(world, Color.FromHex("#8a5a1e"), Color.FromHex("#ffe08a"));

    protected override Node BuildTallWild(SlotScene kit) => Column.Build(kit);

    protected override Games.CoinBonus.SoundMgr AddSounds(Node root) => root.Add<SoundMgr>();
}
