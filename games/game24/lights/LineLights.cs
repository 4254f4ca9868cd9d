/*
 * Builds a hidden tube for each line and a frame for each cell once, then switches them on for the
 * lines that won. Show first clears the last result through Reset, then turns each reel and row of
 * a line into a cell number, which picks both the frame and the symbol to animate. That number
 * must follow the order of CellsByColumns, in which the frames are created.
 */
using Engine;
using Games.Kit;
using STATE = Game24.GSpriteAniCtrl.STATE;

namespace Game24;

/// <summary>Shows the lines that win: a tube of light along each, and a blinking frame round its cells.</summary>
public sealed class LineLights
{
    /// <summary>
    /// One for each entry of Stake.Lines, by index; a sixth line would throw in the constructor.
    /// </summary>
    private static readonly string[] colors = ["#38c8ff", "#ffe040", "#50f080", "#ff60d0", "#ff9030"];

    private readonly Node[] lines;
    private readonly GSpriteAniCtrl[] frame_Anim;
    private readonly SymbolLayer symbols;

    public LineLights(SlotScene kit)
    {
        var shape = kit.Shape;
        symbols = kit.AddSymbols(RankOf);
        symbols.Init(shape.CellsByColumns, Enum.GetValues<Symbol>().Length);
        lines =
        [
            .. Stake.Lines.Select(
                (rows, line) =>
                {
                    // Only the two outer cells set the tube's place and slope, so a line has to be
                    // straight for the tube to cover its middle cell.
                    var (left, right) = (shape.MiddleOf(new(0, rows[0])), shape.MiddleOf(new(2, rows[2])));
                    var way = right - left;
                    var tube = kit.Symbols.AddNode($"lin{line}");
                    tube.LocalAngle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
                    tube.LocalPosition = (left + right) / 2;
                    // Reaches 0.45 of a cell width past each outer middle: with cells 100 wide and
                    // middles 200 apart, 290.
                    var length = (int)(way.Length() + shape.CellWidth * 0.9f);
                    tube.AddLight("glow", 0, 0, 0, colors[line] + "c0").SetSize(length + 60, 60);
                    var core = tube.AddSprite("white", 0, 0, length, 6);
                    core.Color = Color.FromHex(colors[line]);
                    tube.AddSprite("white", 0, 0, length, 2);
                    tube.Active = false;
                    return tube;
                }
            ),
        ];
        frame_Anim =
        [
            .. shape.CellsByColumns.Select(cell =>
                GSpriteAniCtrl.Create(
                    kit.Symbols.AddSprite(
                        "win_frame",
                        cell.X,
                        cell.Y,
                        (int)shape.CellWidth - 4,
                        (int)shape.CellHeight,
                        kit.Bundle
                    )
                )
            ),
        ];
    }

    /// <summary>Puts all others out.</summary>
    /// <param name="stops">Where the reels stand.</param>
    public void Show(int[] winning, int[] stops)
    {
        Reset();
        foreach (var line in winning)
        {
            lines[line].Active = true;
            foreach (var (reel, row) in Stake.Lines[line].Index())
            {
                // Cells count down each column, so reel 1 and row 2 make cell 5; Strips.Reels
                // serves as the number of rows too. A stop is the strip position of the top row.
                var (cell, symbol) = (reel * Strips.Reels + row, Strips.At(reel, stops[reel] + row));
                frame_Anim[cell].ResetSetTimeShowState(4, STATE.ShineAnim_2, 4);
                // a cherry wins alone
                if (reel > 0 && Strips.At(0, stops[0] + Stake.Lines[line][0]) == Symbol.Cherry)
                    continue;
                // On a cherry line only the left symbol gets here, though the frames of the whole
                // line blink.
                symbols.SetIcon(cell, (int)symbol);
                symbols.Win(cell, withFrame: false);
            }
        }
    }

    public void Reset()
    {
        foreach (var line in lines)
            line.Active = false;
        foreach (var frame in frame_Anim)
            frame.Reset();
        foreach (var symbol in symbols.Symbols)
            symbol.Shown = false;
        symbols.Dim(false);
    }

    private static SymbolRank RankOf(int symbol) =>
        (Symbol)symbol switch
        {
            Symbol.Seven or Symbol.Bar => SymbolRank.Wild,
            Symbol.Clown or Symbol.Bell or Symbol.Cow => SymbolRank.High,
            _ => SymbolRank.Low,
        };
}
