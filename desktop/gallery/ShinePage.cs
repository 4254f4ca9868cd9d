/*
 * Fills a page with six cards, three across and two down, each showing one effect that goes on
 * without the player. Build calls AddCard for the frame and title, then hands the card to one
 * method that puts its effect inside. The cards share no state. Only the doors also answer a
 * click, and their open flag lives in the closure of BuildDoors.
 */
using Engine;

namespace Desktop;

/// <summary>Light and pictures that run by themselves.</summary>
internal static class ShinePage
{
    private const int Card = 300;

    public static void Build(Node page)
    {
        BuildBlast(AddCard(page, -1, 1, "迸發"));
        BuildWaves(AddCard(page, 0, 1, "極光"));
        BuildDoors(AddCard(page, 1, 1, "開門"));
        BuildCoin(AddCard(page, -1, 0, "連續圖"));
        BuildScroll(AddCard(page, 0, 0, "捲動"));
        BuildLamps(AddCard(page, 1, 0, "輪流發亮"));
    }

    private static Node AddCard(Node page, int column, int row, string title)
    {
        // Columns -1, 0 and 1 land at -312, 0 and 312, which leaves 12 between cards 300 wide. Row
        // 1 is the upper one, and any other value gives the lower.
        var card = page.AddNode(title, column * (Card + 12), row == 1 ? 118 : -126);
        card.AddSprite("panel_inset", 0, 0, Card, 236);
        card.AddLabel(title, 0, -94, 22, TextStyle.Gold);
        return card;
    }

    private static void BuildBlast(Node card)
    {
        var light = card.AddSprite("glow", 0, 14, 290, 210);
        // A material of its own, not the shared Material.Additive, so shader values set on it stay
        // with this light.
        light.Material = new(Shaders.Blast, Blend.Add);
        light.Node.Add<BlastCtrl>(blast =>
        {
            blast.Sw_UseTexValue = true;
            (blast.ColorA, blast.ColorB) = (Color.FromHex("#ff3a14"), Color.FromHex("#ffe07a"));
            (blast._ColorStrength, blast._Thickness, blast._Timespeed, blast.Twist) = (4, 0.6f, 1.6f, 1.5f);
        });
        card.AddSprite("icon_bolt", 0, 14, 96, 96);
    }

    private static void BuildWaves(Node card)
    {
        var light = card.AddSprite("glow", 0, 14, 300, 210);
        // The BlastPan shader goes with BlastCtrl_Pan, as Blast goes with BlastCtrl in the card
        // before; change the two together.
        light.Material = new(Shaders.BlastPan, Blend.Add);
        light.Node.Add<BlastCtrl_Pan>(waves =>
        {
            waves.Sw_UseTexValue = true;
            (waves.ColorA, waves.ColorB) = (Color.FromHex("#1a4aff"), Color.FromHex("#7affd8"));
            (waves._ColorStrength, waves._Thickness, waves._Timespeed, waves.Twist) = (3, 0.7f, 0.5f, 0.8f);
        });
        card.AddSprite("icon_gem", 0, 14, 96, 96);
    }

    private static void BuildDoors(Node card)
    {
        var window = card.AddNode("Window", 0, 14);
        window.Add<Panel>(panel =>
        {
            (panel.Clipping, panel.Depth) = (Clipping.Soft, 1);
            // Centred on the window and 272 wide, so it cuts at -136 and 136. The doors rely on
            // this edge to vanish when they open.
            panel.BaseClip = Rect.Around(default, new(272, 176));
        });
        window.AddSprite("rays", 0, 0, 260, 260).Color = Color.FromHex("#ffc85a90");
        window.AddSprite("icon_gift", 0, 0, 104, 104);
        // Pictures 140 wide at -68 and 68 cover -138 to 2 and -2 to 138: they overlap by 4 in the
        // middle and reach past the clip. Moved by the target of 140, the right one begins at 138,
        // wholly outside.
        var left = AddDoor(window, -68);
        var right = AddDoor(window, 68);
        var doors = window.Add<OpeningAnim>(d =>
            (d.m_spLeft, d.m_spRight, d.m_fOpenTargetX, d.m_fSecTarget) = (left, right, 140, 0.5f)
        );
        // Shared by the click and the timer, which both call Turn, so a click also changes what
        // the next timed turn does.
        var open = false;
        Touch.On(card.AddSprite("white", 0, 0, Card, 236).Node).Click.Add(_ => Turn());
        // The last child is the white sprite only because it was added just above; a child added
        // to the card in between would be faded in its place.
        card.Children[^1].Need<Sprite>().Alpha = 0.01f;
        doors.Later(1.5f, Turn, 2.5f);

        void Turn()
        {
            open = !open;
            if (open)
                doors.playOpenAnim();
            else
                doors.playCloseAnim(null);
        }
    }

