/*
 * Lays two cells, the target and the one that is played for, which repeats the target's value if
 * m_bWinMoney is set and otherwise shows a different one.
 */
using static Game79.BaseDataType;

namespace Game79;

/// <summary>One cell, which wins if it shows the same as the target.</summary>
public sealed class GameType5 : BaseGameType
{
    protected override string Caption => "對中圖案";

    protected override void SetData(BaseDataType data)
    {
        var single = (DataType0)data;
        var values = new Values(Place.Shows);
        var (target, cells) = (values.Any(), AddCells(2));
        cells[0].Show(Place.Shows, [target]);
        cells[0].MakeTarget(TargetCaption);
        cells[1].Show(Place.Shows, [single.m_bWinMoney ? target : values.Unlike(target)]);
        cells[1].ShowMoney(single.m_iPrize);
        // Lighting goes by GetMoney, while the value shown goes by m_bWinMoney.
        if (GetMoney > 0)
            m_frameAniPlay.Add(cells[1]);
    }
}
