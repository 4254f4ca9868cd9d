/*
 * Builds the table of gifts with its three boards and runs the opening of gifts. Build leaves the
 * page hidden; ShowCanCollectGift or ShowCanNotCollectGift fills and reveals it. A click goes
 * through Ask, which lets out one request at a time, until StartOpenGiftAnimation or a new Show
 * frees the page for the next. Opening animations may overlap, and the last of them brings up the
 * board for collecting.
 */
using System.Collections;
using Engine;

namespace Lobby.GiftSets;

/// <summary>The eight gifts of a set, of which the player opens as many as he may.</summary>
public sealed class GiftPage : Component
{
    private const float delayShowCollectSecond = 0.5f;

    /// <summary>On a board that greets or pays the player.</summary>
    private const float FigureHeight = 204;

    private GiftSkin skin = null!;
    private EventSounds sounds = null!;
    private GiftItem[] giftItems = [];
    private Node hasGiftHint = null!;
    private Node noGiftHint = null!;
    private Node getPrizeBoard = null!;
    private Label giftCountLabel = null!;
    private Label hintCountLabel = null!;
    private Amount[] prizeLabel = [];
    private Button collectButton = null!;
    /// <summary>
    /// Falls when StartOpenGiftAnimation is called, not when the animation ends.
    /// </summary>
    private int canOpenGiftCount;
    private int openingGiftCount;

    /// <summary>A request is under way.</summary>
    private bool isAsking;

    public static GiftPage Build(Node parent, GiftSkin skin, Action<int> onOpen, Action onCollect, Action onGoSpin)
    {
        var node = parent.AddNode("Gifts");
        node.Active = false;
        var page = node.Add<GiftPage>();
        (page.skin, page.sounds) = (skin, new(skin.PageArt));
        // The gift is looked up at the click, because giftItems is still empty when this lambda is
        // made.
        page.BuildTable(index => page.Ask(page.giftItems[index].giftButton, () => onOpen(index)));
        // Must follow BuildTable, since BuildBoards extends the prizeLabel array that BuildTable
        // creates.
        page.BuildBoards(() => page.Ask(page.collectButton, onCollect), onGoSpin);
        return page;
    }

    /// <param name="giftList">The prizes of those that are open.</param>
    public void ShowCanCollectGift(int?[] giftList, int count)
    {
        Show(giftList, count);
        (hasGiftHint.Active, getPrizeBoard.Active, noGiftHint.Active) = (count > 0, count == 0, false);
    }

    public void ShowCanNotCollectGift()
    {
        Show(new int?[GiftMessages.giftCount], 0);
        (hasGiftHint.Active, getPrizeBoard.Active, noGiftHint.Active) = (false, false, true);
    }

    public void StartOpenGiftAnimation(int index, int prize)
    {
        (isAsking, openingGiftCount) = (false, openingGiftCount + 1);
        SetCanOpenGiftCount(canOpenGiftCount - 1);
        sounds.playSound("open");
        Run(Open(giftItems[index], prize));
    }

    private void Ask(Button button, Action request)
    {
        if (isAsking || !button.Interactable)
            return;
        (isAsking, button.Interactable) = (true, false);
        request();
    }

    private void Show(int?[] giftList, int count)
    {
        (Node.Active, isAsking, openingGiftCount, collectButton.Interactable) = (true, false, 0, true);
        foreach (var (item, prize) in giftItems.Zip(giftList))
            item.Show(prize);
        // Must come after the loop: item.Show makes closed gifts clickable, and a count of 0 then
        // disables them all.
        SetCanOpenGiftCount(count);
        // Sum skips the nulls of closed gifts, so a set with none open gives 0.
        SetHasWinPrize(giftList.Sum() ?? 0);
    }

