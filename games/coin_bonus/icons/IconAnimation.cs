using System.Numerics;
using Engine;
using Games.Kit;

namespace Games.CoinBonus;

/// <summary>
/// What moves over the reels: winning symbols, wilds that have joined into a tall one, and the coins of a bonus, which
/// are opened one by one. A game derives from it for what its own symbols can do.
/// </summary>
public class IconAnimation : Component
{
    private Label[] worths = [];
    private TallWild[] tallWilds = [];

    /// <summary>The wilds that stand together on the board, column by column.</summary>
    private int[][] stacks = [];
    private int[] m_iarrCoins = [];
    private bool m_bIsPlayingBonusAni;
    private int m_iIconTick;
    private int m_iCurrentOpenCoinIndex;

    /// <summary>A coin has been opened.</summary>
    public Action<int>? g_dOnBonusAniPlay { get; set; }

    /// <summary>All coins have been opened.</summary>
    public Action? g_dOnBonusAniAllPlay { get; set; }

    // set by the scene

    public SymbolLayer Layer { get; set; } = null!;

    /// <summary>Makes the tall wild of a column.</summary>
    public Template TallWildTemplate { get; set; } = null!;

    /// <summary>Frames from one coin to the next.</summary>
    public int m_iTickOpenCoin { get; set; } = 30;

    protected BoardShape Shape { get; private set; } = null!;

    protected IReadOnlyList<int[]> Stacks => stacks;

    /// <summary>The next coin need not wait for the one before.</summary>
    protected virtual bool CanOpenNextCoin => true;

    public virtual void init(BoardShape shape)
    {
        Shape = shape;
        Layer.Init(shape.Cells, GameData.Coin + 1);
        worths = Array.ConvertAll(Layer.Symbols, symbol => CoinWorth.Add(symbol.Node));
        tallWilds = new TallWild[shape.Columns];
        for (var column = 0; column < tallWilds.Length; column++)
        {
            tallWilds[column] = TallWildTemplate.Create<TallWild>(Node);
            tallWilds[column].Node.Active = false;
        }
    }

    /// <summary>Takes a round; nothing shows yet.</summary>
    public virtual void setAnimation(RoundData round)
    {
        for (var cell = 0; cell < worths.Length; cell++)
        {
            Layer.SetIcon(cell, round.g_iArrIcons[cell]);
            worths[cell].Text = round.g_dicCoinViewValue.GetValueOrDefault(cell, "");
        }
        stacks = round.g_iarrSpIconIndex;
    }

    public virtual void playAnimation(bool[] cells)
    {
        foreach (var stack in stacks)
            if (stack.Any(cell => cells[cell]))
                ShowTallWild(stack);
        for (var cell = 0; cell < cells.Length; cell++)
            if (cells[cell] && !stacks.Any(stack => stack.Contains(cell)))
                Layer.Win(cell);
    }

    /// <summary>The cells that an animation covers: those that win, and all of a stack of which one wins.</summary>
    public bool[] GetAniIcon(bool[] cells)
    {
        var covered = (bool[])cells.Clone();
        foreach (var stack in stacks.Where(stack => stack.Any(cell => cells[cell])))
        foreach (var cell in stack)
            covered[cell] = true;
        return covered;
    }

    public virtual void stopAnimation()
    {
        m_bIsPlayingBonusAni = false;
        Layer.Dim(false);
        foreach (var symbol in Layer.Symbols)
            symbol.Shown = false;
        foreach (var wild in tallWilds)
            wild.Node.Active = false;
    }

    /// <summary>The player sees once more what he has collected.</summary>
    public void ShowBonusFrame(int[] coins)
    {
        foreach (var coin in coins)
            Layer.Win(coin);
    }

    /// <summary>Starts to open the coins in their order.</summary>
    public void PlayBonusAnimation(int[] coins) =>
        (m_iarrCoins, m_iCurrentOpenCoinIndex, m_iIconTick, m_bIsPlayingBonusAni) = (coins, 0, 0, true);

    /// <summary>The panel has counted up what a coin was worth.</summary>
    public virtual void OnAddScoreEnd() { }

    protected override void OnUpdate()
    {
        if (!m_bIsPlayingBonusAni || !CanOpenNextCoin || ++m_iIconTick < m_iTickOpenCoin)
            return;
        m_iIconTick = 0;
        if (m_iCurrentOpenCoinIndex < m_iarrCoins.Length)
            OpenCoin(m_iarrCoins[m_iCurrentOpenCoinIndex++]);
        else
            g_dOnBonusAniAllPlay?.Invoke();
    }

    protected virtual void OpenCoin(int cell)
    {
        Layer.Win(cell);
        Layer.Scatter(cell, 8);
        g_dOnBonusAniPlay?.Invoke(cell);
    }

    protected Vector3 MiddleOf(int[] stack) => (Shape.Cells[stack[0]] + Shape.Cells[stack[^1]]) / 2;

    private void ShowTallWild(int[] stack)
    {
        var wild = tallWilds[stack[0] % Shape.Columns];
        wild.Node.LocalPosition = MiddleOf(stack);
        wild.Node.Active = true;
        wild.Rise(stack.Length * Shape.CellHeight);
    }
}
