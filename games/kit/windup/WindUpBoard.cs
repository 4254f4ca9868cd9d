using System.Collections;
using System.Numerics;
using Engine;

namespace Games.Kit;

/// <summary>
/// A board of <see cref="WindUpReel"/>s with the symbols that celebrate over them and the frames of a near win. Cells
/// count row by row.
/// </summary>
public class WindUpBoard<TReel>
    where TReel : WindUpReel, new()
{
    private readonly SlotScene kit;
    private readonly SymbolLayer symbols;

    /// <param name="filler">Draws what runs by.</param>
    public WindUpBoard(SlotScene kit, int iconCount, Func<int, SymbolRank> rankOf, Func<Face> filler)
    {
        (this.kit, IconCount, Cells) = (kit, iconCount, kit.Shape.Cells);
        var columns = Cells[..kit.Shape.Columns];
        Reels = [.. columns.Select(cell => kit.Reels.AddNode("SlotBar", cell.X).Add<TReel>())];
        foreach (var reel in Reels)
        {
            reel.Filler = filler;
            reel.Build(kit);
        }
        Target = [.. Enumerable.Range(0, Cells.Length).Select(cell => this[cell].Face)];
        symbols = kit.AddSymbols(rankOf);
        symbols.Init(Cells, iconCount);
        ReelFrames = [.. columns.Select(cell => AddReelFrame(cell.X))];
    }

    /// <summary>The icons from 0 up to this one can win.</summary>
    public int IconCount { get; }

    public Vector3[] Cells { get; }

    public TReel[] Reels { get; }

    /// <summary>One over each reel, hidden: the theme's sprite "reel_frame", and what a game adds to it.</summary>
    public Node[] ReelFrames { get; }

    /// <summary>What the reels show, or are to stop on.</summary>
    public Face[] Target { get; set; }

    /// <summary>How long a winner celebrates before it begins anew.</summary>
    public float WinSeconds
    {
        set => Array.ForEach(symbols.Symbols, symbol => symbol.LoopSeconds = value);
    }

    public bool IsAtRest => Array.TrueForAll(Reels, reel => reel.IsAtRest);

    public SlotIcon this[int cell] => Reels[cell % Reels.Length][cell / Reels.Length];

    /// <summary>Shows a board at once.</summary>
    public void SetIcons(Face[] board)
    {
        Target = board;
        for (var cell = 0; cell < board.Length; cell++)
            this[cell].Show(board[cell]);
    }

    public void SetSpeed(float speedUp, float maxSpeed)
    {
        foreach (var reel in Reels)
            (reel.m_fSpeedUp, reel.m_fMaxSpeed) = (speedUp, maxSpeed);
    }

    public void Stop(int reel) => Reels[reel].SetStop(ColumnOf(Target, reel));

    public void StopAll()
    {
        for (var reel = 0; reel < Reels.Length; reel++)
            Stop(reel);
    }

    public IEnumerator UntilAtRest() => Wait.While(() => !IsAtRest);

    /// <summary>Shows the frames from this reel on, and hides the others.</summary>
    public void FrameReels(int first)
    {
        for (var reel = 0; reel < Reels.Length; reel++)
            ReelFrames[reel].Active = reel >= first;
    }

    /// <summary>Lets the icons of these cells celebrate, besides those that already do.</summary>
    /// <param name="isWin">They are framed, and the other cells are darkened.</param>
    public void Animate(bool[] cells, bool isWin = true)
    {
        for (var cell = 0; cell < cells.Length; cell++)
            if (cells[cell] && !symbols.Symbols[cell].Shown)
                Animate(cell, isWin);
        symbols.Dim(isWin);
    }

    /// <param name="staysDark">The board stays darkened.</param>
    public void StopAnimations(bool staysDark = false)
    {
        LeaveFrames(staysDark);
        for (var cell = 0; cell < Cells.Length; cell++)
            RemoveFrame(cell);
    }

    /// <summary>Stops the animations, but the cells that had one keep their frames.</summary>
    /// <param name="staysDark">The board stays darkened.</param>
    public void LeaveFrames(bool staysDark = false)
    {
        for (var cell = 0; cell < Cells.Length; cell++)
        {
            symbols.Symbols[cell].LeaveFrame();
            this[cell].Alpha = 1;
        }
        symbols.Dim(staysDark);
    }

    public void RemoveFrame(int cell) => symbols.Symbols[cell].Shown = false;

    /// <summary>The icons of these cells stand still in the light, and the others are darkened.</summary>
    public void Highlight(bool[] cells, bool withFrame = false)
    {
        StopAnimations(staysDark: true);
        for (var cell = 0; cell < cells.Length; cell++)
        {
            if (!cells[cell])
                continue;
            symbols.SetIcon(cell, this[cell].Face.Icon);
            (symbols.Symbols[cell].Shown, symbols.Symbols[cell].Frame.Alpha) = (true, withFrame ? 1 : 0);
        }
    }

    protected T[] ColumnOf<T>(T[] board, int reel) => [.. board.Where((_, cell) => cell % Reels.Length == reel)];

    private void Animate(int cell, bool withFrame)
    {
        var (icon, symbol) = (this[cell].Face.Icon, symbols.Symbols[cell]);
        symbols.SetIcon(cell, icon);
        if (icon < IconCount)
            symbols.Win(cell, withFrame);
        else
            (symbol.Shown, symbol.Frame.Alpha) = (true, 1);
        this[cell].Picture.Alpha = 0;
    }

    private Node AddReelFrame(float x)
    {
        var frame = kit.Front.AddNode("ReelFrame", x);
        frame.AddSprite("reel_frame", atlas: kit.Bundle).Breathing(0.55f, 0.3f);
        frame.Active = false;
        return frame;
    }
}
