using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game34;

/// <summary>The jackpot bar: for each level a saddle bag with its pool, and a reel and a figure that tell this round's goal.</summary>
public sealed class CSmallBarMgr : Public.CBarManager
{
    // below the upper left corner, which belongs to the events
    public const float X = -474;
    public const float Y = -26;

    private const int StopFrames = 30;
    private const int FlashFrames = 75;
    private const int ReelHeight = 66;

    private static readonly string[] Names = ["頭獎", "貳獎", "參獎"];

    private GameSpeed_G34 speed = null!;
    private Bag[] bags = [];
    private JackpotGoal[] goals = [];

    /// <summary>Frames for which the figures have flickered, and at which they stop; negative while they stand or don't know.</summary>
    private int flickered = -1;
    private int stopAt = -1;

    public static CSmallBarMgr Create(SlotScene kit, GameSpeed_G34 speed)
    {
        var layer = SlotScene.AddLayer(kit.Root, "Jackpots", 1);
        // the bonus rounds hide it with the bags; beside the button of the history, which would cover a bet of a million
        PoolBet.Create(kit, kit.Home.Node, X + 14, Y - 158, 20);
        return layer.Add<CSmallBarMgr>(bar =>
        {
            (bar.speed, bar.m_atlas, bar.bags) = (
                speed,
                kit.Art,
                [.. Names.Select((name, level) => AddBag(kit, layer, name, level))]
            );
            bar.m_listBarUnit = [.. bar.bags.Select(bag => bag.Reel)];
        });
    }

    public void ResetAssign(JackpotGoal[] shown)
    {
        goals = shown;
        foreach (var (bag, goal) in bags.Zip(goals))
        {
            bag.Reel.ResetAssign([goal.Symbol]);
            bag.Count.SetNumber(goal.Count);
        }
    }

    public void Play()
    {
        m_listBarUnit.ForEach(reel => reel.m_iAutoStopTick = -1);
        play(type: 1, null);
        (flickered, stopAt) = (0, -1);
    }

    /// <param name="next">None keeps the goals of the round before.</param>
    public void SetResult(JackpotGoal[]? next)
    {
        goals = next ?? goals;
        play(type: 1, [.. goals.Select(goal => goal.Symbol)]);
        m_listBarUnit.ForEach(reel => reel.m_iAutoStopTick = StopFrames / speed.g_iSmallBarMgrSpeedRatio);
        stopAt = (flickered + StopFrames) / speed.g_iCAniNumSpeedRatio;
    }

    /// <param name="wonLevel">From 1. Its label shows what the highest bet would have won, and the others move on a little.</param>
    public void UpdateJP(long[] pools, int wonLevel = 0, long fullWin = 0)
    {
        foreach (var (index, bag) in bags.Index())
            bag.Show(index + 1 == wonLevel ? fullWin : pools[index] + (wonLevel > 0 ? Maths.RandomInt(5, 25) : 0));
    }

    /// <summary>The bag flashes with the amount, which then runs out of it.</summary>
    public IEnumerator PlayJP(int level, long amount, Action<long> credit)
    {
        var bag = bags[level - 1];
        bag.Show(amount);
        for (var tick = 0; tick < FlashFrames / speed.g_iSmallBarMgrSpeedRatio; tick++)
        {
            bag.Plate.Alpha = tick / 10 % 2 == 0 ? 0.01f : 1;
            yield return null;
        }
        bag.Plate.Alpha = 1;
        credit(amount);
        yield return CScore.RunDown(amount, bag.Show);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (flickered < 0)
            return;
        var stops = stopAt >= 0 && flickered >= stopAt;
        for (var level = 0; (stops || flickered % 2 == 0) && level < bags.Length; level++)
            bags[level].Count.SetNumber(stops ? goals[level].Count : Maths.RandomInt(3, 7));
        flickered = stops ? -1 : flickered + 1;
    }

    private static Bag AddBag(SlotScene kit, Node layer, string name, int level)
    {
        var plate = layer.AddSprite($"bag_{level}", X, Y + 96 * (1 - level), atlas: kit.Bundle);
        plate.Node.AddLabel("×", -32, 17, 24, TextStyle.Gold);
        var count = kit.AddNumber(plate.Node, -8, 16, 44);
        plate.Node.AddLabel(name, 62, 16, 25, TextStyle.Title);
        var pool = plate.Node.AddLabel("0", 36, -22, 21, TextStyle.Amount, 140);
        var window = SlotScene.AddLayer(plate.Node.AddNode("Goal", -78, 0), "Window", 2).Need<Panel>();
        (window.Clipping, window.BaseClip) = (Clipping.Soft, Rect.Around(default, new(ReelHeight, ReelHeight)));
        var reel = window
            .Node.AddNode("Reel")
            .Add<GoalReel>(reel =>
            {
                (reel.m_iUnitConut, reel.m_iHeight, reel.m_fRunSpeed, reel.m_fSpeedUp, reel.m_fSlowDown) = (
                    1,
                    ReelHeight,
                    22,
                    3,
                    0.6f
                );
                reel.m_prefabsSlotUnit = new(() =>
                {
                    var cell = kit.BuildCell();
                    cell.Need<Sprite>().SetSize(62, 62);
                    return cell.Add<SlotUnit>().Node;
                });
            });
        return new(plate, reel, count, pool);
    }

    private sealed class GoalReel : Public.CBarUnit
    {
        public override int getRandomPic() => Maths.RandomInt(1, Board.Horse);
    }

    private sealed record Bag(Sprite Plate, GoalReel Reel, AbstractSpriteNumber Count, Label Pool)
    {
        public void Show(long amount) => Pool.Text = $"{amount:N0}";
    }
}
