/*
 * Shows the cups collected so far as pearls in a glass on a counter. The constructor builds the
 * stand, glass, pearls, size names, crown and two straws once; after that only sprites, scale,
 * text and visibility change. ShowCount fills the glass, ShowTier changes its size and lid, and
 * SetSideLine keeps the straws in step with the level.
 */
using Engine;
using Games.CupWheels;
using Games.Kit;

namespace Game237;

/// <summary>
/// A glass on the shop's counter that gets a pearl for every cup: medium, large, then giant with a crown. Two straws
/// beside the board take the colour of its lid.
/// </summary>
public sealed class Counter : CupCollector
{
    /// <summary>The same for all cups, so the nearest one lands first.</summary>
    private const float fSpeed = 15;
    private const int PearlsInRow = 4;
    private const int FreeGameLevel = 3;

    /// <summary>
    /// One entry per level, in rising order; level 1 reads entry 0. A further level needs an entry
    /// here as well as its own glass and straw sprites.
    /// </summary>
    private static readonly (string Name, float Scale)[] Sizes = [("中杯", 0.92f), ("大杯", 1.06f), ("特大杯", 1.2f)];

    private readonly Node stand;
    private readonly Sprite glass;
    private readonly Node crown;
    private readonly Sprite[] pearls;
    private readonly Node[] names;
    private readonly Label count;
    private readonly Sprite[] m_SparrSideLine;

    public Counter(SlotScene kit, string hint)
        : base(kit, hint, hintY: 440, hintBoard: "chalkboard")
    {
        foreach (var x in (int[])[-84, 84])
            m_Hint.m_goHint.AddSprite("cord", x, 84, atlas: kit.Bundle);
        m_Hint.m_goHint.Add<Lobby.TakenCorner>();
        Node.AddSprite("counter", 0, 54, atlas: kit.Bundle);
        count = Node.AddSprite("field", 0, 42, 170, 60, kit.Bundle).Node.AddLabel("", 0, 0, 34, TextStyle.Amount);
        stand = Node.AddNode("Stand", 0, 106);
        glass = stand.AddSprite("glass_1", 0, 130, atlas: kit.Bundle);
        // AddPearl hangs its sprites on the glass, so the glass must exist by now. The index order
        // is the order in which ShowCount fills them.
        pearls = [.. Enumerable.Range(0, TOTAL_CUP).Select(AddPearl)];
        names = Array.ConvertAll(Sizes, size => kit.AddWord(glass.Node, size.Name, 0, 46, 44, 130));
        crown = glass.Node.AddSprite("crown", -30, 110, 80, 80, kit.Bundle).Node;
        // Half the board's width plus 4, which puts a straw just outside either edge.
        var edge = kit.Shape.Size.X / 2 + 4;
        m_SparrSideLine = Array.ConvertAll(
            [-edge, edge],
            x => kit.Frame.Node.AddSprite("ng_bg2_tier1", x, 0, atlas: kit.Bundle)
        );

        Sprite AddPearl(int index)
        {
            // Fills rows of four from the bottom up. Each row is spaced a little wider than the
            // one below and shifted the other way, so the pearls look heaped: index 0 lies at
            // (-42, -108), index 5 in column 1 of row 1 at (-10.5, -85).
            var (column, row) = (index % PearlsInRow, index / PearlsInRow);
            var x = (column - 1.5f) * (26 + row) + (row % 2 == 0 ? -3 : 3);
            return glass.Node.AddSprite("pearl", x, -108 + row * 23, 30, 30, kit.Bundle);
        }
    }

    protected override Node Tier => glass.Node;

    /// <summary>
    /// The straws take the colour of level 3 whatever level the glass has, and keep it until
    /// ShowTier is called again.
    /// </summary>
    public override void EnterFreeGame()
    {
        base.EnterFreeGame();
        SetSideLine(FreeGameLevel);
    }

    protected override float SpeedFor(float distance) => fSpeed;

    /// <summary>
    /// Levels count from 1 to 3; any other value falls outside Sizes and throws. Only the name of
    /// the current level stays visible, and the crown appears at the highest one.
    /// </summary>
    protected override void ShowTier(int level)
    {
        glass.SpriteName = $"glass_{level}";
        stand.LocalScale = new(Sizes[level - 1].Scale, Sizes[level - 1].Scale, 1);
        crown.Active = level == Rules.Levels;
        for (var i = 0; i < names.Length; i++)
            names[i].Active = i == level - 1;
        SetSideLine(level);
    }

    /// <summary>
    /// The parameter hides the label of the same name, hence this.count. A count of 0 leaves only
    /// bubbles.
    /// </summary>
    protected override void ShowCount(int count)
    {
        this.count.Text = $"{count}/ {TOTAL_CUP}";
        for (var i = 0; i < pearls.Length; i++)
            // where a pearl is still to come, a bubble rises
            pearls[i].SpriteName = i < count ? "pearl" : "bubble";
    }

    private void SetSideLine(int level) =>
        Array.ForEach(m_SparrSideLine, straw => straw.SpriteName = $"ng_bg2_tier{level}");
}
