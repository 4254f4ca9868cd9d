/*
 * Checks the logos of the hall without a lobby: the light on a download bar, banners with dates
 * and the doubling of a short row of banners. The two handlers report through callbacks, which the
 * tests collect in a list and compare in order.
 */
using Engine;
using Lobby;
using Lobby.ScrollLogo;

namespace Tests.Client;

public sealed class LogoTests : TestStage
{
    /// <summary>
    /// The light is at its full 26 x 64 in the middle and small at both ends. At 0.025 it is
    /// halfway: 10 + 16 / 2 = 18, and 25 + 39 / 2 = 44.5, cut to 44.
    /// </summary>
    [Theory]
    [InlineData(0, 10, 25)]
    [InlineData(0.025f, 18, 44)]
    [InlineData(0.5f, 26, 64)]
    [InlineData(0.975f, 18, 44)]
    [InlineData(1, 10, 25)]
    public void The_light_of_a_download_grows_and_shrinks(float progress, int width, int height)
    {
        var bar = Root.AddSprite("bar");
        var logo = Root.AddNode("Logo")
            .Add<StanderdGameLogoItem>(item =>
            {
                (item.m_spLight, item.m_goDownloadLabel) = (Root.AddSprite("light"), Root.AddLabel(""));
                item.m_sdDownloadProgress = bar.Node.Add<Slider>(slider => slider.Foreground = bar);
            });
        logo.SetDownloadProgress(progress);
        Assert.Equal((width, height), (logo.m_spLight.Width, logo.m_spLight.Height));
        // Round takes halves to the even number, so 2.5 becomes 2% and 97.5 becomes 98%.
        Assert.Equal($"{MathF.Round(progress * 100)}%", logo.m_goDownloadLabel.Text);
    }

    [Fact]
    public void Dated_banners_are_shown_from_their_start_to_just_before_their_end()
    {
        var shown = new List<(int, bool)>();
        var dates = new RestrictDateHandler((index, isShown) => shown.Add((index, isShown)));
        // A banner open at both ends is never reported, so the list holds nothing for index 0.
        dates.registerRestrictDate(0, DateTime.MinValue, DateTime.MaxValue);
        dates.registerRestrictDate(1, new(2026, 1, 1), new(2026, 2, 1));
        foreach (var now in (DateTime[])[new(2025, 12, 31), new(2026, 1, 1), new(2026, 2, 1)])
            dates.updateLogoItem(now);
        Assert.Equal([(1, false), (1, true), (1, false)], shown);
    }

    [Fact]
    public void Two_banners_are_doubled_once_others_have_gone()
    {
        var log = new List<string>();
        var banners = new ScrollLogoHandler((first, second) => log.Add($"{first}{second}"), () => log.Add("off"));
        // A row that has two banners from the start is not doubled.
        banners.registerHandler(2);
        banners.checkExtraStatus();
        banners.registerHandler(4);
        // Four are shown at first. Hiding 0 and 2 leaves 1 and 3, which gives "13"; showing 0
        // makes three, "off"; hiding it gives "13" again, and hiding 3 leaves a single one, "off".
        // Showing 1, which is visible already, changes nothing.
        foreach (var (index, shown) in new[] { (0, false), (1, true), (2, false), (0, true), (0, false), (3, false) })
        {
            banners.setDataOnChangeLogoEnabled(index, shown);
            banners.checkExtraStatus();
        }
        Assert.Equal(["13", "off", "13", "off"], log);
    }
}
