/*
 * Describes game 244 to the shared coin game: rules, texts, scenery and the parts it swaps in,
 * namely sounds, icon animation, tall wild and curtain. AddScenery dresses the home world, while
 * BuildFreeWorld and BuildBonusWorld dress the worlds they are given. Movement during play comes
 * from handlers registered while building: the bulbs answer wins, and the stein answers held and
 * opened coins. Garland supplies the places for both flags and bulbs.
 */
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

    public override int Number => 244;

    /// <summary>
    /// The same object that the croupier passes to its base, so display and results share one set
    /// of rules.
    /// </summary>
    public override CoinBonusRules Rules => Croupier.Rules;

    protected override LineTip LineTip { get; } = new("mug", 74, Stays: true);

    public override FakeBoards TestBoards { get; } = new([1, 6, 7, 12], JackpotSymbols: 5, [1, 3, 5, 6, 7]);

    protected override string CoinName => "瓶蓋";

    protected override string WildHelp =>
        "緞帶愛心為百搭，可代替啤酒與瓶蓋以外的所有圖案。同一輪上相連的百搭會掛成一條長緞帶上的薑餅心。";

    protected override string BonusLight => "#ffb840";

    protected override void AddScenery(SlotScene kit)
    {
        kit.AddScenery();
        // Garland yields two strings on either side, from 390 to 628 and from 660 to 898. The
        // index alternates the two flag pictures and varies the sway value through 0.9, 1.1 and
        // 1.3, so that neighbours do not move in step.
        foreach (var (i, place) in Garland(-18).Index())
            kit.Home.Ceiling.AddSprite($"flag_{i % 2}", place.X, place.Y, atlas: Bundle)
                .Node.Swaying(9, 0.9f + i % 3 * 0.2f);
        kit.AddCharacter("grandpa", -528, 300);
        kit.Home.Stand("stein_full", -424, 124, sway: 0);
        kit.Home.Stand("barrel", 536, 150, sway: 0);
        // He has the barrel's x of 536 and is raised by 128, which sets him on top of it.
        kit.AddCharacter("drummer", 536, 250, kit.Home, y: 128);
    }

    /// <summary>Evening in the big tent, under strings of bulbs.</summary>
    protected override void BuildFreeWorld(SlotScene kit, World world, NormalView view)
    {
        // Two garlands, one 70 below the other, are joined into a single chain, so one Cheer call
        // reaches all the bulbs.
        var bulbs = world.Ceiling.Add<LightChain>(chain =>
            (chain.Places, chain.Colors, chain.LampSize) = ([.. Garland(0), .. Garland(-70)], BulbColors, 18)
        );
        kit.Won.Add(bulbs.Cheer);
        world.AddMotes("#ffd27a", "bubble", rise: 50);
        world.Stand("barrel", 530, 150, sway: 0);
        kit.AddCharacter("hero", 530, 220, world, y: 112);
    }

    /// <summary>Night falls on the meadow, and every cap fills the great stein a little more.</summary>
    protected override void BuildBonusWorld(SlotScene kit, World world, NormalView view)
    {
        // The world keeps its picture, and the dark blue tint turns it to night.
        world.Picture.Color = Color.FromHex("#34409a");
        world.AddMotes("#ffd27a", "bubble", rise: 50);
        world.Ground.AddRays(530, 260, 560, "#ffb840b0");
        world.Stand("barrel", 514, 150, sway: 0);
        var stein = Stein.Build(kit, world.Ground.AddNode("Stein", 524, 256));
        // The level is the share of cells that hold a coin: 6 coins on 15 cells fill the glass to
        // 0.4. Without the cast the division would give 0 until the board is full.
        view.CoinsHeld.Add(coins => stein.Fill((float)coins.Length / kit.Shape.Cells.Length));
        // Which coin was opened does not matter here; the spray is the same.
        view.CoinOpened.Add(_ => stein.Spill());
    }

    protected override Curtain BuildCurtain(SlotScene kit) => Curtain.Doors(kit, "door");

    protected override void DecorateNotice(Node sheet)
    {
        // The side is -1 or 1 and feeds both position and sway, so the pretzels mirror each other.
        foreach (var side in (int[])[-1, 1])
            sheet.AddSprite("pretzel", side * 290, -110, 120, 120, Bundle).Node.Swaying(side * 8, 0.7f);
    }

    protected override Node BuildTallWild(SlotScene kit) => Heart.Build(kit);

    /// <summary>
    /// The bare name SoundMgr means the class in this namespace, which is why the shared base type
    /// is written out in full. The same holds for IconAnimation below.
    /// </summary>
    protected override Games.CoinBonus.SoundMgr AddSounds(Node root) => root.Add<SoundMgr>();

    protected override Games.CoinBonus.IconAnimation AddIcons(Node symbols) => symbols.Add<IconAnimation>();

    /// <summary>Places on strings that run from both sides of the cabinet to beyond the widest window.</summary>
    private static IEnumerable<Vector2> Garland(float y) =>
        from side in (int[])[-1, 1]
        from start in (int[])[390, 660]
        from place in LightChain.Hanging(new(side * start, y), new(side * (start + 238), y), 44, 8)
        select place;
}
