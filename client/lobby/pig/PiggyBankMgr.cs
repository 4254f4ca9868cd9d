/*
 * Lays out the pig's panel and turns the view data it is given into what is shown. Build creates
 * it, RegistEvent supplies the owner's callbacks, and initMember then fills and opens it, again
 * for each later answer. BreakPig hides the pig and the button and leaves the show to BreakPigMgr,
 * whose callbacks update the dearer pigs and finally report to the owner. Close destroys the node,
 * so another visit needs a new panel.
 */
using Engine;
using Utility;

namespace Lobby.PiggyBank;

/// <summary>The pig's panel, made anew for each visit: the pig and its coins, the dearer pigs, at times the cheaper ones.</summary>
public sealed class PiggyBankMgr : Component
{
    internal const string Art = "piggybank";

    private const float showEffectTime = 1;
    private const float LayoutSeconds = 0.3f;

    private Popup window = null!;
    private Node stage = null!;
    private Sprite pig = null!;
    private Node fullText = null!;
    private Node changeEffect = null!;
    private Node coinPlate = null!;
    private Amount getCoinLable = null!;
    private Button buyBtn = null!;
    private BreakPigMgr breakPigMgr = null!;
    private BackGroundItemMgr backGroundItemMgr = null!;
    private ShowChangePigMgr changePigMgr = null!;
    /// <summary>
    /// The data of the last initMember. The owner's later changes don't reach it until the next
    /// call.
    /// </summary>
    private ViewPigData viewData;
    private Action onAddCoin = null!;
    private Action onBuyPigEnd = null!;
    private Action? onClose;
    private bool firstInit = true;

    public bool IsOpen => window.IsOpen;

    public static Node Build()
    {
        var root = new Node(nameof(PiggyBank));
        root.Add<PiggyBankMgr>().Lay();
        return root;
    }

    /// <summary>
    /// The art stops at pig_4, so pig 6, for instance, also gets pig_4.
    /// </summary>
    internal static string SpriteOf(int pig) => $"pig_{Math.Min(pig, 4)}";

    public void RegistEvent(Action<int> onBuy, Action<int> onChange, Action addCoin, Action onBuyEnd, Action close)
    {
        (onAddCoin, onBuyPigEnd, onClose) = (addCoin, onBuyEnd, close);
        // The index is read at the click, so one handler serves whichever pig initMember showed
        // last.
        buyBtn.Click.Add(() => onBuy(viewData.nowSelectPigIndex));
        changePigMgr.onClickChangeBtn = onChange;
    }

    /// <summary>
    /// Needs RegistEvent to have run, and an index that lies within productDatas, as the price is
    /// looked up by it.
    /// </summary>
    public void initMember(ViewPigData data)
    {
        viewData = data;
        window.Open();
        var (index, mayChange) = (data.nowSelectPigIndex, data.state == PigState.Change);
        backGroundItemMgr.ShowPig(data.productDatas, index);
        changeEffect.Active = data.inChange;
        Later(showEffectTime, () => changeEffect.Active = false);
        (pig.SpriteName, fullText.Active, getCoinLable.Value) = (SpriteOf(index), data.isFull, data.canGetPigMoney);
        buyBtn.Caption().Text = "$" + data.productDatas[index].price;
        SetUIPos(mayChange ? 1 : 0);
        // Brings back what BreakPig and OnNewPig have hidden.
        pig.Node.Active = coinPlate.Active = buyBtn.Node.Active = true;
        // While a cheaper pig may be chosen, buying is locked until changePigMgr calls the
        // callback it got in Lay.
        buyBtn.Interactable = !mayChange;
        changePigMgr.Node.Active = false;
        if (!mayChange)
            return;
        // The first time, the cheaper pigs wait half a second after the panel opens; on later data
        // they come without that delay.
        Later(firstInit ? 0.5f : 0, ShowCheaperPigs);
        firstInit = false;
    }

