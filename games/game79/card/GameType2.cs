/*
 * Has Matching choose the target and a value for each item, then shows the target in the first
 * cell and the items, shuffled, in the others.
 */
using static Game79.BaseDataType;

namespace Game79;

/// <summary>Cells win that show the same as the target.</summary>
public sealed class GameType2 : BaseGameType
{
    protected override string Caption => Place.Shows == eGameType.Sign ? "找出幸運圖案" : "找出幸運數字";

    protected override void SetData(BaseDataType data)
    {
        var items = ((DataType2)data).m_listItemMoney;
        if (items.Length == 0)
            return;
        var (target, values) = Matching.Lay(items, new(Place.Shows));
        var cells = AddCells(items.Length + 1);
        cells[0].Show(Place.Shows, [target]);
        cells[0].MakeTarget(TargetCaption);
        // Values come back in the order of the items, so both are paired before the shuffle;
        // shuffled apart, a losing item could show the target.
        foreach (var (cell, (item, value)) in cells.Skip(1).Zip(Shuffled(items.Zip(values))))
        {
            cell.Show(Place.Shows, [value]);
            cell.ShowMoney(item.itemMoney);
            if (item.isWin)
                m_frameAniPlay.Add(cell);
        }
    }
}
