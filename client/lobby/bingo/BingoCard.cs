/*
 * Draws a card and maps its numbers to cells, so that a drawn ball can be looked up, dabbed and
 * animated. setCardItemData rebuilds all the cells and must come before the calls that look for
 * numbers. For each ball the caller asks checkHasNumber and, only if it is there, runs
 * selectNumber; playIconAnimation then marks the numbers that are one short of a line.
 */
using System.Collections;
using System.Numerics;
using Engine;
using static Lobby.Bingo.BingoGameRoot;

namespace Lobby.Bingo;

/// <summary>The card of five by five numbers, with its dabs.</summary>
public sealed class BingoCard
{
    private const string CARD_BACKGROUND_NAME = "bingo_card_bg";
    private const int MIDDEL_ITEM_INDEX = 12;
    private const int Side = 5;
    private const float Pitch = 88;
    private const float TipSeconds = 2.5f;

    private readonly Sprite m_spBackGround;
    private readonly Sprite m_spLeftOneBingoTip;
    private Node? grid;
    private BingoCardItem[] m_arrNumberItem = [];
    private Tween? tip;

    public BingoCard(Node parent)
    {
        m_spBackGround = parent.AddSprite(CARD_BACKGROUND_NAME + 1, atlas: Art);
        m_spLeftOneBingoTip = parent.AddSprite("word_ready", 0, 226, atlas: Art);
        m_spLeftOneBingoTip.Node.SpringingUp().Active = false;
    }

    public void setBackGround(int stage) => m_spBackGround.SpriteName = CARD_BACKGROUND_NAME + stage;

    public void setCardItemData(DataType.BingoCardData card)
    {
        grid?.Active = false;
        grid?.Destroy();
        grid = m_spBackGround.Node.AddNode("Cells", 0, -34);
        m_arrNumberItem = [.. card.iArrItemNumber.Select((number, cell) => AddCell(grid, cell, number, card))];
    }

    public bool checkHasNumber(int number) => Find(number) != null;

    /// <summary>
    /// The number must be on the card. The dab is set as soon as this is called, since it is no
    /// iterator itself; only the shrinking from triple size waits for the returned routine to be
    /// run.
    /// </summary>
    public IEnumerator selectNumber(int number)
    {
        var cell = Find(number)!;
        (cell.Dab.Active, cell.Ready.Active) = (true, false);
        return Motions.Over(0.3f, t => cell.Dab.LocalScale = Vector3.One * float.Lerp(3, 1, Ease.OutBack.At(t)));
    }

    /// <summary>Points out the numbers that would complete a line.</summary>
    public void playIconAnimation(IEnumerable<int> ready)
    {
        // Numbers that aren't on the card are passed over.
        foreach (var number in ready)
            Find(number)?.Ready.Active = true;
        // Ends the former wait, which would otherwise hide the tip too early.
        tip?.Kill();
        m_spLeftOneBingoTip.Node.Active = true;
        tip = Tween
            .Sequence()
            .Wait(TipSeconds)
            .Call(() => m_spLeftOneBingoTip.Node.Active = false)
            .Bind(m_spBackGround);
    }

    private static BingoCardItem AddCell(Node grid, int cell, int number, DataType.BingoCardData card)
    {
        // Cells run row by row from the top left: cell 7 is row 1, column 2, and lies at (0, 88).
        var (row, column) = Math.DivRem(cell, Side);
        var node = grid.AddNode($"Cell{cell}", (column - 2) * Pitch, (2 - row) * Pitch)
            .SpringingUp(0.03f * (row + column));
        // Cell 12 is row 2, column 2, the centre. It is dabbed from the start and gets neither a
        // number nor coins.
        var isFree = cell == MIDDEL_ITEM_INDEX;
        node.AddSprite("cell", atlas: Art);
        var ready = node.AddNode("Ready");
        ready.AddSprite("cell_ready", atlas: Art).Breathing(0.3f, 0.4f);
        ready.Active = false;
        var dab = node.AddSprite(isFree ? "dab_free" : "dab", atlas: Art).Node;
        dab.Active = isFree || card.iArrSelectedItem.Contains(number);
        if (!isFree)
            node.AddLabel($"{number}", 0, 1, 42, TextStyle.Outlined).Depth = 1;
        if (!isFree && card.iArrHasRewardNumber.Contains(number))
            node.AddSprite("icon_coins", 25, -25, 40, 40).Node.Beating().Need<Sprite>().Depth = 2;
        return new(number, dab, ready);
    }

    /// <summary>
    /// Gives null for a number that isn't there, and for all numbers before the first card is set.
    /// </summary>
    private BingoCardItem? Find(int number) => Array.Find(m_arrNumberItem, cell => cell.iNumber == number);

    private sealed record BingoCardItem(int iNumber, Node Dab, Node Ready);
}
