using Engine;

namespace Games.CoinBonus;

/// <summary>
/// A reel on which wilds run by in packs, and coins with their worth. It is a column of the board, or in the coin bonus a
/// single cell.
/// </summary>
public sealed class Reel : Games.Kit.Reel
{
    private const int WildDepth = 1;
    private const int TopDepth = 20;
    private const int RandomTimeMax = 5;
    private const int RandomWildShowMax = 10;

    /// <summary>In the re-spins only coins count: all else is a shadow.</summary>
    private static readonly Color Worthless = Color.FromHex("#8088b022");

    private EGameType m_eType;
    private string[] m_sarrIcon11Value = [];

    /// <summary>A pack of wilds is passing.</summary>
    private bool m_bRandomWild;

    /// <summary>Symbols since the last pack, the screens until the next one, and the wilds that are left in it.</summary>
    private int m_iRandomTime;
    private int m_iWildTime = RandomTimeMax;
    private int m_iWildCount;

    // set by the scene

    public int m_iSlotIconTypeCount { get; set; }

    public ReelTraits Traits { get; set; } = new();

    /// <summary>The symbol that shows a coin with this text.</summary>
    public Func<string, int> LookOfCoin { get; set; } = _ => GameData.Coin;

    /// <summary>The first column shows no wild until one lands.</summary>
    public bool m_bNeedShowWild { get; set; } = true;

    protected override bool SpreadsInRebound => Traits.SpreadsInRebound;

    public void SetReelType(EGameType type) => m_eType = type;

    /// <summary>Keeps the array itself, whose texts change with each spin.</summary>
    public void SetCoinRandomValue(string[] texts) => m_sarrIcon11Value = texts;

    /// <summary>Fills the visible cells with any symbols, drawn as in free games.</summary>
    public void SetAllRandomSloat()
    {
        for (var row = 0; row < VisibleSlots; row++)
            SetIcons(row, GetRandomIconType(EGameType.FreeGame));
        EnableAllSloat();
    }

    public override void StartSlots()
    {
        base.StartSlots();
        WaitForWilds();
    }

    protected override int DrawFiller()
    {
        CheckNextNeedWildCount();
        return GetRandomIconType(m_eType);
    }

    protected override string TextOfFiller(int icon) =>
        icon == GameData.Coin && m_sarrIcon11Value.Length > 0 ? Maths.RandomOf(m_sarrIcon11Value) : "";

    protected override int IconOfTarget(int icon)
    {
        if (icon != GameData.JACKPOT_INDEX || m_eType != EGameType.Bonus || Traits.JackpotLandsInBonus)
            return icon;
        while (icon is GameData.JACKPOT_INDEX or GameData.Wild or GameData.Coin)
            icon = DrawIcon();
        Log.Info($"change icon to {icon}");
        return icon;
    }

    protected override int DepthAtRest(int icon, int row) =>
        DepthOf(icon) + (Traits.RaisesUpperRows ? VisibleSlots + 1 - row : 0);

    protected override int DepthOfTarget(int icon, int row) =>
        DepthOf(icon) + (icon == GameData.Wild && Traits.RaisesWildTargets ? row + 1 : 0);

    protected override int DepthOfFiller(int icon) => Traits.FillerDepth ?? DepthOf(icon);

    protected override int DepthOfText(int iconDepth) => Traits.NumberFollowsIcon ? iconDepth + 1 : TopDepth;

    protected override bool Greets(int icon, int row) =>
        icon == GameData.Coin || (m_eType != EGameType.Bonus && icon is GameData.Wild or GameData.JACKPOT_INDEX);

    protected override int LookOf(int icon, string text) => icon == GameData.Coin ? LookOfCoin(text) : icon;

    protected override Color TintOf(int icon) =>
        m_eType == EGameType.Bonus && icon != GameData.Coin ? Worthless : Color.White;

    private int DepthOf(int icon) =>
        icon switch
        {
            GameData.Wild => WildDepth,
            GameData.JACKPOT_INDEX => Traits.JackpotDepth,
            _ => 0,
        };

    private int DrawIcon() => Maths.RandomInt(0, m_iSlotIconTypeCount);

    private int GetRandomIconType(EGameType mode)
    {
        var icon = DrawIcon();
        if (m_bRandomWild && m_iWildCount-- > 0)
            icon = GameData.Wild;
        else if (m_bRandomWild)
            WaitForWilds();
        while (IsExcluded(icon, mode))
            icon = DrawIcon();
        while (icon == GameData.Wild && !m_bNeedShowWild)
            icon = DrawIcon();
        return icon;
    }

    private bool IsExcluded(int icon, EGameType mode) =>
        (mode, icon) switch
        {
            (EGameType.FreeGame, GameData.Coin) or (EGameType.Bonus, GameData.Wild) => true,
            (EGameType.Bonus, GameData.JACKPOT_INDEX) => !Traits.JackpotPassesInBonus,
            _ => false,
        };

    private void WaitForWilds() =>
        (m_bRandomWild, m_iRandomTime, m_iWildTime) = (false, 0, Maths.RandomInt(1, RandomTimeMax + 1));

    private void CheckNextNeedWildCount()
    {
        if (!m_bNeedShowWild || m_eType == EGameType.Bonus)
            return;
        m_iRandomTime++;
        if (!m_bRandomWild && m_iRandomTime / VisibleSlots == m_iWildTime)
            (m_bRandomWild, m_iWildCount) = (true, Maths.RandomInt(1, RandomWildShowMax + 1));
    }
}
