using System.Numerics;
using Engine;
using Games.Kit;

namespace Games.CoinBonus;

/// <summary>
/// What moves over the reels: winning symbols in their frames, and wilds that have joined into a tall one. A game derives
/// from it for what its own symbols and coins can do.
/// </summary>
public abstract partial class IconAnimation : Component
{
    private const string WinFrame = "win_frame";
    private const string CoinFrame = "coin_frame";

    private static readonly Clip Pulse = new Clip()
        .Looping()
        .Scale((0, 1), (0.25f, 1.05f, Ease.InOutSine), (0.5f, 1, Ease.InOutSine));

    private Sprite[] m_spArrFrameSprites = [];
    private TallWild[] tallWilds = [];

    /// <summary>Frames since the symbols began to celebrate.</summary>
    private int m_iIconTick;

    /// <summary>A jackpot symbol has had its show: the reel may show that cell again.</summary>
    public Action<int>? g_dOnPlayOnceAniEnd { get; set; }

    /// <summary>Tall wilds have not had their entrance yet; the next win sounds with them.</summary>
    public bool m_bNeedChangeAlpha { get; private set; }

    // set by the scene

    public SymbolLayer Layer { get; set; } = null!;

    /// <summary>The game's bundle.</summary>
    public string Art { get; set; } = "";

    /// <summary>Makes the tall wild of a column.</summary>
    public Template TallWildTemplate { get; set; } = null!;

    /// <summary>The jackpot symbol celebrates once: so many pictures, each for so many frames.</summary>
    public int m_iIconSpriteSequenceCount { get; set; } = 16;

    public int m_iTicksPerIconSprite { get; set; } = 2;

    protected BoardShape Shape { get; private set; } = null!;

    /// <summary>The wilds that stand together on the board, column by column.</summary>
    protected int[][] Stacks { get; private set; } = [];

    protected bool m_bIsPlaying { get; private set; }

    /// <summary>They take a second to appear.</summary>
    protected virtual bool TallWildsFadeIn => true;

    protected virtual int NormalIconDepth => 3;

    public virtual void init(BoardShape shape)
    {
        Shape = shape;
        Layer.Init(shape.Cells, GameData.Coin + 1);
        m_spArrFrameSprites = Array.ConvertAll(shape.Cells, AddFrame);
        tallWilds = [.. Enumerable.Range(0, shape.Columns).Select(_ => AddTallWild())];
        Coins = Array.ConvertAll(shape.Cells, AddCoin);
    }

    /// <summary>Takes a round; nothing shows yet.</summary>
    public virtual void setAnimation(RoundData round)
    {
        for (var cell = 0; cell < Layer.Symbols.Length; cell++)
        {
            Layer.SetIcon(cell, round.g_iArrIcons[cell]);
            SetDepth(Layer.Symbols[cell].Node, DepthOf(round.g_iArrIcons[cell]));
        }
        SetCoins(round);
        Stacks = round.g_iarrSpIconIndex;
        m_bNeedChangeAlpha = Stacks.Length > 0 || (TallWildsFadeIn && m_bNeedChangeAlpha);
        foreach (var stack in Stacks)
            TallWildOf(stack).Alpha = TallWildsFadeIn ? 0 : 1;
    }

    /// <summary>The marked cells celebrate; one of a stack does it for all of them.</summary>
    public virtual void playAnimation(bool[] cells)
    {
        (m_bIsPlaying, m_iIconTick) = (true, 0);
        foreach (var stack in StacksAmong(cells))
            ShowTallWild(stack);
        for (var cell = 0; cell < cells.Length; cell++)
        {
            if (!cells[cell])
                continue;
            ShowFrame(cell, WinFrame);
            if (!Stacks.Any(stack => stack.Contains(cell)))
                Layer.Win(cell, withFrame: false);
        }
    }

    /// <summary>The cells that an animation covers: those that win, and all of a stack of which one wins.</summary>
    public bool[] GetAniIcon(bool[] cells)
    {
        var covered = (bool[])cells.Clone();
        foreach (var cell in StacksAmong(cells).SelectMany(stack => stack))
            covered[cell] = true;
        return covered;
    }

    public virtual void stopAnimation()
    {
        m_bIsPlaying = false;
        Layer.Dim(false);
        foreach (var symbol in Layer.Symbols)
            symbol.Shown = false;
        foreach (var shown in (Component[])[.. m_spArrFrameSprites, .. tallWilds, .. Coins])
            shown.Node.Active = false;
    }

    protected override void OnUpdate()
    {
        if (!m_bIsPlaying)
            return;
        if (++m_iIconTick == m_iIconSpriteSequenceCount * m_iTicksPerIconSprite)
            EndJackpotSymbols();
        if (TallWildsFadeIn && m_bNeedChangeAlpha)
            ChangeAlpha();
    }

    protected virtual int DepthOf(int icon) => icon == GameData.Wild ? NormalIconDepth + 1 : NormalIconDepth;

    protected IEnumerable<int[]> StacksAmong(bool[] cells) => Stacks.Where(stack => stack.Any(cell => cells[cell]));

    protected Vector3 MiddleOf(int[] stack) => (Shape.Cells[stack[0]] + Shape.Cells[stack[^1]]) / 2;

    private static void SetDepth(Node node, int depth)
    {
        foreach (var widget in node.GetBelow<Widget>(inactiveToo: true))
            widget.Depth = depth;
    }

    private Sprite AddFrame(Vector3 place)
    {
        var frame = Node.AddSprite(WinFrame, place.X, place.Y, (int)Shape.CellWidth, (int)Shape.CellHeight + 8, Art);
        (frame.Depth, frame.Node.Active) = (NormalIconDepth - 1, false);
        frame.Node.Add<ClipPlayer>(player => (player.Clip, player.PlayWhenEnabled) = (Pulse, true));
        return frame;
    }

    private TallWild AddTallWild()
    {
        var wild = TallWildTemplate.Create<TallWild>(Node);
        SetDepth(wild.Node, NormalIconDepth);
        wild.Node.Active = false;
        return wild;
    }

    private TallWild TallWildOf(int[] stack) => tallWilds[stack[0] % Shape.Columns];

    private void ShowFrame(int cell, string sprite) =>
        (m_spArrFrameSprites[cell].SpriteName, m_spArrFrameSprites[cell].Node.Active) = (sprite, true);

    private void ShowTallWild(int[] stack)
    {
        var wild = TallWildOf(stack);
        (wild.Node.LocalPosition, wild.Node.Active) = (MiddleOf(stack), true);
        wild.Rise(stack.Length * Shape.CellHeight);
    }

    private void EndJackpotSymbols()
    {
        for (var cell = 0; cell < Layer.Symbols.Length; cell++)
        {
            if (Layer.Symbols[cell] is not { Shown: true, Icon: GameData.JACKPOT_INDEX } symbol)
                continue;
            symbol.Shown = m_spArrFrameSprites[cell].Node.Active = false;
            g_dOnPlayOnceAniEnd?.Invoke(cell);
        }
        // where they were the only winners, nothing is left to stand out
        if (!Array.Exists(m_spArrFrameSprites, frame => frame.Node.Active))
            Layer.Dim(false);
    }

    private void ChangeAlpha()
    {
        m_bNeedChangeAlpha = false;
        foreach (var stack in Stacks)
        {
            var wild = TallWildOf(stack);
            m_bNeedChangeAlpha |= wild.Alpha < 1;
            wild.Alpha = MathF.Min(1, wild.Alpha + Time.Delta);
        }
    }
}
