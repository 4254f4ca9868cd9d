/*
 * Plays adverts through AdMediationMgr on a stage stepped by hand and records the callbacks in
 * told. Watch stands in for the main loop: each frame polls CheckState and then steps the stage,
 * so time passes only while a test calls it.
 */
using ADConnect;
using Engine;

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

    /// <summary>
    /// Fault is static and would otherwise fail the adverts of the next test.
    /// </summary>
    public void Dispose() => Advert.Fault = null;

    [Theory]
    [InlineData(AdMediationMgr.EAdType.DAILY_BONUS)]
    [InlineData(AdMediationMgr.EAdType.LOBBY_BACK)]
    public void A_watched_advert_is_rewarded_once(AdMediationMgr.EAdType type)
    {
        adverts.showAd(type, () => told.Add("reward"), () => told.Add("cancel"));
        Assert.True(XMain.instance!.loadingMgr.IsLoading);
        // The reward is due between 4.8 and 5.8 seconds, so the first stretch must end with
        // nothing told.
        Watch(seconds: 4.8f);
        Assert.Empty(told);
        Watch(seconds: 1);
        Assert.Equal(["reward"], told);
        Assert.False(XMain.instance.loadingMgr.IsLoading);
    }

    [Fact]
    public void Without_an_advert_the_feature_hears_of_a_cancel_once()
    {
        Advert.Fault = "no connection";
        adverts.showAd(AdMediationMgr.EAdType.IN_BOX, () => told.Add("reward"), () => told.Add("cancel"));
        Watch(seconds: 1);
        Assert.Equal(["cancel"], told);
        Assert.False(XMain.instance!.loadingMgr.IsLoading);
    }

    private void Watch(float seconds)
    {
        for (var frame = 0; frame < seconds * Time.Rate; frame++)
        {
            adverts.CheckState();
            Stage.Step();
        }
    }
}
