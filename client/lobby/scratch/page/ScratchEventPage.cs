/*
 * Shows a scratch event's page: the next card or a call to go spinning, the progress towards
 * another card, and the bar of collected cards. BuildParts creates the parts that the other
 * methods use, so it has to run before Init, ShowHost or UpdatePage. Init starts the countdown and
 * stores what a click on the card does; UpdatePage then shows each new state of the data. The two
 * sealed pages at the end supply only a skin and a sky.
 */
using Engine;

namespace Lobby.Scratch;

/// <summary>The page of a scratch event: the next card in hand, the way to another, and all that were collected.</summary>
public abstract class ScratchEventPage(ScratchSkin skin) : ActivityGameRoot
{
    private Node host = null!;
    private BuffBar cardBuffBar = null!;
    private ProgressBar progressBarForNextCard = null!;
    private TimerTick countDownTime = null!;
    private Node showWindow = null!;
    private Node noCard = null!;
    private Card card = null!;
    private Label remainingCardsNum = null!;
    /// <summary>
    /// Null until Init; a click before that only plays the sound.
    /// </summary>
    private Action? onClickCard;

    /// <summary>While he presents the open cards he can't be here as well.</summary>
    public void ShowHost(bool isHere) => host.Active = isHere;

    public void Init(DateTime end, Action scratch)
    {
        // The countdown runs from the activity's own present time to the end that was passed in.
        countDownTime.init(AActivityPacketParse.NowTime, end);
        (onClickCard, View.Active) = (scratch, !skin.IsNationalDay);
    }

    /// <summary>
    /// Brings the whole page in line with the data, and also reveals a National Day page, which
    /// Init leaves hidden.
    /// </summary>
    public void UpdatePage(MainData data)
    {
        View.Active = true;
        cardBuffBar.SetBarValue(data.totalCardAmount);
        // Only the National Day bar has its arrow set; null is passed when there is no card in
        // hand to point at.
        if (skin.IsNationalDay)
            cardBuffBar.SetArrow(data.scratchableCardsNumber > 0 ? data.nowSelectCardsNumber : null);
        // Progress arrives in percent while the bar takes a share: 45 fills 0.45 of it and reads
        // "45%".
        progressBarForNextCard.Value = data.progressToNextCard / 100f;
        progressBarForNextCard.Label.Text = $"{data.progressToNextCard}%";
        // The design is set only if there is a card to scratch. If it is refused, the method ends
        // here, and the card count and the choice between window and board stay as they were.
        if (data.scratchableCardsNumber > 0 && !card.SetDesign(data.showWindowCardType))
        {
            Log.Error("Lucky Irish: Card Data Not Founded in Card Show Window.");
            return;
        }
        UpdateRemainCardNumber(data.scratchableCardsNumber);
        (showWindow.Active, noCard.Active) = (data.scratchableCardsNumber > 0, data.scratchableCardsNumber == 0);
    }

    /// <summary>
    /// Changes the badge alone, so the number can be brought up to date without a whole UpdatePage.
    /// </summary>
    public void UpdateRemainCardNumber(int count) => remainingCardsNum.Text = $"{count}";

    /// <summary>
    /// Called once from BuildParts with a fresh node, so a subclass can fill it without touching
    /// the rest of the page.
    /// </summary>
    protected abstract void BuildSky(Node sky, string art);

