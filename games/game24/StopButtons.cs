/*
 * Turns a click or a key into one Pressed call with the reel's number. Both ways lead through
 * Press, which closes that reel's button before it tells anyone. A button's Interactable is also
 * the only record of whether its reel may be stopped: Open sets it, Close clears it, and OnUpdate
 * asks it before it takes a key.
 */
using Engine;
using Games.Kit;

namespace Game24;

/// <summary>A button under each reel, its key, and a hand that points at it.</summary>
public sealed class StopButtons : Component
{
    /// <summary>
    /// The place in the list is the number of the reel. Buttons and hands are made from this list
    /// but opened by Strips.Reels, so the two counts must agree.
    /// </summary>
    private static readonly Key[] keys = [Key.Z, Key.X, Key.C];

    private Button[] stopLine = [];
    private Node[] hand = [];

    /// <summary>Told the number of the reel.</summary>
    public Signal<int> Pressed { get; } = new();

    public static StopButtons Create(SlotScene kit, float y)
    {
        var row = kit.Front.AddNode("Stop", 0, y);
        return row.Add<StopButtons>(stop =>
        {
            stop.stopLine =
            [
                .. keys.Select(
                    (key, reel) =>
                    {
                        var x = kit.Shape.MiddleOfColumn(reel).X;
                        var button = row.AddButton("stop", "", x, 0, atlas: kit.Bundle);
                        button.Node.Name = $"btnStopLine{reel}";
                        button.Node.AddLabel($"{key}", 0, 8, 34, TextStyle.Outlined);
                        button.Click.Add(() => stop.Press(reel));
                        return button;
                    }
                ),
            ];
            // The hands take their places from the buttons, which therefore come first.
            stop.hand =
            [
                .. stop.stopLine.Select(
                    (button, reel) => row.AddNode($"hand{reel}", button.Node.LocalPosition.X, 54).Bobbing(10, 0.25f)
                ),
            ];
            foreach (var marker in stop.hand)
                marker.AddSprite("hand", 0, 0, atlas: kit.Bundle);
            // Closed from the start, until the view calls Open.
            stop.Close();
        });
    }

    public void Open()
    {
        foreach (var reel in Enumerable.Range(0, Strips.Reels))
            stopLine[reel].Interactable = hand[reel].Active = true;
    }

    /// <summary>
    /// The buttons stay open; only the pointing ends.
    /// </summary>
    public void HideHands()
    {
        foreach (var marker in hand)
            marker.Active = false;
    }

    public void Close(int reel) => stopLine[reel].Interactable = hand[reel].Active = false;

    public void Close()
    {
        for (var reel = 0; reel < Strips.Reels; reel++)
            Close(reel);
    }

    protected override void OnUpdate()
    {
        // A key does not pass through the button, so its state is asked here. Keys are left alone
        // while Input.Typist is set.
        for (var reel = 0; reel < keys.Length; reel++)
            if (stopLine[reel].Interactable && Input.Typist == null && Input.GetKeyDown(keys[reel]))
                Press(reel);
    }

    private void Press(int reel)
    {
        Close(reel);
        Pressed.Call(reel);
    }
}
