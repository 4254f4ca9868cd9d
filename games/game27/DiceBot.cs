/*
 * Bets by the calls that a player's clicks make: it opens the chip panel, clicks both areas,
 * accepts and confirms. The table is looked up at each use.
 */
using Games.Kit;
using Lobby;

namespace Game27;

/// <summary>Puts the smallest chip on big and on any triple.</summary>
public sealed class DiceBot : TableBot
{
    /// <summary>
    /// A countdown of exactly 8 still allows a bet.
    /// </summary>
    private const int SecondsNeeded = 8;

    private static readonly int[] Picks = [Area.Big, Area.AnyTriple];

    public override bool IsSeated => Main.Node.Active;

    public override bool IsPlaying => Main.m_BetArea is { isConfirmBet: true, SelfTotalBet: > 0 };

    /// <summary>
    /// One smallest chip for each pick, at full price even during a sale.
    /// </summary>
    public override bool CanPay => BasicInfo.Money >= Picks.Length * Game27Main.Chips.Values[0];

    private static Game27Main Main => Find<Game27Main>();

    public override void Bet()
    {
        if (Main is not { Node.Active: true, MayBet: true, m_nCountTime: >= SecondsNeeded } main || !CanPay)
            return;
        var panel = main.m_BetArea.m_MyBetArea;
        panel.openBetArea(1);
        Array.ForEach(Picks, panel.clickBet);
        panel.onClickOk();
        main.onConfirmClick();
    }

    protected override void SitDown() => Find<Game27>().m_TablePanel.enterOneTableBySliver(0);
}
