using System.Collections;
using System.Numerics;
using Engine;
using static Lobby.SnakesLadder.SnakeLadder;

namespace Lobby.SnakesLadder;

/// <summary>The cells, snakes and ladders of a stage, and the piece that hops, climbs and slides over them.</summary>
public sealed class BoardView
{
    private const int Columns = 10;
    private const float CellSize = 126;
    private const float m_fMoveSecond = 0.5f;
    private const float m_fJumpHeight = 63;
    private const float m_fLadderMoveMaxSecond = 1;
    private const float m_fLadderMoveMinSecond = 0.5f;

    /// <summary>Snakes lie over the ladders.</summary>
    private const int SnakeDepth = 20;

    /// <summary>How far from the middle of a snake or ladder nothing of it reaches a number.</summary>
    private const float ClearOfLinks = 56;

    /// <summary>A snake's tongue reaches as far beyond its first cell's middle, in parts of its length.</summary>
    private const float Tongue = 0.25f;

    /// <summary>How near to its first cell a snake's drawing lies.</summary>
    private const float SnakeReach = 90;

    /// <summary>How far a snake winds to each side.</summary>
    private const float SnakeSway = 26;

    /// <summary>Where in its cell a number may stand; the first that snakes and ladders leave free is taken.</summary>
    private static readonly Vector3[] Corners = [new(-39, 43, 0), new(39, 43, 0), new(-39, -43, 0), new(39, -43, 0)];

    /// <summary>From head to tail, as the three snakes are drawn; each has one bend more than the one before.</summary>
    private static readonly float[] SnakeLengths = [178, 282, 398];

    private readonly ScrollViewMgr scroll;
    private readonly EventSounds sounds;
    private readonly Node piece;
    private readonly Portrait photo;
    private readonly List<(LinkData Data, Node Drawing)> snakes = [];
    private Node? drawing;

    public BoardView(Node parent, EventSounds sounds)
    {
        (scroll, this.sounds) = (ScrollViewMgr.Build(parent), sounds);
        piece = scroll.Node.AddNode("Piece");
        piece.AddLight("glow", 0, 0, 230, "#fff2a0cc").Breathing(0.4f, 0.7f);
        piece.AddSprite("piece", 0, 0, atlas: Art);
        piece.AddSprite("marker", 0, 96, atlas: Art).Node.Bobbing(18, 0.5f);
        photo = Portrait.Build(piece, 0, 0, 80);
        foreach (var widget in piece.GetBelow<Widget>(inactiveToo: true))
            widget.Depth += 100;
    }

    public bool IsDraggable
    {
        set => scroll.IsDraggable = value;
    }

    /// <summary>The rows lead to the right and to the left in turn.</summary>
    public static Vector3 getGridPos(int cell)
    {
        var (row, step) = Math.DivRem(cell - 1, Columns);
        return new(-566 + CellSize * (row % 2 == 0 ? step : Columns - 1 - step), -297 + CellSize * row, 0);
    }

    public void initBoard(int stage, int cell, InitFormat board)
    {
        destoryGame();
        drawing = scroll.Node.AddNode("Stage");
        var level = InitDataFactory.getLevel(stage);
        for (var i = 1; i <= board.iTotalGrids; i++)
            AddCell(drawing, i, level, board);
        var last = getGridPos(board.iTotalGrids);
        foreach (
            var widget in drawing
                .AddReward($"icon_purse{level}", last.X, last.Y + 14, 132, Art)
                .Node.Parent!.GetBelow<Widget>()
        )
            widget.Depth = 2;
        drawing.AddSprite("summit", 0, last.Y + CellSize, atlas: Art);
        foreach (var ladder in board.listLadderData)
            AddLink(drawing, "icon_ladders", ladder);
        foreach (var snake in board.listSnakeData)
            snakes.Add((snake, AddLink(drawing, "icon_snakes", snake)));
        photo.Show(BasicInfo.FBID, BasicInfo.ImageIndex);
        (piece.LocalPosition, piece.LocalScale) = (getGridPos(Math.Min(cell, board.iTotalGrids)), Vector3.One);
        scroll.init(CellSize * (board.iTotalGrids / Columns + 1), cell);
    }

    /// <summary>Until the next board is built.</summary>
    public void destoryGame()
    {
        drawing?.Active = false;
        drawing?.Destroy();
        drawing = null;
        snakes.Clear();
        piece.LocalPosition = getGridPos(1);
    }

    public IEnumerator Move(UpdateViewData roll)
    {
        for (var cell = roll.iCurrentIndex + 1; cell <= roll.iDiceTargetIndex; cell++)
            yield return doJumpAnim(piece.LocalPosition, getGridPos(cell));
        if (roll.iEndIndex == roll.iDiceTargetIndex)
            yield break;
        scroll.moveScrollView(roll.iEndIndex);
        yield return roll.iEndIndex < roll.iDiceTargetIndex ? playSnakeAnim(roll) : playLadderAnim(roll);
        piece.LocalPosition = getGridPos(roll.iEndIndex);
    }

