/*
 * Builds a page of waiting and progress: two cards that count down, a gift that becomes ready
 * after a short wait, and a level bar that fills by clicks. The cards leave their clocks to
 * CountDownTimeShower. The gift owns a CountDownTime, which moves only because a Ticker calls it
 * on each update. The level keeps its target and number in variables shared by the buttons and the
 * bar's onFull handler.
 */
using Engine;
using Public;

namespace Desktop;

/// <summary>Countdowns, time that runs up, and bars that fill: what tells the player to come back.</summary>
internal static class TimePage
{
    private static readonly string[] Levels = ["btn_green", "btn_orange", "btn_red"];

    public static void Build(Node page)
    {
        // Two days and five hours, while the next card gets 1 hour, 2 minutes and 9 seconds: one
        // wait on each side of a day for the DayOrTime format.
        AddCard(page, -318, "錦標賽結束", "icon_trophy1").StartShowCountDownTime(new TimeSpan(2, 5, 0, 0));
        AddCard(page, 0, "免費金幣", "icon_gift").StartShowCountDownTime(new TimeSpan(1, 2, 9));
        BuildGift(page.AddNode("Gift", 318, 130));
        BuildLevel(page.AddNode("Level", 0, -110));
    }

    private static CountDownTimeShower AddCard(Node page, float x, string title, string icon)
    {
        var card = page.AddSprite("panel_gold", x, 130, 296, 210).Node;
        card.AddLabel(title, 0, 62, 25, TextStyle.Outlined, 220);
        card.AddSprite(icon, 0, 10, 72, 72);
        var label = card.AddLabel("", 0, -56, 40, TextStyle.Gold, 240);
        return label.Node.Add<CountDownTimeShower>(time =>
        {
            (time.m_lblTime, time.format) = (label, CountDownTimeShower.Format.DayOrTime);
            (time.DayFormat, time.DaysFormat) = ("剩 {0} 天", "剩 {0} 天");
        });
    }

    /// <summary>A short wait that ends in a gift, over and over; its clock is drawn with sprites.</summary>
    private static void BuildGift(Node parent)
    {
        const int wait = 10;
        var card = parent.AddSprite("panel_gold", 0, 0, 296, 210).Node;
        card.AddLabel("驚喜寶箱", 0, 62, 25, TextStyle.Outlined, 220);
        var chest = card.AddSprite("icon_chest", 0, 10, 76, 76).Node;
        var clock = card.AddNumber("", 0, -56, 40);
        var button = card.AddButton("btn_green", "打開", 0, -56, 170, 58);
        // Show reads this variable and the constructor's callback calls Show, so the compiler
        // wants a value first. The null is replaced by the next statement.
        CountDownTime countdown = null!;
        countdown = new(() => Show(true), clock.SetNumber);
        // Binds to the countdown object as it is now, so this must come after the assignment
        // above.
        card.AddNode("Ticker").Add<Ticker>(ticker => ticker.Frame = countdown.doTick);
        button.ClickSound = Assets.FindSound("ui", "reward");
        button.Click.Add(() =>
        {
            TweenScale.Begin(chest, 0.5f, 1).From = new(1.7f, 1.7f, 1);
            Show(false);
        });
        // Starts the first wait; later ones start from the click.
        Show(false);

        // Swaps button and clock, which share one place, so just one of them is active.
        // Show(false) also begins a new wait.
        void Show(bool ready)
        {
            (button.Node.Active, clock.Node.Active) = (ready, !ready);
            if (ready)
                return;
            countdown.registerCountDownTime(wait);
            // Written at once, so the clock does not come back with the text of the last round.
            clock.SetNumber(countdown.getDateTimeFormat());
        }
    }

    private static void BuildLevel(Node parent)
    {
        parent.AddSprite("panel_inset", 0, -10, 936, 220);
        var star = parent.AddSprite("icon_star", -400, 30, 96, 96).Node;
        var level = 28;
        var shown = star.AddLabel($"{level}", 0, -4, 34, TextStyle.Amount, 70);
        parent.AddSprite("progress_back", 30, 30, 720, 44);
        var fill = parent.AddSprite("progress_gold", 30, 30, 708, 32);
        var percent = parent.AddLabel("", 30, 31, 24, TextStyle.Outlined);
        var bar = fill.Node.Add<ProgressAnimation>(b =>
            (b.bar, b.percentLabel, b.addExpSecond) = (fill, percent, 0.8f)
        );
        bar.SetProgressWithoutAnimation(0.35f);
        // Must match the value just given to the bar. It may pass 1 after a click; onFull takes
        // the whole part off again.
        var target = 0.35f;
        var levelUp = Assets.FindSound("ui", "level_up");
        bar.onFull.Add(() =>
        {
            Mixer.PlayOnce(levelUp);
            // From 0.35, a gain of 0.85 makes 1.2. When the bar is full this leaves 0.2 for the
            // new level, and the next click adds to that.
            target--;
            shown.Text = $"{++level}";
            TweenScale.Begin(star, 0.5f, 1).From = new(1.8f, 1.8f, 1);
        });
        for (var i = 0; i < Levels.Length; i++)
        {
            // Gains of 0.15, 0.5 and 0.85, captioned 15, 50 and 85. Declared inside the loop, so
            // each button keeps its own.
            var gain = 0.15f + i * 0.35f;
            parent
                .AddButton(Levels[i], $"經驗 +{gain * 100:0}", -210 + i * 240, -60, 220, 68)
                .Click.Add(() => bar.StartProgressAniamtionWithResetOnFull(target += gain));
        }
    }

    /// <summary>
    /// Passes each update on to a delegate. Frame has to be set as the component is added, or the
    /// first update would call null.
    /// </summary>
    private sealed class Ticker : Component
    {
        public Action Frame = null!;

        protected override void OnUpdate() => Frame();
    }
}
