using System.Collections;
using System.Globalization;
using Engine;
using Public;

namespace Games.Kit;

/// <summary>A notice that a routine opens, gives its button and closes, each at the frame of its choice.</summary>
public sealed class TimedNotice
{
    private readonly AnimationEvnetObject board;
    private bool isPressed;

    public TimedNotice(SlotScene kit, Notice notice)
    {
        board = NoticeScene.Build(kit, notice);
        board.g_dOnButtonClick = _ => isPressed = true;
        board.g_dOnAniEnd = _ => board.Node.Active = false;
        board.Node.Active = false;
    }

    /// <summary>Comes in without its button.</summary>
    public void Open(params long[] numbers) =>
        OpenWith(Array.ConvertAll(numbers, number => number.ToString("N0", CultureInfo.InvariantCulture)));

    /// <summary>Like <see cref="Open"/>, for numbers with signs.</summary>
    public void OpenWith(params string[] texts)
    {
        board.Node.Active = true;
        board.SetNumber(texts);
        board.Show();
        if (board.m_gojButton is { } button)
            button.Node.Active = false;
    }

    /// <summary>Shows the button until it is pressed. Auto play presses it after so many frames.</summary>
    public IEnumerator AwaitButton(int autoFrames)
    {
        var button = board.m_gojButton!;
        (isPressed, button.Node.Active) = (false, true);
        Tween.Value(0, 1, 0.25f, size => button.Node.LocalScale = new(size, size, 1)).Ease(Ease.OutBack).Bind(board);
        for (var frame = 0; !isPressed && !(GameControlPanel.IsAutoPlay && frame >= autoFrames); frame++)
            yield return null;
        button.Node.Active = false;
    }

    public void Close() => board.Close();

    /// <summary>Waits until it has left.</summary>
    public IEnumerator UntilGone() => Wait.While(() => board.Node.Active);
}
