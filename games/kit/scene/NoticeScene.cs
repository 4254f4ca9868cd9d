/*
 * Assembles one notice as a tree of nodes and hands back the component that MessageMgr shows and
 * closes. Build lays out shade, light, sheet, hero, words and button, and puts the animator on the
 * root node. The clips in Moves find the parts by node path, such as "Sheet/Hero", so a node
 * renamed in one place must be renamed in the other. The component's start trigger plays "open"
 * and its end trigger "leaving"; each clip calls back into the component as it finishes, which is
 * how the notice's owner learns that it stands or has gone.
 */
using Engine;
using Game.Tool;

namespace Games.Kit;

/// <summary>
/// Builds a notice: the game's plaque falls in over the darkened board, its hero rises behind it in coloured light, and
/// sparks fly.
/// </summary>
public static class NoticeScene
{
    /// <summary>
    /// Times the fall and the call of OnStartAniEnd alike, so auto play begins its count as the
    /// plaque comes to rest, though the hero still rises until 0.75.
    /// </summary>
    private const float FallSeconds = 0.45f;
    private const float LeaveSeconds = 0.25f;
    /// <summary>
    /// Ends "open" and begins "leaving", so the shade does not jump when the notice closes.
    /// </summary>
    private const float Darkness = 0.7f;

    /// <summary>The plaque hangs low, to leave room for the hero.</summary>
    private const float SheetY = -92;
    /// <summary>
    /// Counted from the sheet, not the board: at rest the hero stands at -92 + 120 = 28.
    /// </summary>
    private const float HeroY = 120;
    private const int HeroSize = 256;
    private const int LineSize = 28;

    private static readonly AnimatorController Moves = new AnimatorController()
        .State("hidden", new Clip().On("Shade").Alpha((0, 0)).On("Light").Alpha((0, 0)).On("Sheet").Scale((0, 0)))
        .State(
            "open",
            new Clip()
                .On("Shade")
                .Alpha((0, 0), (0.25f, Darkness))
                .On("Light")
                .Alpha((0, 0), (FallSeconds, 1))
                .On("Sheet")
                .Scale((0, 0.3f), (FallSeconds, 1, Ease.OutBack))
                .Y((0, 200), (FallSeconds, SheetY, Ease.OutBack))
                .On("Sheet/Hero")
                .Y((0.3f, -120), (0.75f, HeroY, Ease.OutBack))
                .Scale((0.25f, 0), (0.6f, 1, Ease.OutQuad))
                .On("Light/Sparks")
                .Value<Particles>(SetRate, (0, 0), (0.3f, 500, Ease.Hold), (0.45f, 14, Ease.Hold))
                .At<AnimationEvnetObject>(FallSeconds, notice => notice.OnStartAniEnd()),
            trigger: AnimationEvnetObject.ToStart
        )
        .State(
            "leaving",
            new Clip()
                .On("Shade")
                .Alpha((0, Darkness), (LeaveSeconds, 0))
                .On("Light")
                .Alpha((0, 1), (LeaveSeconds, 0))
                .On("Sheet")
                .Scale((0, 1), (LeaveSeconds, 0, Ease.InBack))
                .At<AnimationEvnetObject>(LeaveSeconds, notice => notice.OnAniEnd()),
            trigger: AnimationEvnetObject.ToEnd
        );

