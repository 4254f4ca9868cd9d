using System.Numerics;
using Engine;
using Games.Kit;
using static Game61.Rules;

namespace Game61;

/// <summary>The board of one god: its five reels, and the symbols that celebrate over them. Cells count 0 to 19 here.</summary>
public sealed class CBarManager : Public.CBarManager
{
    /// <summary>From the middle of one board to that of the next.</summary>
    public const float Distance = 416;

    /// <summary>The picture of the wild in the free games, which doubles.</summary>
    private const int DoublingWild = 12;

    private const int FramesBetweenReels = 5;

    private SymbolLayer effects = null!;

    public static BoardShape Shape { get; } = new(Reels, Rows, 74, 70);

    public int Board { get; private set; }

    public enuGameType m_GameType { get; set; }

    /// <summary>The symbols drawn since a die has run by; its reels share it.</summary>
    public int m_iDiceCounter { get; set; }

    public WildBand Wilds { get; private set; } = null!;

    public bool IsRunning => m_listBarUnit.Exists(reel => reel.isRun());

    public static Vector2 MiddleOf(int board) => new((board - 1) * Distance, 0);

    /// <summary>The middle of a cell, 0 to 59, from that of the middle board.</summary>
    public static Vector2 PlaceOf(int cell) =>
        MiddleOf(cell / BoardCells)
        + new Vector2((cell % BoardCells / Rows - 2) * Shape.CellWidth, (1.5f - cell % Rows) * Shape.CellHeight);

    /// <param name="wilds">The layer of the tall and great wilds.</param>
    public static CBarManager Create(SlotScene kit, Node wilds, int number) =>
        kit
            .Reels.AddNode("Board")
            .Add<CBarManager>(board =>
            {
                (board.Board, board.m_atlas, board.Wilds) = (number, kit.Art, new(kit, wilds, number));
                board.m_listBarUnit = [.. Enumerable.Range(0, Reels).Select(reel => board.AddReel(kit, reel))];
                board.effects = kit.AddSymbols(RankOf, kit.Symbols.AddNode("Board", MiddleOf(number).X, 0));
                board.effects.Init(Shape.CellsByColumns, DoublingWild + 1);
            });

    public CBarUnit Reel(int reel) => (CBarUnit)m_listBarUnit[reel];

    public SlotUnit GetSlotUnit(int cell) => Reel(cell / Rows).UnitAt(cell % Rows);

    public int PictureOf(int icon) => icon == WILD_ICON && m_GameType == enuGameType.Free ? DoublingWild : icon;

    /// <param name="icons">Of all three boards.</param>
    public void AssignSlotIcon(int[] icons)
    {
        for (var cell = 0; cell < BoardCells; cell++)
            GetSlotUnit(cell).setIcon(PictureOf(icons[Board * BoardCells + cell]));
    }

    /// <summary>Reels that rest start to run.</summary>
    /// <param name="icons">Of all three boards.</param>
    public void SetTarget(int[] icons)
    {
        var pictures = icons.Skip(Board * BoardCells).Take(BoardCells).Select(PictureOf);
        foreach (var (reel, targets) in pictures.Chunk(Rows).Index())
            Reel(reel).setRun(targets);
    }

    public void SetStop(int iTick)
    {
        for (var reel = 0; reel < Reels; reel++)
            Reel(reel).m_iAutoStopTick = iTick + FramesBetweenReels * reel;
    }

    /// <summary>Lets the symbol of a cell celebrate, unless it does so already.</summary>
    public void PlayEffect(int cell, bool withFrame)
    {
        var (unit, effect) = (GetSlotUnit(cell), effects.Symbols[cell]);
        if (effect.Shown)
            return;
        effects.SetIcon(cell, unit.getIconIndex());
        effect.Shown = true;
        effect.Win();
        effect.Frame.Alpha = withFrame ? 1 : 0;
        effects.Scatter(cell, 2);
        unit.setEnable(false);
    }

    public void StopEffect(int cell)
    {
        if (!effects.Symbols[cell].Shown)
            return;
        effects.Symbols[cell].Shown = false;
        GetSlotUnit(cell).setEnable(true);
    }

    public void SetBlack(bool isDark) => effects.Dim(isDark);

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            DICE_ICON => SymbolRank.Scatter,
            >= WILD_ICON => SymbolRank.Wild,
            < 5 => SymbolRank.High,
            _ => SymbolRank.Low,
        };

    private CBarUnit AddReel(SlotScene kit, int number)
    {
        var top = PlaceOf(Board * BoardCells + number * Rows);
        return Node.AddNode("Reel", top.X, top.Y)
            .Add<CBarUnit>(reel =>
            {
                reel.Build(kit, Rows, Shape.CellHeight);
                (reel.m_fRunSpeed, reel.m_fSpeedUp) = (56 * CBarUnit.Pace, 10 * CBarUnit.Pace);
                (reel.m_fSlowDown, reel.m_fPowerDown) = (0.5f, 1.1f);
                reel.m_SlotMove = number == 0 ? Wilds : null;
            });
    }
}
