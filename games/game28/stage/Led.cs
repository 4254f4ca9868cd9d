using Engine;
using Games.Kit;

namespace Game28;

/// <summary>What the bulbs do.</summary>
public enum LedMode
{
    Off,
    Idle,
    Rolling,
    Lines,
    Landing,
    Bonus,
}

/// <summary>
/// Twenty bulbs round the board: one at either end of each row, column and diagonal. A pattern of light runs through them
/// in each part of a round, and they point out the lines that win.
/// </summary>
public sealed class Led : Component
{
    /// <summary>Ticks between two steps of a pattern.</summary>
    private const int StepTicks = 3;

    private const int IdleTicks = 30;
    private const int FirstArc = 16;

    /// <summary>From the middle of the board to a bulb's.</summary>
    private const float Edge = 239;

    private static readonly Color Dark = Color.FromHex("#6a4048");

    /// <summary>The bulbs through which a pattern runs, one group after the other.</summary>
    private static readonly int[][] Groups =
    [
        [0, 7, 11, 12],
        [1, 6, 10, 13],
        [2, 5, 9, 14],
        [3, 4, 8, 15],
        [16, 17, 18, 19],
    ];

    private readonly List<(Sprite Bulb, Sprite Light)> lamps = [];

    /// <summary>The suit of the line that ends at each bulb, or none.</summary>
    private readonly int[] lines = new int[FirstArc + 4];

    private long start;

    public LedMode Mode
    {
        get;
        set
        {
            (field, start) = (value, Time.Frame);
            Array.Fill(lines, Plate.None);
        }
    }

    public static Led Create(SlotScene kit) =>
        kit
            .Frame.Node.Parent!.AddNode(nameof(Led))
            .Add<Led>(led =>
            {
                led.Mode = LedMode.Idle;
                (float X, float Y)[] places =
                [
                    .. Enumerable.Range(0, led.lines.Length).Select(lamp => PlaceOf(lamp, kit)),
                ];
                // all bulbs come before all lights, so that each kind is drawn at one go
                Sprite[] bulbs = Array.ConvertAll(
                    places,
                    it => led.Node.AddSprite("lamp", it.X, it.Y, atlas: kit.Bundle)
                );
                led.lamps.AddRange(bulbs.Zip(places, (bulb, it) => (bulb, led.Node.AddLight("glow", it.X, it.Y, 96))));
            });

    /// <summary>Lights the bulbs at both ends of a line in the colour of its suit.</summary>
    public void Show(int kind, int line)
    {
        var first = line < FirstArc / 2 ? line : line + FirstArc / 2;
        var apart = line < FirstArc / 2 ? FirstArc / 2 : 2;
        (lines[first], lines[first + apart]) = (kind, kind);
    }

    protected override void OnUpdate()
    {
        var tick = (int)(Time.Frame - start) / Ticks.Frames;
        for (var group = 0; group < Groups.Length; group++)
            foreach (var lamp in Groups[group])
            {
                var kind = KindOf(lamp, group, tick);
                var color = kind == Plate.None ? Dark : Suits.Colors[kind];
                lamps[lamp].Bulb.Color = kind == Plate.None ? Dark : Color.Lerp(color, Color.White, 0.4f);
                lamps[lamp].Light.Color = color.WithAlpha(kind == Plate.None ? 0 : 0.75f);
            }
    }

    /// <summary>The suit in whose colour a bulb shines.</summary>
    private int KindOf(int lamp, int group, int tick)
    {
        var step = tick / StepTicks;
        return Mode switch
        {
            LedMode.Idle => tick / IdleTicks % Plate.Kinds,
            LedMode.Rolling when group != step % Groups.Length => (step + group) % Plate.Kinds,
            LedMode.Lines when step % 2 == 0 => lines[lamp],
            LedMode.Landing when group == step % Groups.Length => step / Groups.Length % Plate.Kinds,
            LedMode.Bonus => (step + group) % Plate.Kinds,
            _ => Plate.None,
        };
    }

    /// <summary>To the left of the rows, above the columns, to the right, below; then the corners, clockwise.</summary>
    private static (float X, float Y) PlaceOf(int lamp, SlotScene kit)
    {
        if (lamp >= FirstArc)
            return (lamp is 16 or 19 ? -Edge : Edge, lamp is 16 or 17 ? Edge : -Edge);
        var place = kit.Shape.MiddleOf(new(lamp % 4, lamp % 4));
        return (lamp / 4) switch
        {
            0 => (-Edge, place.Y),
            1 => (place.X, Edge),
            2 => (Edge, place.Y),
            _ => (place.X, -Edge),
        };
    }
}
