/*
 * Builds a small slot machine with a pay table beside it. A click draws the outcome first and
 * passes it to three Reel components; they run for a set number of frames, put the drawn symbol in
 * the middle row and bounce to a stop. The last reel calls Finish, which releases the button and,
 * on a win, shows the line, the win box and the coins. The pay table works apart from this,
 * sliding in and out by a MoveMachine.
 */
using Engine;
using Jux;
using Public;

namespace Desktop;

/// <summary>Three reels that stop with a bounce, a box that pops in with the win, and a table that slides out.</summary>
internal static class ReelsPage
{
    private const int RowHeight = 112;
    private const int ReelWidth = 156;
    private const int Rows = 5;

    private static readonly (string Icon, int Pays)[] Symbols =
    [
        ("icon_gem", 50_000),
        ("icon_crown", 20_000),
        ("icon_clover", 8_000),
        ("icon_bell", 5_000),
        ("icon_heart", 2_000),
    ];

    public static void Build(Node page)
    {
        var machine = page.AddNode("Machine", -150, 30);
        machine.AddSprite("panel_gold", 0, 0, 3 * ReelWidth + 84, 3 * RowHeight + 54);
        var window = machine.AddNode("Window");
        window.Add<Panel>(panel =>
        {
            (panel.Clipping, panel.Depth, panel.Softness) = (Clipping.Soft, 1, new(0, 10));
            // Three of the five rows fit into this height of 342. The rows above and below stay
            // hidden, so symbols can change there unseen.
            panel.BaseClip = Rect.Around(default, new(3 * ReelWidth + 40, 3 * RowHeight + 6));
        });
        // The array matters: without it the reels would be built anew with each pass over the
        // sequence.
        var reels = Enumerable.Range(0, 3).Select(i => BuildReel(window, i)).ToArray();
        var front = machine.AddNode("Front");
        front.Add<Panel>(panel => panel.Depth = 2);
        var line = front.AddSprite("avatar_frame", 0, 0, 3 * ReelWidth + 36, RowHeight + 6);
        line.Alpha = 0;
        var box = BuildWinBox(front);
        var coins = BuildCoins(front);

        var win = Assets.FindSound("ui", "reward");
        var spin = page.AddButton("btn_red", "旋 轉", -150, -222, 250, 82);
        spin.Click.Add(() =>
        {
            // Stays off until Finish, so no second spin can start while the reels are turning.
            spin.Interactable = false;
            line.Alpha = 0;
            box.FadeOut();
            // every other spin wins: this machine is here to please
            var wins = Maths.RandomInt(0, 2) == 0;
            var first = Maths.RandomInt(0, Symbols.Length);
            // On a loss the offsets are 0, 1 and 4, so the three symbols differ: first = 3 gives
            // 3, 4 and 2. The reels run 36, 56 and 76 frames and stop from left to right, so the
            // third one carries Finish.
            for (var i = 0; i < reels.Length; i++)
                reels[i].Spin(wins ? first : (first + i * i) % Symbols.Length, 36 + i * 20, i == 2 ? Finish : null);

            void Finish()
            {
                spin.Interactable = true;
                if (!wins)
                    return;
                Mixer.PlayOnce(win);
                TweenAlpha.Begin(line.Node, 0.2f, 1);
                box.FadeIn(8, Symbols[first].Pays);
                // The number of coins grows with the win: 145 for 50,000 and 25 for 2,000.
                coins.Emit(20 + Symbols[first].Pays / 400);
            }
        });
        BuildTable(page);
    }

    private static Reel BuildReel(Node window, int place)
    {
        var strip = window.AddNode("Reel", (place - 1) * (ReelWidth + 10), 0);
        strip.AddSprite("panel_light", 0, 0, ReelWidth, 3 * RowHeight + 24);
        return strip.Add<Reel>(reel =>
        {
            reel.Knock = Assets.FindSound("ui", "card_flip");
            // Index 0 is the top row and index 2 the middle one. The start symbols are shifted by
            // two per reel, so the middle row opens with 2, 4 and 1 and not with a win. The index
            // runs up to Rows - 1, so ReelsPage.Symbols must hold at least that many.
            for (var i = 0; i < Rows; i++)
                reel.Symbols[i] = strip.AddSprite(
                    ReelsPage.Symbols[(i + place * 2) % Rows].Icon,
                    0,
                    (2 - i) * RowHeight,
                    92,
                    92
                );
        });
    }

    private static CWinShowMgr BuildWinBox(Node front)
    {
        var box = front.AddSprite("panel_dark", 0, -RowHeight - 8, 400, 104);
        var amount = box.Node.AddNumber("", 0, 2, 66);
        return box.Node.Add<CWinShowMgr>(win =>
            (win.m_container, win.m_Number, win.m_bNeedComma) = (box, amount, true)
        );
    }

