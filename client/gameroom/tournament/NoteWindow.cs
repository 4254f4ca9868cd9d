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
        window.AddSprite("panel_gold", 0, 0, width, height);
        window.AddSprite("panel_title", 0, height / 2 - 12, 360, 76);
        window.AddLabel(title, 0, height / 2 - 6, 30, TextStyle.Gold);
        return window;
    }
}
