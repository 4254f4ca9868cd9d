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

    /// <param name="sheet">The theme's sprite for it, sliced.</param>
    /// <param name="button">What its button says; none for a notice that goes by itself.</param>
    /// <param name="unit">Stands behind the number.</param>
    /// <param name="decorate">Adds to the sheet what belongs to the game.</param>
    public static AnimationEvnetObject Build(
        SlotScene scene,
        string sheet,
        string title,
        string? button = null,
        string unit = "",
        Action<Node>? decorate = null
    )
    {
        var node = scene.Notices.AddNode(title);
        var shade = node.AddSprite("white", 0, 0, 1280, 720);
        (shade.Node.Name, shade.Color) = ("Shade", Color.Black);
        shade.AnchorTo(null, 0, 0, 0, 0);
        var light = node.AddSprite("rays", 0, 10, 1100, 1100);
        (light.Node.Name, light.Material, light.Color) = ("Light", Material.Additive, Color.FromHex("#fff0b0"));
        light.Node.Add<TweenRotation>(turn =>
            (turn.To, turn.Duration, turn.Style) = (new(0, 0, 360), 40, TweenStyle.Loop)
        );
        var back = node.AddNode("Sheet");
        back.AddSprite(sheet, 0, 10, Width, Height, scene.Bundle).Node.Add<HitArea>();
        decorate?.Invoke(back);
        back.AddLabel(title, 0, 112, 52, TextStyle.Title, Width - 120);
        var number = back.AddNumber("0", 0, 10, 110);
        if (unit != "")
            back.AddLabel(unit, 0, -66, 30, TextStyle.Outlined);
        return node.Add<AnimationEvnetObject>(notice =>
        {
            notice.m_cspnNumber = [number];
            notice.m_animatiorSelf = node.Add<Animator>(animator => animator.Controller = Moves);
            if (button != null)
                notice.m_gojButton = back.AddButton("btn_red", button, 0, -128, 240, 78);
        });
    }
}
