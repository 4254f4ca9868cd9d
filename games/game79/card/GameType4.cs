/*
 * Shows three values in each cell, all alike if its item wins, and marks the winning cells.
 */
using static Game79.BaseDataType;

namespace Game79;

/// <summary>A row wins that shows three alike.</summary>
public sealed class GameType4 : BaseGameType
{
    protected override string Caption => "三個都相同";

    protected override void SetData(BaseDataType data)
    {
        var items = ((DataType2)data).m_listItemMoney;
        var values = new Values(Place.Shows);
        foreach (var (cell, item) in AddCells(items.Length).Zip(Shuffled(items)))
        {
            // Both other values of a losing row differ from the first but may equal each other: 3,
            // 5, 5 can appear, 3, 3, 3 can't.
            var first = values.Any();
            cell.Show(
                Place.Shows,
                item.isWin ? [first, first, first] : [first, values.Unlike(first), values.Unlike(first)]
            );
            cell.ShowMoney(item.itemMoney);
            if (item.isWin)
                m_frameAniPlay.Add(cell);
        }
    }
}
