using Engine;
using Games.Kit;

namespace Game73;

/// <summary>The bank: a straw hat full of coins, their sum, and the latest draws that have filled it.</summary>
public sealed class BankTableMgr
{
    private readonly SlotScene kit;
    private readonly ScrollList history;

    public BankTableMgr(SlotScene kit, Node parent)
    {
        this.kit = kit;
        var stall = Stall.AddFrame(kit, parent, Stall.X, "撲滿");
        stall.AddSprite("hat", 0, 96, atlas: kit.Bundle).Node.Swaying(3, 2).AddGlints(0, 20, 110, 50);
        m_scoreBKNumber = ScoreNumber.Create(kit, stall, 0, 24, 42, 190);
        history = new(stall, -14, -86, 162, 144, "平手存入一半\n連線全數領回");
        history.View.Node.Need<Panel>().Softness = new(0, 4);
    }

    public ScoreNumber m_scoreBKNumber { get; }

    /// <param name="isNowUpdate">Otherwise the sum runs to its value.</param>
    public void Show(Bank bank, bool isNowUpdate)
    {
        if (isNowUpdate)
            m_scoreBKNumber.Set(bank.Score);
        else
            m_scoreBKNumber.Run(m_scoreBKNumber.RunTo(bank.Score));
        history.Fill([.. bank.History.Take(Bank.BK_ITEM_MAX)], 36, AddItem);
        history.View.VerticalBar!.Value = 0;
    }

    private void AddItem(Node row, BKItemData item)
    {
        row.AddSprite(SymbolNames.Picture(item.iSymbol), -60, 0, 40, 40, kit.Bundle);
        ScoreNumber.Create(kit, row, 20, 0, 26, 110).Set(item.iSocre);
    }
}
