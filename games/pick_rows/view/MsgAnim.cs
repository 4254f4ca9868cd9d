using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Games.PickRows;

/// <summary>One of the five notices. It stays after its button has been pressed, until it is told to go.</summary>
public sealed class MsgAnim
{
    private const int m_iAutoClickDelayTime = 30;

    /// <summary>A notice without a button stands so long once it has come in.</summary>
    private const int ReadingFrames = 60;

    private readonly AnimationEvnetObject window;
    private bool isIn;
    private bool isPressed;

    public MsgAnim(AnimationEvnetObject window)
    {
        this.window = window;
        window.g_dOnStarAniEnd = _ => isIn = true;
        window.g_dOnButtonClick = _ => isPressed |= window.m_gojButton is { Enabled: true };
        window.g_dOnAniEnd = _ => window.Node.Active = false;
        window.Node.Active = false;
    }

    /// <summary>The button comes in by itself, after the notice, and takes no press for so many frames.</summary>
    public int ButtonFrames { get; init; }

    /// <summary>Brings the notice in.</summary>
    public IEnumerator startAnim(params string[] numbers)
    {
        (isIn, isPressed, window.Node.Active) = (false, false, true);
        ShowButton(ButtonFrames > 0 ? 0 : 1, isEnabled: false);
        window.SetNumber(numbers);
        window.Show();
        return Wait.While(() => !isIn);
    }

    /// <summary>Auto play presses by itself.</summary>
    public IEnumerator UntilPressed()
    {
        var isAutoPlay = GameControlPanel.IsAutoPlay;
        for (var frame = 0; !isPressed && !(isAutoPlay && frame > m_iAutoClickDelayTime); frame++)
        {
            if (frame <= ButtonFrames)
                ShowButton(frame == ButtonFrames ? 1 : (float)frame / ButtonFrames, frame == ButtonFrames);
            yield return null;
        }
        ShowButton(1, isEnabled: false);
    }

    public static IEnumerator UntilRead() => Wait.Frames(ReadingFrames);

    /// <summary>Sends the notice away, and waits until it has gone.</summary>
    public IEnumerator stopAnim()
    {
        window.Close();
        return Wait.While(() => window.Node.Active);
    }

    private void ShowButton(float share, bool isEnabled)
    {
        if (window.m_gojButton is not { } button)
            return;
        var size = Ease.OutBack.At(share);
        (button.Node.LocalScale, button.Enabled) = (new(size, size, 1), isEnabled);
    }
}
