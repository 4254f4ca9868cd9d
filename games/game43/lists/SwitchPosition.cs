/*
 * Builds a hidden sheet beside the window's edge and a button that slides it in and out. The
 * component sits on the button's node, and a click goes through the toggles below that node's
 * parent, so the others close when one opens. Sheet.Active serves as the open state: it is set
 * before a slide in, and cleared only when a slide out has finished.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game43;

/// <summary>A button at the window's right edge that slides a sheet in and out, and closes the sheets of the others.</summary>
public sealed class SwitchPosition : Component
{
    private const float Seconds = 0.25f;

    private TweenPosition targetTweener = null!;
    private Button btnSprite = null!;
    private string spriteNameOff = "";

    public Node Sheet => targetTweener.Node;

    /// <summary>Called when its button opens the sheet.</summary>
    public Action? Opening { get; set; }

    public static SwitchPosition Create(Node edge, string sprite, float y, int width, int height)
    {
        var sheet = SlotScene.AddLayer(edge, "Sheet", Public.SlotPanelScene.Depth + 3);
        sheet.AddArt("window", 0, 0, width, height).Node.Add<HitArea>();
        // The top edge stays at 290 for any height: a sheet 360 high is centred at 110. One that
        // is 710 wide slides from x 425 to -425.
        var (top, aside) = (290 - height / 2f, width / 2f + 70);
        var slide = sheet.Add<TweenPosition>(tween =>
        {
            (tween.From, tween.To, tween.Duration) = (new Vector3(aside, top, 0), new Vector3(-aside, top, 0), Seconds);
            (tween.Curve, tween.Enabled) = (Curve.Of(Ease.OutCubic), false);
        });
        sheet.LocalPosition = slide.From;
        sheet.Active = false;
        slide.Finished.Add(() => sheet.Active = slide.Factor > 0);
        var button = edge.AddButton(sprite, "", -38, y, atlas: Art.Bundle);
        var toggle = button.Node.Add<SwitchPosition>(it =>
            (it.targetTweener, it.btnSprite, it.spriteNameOff) = (slide, button, sprite)
        );
        button.Click.Add(toggle.onClick);
        return toggle;
    }

    public void init() => Slide(open: false);

    /// <summary>Does nothing while the sheet is on its way.</summary>
    public void onClick()
    {
        if (targetTweener.Running)
            return;
        GameCenter.playOnceSound("infoBt");
        // Read once before the loop, because Slide changes Active. Opening runs while the sheet is
        // still hidden, so its handler can fill it first.
        var open = !Sheet.Active;
        if (open)
            Opening?.Invoke();
        foreach (var toggle in Node.Parent!.GetBelow<SwitchPosition>().ToArray())
            toggle.Slide(open && toggle == this);
    }

    private void Slide(bool open)
    {
        btnSprite.Normal = open ? spriteNameOff + "_on" : spriteNameOff;
        Sheet.Active |= open;
        // A sheet that is closed already only gets its button's picture reset.
        if (Sheet.Active)
            targetTweener.Play(open);
    }
}
