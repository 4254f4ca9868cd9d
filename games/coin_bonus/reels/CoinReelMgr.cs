using System.Collections;
using Engine;
using Games.Kit;

namespace Games.CoinBonus;

/// <summary>What the reels of the game and those of its coin bonus have in common. Cells count row by row.</summary>
public abstract class CoinReelMgr : Component
{
    /// <summary>After a press on stop, so many columns sound by themselves.</summary>
    protected const int MostSounds = 3;

    /// <summary>Between the window and the cells that wait outside it.</summary>
    private const float HiddenGap = 30;

    /// <summary>From the top, each with as many rows as the others.</summary>
    private readonly List<ReelMgr> parts = [];

    /// <summary>The columns whose stop has sounded in this spin.</summary>
    private bool[] hasSounded = [];

    // set by the scene

    public BoardShape Shape { get; set; } = null!;

    /// <summary>Builds a reel of the game, which is not in the scene yet.</summary>
    public Func<Reel> BuildReel { get; set; } = null!;

    /// <summary>A column has landed. Told how many with new coins have done so before, or -1 for one without.</summary>
    public Action<int> Sound { get; set; } = _ => { };

    public bool IsAtRest => parts.TrueForAll(part => part.IsAtRest);

    /// <summary>What stands on the reels.</summary>
    public int[] Icons => [.. Enumerable.Range(0, Shape.Cells.Length).Select(IconAt)];

    /// <summary>The columns that bring new coins, from the left.</summary>
    protected List<int> CoinColumns { get; private set; } = [];

    /// <summary>The player has pressed stop: reels that stop together don't all sound.</summary>
    protected bool IsHurried { get; private set; }

    private IEnumerable<Reel> Reels => parts.SelectMany(part => part.All<Reel>());

    private int CellsOfPart => Shape.Cells.Length / parts.Count;

    /// <summary>Once, before the first board.</summary>
    public abstract void Init();

    public void SetGameModel(EGameType type)
    {
        foreach (var reel in Reels)
            reel.SetReelType(type);
    }

    /// <summary>What the coins are worth that only run by.</summary>
    public void SetRandownCoinValue(string[] texts)
    {
        foreach (var reel in Reels)
            reel.SetCoinRandomValue(texts);
    }

    /// <summary>Any symbols, and no coins.</summary>
    public void SetRandomIcon()
    {
        foreach (var reel in Reels)
            reel.SetAllRandomSloat();
    }

    /// <summary>Shows a board at once.</summary>
    public void SetIcon(int[] board, IReadOnlyDictionary<int, string> coins)
    {
        foreach (var (part, icons, texts) in Split(board, coins))
            part.SetIcon(icons, texts);
    }

    /// <summary>The board on which the reels will stop.</summary>
    public void SetSlotTarget(int[] board, IReadOnlyDictionary<int, string> coins)
    {
        CoinColumns = [.. coins.Keys.Where(IsNew).Select(cell => cell % Shape.Columns).Distinct().Order()];
        foreach (var (part, icons, texts) in Split(board, coins))
            part.SetSloatTarget(icons, texts);
    }

    public virtual void StartAllReel() => parts.ForEach(part => part.StartAllReel());

    /// <summary>Tells each column at its frame to stop, and waits until all are at rest.</summary>
    public IEnumerator StopInTurn(int[] frames, bool isHurried)
    {
        (IsHurried, hasSounded) = (isHurried, new bool[Shape.Columns]);
        yield return Turns.At(frames, column => parts.ForEach(part => part.StopTargetReel(column)));
        yield return Wait.While(() => !IsAtRest);
    }

    /// <summary>Hides the marked cells; the others stay as they are.</summary>
    public void DisEnableSloat(bool[] cells)
    {
        foreach (var (part, marks) in parts.Zip(cells.Chunk(CellsOfPart)))
            part.SetSloatDisable(marks);
    }

    public void EnableSloat(int cell) => ReelOf(cell).EnableSloat(RowOf(cell));

    public void OpenEnable() => parts.ForEach(part => part.EnableAllSloat());

    /// <summary>The coin of this cell lands in the coming spin.</summary>
    protected virtual bool IsNew(int cell) => true;

    /// <summary>A reel's symbols are in their places.</summary>
    protected abstract void OnLanded(int column);

    protected void AddPart(Node layer, int rows, EGameType type)
    {
        var column = 0;
        var part = layer.Add<ReelMgr>(reels => reels.m_goReel = new(Build));
        part.ColumnLanded.Add(OnLanded);
        part.Init(new(Shape.Columns, rows, Shape.CellWidth, Shape.CellHeight) { ByRows = Shape.ByRows });
        parts.Add(part);

        Node Build()
        {
            var reel = BuildReel();
            (reel.m_bNeedShowWild, reel.m_fOtherSlotWithShowSlotDistance) = (column++ > 0, HiddenGap);
            reel.SetReelType(type);
            return reel.Node;
        }
    }

    protected Reel ReelOf(int cell) => (Reel)parts[cell / CellsOfPart][cell % Shape.Columns];

    protected int IconAt(int cell) => ReelOf(cell).GetIconType(RowOf(cell));

    protected bool HasLanded(int column) => parts.TrueForAll(part => part[column].IsReBound || part[column].IsStop);

    /// <summary>Sounds once for each column.</summary>
    /// <returns>It was heard as one with coins.</returns>
    protected bool PlayStopSound(int column)
    {
        if (hasSounded[column])
            return false;
        hasSounded[column] = true;
        Sound(CoinColumns.IndexOf(column));
        return CoinColumns.Contains(column);
    }

    private int RowOf(int cell) => cell % CellsOfPart / Shape.Columns;

    private IEnumerable<(ReelMgr Part, int[] Icons, string[] Texts)> Split(
        int[] board,
        IReadOnlyDictionary<int, string> coins
    )
    {
        var texts = Enumerable.Range(0, board.Length).Select(cell => coins.GetValueOrDefault(cell, ""));
        return parts.Zip(board.Chunk(CellsOfPart), texts.Chunk(CellsOfPart));
    }
}
