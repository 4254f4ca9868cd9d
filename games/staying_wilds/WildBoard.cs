using System.Collections;
using Engine;
using Games.Kit;
using static Games.StayingWilds.FlowControlTimer;

namespace Games.StayingWilds;

/// <summary>
/// A board over whose reels special wilds stay from round to round. The special free-game icons become them.
/// </summary>
public sealed class WildBoard : Board
{
    private readonly GameData rules;
    private readonly WildChange[] changes;

    /// <summary>What stands over the reels while the next round spins.</summary>
    private bool[] staying = [];

    /// <param name="noFiller">The one icon that never runs by.</param>
    /// <param name="addChange">Builds the change to wild on a node, out of an atlas and for a size of symbols.</param>
    public WildBoard(SlotScene kit, GameData rules, int noFiller, Func<Node, string, int, WildChange> addChange)
        : base(
            kit,
            kit.AddReels<Reel>(reel =>
                (reel.Rules, reel.Fillers) = (rules, [.. Enumerable.Range(0, GameData.Fillers).Except([noFiller])])
            ),
            new(rules.FREE_GAME_ICON.Concat(rules.WILD_INDEXES).Max() + 1, icon => RankOf(rules, icon))
            {
                Lines = rules.Lines,
            }
        )
    {
        this.rules = rules;
        changes = Array.ConvertAll(
            Shape.Cells,
            cell => addChange(kit.Symbols.AddNode("Change", cell.X, cell.Y), kit.Bundle, kit.SymbolSize)
        );
    }

    /// <summary>While icons turn wild, all others are darkened.</summary>
    public bool DarkensAroundChange { get; init; }

    /// <summary>Sets the round on which the reels will stop. What stands over them stays there.</summary>
    public void Set(RoundData round)
    {
        Set(round.g_iArrIcons);
        staying = round.g_barrDonCloseIcon;
    }

    /// <summary>Nothing stays any more.</summary>
    public void Release()
    {
        staying = [];
        Clear();
    }

    /// <summary>Only what stays over the reels is still to be seen there.</summary>
    public override void Rest()
    {
        base.Rest();
        ShowOver(cell => staying[cell]);
    }

    public override void Celebrate(bool[] cells)
    {
        base.Celebrate(cells);
        // what has yet to turn wild lies in the dark with the others
        ShowOver(cell => cells[cell] || Icons[cell] == rules.SpecialWild);
    }

    /// <summary>Special free-game icons become wilds that stay.</summary>
    public IEnumerator ChangeToWild(bool[] cells)
    {
        Symbols.Dim(DarkensAroundChange);
        for (var i = 0; i < cells.Length; i++)
        {
            if (!cells[i])
                continue;
            var cell = i;
            Symbols.Symbols[cell].Shown = true;
            changes[cell].Play(() => BecomeWild(cell));
        }
        Reels.SetSloatDisable(cells);
        yield return Wait.Frames(g_iFreeGameIconToWildEndTick);
        // whatever has not changed yet does so now
        for (var cell = 0; cell < Icons.Length; cell++)
            if (Icons[cell] == rules.FREE_GAME_ICON[1])
                BecomeWild(cell);
        Clear();
    }

    protected override void Celebrate(int cell)
    {
        Symbols.SetIcon(cell, Icons[cell]);
        Symbols.Win(cell, withFrame: !rules.FREE_GAME_ICON.Contains(Icons[cell]));
    }

    private static SymbolRank RankOf(GameData rules, int icon) =>
        rules.WILD_INDEXES.Contains(icon) ? SymbolRank.Wild
        : rules.FREE_GAME_ICON.Contains(icon) ? SymbolRank.Scatter
        : icon < 4 ? SymbolRank.High
        : SymbolRank.Low;

    private void BecomeWild(int cell) => Symbols.SetIcon(cell, Icons[cell] = rules.SpecialWild);

    private void ShowOver(Func<int, bool> isOver)
    {
        for (var cell = 0; cell < staying.Length; cell++)
        {
            if (isOver(cell) && !Symbols.Symbols[cell].Shown)
                Symbols.SetIcon(cell, Icons[cell]);
            Symbols.Symbols[cell].Shown = isOver(cell);
        }
    }
}
