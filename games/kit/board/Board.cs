using System.Collections;
using Engine;
using Game.Tool;
using Public;

namespace Games.Kit;

/// <summary>The reels of a board, the icons that celebrate over them, and its lines.</summary>
/// <example>
/// <code>
/// board = new(kit, kit.AddReels&lt;Reel&gt;(reel => reel.Fillers = [0, 1, 2, 3]), new(IconTypes: 12, RankOf) { Lines = lines });
/// ...
/// board.Start();
/// board.Set(icons);
/// yield return board.Stop(rhythm);
/// board.Celebrate(winning);
/// </code>
/// </example>
public class Board
{
    private readonly SlotScene kit;
    private readonly BoardSetting setting;
    private readonly Dictionary<int, Node> halos = [];
    private int[] lit = [];
    private bool areLitInTurn;

    /// <param name="reels">As <see cref="SlotScene.AddReels"/> makes them.</param>
    /// <param name="iconLayer">Of a further board, in place of <see cref="SlotScene.Symbols"/>.</param>
    /// <param name="lineLayer">Of a further board, in place of <see cref="SlotScene.Front"/>.</param>
    public Board(SlotScene kit, ReelMgr reels, BoardSetting setting, Node? iconLayer = null, Node? lineLayer = null)
    {
        (this.kit, this.setting, Reels) = (kit, setting, reels);
        Shape = setting.Shape ?? kit.Shape;
        var cells = Array.ConvertAll(Shape.Places, Shape.MiddleOf);
        reels.Init(Shape);
        reels.ColumnLanded.Add(_ =>
        {
            setting.Sounds?.PlaySound("reel_stop");
            ShowHalos();
        });
        reels.AllStopped.Add(() =>
        {
            setting.Sounds?.StopSound("reel");
            setting.Sounds?.StopSound("anticipation");
        });
        Symbols = kit.AddSymbols(setting.RankOf, iconLayer);
        (Symbols.Darkness, Symbols.Ground) = (setting.Darkness, Shape.Ground);
        Symbols.Init(cells, setting.IconTypes);
        Lines = (lineLayer ?? kit.Front).AddWinLines(kit.Bundle);
        Lines.initLines(cells, [.. setting.Lines], Shape.CellWidth / 2);
    }

    /// <summary>As the reels stand or will stop.</summary>
    public BoardShape Shape { get; private set; }

    public ReelMgr Reels { get; }

    /// <summary>The icons that celebrate.</summary>
    public SymbolLayer Symbols { get; }

    public DrawLine Lines { get; }

    /// <summary>What stands on the reels, or what they will stop on.</summary>
    public int[] Icons { get; private set; } = [];

    public bool IsAtRest => Reels.IsAtRest;

    public IEnumerator UntilAtRest() => Wait.While(() => !IsAtRest);

    /// <summary>Puts icons on the reels at once.</summary>
    /// <param name="texts">What stands on them, where cells have a label.</param>
    public void Show(int[] icons, string[]? texts = null) => Reels.SetIcon(Icons = icons, texts);

    /// <summary>Sets the icons on which the reels will stop. Without them they come back to those before.</summary>
    /// <param name="texts">What stands on them, where cells have a label.</param>
    public void Set(int[] icons, string[]? texts = null) => Reels.SetSloatTarget(Icons = icons, texts);

    /// <summary>
    /// Gives the columns other heights for the icons that are set next. Call it while the reels run, and nobody sees the
    /// change. The shape must say that its cells fill the columns.
    /// </summary>
    public void Reshape(BoardForm form)
    {
        Shape = Shape with { Form = form };
        Reels.Reshape(Shape);
        Symbols.Lay([.. Shape.Places.Select(place => (Shape.MiddleOf(place), Shape.ScaleOf(place.Column)))]);
    }

    public void Start()
    {
        setting.Sounds?.PlaySound("reel", loop: true);
        Reels.StartAllReel();
    }

    /// <summary>Tells each reel at its frame to stop, and waits until all are at rest.</summary>
    public IEnumerator Stop(int[] frames)
    {
        lit = [];
        return Reels.StopInTurn(frames);
    }

    /// <summary>Stops the reels in turn.</summary>
    /// <param name="held">
    /// Those that keep the player waiting for a near win: each turns on in a halo when the ones before it have landed.
    /// </param>
    public IEnumerator Stop(Rhythm rhythm, params int[] held)
    {
        Light(held, inTurn: true);
        return Reels.StopInTurn(rhythm.Stops(Shape.Columns, held));
    }

    /// <summary>Puts halos on running reels, each until it has landed: any of them may bring what the player hopes for.</summary>
    public void Light(params int[] reels) => Light(reels, inTurn: false);

    /// <summary>The icons of these cells celebrate over the darkened board, in place of those that did.</summary>
    public virtual void Celebrate(bool[] cells)
    {
        Rest();
        Reels.SetSloatDisable(cells);
        for (var cell = 0; cell < cells.Length; cell++)
            if (cells[cell])
                Celebrate(cell);
    }

    public void DrawLines(LineData[] lines) => DrawLines(Array.ConvertAll(lines, line => line.g_iLineIndex));

    /// <param name="lines">Their places in the table of lines.</param>
    public virtual void DrawLines(int[] lines) => Lines.runLine([.. lines]);

    /// <summary>All icons are back on their reels.</summary>
    public virtual void Rest()
    {
        Reels.EnableAllSloat();
        Symbols.Dim(false);
        foreach (var symbol in Symbols.Symbols)
            symbol.Shown = false;
    }

    /// <summary>Takes celebrating icons and lines away.</summary>
    public void Clear()
    {
        Rest();
        Lines.stopLine();
    }

    /// <summary>Lets the panel show a win again between the spins, once it is armed with its lines.</summary>
    public void Repeat(LoopIconAndLineEffect loop)
    {
        loop.g_dPlayIconAni = (cells, isHeard) =>
        {
            Celebrate(cells);
            if (isHeard)
                setting.Sounds?.PlaySound("line");
        };
        loop.g_dPlayLineAni = (_, lines) => DrawLines(lines);
        loop.g_dStopAllAni = Clear;
    }

    /// <summary>One icon does; its reel shows nothing in its place.</summary>
    protected virtual void Celebrate(int cell)
    {
        Symbols.SetIcon(cell, Icons[cell]);
        Symbols.Win(cell, setting.HasFrames);
    }

    private void Light(int[] reels, bool inTurn)
    {
        foreach (var reel in reels)
            if (!halos.ContainsKey(reel))
                halos[reel] = kit.AddHalo(reel, setting.HaloColor);
        (lit, areLitInTurn) = (reels, inTurn);
        ShowHalos();
    }

    private void ShowHalos()
    {
        foreach (var reel in lit)
        {
            var isLit = !HasLanded(reel) && (!areLitInTurn || Enumerable.Range(0, reel).All(HasLanded));
            if (isLit && reel == lit[0])
                setting.Sounds?.PlaySound("anticipation", loop: true);
            halos[reel].Active = isLit;
        }

        bool HasLanded(int reel) => Reels[reel].IsStop || Reels[reel].IsReBound;
    }
}
