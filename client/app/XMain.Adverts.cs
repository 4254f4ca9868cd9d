/// <summary>The box that offers an advert for a reward.</summary>
public sealed partial class XMain
{
    public Public.AdBox m_adBox { get; set; } = null!;

    public void showAdBox(string prizeText, Public.AdBox.ClickCallBack showAd, Public.AdBox.ClickCallBack close) =>
        m_adBox.openAdBox(prizeText, showAd, close);

    public void closeAdBox() => m_adBox.closeAdBox();
}
