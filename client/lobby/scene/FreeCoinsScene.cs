/*
 * Builds two boards in the same place, one with the time that is left and one for collecting, and
 * gives both to a MakeUpCoin. Neither is hidden here, so showing the right one is up to that
 * component. It is added before the boards are built, because the buttons are bound to its
 * methods.
 */
using Engine;
using Jux;

namespace Lobby;

/// <summary>The bag at the left end of the lower bar, from which free coins come every now and then.</summary>
internal static class FreeCoinsScene
{
    public static MakeUpCoin Build(Node edge)
    {
        var place = edge.AddNode("FreeCoins", 112, 0);
        return place.Add<MakeUpCoin>(coins =>
        {
            BuildWaiting(coins, place.AddNode("Waiting"));
            BuildReady(coins, place.AddNode("Ready"));
        });
    }

    private static void BuildWaiting(MakeUpCoin coins, Node board)
    {
        var bag = board.AddSprite("prize_bag", -62, 48, 76, 76);
        bag.Color = Color.FromHex("#b8a8d0");
        coins.nextPay = board.AddLabel("", 34, 66, 15, TextStyle.Gold, 120);
        var track = board.AddSprite("progress_back", 34, 44, 124, 24).Node;
        // The fill leaves a rim of 4 on each side of the 124 by 24 track. As a filled sprite it
        // keeps its width, and progress shows as the share that is drawn.
        coins.m_spTimeProgress = track.AddSprite("progress_green", 0, 0, 116, 16);
        (coins.m_spTimeProgress.Kind, coins.m_spTimeProgress.Fill) = (SpriteKind.Filled, FillKind.Horizontal);
        coins.m_lbTime = track.AddLabel("", 0, 1, 17, TextStyle.Outlined, 116);
        board.AddLabel("免費金幣", 34, 20, 16, TextStyle.Outlined);
        coins.m_goCountTimeBoard = board;
    }

    private static void BuildReady(MakeUpCoin coins, Node board)
    {
        board.AddRays(-62, 52, 140);
        var bag = board.AddSprite("prize_bag", -62, 52, 90, 90).Node;
        // Only the bag swings, 5 degrees each way and back again in 0.36 seconds; the rays belong
        // to the board and stay still.
        bag.Add<TweenRotation>(shake =>
        {
            (shake.From, shake.To, shake.Duration) = (new(0, 0, -5), new(0, 0, 5), 0.18f);
            shake.Style = TweenStyle.PingPong;
        });
        // The bag and the green button call the same method, so a collection can start from
        // either.
        bag.Add<Button>().Click.Add(coins.OnPressDirectCollect);
        coins.moneyToCollect = board.AddLabel("", 40, 70, 17, TextStyle.Gold, 130);
        board.AddButton("btn_green", "領取", 24, 34, 96, 44).Click.Add(coins.OnPressDirectCollect);
        // Handed over as a node of its own, so that it can be switched apart from the board. The
        // green button ends at 72 and this one begins at 73, which leaves no room to widen either.
        var advert = board.AddButton("square_blue", "", 94, 34, 42, 42);
        advert.Node.AddSprite("sign_play", 0, 1, 24, 24);
        advert.Click.Add(coins.OnPressWatchAd);
        (coins.watchAdBtn, coins.m_goTimeOutBoard) = (advert.Node, board);
    }
}
