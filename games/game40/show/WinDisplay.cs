/*
 * Draws the fire, the changing wilds and the winning cells on top of the reels. A full reel goes
 * through ClimbWildLight, StopWildLoop and EndWildLight in that order: the first leaves its flames
 * burning for the second to end, and its lights on for the third to put out. Reels, flames and
 * symbols share one cell number, counted row by row from the top, so a reel in a row is row *
 * GameData.Reels + reel. OpenLine hides reel symbols, and CloseLine brings them back.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game40;

/// <summary>The fire that climbs full reels, the wilds that turn into the symbol they help, and the winning cells.</summary>
public sealed class WinDisplay
{
    private const int ChangeFrames = 10;

    private readonly SlotBars reels;
    private readonly SoundHolder sounds;
    private readonly SymbolLayer symbols;
    private readonly Flame[] flames;

    /// <summary>The light behind each reel that is full of fire.</summary>
    private readonly Sprite[] WildLight;

    private readonly int size;

    public WinDisplay(SlotScene kit, SlotBars reels, SoundHolder sounds)
    {
        (this.reels, this.sounds) = (reels, sounds);
        size = 132;
        WildLight =
        [
            .. Enumerable
                .Range(0, GameData.Reels)
                .Select(reel =>
                {
                    var light = kit.Reels.AddLight("glow", kit.Shape.Cells[reel].X, 0, 0, "#ff7a20");
                    light.SetSize(230, 620);
                    (light.Node.SiblingIndex, light.Node.Active) = (0, false);
                    light.Breathing(0.5f, 0.8f);
                    return light;
                }),
        ];
        symbols = kit.AddSymbols(icon => icon >= GameData.BonusIcon ? SymbolRank.Wild : SymbolRank.High);
        symbols.Init(kit.Shape.Cells, GameData.Wild + 1);
        flames = [.. kit.Shape.Cells.Select(place => Flame.Create(kit, kit.Symbols, place.X, place.Y))];
    }

    /// <summary>The fire goes out at once when the reels stop.</summary>
    public bool m_bQuickWildSopt { get; init; }

    /// <summary>Lights full reels at once.</summary>
    public void ShowWildLight(bool[] lit)
    {
        // Each light is set, so an array of nothing but false puts them all out. The array needs
        // an entry for each reel.
        foreach (var (reel, light) in WildLight.Index())
            light.Node.Active = lit[reel];
    }

    /// <summary>The fire climbs each full reel from below and leaves wilds behind it. It burns on while the others spin.</summary>
    public IEnumerator ClimbWildLight(bool[] lit)
    {
        sounds.PlaySound("fire_climbs");
        for (var frame = 0; frame < 27; frame++)
        {
            // Each entry holds a row, the frame that lights its flames and the frame that turns
            // its cells wild. The bottom row 2 burns from frame 0 and turns at 15, the top row 0
            // burns from 9 and turns at 24, so each cell changes 15 frames into its fire.
            foreach (var (row, lights, turns) in ((int, int, int)[])[(2, 0, 15), (1, 4, 19), (0, 9, 24)])
            foreach (var cell in CellsIn(lit, row))
            {
                if (frame == lights)
                    flames[cell].Burn();
                if (frame == turns)
                    reels.SetIcon(cell, GameData.Wild);
            }
            if (frame == 25)
                ShowWildLight(lit);
            yield return null;
        }
    }

    /// <summary>The flames die down, and the wilds stand in their glow.</summary>
    public IEnumerator StopWildLoop(bool[] lit)
    {
        // The flames die at the call itself, and only the returned wait is left for the caller to
        // run.
        for (var row = 0; row < GameData.Rows; row++)
            foreach (var cell in CellsIn(lit, row))
                flames[cell].Die();
        return Wait.Frames(m_bQuickWildSopt ? 0 : 10);
    }

    /// <summary>The next spin puts the reels out from above, and they get ordinary symbols.</summary>
    public IEnumerator EndWildLight(bool[] lit)
    {
        sounds.PlaySound("fire_dies");
        for (var row = 0; row < GameData.Rows; row++)
        {
            foreach (var cell in CellsIn(lit, row))
                flames[cell].Flare();
            // The symbols are swapped after this wait, so that the flare is already up when they
            // change.
            yield return Wait.Frames(row == 0 ? 4 : 5);
            foreach (var cell in CellsIn(lit, row))
                reels.SetRandom(cell);
        }
        ShowWildLight(new bool[GameData.Reels]);
        yield return Wait.Frames(6);
    }

    public IEnumerator ChangeWild(int[] cells, int symbol)
    {
        sounds.PlaySound("transform");
        // The new symbol is set at the call itself, while the growth from half size runs only with
        // the returned routine.
        foreach (var cell in cells)
        {
            flames[cell].Flare();
            reels.SetIcon(cell, symbol);
        }
        return Scale(cells, 0.5f, 1, ChangeFrames);
    }

    public IEnumerator ChangeWildBack(int[] cells)
    {
        sounds.PlaySound("wild_back");
        foreach (var cell in cells)
            flames[cell].Flare();
        yield return Wait.Frames(7);
        yield return Scale(cells, 1, 0.5f, ChangeFrames);
        // Scale has left the cells at half size, so the wild has to be given its full size again.
        foreach (var cell in cells)
        {
            reels.SetIcon(cell, GameData.Wild);
            reels[cell].SetSize(size, size);
        }
        yield return Wait.Frames(3);
    }

    public void OpenLine(int[] cells)
    {
        sounds.PlaySound("line");
        foreach (var cell in cells)
        {
            symbols.SetIcon(cell, reels.IconAt(cell));
            symbols.Win(cell, true);
            // The copy in the symbol layer takes the place of the reel's own symbol, which would
            // otherwise show along with it.
            reels[cell].Alpha = 0;
        }
    }

    public void CloseLine()
    {
        foreach (var symbol in symbols.Symbols)
            symbol.Shown = false;
        symbols.Dim(false);
        reels.SetAlpha(1);
    }

    private static IEnumerable<int> CellsIn(bool[] lit, int row) =>
        Enumerable.Range(0, GameData.Reels).Where(reel => lit[reel]).Select(reel => row * GameData.Reels + reel);

    private IEnumerator Scale(int[] cells, float from, float to, int frames)
    {
        // Both ends count, so 10 frames make 11 steps. From 0.5 to 1 the size is 66 at frame 0, 99
        // at frame 5 and 132 at frame 10.
        for (var frame = 0; frame <= frames; frame++)
        {
            var now = (int)(size * Maths.Lerp(from, to, (float)frame / frames));
            foreach (var cell in cells)
                reels[cell].SetSize(now, now);
            yield return null;
        }
    }
}
