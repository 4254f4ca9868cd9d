/*
 * Plays the table by itself through the same handlers that a player's clicks reach: it opens a
 * table from the list, and bets once the panel allows it.
 */
using Games.Kit;
using Lobby;

namespace Game43;

/// <summary>Puts the smallest chip on the banker, the tie and both pairs.</summary>
public sealed class BaccaratBot : TableBot
{
    /// <summary>
    /// The player's area is left out because Area.Allows refuses it beside the banker's.
    /// </summary>
    private static readonly int[] Favourites = [Area.Banker, Area.Tie, Area.BankerPair, Area.PlayerPair];

    public override bool IsSeated => Find<GameCenter>().stage == GameCenter.Stage.GameInside;

    public override bool IsPlaying => Find<GamePanel>().HasStake;

    /// <summary>
    /// One unit on each of four areas: 200,000.
    /// </summary>
    public override bool CanPay => BasicInfo.Money >= Favourites.Length * Area.BetUnit;

    public override void Bet()
    {
        var table = Find<GamePanel>();
        if (!table.m_bCanBet)
            return;
        // The chip comes first, since the area clicks place it, and the confirming click comes
        // last.
        table.betArea.selectChip(1);
        foreach (var area in Favourites)
            table.betArea.onClickArea(area);
        table.controller.onClickBet();
    }

    protected override void SitDown()
    {
        if (Find<GameCenter>() is { stage: GameCenter.Stage.GameTable, tablePanel: { Node.Active: true } list })
            list.onClickSliverTable(1);
    }
}
