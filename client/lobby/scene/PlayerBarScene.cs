/*
 * Builds the player's part of the upper bar and returns the BasicInfo that holds its pieces. Build
 * works inside the set-up call of that component, so the helpers can store their nodes in it as
 * they go: first the picture, then name and experience, then the back button, and last the money
 * boxes through MoneyScene. The experience detail goes below a separate node, so that it can slide
 * out from behind the bar. What a tournament has no room for is collected in
 * objectsOutsideTournament.
 */
using Engine;
using Public;

namespace Lobby;

/// <summary>The left half of the upper bar: picture, name and the way to the next level.</summary>
internal static class PlayerBarScene
{
    /// <summary>
    /// Heights count from the upper edge of the window, so they are negative.
    /// </summary>
    private const int Middle = -33;
    private const int PictureY = -36;
    private const int BarWidth = 150;

    /// <param name="under">For what slides out from under the bar.</param>
    public static BasicInfo Build(Node bars, Node under, Lobby lobby)
    {
        var left = bars.AddEdge("Left", left: 0, top: 0);
        return bars.AddNode("Player")
            .Add<BasicInfo>(info =>
            {
                BuildPicture(info, left);
                var progress = left.AddNode("Progress");
                info.m_lblName = progress.AddLabel("", 86, -18, 18, TextStyle.Outlined, 166, Align.Left);
                // A node of its own for the sliding board, since the mover shifts the whole node
                // and must not take the name or the bar along.
                var boards = under.AddEdge("Left", left: 0, top: 0);
                info.m_expMgr = BuildExperience(info, progress, boards);
                // MoneyScene adds its plus button to the same list further down, so this has to
                // add to the list and not replace it.
                info.objectsOutsideTournament.AddRange([progress, boards]);
                info.btnBack = left.AddButton("round_purple", "", 300, Middle, 52, 52);
                info.btnBack.Node.AddSprite("sign_back", 0, 2, 34, 34);
                // MoneyScene places its boxes 4 above this node, so Middle - 4 brings them back to
                // Middle: -37 + 4 = -33.
                MoneyScene.Build(info, bars.AddEdge("Money", top: 0).AddNode("Boxes", -476, Middle - 4), lobby);
            });
    }

    private static void BuildPicture(BasicInfo info, Node left)
    {
        // Made before the photo and the frame so that it lies behind them.
        var effect = left.AddSprite("glow_ring", 39, PictureY, 96, 96);
        (effect.Material, effect.Color) = (Material.Additive, Color.FromHex("#ffd36a"));
        effect.Node.Add<TweenRotation>(turn =>
            (turn.To, turn.Duration, turn.Style) = (new(0, 0, 360), 4, TweenStyle.Loop)
        );
        var photo = Portrait.AddPicture(left, 39, PictureY, 46);
        info.m_PlayerPhoto = photo.Node.Add<UITextureWithPlayerPhoto>(picture => picture.m_ttPhoto = photo);
        var frame = left.AddSprite("bg_prize1", 39, PictureY + 7, 65, 72, LobbyScene.Art);
        // Frame and glow are siblings, so the component that changes both sits on the node above
        // them.
        info.g_frameSetting = left.Add<BasicInfoFrameSetting>(setting =>
            (setting.m_uisFrame, setting.m_gobFrameEffect) = (frame, effect.Node)
        );
        // Has no picture yet; only its place and size are settled here.
        info.m_spBadge = left.AddSprite("", 62, -56, 30, 30);
        (info.m_goNewInfo, info.m_lbNewInfo) = left.AddRedPoint(64, -16);
        info.m_goNewInfo.Active = false;
    }

