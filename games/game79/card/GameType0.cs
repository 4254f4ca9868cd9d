/*
 * Shows a single cell with the prize picture of the card's art, or prize_7 where the atlas has
 * none, and marks it for lighting if GetMoney is above 0.
 */
using Engine;
using static Game79.BaseDataType;

namespace Game79;

/// <summary>A prize without conditions.</summary>
public sealed class GameType0 : BaseGameType
{
    protected override string Caption => "直接拿獎金";

    protected override void SetData(BaseDataType data)
    {
        var cell = AddCells(1)[0];
        var own = $"prize_{Art}";
        cell.ShowPrize(Atlas.Find(Scene.Art)?.Get(own) == null ? "prize_7" : own, ((DataType0)data).m_iPrize);
        if (GetMoney > 0)
            m_frameAniPlay.Add(cell);
    }
}
