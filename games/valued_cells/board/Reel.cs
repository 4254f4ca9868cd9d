using Engine;
using Games.Kit;
using static Games.ValuedCells.GameData;

namespace Games.ValuedCells;

/// <summary>A reel with tall symbols, and values on its cash cells. Its icons are those of <see cref="TallSymbol.Pair"/>.</summary>
public sealed class Reel : Kit.Reel
{
    private static readonly float UsualSpeed = new ReelSetting().m_fMaximumSpeed;

    /// <summary>A lower half has come in, and its upper one is next.</summary>
    private bool m_bNeedBigIcon;

    public Reel() => m_reelSetting.m_fAcceleration = 6;

    /// <summary>The values that run by.</summary>
    public string[] m_sArrFastCash { get; set; } = [""];

    public static Node BuildCell(SlotScene kit)
    {
        var cell = kit.BuildCell();
        ValueOverlay.AddValue(cell);
        cell.Add<Cell>(it => it.Tall = new(kit, cell));
        return cell;
    }

    /// <summary>No half may wait outside unless its partner is on the board: it would reach into it.</summary>
    public void PairOutside() =>
        ShowOutside(
            GetIconType(0) == TallSymbol.Lower ? TallSymbol.Upper : Maths.RandomInt(1, m_iSlotIconTypeCount),
            GetIconType(Rows - 1) == TallSymbol.Upper ? TallSymbol.Lower : Maths.RandomInt(1, m_iSlotIconTypeCount)
        );

    /// <summary>Until its next start.</summary>
    public void changeSpeed(float times) => m_reelSetting.m_fMaximumSpeed = UsualSpeed * times;

    public override void StartSlots()
    {
        m_bNeedBigIcon = false;
        changeSpeed(1);
        base.StartSlots();
    }

    protected override int DrawFiller()
    {
        var icon = m_bNeedBigIcon ? TallSymbol.Upper : Maths.RandomInt(0, m_iSlotIconTypeCount);
        m_bNeedBigIcon = icon == BIG_ICON_INDEX;
        return m_bNeedBigIcon ? TallSymbol.Lower : icon;
    }

    protected override string TextOfFiller(int icon) =>
        icon == FAST_CASH_INDEX ? m_sArrFastCash[Maths.RandomInt(0, m_sArrFastCash.Length)] : "";

    protected override int LookOf(int icon, string text) => TallSymbol.IsHalf(icon) ? BIG_ICON_INDEX : icon;

    protected override int DepthOfText(int iconDepth) => 2;

    protected override bool Greets(int icon, int row) => icon is FAST_CASH_INDEX or FREE_GAME_INDEX;

    protected override void Dress(Sprite cell, int icon, string text)
    {
        cell.Node.Need<Cell>().Tall.Place(icon);
        if (TallSymbol.IsHalf(icon))
            cell.SpriteName = "";
    }

    protected override void OnLanded() => PairOutside();

    private sealed class Cell : Component
    {
        public TallSymbol Tall { get; set; } = null!;
    }
}
