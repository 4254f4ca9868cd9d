/*
 * Fades a node's sprite by a routine that sets its alpha once a frame, and makes the node inactive
 * once it has faded out. Both directions share one routine field: each call stops the running fade
 * first, so that two never fight over the alpha.
 */
using System.Collections;
using Engine;

namespace Game73;

/// <summary>A panel or a message that comes and goes in ten frames. Hidden at first.</summary>
public sealed class Fader : Component
{
    public const int Frames = 10;

    private Widget widget = null!;
    private Routine? fade;

    public static Fader Create(Node parent, string name, float x = 0, float y = 0)
    {
        var node = parent.AddNode(name, x, y);
        node.Active = false;
        return node.Add<Fader>(fader => fader.widget = node.Add<Sprite>());
    }

    /// <param name="frames">0 shows it at once.</param>
    /// <param name="grows">It also swells from nothing.</param>
    public void FadeIn(int frames = Frames, bool grows = false)
    {
        fade?.Stop();
        Node.Active = true;
        fade = Run(Rise(frames, grows));
    }

    public void FadeOut()
    {
        fade?.Stop();
        if (Node.ActiveInTree)
            fade = Run(Sink());
    }

    private IEnumerator Rise(int frames, bool grows)
    {
        for (var frame = 0; frame <= frames; frame++)
        {
            // The last step is set to 1 outright, which also spares 0 frames the division 0 / 0;
            // ten frames give 0, 0.1 and so on up to 1.
            var share = widget.Alpha = frame == frames ? 1 : (float)frame / frames;
            if (grows)
                Node.LocalScale = new(share, share, 1);
            yield return null;
        }
    }

    private IEnumerator Sink()
    {
        for (var frame = Frames; frame > 0; frame--)
        {
            widget.Alpha = (float)frame / Frames;
            yield return null;
        }
        Node.Active = false;
    }
}
