/*
 * Hands its properties to the material in a render callback rather than in their setters, so a
 * value that an animation changes is picked up the next time the callback runs. OnStart hooks
 * onRender to the widget on the same node, and OnDestroyed clears the hook. On a node without a
 * widget nothing is hooked.
 */
using Engine;

/// <summary>
/// Gives the light that bursts from behind its widget its form and colours; animations may change them at any time.
/// </summary>
public class BlastCtrl : Component
{
    private Widget? widget;

    public bool Sw_Rect { get; set; }

    public bool Sw_UseTexValue { get; set; }

    public float _TexStrength { get; set; }

    public Color ColorA { get; set; } = Color.White;

    public Color ColorB { get; set; } = Color.White;

    public float _ColorStrength { get; set; }

    public float Phase { get; set; }

    public float _Timespeed { get; set; }

    public float _Thickness { get; set; }

    public float Twist { get; set; }

    public void onRender(Material material)
    {
        // The switches go over as floats, 1 for on and 0 for off.
        material.SetFloat("_Sw_Rect", Sw_Rect ? 1 : 0);
        material.SetFloat("_Sw_UseTexValue", Sw_UseTexValue ? 1 : 0);
        material.SetColor("_ColorA", ColorA);
        material.SetColor("_ColorB", ColorB);
        material.SetFloat("_ColorStrength", _ColorStrength);
        material.SetFloat("_TexStrength", _TexStrength);
        material.SetFloat("_Phase", Phase);
        material.SetFloat("_Timespeed", _Timespeed);
        material.SetFloat("_Thickness", _Thickness);
        material.SetFloat("_Twist", Twist);
    }

    protected override void OnStart()
    {
        widget = Node.Get<Widget>();
        widget?.OnRender.Set(onRender);
    }

    /// <summary>
    /// The field is still null if OnStart never ran or found no widget.
    /// </summary>
    protected override void OnDestroyed() => widget?.OnRender.Clear();
}
