using System.Collections;
using Engine;
using Games.Kit;

namespace Game23;

/// <summary>
/// The cells that win. A symbol of its own celebrates; of a giant each part lights up by itself, and when all winners have
/// been shown, the giants that win as a whole celebrate as one.
/// </summary>
public sealed class SingleIconMgr : Component
{
    private const int m_nIntervalTick = 6;

    /// <summary>From the last winning cell until the giants celebrate.</summary>
    private const int BigFrameDelay = 20;

    private readonly List<BigIcon> bigIcons = [];
    private SlotScene kit = null!;
    private SoundHolder sounds = null!;
    private SymbolLayer symbols = null!;
    private (IconPiece Piece, Sprite Frame)[] parts = [];
    private Piece[] pieces = [];
    private bool[] prizes = [];
    private bool[] shown = [];

    public static SingleIconMgr Create(SlotScene kit, SoundHolder sounds) =>
        kit.Symbols.Add<SingleIconMgr>(it =>
        {
            (it.kit, it.sounds) = (kit, sounds);
            it.symbols = kit.AddSymbols(RankOf);
            it.symbols.Init(kit.Shape.CellsByColumns, Icons.Bonus + 1);
            it.parts = Array.ConvertAll(kit.Shape.CellsByColumns, it.AddPart);
        });

    /// <summary>Takes a board that has come to rest.</summary>
    /// <param name="winners">The cells that win on lines.</param>
    public void setData(Piece[] board, bool[] winners)
    {
        resetScreen();
        (pieces, prizes, shown) = (board, winners, new bool[board.Length]);
    }

    /// <summary>Each cell is shown once.</summary>
    public void showSingleIcon(int cell)
    {
        if (shown[cell])
            return;
        shown[cell] = true;
        var piece = pieces[cell];
        if (piece.IsGiant)
        {
            symbols.Dim(true);
            parts[cell].Piece.Show(piece);
            parts[cell].Piece.Node.Active = true;
        }
        else
        {
            symbols.SetIcon(cell, piece.Icon);
            symbols.Win(cell);
        }
        if (shown.SequenceEqual(prizes))
            Run(ChangeBigFrame());
    }

    /// <summary>All cells of a feature's symbol, one after the other.</summary>
    public IEnumerator setSingleIconsShowInSequence(int icon)
    {
        for (var cell = 0; cell < pieces.Length; cell++)
        {
            if (pieces[cell].Icon != icon)
                continue;
            yield return Wait.Frames(m_nIntervalTick);
            sounds.PlaySound(icon == Icons.Free ? "show_free" : "show_bonus");
            showSingleIcon(cell);
        }
    }

    public void resetScreen()
    {
        StopRoutines();
        symbols.Dim(false);
        foreach (var symbol in symbols.Symbols)
            symbol.Shown = false;
        foreach (var (piece, _) in parts)
            piece.Node.Active = false;
        foreach (var big in bigIcons)
            big.Hide();
        shown = new bool[pieces.Length];
    }

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            < 3 => SymbolRank.Low,
            < Icons.Wild => SymbolRank.High,
            Icons.Wild => SymbolRank.Wild,
            _ => SymbolRank.Scatter,
        };

    private IEnumerator ChangeBigFrame()
    {
        yield return Wait.Frames(BigFrameDelay);
        var count = 0;
        for (var cell = 0; cell < pieces.Length; cell++)
        {
            if (!pieces[cell].IsGiant || !pieces[cell].IsFirst || CellsOf(cell) is not { } cells)
                continue;
            foreach (var part in cells)
                parts[part].Piece.Node.Active = false;
            if (count == bigIcons.Count)
                bigIcons.Add(new(kit));
            var middle = (kit.Shape.CellsByColumns[cells[0]] + kit.Shape.CellsByColumns[cells[^1]]) / 2;
            bigIcons[count++].Show(pieces[cell], RankOf(pieces[cell].Icon), middle);
        }
        if (count > 0)
            sounds.PlaySound("giant");
    }

    /// <summary>The cells of the giant that begins in this one; none if the board's edge cuts it or a part does not win.</summary>
    private int[]? CellsOf(int first)
    {
        var (size, rows) = (pieces[first].Size, Icons.Form.Rows);
        if (first % rows + size > rows)
            return null;
        int[] cells =
        [
            .. from column in Enumerable.Range(0, size)
            from row in Enumerable.Range(0, size)
            select first + column * rows + row,
        ];
        return Array.TrueForAll(cells, cell => prizes[cell]) ? cells : null;
    }

    private (IconPiece, Sprite) AddPart(System.Numerics.Vector3 middle)
    {
        var piece = IconPiece.Create(kit.Symbols, kit);
        piece.Node.LocalPosition = middle;
        var frame = piece.Node.AddSprite("win_frame", 0, 0, piece.Width + 4, piece.Height + 4, kit.Bundle);
        piece.Node.Active = false;
        return (piece, frame);
    }
}
