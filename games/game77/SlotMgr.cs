using System.Collections;
using Engine;
using Games.Kit;
using Jux;
using static Game77.SoundMgr;
using static Game77.Ways;

namespace Game77;

/// <summary>The five reels behind their windows, and the cells that celebrate over them.</summary>
public sealed class SlotMgr
{
    /// <summary>For no reel under a gold frame.</summary>
    public const int NoMask = -1;

    public static readonly Color MarkColor = Color.FromHex("#606060");

    private const int LowFrom = 4;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly GameSpeed_G77 speed;
    private readonly SlotBars reels;
    private readonly SymbolAnimation[] effects;
    private readonly bool[] clicks = new bool[Columns];
    private int m_iMaskIdx;
    private int m_iDoneReadyCount;

    public SlotMgr(SlotScene kit, SoundHolder sounds, GameSpeed_G77 speed)
    {
        (this.kit, this.sounds, this.speed) = (kit, sounds, speed);
        reels = SlotBars.Create(kit, SetUp);
        Windows =
        [
            .. Enumerable
                .Range(0, Columns)
                .Select(reel => RockWindow.Create(reels[reel], GameData.RockColumns.Contains(reel))),
        ];
        var layer = kit.Symbols.AddNode("Winners");
        effects =
        [
            .. Enumerable.Range(0, CellCount).Select(_ => SymbolAnimation.Create(layer, kit.Art, kit.SymbolSize)),
        ];
    }

    public RockWindow[] Windows { get; }

    /// <summary>No reel still gathers speed. After an early refusal some haven't started at all.</summary>
    public bool IsAtSpeed => Enumerable.Range(0, Columns).All(reel => !reels[reel].isRun() || reels[reel].IsAtSpeed);

    public static float XOf(int column) => (column - Columns / 2) * Scene.Shape.CellWidth;

    public void SetSlotIcon(int[] cells) => reels.Show(cells);

    public void SetSlotData(int[] cells) => reels.Set(cells);

    /// <summary>Fills a reel with one tall wild; a fourth row below it gets any symbol.</summary>
    public void SetSlotWildIcon(int reel, int rows)
    {
        var bar = reels[reel];
        for (var row = 0; row < Rows; row++)
            bar.UnitAt(row).setIcon(row < rows ? WildA : bar.getRandomPic());
        ((SlotUnit)bar.UnitAt(0)).SetWildIcon(rows, kit.Bundle);
    }

    /// <summary>Ends when all reels have started.</summary>
    /// <param name="mask">The reel under the gold frame, which starts and stops with the one before it.</param>
    public IEnumerator Play(int mask)
    {
        (m_iMaskIdx, m_iDoneReadyCount) = (mask, 0);
        sounds.PlaySound(Index_NGRoll, delay: 0.4f);
        yield return null;
        yield return reels.StartInTurn(Turns(Math.Max(1, speed.g_iSlotMgr_DelayPlay)));
    }

    /// <summary>Ends when all reels are at rest.</summary>
    public IEnumerator Stop(bool together)
    {
        for (var reel = 0; reel < Columns; reel++)
            clicks[reel] = together ? reel == 0 : reel != m_iMaskIdx;
        // a reel that still lifts would not hear it
        yield return Wait.While(() => !IsAtSpeed);
        yield return reels.StopInTurn(Turns(together ? 0 : speed.g_iSlotMgr_DelayEnd));
    }

    /// <summary>The winning cells celebrate, but for those of a wild column; the others turn grey.</summary>
    public void StartRunLineEffect(RoundData round)
    {
        for (var cell = 0; cell < CellCount; cell++)
        {
            var (reel, row) = Math.DivRem(cell, Rows);
            var (unit, effect, icon) = ((SlotUnit)reels[reel].UnitAt(row), effects[cell], round.Cells[cell]);
            if (!round.WinCells.Contains(cell))
            {
                unit.FadeTo(MarkColor);
            }
            else if (!round.IsWild(reel))
            {
                effect.Node.LocalPosition = new(XOf(reel), Windows[reel].RowY(row), 0);
                effect.SetIcon(
                    icon,
                    icon == WildA ? SymbolRank.Wild
                        : icon < LowFrom ? SymbolRank.High
                        : SymbolRank.Low
                );
                (effect.Shown, unit.Icon.Enabled) = (true, false);
                effect.Win();
                effect.Frame.Alpha = 1;
            }
        }
    }

    public void ResetSlotEffect()
    {
        foreach (var effect in effects)
            effect.Shown = false;
        foreach (var unit in reels.m_listBarUnit.SelectMany(bar => bar.m_listSlotUnit).Cast<SlotUnit>())
        {
            unit.setEnable(true);
            unit.FadeTo(Color.White);
        }
    }

    /// <summary>So many frames from one reel to the next.</summary>
    private int[] Turns(int frames) =>
        [
            .. Enumerable
                .Range(0, Columns)
                .Select(reel => frames * (m_iMaskIdx > 0 && reel >= m_iMaskIdx ? reel - 1 : reel)),
        ];

    private void SetUp(SlotBar bar, int reel)
    {
        (bar.m_fRunSpeed, bar.m_fSpeedUp) = (speed.g_fSlotBar_RunSpeed, speed.g_fSlotBar_SpeedUp);
        (bar.m_fSlowDown, bar.m_fPowerDown) = (speed.g_fSlotBar_SpeedSlowDown, speed.g_fSlotBar_PowerDown);
        (bar.Lifts, bar.Blurs, bar.RandomIcon) = (true, false, () => Maths.RandomInt(0, WildA + 1));
        bar.m_prefabsSlotUnit = new(() => kit.BuildCell().Add<SlotUnit>().Node);
        bar.m_funOnStop.Add(() =>
        {
            if (clicks[reel])
                sounds.PlaySound(Index_NGStop, volume: 0.7f);
        });
        bar.m_funOnReadyFinish.Add(() =>
        {
            if (++m_iDoneReadyCount == Columns)
                sounds.StopSound(Index_NGRoll);
        });
    }
}
