using ADConnect;

namespace Tests.Client;

public sealed class AdvertTests : TestStage, IDisposable
{
    private readonly List<string> told = [];
    private readonly AdMediationMgr adverts;

    public AdvertTests()
    {
        ShellScene.Start().loadingMgr.Reset();
        adverts = new AdMediationMgr();
    }

    public void Dispose() => Advert.Fault = null;

    [Theory]
    [InlineData(AdMediationMgr.EAdType.DAILY_BONUS)]
    [InlineData(AdMediationMgr.EAdType.LOBBY_BACK)]
    public void A_watched_advert_is_rewarded_once(AdMediationMgr.EAdType type)
    {
        adverts.showAd(type, () => told.Add("reward"), () => told.Add("cancel"), () => told.Add("watch"));
        Assert.True(XMain.instance!.loadingMgr.IsLoading);
        for (var i = 0; i < 10; i++)
            adverts.CheckState();
        Assert.Equal(["watch", "reward"], told);
        Assert.False(XMain.instance.loadingMgr.IsLoading);
    }

    [Fact]
    public void Without_an_advert_nobody_waits_and_nobody_is_rewarded()
    {
        Advert.Fault = "no connection";
        adverts.showAd(AdMediationMgr.EAdType.IN_BOX, () => told.Add("reward"), () => told.Add("cancel"), null);
        adverts.CheckState();
        Assert.Empty(told);
        Assert.False(XMain.instance!.loadingMgr.IsLoading);
    }
}
