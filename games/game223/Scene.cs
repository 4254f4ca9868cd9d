/*
 * Gives the shared coin bonus game its look and its own parts. The overrides furnish the worlds of
 * the paid spins, the free games and the bonus, and supply this game's column, sounds, view and
 * icon animation. A storm stands in each of the three worlds, with ever shorter pauses from one to
 * the next, and AddPedestal sets the stands in them.
 */
using Engine;
using Games.CoinBonus;
using Games.Kit;

namespace Game223;

/// <summary>Greek gods in their temple above the clouds. Lightning strikes the columns in which wilds have come together.</summary>
public sealed class Scene : CoinBonusGame
{
    /// <summary>
    /// Changing this moves what stands on a pedestal, not the pedestal itself.
    /// </summary>
    private const int PedestalHeight = 160;

    public override int Number => 223;

    public override CoinBonusRules Rules => Croupier.Rules;

    protected override LineTip LineTip { get; } = new("volt", 62, -20);

    public override FakeBoards TestBoards { get; } = new([1, 4, 6, 7, 9, 11, 12], JackpotSymbols: 5, [1, 3, 5, 6, 7]);

    protected override string WildHelp =>
        "閃電為百搭，可代替免費圖案與金幣以外的所有圖案。同一輪上相連的百搭會被雷霆擊中，化為高聳的神殿石柱。";

    protected override string BonusLight => "#5ab0ff";

    /// <summary>Zeus hurls his lightning from a cloud in all worlds. By day Athena and her owl watch from across.</summary>
    protected override void AddScenery(SlotScene kit)
    {
        kit.AddScenery();
        kit.TakeCollectorCorner();
        Storm.Build(kit.Home, (3, 7));
        AddPedestal(kit.Home.Ground, 550);
        kit.AddCharacter("athena", 521, 364, kit.Home, y: PedestalHeight - 62);
        kit.AddCharacter("hero", -519, 412, y: 6).Node.Bobbing(6, 4);
    }

    /// <summary>Midnight: a bowl of fire has taken Athena's place.</summary>
    protected override void BuildFreeWorld(SlotScene kit, World world, Games.CoinBonus.NormalView view)
    {
        Storm.Build(world, (1, 3));
        world.AddMotes("#b8d0ff");
        AddPedestal(world.Ground, 530);
        var hearth = world.Ground.AddNode("Hearth", 530, PedestalHeight + 70);
        hearth.AddLight("glow", 0, 20, 460, "#ff8a2ac0").Breathing(0.6f, 0.4f);
        hearth.Add<Particles>(fire =>
        {
            (fire.Atlas, fire.SpriteNames) = (kit.Art, ["flame"]);
            (fire.Rate, fire.Life, fire.Speed, fire.Direction) = (26, (0.4f, 0.8f), (60, 170), (80, 100));
            (fire.Size, fire.Spread, fire.Rotation) = ((0.5f, 1.1f), new(56, 10), (-12, 12));
            // A flame shrinks to a fifth of its size over its life, while its alpha rises during
            // the first 15 percent and then falls to nothing.
            fire.SizeOverLife = new((0, 1), (1, 0.2f));
            fire.AlphaOverLife = new((0, 0), (0.15f, 0.9f), (0.6f, 0.6f), (1, 0));
        });
        hearth.AddSprite("bowl", 0, -46, atlas: Bundle);
    }

    /// <summary>A thunderstorm, and an offering of gold that grows with each coin.</summary>
    protected override void BuildBonusWorld(SlotScene kit, World world, Games.CoinBonus.NormalView view)
    {
        world.Picture.Color = Color.FromHex("#3450a8");
        Storm.Build(world, (0.5f, 1.2f));
        var heap = world.Ground.AddNode("Offering", 530, PedestalHeight + 4);
        heap.AddRays(0, 70, 520, "#ffd060a0");
        // The heap's node lies PedestalHeight + 4 above the ground; taking the same off again puts
        // the pedestal back at ground level.
        AddPedestal(heap, 0, -PedestalHeight - 4);
        // three stacks, of which the middle one grows fastest
        (int X, int Y)[] stacks = [(0, 8), (-56, 0), (56, 0), (0, 8)];
        // One coin for each cell of the board. Of every four, numbers 0 and 3 go to the middle and
        // 1 and 2 to the sides. Below counts the coins underneath: in the middle 0, 3, 4 and 7 lie
        // at levels 0 to 3 by i / 2, while at the left 1 and 5 lie at levels 0 and 1 by i / 4.
        var coins = Enumerable
            .Range(0, kit.Shape.Cells.Length)
            .Select(i => (Stack: stacks[i % 4], Below: i % 4 is 1 or 2 ? i / 4 : i / 2))
            .Select(at =>
                heap.AddSprite("gold", at.Stack.X + Maths.RandomInt(-4, 5), at.Stack.Y + 17 * at.Below, atlas: Bundle)
            );
        // The query is lazy: its sprites are added as it is walked, so a second walk would add
        // them all again.
        view.CoinsHeld.Add(Tally.Of(heap, coins).Count);
    }

    protected override Curtain BuildCurtain(SlotScene kit) => Curtain.Flash(kit, "#d8ecff");

    /// <summary>Two wings carry the tablet.</summary>
    protected override void DecorateNotice(Node sheet)
    {
        // One picture serves for both wings: the left one is mirrored and sways with the opposite
        // sign. Sibling index 0 puts them behind the rest of the sheet.
        foreach (var side in (int[])[-1, 1])
        {
            var wing = sheet.AddSprite("wing", side * 350, 70, 220, 220, Bundle);
            (wing.Flip, wing.Node.SiblingIndex) = (side < 0 ? Flip.Horizontal : Flip.None, 0);
            wing.Node.Swaying(side * 10, 0.7f);
        }
    }

    protected override Action BuildNewCoinsEffect(Node sign)
    {
        // Made once here and used again by each call of the returned action.
        var bolt = Lightning.Create(sign);
        return () => bolt.Strike([new(-330, 10), new(0, -36), new(330, 10)]);
    }

    protected override Node BuildTallWild(SlotScene kit) => Column.Build(kit);

    /// <summary>
    /// NormalView casts the sounds and the icon animation to this game's types, so AddSounds and
    /// AddIcons must go on adding those.
    /// </summary>
    protected override Games.CoinBonus.SoundMgr AddSounds(Node root) => root.Add<SoundMgr>();

    protected override Games.CoinBonus.NormalView AddView(Node root) => root.Add<NormalView>();

    protected override Games.CoinBonus.IconAnimation AddIcons(Node symbols) => symbols.Add<IconAnimation>();

    /// <summary>
    /// With the pivot at the bottom, y is the height of the foot, which is sunk by 10.
    /// </summary>
    private void AddPedestal(Node ground, float x, float y = 0) =>
        ground.AddSprite("pedestal", x, y - 10, atlas: Bundle).Pivot = Pivot.Bottom;
}