    private static Particles BuildCoins(Node front) =>
        front
            .AddNode("Coins", 0, -20)
            .Add<Particles>(p =>
            {
                (p.Atlas, p.SpriteNames) = (Atlas.Find("ui"), [.. Enumerable.Range(0, 12).Select(i => $"coin_{i:00}")]);
                (p.PicturesPerSecond, p.Life, p.Speed, p.Direction) = (24, 2, (400, 900), (40, 140));
                (p.Gravity, p.Size, p.Spread, p.Rotation) = (1500, (0.5f, 0.9f), new(300, 40), (0, 360));
            });

    /// <summary>The table of pays slides out from behind its button and back.</summary>
    private static void BuildTable(Node page)
    {
        var window = page.AddNode("Table", 318, 30);
        window.Add<Panel>(panel =>
        {
            (panel.Clipping, panel.Depth) = (Clipping.Soft, 1);
            panel.BaseClip = Rect.Around(default, new(310, 410));
        });
        var table = window.AddNode("Drawer");
        table.AddSprite("panel_dark", 0, 0, 296, 394);
        table.AddLabel("賠率表", 0, 152, 32, TextStyle.Gold);
        for (var i = 0; i < Symbols.Length; i++)
        {
            for (var j = 0; j < 3; j++)
                table.AddSprite(Symbols[i].Icon, -104 + j * 42, 94 - i * 60, 40, 40);
            table.AddNumber($"{Symbols[i].Pays:N0}", 124, 94 - i * 60, 30, Align.Right);
        }
        // Shut, the drawer is 320 to the right; its left edge is then at 172, past the clip's edge
        // at 155, so it is out of sight.
        var slide = table.Add<MoveMachine>(machine =>
        {
            (machine.startPosition, machine.targetPosition) = (new(320, 0, 0), default);
            (machine.m_animationCurve, machine.m_fUpdateTime) = (Curve.Of(Ease.OutBack), 1 / 24f);
        });
        slide.init(table);
        var open = false;
        var button = page.AddButton("btn_purple", "賠率表", 318, -222, 200, 66);
        button.Click.Add(Toggle);
        // open starts as false, so this first call slides the table out as soon as the page is
        // built.
        Toggle();

        void Toggle()
        {
            // Ends a move still under way before the next begins, for clicks that come quickly.
            slide.stopMove();
            open = !open;
            slide.startMove(open ? MoveMachine.EPlayType.NORMAL_PLAY : MoveMachine.EPlayType.PLAY_BACK);
        }
    }

    private sealed class Reel : Component
    {
        private const float Speed = 46;

        public Sprite[] Symbols = new Sprite[Rows];
        public Sound? Knock;

        /// <summary>
        /// Does the placing of the strip while it runs and the rebound at the end.
        /// </summary>
        private readonly RollStop_ReboundEffect bounce = new(RowHeight);
        private Node[] strip = [];
        private Action? stopped;
        /// <summary>
        /// How far the strip is shifted from its resting place. Run keeps it above -56 by moving it
        /// up one row in time.
        /// </summary>
        private float head;
        private int framesLeft;
        private int result;
        private bool stopping;

        /// <summary>
        /// frames must be at least 1. With 0, Run would not be entered, stopping would stay false
        /// and then would not be called.
        /// </summary>
        public void Spin(int symbol, int frames, Action? then) =>
            (result, framesLeft, stopped, stopping) = (symbol, frames, then, false);

        protected override void OnCreated() => strip = [.. Symbols.Select(symbol => symbol.Node)];

        /// <summary>
        /// Goes through two phases: Run while frames are left, then the rebound, frame by frame,
        /// until doEffect returns true. Otherwise the reel is idle and the method returns at once.
        /// </summary>
        protected override void OnUpdate()
        {
            if (framesLeft > 0)
            {
                Run();
                return;
            }
            if (!stopping || !bounce.doEffect(ref head, strip))
                return;
            // Cleared before the callback, so a callback that starts a new spin finds the reel at
            // rest.
            stopping = false;
            stopped?.Invoke();
        }

        private void Run()
        {
            // The step is per frame, not per second, so the speed follows the frame rate.
            head -= Speed;
            if (head <= -RowHeight / 2f)
            {
                // From 0 the shift goes to -46, then to -92, which becomes 20. The strip jumps up
                // one row while the pictures move down one, so the eye sees no jump. One
                // correction is enough because a step is shorter than a row.
                head += RowHeight;
                // Works from the bottom up, so a picture is copied before it is overwritten. The
                // other way round the top one would spread over the whole strip.
                for (var i = Rows - 1; i > 0; i--)
                    Symbols[i].SpriteName = Symbols[i - 1].SpriteName;
                Symbols[0].SpriteName = Maths.RandomOf(ReelsPage.Symbols).Icon;
            }
            bounce.moveAllRoll(strip, head, RowHeight);
            if (--framesLeft > 0)
                return;
            // The last running frame puts the drawn symbol in the middle row, whatever stood
            // there. The other rows keep their random pictures.
            Symbols[Rows / 2].SpriteName = ReelsPage.Symbols[result].Icon;
            Mixer.PlayOnce(Knock);
            // Clears the rebound left from the last spin before OnUpdate begins to call doEffect
            // again.
            bounce.resetEffect();
            stopping = true;
        }
    }
}