    private IEnumerator Open(GiftItem gift, int prize)
    {
        yield return gift.OpenWithAnimation(prize);
        // Added only after the animation, so the total does not give the prize away early.
        SetHasWinPrize(prizeLabel[0].Value + prize);
        // With 2 to open and both under way, the first to end leaves openingGiftCount at 1 and
        // stops here; the second finds both counts at 0 and goes on. If the first ends before the
        // second gift is granted, canOpenGiftCount is still 1 and stops it.
        if (--openingGiftCount > 0 || canOpenGiftCount > 0)
            yield break;
        yield return Wait.Seconds(delayShowCollectSecond);
        getPrizeBoard.Active = true;
        if (skin.IsEaster)
            sounds.playSound("congratulation");
    }

    /// <summary>
    /// At 0 it disables every gift, but a higher count enables none; only GiftItem.Show does that.
    /// </summary>
    private void SetCanOpenGiftCount(int count)
    {
        (canOpenGiftCount, giftCountLabel.Text) = (count, $"還可以{skin.Open} {count} 個");
        hintCountLabel.Text = $"挑選 {count} 個{skin.Gift}！";
        if (count <= 0)
            Array.ForEach(giftItems, item => item.giftButton.Interactable = false);
    }

    private void SetHasWinPrize(long sum) => Array.ForEach(prizeLabel, label => label.Value = sum);

    private void BuildTable(Action<int> onClick)
    {
        Node.AddSprite("board", 40, -30, 800, 440, skin.PageArt);
        // Four to a row: gift 5 stands at x = 184 - 236 = -52 and y = 66 - 190 = -124. Each click
        // handler keeps its own i.
        giftItems =
        [
            .. from i in Enumerable.Range(0, GiftMessages.giftCount)
            let place = Node.AddNode($"Gift{i}", i % 4 * 184 - 236, 66 - i / 4 * 190).SpringingUp(i * 0.05f)
            select new GiftItem(place, i, skin, () => onClick(i)),
        ];
        var bar = Node.AddSprite("board", 40, -298, 700, 100, skin.PageArt).Node;
        giftCountLabel = bar.AddLabel("", -170, 0, 32, TextStyle.Gold, 280);
        prizeLabel = [new(bar, 160, 0, 38, 300)];
    }

    private void BuildBoards(Action onCollect, Action onGoSpin)
    {
        (hasGiftHint, hintCountLabel) = AddBoard("", "set_ready");
        hintCountLabel.Node.Parent!.AddTextButton("green", "開始", 0, -100, () => hasGiftHint.Active = false);
        (noGiftHint, var words) = AddBoard($"還沒有可以{skin.Open}的{skin.Gift}", "set_empty");
        words.Node.Parent!.AddTextButton("green", "去轉動", 0, -100, onGoSpin);
        (getPrizeBoard, words) = AddBoard("", "inside");
        prizeLabel = [.. prizeLabel, new(words.Node.Parent!, 0, -10, 60, 460)];
        collectButton = words.Node.Parent!.AddTextButton("green", "領取獎金", 0, -100, onCollect, 250);
        getPrizeBoard.AddConfetti();
    }

    /// <summary>
    /// Returns the shade rather than the board, so switching that one node hides cover and board
    /// together. Callers reach the board through the label's parent to add their buttons.
    /// </summary>
    private (Node Board, Label Words) AddBoard(string text, string picture)
    {
        var shade = Node.AddNode("Board");
        shade.AddCover("Shade", "#00000070").Node.Add<HitArea>();
        var board = shade.AddSprite("board", 40, -40, 560, 330, skin.PageArt).Node.SpringingUp();
        board.AddRays(0, 140, 440);
        var figure = board.AddSprite(picture, 0, 134, atlas: skin.PageArt);
        // Brings pictures of different sizes to one height: one 408 high is scaled by 0.5.
        figure.Node.Swaying(6, 0.8f).LocalScale = new(FigureHeight / figure.Height, FigureHeight / figure.Height, 1);
        return (shade, board.AddLabel(text, 0, -14, 42, TextStyle.Title, 480));
    }
}
