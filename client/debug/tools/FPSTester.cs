/*
 * Puts a column of toggles on the screen for vertical sync and the frame limit. The settings live
 * in Screen alone: Draw compares each toggle with it and calls a handler on a difference.
 */
using Engine;

/// <summary>Switches vertical sync and caps the pictures a second. The steps keep their rate whatever is chosen.</summary>
public sealed class FPSTester : Component
{
    private static readonly int[] Limits = [Screen.NoFrameLimit, 30, 60, 90, 120, 200];

    public static void OnChangeVsyc(bool on)
    {
        Screen.VerticalSync = on;
        Log.Info($"垂直同步:{on}");
    }

    public static void OnChangeFPSLimit(int choice)
    {
        // A choice outside the list changes nothing, and the log shows the limit still in force.
        if (choice >= 0 && choice < Limits.Length)
            Screen.FrameLimit = Limits[choice];
        Log.Info($"FPS 限制:{Screen.FrameLimit}");
    }

    protected override void OnStart()
    {
        OnChangeVsyc(true);
        Screen.FrameLimit = Screen.NoFrameLimit;
        GuiColumn.On(Node, nameof(FPSTester), Draw, 450, 200, 160);
    }

    private static void Draw(GuiColumn column)
    {
        if (column.Toggle("垂直同步", Screen.VerticalSync) != Screen.VerticalSync)
            OnChangeVsyc(!Screen.VerticalSync);
        // The limits act as radio buttons: with 60 in force, clicking 90 passes choice 3, while
        // clicking 60 again does nothing.
        foreach (var (choice, limit) in Limits.Index())
            if (column.Toggle($"FPS {limit}", limit == Screen.FrameLimit) && limit != Screen.FrameLimit)
                OnChangeFPSLimit(choice);
    }
}
