/*
 * Builds a cash symbol from a light, a sprite and a label, and animates it through named clips.
 * The constructor leaves it inactive; ValueBoard sets its Text and calls Show, which switches the
 * node on and plays a clip, while Hide switches it off. The name of the last clip asked for is
 * kept, so that repeated calls to Show do not restart it.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace Games.ValuedCells;

/// <summary>A cash cell that stands over its reel: it drops in, swells while its value rises, and shines when it pays.</summary>
public sealed class ValueOverlay
{
    public const string Idle = "Idle";
    public const string In = "In";
    public const string Add = "Add";
    public const string Win = "Win";

    /// <summary>As large as a paying cell may grow before its figures cover those of the next column.</summary>
    private const float FullCell = 1.17f;

    /// <summary>
    /// Each clip sets the scale and height of Face and the alpha of glow, even where they stay
    /// constant. A clip that breaks off In while Face is still above its place thus puts it back at
    /// height 0.
    /// </summary>
    private static readonly Clip[] Clips =
    [
        new Clip(Idle).On("Face").Scale((0, 1)).Y((0, 0)).On("glow").Alpha((0, 1), (0.4f, 0.5f)),
        new Clip(In)
            .On("Face")
            .Scale((0, 1.7f), (0.3f, 1, Ease.OutBounce))
            .Y((0, 46), (0.3f, 0, Ease.OutBounce))
            .On("glow")
            .Alpha((0, 1), (0.6f, 0.3f)),
        new Clip(Add)
            .Looping()
            .On("Face")
            .Scale((0, 1.3f), (0.08f, 1.45f), (0.16f, 1.3f))
            .Y((0, 0))
            .On("glow")
            .Alpha((0, 1)),
        new Clip(Win)
            .Looping()
            .On("Face")
            .Scale((0, 1), (0.14f, FullCell, Ease.OutSine), (0.66f, 1, Ease.InOutSine))
            .Y((0, 0))
            .On("glow")
            .Alpha((0, 0.4f), (0.14f, 1), (0.66f, 0.4f)),
    ];

    private readonly ClipPlayer player;
    private readonly Label value;
    private string playing = "";

    public ValueOverlay(SlotScene kit, Node parent, Vector3 place)
    {
        var node = parent.AddNode("Value", place.X, place.Y);
        node.Active = false;
        node.AddLight("glow", 0, 0, 220, "#ffd060").Depth = 2;
        var size = kit.SymbolSize;
        // The clips address this node as Face, hence its new name. The label is its child and so
        // swells with it.
        var face = node.AddSprite(SymbolNames.Of(GameData.FAST_CASH_INDEX), 0, 0, size, size, kit.Bundle);
        (face.Node.Name, face.Depth) = ("Face", 3);
        value = AddValue(face.Node);
        value.Depth = 4;
        player = node.Add<ClipPlayer>(player => Array.ForEach(Clips, clip => player.Add(clip)));
    }

    public string Text
    {
        set => this.value.Text = value;
    }

    public static Label AddValue(Node cell) =>
        cell.AddLabel(
            "",
            0,
            -2,
            32,
            TextStyle.Amount with
            {
                Outline = 0.13f,
                OutlineColor = Color.FromHex("#2a0a00"),
            },
            112
        );

    /// <summary>A clip that is playing already goes on.</summary>
    public void Show(string clip)
    {
        // The name stays after a clip that does not loop has ended, so a second In needs Hide or
        // another clip in between.
        if (clip == playing)
            return;
        (playing, player.Node.Active) = (clip, true);
        player.Play(clip);
    }

    public void Hide() => (playing, player.Node.Active) = ("", false);
}
