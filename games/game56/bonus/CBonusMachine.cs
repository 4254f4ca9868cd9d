using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game56;

/// <summary>The chest machine: twelve cells on two floors, each a reel of its own.</summary>
public sealed class CBonusMachine
{
    private const int Columns = ChestRound.Floor;
    private const float Cell = 94;
    private const int Looks = 14;

    private readonly SoundHolder sounds;
    private readonly Reel[] reels;
    private readonly SymbolLayer icons;
    private readonly Sprite[] shades;
    private readonly Node[] glows;

    /// <summary>Glowing frames round the lower floor and round both.</summary>
    private readonly Node[] frames;
    private int[] cells = [];

    public CBonusMachine(SlotScene kit, SoundHolder sounds, Node place)
    {
        this.sounds = sounds;
        place.AddSprite("floors", atlas: kit.Bundle);
        foreach (var cell in Enumerable.Range(0, ChestRound.Count))
            place.AddSprite("cell", PlaceOf(cell).X, PlaceOf(cell).Y, atlas: kit.Bundle);
        Node[] floors = [AddWindow(place, PlaceOf(0).Y), AddWindow(place, PlaceOf(Columns).Y)];
        reels = [.. Enumerable.Range(0, ChestRound.Count).Select(cell => AddReel(kit, floors[cell / Columns], cell))];
        var front = SlotScene.AddLayer(place, "Icons", 4);
        shades = [.. Enumerable.Range(0, ChestRound.Count).Select(AddShade)];
        glows = [.. Enumerable.Range(0, ChestRound.Count).Select(AddGlow)];
        frames = [AddFrame(front, PlaceOf(0).Y, Cell), AddFrame(front, 0, 2 * Cell)];
        icons = kit.AddSymbols(RankOf, front.AddNode("Celebrating"));
        icons.Darkness = 0;
        icons.Init([.. Enumerable.Range(0, ChestRound.Count).Select(PlaceOf)], Looks);

        Sprite AddShade(int cell)
        {
            var shade = front.AddSprite("white", PlaceOf(cell).X, PlaceOf(cell).Y, 84, 84);
            shade.Color = Color.FromHex("#080818a0");
            return shade;
        }

        Node AddGlow(int cell)
        {
            var glow = front.AddNode("Held", PlaceOf(cell).X, PlaceOf(cell).Y);
            glow.AddLight("glow", 0, 0, 150, "#ff4020ff").Breathing(0.5f, 0.4f);
            glow.AddSprite("win_frame", 0, 0, 98, 98, kit.Bundle);
            return glow;
        }
    }

    public bool IsAtRest => Array.TrueForAll(reels, reel => reel.IsStop);

    /// <summary>The lower floor holds the first six cells.</summary>
    public static Vector3 PlaceOf(int cell) =>
        new((cell % Columns - (Columns - 1) / 2f) * Cell, (cell / Columns - 0.5f) * Cell, 0);

    /// <summary>All cells are empty.</summary>
    public void Reset()
    {
        Clear();
        Unframe();
        foreach (var reel in reels)
            reel.DisableSloat(0);
    }

    public void Start(IEnumerable<int> turning)
    {
        sounds.PlaySound("reel", loop: true);
        foreach (var cell in turning)
        {
            shades[cell].Node.Active = false;
            reels[cell].StartSlots();
        }
    }

    /// <summary>Tells these cells on what they will stop.</summary>
    public void SetTarget(int[] values)
    {
        cells = values;
        foreach (var (cell, value) in values.Index())
            if (value <= ChestRound.Dead)
                reels[cell].setTargets(0, ChestRound.LookOf(value));
    }

    public void SetStop(int cell)
    {
        if (!reels[cell].IsStop)
            reels[cell].StopSlots();
    }

    /// <summary>Stops all cells that still run.</summary>
    public IEnumerator Stop()
    {
        for (var cell = 0; cell < reels.Length; cell++)
            if (reels[cell] is { IsStop: false, IsReBound: false })
                reels[cell].StopSlots();
        yield return Wait.While(() => !IsAtRest);
        sounds.StopSound("reel");
    }

    /// <summary>These cells celebrate, and are dark afterwards if they have been counted.</summary>
    public IEnumerator Celebrate(int[] winners, int frames, bool isCounted)
    {
        foreach (var cell in winners)
        {
            reels[cell].DisableSloat(0);
            icons.SetIcon(cell, ChestRound.LookOf(cells[cell]));
            icons.Win(cell);
        }
        yield return Wait.Frames(frames);
        foreach (var cell in winners)
        {
            reels[cell].EnableSloat(0);
            icons.Symbols[cell].Shown = false;
            shades[cell].Node.Active = isCounted;
        }
    }

    /// <summary>The keys in these cells stay for the next round, and glow.</summary>
    public void Hold(bool[] held)
    {
        foreach (var (cell, isHeld) in held.Index())
            glows[cell].Active = isHeld;
    }

    /// <summary>The open floors glow: their keys will stay for the next round.</summary>
    public void Frame(bool isUpperOpen)
    {
        Unframe();
        frames[isUpperOpen ? 1 : 0].Active = true;
        sounds.PlaySound("gem_light");
    }

    public void Unframe()
    {
        foreach (var frame in frames)
            frame.Active = false;
    }

    /// <summary>All cells are bright again.</summary>
    public void Clear()
    {
        foreach (var (cell, shade) in shades.Index())
            shade.Node.Active = glows[cell].Active = icons.Symbols[cell].Shown = false;
    }

    private static SymbolRank RankOf(int look) =>
        look == ChestRound.LookOf(ChestRound.Key) ? SymbolRank.Wild
        : look == ChestRound.LookOf(ChestRound.Bag) ? SymbolRank.High
        : SymbolRank.Low;

    private static Node AddFrame(Node place, float y, float height)
    {
        const float Width = Columns * Cell;
        const int Bar = 7;
        var frame = place.AddNode("Frame", 0, y);
        foreach (var side in (int[])[-1, 1])
        {
            AddBar(0, side * height / 2, Width + Bar, Bar);
            AddBar(side * Width / 2, 0, Bar, height + Bar);
        }
        return frame;

        void AddBar(float x, float y, float width, float height)
        {
            frame.AddLight("glow", x, y, 0, "#ff3010ff").SetSize((int)width + 60, (int)height + 60);
            frame.AddSprite("white", x, y, (int)width, (int)height).Color = Color.FromHex("#ff5030");
        }
    }

    private static Node AddWindow(Node place, float y)
    {
        var window = place.AddNode("Floor", 0, y);
        window.Add<Panel>(panel =>
        {
            (panel.Depth, panel.Clipping, panel.Softness) = (3, Clipping.Soft, new(0, 5));
            panel.BaseClip = Rect.Around(default, new(Columns * Cell, Cell - 8));
        });
        return window;
    }

    private static Reel AddReel(SlotScene kit, Node floor, int cell)
    {
        var node = floor.AddNode("Reel", PlaceOf(cell).X);
        node.LocalScale = new(0.9f, 0.9f, 1);
        return node.Add<Reel>(reel =>
        {
            reel.SlotTemplate = new(kit.BuildCell);
            reel.Fillers = [.. Enumerable.Range(0, ChestRound.Dead + 1).Select(ChestRound.LookOf)];
            reel.m_reelSetting.m_fStartLift = 20;
            reel.InitSlots(1, Cell / 0.9f, () => { }, () => { });
        });
    }
}
