/*
 * Runs the page of a gift event in two states, told apart by whether giftList is null.
 * InitAndShowCanNotCollectGift shows the progress, InitAndShowCanCollectGift points at the ready
 * set, and both go through ShowStockings, which resets the page. A click on a set moves on to
 * GiftPage, which asks through Parser; OpenGift and ShowGetPrize take up the outcome. BuildParts
 * must have run and Parser must be set before either state is shown. ChristmasRoot and EasterRoot
 * add only the stage and the places of the sets.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Lobby.GiftSets;

/// <summary>The page of a gift event: first its five sets, then the gifts of the one that is ready.</summary>
public abstract class GiftEventRoot(GiftSkin skin) : ActivityGameRoot
{
    /// <summary>The five rabbits of Easter; stockings are as they are drawn.</summary>
    private static readonly string[] Furs = ["#ffffff", "#f0c8a0", "#d8d8f4", "#ffd8e0", "#c8a890"];

    /// <summary>How the sleeping rabbits lie.</summary>
    private static readonly string[] Poses = ["", "_sitting", "_turned", "_sitting", "_turned"];

    private Node stockingPage = null!;
    private Button[] stockings = [];
    private Node hand = null!;
    private Node counter = null!;
    private ProgressBar collector = null!;
    private Node spinButton = null!;
    private Label nextGiftCountLabel = null!;
    private TimerTick countDownTimeShower = null!;
    private MaskMgr tutorialMask = null!;
    private GiftPage giftPage = null!;
    private Node closeButton = null!;
    private Routine? swing;

    /// <summary>None while no set is ready.</summary>
    private int?[]? giftList;
    private int canOpenGiftCount;

    public GiftPacketParser Parser { get; set; } = null!;

    public void InitAndShowCanNotCollectGift(float progress, int sets, int nextGiftCount)
    {
        giftList = null;
        ShowStockings(progress, sets, $"轉動老虎機集滿進度，就能{skin.Open} {nextGiftCount} 個{skin.Gift}");
    }

    public void InitAndShowCanCollectGift(int sets, int?[] gifts, int mayOpen)
    {
        (giftList, canOpenGiftCount) = (gifts, mayOpen);
        ShowStockings(1, sets, $"點一下{skin.Set}！");
        // The sets count from 1, so 3 means index 2. With 0, or more than there are, nothing is
        // found and neither hand nor swing nor mask appears.
        if (stockings.ElementAtOrDefault(sets - 1) is not { Node: var ready })
            return;
        (hand.Active, hand.LocalPosition) = (true, ready.LocalPosition + new Vector3(36, -110, 0));
        if (skin.IsEaster)
            return;
        swing = Run(Swing(ready));
        if (sets != 1)
            return;
        tutorialMask.Node.Active = true;
        tutorialMask.SetMaskFocus((int)ready.LocalPosition.X, (int)ready.LocalPosition.Y, 190, 240);
    }

    public void OpenGift(int index, int prize) => giftPage.StartOpenGiftAnimation(index, prize);

    /// <summary>
    /// With a coin manager the prize counts up when its notice is touched; without one it is
    /// redeemed at once and in silence. Either way DestroyGame is handed to Redeem.
    /// </summary>
    public void ShowGetPrize(BasicInfo.CoinPromise prize)
    {
        if (XMain.instance?.lobby?.CoinInjectionMgr is { } coins)
            coins.play(CoinInjectionMgr.ECoinInjection.Notice, onTouch: () => CountUp(prize));
        else
            prize.Redeem(playSound: false, DestroyGame);
    }

    /// <summary>Builds what the sets stand on or hang from, and tells their places.</summary>
    protected abstract Func<int, Vector2> BuildStage(Node stage, string art);

    protected override void BuildParts(string art)
    {
        View.AddScenery("scenery", art);
        View.AddSprite("prop", 488, -130, atlas: art).Node.AddGlints(0, 0, 200, 280, rate: 6);
        stockingPage = View.AddNode("Sets");
        // The stage is built first, since it also tells the places where the sets go. Both hang
        // from stockingPage, as do the board and the hand, so one switch hides them together.
        var placeOf = BuildStage(stockingPage, art);
        View.AddHost(-500, -190, art);
        stockings = [.. Enumerable.Range(0, GiftMessages.stockingCount).Select(i => AddStocking(i, placeOf(i)))];
        var bar = stockingPage.AddSprite("board", 20, -290, 720, 130, art).Node;
        counter = bar.AddNode("Counter");
        nextGiftCountLabel = counter.AddLabel("", 0, 22, 26, TextStyle.Gold, 460);
        collector = new(counter, 0, -20, 440, 34, "gold");
        spinButton = bar.AddTextButton("green", "去轉動", 240, 0, GoSpin, 170).Node;
        hand = stockingPage.AddNode("Hand");
        hand.AddSprite("hand", atlas: art).Node.Bobbing(18, 0.45f);
        View.AddSprite("title", 20, 246, atlas: art);
        countDownTimeShower = TimerTick.BuildBoard(View, -500, 250);
        // The lambdas read Parser only when they are called, so it may be set after this.
        giftPage = GiftPage.Build(
            View,
            skin,
            i => Parser.SendAskOpenGiftPacket(i),
            () => Parser.SendAskCollectPrizePacket(),
            GoSpin
        );
        View.AddPurse();
        var rules = Node.AddRules(
            skin.Tone,
            art,
            null,
            ("logo", skin.CollectorArt, $"轉動老虎機\n集滿進度\n{skin.Set}就帶來{skin.Gift}"),
            ("inside", art, $"挑選{skin.Gift}\n八個裡面都有金幣\n押注越高，獎金越大"),
            ("set_ready", art, $"一共五回\n每一回\n都能多{skin.Open}一個")
        );
        closeButton = View.AddCornerButtons(DestroyGame, rules.Open).Close.Node;
        tutorialMask = MaskMgr.Build(stockingPage);

        Button AddStocking(int index, Vector2 place)
        {
            var button = stockingPage
                .AddSprite(SpriteOf(index, false), place.X, place.Y, atlas: art)
                .Node.Add<Button>();
            // Both states get the same colour, so a set that cannot be clicked does not turn pale.
            // For Easter, index must stay within the five entries of Furs and Poses.
            var fur = skin.IsEaster ? Color.FromHex(Furs[index]) : Color.White;
            (button.Node.Name, button.NormalColor, button.DisabledColor) = ($"Set{index}", fur, fur);
            button.Click.Add(OnClickStocking);
            if (!skin.IsEaster)
                button.Node.AddSprite($"patch_{index}", 8, -24, atlas: art);
            return button;
        }
    }

    private static IEnumerator Swing(Node stocking)
    {
        // The angle is 9 at t 0.25, -9 at 0.75 and 0 at both 0 and 1, so one round joins the next
        // without a jump. The loop has no end of its own; ShowStockings stops it.
        while (true)
            yield return Motions.Over(1.1f, t => stocking.LocalAngle = 9 * MathF.Sin(t * MathF.Tau));
    }

    /// <summary>Stockings are red and green by turns; rabbits with an egg all sit up.</summary>
    private string SpriteOf(int index, bool isReady)
    {
        // Index 1 when ready is "set_ready_green" at Christmas and "set_ready" at Easter; index 3
        // when empty is "set_empty_green" and "set_empty_sitting".
        var kind = isReady ? "set_ready" : "set_empty";
        if (skin.IsEaster)
            return isReady ? kind : kind + Poses[index];
        return index % 2 == 1 ? kind + "_green" : kind;
    }

    private void ShowStockings(float progress, int sets, string hint)
    {
        ScreenMgr.SetUnLockDoEvent(true);
        // Stopped before the loop below sets the angles to 0, or the swing would tilt its stocking
        // again.
        swing?.Stop();
        View.Active = stockingPage.Active = closeButton.Active = true;
        // The hand and the mask go off here, so InitAndShowCanCollectGift can turn them on only
        // after this call.
        giftPage.Node.Active = hand.Active = tutorialMask.Node.Active = false;
        (spinButton.Active, counter.LocalPosition) = (giftList == null, new(giftList == null ? -100 : 0, 0, 0));
        countDownTimeShower.init(AActivityPacketParse.NowTime, Parser.EndTime);
        (collector.Value, collector.Label.Text, nextGiftCountLabel.Text) = (progress, $"{progress * 100:0}%", hint);
        // With gifts and 3 sets, indexes 0 to 2 get the ready picture but only index 2 can be
        // clicked. Without gifts every set can be, and leads to ShowCanNotCollectGift.
        foreach (var (i, stocking) in stockings.Index())
        {
            stocking.Node.Need<Sprite>().SpriteName = stocking.Normal = SpriteOf(i, i < sets);
            (stocking.Interactable, stocking.Node.LocalAngle) = (giftList == null || i + 1 == sets, 0);
        }
    }

    private void OnClickStocking()
    {
        ClickSound.Play();
        stockingPage.Active = false;
        if (giftList == null)
        {
            giftPage.ShowCanNotCollectGift();
            return;
        }
        giftPage.ShowCanCollectGift(giftList, canOpenGiftCount);
        // Once gifts can be opened there is no close button; ShowStockings brings it back.
        closeButton.Active = false;
        ScreenMgr.SetUnLockDoEvent(false);
    }

    private void CountUp(BasicInfo.CoinPromise prize)
    {
        prize.Redeem(playSound: skin.IsEaster, DestroyGame);
        if (!skin.IsEaster)
            Sounds.playSound("add_coin");
        ScreenMgr.SetUnLockDoEvent(true);
    }
}

public sealed class ChristmasRoot() : GiftEventRoot(GiftSkin.Christmas)
{
    /// <summary>From back to front: their places and heights.</summary>
    private static readonly (int X, int Height)[] Flames =
    [
        (-34, 130),
        (76, 118),
        (20, 176),
        (-66, 78),
        (112, 70),
        (50, 92),
    ];

    protected override Func<int, Vector2> BuildStage(Node stage, string art)
    {
        stage.AddSprite("stage", 20, -30, atlas: art);
        stage.AddLight("glow", 20, -120, 980, "#ff80206a").Breathing(0.5f, 0.3f);
        stage.AddLight("glow", 20, -150, 520, "#ff9030").Breathing(0.6f, 0.35f);
        foreach (var (i, (x, size)) in Flames.Index())
        {
            // The flames share a foot at y -214: height 176 gives a middle of -126 and, in whole
            // numbers, a width of 148.
            var flame = stage.AddSprite("flame", x, size / 2 - 214, size * 11 / 13, size, art);
            flame.Flip = i % 2 == 0 ? Flip.None : Flip.Horizontal;
            flame.Node.Beating(1.1f + i * 0.03f).Swaying(4, 0.3f + i * 0.07f);
        }
        // One level row: x is -280, -132, 16, 164 and 312 for the indexes 0 to 4.
        return i => new(i * 148 - 280, 76);
    }
}

public sealed class EasterRoot() : GiftEventRoot(GiftSkin.Easter)
{
    protected override Func<int, Vector2> BuildStage(Node stage, string art)
    {
        var petals = stage.AddConfetti();
        (petals.SpriteNames, petals.Rate, petals.Tints) = (["petal"], 6, [Color.FromHex("#ffc0e0"), Color.White]);
        // A zigzag: x runs from -270 to 322 for the indexes 0 to 4, and y is -10 for even ones and
        // -60 for odd ones.
        return i => new(i * 148 - 270, i % 2 * -50 - 10);
    }
}
