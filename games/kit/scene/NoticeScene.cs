using Engine;

namespace Games.Kit;

/// <summary>Builds a notice: a sheet that falls in over the darkened board, with a title, a great number and a button.</summary>
public static class NoticeScene
{
    private const float FallSeconds = 0.45f;
    private const float LeaveSeconds = 0.25f;
    private const int Width = 640;
    private const int Height = 360;

    private static readonly AnimatorController Moves = new AnimatorController()
        .State("hidden", new Clip().On("Shade").Alpha((0, 0)).On("Light").Alpha((0, 0)).On("Sheet").Scale((0, 0)))
        .State(
            "open",
            new Clip()
                .On("Shade")
                .Alpha((0, 0), (0.25f, 0.62f))
                .On("Light")
                .Alpha((0, 0), (FallSeconds, 0.8f))
                .On("Sheet")
                .Scale((0, 0.3f), (FallSeconds, 1, Ease.OutBack))
                .Y((0, 260), (FallSeconds, 0, Ease.OutBack))
                .At<AnimationEvnetObject>(FallSeconds, notice => notice.OnStartAniEnd()),
            trigger: AnimationEvnetObject.ToStart
        )
        .State(
            "leaving",
            new Clip()
                .On("Shade")
                .Alpha((0, 0.62f), (LeaveSeconds, 0))
                .On("Light")
                .Alpha((0, 0.8f), (LeaveSeconds, 0))
                .On("Sheet")
                .Scale((0, 1), (LeaveSeconds, 0, Ease.InBack))
                .At<AnimationEvnetObject>(LeaveSeconds, notice => notice.OnAniEnd()),
            trigger: AnimationEvnetObject.ToEnd
        );

    /// <summary>Its sheet is the theme's sprite "notice", sliced.</summary>
    public static AnimationEvnetObject Build(SlotScene scene, Notice notice)
    {
        var node = scene.Notices.AddNode(notice.Title);
        var shade = node.AddSprite("white", 0, 0, 1280, 720);
        (shade.Node.Name, shade.Color) = ("Shade", Color.Black);
        shade.AnchorTo(null, 0, 0, 0, 0);
        var light = node.AddSprite("rays", 0, 10, 1100, 1100);
        (light.Node.Name, light.Material, light.Color) = ("Light", Material.Additive, Color.FromHex("#fff0b0"));
        light.Node.Add<TweenRotation>(turn =>
            (turn.To, turn.Duration, turn.Style) = (new(0, 0, 360), 40, TweenStyle.Loop)
        );
        var sheet = node.AddNode("Sheet");
        sheet.AddSprite("notice", 0, 10, Width, Height, scene.Bundle).Node.Add<HitArea>();
        notice.Decorate?.Invoke(sheet);
        sheet.AddLabel(notice.Title, 0, 112, 52, TextStyle.Title, Width - 120);
        return node.Add<AnimationEvnetObject>(board =>
        {
            board.m_cspnNumber = notice.Text == "" ? AddNumbers(sheet, notice) : [];
            if (notice.Text != "")
                AddText(sheet, notice, scene.Bundle);
            board.m_animatiorSelf = node.Add<Animator>(animator => animator.Controller = Moves);
            if (notice.Button != null)
                board.m_gojButton = sheet.AddButton("btn_red", notice.Button, 0, -128, 240, 78);
        });
    }

    private static AbstractSpriteNumber[] AddNumbers(Node sheet, Notice notice)
    {
        if (notice.Unit != "")
        {
            sheet.AddLabel(notice.Unit, 40, -12, 58, TextStyle.Title, 200, Align.Left);
            return [sheet.AddNumber("0", 26, -2, 124, Align.Right)];
        }
        if (notice.Count == "")
            return [sheet.AddNumber("0", 0, -2, 110)];
        sheet.AddLabel(notice.Count, -48, 60, 28, TextStyle.Outlined, 240, Align.Left);
        return [sheet.AddNumber("0", -60, 62, 44, Align.Right), sheet.AddNumber("0", 0, -18, 110)];
    }

    private static void AddText(Node sheet, Notice notice, string art)
    {
        for (var i = 0; i < notice.Symbols.Length; i++)
            sheet.AddSprite(
                SymbolNames.Of(notice.Symbols[i]),
                (i - (notice.Symbols.Length - 1) / 2f) * 128,
                20,
                112,
                112,
                art
            );
        sheet.AddLabel(notice.Text, 0, -66, 27, TextStyle.Outlined, 540);
    }
}
