/*
 * Gives each item a cell with two numbers, whose order alone tells whether it wins.
 */
using static Game79.BaseDataType;

namespace Game79;

/// <summary>A cell wins whose first number is the smaller one.</summary>
public sealed class GameType3 : BaseGameType
{
    protected override string Caption => "左邊比右邊小";

    protected override void SetData(BaseDataType data)
    {
        var items = ((DataType2)data).m_listItemMoney;
        foreach (var (cell, item) in AddCells(items.Length).Zip(Shuffled(items)))
        {
            var numbers = new Values(eGameType.Num);
            int[] pair = [numbers.Take(), numbers.Take()];
            // The second Take can't repeat the first, so the pair is never equal: 12 and 40 stand
            // as 12 vs 40 on a win and as 40 vs 12 on a loss.
            Array.Sort(pair);
            if (!item.isWin)
                Array.Reverse(pair);
            cell.Show(eGameType.Num, pair, between: "vs");
            cell.ShowMoney(item.itemMoney);
            if (item.isWin)
                m_frameAniPlay.Add(cell);
        }
    }
}
