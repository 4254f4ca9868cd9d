using Engine;
using Public;

namespace Tests.Features;

/// <summary>What stands in the lobby's windows.</summary>
internal static class Seen
{
    /// <summary>A great win stands over the game.</summary>
    public static bool GreatWin => Scenes.Current.GetBelow<ASuperWinControl>().Single().m_aniSpecialWin.Node.Active;

    public static bool Text(string text) =>
        Stage.Persistent.GetBelow<Label>().Any(label => label.Running && label.Text.Contains(text));

    /// <summary>Clicks with the pointer, where a cover or a disabled button may be in the way.</summary>
    public static void Click(this Guest guest, float x = 0, float y = 0)
    {
        Input.InjectClick(new(x, y));
        guest.Frames(4);
    }

    public static void DoubleClick(this Guest guest, string button)
    {
        guest.Until(() => Guest.FindButton(button) is { Interactable: true }, $"the button '{button}'");
        guest.Seconds(1);
        guest.DoubleClick(Guest.FindButton(button)!.Node);
    }

    /// <summary>As slow as desktops allow.</summary>
    public static void DoubleClick(this Guest guest, Node button)
    {
        var at = button.Position;
        guest.Click(at.X, at.Y);
        guest.Seconds(0.4);
        guest.Click(at.X, at.Y);
    }
}