    private static ExpMgr BuildExperience(BasicInfo info, Node left, Node under)
    {
        // The track is 12 wider and 8 higher than the fill, which leaves a rim of 6 at the ends
        // and 4 above and below.
        var track = left.AddSprite("progress_back", 170, -46, BarWidth + 12, 22);
        var fill = track.Node.AddSprite("level", 0, 0, BarWidth, 14, LobbyScene.Art);
        var star = track.Node.AddSprite("flare", 0, 0, 34, 34);
        (star.Material, star.Color) = (Material.Additive, Color.FromHex("#eaffd0"));
        var title = track.Node.AddSprite("level_xp", 52, 1, atlas: LobbyScene.Art);
        var burst = AddBurst(track.Node);
        var level = track.Node.AddSprite("icon_star", -80, 1, 42, 42).Node;
        info.PlayerLevel = level.AddLabel("", 0, -2, 15, TextStyle.Outlined, 30);
        // The with expression copies the style, so the thinner or thicker outline stays with this
        // label and other users of Outlined keep theirs.
        var doubleTime = track.Node.AddLabel("", -15, 1, 17, TextStyle.Outlined with { Outline = 0.13f }, 84);
        return track.Node.Add<ExpMgr>(exp =>
        {
            // The bar is centred on the track, so its fill runs from -75 to 75, and BarWidth / 2
            // is where the star stops at a full level.
            exp.expBar = track.Node.Add<ExpBar>(bar =>
            {
                (bar.bar, bar.expTitle, bar.starEffect) = (fill, title, star.Node);
                (bar.levelUpEffect, bar.starEffectEndX) = (burst, BarWidth / 2);
            });
            (exp.m_goDoubleBoard, exp.m_lbTime) = (doubleTime.Node, doubleTime);
            BuildDetail(exp, under);
        });
    }

    /// <summary>
    /// The sparks start all along the bar, since the spread is as wide as the fill. A rate of 90
    /// over a duration of 0.5 gives about 45 of them; each stays opaque for 0.6 of its life and
    /// then fades.
    /// </summary>
    private static Particles AddBurst(Node track) =>
        track
            .AddNode("LevelUp")
            .Add<Particles>(sparks =>
            {
                (sparks.Atlas, sparks.SpriteNames) = (Atlas.Find("ui"), ["star", "sparkle"]);
                (sparks.Rate, sparks.Duration, sparks.Life) = (90, 0.5f, (0.5f, 1.1f));
                (sparks.Speed, sparks.Gravity, sparks.Spin) = ((60, 240), 260, (-180, 180));
                (sparks.Size, sparks.Spread) = ((0.2f, 0.5f), new(BarWidth, 8));
                sparks.Tints = [Color.FromHex("#fff2a0"), Color.FromHex("#9affc8"), Color.White];
                sparks.AlphaOverLife = new Curve(new(0, 1), new(0.6f, 1), new(1, 0));
            });

    /// <summary>Slides out from under the bar, beside an event's collector, when the player presses the experience.</summary>
    private static void BuildDetail(ExpMgr exp, Node under)
    {
        // Stays at the middle of its parent, because it is the parent that moves.
        var board = under.AddSprite("panel_dark", 0, 0, 300, 140).Node;
        board.AddSprite("icon_star", -112, 26, 40, 40);
        board.AddLabel("距離升級還差", -82, 38, 16, TextStyle.Plain, 200, Align.Left);
        exp.m_lbExpRatio = board.AddLabel("", -82, 16, 22, TextStyle.Amount, 210, Align.Left);
        board.AddSprite("icon_gift", -112, -30, 40, 40);
        board.AddLabel("升到", -82, -20, 16, TextStyle.Plain, 80, Align.Left);
        exp.m_lbLevel = board.AddLabel("", -42, -20, 18, TextStyle.Gold, 80, Align.Left);
        exp.m_lbAward = board.AddLabel("", -82, -42, 22, TextStyle.Amount, 210, Align.Left);
        exp.m_goDetailBoard = board;
        // The board is 140 high, so at the target its top lies at -134 + 70 = -64, still 3 behind
        // the bar's lower edge at -67, and no gap shows. A change of the board's height or of
        // TopBarScene.Height needs a new target.
        exp.m_mmDetail = under.Add<MoveMachine>(slide =>
        {
            (slide.startPosition, slide.targetPosition) = (new(284, -2, 0), new(284, -134, 0));
            (slide.m_animationCurve, slide.m_fUpdateTime) = (Curve.Of(Ease.OutCubic), 1 / 15f);
        });
    }
}