    private static void AddCell(Node parent, int cell, int level, InitFormat board)
    {
        var place = getGridPos(cell);
        var hasReward = board.iArrReward.Contains(cell);
        var ground = parent.AddSprite(
            hasReward ? "icon_question" : $"grid_{level}_{(cell - 1) % 2 + 1}",
            place.X,
            place.Y,
            atlas: Art
        );
        if (hasReward)
            ground.Node.Beating(1.05f);
        else if (cell < board.iTotalGrids)
        {
            var corner = Corners.MaxBy(corner => FromLinks(place + corner, board));
            ground.Node.AddLabel($"{cell}", corner.X, corner.Y, 27, TextStyle.Outlined);
        }
    }

    /// <summary>How far a place is from the nearest snake or ladder, each a line between the middles of its cells.</summary>
    private static float FromLinks(Vector3 place, InitFormat board) =>
        board
            .listLadderData.Concat(board.listSnakeData)
            .Select(link =>
            {
                var (from, to) = (getGridPos(link.iStart), getGridPos(link.iEnd));
                var along = Vector3.Dot(place - from, to - from) / Vector3.DistanceSquared(from, to);
                var first = link.iEnd < link.iStart ? -Tongue : 0;
                return Vector3.Distance(place, Vector3.Lerp(from, to, Math.Clamp(along, first, 1)));
            })
            .Append(ClearOfLinks)
            .Min();

    private static Node AddLink(Node parent, string kind, LinkData link)
    {
        var node = parent.AddNode(kind, link.v3Position.X, link.v3Position.Y);
        (node.LocalAngle, node.LocalScale) = (link.fRotateDeg, new(link.bIsFlip ? -1 : 1, 1, 1));
        var isSnake = kind == "icon_snakes";
        // a snake's place is its head's, round which it stirs
        var body = isSnake ? node.AddNode("Body").Swaying(1.5f, 1.1f + 0.3f * link.iCategory) : node;
        var picture = body.AddSprite(kind + link.iCategory, 0, isSnake ? -LengthOf(link) / 2 : 0, atlas: Art);
        picture.Depth = isSnake ? SnakeDepth + link.iDepth : link.iDepth;
        return body;
    }

    private static float LengthOf(LinkData snake) => SnakeLengths.ElementAtOrDefault(snake.iCategory - 1);

    private IEnumerator doJumpAnim(Vector3 from, Vector3 to)
    {
        sounds.playSound("hop");
        var isUp = from.X == to.X;
        if (isUp)
            scroll.moveScrollViewWhenChessMoveUp();
        return Motions.Over(
            isUp ? m_fMoveSecond / 1.5f : m_fMoveSecond,
            t =>
                piece.LocalPosition =
                    Vector3.Lerp(from, to, t) + new Vector3(0, isUp ? 0 : m_fJumpHeight * 4 * t * (1 - t), 0)
        );
    }

    private IEnumerator playLadderAnim(UpdateViewData roll)
    {
        sounds.playSound("ladder");
        var (from, to) = (piece.LocalPosition, getGridPos(roll.iEndIndex));
        var isLong = roll.iEndIndex / Columns - roll.iDiceTargetIndex / Columns > 3;
        return Motions.Over(
            isLong ? m_fLadderMoveMaxSecond : m_fLadderMoveMinSecond,
            t => piece.LocalPosition = Vector3.Lerp(from, to, t)
        );
    }

    /// <summary>The snake gulps the piece, which winds down its body and pops out at the tail.</summary>
    private IEnumerator playSnakeAnim(UpdateViewData roll)
    {
        var (snake, body) = snakes.Find(snake =>
            Vector3.Abs(snake.Data.v3Position - piece.LocalPosition) is { X: <= SnakeReach, Y: <= SnakeReach }
        );
        if (snake == null)
            yield break;
        sounds.playSound("snake");
        yield return Motions.Over(0.3f, t => Resize(float.Lerp(1, 0.55f, t), body, MathF.Sin(t * MathF.PI)));
        yield return Motions.Over(
            0.5f + 0.25f * snake.iCategory,
            t =>
            {
                var bend = MathF.Sin(t * MathF.PI * (snake.iCategory + 1));
                piece.LocalPosition = scroll.Node.ToLocal(body.ToWorld(new(SnakeSway * bend, -LengthOf(snake) * t, 0)));
            }
        );
        piece.LocalPosition = getGridPos(roll.iEndIndex);
        yield return Motions.Over(0.3f, t => Resize(float.Lerp(0.55f, 1, Ease.OutBack.At(t)), body, 0));
    }

    private void Resize(float size, Node snake, float gulp) =>
        (piece.LocalScale, snake.LocalScale) = (new(size, size, 1), new(1 + 0.35f * gulp, 1, 1));
}
