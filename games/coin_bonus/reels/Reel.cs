using Engine;

namespace Games.CoinBonus;

/// <summary>
/// A reel on which wilds run by in packs, and coins with their worth. It is a column of the board, or in the coin bonus a
/// single cell.
/// </summary>
public sealed class Reel : Games.Kit.Reel
{
    private static readonly Color Worthless = Color.FromHex("#7a7090");

    private EGameType m_eType;
    private string[] m_sarrIcon11Value = [];

    /// <summary>A pack of wilds is passing.</summary>
    private bool m_bRandomWild;

    /// <summary>Symbols since the last pack, the screens until the next one, and the wilds that are left in it.</summary>
    private int m_iRandomTime;
    private int m_iWildTime = 1;
    private int m_iWildCount;

    // set by the scene

    public int m_iSlotIconTypeCount { get; set; }

    /// <summary>The first column shows no wild until one lands.</summary>
    public bool m_bNeedShowWild { get; set; } = true;

    public void SetReelType(EGameType type) => m_eType = type;

    /// <summary>Keeps the array itself, whose texts change with each spin.</summary>
    public void SetCoinRandomValue(string[] texts) => m_sarrIcon11Value = texts;

    /// <summary>Fills the visible cells with symbols that promise nothing: no coins, and none that would win free games.</summary>
    public void SetAllRandomSloat()
    {
        for (var row = 0; row < VisibleSlots; row++)
            SetIcons(row, Maths.RandomInt(0, GameData.JACKPOT_INDEX));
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
        return GetRandomIconType();
    }

    protected override string TextOfFiller(int icon) =>
        icon == GameData.Coin && m_sarrIcon11Value.Length > 0 ? Maths.RandomOf(m_sarrIcon11Value) : "";

    protected override int DepthAtRest(int icon, int row) => DepthOfFiller(icon);

    /// <summary>What the player hopes for greets him as it lands.</summary>
    protected override int DepthOfTarget(int icon, int row) =>
        icon is GameData.Wild or GameData.JACKPOT_INDEX or GameData.Coin ? row + 2 : 0;

    /// <summary>In the re-spins only coins count.</summary>
    protected override Color TintOf(int icon) =>
        m_eType == EGameType.Bonus && icon != GameData.Coin ? Worthless : Color.White;

    protected override int DepthOfFiller(int icon) => icon == GameData.Wild ? 1 : 0;

    private int GetRandomIconType()
    {
        int icon;
        if (m_bRandomWild && m_iWildCount > 0)
        {
            m_iWildCount--;
            return GameData.Wild;
        }
        if (m_bRandomWild)
            WaitForWilds();
        do icon = Maths.RandomInt(0, m_iSlotIconTypeCount);
        while (!MayPass(icon));
        return icon;
    }

    private void WaitForWilds() => (m_bRandomWild, m_iRandomTime, m_iWildTime) = (false, 0, Maths.RandomInt(1, 6));

    private bool MayPass(int icon) =>
        icon switch
        {
            GameData.Wild when !m_bNeedShowWild => false,
            GameData.Coin when m_eType == EGameType.FreeGame => false,
            // they can win nothing in the re-spins
            GameData.Wild or GameData.JACKPOT_INDEX when m_eType == EGameType.Bonus => false,
            _ => true,
        };

    private void CheckNextNeedWildCount()
    {
        if (!m_bNeedShowWild || m_eType == EGameType.Bonus)
            return;
        m_iRandomTime++;
        if (!m_bRandomWild && m_iRandomTime / VisibleSlots == m_iWildTime)
            (m_bRandomWild, m_iWildCount) = (true, Maths.RandomInt(1, 11));
    }
}
