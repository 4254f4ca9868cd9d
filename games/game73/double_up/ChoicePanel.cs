using System.Collections;
using Engine;

namespace Game73;

/// <summary>Buttons that fade in, take one click once they are fully there, and fade out.</summary>
public sealed class ChoicePanel(Node parent, string name, float y, SoundMgr sounds)
{
    /// <summary>From the click until the panel counts as closed.</summary>
    public const int ClosingFrames = 15;

    private readonly Fader fader = Fader.Create(parent, name, 0, y);
    private bool isOpen;

    public Node Node => fader.Node;

    /// <summary>The answer of the button that was clicked last.</summary>
    public int Choice { get; private set; }

    public void Add(Button button, string buttonName, int answer)
    {
        button.Node.Name = buttonName;
        button.Click.Add(() =>
        {
            if (isOpen)
                (Choice, isOpen) = (answer, false);
        });
    }

    /// <summary>Ends with the click.</summary>
    public IEnumerator Ask()
    {
        fader.FadeIn();
        yield return Wait.Frames(Fader.Frames);
        isOpen = true;
        yield return Wait.While(() => isOpen);
        sounds.PlaySound(SoundType.dgBtn02);
        fader.FadeOut();
    }
}