    public void BreakPig(long coins)
    {
        // A delayed call still pending would bring the cheaper pigs up in the middle of the
        // breaking.
        CancelLater(ShowCheaperPigs);
        buyBtn.Node.Active = fullText.Active = changePigMgr.Node.Active = false;
        // This copy still tells which layout is on screen, although the owner has set its own
        // state back to Normal. In the raised layout the stage first slides back for 0.3 seconds,
        // and the breaking starts when that is done.
        if (viewData.state == PigState.Change)
            Tween.Value(1, 0, LayoutSeconds, SetUIPos).OnDone(Start).Bind(this);
        else
            Start();

        void Start()
        {
            pig.Node.Active = false;
            // The dearest pig is followed by itself: of five pigs, index 3 leads to 4, and 4 stays
            // 4.
            var next = Math.Min(viewData.nowSelectPigIndex + 1, viewData.productDatas.Count - 1);
            breakPigMgr.Play(
                pig.SpriteName,
                SpriteOf(next),
                ZibUtility.GetNumberWithComma(coins),
                onAddCoin,
                backGroundItemMgr.OnBreakPigEnd,
                OnNewPig
            );
        }

        void OnNewPig()
        {
            pig.SpriteName = breakPigMgr.NewPig;
            (pig.Node.Active, coinPlate.Active) = (true, false);
            onBuyPigEnd();
        }
    }

    /// <summary>
    /// The window's Closed signal leads here too. The callback is taken and cleared first, so a
    /// second entry finds null and can't report twice.
    /// </summary>
    public void Close()
    {
        (var close, onClose) = (onClose, null);
        window.Close();
        Node.Destroy();
        close?.Invoke();
    }

    private void Lay()
    {
        window = Node.AddPopup("小豬撲滿", 1100, 600, Tone.Red);
        window.Closed.Add(Close);
        var room = window.Body.AddSprite("scenery", atlas: Art).Node;
        room.SiblingIndex = 1;
        stage = room.AddNode("Stage");
        backGroundItemMgr = BackGroundItemMgr.Build(stage.AddNode("Dearer", 300, 0));
        var place = stage.AddNode("Pig", -210, 70);
        place.AddRays(0, 0, 480);
        place.AddSprite("cushion", 0, -116, atlas: Art);
        pig = place.AddSprite(SpriteOf(0), atlas: Art);
        pig.Node.Swaying(2, 1.1f).AddGlints(0, 0, 280, 200, 5);
        fullText = place.AddSprite("full", 0, -134, 208, 72, Art).Node.Beating(1.06f);
        changeEffect = place.AddLight("glow", 0, 0, 520).Node.SpringingUp();
        coinPlate = stage.AddSprite("panel_dark", -210, -120, 440, 66).Node;
        getCoinLable = new(coinPlate, 0, 1, 42, 400);
        buyBtn = stage.AddTextButton("green", "$", -210, -204, width: 280, height: 88);
        buyBtn.Node.AddSprite("hammer", -112, 14, 84, 84, Art);
        breakPigMgr = BreakPigMgr.Build(place);
        changePigMgr = ShowChangePigMgr.Build(room.AddNode("Cheaper", 0, -196), () => buyBtn.Interactable = true);
    }

    /// <summary>
    /// The products run from cheap to dear, so those before the present index are the cheaper ones:
    /// at index 2, pigs 0 and 1.
    /// </summary>
    private void ShowCheaperPigs() => changePigMgr.ShowPig([.. viewData.productDatas.Take(viewData.nowSelectPigIndex)]);

    /// <param name="share">At 1 all has moved up and shrunk, to make room for the cheaper pigs and the note on them.</param>
    private void SetUIPos(float share)
    {
        // At share 1 the stage stands at (80, 62) with scale 0.72, at 0 in the middle at full
        // size; the tween in BreakPig passes through the values between.
        var scale = float.Lerp(1, 0.72f, share);
        (stage.LocalPosition, stage.LocalScale) = (new(80 * share, 62 * share, 0), new(scale, scale, 1));
    }
}
