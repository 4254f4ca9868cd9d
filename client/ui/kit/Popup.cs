using System.Numerics;
using Engine;

/// <summary>
/// A framed window over a dark cover. It is open while its node is active: it springs up above the windows that are
/// open already, and its close button or the back key hides it again.
/// </summary>
public sealed class Popup : Component
{
    /// <summary>Above the lobby's bars, below flying coins, notices and message boxes.</summary>
    private const int FirstDepth = 110;

    /// <summary>The room that a window has for panels of its own.</summary>
    private const int DepthStep = 6;

    private const float OpeningSeconds = 0.28f;

    private static readonly List<Popup> Opened = [];

    private Panel panel = null!;
    private Tween? opening;

    /// <summary>The content hangs here; 0,0 is the middle of the frame.</summary>
    public Node Body { get; private set; } = null!;

    public Label Title { get; private set; } = null!;

    public Button CloseButton { get; private set; } = null!;

    /// <summary>After the player or <see cref="Close"/> has closed it.</summary>
    public Signal Closed { get; } = new();

    /// <summary>
    /// Unless told otherwise, the back key presses the close button, or the only button of a window without one. Of
    /// several the owner names the one that declines.
    /// </summary>
    public Overlay Overlay { get; private set; } = null!;

    /// <summary>False hides the close button: the player has to choose, or to wait.</summary>
    public bool Closable
    {
        get => CloseButton.Node.Active;
        set => CloseButton.Node.Active = value;
    }

    public bool IsOpen => Node.ActiveInTree;

    /// <summary>A loose window, as the root of a template: it opens when it is hung up. At most 1180 by 620.</summary>
    public static Popup Build(string name, string title, int width, int height, Tone tone = Tone.Violet)
    {
        var node = new Node(name);
        var popup = node.Add<Popup>();
        popup.panel = node.Add<Panel>(panel => panel.Depth = FirstDepth);
        UITextureWithBlackBG.Create(node).SetMaskAlphaValue(175);
        popup.Body = node.AddNode("Window", 0, -18);
        popup.Body.AddFrame(width, height, tone);
        popup.Title = popup.Body.AddTitle(title, 0, height / 2 - 8, Math.Min(width - 190, 420));
        popup.CloseButton = popup.Body.AddRoundButton("red", "close", width / 2 - 22, height / 2 - 22, 68);
        popup.CloseButton.Click.Add(popup.Close);
        popup.Overlay = node.Add<Overlay>(overlay =>
            (overlay.Back, overlay.Close) = (popup.PressOnlyButton, popup.Close)
        );
        return popup;
    }

    public void Open() => Node.Active = true;

    public void Close()
    {
        if (!Node.Active)
            return;
        Node.Active = false;
        Closed.Call();
    }

    protected override void OnEnabled()
    {
        Opened.RemoveAll(other => !other.Running || other == this);
        MoveTo(Opened.Count == 0 ? FirstDepth : Opened[^1].panel.Depth + DepthStep);
        Opened.Add(this);
        ClickSound.Play("open");
        ShowOpening(0);
        opening = Tween.Value(0, 1, OpeningSeconds, ShowOpening).IgnoreTimeScale().Bind(this);
    }

    protected override void OnDisabled()
    {
        Opened.Remove(this);
        opening?.Kill();
    }

    private void PressOnlyButton()
    {
        Button[] buttons = Closable ? [CloseButton] : [.. Body.GetBelow<Button>()];
        if (buttons is [{ Interactable: true } only])
            only.Click.Call();
    }

    /// <summary>Panels inside keep their distance to the window's; none lies under it.</summary>
    private void MoveTo(int depth)
    {
        var before = panel.Depth;
        foreach (var inner in Node.GetBelow<Panel>(inactiveToo: true))
            inner.Depth = depth + Math.Max(0, inner.Depth - before);
    }

    private void ShowOpening(float share)
    {
        var size = float.Lerp(0.8f, 1, Ease.OutBack.At(share));
        Body.LocalScale = new Vector3(size, size, 1);
        // never quite clear: the cover has to take the second half of a double click
        panel.Alpha = Math.Clamp(share * 3, 0.05f, 1);
    }
}
