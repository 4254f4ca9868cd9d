/*
 * Draws one scratch card as layers: the face, a ground on it, a three by three grid of cells, and
 * the cover that is rubbed away. The nodes are built once and reused, so SetDesign and SetCells
 * only swap sprite names and texts for the next card. ShowResult dims the losing cells, and
 * SetCells brings them back to full, so it has to run again before another card is shown.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Lobby.Scratch;

/// <summary>The picture of a scratch card: its face, nine cells and the cover over them.</summary>
public sealed class Card
{
    private const float ResultSeconds = 1.4f;

    private readonly Sprite cardFace;
    private readonly Sprite resultBackground;
    private readonly (Sprite Light, Sprite Icon, Label Money)[] icons;

    /// <summary>It is 560 wide and high.</summary>
    public Card(Node parent, string art)
    {
        cardFace = parent.AddSprite("face_0", atlas: art);
        resultBackground = Node.AddSprite("ground_0", 0, -30, atlas: art);
        icons = [.. Enumerable.Range(0, DataFactory.cardNum).Select(AddCell)];
        Cover = Node.AddNode("Cover", 0, -30).Add<RubbedSprite>(cover => cover.Atlas = Atlas.Find(art));
        Cover.SetSize(resultBackground.Width, resultBackground.Height);

        (Sprite, Sprite, Label) AddCell(int i)
        {
            // The remainder gives the column and the whole division the row: i = 0 lands at (-158,
            // 108), i = 5 at (158, 0).
            var cell = resultBackground.Node.AddNode("Cell", (i % 3 - 1) * 158, (1 - i / 3) * 108);
            return (
                cell.AddLight("glow", 0, 0, 230, "#ffe070"),
                cell.AddSprite("cell_0", 0, 12, atlas: art),
                cell.AddLabel("", 0, -34, 22, TextStyle.Amount, 138)
            );
        }
    }

    public Node Node => cardFace.Node;

    public RubbedSprite Cover { get; }

    /// <summary>False, and nothing changes, for a design that there is not.</summary>
    public bool SetDesign(int type)
    {
        if (type >= DataFactory.CardTypes)
            return false;
        (cardFace.SpriteName, resultBackground.SpriteName) = ($"face_{type}", $"ground_{type}");
        Cover.SpriteName = $"cover_{type}";
        return true;
    }

    public void SetCells(CardIconData[] cells)
    {
        // Zip pairs by index and stops at the shorter list, so the order of the data is the order
        // of the grid.
        foreach (var (view, cell) in icons.Zip(cells))
        {
            (view.Icon.SpriteName, view.Money.Text) = ($"cell_{cell.type}", $"${cell.money:N0}");
            (view.Icon.Alpha, view.Money.Alpha, view.Light.Alpha) = (1, 1, 0);
        }
    }

    /// <summary>The winning cells jump in their light while the others fade.</summary>
    public IEnumerator ShowResult(CardIconData[] cells) =>
        Motions.Over(
            ResultSeconds,
            t =>
            {
                foreach (var (view, cell) in icons.Zip(cells))
                {
                    // Three half waves: swell is 1 at t = 1/6, 1/2 and 5/6 and back at 0 when t =
                    // 1, so the scale peaks at 1.35 and ends at 1.
                    var swell = cell.isHit ? MathF.Abs(MathF.Sin(t * MathF.PI * 3)) : 0;
                    view.Icon.Node.LocalScale = new Vector3(1 + swell * 0.35f);
                    // The first term is a quick fade in, 0.4 at t = 0.1; after that the light
                    // follows the jump between 0.6 and 1.
                    view.Light.Alpha = cell.isHit ? Math.Min(t * 4, 0.6f + swell * 0.4f) : 0;
                    // Losing cells reach their floor of 0.3 at t of about 0.23.
                    view.Icon.Alpha = view.Money.Alpha = cell.isHit ? 1 : Math.Max(0.3f, 1 - t * 3);
                }
            }
        );
}
