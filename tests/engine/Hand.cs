/*
 * Feeds pointer, button and key events into Input and then runs Stage.Step, so a test sees the
 * effect once the call returns. Press leaves the button down until Release, and Drag joins the two
 * with moves between, taking frames + 2 steps in all. Box only builds a target and steps nothing.
 */
using System.Numerics;
using Engine;

namespace Tests.Engine;

/// <summary>A player's hand: each move takes a frame.</summary>
internal static class Hand
{
    public static Node Box(string name, Node parent, Vector2 at, int width, int height, int depth = 0)
    {
        var node = new Node(name, parent) { LocalPosition = new(at, 0) };
        node.Add<Picture>(p =>
        {
            p.SetSize(width, height);
            p.Depth = depth;
        });
        return node;
    }

    public static void Frames(int count = 1)
    {
        for (var i = 0; i < count; i++)
            Stage.Step();
    }

    public static void Click(Vector2 at)
    {
        Input.InjectClick(at);
        Stage.Step();
    }

    public static void Press(Vector2 at)
    {
        Input.InjectPointer(at);
        Input.InjectButton(true);
        Stage.Step();
    }

    public static void Move(Vector2 to)
    {
        Input.InjectPointer(to);
        Stage.Step();
    }

    public static void Release()
    {
        Input.InjectButton(false);
        Stage.Step();
    }

    public static void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        Press(from);
        // Counting starts at 1 because Press already stands at the start: with 10 frames the first
        // move goes a tenth of the way and the last ends exactly on the target.
        for (var i = 1; i <= frames; i++)
            Move(Vector2.Lerp(from, to, i / (float)frames));
        Release();
    }

    public static void Key(Key key, bool control = false, bool shift = false)
    {
        if (control)
            Input.InjectKey(global::Engine.Key.Control, true);
        if (shift)
            Input.InjectKey(global::Engine.Key.Shift, true);
        // Down and up both go in before the single step, so the key is struck within one frame.
        Input.InjectKey(key, true);
        Input.InjectKey(key, false);
        Input.InjectKey(global::Engine.Key.Control, false);
        Input.InjectKey(global::Engine.Key.Shift, false);
        Stage.Step();
    }
}
