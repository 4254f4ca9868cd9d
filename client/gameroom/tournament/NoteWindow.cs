using Engine;

namespace Game251;

/// <summary>A window that only tells something: its node is a button as large as the screen, so that a press anywhere closes it.</summary>
internal static class NoteWindow
{
    public static Node AddNote(this Node parent, string title, int depth, int width, int height)
    {
        var window = parent.AddNode("Note");
        window.Active = false;
        window.Add<Panel>(layer => layer.Depth = depth);
        window.Add<Sprite>(screen => screen.SetSize(1280, 720));
        window.Add<Button>(button => (button.HoverScale, button.PressedScale) = (1, 1));
        UITextureWithBlackBG.Create(window).Node.Need<HitArea>().Enabled = false;
        window.AddFrame(width, height);
        window.AddTitle(title, 0, height / 2 - 8, 360);
        window.AddRoundButton(
            "red",
            "close",
            width / 2 - 22,
            height / 2 - 22,
            onClick: window.Need<Button>().Click.Call
        );
        return window;
    }
}
