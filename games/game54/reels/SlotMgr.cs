/*
 * Runs the reels of the game and keeps the number of ways in step with them. A spin goes through
 * Play, then SetSlotData with the result, then Stop, which halts the bars one after another or all
 * together. Each bar reports its rest to OnStopped, which multiplies the ways and starts or ends
 * the expectation. Stop and OnStopped work together through bonusStartNum: the first chooses the
 * reel, the second acts when that reel stands. SetSlotIcon and SetNormalToFreeSlot show towers
 * without a spin.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;
using Public;

namespace Game54;

/// <summary>The six towers: they start together, stop from left to right, and count the ways.</summary>
public sealed class SlotMgr : CBarManager
{
    public const int Width = 106;
    public const int Height = 406;

    private const int m_iDelayStop = 9;

    /// <summary>More frames for the reel that may bring the third crystal ball.</summary>
    private const int m_iDelayBonusStop_Add = 60;

    /// <summary>What the expectation adds to the speed of the reels.</summary>
    private const float runSpeed_AddExpect = 40;

    private const int BonusIconsThatHope = 2;

    /// <summary>A whole tower swings, so a small part of its height is much.</summary>
    private static readonly RollStopSetting Rebound = new(
        new Curve((0, 0), (0.3f, -0.06f, Ease.OutQuad), (0.72f, 0.012f), (1, 0))
    );

    private GameSpeed_G54 speed = new();
    private SoundHolder sounds = null!;
    /// <summary>
    /// From left to right; the index is also the column on the board and the number in
    /// TowerStopped.
    /// </summary>
    private SlotBar[] bars = [];
    private WaysMgr waysMgr = null!;
    private bool isFreeGame;
    private bool isTogether;
    /// <summary>
    /// The ways shown now. In a paid spin it grows with each tower that stops; in a free game it
    /// keeps the value it had.
    /// </summary>
    private int waysNum;

    /// <summary>The reel at which the expectation has begun.</summary>
    private int? bonusStartNum;

    public static BoardShape Shape { get; } =
        new(Board.Towers, Reel.Highest, Width, (float)Height / Reel.Highest) { FillsColumns = true };

    public SlotEffectMgr Effects { get; private set; } = null!;

    /// <summary>The tower with this number stands.</summary>
    public Signal<int> TowerStopped { get; } = new();

    public bool IsRun => Array.Exists(bars, bar => bar.isRun());

    public static SlotMgr Create(SlotScene kit, SoundHolder sounds) =>
        kit.Reels.Add<SlotMgr>(manager =>
        {
            manager.sounds = sounds;
            manager.bars = [.. Enumerable.Range(0, Board.Towers).Select(number => AddBar(kit, number))];
            // The base class gets the same bars in its own list.
            manager.m_listBarUnit = [.. manager.bars];
            foreach (var bar in manager.bars)
            {
                // reels that stop together are heard once
                bar.m_funOnStop.Add(() =>
                {
                    if (!manager.isTogether || bar == manager.bars[0])
                        sounds.PlaySound("reel_stop");
                });
                bar.Stopped.Add(manager.OnStopped);
            }
            manager.Effects = new(kit, manager.bars);
            manager.waysMgr = new(kit, 484, Height / 2f + 34);
        });

    public void SetGameSpeed(GameSpeed_G54 table)
    {
        // The table replaces the default one and takes effect on all bars at once.
        speed = table;
        SetSpeed(0);
    }

    /// <summary>Shows a board at once.</summary>
    public void SetSlotIcon(Board board)
    {
        foreach (var (reel, bar) in board.Reels.Zip(bars))
            bar.SetBarTypeIcon(reel);
        waysMgr.SetWaysNumber(waysNum = board.Ways);
    }

    /// <summary>Full towers of any icons, which wait for the first free game.</summary>
    public void SetNormalToFreeSlot()
    {
        foreach (var bar in bars)
            bar.ShowFullTower();
        // Each tower counts at full height, so the ways are Highest to the power of Towers. Free
        // games don't count anew and go on showing this.
        waysMgr.SetWaysNumber(waysNum = (int)Math.Pow(Reel.Highest, Board.Towers));
    }

    public void Play(bool isFree)
    {
        (isFreeGame, bonusStartNum) = (isFree, null);
        // This takes away the speed that an expectation in the last spin may have added.
        SetSpeed(0);
        foreach (var bar in bars)
            bar.StartRun(isFree);
        if (!isFree)
            waysMgr.SetWaysNumber(waysNum = 0);
        sounds.PlaySound("reel", loop: true);
    }

    public void SetSlotData(Board board)
    {
        foreach (var (reel, bar) in board.Reels.Zip(bars))
            bar.SetBarData(reel);
    }

    /// <summary>Ends when all reels are at rest.</summary>
    public IEnumerator Stop(Board board, bool together)
    {
        isTogether = together;
        var bonusIcons = 0;
        // Each reel is told to stop 9 frames after the one before. With crystal balls on columns 0
        // and 2, the count reaches 2 at column 2, and the next reel waits 69 frames instead.
        foreach (var (number, bar) in bars.Index())
        {
            bar.setStop();
            // Without a reel still to come there is nothing to wait for and nothing to hope for,
            // so the last one never starts an expectation.
            if (together || number == bars.Length - 1)
                continue;
            bonusIcons += board.BonusIcons.Count(cell => board.PlaceOf(cell).Column == number);
            var hopes = !isFreeGame && bonusIcons == BonusIconsThatHope && bonusStartNum == null;
            // It is set before the wait, so that OnStopped finds it when this reel comes to rest.
            // Once set, it also keeps later reels from getting the long wait.
            if (hopes)
                bonusStartNum = number;
            yield return Wait.Frames(m_iDelayStop + (hopes ? m_iDelayBonusStop_Add : 0));
        }
        // The calls above only ask the reels to stop; they may still be rolling out.
        yield return Wait.While(() => IsRun);
        sounds.StopSound("reel");
        sounds.StopSound("anticipation");
        waysMgr.SetWaysNumber(waysNum, zoom: true);
    }

    /// <summary>After a refusal: all reels come back to what stood there.</summary>
    public IEnumerator StopAsBefore(Board board)
    {
        // The old board is set as soon as this method is called, while the body of Stop begins
        // when the caller runs the routine. Stopping together also rules out an expectation.
        SetSlotData(board);
        return Stop(board, together: true);
    }

    private static SlotBar AddBar(SlotScene kit, int number) =>
        kit
            .Reels.AddNode("Reel", Shape.MiddleOf(new(number, 0)).X)
            .Add<SlotBar>(bar =>
            {
                (bar.m_iUnitConut, bar.m_iWidth, bar.m_iHeight) = (1, Width, Height);
                (bar.m_fSlowDown, bar.m_fPowerDown) = (0.7f, 0.6f);
                bar.m_rollStopSetting = Rebound;
                bar.m_prefabsSlotUnit = new(() => SlotUnit.Build(kit));
            });

    private void SetSpeed(float haste)
    {
        // All bars get the same speed, including those that already stand, so Play has to set it
        // back.
        foreach (var bar in bars)
        {
            bar.setUseJuxReboundEffect(speed.g_bSlotBar_ReboundEffect);
            bar.setGameSpeed(speed.g_fSlotBar_RunSpeed + haste, speed.g_fSlotBar_SpeedUp);
        }
    }

    private void OnStopped(SlotBar bar)
    {
        var (number, tower) = (Array.IndexOf(bars, bar), bar.Tower.Shown);
        // Listeners hear of each tower, in free games too, and before the ways are counted.
        TowerStopped.Call(number);
        if (isFreeGame)
            return;
        if (tower.IsBigWild)
        {
            sounds.PlaySound("wild");
            bar.Tower.ShowWildNum();
        }
        // Play leaves 0 here, which would keep the product at 0, so the first tower counts from 1.
        // Towers with 3 and 4 ways give 3, then 12.
        waysMgr.SetWaysNumber(waysNum = Math.Max(1, waysNum) * tower.Ways);
        // Here the expectation begins: the reels speed up and those to the right get their frames.
        // Any other tower puts out its own frame as it stops.
        if (number == bonusStartNum)
        {
            SetSpeed(runSpeed_AddExpect);
            sounds.PlaySound("anticipation", loop: true);
            for (var other = number + 1; other < bars.Length; other++)
                Effects.SetBarBonusFrame(other, true);
        }
        else
            Effects.SetBarBonusFrame(number, false);
    }
}
