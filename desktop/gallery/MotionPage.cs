/*
 * Sends six icons back and forth along parallel lanes, one for each easing curve in Runners. Build
 * lays out the lanes and calls Run, which starts an endless tween sequence per icon. Since
 * distance and times are the same, the icons differ in their curve alone.
 */
using Engine;

namespace Desktop;

/// <summary>The same way in the same time, each with its own temper.</summary>
internal static class MotionPage
{
    private static readonly (Ease Ease, string Name, string Icon)[] Runners =
    [
        (Ease.Linear, "直線", "icon_ticket"),
        (Ease.InOutSine, "緩入緩出", "icon_star"),
        (Ease.OutCubic, "滑行", "icon_gem"),
        (Ease.OutBack, "過頭", "icon_heart"),
        (Ease.OutElastic, "彈簧", "icon_clover"),
        (Ease.OutBounce, "落地", "icon_dice"),
    ];

    public static void Build(Node page)
    {
        for (var i = 0; i < Runners.Length; i++)
        {
            var (ease, name, icon) = Runners[i];
            var y = 178 - i * 76;
            page.AddSprite("row", 0, y, 930, 64);
            page.AddLabel(name, -440, y, 24, TextStyle.Outlined, 150, Align.Left);
            var runner = page.AddSprite(icon, -230, y, 56, 56);
            Run(runner, ease);
        }
    }

    /// <summary>
    /// One round takes 1.6 + 0.5 + 1.6 + 0.5 = 4.2 seconds. At its end OnDone calls Run again for
    /// the next.
    /// </summary>
    private static void Run(Sprite runner, Ease ease)
    {
        void Move(float x) => runner.Node.LocalPosition = runner.Node.LocalPosition with { X = x };
        Tween
            .Sequence()
            .Then(-230, 410, 1.6f, Move)
            .Ease(ease)
            .Wait(0.5f)
            .Then(410, -230, 1.6f, Move)
            .Ease(ease)
            .Wait(0.5f)
            .OnDone(() => Run(runner, ease))
            .Bind(runner);
    }
}