    protected override void BuildParts(string art)
    {
        View.AddScenery("scenery", art);
        BuildSky(View.AddNode("Sky"), art);
        host = View.AddHost(-440, -62, skin.CardArt);
        View.AddSprite("plinth", 440, -150, atlas: art);
        View.AddReward("prop", 440, 24, 250, art);
        countDownTime = TimerTick.BuildBoard(View, 440, -150);
        BuildCardWindow();
        View.AddSprite("title", 0, 250, atlas: art);
        // a tab of the board below it
        View.AddSprite("board", 10, -192, 530, 110, skin.CardArt);
        progressBarForNextCard = new(View, 0, -172, 420, 38, "gold");
        View.AddSprite("card", 226, -170, atlas: skin.CollectorArt).Node.Swaying(8, 0.9f);
        cardBuffBar = BuffBar.OnPage(View.AddSprite("board", 0, -280, 1180, 150, skin.CardArt).Node, skin);
        View.AddPurse();
        // Each entry is a picture, the atlas it is found in, and its text. The rules come before
        // the corner buttons because those need their Open method.
        var rules = Node.AddRules(
            skin.Tone,
            art,
            null,
            ("logo", skin.CollectorArt, "轉動老虎機\n集滿進度\n就得到一張刮刮卡"),
            ("card", skin.CollectorArt, "最多保留 5 張\n手上滿了\n記得先刮開"),
            ("prize_coins", "ui", "押注越高\n卡片上的獎金\n也跟著越大"),
            ("cover_0", skin.CardArt, "點選卡片\n按住滑鼠\n來回刮開銀漆"),
            ("cell_3", skin.CardArt, "三個相同圖案\n就贏得\n圖案下的獎金"),
            ("prize_bag", "ui", "張張有獎\n每一張卡\n都一定會中"),
            (
                "marker",
                skin.CollectorArt,
                $"每收集 5 張\n獎金加碼一級\n最高 {skin.NameOf(DataFactory.HighestMagnitude)}"
            ),
            ("cover_1", skin.CardArt, "第 20 張之後\n新的卡片\n需要更多轉動"),
            ("prize_gift", "ui", "活動結束時\n沒刮的卡片\n獎金會寄到信箱")
        );
        View.AddCornerButtons(DestroyGame, rules.Open);
    }

    /// <summary>
    /// Builds both faces of the middle, the board for an empty hand and the window with the next
    /// card. UpdatePage picks between them.
    /// </summary>
    private void BuildCardWindow()
    {
        noCard = View.AddSprite("board", 0, 24, 440, 300, skin.CardArt).Node;
        noCard.AddReward("card", 0, 58, 200, skin.CollectorArt);
        noCard.AddLabel("轉動老虎機，收集刮刮卡", 0, -48, 30, TextStyle.Gold, 380);
        noCard.AddTextButton("green", "去轉動", 0, -100, GoSpin);
        showWindow = View.AddNode("CardWindow", 0, 26).SpringingUp();
        showWindow.AddRays(0, 0, 700);
        // The swaying sits on the outer node and the scale on the inner one, so the card's size
        // can be changed without touching the motion.
        var holder = showWindow.AddNode("Holder").Swaying(2.5f, 1.6f).AddNode("Size");
        // Everything inside the card shrinks with it: the label at height 166 ends up about 100
        // above the holder. The badge and the hand hang on the window itself and keep their size.
        holder.LocalScale = new(0.6f, 0.6f, 1);
        card = new(holder, skin.CardArt);
        card.Node.Name = "NextCard";
        card.Node.AddLabel("點我開始刮", 0, 166, 34, TextStyle.Gold);
        card.Node.Add<Button>().Click.Add(OnClickCard);
        remainingCardsNum = showWindow
            .AddSprite("badge_red", 164, 140, 64, 64)
            .Node.AddLabel("", 0, 1, 34, TextStyle.Outlined);
        showWindow.AddSprite("hand", 130, -96, atlas: skin.CardArt).Node.Bobbing(18, 0.45f);
        // Neither face shows until the first UpdatePage has told how many cards there are.
        showWindow.Active = noCard.Active = false;
    }

    private void OnClickCard()
    {
        onClickCard?.Invoke();
        Sounds.playSound("click_card");
    }
}

public sealed class LuckyIrish() : ScratchEventPage(ScratchSkin.LuckyIrish)
{
    protected override void BuildSky(Node sky, string art)
    {
        sky.AddSprite("sky", 0, 90, atlas: art).Breathing(0.6f, 2.5f);
        sky.AddGlints(0, 150, 1200, 400, rate: 6);
    }
}

public sealed class NationalDay() : ScratchEventPage(ScratchSkin.NationalDay)
{
    protected override void BuildSky(Node sky, string art)
    {
        // The rockets burst 270 to 580 to either side of this node, around the host at -440 and
        // the prize at 440.
        sky.AddNode("Fireworks").Add<Fireworks>();
        sky.AddEdge("Bunting", top: 0).AddSprite("sky", 0, -30, atlas: art).Node.Bobbing(4, 1.2f);
    }
}
