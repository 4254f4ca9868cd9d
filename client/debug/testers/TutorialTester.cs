/*
 * Creates the tutorial chosen by testTutorial on this node, starts it and draws two sets of
 * controls for it. DrawSteps moves the tutorial on, while DrawMask edits a mask and its rectangle
 * and passes them to the tutorial's view. Both use the tutorial field, so OnStart fills it before
 * it registers them.
 */
using Engine;
using static TutorialData.Mask;

/// <summary>Steps through one tutorial without the screens that it points at, and previews the focus mask.</summary>
public sealed class TutorialTester : Component
{
    private ITutorial tutorial = null!;
    private TutorialData.Mask mask;
    private (int X, int Y, int Width, int Height) maskRect = (0, 220, 300, 160);

    // set by the scene

    public ETutorialType testTutorial { get; set; }

    public NewPlayerStep hasFinishedStep { get; set; } = NewPlayerStep.Default;

    protected override void OnStart()
    {
        // A new player's tutorial is told the finished step before it starts; other types ignore
        // hasFinishedStep.
        tutorial = ITutorial.CreateTutorial(testTutorial, Node);
        (tutorial as NewPlayerTutorial)?.GoOnAfter(hasFinishedStep);
        tutorial.StartTutorial();
        Gui.On(Node, DrawSteps);
        GuiColumn.On(Node, nameof(MaskMgr), DrawMask, y: 90, width: 310);
    }

    private void DrawSteps(Gui gui)
    {
        if (testTutorial == ETutorialType.Friend || !tutorial.IsAlive())
            return;
        if (gui.Button(new(0, 40, 80, 40), "下一步"))
            tutorial.ContinueTutorial();
        if (tutorial is NewPlayerTutorial steps && gui.Button(new(0, 0, 200, 40), "假設Spin已完成"))
            steps.OnSpinOver();
    }

    private void DrawMask(GuiColumn column)
    {
        // Tuples compare by value, so the mask is touched only after an edit. The starting
        // rectangle is therefore not applied until some value changes.
        var before = (mask, maskRect);
        mask = column.Choice(nameof(mask), mask);
        var (x, y, width, height) = maskRect = (
            column.Number("x", maskRect.X),
            column.Number("y", maskRect.Y),
            column.Number("width", maskRect.Width),
            column.Number("height", maskRect.Height)
        );
        if (before == (mask, maskRect) || !tutorial.IsAlive())
            return;
        // The rectangle has no effect here, but it is kept for the next choice of another mask.
        if (mask == Fullscreen)
            tutorial.View.Mask.SetMaskFull();
        else
            tutorial.View.Mask.SetMaskFocus(x, y, width, height, mask);
    }
}
