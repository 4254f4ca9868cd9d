/*
 * Plays a winning giant as one animated figure on a carpet of its own, with a frame around it, all
 * under one node. The parts are built once and stay hidden; each Show fits them to another piece,
 * so SingleIconMgr can keep an instance and use it again after Hide.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game23;

/// <summary>A giant that celebrates: its figure leaves the carpet and acts.</summary>
public sealed class BigIcon
{
    private readonly SlotScene kit;
    private readonly Node node;
    private readonly Sprite carpet;
    private readonly SymbolAnimation figure;
    private readonly Sprite frame;

    public BigIcon(SlotScene kit)
    {
        this.kit = kit;
        node = kit.Symbols.AddNode("Giant");
        carpet = node.AddSprite("", atlas: kit.Bundle);
        figure = SymbolAnimation.Create(node, kit.Art, kit.SymbolSize);
        frame = node.AddSprite("win_frame", atlas: kit.Bundle);
        node.Active = false;
    }

    public void Show(Piece piece, SymbolRank rank, Vector3 middle)
    {
        // The cast binds to the cell's measure alone, which loses its fraction before it is
        // multiplied by the giant's size.
        var (width, height) = ((int)kit.Shape.CellWidth * piece.Size, (int)kit.Shape.CellHeight * piece.Size);
        node.LocalPosition = middle;
        carpet.SpriteName = $"carpet_{piece.Icon:00}";
        carpet.SetSize(width, height);
        frame.SetSize(width + 10, height + 10);
        // The figure is built for a single symbol, so it grows with the giant: 2.22 times for size
        // 3, 2.96 for size 4.
        var size = piece.Size * 0.74f;
        figure.Node.LocalScale = new(size, size, 1);
        figure.SetIcon(piece.Icon, rank);
        (node.Active, figure.Shown) = (true, true);
        figure.Win();
        // it has the carpet in place of its plate
        figure.Symbol.SpriteName = "";
        Tween.Value(1.12f, 1, 0.4f, scale => node.LocalScale = new(scale, scale, 1)).Ease(Ease.OutBack).Bind(carpet);
    }

    public void Hide() => node.Active = false;
}
