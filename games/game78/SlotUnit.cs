/*
 * Draws one cell of the board: an animated symbol on the front of its TotemBlock, a multiplier
 * badge over it, and a bolt on a separate layer. ShowIcon decides what is seen, and later calls
 * animate it. A wild can be shown hidden, struck with StartFGWildThunderAnim and then revealed by
 * FGWildFadeOut. Some clips loop until another is played, so a cell has to be calmed with
 * SetIconStay after a win.
 */
using Engine;
using Games.Kit;
using static Game78.Icon;

namespace Game78;

/// <summary>A cell: a duck, an owl, or a wild with its badge, on the front of a block.</summary>
public sealed class SlotUnit
{
    /// <summary>From the flash until a struck wild shows what it is.</summary>
    public const int StrikeFrames = 18;

    private const string Unknown = "badge_unknown";

    /// <summary>
    /// Sets both scale and angle, so that it undoes the size and tilt in which an interrupted clip
    /// left the node.
    /// </summary>
    private static readonly Clip Still = new Clip().Scale((0, 1)).Angle((0, 0));
    private static readonly Clip Waiting = new Clip()
        .Looping()
        .Scale((0, 1), (0.15f, 1.2f), (0.5f, 1))
        .Angle((0, 0), (0.12f, 9), (0.36f, -9), (0.5f, 0));
    private static readonly Clip Popping = new Clip().Scale((0, 2.4f), (0.25f, 1, Ease.OutBack));
    private static readonly Clip Scoring = new Clip().Looping().Scale((0, 1), (0.2f, 1.35f), (0.6f, 1));
    private static readonly Clip Flicker = new Clip().Alpha(
        (0, 1),
        (0.06f, 0.3f),
        (0.1f, 1),
        (0.16f, 0.4f),
        (0.2f, 1),
        (0.4f, 0)
    );

    private readonly SymbolAnimation symbol;
    private readonly ClipPlayer pose;
    private readonly Sprite badge;
    private readonly ClipPlayer badgePose;
    private readonly Sprite bolt;

    public SlotUnit(SlotScene kit, int cell)
    {
        var place = kit.Shape.CellsByColumns[cell];
        // Cells run column by column, so the remainder is the row: cell 5 gives row 2.
        Block = TotemBlock.Create(kit.Symbols, place, cell % Round.Side, kit.Bundle);
        pose = Block.Front.Node.AddNode("Pose").Add<ClipPlayer>();
        symbol = SymbolAnimation.Create(pose.Node, kit.Art, kit.SymbolSize);
        badge = Block.Front.Node.AddSprite(Unknown, 58, 34, atlas: kit.Bundle);
        (badge.Depth, badgePose) = (1, badge.Node.Add<ClipPlayer>());
        // The bolt's foot is 20 below the cell's place and its height shrinks as the place rises,
        // so its top stays at 380. At a Y of 100 it reaches from 80 up to 380.
        bolt = kit.Front.AddSprite("bolt", place.X, place.Y - 20, 210, (int)(400 - place.Y), kit.Bundle);
        bolt.Node.AddLight("glow", 0, 20, 360, "#b0d8ff");
        (bolt.Pivot, bolt.Alpha, bolt.Material) = (Pivot.Bottom, 0, Material.Additive);
    }

    public TotemBlock Block { get; }

    public Icon Icon { get; private set; }

    public static string BadgeOf(Icon wild) => $"badge_{Round.GetIconMulti(wild)}";

    /// <param name="isHidden">A wild keeps its multiplier to itself until it is struck.</param>
    public void ShowIcon(Icon icon, bool isHidden = false)
    {
        // Holds the true icon even while it is hidden, because FGWildFadeOut redraws the cell from
        // it.
        Icon = icon;
        (symbol.Shown, badge.Node.Active) = (icon <= 貓頭鷹, Round.IsWild(icon));
        badge.SpriteName = isHidden ? Unknown : BadgeOf(icon);
        // The owl and the empty cell get the storm block as well, since only icons 0 to 5 have a
        // block of their own.
        Block.Front.SpriteName = icon < 閃電嘎嘎X1 ? $"block_{(int)icon}" : "block_storm";
        if (symbol.Shown)
            symbol.SetIcon((int)(isHidden && Round.IsWild(icon) ? 閃電嘎嘎X1 : icon), RankOf(icon));
    }

    /// <summary>The greater wilds belong to the free rounds, and celebrate only there.</summary>
    public void IconShowWin(bool isBase)
    {
        // X1 and X2 are not held back, so they celebrate in the base round too.
        if (isBase && Icon is >= 閃電嘎嘎X3 and <= 閃電嘎嘎X8)
            return;
        pose.Play(Still);
        badgePose.Play(Scoring);
        symbol.Win();
    }

    public void SetIconStay()
    {
        pose.Play(Still);
        badgePose.Play(Still);
        symbol.Rest();
    }

    public void ActiveFG_OwlExpect() => pose.Play(Waiting);

    /// <summary>The bolt that leaves a wild as it is, is a pale one.</summary>
    public void StartFGWildThunderAnim()
    {
        (bolt.Color, bolt.Flip) = (
            Icon == 閃電嘎嘎X1 ? Color.FromHex("#a0b4e0") : Color.White,
            Maths.RandomOf([Flip.None, Flip.Horizontal])
        );
        bolt.Node.GetOrAdd<ClipPlayer>().Play(Flicker);
        pose.Play(Waiting);
    }

    public void FGWildFadeOut()
    {
        ShowIcon(Icon);
        pose.Play(Still);
        badgePose.Play(Popping);
    }

    /// <summary>
    /// Relies on the order of Icon: 0 to 2 are high, 3 to 5 low, 6 to 10 wild.
    /// </summary>
    private static SymbolRank RankOf(Icon icon) =>
        icon switch
        {
            < 害羞嘎嘎 => SymbolRank.High,
            < 閃電嘎嘎X1 => SymbolRank.Low,
            < 貓頭鷹 => SymbolRank.Wild,
            _ => SymbolRank.Scatter,
        };
}
