/// <summary>How the shop's window looks for a while. The members of its lists are the names of the sprites.</summary>
public sealed class ShopStyleData
{
    public enum Title
    {
        specialtitle,
        buyI_tital00,
        buyI_tital01,
        buyI_tital02,
    }

    public enum Background
    {
        specialsale_bg,
        buy_bg,
    }

    public enum Bonus
    {
        specialsale_daily_gift,
        daily_gift,
    }

    public Title title { get; set; }

    public Background background { get; set; }

    public Bonus bonus { get; set; }

    public string startDateText { get; set; } = "";

    public string endDateText { get; set; } = "";

    public string TitleName => title.ToString();

    public string BackgroundName => background.ToString();

    public string BonusImageName => bonus.ToString();

    // a style whose dates make no sense is never shown

    public DateTime StartDate => DataRows.Date(startDateText, DateTime.MaxValue);

    public DateTime EndDate => DataRows.Date(endDateText, DateTime.MinValue);
}
