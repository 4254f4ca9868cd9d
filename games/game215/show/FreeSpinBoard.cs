/*
 * Builds the plaque hidden and switches it between the number of spins left and a word of
 * completion.
 */
using System.Globalization;
using Engine;
using Games.Kit;

namespace Game215;

/// <summary>The free spins that are left, on a porcelain plaque in the logo's place.</summary>
public sealed class FreeSpinBoard
{
    private readonly Node board;
    private readonly Node left;
    private readonly Node completedObject;
    private readonly AbstractSpriteNumber count;

    public FreeSpinBoard(SlotScene kit)
    {
        board = SlotScene.AddLayer(kit.Board, "FreeSpins", 4).AddSprite("sign", -486, 252, atlas: kit.Bundle).Node;
        kit.AddWord(board, "免費遊戲", 0, 32, 54, 230);
        left = board.AddNode("Left");
        left.AddLabel("剩餘", -58, -30, 30, TextStyle.Outlined);
        count = kit.AddNumber(left, 34, -28, 58);
        completedObject = board.AddLabel("完成！", 0, -28, 38, TextStyle.Gold).Node;
        Hide();
    }

    public int FreeSpinCount
    {
        // Setting the count also brings up the plaque and takes back an earlier SetComplete, so no
        // separate call is needed to show it.
        set
        {
            (board.Active, left.Active, completedObject.Active) = (true, true, false);
            count.SetNumber(value.ToString(CultureInfo.InvariantCulture));
        }
    }

    /// <summary>
    /// Swaps the two texts but does not show the plaque itself, so a count must have been set since
    /// Hide.
    /// </summary>
    public void SetComplete() => (left.Active, completedObject.Active) = (false, true);

    public void Hide() => board.Active = false;
}
