/*
 * Lays one cell for each prize in shuffled order, and marks those whose amount is among
 * WinningPrizes.
 */
using static Game79.BaseDataType;

namespace Game79;

/// <summary>An amount wins that stands there exactly three times.</summary>
public sealed class GameType1 : BaseGameType
{
    protected override string Caption => "三個相同金額";

    protected override void SetData(BaseDataType data)
    {
        var prizes = (DataType1)data;
        var winning = prizes.WinningPrizes;
        // equal amounts have the same picture
        var signs = new Values(eGameType.Sign);
        // Each different amount takes a picture of its own, so amounts can be told apart by
        // picture up to Values.SignCount, which is 6; from the seventh on, pictures repeat.
        var signOf = prizes.m_listPrize.Distinct().ToDictionary(prize => prize, _ => signs.Take());
        foreach (var (cell, prize) in AddCells(prizes.m_listPrize.Length).Zip(Shuffled(prizes.m_listPrize)))
        {
            if (Place.Shows == eGameType.Sign)
            {
                cell.Show(eGameType.Sign, [signOf[prize]]);
                cell.ShowMoney(prize);
            }
            else
                cell.ShowPrize($"ball_{signOf[prize]}", prize);
            if (winning.Contains(prize))
                m_frameAniPlay.Add(cell);
        }
    }
}