    public static AnimationEvnetObject Build(SlotScene scene, Notice notice)
    {
        var node = scene.Notices.AddNode(notice.Title);
        // under a curtain that runs at the same time
        node.AddCover("Shade", "#05020c").Depth = -2;
        AddLight(node.AddNode("Light", 0, 70).Add<Sprite>().Node, notice.Light);
        var sheet = node.AddNode("Sheet");
        // Made even when the bundle has no such figure, since the "open" clip moves this node
        // either way.
        var hero = sheet.AddNode("Hero");
        if (scene.Has(notice.Hero))
            Character.Create(hero, scene.Bundle, notice.Hero, HeroSize).Speed = 1.5f;
        sheet.AddSprite("plaque", atlas: scene.Bundle).Node.Add<HitArea>();
        notice.Decorate?.Invoke(sheet);
        scene.AddWord(sheet, notice.Title, 0, 76, 116, 480);
        sheet.AddGlintsRound(580, 350, rate: 6);
        return node.Add<AnimationEvnetObject>(board =>
        {
            // These take the strings of SetNumber, so their count and order must agree with what
            // the caller passes to Show; a notice with Text has none.
            board.m_cspnNumber = notice.Text == "" ? AddNumbers(scene, sheet, notice) : [];
            if (notice.Text != "")
                AddText(sheet, notice, scene.Bundle);
            board.m_animatiorSelf = node.Add<Animator>(animator => animator.Controller = Moves);
            // Without a button nothing here lets the player close the notice; its owner must, as
            // CloseGetFreeGame does.
            if (notice.Button == null)
                return;
            board.m_gojButton = sheet
                .AddNode("Place", 0, -160)
                .Beating(1.05f)
                .AddButton("button", notice.Button, 0, 0, 250, 84, scene.Bundle);
            board.m_gojButton.Node.Add<PressedBySpace>();
            // it takes no press while the notice comes in, and would turn from grey to its colour under the player's eyes
            board.m_gojButton.Disabled = "";
            if (notice.ButtonMoves is { } moves)
                board.BtnAnim = board.m_gojButton.Node.Add<Animator>(animator => animator.Controller = moves);
        });
    }

    private static void AddLight(Node light, string color)
    {
        light.AddLight("glow", 0, 0, 1200, color).Alpha = 0.7f;
        light.AddRays(0, 0, 1300, color);
        light.AddSparks(Color.FromHex(color));
    }

    private static AbstractSpriteNumber[] AddNumbers(SlotScene scene, Node sheet, Notice notice)
    {
        var y = notice.Button == null ? -56 : -44;
        // A unit takes the whole row: Count and Sum are not shown beside it. Its middle moves
        // right by 30 for each character, so two characters stand at 110.
        if (notice.Unit != "")
        {
            scene.AddWord(sheet, notice.Unit, 50 + 30 * notice.Unit.Length, y - 12, 96, 170);
            return [scene.AddNumber(sheet, -44, y, 136)];
        }
        // Empty parts drop out, so the comma appears only between a count and a sum.
        var line = string.Join("，", new[] { notice.Count, notice.Sum }.Where(text => text != ""));
        var place = sheet.AddNode("Amount", 0, line == "" ? y : y - 28);
        var amount = scene.AddNumber(place, 0, 0, line == "" || notice.Button == null ? 110 : 80);
        place.Add<NumberFit>(fit => fit.Width = 460);
        // the count and the words behind it stand in the middle together
        var left = (notice.Count == "" ? 0 : 22) - LineSize * line.Length / 2;
        // Takes each character to be LineSize wide. Four characters with a count start at 22 - 56
        // = -34, and the count ends at -46; without a count they start at -56.
        sheet.AddLabel(line, left, 0, LineSize, TextStyle.Outlined, 460, Align.Left);
        return notice.Count == "" ? [amount] : [scene.AddNumber(sheet, left - 12, 0, 44, Align.Right), amount];
    }

    private static void AddText(Node sheet, Notice notice, string art)
    {
        // Centres the row: three symbols stand at -100, 0 and 100, two at -50 and 50.
        for (var i = 0; i < notice.Symbols.Length; i++)
            sheet.AddSprite(
                SymbolNames.Of(notice.Symbols[i]),
                (i - (notice.Symbols.Length - 1) / 2f) * 100,
                -22,
                92,
                92,
                art
            );
        sheet.AddLabel(notice.Text, 0, notice.Symbols.Length > 0 ? -90 : -40, 27, TextStyle.Outlined, 460);
    }

    private static void SetRate(Particles particles, float rate) => particles.Rate = rate;
}
