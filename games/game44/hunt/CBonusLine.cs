/*
 * Draws the winning lines of the hunt and drops a talisman on each cell given. Drop moves all
 * talismans by one step a frame until every one has landed. They stay on the layer, together with
 * the lines, until Clear removes both.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game44;

/// <summary>The talismans that fall from above and pin what they hit, and the lines under them.</summary>
public sealed class CBonusLine(SlotScene kit, Node layer)
{
    private const float Speed = 40;
    private const float Top = 500;

    private readonly LineSheet lines = new(layer);
    private readonly List<Sprite> m_listFuZhou = [];

    public void ShowLine(BonusLine line) =>
        lines.Show(line.LineIndex, Array.ConvertAll(line.LineIconsIndexArray, HuntBoard.PlaceOf), 10);

    /// <summary>Ends when all of them hang still.</summary>
    public IEnumerator Drop(IEnumerable<int> cells)
    {
        // The list is needed: a lazy query would add new sprites each time it was enumerated.
        var falling = cells.Select(cell => new Fall(Add(), HuntBoard.PlaceOf(cell))).ToList();
        while (falling.Count > 0)
        {
            // HasLanded also moves the talisman, so it must be called exactly once a frame for
            // each one.
            falling.RemoveAll(talisman => talisman.HasLanded());
            yield return null;
        }
    }

    public void Clear()
    {
        foreach (var talisman in m_listFuZhou)
            talisman.Node.Destroy();
        m_listFuZhou.Clear();
        lines.Clear();
    }

    private Node Add()
    {
        var talisman = layer.AddSprite("talisman", 0, Top, 60, 112, kit.Bundle);
        m_listFuZhou.Add(talisman);
        return talisman.Node;
    }

    /// <summary>One talisman on its way: it falls, and then swings out.</summary>
    private sealed class Fall(Node talisman, Vector2 goal)
    {
        private float y = Top;
        private float speed = Speed;
        private float angle;
        private bool isBouncing;

        public bool HasLanded()
        {
            if (!isBouncing)
            {
                y = Math.Max(goal.Y, y - speed);
                isBouncing = y <= goal.Y;
            }
            else
            {
                // The swing shrinks by a quarter a frame, from 40 to 30, 22.5 and so on, and drops
                // below 3 at the tenth step, which puts the talisman exactly on its goal.
                speed *= 0.75f;
                y = speed <= 3 ? goal.Y : goal.Y - speed * MathF.Cos(angle);
                angle += 0.8f;
            }
            (talisman.LocalPosition, talisman.LocalAngle) = (new(goal.X, y, 0), isBouncing ? speed / 3 : 8);
            return speed <= 3;
        }
    }
}
