using System.Numerics;
using Engine;
using Games.Kit;

namespace Games.CoinMeter;

/// <summary>A board whose coins have a value, with numbers on its icons, coins that rise, and wilds that stay.</summary>
public sealed class MeterBoard : Board
{
    private static readonly int[] Plain = [.. Enumerable.Range(0, MeterRules.COIN_INDEX)];
    private static readonly int[] PlainAndCoins = [.. Plain, MeterRules.COIN_INDEX];

    private readonly SlotScene kit;
    private readonly Node lockedLayer;
    private readonly Node numbers;
    private readonly List<Node> passing = [];

    /// <summary>The place among the icons' nodes that is over their veil and under the first of them.</summary>
    private readonly int underIcons;

    /// <summary>The pictures of the wilds that stay, each on its own plate, by their cells.</summary>
    private readonly Dictionary<int, Sprite> lockedWilds = [];

    public MeterBoard(SlotScene kit, IReadOnlyList<int[]> lines)
        : base(
            kit,
            kit.AddReels<Reel>(reel =>
                (reel.SlotTemplate, reel.Fillers) = (new(() => Reel.AddCoinLabel(kit.BuildCell()).Node.Parent!), Plain)
            ),
            new(MeterRules.COIN_INDEX + 1, RankOf) { Lines = lines }
        )
    {
        this.kit = kit;
        lockedLayer = kit.Symbols.AddNode("LockedWilds");
        lockedLayer.SiblingIndex = 0;
        underIcons = Symbols.Symbols[0].Node.SiblingIndex;
        numbers = kit.Front.AddNode("Numbers");
    }

    /// <summary>What a coin is worth.</summary>
    public int CoinValue
    {
        get;
        set
        {
            field = value;
            foreach (var reel in Columns)
                reel.m_iCoinText = value;
        }
    }

    public IReadOnlyCollection<int> LockedCells => lockedWilds.Keys;

    private IEnumerable<Reel> Columns => Reels.All<Reel>();

    public void Start(bool withCoins)
    {
        foreach (var reel in Columns)
            reel.Fillers = withCoins ? PlainAndCoins : Plain;
        Start();
    }

    /// <summary>Puts icons on the reels at once.</summary>
    public void Show(int[] icons) => Show(icons, TextsOf(icons));

    /// <summary>Sets the icons on which the reels will stop.</summary>
    public void Set(int[] icons) => Set(icons, TextsOf(icons));

    /// <summary>The icon celebrates in place of the reel's cell, and darkens what does not.</summary>
    public void Celebrate(int cell, int icon, bool withFrame = false)
    {
        Lift(cell, icon);
        Symbols.Win(cell, withFrame);
    }

    /// <summary>The icon moves a little on a board that is still spinning.</summary>
    public void Breathe(int cell, int icon)
    {
        Lift(cell, icon);
        Symbols.Symbols[cell].Shown = true;
        Symbols.Symbols[cell].Win();
    }

    public void Rest(int cell)
    {
        Symbols.Symbols[cell].Shown = false;
        Reels[cell / MeterRules.Height].EnableSloat(cell % MeterRules.Height);
    }

    /// <summary>Something else stands in the cell's place.</summary>
    public void Hide(int cell) => Reels[cell / MeterRules.Height].DisableSloat(cell % MeterRules.Height);

    /// <param name="icon">What the cell shows once it is seen again.</param>
    public void Hide(int cell, int icon)
    {
        Hide(cell);
        Reels[cell / MeterRules.Height].SetIcons(cell % MeterRules.Height, icon);
    }

    /// <summary>A number springs up on a cell, and stays until the icons are stopped.</summary>
    public void ShowNumber(int cell, int number)
    {
        var place = AddPassing(numbers, cell);
        // in a corner, so that it still shows whether the icon is gold
        var medal = place.AddSprite("round", 32, 24, 70, 70, kit.Bundle).Node;
        kit.AddNumber(medal, 0, 1, 52).SetNumber(number);
        place.Pop(2.4f);
    }

    /// <summary>A node on a cell, over the panel too, that lasts until the icons are stopped.</summary>
    public Node AddCoinPlace(int cell) => AddPassing(kit.Amounts, cell);

    /// <summary>The icon spins round in a flash and comes out as a wild that stays.</summary>
    public void TurnToWild(int cell, float seconds)
    {
        var middle = MiddleOf(cell);
        var plate = lockedLayer.AddSprite("held", middle.X, middle.Y, atlas: kit.Bundle);
        plate.Node.AddGlints(0, 0, plate.Width, plate.Height, rate: 2);
        var picture = lockedWilds[cell] = plate.Node.AddSprite(
            "",
            0,
            0,
            Symbols.SymbolSize,
            Symbols.SymbolSize,
            kit.Bundle
        );
        picture.Node.Name = "Picture";
        var flash = AddPassing(numbers, cell).AddLight("flare", 0, 0, 420, "#fff0b0");
        var turn = seconds * 0.6f;
        flash.Node.Play(
            new Clip().Scale((0, 0), (turn, 0.5f), (turn + 0.1f, 1.3f), (seconds, 0)).Angle((0, 0), (seconds, 180))
        );
        plate.Node.Play(
            new Clip()
                .On("Picture")
                .Pictures(
                    0,
                    2 * turn,
                    SymbolNames.Of(MeterRules.GOLD_FREE_GAME_INDEX),
                    SymbolNames.Of(MeterRules.WILD_INDEX)
                )
                .Flip((0, 0), (turn, 1080, Ease.InQuad))
                .Scale((0, 1), (turn, 1.5f), (seconds, 1, Ease.OutBounce))
                .At<Sprite>(turn, _ => Symbols.Scatter(cell, 14))
        );
        Symbols.SetIcon(cell, MeterRules.WILD_INDEX);
        Symbols.Symbols[cell].Shown = false;
    }

    public void PlaceLines(bool overIcons)
    {
        Lines.Node.Parent = Symbols.Node;
        Lines.Node.SiblingIndex = overIcons ? Symbols.Node.Children.Count - 1 : underIcons;
    }

    public void ShowLockedWilds(bool shown) => lockedLayer.Active = shown;

    public void ResetLockedWilds()
    {
        foreach (var wild in lockedWilds.Values)
            wild.Node.Parent!.Destroy();
        lockedWilds.Clear();
    }

    /// <summary>Leaves the reels and the locked wilds.</summary>
    public override void Rest()
    {
        base.Rest();
        foreach (var wild in lockedWilds.Values)
            wild.Enabled = true;
        ShowLockedWilds(true);
        passing.ForEach(node => node.Destroy());
        passing.Clear();
    }

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            MeterRules.WILD_INDEX or > MeterRules.COIN_INDEX => SymbolRank.Wild,
            >= MeterRules.FREE_GAME_INDEX => SymbolRank.Scatter,
            <= 4 => SymbolRank.High,
            _ => SymbolRank.Low,
        };

    private Vector3 MiddleOf(int cell) => Shape.MiddleOf(Shape.Form.Places[cell]);

    private string[] TextsOf(int[] icons) => Array.ConvertAll(icons, icon => Reel.TextOf(icon, CoinValue));

    private void Lift(int cell, int icon)
    {
        Hide(cell);
        if (lockedWilds.TryGetValue(cell, out var wild))
            wild.Enabled = false;
        Symbols.SetIcon(cell, icon);
    }

    private Node AddPassing(Node parent, int cell)
    {
        var middle = MiddleOf(cell);
        passing.Add(parent.AddNode("Cell", middle.X, middle.Y));
        return passing[^1];
    }
}
