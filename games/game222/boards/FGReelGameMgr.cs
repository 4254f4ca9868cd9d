/*
 * Keeps the boards of the free games and says which are in play. The pens are built once; Show
 * starts a set of free games, AddReelCount opens the next pen, and Hide puts all of them away.
 * Shown hands the open boards to the view, which runs their reels, while PlayCollectCoinAni sends
 * the coins of a round to the bank. The number of open pens, m_iReelStartCount, ties these
 * together: the pens below it are open, and those from it on are closed.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game222;

/// <summary>The four pens of the free games, each with a board. Two are open at first; coins open the gates of the others.</summary>
public sealed class FGReelGameMgr
{
    private const float Scale = 0.5f;
    private const float FlightSeconds = 0.6f;

    private readonly SlotScene kit;
    private readonly Node root;
    private readonly Pen[] pens;
    private readonly FGCollectMgr fgCollectMgr;
    private int m_iReelStartCount;

    /// <param name="world">Gets the bank that counts the coins.</param>
    public FGReelGameMgr(SlotScene kit, World world)
    {
        this.kit = kit;
        root = kit.Root.AddNode("Pens", 0, -12);
        pens = [.. new BoardShape(2, 2, 402, 236).Cells.Select(AddPen)];
        fgCollectMgr = new(kit, world);
        // The pens stay hidden until Show, as the paid spin comes first.
        Hide();
    }

    public Board First => pens[0].Board;

    /// <summary>
    /// A new list at each call, in the order of the pens, which is also the order of a round's
    /// board data.
    /// </summary>
    public IReadOnlyList<Board> Shown => [.. pens.Take(m_iReelStartCount).Select(pen => pen.Board)];

    /// <summary>Begins anew: two boards at random, and no coins.</summary>
    public void Show()
    {
        (m_iReelStartCount, root.Active) = (GameData.FG_StartBoard_Count, true);
        fgCollectMgr.ResetText();
        for (var i = 0; i < pens.Length; i++)
        {
            pens[i].Board.SetRandomBoard();
            // Opening a gate shrinks it to no width and switches it off, so both are undone here
            // for the next free games.
            pens[i].Gate.Node.LocalScale = Vector3.One;
            pens[i].Gate.Node.Active = i >= m_iReelStartCount;
            pens[i].Content.Active = i < m_iReelStartCount;
        }
    }

    public void Hide() => root.Active = false;

    /// <summary>
    /// Does nothing once all pens are open.
    /// </summary>
    public void AddReelCount()
    {
        if (m_iReelStartCount == pens.Length)
            return;
        // Takes the first closed pen and raises the count in one step: with 2 open it opens
        // pens[2] and leaves 3. The board counts as shown at once, while its gate is still moving.
        var (_, content, gate) = pens[m_iReelStartCount++];
        content.Active = true;
        Tween
            .Value(1, 0, 0.9f, width => gate.Node.LocalScale = new(width, 1, 1))
            .Ease(Ease.InCubic)
            .Call(() => gate.Node.Active = false)
            .Bind(gate);
    }

    /// <summary>The coins of all boards fly into the bank, and leave their cells empty.</summary>
    public IEnumerator PlayCollectCoinAni(RoundData round)
    {
        var cells = kit.Shape.Cells;
        // Zip ends with the shorter list, so pens without data in this round are passed over.
        foreach (var (pen, board) in pens.Zip(round.g_listBoardDatas))
        {
            var coins = board.g_bBonusIconLocations;
            // The coins' celebration ends and their cells are emptied before the flying copies
            // start, so that no coin is seen twice.
            pen.Board.Rest();
            pen.Board.Reels.SetSloatDisable(coins);
            // The cells are places within a board; going through the pen's content accounts for
            // its place and its half scale.
            foreach (var cell in cells.Where((_, i) => coins[i]))
                Fly(pen.Content.ToWorld(cell));
        }
        // As long as the flight, so the bank begins to count when the coins arrive.
        yield return Wait.Seconds(FlightSeconds);
        yield return fgCollectMgr.AddNumber(round.GetBonusIconCount);
    }

    private void Fly(Vector3 from)
    {
        var coin = kit.Amounts.AddSprite("coin_head", 0, 0, 72, 72, kit.Bundle);
        coin.Node.AddLight("glow", 0, 0, 150);
        // Both ends are turned into the coin's own layer, since the pens and the bank stand under
        // different nodes.
        var (start, end) = (kit.Amounts.ToLocal(from), kit.Amounts.ToLocal(fgCollectMgr.Slot));
        Place(0);
        Tween.Value(0, 1, FlightSeconds, Place).Ease(Ease.InSine).Call(coin.Node.Destroy).Bind(coin);

        // A straight path with an arch on top: the lift is 0 at both ends and 130 halfway, where
        // the sine is 1.
        void Place(float share) =>
            coin.Node.LocalPosition =
                Vector3.Lerp(start, end, share) + new Vector3(0, 130 * MathF.Sin(share * MathF.PI), 0);
    }

    private Pen AddPen(Vector3 place, int index)
    {
        var pen = root.AddNode($"Pen{index}", place.X, place.Y);
        pen.LocalScale = new(Scale, Scale, 1);
        var content = pen.AddNode("Board");
        SlotScene.AddLayer(content, "Ground", 1).AddSprite("reels", atlas: kit.Bundle);
        var reels = SlotScene.AddLayer(content, "Reels", 2);
        // Cuts the running reels off at the board's edges, so that icons do not show outside the
        // pen.
        var window = reels.Need<Panel>();
        (window.Clipping, window.BaseClip) = (Clipping.Soft, kit.Shape.Area);
        var front = SlotScene.AddLayer(content, "Symbols", 3);
        var board = new Board(kit, isFree: true, reels, front, SlotScene.AddLayer(content, "Lines", 4));

        var fence = SlotScene.AddLayer(pen, "Fence", 3);
        var gate = fence.AddSprite("gate", -380, 0, atlas: kit.Bundle);
        // Held at its left edge, the gate draws back to the left when its width shrinks, instead
        // of closing in on its middle.
        gate.Pivot = Pivot.Left;
        // Only pens that are closed at first get a padlock and a goal. With two open at first, pen
        // 2 names the first goal and pen 3 the second.
        if (index >= GameData.FG_StartBoard_Count)
        {
            gate.Node.AddSprite("padlock", 380, 70, 200, 200, kit.Bundle);
            gate.Node.AddSprite("ribbon", 380, -110, 620, 130, kit.Bundle)
                .Node.AddLabel(
                    $"集滿 {GameData.CoinGoals[index - GameData.FG_StartBoard_Count]} 枚開啟",
                    0,
                    2,
                    58,
                    TextStyle.Title
                );
        }
        fence.AddSprite("pen", atlas: kit.Bundle);
        return new(board, content, gate);
    }

    private sealed record Pen(Board Board, Node Content, Sprite Gate);
}
