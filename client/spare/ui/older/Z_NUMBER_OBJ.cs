using System.Globalization;
using System.Numerics;
using Engine;

namespace Public;

/// <summary>
/// A number of up to ten digits, as high as the node's own widget and aligned by its pivot. The sprites are "num_0" to
/// "num_9", all of one size.
/// </summary>
public sealed class Z_NUMBER_OBJ : Component
{
    private const int Digits = 10;
    private const float Soon = 0.2f;

    private Widget WIDGET_p = null!;
    private Sprite[] NUMBER_p = [];
    private Pivot PIVOT;
    private int NUMBER;
    private int NUMBER1;
    private int NUMBER2;
    private float NOW_TIME;
    private float ALL_TIME = Soon;

    // set by the scene

    public Atlas? ATLAS_p { get; set; }

    /// <summary>Between two digits, in units of their pictures.</summary>
    public float SPACING { get; set; }

    /// <summary>Shows it from the next frame on.</summary>
    public void SET_NUMBER(int number) => SET_NUMBER2(number, 0);

    /// <summary>Counts from where the last count has ended.</summary>
    public void SET_NUMBER2(int number, float seconds = Soon) =>
        (NUMBER2, NOW_TIME, ALL_TIME) = (number, 0, Math.Max(seconds, 0.001f));

    protected override void OnCreated()
    {
        WIDGET_p = Node.Need<Widget>();
        NUMBER_p =
        [
            .. Enumerable
                .Range(0, Digits)
                .Select(_ => Node.AddNode("Digit").Add<Sprite>(digit => digit.Atlas = ATLAS_p)),
        ];
        COUNT_ALL_OBJ();
    }

    protected override void OnUpdate()
    {
        var before = NUMBER;
        if (NOW_TIME < ALL_TIME)
        {
            NOW_TIME += Time.Delta;
            if (NOW_TIME >= ALL_TIME)
                NUMBER = NUMBER1 = NUMBER2;
            else
                NUMBER = NUMBER1 + (int)(NOW_TIME / ALL_TIME * ((long)NUMBER2 - NUMBER1));
        }
        if (NUMBER != before || PIVOT != WIDGET_p.Pivot)
            COUNT_ALL_OBJ();
    }

    /// <summary>Lays the digits out. A negative number shows none.</summary>
    private void COUNT_ALL_OBJ()
    {
        PIVOT = WIDGET_p.Pivot;
        var text = NUMBER < 0 ? "" : NUMBER.ToString(CultureInfo.InvariantCulture);
        var picture = ATLAS_p?.Get("num_0");
        var scale = picture == null ? 0 : WIDGET_p.Height / picture.Height;
        var width = (picture?.Width ?? 0) * scale;
        var step = width + SPACING * scale;
        var x = PIVOT switch
        {
            Pivot.Left => width / 2,
            Pivot.Right => -width / 2 - (text.Length - 1) * step,
            _ => -(text.Length - 1) * step / 2,
        };
        for (var place = 0; place < Digits; place++)
        {
            var digit = NUMBER_p[place];
            digit.Node.Active = place < text.Length;
            if (!digit.Node.Active)
                continue;
            digit.SpriteName = $"num_{text[place]}";
            digit.Node.LocalPosition = new(x + place * step, 0, 0);
            digit.Node.LocalScale = new Vector3(scale, scale, 1);
            SPECIAL_DRAW.SNAP(digit);
        }
    }
}
