/*
 * Shows one betting area, with a common base and one class each for the felt and the own-bet
 * pages. The base constructor makes the plate, the highlight and the print; the derived
 * constructor must then call AddChips, which creates the pile and the amount tag that setMyMoney
 * and reset rely on. Chips and tags hang below a separate node over all cells, not below the cell.
 * Amounts are pushed in from outside, and a unit keeps no figure of its own bets.
 */
using System.Numerics;
using Engine;

namespace Game27;

/// <summary>An area as it is shown, on the felt or on a page: its print, its light, its chips and the player's amount.</summary>
public abstract class AreaUnit
{
    /// <summary>
    /// Colours of the player's amount: this one until the bet is confirmed, the next one
    /// afterwards.
    /// </summary>
    private static readonly Color Pending = Color.FromBytes(251, 107, 246);
    private static readonly Color Confirmed = Color.FromBytes(0, 255, 0);

    /// <summary>
    /// Null until AddChips has run, as are the label and m_TotalChip.
    /// </summary>
    private Sprite m_sprMyMoney = null!;
    private Label m_txtMyMoney = null!;

    protected AreaUnit(Node parent, int index, Rect cell, Action<Node, Area> addPrint)
    {
        Kind = Area.All[index].Kind;
        Plate = Felt.AddCell(parent, index, cell);
        (Node, Light) = (Plate.Node, Highlight.Create(Plate));
        // The print has a node of its own, so that MyBetUnit can scale and move it without
        // touching the plate.
        addPrint(Print = Node.AddNode("Print"), Area.All[index]);
    }

    public Node Node { get; }

    public Highlight Light { get; }

    public ChipStack m_TotalChip { get; private set; } = null!;

    protected AreaKind Kind { get; }

    protected Sprite Plate { get; }

    protected Node Print { get; }

    /// <summary>
    /// Zero or less hides the tag and empties its text. Without the second argument an amount
    /// counts as pending, so a confirmed one must say so on each call.
    /// </summary>
    public void setMyMoney(long amount, bool isConfirmed = false)
    {
        m_sprMyMoney.Alpha = amount > 0 ? 1 : 0;
        (m_txtMyMoney.Text, m_txtMyMoney.Color) = (amount > 0 ? $"{amount:N0}" : "", isConfirmed ? Confirmed : Pending);
    }

    public virtual void reset()
    {
        m_TotalChip.setChip(0);
        setMyMoney(0);
        Light.stopFlickBG();
    }

    /// <param name="above">Lies over all areas, so that a tall pile stands in front of its neighbours.</param>
    protected void AddChips(Node above, ChipStack.Layout layout, Vector2 at, Vector2 amountAt)
    {
        // The pile hangs below another node than the cell, so the cell's place is added to each
        // offset. That fits only while both parents share origin and scale.
        var middle = Node.LocalPosition;
        // Only a triple's pile is parted into columns once it outgrows one: past 10 chips on the
        // felt, past 5 on a page.
        m_TotalChip = new(above.AddNode("Chips", middle.X + at.X, middle.Y + at.Y), layout, Kind == AreaKind.Triple);
        // The tag follows the chip's width: 36 gives 70 by 22, and 62 gives 96 by 26.
        var (width, height) = (layout.Width + 34, layout.Width / 6 + 16);
        m_sprMyMoney = above.AddSprite("tag", middle.X + amountAt.X, middle.Y + amountAt.Y, width, height, Scene.Art);
        m_txtMyMoney = m_sprMyMoney.Node.AddLabel("", 0, 0, height - 4, TextStyle.Outlined, width - 8);
        m_sprMyMoney.Depth = m_txtMyMoney.Depth = 1;
        setMyMoney(0);
    }
}

/// <summary>An area of the felt, with everybody's chips and the badge of a raised pay.</summary>
public sealed class BetUnit : AreaUnit
{
    /// <summary>Of a cell on which nobody has bet.</summary>
    private static readonly Color Dim = Color.FromHex("#a4a4b0");

    private readonly AddBadge badge;

    /// <summary>
    /// Looks up the cell once and passes it on, since both the base and the placing of chips and
    /// badge need it.
    /// </summary>
    public BetUnit(Node parent, Node above, int index)
        : this(parent, above, index, Felt.CellOnFelt(index)) { }

