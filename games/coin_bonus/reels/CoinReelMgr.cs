using Engine;
using Games.Kit;

namespace Games.CoinBonus;

/// <summary>What the reels of the game and those of its coin bonus have in common.</summary>
public abstract class CoinReelMgr : Component, IReelMgr
{
    /// <summary>Between the window and the cells that wait outside it.</summary>
    private const float HiddenGap = 30;

    private ReelInitData data = null!;

    /// <summary>The columns whose stop has sounded in this spin.</summary>
    private bool[] hasSounded = [];

    // set by the scene

    /// <summary>A reel of the game's own build.</summary>
    public Template m_goReel { get; set; } = null!;

    public CoinReelMgr Other { get; set; } = null!;

    protected Reel[] m_arrReel { get; private set; } = [];

    protected BoardShape Shape => data.Shape;

    /// <summary>The columns that bring new coins, from the left.</summary>
    protected List<int> CoinColumns { get; private set; } = [];

    protected EReelStopType m_eStopType { get; private set; }

    protected int MostSounds => data.g_iClickStopMaxCheckReel;

    public void Init(ReelInitData machine)
    {
        data = machine;
        hasSounded = new bool[Shape.Columns];
        m_arrReel = InitReel();
    }

    public void SetMgrActive(bool active) => Node.Active = active;

    public virtual IReelMgr ChangeModel() => Other;

    public void SetGameModel(EGameType type)
    {
        foreach (var reel in m_arrReel)
            reel.SetReelType(type);
    }

    public abstract void PlayReel(int column);

    public virtual void StopReel(int column) => hasSounded[column] = false;

    public virtual void SetStopType(EReelStopType type) => m_eStopType = type;

    public void DisEnableSloat(bool[] cells)
    {
        for (var cell = 0; cell < cells.Length; cell++)
            if (cells[cell])
                ReelOf(cell).DisableSloat(RowOf(cell));
    }

    public void EnableSloat(int cell) => ReelOf(cell).EnableSloat(RowOf(cell));

    public virtual void SetIcon(int[] board, IReadOnlyDictionary<int, string> coins)
    {
        for (var cell = 0; cell < board.Length; cell++)
            ReelOf(cell).SetIcons(RowOf(cell), board[cell], coins.GetValueOrDefault(cell, ""));
    }

    public void SetRandownCoinValue(string[] texts)
    {
        foreach (var reel in m_arrReel)
            reel.SetCoinRandomValue(texts);
    }

    public virtual void SetSlotTarget(int[] board, IReadOnlyDictionary<int, string> coins)
    {
        for (var cell = 0; cell < board.Length; cell++)
            ReelOf(cell).setTargets(RowOf(cell), board[cell], coins.GetValueOrDefault(cell, ""));
    }

    /// <summary>Draws until no line is to be seen that nobody pays.</summary>
    public void SetRandomIcon()
    {
        do foreach (var reel in m_arrReel)
            reel.SetAllRandomSloat();
        while (!data.IsBlank([.. Enumerable.Range(0, Shape.Columns * Shape.Rows).Select(IconAt)]));
    }

    public void OpenEnable()
    {
        foreach (var reel in m_arrReel)
            reel.EnableAllSloat();
    }

    protected abstract Reel[] InitReel();

    protected abstract Reel ReelOf(int cell);

    protected abstract int RowOf(int cell);

    /// <summary>A reel's symbols are in their places.</summary>
    protected abstract void CheckPlaySound(int column);

    protected Reel AddReel(Node parent, string name, float x, int column, int rows, EGameType type)
    {
        var reel = m_goReel.Create<Reel>(parent);
        (reel.Node.Name, reel.Node.LocalPosition) = (name, new(x, 0, 0));
        (reel.m_bNeedShowWild, reel.m_fOtherSlotWithShowSlotDistance) = (column > 0, HiddenGap);
        reel.SetReelType(type);
        reel.InitSlots(rows, Shape.CellHeight, CheckAllStop, () => CheckPlaySound(column));
        if (reel.Traits.CellName is { } cellName)
            foreach (var cell in reel.Node.Children)
                cell.Name = cellName + cell.SiblingIndex;
        return reel;
    }

    protected void SetCoinColumns(IEnumerable<int> newCoins) =>
        CoinColumns = [.. newCoins.Select(cell => cell % Shape.Columns).Distinct().Order()];

    protected int IconAt(int cell) => ReelOf(cell).GetIconType(RowOf(cell));

    /// <summary>Sounds once for each column.</summary>
    protected bool PlayStopSound(int column)
    {
        if (hasSounded[column])
            return false;
        hasSounded[column] = true;
        return PlaySoundOf(CoinColumns.IndexOf(column));
    }

    /// <param name="coin">How many columns have landed coins before; less than 0 for a column without one.</param>
    protected bool PlaySoundOf(int coin)
    {
        if (coin >= 0)
            data.g_dPlayStopCoinReelSound(coin);
        else
            data.g_dPlayStopNormalReelSound();
        return coin >= 0;
    }

    protected void CheckAllStop()
    {
        if (Array.TrueForAll(m_arrReel, reel => reel.IsStop))
            data.g_dOnAllStop();
    }
}
