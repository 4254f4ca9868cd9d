/*
 * Keeps the downloaded tables in static state that the whole program shares. Each Init method
 * hands its text to a new reader, which replaces the former one, and the list properties read
 * through the current reader. Until the matching Init has run they answer with an empty list
 * instead of null.
 */
using Game79;
using Lobby.ScrollLogo;

namespace Utility;

/// <summary>The downloaded tables and catalogues.</summary>
public static partial class ZibUtility
{
    private static BannerDataReader? m_BannerDataReader;
    private static ScrollLogoDataReader? m_ScrollLogoDataReader;
    private static ScratchDataReader? m_ScratchDataReader;

    public static GameStreetData? GameStreetMgr { get; set; }

    /// <summary>The catalogue itself, which also holds the bet ladders.</summary>
    public static GameStreet? GameStreet
    {
        get;
        set
        {
            field = value;
            // Rebuilt with every assignment so that it follows the catalogue; assigning null
            // clears both.
            GameStreetMgr = value == null ? null : new(value.gameLogoDatas);
        }
    }

    public static ProductDataManager m_ProductDataManager { get; } = new();

    /// <summary>
    /// Before the table is loaded each call makes a new empty list, so anything added to that list
    /// is lost.
    /// </summary>
    public static List<BannerData> BannerDataList => m_BannerDataReader?.BannerDataList ?? [];

    public static List<BannerData> ActivityBannerDataList => m_BannerDataReader?.ActivityBannerList ?? [];

    public static List<ScrollLogoMgr.LogoData> listLogoData => m_ScrollLogoDataReader?.listLogoData ?? [];

    public static List<ScratchCardData> listScratchCardData => m_ScratchDataReader?.listScratchCardData ?? [];

    public static void InitBannerData(string _sAllText) => m_BannerDataReader = new(_sAllText);

    public static void InitScrollLogoData(string _sAllText) => m_ScrollLogoDataReader = new(_sAllText);

    public static void InitScratchCardData(string _sAllText) => m_ScratchDataReader = new(_sAllText);
}