    private BetUnit(Node parent, Node above, int index, Rect cell)
        : base(parent, index, cell, AreaPrint.AddToFelt)
    {
        // Measured from the middle of the cell, with y growing upwards, so bottom is negative.
        var (right, bottom) = (cell.Width / 2, -cell.Height / 2);
        var isBroad = Kind is AreaKind.Small or AreaKind.Big or AreaKind.AnyTriple;
        // The free spot beside each kind's print in AreaPrint.AddToFelt; move one and the other
        // has to follow. Doubles and triples take the last arm, which must stay behind the one for
        // broad cells.
        Vector2 chips = Kind switch
        {
            AreaKind.Total => new(right - 12, 8),
            AreaKind.Combination => new(15 - right, bottom + 12),
            AreaKind.Single => new(54, -8),
            _ when isBroad => new(right - 44, -20),
            _ => new(19 - right, bottom + 17),
        };
        // A broad cell has its amount under the pile, any other at the middle of its lower edge.
        AddChips(above, ChipStack.OnTable, chips, isBroad ? new(chips.X, bottom + 12) : new(0, bottom + 4));
        // in a narrow cell they are as small as the room beside its print
        var scale = Kind switch
        {
            AreaKind.Total => 0.5f,
            AreaKind.Combination => 0.6f,
            AreaKind.Double or AreaKind.Triple => 0.8f,
            _ => 1,
        };
        // Scales the pile alone: a chip 36 wide becomes 18 on a total, while the amount tag keeps
        // its size.
        m_TotalChip.Node.LocalScale = new(scale, scale, 1);
        // Unlike the chips, the badge is placed in the parent's coordinates, at the cell's upper
        // right corner.
        badge = AddBadge.Create(above, cell.MaxX - 14, cell.MaxY - 12);
        ShowChips(0);
    }

    /// <summary>A cell lights up with its first chip.</summary>
    public void ShowChips(long amount)
    {
        // The amount is the sum of the player's and the others' bets, as BetArea passes it.
        m_TotalChip.setChip(amount);
        Plate.Color = amount > 0 ? Color.White : Dim;
    }

    /// <summary>A win of the player's own flickers faster.</summary>
    public void ShowWin(bool isOwn) => Light.playFlickBG(isOwn ? "light2" : "light3", isOwn ? 0.3f : 0.1f);

    public void playFlickAdd(int add) => badge.Show(add);

    public override void reset()
    {
        base.reset();
        // The base has emptied the pile already; this also dims the plate again.
        ShowChips(0);
        badge.Node.Active = false;
    }

    private sealed class AddBadge : Component
    {
        private const int ColorFrames = 10;

        private Label m_txtAdd = null!;
        private int m_nPlayAddTime;

        public static AddBadge Create(Node parent, float x, float y)
        {
            var star = parent.AddSprite("add", x, y, atlas: Scene.Art);
            var text = star.Node.AddLabel("", 0, 0, 20, TextStyle.Outlined, 40);
            (star.Depth, text.Depth, star.Node.Active) = (2, 2, false);
            return star.Node.SpringingUp().Add<AddBadge>(badge => badge.m_txtAdd = text);
        }

        /// <summary>
        /// The count starts again at zero, so each new badge begins with yellow.
        /// </summary>
        public void Show(int add) => (m_txtAdd.Text, m_nPlayAddTime, Node.Active) = ($"+{add}", 0, true);

        /// <summary>
        /// Red switches every ten updates while green stays full: yellow for counts 1 to 9, green
        /// for 10 to 19, then yellow again.
        /// </summary>
        protected override void OnUpdate() => m_txtAdd.Color = new(1 - ++m_nPlayAddTime / ColorFrames % 2, 1, 0);
    }
}

/// <summary>An area on a page of the own-bet panel, with the player's chips alone.</summary>
public sealed class MyBetUnit : AreaUnit
{
    public MyBetUnit(Node parent, Node above, int index, Rect cell, Action onClick)
        : base(parent, index, cell, AreaPrint.AddToPage)
    {
        // A triple's cell gets its chips and amount close below the middle; the other kinds have
        // them further down, the amount 22 above the lower edge.
        var isLow = Kind == AreaKind.Triple;
        var (scale, y) = Kind switch
        {
            AreaKind.Triple => (1.25f, 22),
            AreaKind.Single => (1.25f, 44),
            AreaKind.Small or AreaKind.Big or AreaKind.AnyTriple => (1.5f, 40),
            _ => (1.4f, 44),
        };
        (Print.LocalScale, Print.LocalPosition) = (new(scale, scale, 1), new(Kind == AreaKind.Single ? 20 : 0, y, 0));
        AddChips(
            above,
            ChipStack.OnPage,
            new(0, isLow ? -12 : -76),
            isLow ? new(0, -34) : new(0, -cell.Height / 2 + 22)
        );
        Node.Add<DragScroll>();
        Touch
            .On(Node)
            .Click.Add(_ =>
            {
                // The flash follows whatever the callback decided, so it shows that the press
                // arrived and not that a chip was laid.
                onClick();
                Light.Flash(0.25f);
            });
    }
}
