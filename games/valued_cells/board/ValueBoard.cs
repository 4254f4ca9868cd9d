using Engine;
using Games.Kit;
using static Games.ValuedCells.GameData;

namespace Games.ValuedCells;

/// <summary>A board with tall symbols, and with values on its cash cells. Its icons are those of <see cref="TallSymbol.Pair"/>.</summary>
public sealed class ValueBoard : Board
{
    /// <summary>Over the icons that celebrate, and under coins and shows.</summary>
    private const int LayerDepth = 4;

    private readonly TallSymbol[] talls;
    private readonly ValueOverlay[] values;

    /// <summary>What the cash cells show that run by; all reels share it.</summary>
    private string[] passing = [""];

    public ValueBoard(SlotScene kit, GameData rules, bool hasFrames)
        : base(
            kit,
            kit.AddReels<Reel>(reel => reel.SlotTemplate = new(() => Reel.BuildCell(kit))),
            new(m_iSlotIconTypeCount, RankOf) { Lines = rules.m_listLines, HasFrames = hasFrames },
            lineLayer: SlotScene.AddLayer(kit.Symbols, "Lines", LayerDepth)
        )
    {
        // a tall symbol may reach out of the board; it stands behind the lines
        var window = kit.Symbols.AddNode("Tall");
        window.SiblingIndex = 0;
        window.Add<Panel>(panel =>
            (panel.Depth, panel.Clipping, panel.BaseClip) = (LayerDepth, Clipping.Soft, Shape.Area)
        );
        talls = Array.ConvertAll(rules.Coordinates, cell => BuildTall(kit, window.AddNode("Cell", cell.X, cell.Y)));
        // no line strikes out what a cell pays
        var front = SlotScene.AddLayer(kit.Symbols, "Values", LayerDepth);
        values = Array.ConvertAll(rules.Coordinates, cell => new ValueOverlay(kit, front, cell));
    }

    /// <summary>Values have clips of their own for dropping in and for rising; otherwise they only shine.</summary>
    public bool HasTriggers { get; set; } = true;

    private IEnumerable<Reel> Columns => Reels.All<Reel>();

    /// <summary>What the cash cells over the reels are worth.</summary>
    public void setTargetFastCash(long value)
    {
        var text = ViewData.LabelOf(value);
        Array.ForEach(values, overlay => overlay.Text = text);
    }

    /// <summary>Takes what the cash cells show that run by. The first one gives way to that of the board to come.</summary>
    public void SetPassing(string[] texts)
    {
        passing = texts;
        foreach (var reel in Columns)
            reel.m_sArrFastCash = texts;
    }

    /// <summary>Sets the icons on which the reels will stop, and what their cash cells are worth.</summary>
    public void Set(int[] looks, long value)
    {
        // without a cash cell the value is none that the game pays
        if (looks.Contains(FAST_CASH_INDEX))
            passing[0] = ViewData.LabelOf(value);
        Set(looks, TextsOf(looks, value));
        setTargetFastCash(value);
    }

    /// <summary>Puts icons on the reels at once.</summary>
    public void Show(int[] looks, long value)
    {
        Show(looks, TextsOf(looks, value));
        foreach (var reel in Columns)
            reel.PairOutside();
    }

    /// <summary>Until the reel's next start.</summary>
    public void SpeedUp(int column, float times) => ((Reel)Reels[column]).changeSpeed(times);

    public void addInFastCash(int cell) => values[cell].Show(HasTriggers ? ValueOverlay.In : ValueOverlay.Idle);

    public void IncreaseFastCash(bool[] cells)
    {
        foreach (var (value, _) in values.Zip(cells).Where(it => it.Second))
            value.Show(HasTriggers ? ValueOverlay.Add : ValueOverlay.Idle);
    }

    public override void Rest()
    {
        base.Rest();
        Array.ForEach(values, value => value.Hide());
        Array.ForEach(talls, tall => tall.Node.Active = false);
    }

    protected override void Celebrate(int cell)
    {
        Symbols.Dim(true);
        talls[cell].Place(Icons[cell]);
        if (Icons[cell] == FAST_CASH_INDEX)
            values[cell].Show(ValueOverlay.Win);
        else if (!TallSymbol.IsHalf(Icons[cell]))
            base.Celebrate(cell);
    }

    private static string[] TextsOf(int[] looks, long value)
    {
        var text = ViewData.LabelOf(value);
        return Array.ConvertAll(looks, look => look == FAST_CASH_INDEX ? text : "");
    }

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            Wild => SymbolRank.Wild,
            FREE_GAME_INDEX => SymbolRank.Scatter,
            < 4 => SymbolRank.High,
            _ => SymbolRank.Low,
        };

    private static TallSymbol BuildTall(SlotScene kit, Node cell)
    {
        var tall = new TallSymbol(kit, cell);
        tall.Node.Beating(1.07f).AddGlints(0, 0, 110, 200, rate: 8).Depth = 2;
        tall.Head.Node.Swaying(8, 0.35f);
        if (Acting.FramesOf(kit.Art, SymbolNames.Of(BIG_ICON_INDEX)) is { Length: > 0 } frames)
            tall.Head.Node.Add<SpriteSequence>(act =>
                (act.Names, act.FramesPerSecond) = (frames, Acting.FramesPerSecond * 1.5f)
            );
        return tall;
    }
}
