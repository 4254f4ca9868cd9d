using System.Collections;
using System.Numerics;
using Engine;

namespace Game43;

/// <summary>One of the five areas on the felt: its name and odds, its light, and the chips on it.</summary>
public sealed class BetField : Component
{
    private const float LightStep = 0.25f;
    private const int Top = -22;

    /// <summary>They spread from the dealer like a peacock's tail: the banker's are those of the player, mirrored.</summary>
    private static readonly (float X, int Width, int Height, string Odds)[] Layout =
    [
        (231, 274, 210, "bg04"),
        (-231, 274, 210, "odds_1"),
        (0, 184, 210, "odds_8"),
        (440, 172, 198, "odds_11"),
        (-440, 172, 198, "odds_11"),
    ];

    private Sprite light = null!;
    private int width;

    public Sprite Odds { get; private set; } = null!;

    /// <summary>The mark of a round's bonus.</summary>
    public Sprite Plus { get; private set; } = null!;

    /// <summary>The bets of the whole table.</summary>
    public BetChips Others { get; private set; } = null!;

    public BetChips Self { get; private set; } = null!;

    /// <summary>Where the player's own chips land.</summary>
    public Vector3 Landing => Self.goLabel.Node.Position + new Vector3(0, 27, 0);

    /// <summary>Where another player's name shows, so wide: between the sums, and within the border.</summary>
    public Vector3 NamePlace(float x, float nameWidth)
    {
        var room = Math.Max(0, (width - nameWidth) / 2 - 14);
        var y = (Others.goLabel.Node.LocalPosition.Y + Self.goLabel.Node.LocalPosition.Y) / 2;
        return new(Math.Clamp(x, -room, room), y, 0);
    }

    /// <param name="name">On the table.</param>
    public bool HasSumUnder(Rect name) =>
        ((Sprite[])[Others.goLabel, Self.goLabel]).Any(sum =>
        {
            var at = Node.LocalPosition + sum.Node.LocalPosition;
            return sum.Node.Active && Rect.Around(new(at.X, at.Y), new(sum.Width, sum.Height)).Overlaps(name);
        });

    public static BetField Create(Node table, int area)
    {
        var (x, width, height, odds) = Layout[area];
        var picture = $"area_{area}";
        var felt = table.AddArt(picture, x, Top - height / 2f, width, height);
        var node = felt.Node;
        node.Name = $"{area}";
        var isPair = area > Area.Tie;
        return node.Add<BetField>(field =>
        {
            field.width = width;
            field.light = node.AddArt(picture, 0, 0, width, height);
            felt.Flip = field.light.Flip = x > 0 ? Flip.Horizontal : Flip.None;
            (field.light.Material, field.light.Alpha) = (Material.Additive, 0);
            node.AddArt($"name_{area}", 0, height / 2f - (isPair ? 27 : 35));
            field.Odds = node.AddArt(odds, 0, height / 2f - (isPair ? 54 : 70));
            var stacks = area < Area.Tie ? 5 : 3;
            field.Others = new(node, isPair ? 2 : -5, stacks, "money0");
            field.Self = new(node, 46 - height / 2f, stacks, "money1");
            // what is written stands before the chips
            foreach (var text in (Sprite[])[field.Odds, field.Others.goLabel, field.Self.goLabel])
                text.Node.SiblingIndex = node.Children.Count - 1;
            field.Plus = node.AddArt("", width / 2f - 16, height / 2f - 14, 62, 62);
            field.Plus.Node.Beating();
        });
    }

    /// <summary>The area lights up, and goes dark again.</summary>
    public void playFadeBG()
    {
        StopRoutines();
        Run(Flash());
    }

    /// <summary>Until <see cref="stopFlickBG"/>.</summary>
    public void playFlickBG()
    {
        StopRoutines();
        Run(Flicker());
    }

    public void stopFlickBG()
    {
        StopRoutines();
        light.Alpha = 0;
    }

    private IEnumerator Flash(float step = LightStep)
    {
        foreach (var goal in (int[])[1, 0])
        {
            while (light.Alpha != goal)
            {
                yield return null;
                light.Alpha = Maths.MoveTowards(light.Alpha, goal, step);
            }
            yield return Wait.Frames(2);
        }
    }

    private IEnumerator Flicker()
    {
        while (true)
            yield return Flash(LightStep / 3);
    }
}
