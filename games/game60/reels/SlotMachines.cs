using System.Collections;
using Engine;
using Games.Kit;

namespace Game60;

/// <summary>The barn's reels and those of the food crate, which spin together.</summary>
public sealed class SlotMachines
{
    /// <summary>For which the reels run at least, whenever the result comes.</summary>
    private const int m_iRunTime = 26;

    private const int m_iWaitStopTime = 25;
    private const int m_iWaitStopTimeWithTurbo = 20;
    private const int m_iExpectTime = 30;

    /// <summary>From the stop of the reel before to the light on those that may bring the third plate.</summary>
    private const int ExpectLight = 12;

    private const float FoodX = 434;
    private const float FoodY = 42;
    private const float FoodScale = 0.6f;
    private const float FoodFadeSeconds = 0.25f;

    private static readonly int[] Icons = [.. Enumerable.Range(0, Farm.Bonus + 1)];
    private static readonly int[] Foods = [.. Enumerable.Range(Farm.GoldenApple, Farm.Foods)];

    /// <summary>Of the escape, where the farmer comes from the left and his wife from the right.</summary>
    private static readonly int[] FreeIcons = [0, 1, 2, 3, 4, 5, Farm.Wild];

    private static readonly int[] StopTimes = [1, 6, 11, 16, 21];
    private static readonly int[] FoodStopTimes = [1, 11, 21];

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Panel crate;

    /// <summary>The first reel of those that may bring the third plate, and lie in light until they have landed.</summary>
    private int? expected;
    private bool stopsAll;

    public SlotMachines(SlotScene kit, SoundHolder sounds, GameSpeed_G60 speed)
    {
        (this.kit, this.sounds) = (kit, sounds);
        Main = new(
            kit,
            kit.AddReels<Reel>(reel => Set(reel, Icons)),
            new(IconTypes: Farm.Bonus + 1, RankOf) { Lines = Game60JudgeLines.Lines }
        );
        crate = SlotScene.AddLayer(kit.Root, "Crate", 1).Need<Panel>();
        (crate.Node.LocalPosition, crate.Node.LocalScale) = (new(FoodX, FoodY, 0), new(FoodScale, FoodScale, 1));
        crate.Node.AddSprite("wagon", 0, -300, 600, 225, kit.Bundle);
        crate.Node.AddSprite("board_sign", 0, 306, 450, 165, kit.Bundle);
        crate.Node.AddSprite("reels_food", atlas: kit.Bundle);
        var window = SlotScene.AddLayer(crate.Node, "Reels", 2);
        window.Need<Panel>().Clipping = Clipping.Soft;
        window.Need<Panel>().BaseClip = FoodShape.Area;
        SlotScene.AddLayer(crate.Node, "Frame", 3).AddSprite("frame_food", atlas: kit.Bundle).IsHollow = true;
        Food = new(
            kit,
            kit.AddReels<Reel>(reel => Set(reel, Foods), window),
            new(IconTypes: 0, RankOf) { Shape = FoodShape, Lines = Game60JudgeLines.FoodLines },
            SlotScene.AddLayer(crate.Node, "Symbols", 3),
            SlotScene.AddLayer(crate.Node, "Lines", 4)
        );
        // she waits for what falls from it
        Character
            .Create(SlotScene.AddLayer(crate.Node, "Cow", 5), kit.Bundle, "heroine", 483, -242, -494)
            .CastShadow();
        Main.Reels.ColumnLanded.Add(OnLanded);

        void Set(Reel reel, int[] fillers)
        {
            reel.Fillers = fillers;
            reel.m_reelSetting.m_fAcceleration = speed.g_fSlotBar_RunSpeed;
            reel.m_reelSetting.m_fMaximumSpeed = speed.g_fSlotBar_MaxSpeed;
        }
    }

    public static BoardShape Shape { get; } = new(Farm.Columns, Farm.Rows, 126, 130);

    public static BoardShape FoodShape { get; } = new(3, 3, 126, 130);

    public Board Main { get; }

    public Board Food { get; }

    public int SpinFrames => m_iRunTime + (kit.Panel.IsTurbo ? m_iWaitStopTimeWithTurbo : m_iWaitStopTime);

    public void Start(bool isFree)
    {
        Main.Clear();
        for (var reel = 0; reel < Farm.Columns; reel++)
            Main.Reels[reel].Fillers =
                !isFree ? Icons
                : reel == 0 ? [.. FreeIcons, FreeBoard.Male]
                : reel == Farm.Columns - 1 ? [.. FreeIcons, FreeBoard.Female]
                : FreeIcons;
        Main.Start();
        if (isFree)
            return;
        Food.Clear();
        Food.Start();
    }

    /// <summary>Stops all reels in turn; those that may bring the third plate come later.</summary>
    public IEnumerator Stop(bool atOnce)
    {
        stopsAll = atOnce;
        expected = atOnce ? null : FindExpected(Main.Icons);
        var food = kit.Panel.Run(Food.Stop(atOnce ? [1, 1, 1] : FoodStopTimes));
        if (expected is { } first)
            kit.Panel.Run(Expect(first));
        yield return StopMain();
        yield return Wait.While(() => !food.Done);
        Main.Rest();
    }

    /// <summary>Stops those of a free game, for which nothing can be awaited.</summary>
    public IEnumerator StopFree()
    {
        (stopsAll, expected) = (false, null);
        yield return Wait.Frames(SpinFrames - m_iRunTime);
        yield return StopMain();
    }

    private IEnumerator StopMain() =>
        Main.Stop([
            .. StopTimes.Select(
                (time, reel) =>
                    stopsAll ? 1
                    : reel >= expected ? time + m_iExpectTime
                    : time
            ),
        ]);

    /// <summary>The crate makes room for the truck, or comes back.</summary>
    public void ShowFood(bool isShown)
    {
        if (isShown)
            crate.Node.Active = true;
        Tween
            .Value(crate.Alpha, isShown ? 1 : 0, FoodFadeSeconds, alpha => crate.Alpha = alpha)
            .OnDone(() => crate.Node.Active = isShown)
            .Bind(kit.Panel);
    }

    /// <summary>For a scene without any board.</summary>
    public void ShowBoards(bool isShown)
    {
        kit.ShowBoard(isShown);
        crate.Node.Active = isShown;
    }

    /// <summary>The second column with a plate, unless it is the last: the third plate may come behind it.</summary>
    public static int? FindExpected(int[] board)
    {
        int[] columns =
        [
            .. Enumerable.Range(0, Farm.Columns).Where(column => Farm.Form.Column(board, column).Contains(Farm.Bonus)),
        ];
        return columns is [_, < Farm.Columns - 1 and var second, ..] ? second + 1 : null;
    }

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            Farm.Wild or Farm.GoldenApple => SymbolRank.Wild,
            Farm.Free or Farm.Bonus => SymbolRank.Scatter,
            < 4 => SymbolRank.High,
            _ => SymbolRank.Low,
        };

    private IEnumerator Expect(int first)
    {
        yield return Wait.Frames(StopTimes[first] + ExpectLight);
        sounds.PlaySound("scatter_2");
        sounds.PlaySound("anticipation", loop: true);
        Main.Light([.. Enumerable.Range(first, Farm.Columns - first)]);
        Main.Celebrate([.. Main.Icons.Select((icon, cell) => icon == Farm.Bonus && cell / Farm.Rows < first)]);
    }

    private void OnLanded(int reel)
    {
        if (!stopsAll || reel == 0)
            sounds.PlaySound("reel_stop");
        if (reel == Farm.Columns - 1)
            sounds.StopSoundEverywhere("anticipation");
    }
}
