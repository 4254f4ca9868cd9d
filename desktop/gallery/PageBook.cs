/*
 * Enters the gallery and stress scenes and then the gallery's pages, each as a name with the
 * method that builds it. Further pages are added here in the same way.
 */
using Engine;

namespace Desktop;

/// <summary>The gallery's pages, in order. Whoever has something to show adds a line.</summary>
internal sealed class PageBook : LookPages
{
    public override void RegisterScenes()
    {
        Scenes.Register("gallery", Gallery.Build);
        Scenes.Register("stress", Stress.Build);
        // The build methods are handed over and not called, so registering creates no nodes. A
        // page's work falls due when its delegate is run with the node to fill. The order of these
        // calls is the order in which Gallery receives the pages, so a new line goes where its
        // page should come.
        Gallery.Page("Coins", CoinsPage.Build);
        Gallery.Page("Buttons", ButtonsPage.Build);
        Gallery.Page("Text", TextPage.Build);
        Gallery.Page("Light", LightPage.Build);
        Gallery.Page("List", ListPage.Build);
        Gallery.Page("Carousel", CarouselPage.Build);
        Gallery.Page("Sprites", SpritesPage.Build);
        Gallery.Page("Motion", MotionPage.Build);
        Gallery.Page("Ranking", RankingPage.Build);
        Gallery.Page("Reward", RewardPage.Build);
        Gallery.Page("Banners", BannersPage.Build);
        Gallery.Page("Lists", ListsPage.Build);
        Gallery.Page("Pagers", PagersPage.Build);
        Gallery.Page("Events", EventsPage.Build);
        Gallery.Page("Time", TimePage.Build);
        Gallery.Page("Reels", ReelsPage.Build);
        Gallery.Page("Score", ScorePage.Build);
        Gallery.Page("Numbers", NumbersPage.Build);
        Gallery.Page("Fireworks", FireworksPage.Build);
        Gallery.Page("Draw", DrawPage.Build);
        Gallery.Page("Windows", WindowsPage.Build);
        Gallery.Page("Shine", ShinePage.Build);
    }
}
