namespace Lobby.ScrollLogo;

public partial class ScrollLogoMgr
{
    /// <summary>What a tap on a logo opens.</summary>
    public enum ELogoType
    {
        Banner,
        Event,
        Game,
        Shop,
        Mission,
        Rank,
        CollectionBook,
    }

    /// <summary>One logo of the strip, shown from <paramref name="dtStart"/> to <paramref name="dtEnd"/>.</summary>
    public readonly record struct LogoData(
        ELogoType eLogoType,
        bool bHasClickEvent,
        BannerData.EOpportunity eOpportunity,
        int iGameNumber,
        string sSpriteName,
        DateTime dtStart,
        DateTime dtEnd,
        EActivity eActivityType
    );
}
