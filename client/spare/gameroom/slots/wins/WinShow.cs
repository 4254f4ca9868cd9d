using System.Numerics;
using Engine;
using Utility;

namespace Public;

/// <summary>A small pop-up with a title and perhaps a number, which comes and goes along two curves.</summary>
public class WinShow : Component
{
    private float timer;
    private Curve? currentUseCurve;

    // set by the scene

    public Widget container { get; set; } = null!;

    /// <summary>Lays out the title and the number.</summary>
    public Grid grid { get; set; } = null!;

    public Sprite title { get; set; } = null!;

    public Label numberLabel { get; set; } = null!;

    /// <summary>Alpha and size over seconds.</summary>
    public Curve fadeInCurve { get; set; } = null!;

    public Curve fadeOutCurve { get; set; } = null!;

    public Signal onFadeOutStart { get; } = new();

    public Signal onFadeOutEnd { get; } = new();

    /// <param name="number">Below 1 the title stands alone.</param>
    public void Show(string titleSprite, int number)
    {
        title.SpriteName = titleSprite;
        title.MakePixelPerfect();
        numberLabel.Node.Active = number >= 1;
        numberLabel.Text = ZibUtility.GetNumberWithComma(number);
        grid.Reposition();
        Begin(fadeInCurve);
        Node.Active = true;
        OnUpdate();
    }

    protected override void OnStart()
    {
        // a show may be what brought it to life
        if (currentUseCurve == null)
            Node.Active = false;
    }

    protected override void OnUpdate()
    {
        if (currentUseCurve == null)
            return;
        timer += Time.Delta;
        if (timer <= currentUseCurve.LastTime)
        {
            var share = currentUseCurve.At(timer);
            container.Alpha = share;
            Node.LocalScale = new Vector3(share, share, 1);
        }
        else if (currentUseCurve == fadeInCurve)
        {
            onFadeOutStart.Call();
            Begin(fadeOutCurve);
        }
        else
        {
            onFadeOutEnd.Call();
            Node.Active = false;
        }
    }

    private void Begin(Curve curve) => (currentUseCurve, timer) = (curve, 0);
}
