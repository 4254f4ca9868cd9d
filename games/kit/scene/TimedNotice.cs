using System.Collections;
using System.Globalization;
using Engine;
using Public;

namespace Games.Kit;

/// <summary>
/// A notice that a routine opens, gives its button and closes, each at the frame of its choice. The button takes no press
/// before the notice has come in, or whoever spins with the space bar would close it unread.
/// </summary>
public sealed class TimedNotice
{
    private readonly AnimationEvnetObject board;
    private bool hasComeIn;
    private bool isPressed;
    private bool leavesWhenPressed;

    public TimedNotice(SlotScene kit, Notice notice)
    {
        board = NoticeScene.Build(kit, notice);
        board.g_dOnStarAniEnd = _ => OnComeIn();
        board.g_dOnButtonClick = _ => Press();
        board.g_dOnAniEnd = _ => board.Node.Active = false;
        board.Node.Active = false;
    }

    public Node Node => board.Node;

    /// <summary>Auto play presses the button of a question so many frames after it has come in.</summary>
    public int AutoFrames { get; init; } = 30;

    /// <summary>Comes in without its button.</summary>
    public void Open(params long[] numbers) => OpenWith(Array.ConvertAll(numbers, TextOf));

    /// <summary>Like <see cref="Open(long[])"/>, for numbers with signs.</summary>
    public void OpenWith(params string[] texts) => Open(texts, withButton: false);

    /// <summary>Comes in with its button, and leaves when that is pressed: the routine goes on then.</summary>
    public IEnumerator Ask(params long[] numbers) => AskWith(Array.ConvertAll(numbers, TextOf));

    /// <summary>Like <see cref="Ask"/>, for numbers with signs.</summary>
    public IEnumerator AskWith(params string[] texts)
    {
        Open(texts, withButton: true);
        (isPressed, leavesWhenPressed) = (false, true);
        for (var frame = 0; !isPressed; )
        {
            yield return null;
            if (hasComeIn && GameControlPanel.IsAutoPlay && ++frame == AutoFrames)
                Press();
        }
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

    public void Close()
    {
        leavesWhenPressed = false;
        board.Close();
    }

    /// <summary>Waits until it has come in.</summary>
    public IEnumerator UntilIn() => Wait.While(() => !hasComeIn);

    /// <summary>Waits until it has left.</summary>
    public IEnumerator UntilGone() => Wait.While(() => board.Node.Active);

    private static string TextOf(long number) => number.ToString("N0", CultureInfo.InvariantCulture);

    private void Open(string[] texts, bool withButton)
    {
        hasComeIn = false;
        board.Node.Active = true;
        board.SetNumber(texts);
        board.Show();
        if (board.m_gojButton is { } button)
            (button.Node.Active, button.Interactable) = (withButton, false);
    }

    private void OnComeIn()
    {
        hasComeIn = true;
        board.m_gojButton?.Interactable = true;
    }

    private void Press()
    {
        isPressed = true;
        if (leavesWhenPressed)
            Close();
    }
}
