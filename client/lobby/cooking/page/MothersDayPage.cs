/*
 * Shows the cooking event and carries its two payouts, one for a cooked dish and one for finishing
 * them all. BuildParts creates the parts, and UpdateView then fills them from each MainPageData it
 * is given. A dish button in the recipe book starts Cook; a state with all dishes cooked and the
 * reward not yet taken starts OfferReward. Both routines put their server message into claim
 * before the coins fly and send it afterwards, while OnDisabled sends whatever is still waiting
 * there.
 */
using System.Collections;
using Engine;
using static Lobby.CoinInjectionMgr;

namespace Lobby.MothersDay;

/// <summary>The page of the cooking event: the recipe book on the kitchen's counter, and the way to the last dish.</summary>
public sealed class MothersDayPage : ActivityGameRoot
{
    public const string Art = "mothersday";

    private const float popOutDuration = 0.5f;
    private const float maskFadeSeconds = 0.4f;
    private const int BookX = 20;
    private const int BookY = -96;

    private Node upperComponents = null!;
    private RecipeBook recipeBook = null!;
    private CookingPage cookingPage = null!;
    private PrizeWindow rewardPanel = null!;
    private Popup infoPanel = null!;
    private Panel tutorial = null!;
    private MaskMgr tutorialMask = null!;
    private ProgressBar progressBar = null!;
    private Amount rewardNumber = null!;
    private TimerTick countDownTime = null!;
    private MainPageData data = null!;
    private bool isGuidingNewbies;
    /// <summary>
    /// Set when the final reward is first offered and not reset here, so later states that still
    /// lack the reward do not open a second offer.
    /// </summary>
    private Routine? offer;

    /// <summary>Tells the server of coins that are on their way already; closing the page must not lose it.</summary>
    private Action? claim;

    public MothersDayPacketParser Parser { get; set; } = null!;

    public void UpdateView(MainPageData mainData)
    {
        (data, View.Active) = (mainData, true);
        recipeBook.UpdateView(data);
        (progressBar.Value, progressBar.Label.Text) = (data.completePercent / 100f, $"{data.completePercent}%");
        rewardNumber.Value = data.completeReward;
        countDownTime.init(AActivityPacketParse.NowTime, Parser.EndTime);
        // Both flags are needed: a newcomer whose ingredients do not yet suffice for the first
        // dish gets no tutorial.
        isGuidingNewbies = data is { isFirstDishCookable: true, isFirstEntry: true };
        // Tests the mask's old state, so it must stay ahead of the assignment below; otherwise the
        // fade would never start.
        if (isGuidingNewbies && !tutorialMask.Node.Active)
            Run(Motions.Over(maskFadeSeconds, t => tutorial.Alpha = t));
        tutorialMask.Node.Active = isGuidingNewbies;
        // The hole lies over the book's left page: 20 - 204 = -184 is that page's centre.
        if (isGuidingNewbies)
            tutorialMask.SetMaskFocus(BookX - RecipeBook.PageX, BookY, 400, 470);
        if (data is { allDishesCooked: true, hasGetReward: false })
            offer ??= Run(OfferReward());
    }

    /// <summary>The server pays for no dish any more, so no coins may start to fly.</summary>
    public override void OnActivityChange(Action<Action?> showEndMessage)
    {
        // Stopping the routines does not empty claim, so a payout already under way is still
        // reported by OnDisabled.
        StopRoutines();
        base.OnActivityChange(showEndMessage);
    }

    protected override void BuildParts(string art)
    {
        View.AddScenery("scenery", art);
        View.AddFigure("chef", -500, -24, art);
        View.AddSprite("counter", 0, -310, 1720, 390, art);
        upperComponents = View.AddNode("Upper");
        upperComponents.AddSprite("title", -420, 282, atlas: art);
        countDownTime = TimerTick.BuildBoard(upperComponents, -520, 176);
        var topBar = upperComponents.AddSprite("panel_gold", 340, 222, 470, 124).Node;
        topBar.AddReward("prize_chest", 186, 4, 120);
        topBar.AddLabel("全部完成", -146, 20, 22, TextStyle.Outlined);
        rewardNumber = new(topBar, 14, 20, 28, 210);
        progressBar = new(topBar, -40, -20, 320, 30, "red");
        recipeBook = RecipeBook.Build(upperComponents, BookX, BookY, dish => Run(Cook(dish)));
        cookingPage = View.AddNode("Cooking").Add<CookingPage>();
        tutorial = View.AddNode("Tutorial").Add<Panel>(panel => panel.Depth = Depth + 1);
        tutorialMask = MaskMgr.Build(tutorial.Node);
        tutorialMask.Node.Active = false;
        // the kitchen and its cook are the welcome: they stay bright
        tutorialMask.Shade = 0.15f;
        // above the dining table
        var front = View.AddNode("Front");
        // Two above the page and one above the tutorial, which keeps the purse and the corner
        // buttons over the mask.
        front.Add<Panel>(panel => panel.Depth = Depth + 2);
        front.AddPurse();
        rewardPanel = new(Node, "料理全部完成", Tone.Red, "領取大獎");
        infoPanel = Node.AddRules(
            Tone.Red,
            art,
            null,
            ("102", MothersDayCollector.Art, "收集食材\n轉動老虎機就有機會\n信箱每天也送一份"),
            ("dish_2001", art, "照著食譜下廚\n每完成一道料理\n媽媽就給一份獎金"),
            (
                "lid",
                EventEndPanel.Art,
                $"全部完成拿大獎\n活動結束後，剩下的食材\n最多 {CookingMessages.MostLeftovers} 份換成金幣"
            )
        );
        // infoPanel must be assigned by now, because infoPanel.Open binds to the object when the
        // delegate is made.
        front.AddCornerButtons(DestroyGame, infoPanel.Open);
    }

    protected override void OnDisabled()
    {
        // Does nothing if the coins have landed and the routine has already claimed.
        Claim();
        Parser?.RequestCookableDishes();
    }

    private IEnumerator Cook(Cuisine dish)
    {
        // The hidden upper part doubles as the sign that a dish is being cooked, so a second start
        // ends here.
        if (!upperComponents.Active)
            yield break;
        upperComponents.Active = tutorialMask.Node.Active = false;
        yield return cookingPage.StartCooking(dish, data);
        // In the tutorial both messages go out in one call, completion first and the dish second;
        // otherwise claim starts as null and holds the dish request alone.
        claim = isGuidingNewbies ? Parser.InformTutorialCompleted : null;
        claim += () => Parser.RequestMakeCuisine(dish.Recipe.index);
        yield return AddCoins(dish.reward, ECoinInjection.MothersDay_Middle, cookingPage.FadePrize);
        Claim();
        yield return cookingPage.FadeOut();
        upperComponents.Active = true;
        if (isGuidingNewbies)
            infoPanel.Open();
        Parser.AwaitState();
    }

    private IEnumerator OfferReward()
    {
        Later(popOutDuration, () => Sounds.playSound("stage_cleared"));
        yield return rewardPanel.Offer("prize_chest", data.completeReward);
        // Assigned after the offer is over, so closing the page while the window still waits
        // reports nothing as received.
        claim = Parser.InformClearRewardReceived;
        yield return AddCoins(data.completeReward, ECoinInjection.MothersDay_Collect);
        Claim();
        rewardPanel.Close();
    }

    /// <summary>
    /// Empties the field before calling, so the routine and OnDisabled may both come here and the
    /// message is still sent once.
    /// </summary>
    private void Claim()
    {
        (var due, claim) = (claim, null);
        due?.Invoke();
    }
}
