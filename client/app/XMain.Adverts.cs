/// <summary>The box that offers an advert for a reward.</summary>
public sealed partial class XMain
{
    public void showAdBox(string prizeText, Action showAd, Action close) { }

    public void closeAdBox() { }
}
