/*
 * Plays the hand of cards in one window. Build makes the nodes, Init hands over the callbacks, and
 * UpdateView then starts Play for one card: it pops in, is rubbed, shows its result and is paid.
 * Init has to come first, because Play calls those callbacks and Close does nothing without
 * onClosed. The payment comes from outside through OnCardPaid, which leaves it in paid for Play to
 * take. Play then asks for the next card with getNewCard, or closes the window when none is left.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Public;

namespace Lobby.Scratch;

/// <summary>The window in which the cards in hand are scratched, one after the other.</summary>
public sealed class ScratchCardPanel : Component
{
    private const float popInDuration = 0.4f;
    private const float waitForSystemReset = 0.1f;
    /// <summary>
    /// Seconds without a rub before the guiding hand appears.
    /// </summary>
    private const float waitTime = 1.5f;
    private const float waitForYouWinTime = 0.2f;
    private const float youWinTime = 1.3f;

    private ScratchSkin skin = null!;
    private EventSounds sounds = null!;
    private Node mainView = null!;

    /// <summary>Of the card; they appear when the first one has popped in.</summary>
    private Node surroundings = null!;
    private Card card = null!;
    private ScratchCardSystem scratchSystem = null!;
    private Label prizeExpected = null!;
    private Label averageBetAmount = null!;
    private Label cardsLeft = null!;
    private Node guideHand = null!;
    private Label magnification = null!;
    private Node youWinPanel = null!;
    private Amount youWinNumber = null!;
    private Button cancelBtn = null!;
    private Action getNewCard = null!;
    private Action<long> onScratchCompleted = null!;
    private Action? onClosed;

    /// <summary>What the server has confirmed.</summary>
    private (BasicInfo.CoinPromise Win, int CardsLeft)? paid;

    public static Node Build(ScratchSkin skin)
    {
        var root = new Node("ScratchPanel");
        root.Add<Panel>(panel => panel.Depth = ActivityGameRoot.Depth + 3);
        root.AddCover("Shade", "#000000d0").Node.Add<HitArea>();
        var panel = root.Add<ScratchCardPanel>();
        panel.BuildParts(root, skin);
        // Both ways out of the overlay lead to the same Close as the round button.
        root.Add<Overlay>(overlay => overlay.Back = overlay.Close = panel.Close);
        return root;
    }

    /// <param name="completed">Gets the win of the card that was scratched.</param>
    public void Init(Action nextCard, Action<long> completed, Action closed, bool isMainPageExist)
    {
        (getNewCard, onScratchCompleted, onClosed) = (nextCard, completed, closed);
        if (!isMainPageExist)
            sounds.playBGM(Node);
    }

    public void UpdateView(ScratchCardData data)
    {
        // Tested before the routines are stopped, so an unknown type leaves the card in play as it
        // is.
        if (!card.SetDesign(data.cardType))
        {
            Log.Error("Lucky Irish: Scratch Card Data Not Found!");
            return;
        }
        // Ends what still runs for the last card, such as its arrival, before a new Play moves the
        // same nodes.
        StopRoutines();
        Run(Play(data));
    }

    /// <summary>
    /// It may come before or after Play begins to wait for it: the pair stays in paid until Play
    /// takes it. The label shows the new count at once.
    /// </summary>
    public void OnCardPaid(long win, int left) =>
        (paid, cardsLeft.Text) = ((BasicInfo.Promise(win, shownBy: this), left), $"{left}");

    public void Close()
    {
        // The callback doubles as the mark that the window is open. It is cleared before anything
        // else happens, so a second call, from a button or from the end of Play, returns here and
        // closed runs only once for an Init.
        if (onClosed is not { } closed)
            return;
        onClosed = null;
        Node.Active = false;
        Node.Destroy();
        closed();
    }

    private IEnumerator Play(ScratchCardData data)
    {
        // BuildParts leaves mainView inactive and Show turns it on, so only the first card finds
        // it inactive. This has to be read before Show.
        var isFirst = !mainView.Active;
        sounds.playSound(isFirst ? "pop_out" : "change_card");
        Show(data);
        // The first card grows in both directions and is waited for; a later one only widens, at
        // full height, while the next steps already run.
        var arrival = Motions.Over(popInDuration, t => card.Node.LocalScale = new(t, isFirst ? t : 1, 1), Ease.OutBack);
        if (isFirst)
            yield return arrival;
        else
            Run(arrival);
        surroundings.Active = true;
        // National Day keeps its multiplier for ShowYouWinPanel, so it takes the short wait here
        // even when the card is magnified.
        if (data.isMagnified && !skin.IsNationalDay)
            yield return ShowMagnification(data.magnitude);
        else
            yield return Wait.Seconds(waitForSystemReset);
        yield return AwaitScratching();
        // Reported before the animations, so that the payment can be confirmed while they run and
        // the wait for paid is short or none.
        onScratchCompleted(data.actualWin);
        sounds.playSound("icon_win");
        yield return card.ShowResult(data.cardIcons);
        yield return Wait.Seconds(waitForYouWinTime);
        yield return ShowYouWinPanel(data);
        yield return Wait.While(() => paid == null);
        var (win, left) = paid!.Value;
        // Cleared before the next card is asked for; otherwise the wait of that card would pass at
        // once with this card's win.
        paid = null;
        yield return ActivityGameRoot.AddCoins(win, CoinInjectionMgr.ECoinInjection.Lobby);
        cancelBtn.Node.Active = true;
        if (left > 0)
            getNewCard();
        else
            Close();
    }

    private void Show(ScratchCardData data)
    {
        card.SetCells(data.cardIcons);
        scratchSystem.ResetSystem();
        (prizeExpected.Text, cardsLeft.Text) = ($"最高獎金 {data.prizeExpected:N0}", $"{data.cardsLeft}");
        // National Day uses this board for the multiplier, so a magnitude of 2 reads x3 there.
        averageBetAmount.Text = skin.IsNationalDay ? skin.NameOf(data.magnitude) : $"{data.averageBet:N0}";
        (mainView.Active, youWinPanel.Active, magnification.Node.Parent!.Active) = (true, false, false);
    }

    private IEnumerator AwaitScratching()
    {
        scratchSystem.Enable = true;
        // The loop ends with the first rub, so a player who starts within 1.5 seconds never sees
        // the hand.
        for (var time = 0.0; !scratchSystem.hasStartedScratching; time += Time.Delta)
        {
            guideHand.Active = time >= waitTime;
            // Two sines of different speed: a quick sweep of 150 to either side, and a slow drift
            // in height between -170 and -10.
            guideHand.LocalPosition = new(Maths.Sin(time * 7) * 150, Maths.Sin(time * 1.1f) * 80 - 90, 0);
            yield return null;
        }
        // The close button stays hidden from the first rub until Play has added the coins.
        guideHand.Active = cancelBtn.Node.Active = false;
        yield return Wait.While(() => !scratchSystem.IsCompleted);
    }

    /// <summary>The badge drops on the card, and stays at its corner.</summary>
    private IEnumerator ShowMagnification(int magnitude)
    {
        // This ends only the badge's routine: the caller goes on with the card, without a badge.
        if (magnitude > DataFactory.HighestMagnitude)
        {
            Log.Error("Lucky Irish: Invalid Magnification Number");
            yield break;
        }
        var badge = magnification.Node.Parent!;
        (magnification.Text, badge.LocalPosition, badge.Active) = (skin.NameOf(magnitude), new(0, 190, 0), true);
        sounds.playSound("magnification");
        // Falls from 3.2 to 1.2 times its size, which is where the shrinking below takes over.
        yield return Motions.Over(0.4f, t => badge.LocalScale = new Vector3(3.2f - t * 2), Ease.InCubic);
        yield return badge.Rattle(6, 0.5f);
        // Not waited for, so the badge shrinks to 0.7 during its flight of the same length.
        Run(Motions.Over(0.4f, t => badge.LocalScale = new Vector3(1.2f - t * 0.5f)));
        yield return badge.FlyTo(new(320, 170), 0.4f);
    }

    private IEnumerator ShowYouWinPanel(ScratchCardData data)
    {
        // Only a magnified National Day card starts from showScore and runs up to actualWin after
        // the badge: with 1,000 and 3,000 the number reads 2,000 halfway. In the other cases
        // actualWin stands there from the start.
        var multiplies = skin.IsNationalDay && data.isMagnified;
        (youWinNumber.Value, youWinPanel.Active) = (multiplies ? data.showScore : data.actualWin, true);
        sounds.playSound("you_win");
        if (multiplies)
        {
            yield return Wait.Seconds(0.6f);
            yield return ShowMagnification(data.magnitude);
            yield return Motions.Over(
                0.9f,
                t => youWinNumber.Value = (long)double.Lerp(data.showScore, data.actualWin, t)
            );
        }
        yield return Wait.Seconds(youWinTime);
    }

    private void BuildParts(Node root, ScratchSkin own)
    {
        var art = own.CardArt;
        (skin, sounds, mainView) = (own, new(art), root.AddNode("View", 0, -24));
        surroundings = mainView.AddNode("Surroundings");
        mainView.Active = surroundings.Active = false;
        surroundings.AddRays(0, 0, 1200, "#ffcf5a50");
        surroundings.AddHost(-460, -70, art);
        card = new(mainView, art);
        prizeExpected = card.Node.AddLabel("", 0, 166, 30, TextStyle.Gold, 320);
        scratchSystem = ScratchCardSystem.Build(card.Cover);
        // Without an XMain instance the bundles are not asked, and the brush has no sound.
        scratchSystem.brushSound = XMain.instance == null ? null : AssetMgr.Instance.Bundles.FindSound(art, "rub");
        averageBetAmount = AddFigure(own.IsNationalDay ? "獎金倍數" : "平均押注", 10);
        cardsLeft = AddFigure("剩餘張數", -140);
        guideHand = mainView.AddSprite("hand", atlas: art).Node;
        guideHand.Active = false;

        youWinPanel = mainView.AddNode("YouWin").SpringingUp();
        youWinPanel.AddRays(0, 0, 900);
        youWinPanel.AddSprite("board", 0, -10, 620, 190, art);
        youWinPanel.AddSprite("you_win", 0, 80, atlas: art).Node.Beating(1.06f);
        youWinNumber = new(youWinPanel, 0, -24, 64, 540);
        youWinPanel.AddConfetti();
        // The burst is the badge that moves and hides; the rest of the code reaches it as the
        // parent of this label.
        magnification = mainView.AddSprite("burst", atlas: art).Node.AddLabel("", 0, 2, 62, TextStyle.Title, 170);
        root.AddPurse();
        // The purse and this button hang on the root, so they are there even while mainView is
        // inactive.
        cancelBtn = root.AddEdge("Corner", right: 0, top: 0).AddRoundButton("red", "close", -48, -46, 68, Close);
        cancelBtn.Node.Name = "CloseCards";

        Label AddFigure(string caption, float y)
        {
            var board = surroundings.AddSprite("board", 450, y, 260, 136, art).Node;
            board.AddLabel(caption, 0, 26, 24, TextStyle.Outlined);
            return board.AddLabel("", 0, -16, 38, TextStyle.Amount, 200);
        }
    }
}