    /// <summary>Both halves move about the centre, so each hangs its picture to its own side.</summary>
    private static Sprite AddDoor(Node window, float x)
    {
        // This sprite is given no picture. It stands at the window's centre as the part
        // OpeningAnim moves, and carries the offset picture along.
        var half = window.AddNode("Half").Add<Sprite>();
        half.Node.AddSprite("panel_gold", x, 0, 140, 180);
        return half;
    }

    /// <summary>
    /// Runs the same coin_ pictures twice at the same rate of 12, on the left through SpriteAnim
    /// and on the right through UISpriteAnimationEnablePlay.
    /// </summary>
    private static void BuildCoin(Node card)
    {
        var coin = card.AddSprite("coin_00", -66, 14, 110, 110);
        coin.Node.Add<SpriteAnim>(turn =>
            (turn.m_namePrefix, turn.m_framerate, turn.m_loop, turn.m_pixelSnap) = ("coin_", 12, true, false)
        );
        var back = card.AddSprite("coin_00", 66, 14, 110, 110);
        back.Node.Add<UISpriteAnimationEnablePlay>(turn =>
            (turn.namePrefix, turn.framesPerSecond, turn.mSnap) = ("coin_", 12, false)
        );
    }

    private static void BuildScroll(Node card)
    {
        // The UV rectangle spans 4.5 by 3 textures over 264 by 174, so a tile is about 58 on both
        // sides and stays square. Going past 1 needs the Repeats flag that Stripes sets.
        var picture = card.AddNode("Picture", 0, 14)
            .Add<Picture>(p =>
            {
                (p.Texture, p.UvRect) = (Stripes(), new(0, 0, 4.5f, 3));
                p.SetSize(264, 174);
            });
        card.AddSprite("avatar_frame", 0, 14, 280, 190);
        var scroll = picture.Node.Add<AniUVMove_SolidMasked>(s =>
            (s.m_utPic, s.m_fUVSpeed_X, s.m_fUVSpeed_Y) = (picture, 0.5f, 0)
        );
        // Called after the component has its picture and speeds.
        scroll.start();
        card.AddSprite("icon_star", 0, 14, 96, 96);
    }

    /// <summary>Candy stripes that go on at every edge.</summary>
    private static Texture Stripes()
    {
        const int size = 64;
        var pixels = new byte[size * size * 4];
        for (var i = 0; i < size * size; i++)
        {
            // Column plus row, wrapped at 64, gives slanted stripes: (0, 0) is 0 and dark, (32, 0)
            // is 0.5 and pale, (63, 1) wraps to 0 again. The period equals the size, so opposite
            // edges meet without a seam.
            var along = (i % size + i / size) % size / (float)size;
            var light = along < 0.5f ? Color.FromHex("#ff5a8a") : Color.FromHex("#ffd0e0");
            (pixels[i * 4], pixels[i * 4 + 1]) = ((byte)(light.R * 255), (byte)(light.G * 255));
            (pixels[i * 4 + 2], pixels[i * 4 + 3]) = ((byte)(light.B * 255), 255);
        }
        return new(size, size, pixels) { Repeats = true };
    }

    private static void BuildLamps(Node card)
    {
        string[] colors = ["#ff5a5a", "#ffd54a", "#7be06a", "#5aa8ff", "#d07aff"];
        var lamps = card.AddNode("Lamps", 0, 14);
        for (var i = 0; i < 15; i++)
        {
            // Whole-number division splits i into five columns and three rows: i = 0 is (-100, 54)
            // and i = 7 is the middle, (0, 0).
            var (x, y) = ((i % 5 - 2) * 50, (1 - i / 5) * 54);
            // The dim dot hangs on the card, so it adds the 14 that the Lamps node already has.
            // Only flares go under Lamps, where ShineLoopAni sits.
            card.AddSprite("dot", x, 14 + y, 34, 34).Alpha = 0.25f;
            var lamp = lamps.AddSprite("flare", x, y, 110, 110);
            (lamp.Material, lamp.Color) = (Material.Additive, Color.FromHex(colors[i % 5]));
        }
        lamps.Add<ShineLoopAni>(shine => (shine.m_fDuration, shine.m_fIntervial) = (0.9f, 0.1f));
    }
}
