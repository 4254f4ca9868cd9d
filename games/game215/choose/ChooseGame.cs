/*
 * Runs the bonus in which coins are turned until three of a kind are found. Enter resets dishes
 * and coins and brings the plate into view, Play draws the sequence and waits for it to be used
 * up, and Hide brings the board back. Clicks and auto play both go through Turn, which takes the
 * next kind from the shared queue, turns the coin and sends a copy to its dish. The outcome is
 * therefore fixed before the first click, whichever coins are chosen.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using Public;

namespace Game215;

/// <summary>
/// Coins on a great plate: the player turns them until he has three of a kind. The server has chosen the kind; the rest are
/// drawn here. In auto play the coins turn by themselves after a while.
/// </summary>
public sealed class ChooseGame : Component
{
    private const int targetSameCoinCount = 3;
    /// <summary>
    /// With the one in the middle, nine coins lie on the plate. The drawn queue must not be longer
    /// than that.
    /// </summary>
    private const int CoinsInRing = 8;
    private const int countDownSeconds = 10;
    private const float betweenAutoClickCoinTime = 0.15f;
    private const float delayToEndGameTime = 1.4f;

    private SlotScene kit = null!;
    private SoundHolder sounds = null!;
    private CoinItem[] coinItems = [];
    private ChooseGameResultBoard[] resultBoards = [];
    private Label title = null!;
    private Label countDown = null!;
    /// <summary>
    /// Kinds still to turn up, in order. Empty before Play and after the last turn, when clicks do
    /// nothing.
    /// </summary>
    private Queue<CoinType> results = [];
    /// <summary>
    /// Coins that have reached their dish. It lags behind the queue by those still turning or
    /// flying.
    /// </summary>
    private int collected;
    private bool isTouched;

    public static ChooseGame Create(SlotScene kit, SoundHolder sounds)
    {
        // over the panel, whose swipe area would take the clicks, and under the notices
        var layer = SlotScene.AddLayer(kit.Root, "ChooseGame", SlotPanelScene.Depth + 1);
        return layer.Add<ChooseGame>(game =>
        {
            (game.kit, game.sounds) = (kit, sounds);
            var plate = layer.AddSprite("plate", -170, -4, atlas: kit.Bundle).Node;
            plate.AddGlints(0, 0, 520, 340);
            var ring = new Ellipse(176, 104);
            game.coinItems =
            [
                .. Enumerable.Range(0, CoinsInRing).Select(i => Add(ring.At((float)i / CoinsInRing))),
                Add(Vector2.Zero),
            ];
            // Turn finds a dish by the number of its type, so this order has to match CoinType.
            game.resultBoards =
            [
                .. Enum.GetValues<CoinType>()
                    .Select(type => ChooseGameResultBoard.Create(kit, layer, type, new(372, 190 - 152 * (int)type))),
            ];
            game.title = SlotScene.AddRibbon(layer, -170, 244, 480).Node.AddLabel("", 0, 1, 28, TextStyle.Title, 420);
            game.countDown = layer.AddLabel("", 100, 200, 44, TextStyle.Amount);
            layer.Add<Lobby.TakenCorner>();
            layer.Active = false;

            CoinItem Add(Vector2 place)
            {
                var coin = CoinItem.Create(plate, kit.Bundle, place);
                coin.Clicked.Add(game.OnClickCoin);
                return coin;
            }
        });
    }

    /// <summary>The coins that will turn up: the third of the winning kind is the last.</summary>
    public static Queue<CoinType> CreateResultCoinQueue(CoinType winning)
    {
        // The pool holds three of the winning kind and two of each other, so no other kind can be
        // completed. With kinds A and B and A winning, it is A A A B B, and B A A B A is a
        // possible draw. Four kinds would make nine, just as many as the coins.
        List<CoinType> pool = [winning];
        foreach (var type in Enum.GetValues<CoinType>())
            pool.AddRange([type, type]);
        var drawn = new Queue<CoinType>();
        while (drawn.Count(type => type == winning) < targetSameCoinCount)
        {
            var next = Maths.RandomInt(0, pool.Count);
            drawn.Enqueue(pool[next]);
            pool.RemoveAt(next);
        }
        return drawn;
    }

    /// <summary>Ends when the plate has come into view.</summary>
    public IEnumerator Enter(bool isInFreeGame)
    {
        // The method is no iterator, so the resets happen at the call, before the change of worlds
        // begins. Only the showing waits for the callback.
        sounds.PlaySound("bonus_intro");
        (collected, isTouched) = (0, false);
        countDown.Text = "";
        title.Text = "選出三枚相同的金幣";
        foreach (var board in resultBoards)
            board.Reset(isInFreeGame);
        foreach (var coin in coinItems)
            coin.Reset();
        return kit.Worlds.GoTo("choose", () => SetShown(true));
    }

    /// <summary>Ends when three of a kind have been found and admired.</summary>
    public IEnumerator Play(CoinType winning)
    {
        results = CreateResultCoinQueue(winning);
        // Kept now because the queue shrinks with each turn. Waiting for the collected count
        // rather than an empty queue lets the last coin land before the result is shown.
        var total = results.Count;
        if (GameControlPanel.IsAutoPlay)
            Run(PickAfterCountDown());
        yield return Wait.While(() => collected < total);
        foreach (var board in resultBoards.Where(board => board.IsFull))
            board.ShowResult();
        sounds.PlaySound("bonus_end");
        yield return Wait.Seconds(delayToEndGameTime);
    }

    public void Hide() => SetShown(false);

    /// <summary>
    /// The reels and the ground give way to the plate, and return when it goes.
    /// </summary>
    private void SetShown(bool isShown)
    {
        Node.Active = isShown;
        kit.ShowBoard(!isShown);
        kit.Ground.Active = !isShown;
    }

    private void OnClickCoin(CoinItem coin)
    {
        if (results.Count == 0)
            return;
        isTouched = true;
        countDown.Text = "";
        Run(Turn(coin));
    }

    private IEnumerator Turn(CoinItem coin)
    {
        // The kind belongs to the turn, not to the coin. Once the last is taken, the coins still
        // face down are locked.
        var type = results.Dequeue();
        if (results.Count == 0)
            foreach (var other in coinItems)
                other.IsClickable = false;
        sounds.PlaySound("pick");
        yield return coin.TurnToFront(type);
        sounds.PlaySound("collect");
        yield return resultBoards[(int)type].Collect(coin.Node.Position);
        collected++;
    }

    /// <summary>A touch calls it off for good.</summary>
    private IEnumerator PickAfterCountDown()
    {
        for (var left = countDownSeconds; left > 0; left--)
        {
            countDown.Text = $"{left}";
            yield return Wait.Seconds(1);
            // Looked at once a second, after the wait, so a touch in the last second still counts.
            if (isTouched)
                yield break;
        }
        countDown.Text = "";
        title.Text = "自動選金幣";
        // Nobody has touched a coin if we get here, so all lie face down and a shuffled order
        // visits each at most once.
        CoinItem[] order = [.. coinItems.OrderBy(_ => Maths.RandomInt(0, int.MaxValue))];
        foreach (var coin in coinItems)
            coin.IsClickable = false;
        // Turns overlap: the next starts after 0.15 seconds while a flip takes 0.4. The loop ends
        // because each Turn takes one kind from the queue.
        for (var next = 0; results.Count > 0; next++)
        {
            Run(Turn(order[next]));
            yield return Wait.Seconds(betweenAutoClickCoinTime);
        }
    }
}
