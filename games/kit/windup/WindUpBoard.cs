using Engine;

namespace Games.Kit;

/// <summary>
/// A board of <see cref="WindUpReel"/>s that counts its cells row by row. In a near win the icons that have landed
/// celebrate, and the reels that still run have frames of the theme's own.
/// </summary>
public class WindUpBoard : Board
{
    public WindUpBoard(SlotScene kit, ReelMgr reels, int iconTypes, Func<int, SymbolRank> rankOf)
        : base(kit, reels, new(iconTypes, rankOf)) =>
        ReelFrames = [.. Shape.Cells[..Shape.Columns].Select(cell => AddReelFrame(kit, cell.X))];

    /// <summary>One over each reel, hidden: the theme's sprite "reel_frame", and what a game adds to it.</summary>
    public Node[] ReelFrames { get; }

    /// <summary>How long a winner celebrates before it begins anew.</summary>
    public float WinSeconds
    {
        set => Array.ForEach(Symbols.Symbols, symbol => symbol.LoopSeconds = value);
    }

    /// <summary>The reels wind up by half a row.</summary>
    public void SetSpeed(float speedUp, float maxSpeed)
    {
        for (var reel = 0; reel < Shape.Columns; reel++)
        {
            var setting = Reels[reel].m_reelSetting;
            (setting.m_fStartLift, setting.m_fAcceleration) = (Shape.CellHeight / 2, speedUp);
            setting.m_fMaximumSpeed = maxSpeed;
        }
    }

    public void StopAll()
    {
        for (var reel = 0; reel < Shape.Columns; reel++)
            Reels.StopTargetReel(reel);
    }

    /// <summary>Shows the frames from this reel on, and hides the others.</summary>
    public void FrameReels(int first)
    {
        for (var reel = 0; reel < Shape.Columns; reel++)
            ReelFrames[reel].Active = reel >= first;
    }

    /// <summary>The icons of these cells celebrate too, without a frame, and the board stays bright.</summary>
    public void Tease(bool[] cells)
    {
        Reels.SetSloatDisable(cells);
        for (var cell = 0; cell < cells.Length; cell++)
        {
            if (!cells[cell] || Symbols.Symbols[cell].Shown)
                continue;
            Celebrate(cell);
            Symbols.Symbols[cell].Frame.Alpha = 0;
        }
        Symbols.Dim(false);
    }

    /// <summary>The icons of these cells stand still in the light, and the others are darkened.</summary>
    public void Highlight(bool[] cells, bool withFrame = false)
    {
        Rest();
        for (var cell = 0; cell < cells.Length; cell++)
            if (cells[cell])
                Highlight(cell, withFrame);
    }

    protected void Highlight(int cell, bool withFrame)
    {
        Symbols.SetIcon(cell, Icons[cell]);
        (Symbols.Symbols[cell].Shown, Symbols.Symbols[cell].Frame.Alpha) = (true, withFrame ? 1 : 0);
        Symbols.Dim(true);
    }

    private static Node AddReelFrame(SlotScene kit, float x)
    {
        var frame = kit.Front.AddNode("ReelFrame", x);
        frame.AddSprite("reel_frame", atlas: kit.Bundle).Breathing(0.55f, 0.3f);
        frame.Active = false;
        return frame;
    }
}
