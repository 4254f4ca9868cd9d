using System.Collections;
using System.Numerics;
using System.Text;
using Engine;

namespace Game43;

/// <summary>Another player's name with his chips for one area: it flies there, rests and fades.</summary>
public sealed class OtherPlayerChipAnim : Component
{
    private const float LandsWithin = 36;

    /// <summary>How far from its goal a flight ends on average: it aims so far beyond.</summary>
    private const float StopsShort = 27;

    private const float PlateScale = 0.8f;

    /// <summary>Where the areas end. Further down the bar would cut a name that flies in from below.</summary>
    private const float NamesShowFrom = -232;

    private Sprite chips = null!;
    private Sprite plate = null!;
    private Label playerName = null!;
    private bool hasLanded;

    public Action? chipFadeFinished { get; set; }

    /// <summary>What the name covers; empty before it lands and when it has gone.</summary>
    public Rect NameOnTable => Node.Active && hasLanded && plate.Alpha > 0 ? NameArea : default;

    private Rect NameArea
    {
        get
        {
            var at = Node.LocalPosition + plate.Node.LocalPosition;
            return Rect.Around(new(at.X, at.Y), PlateScale * new Vector2(plate.Width, plate.Height));
        }
    }

    public static OtherPlayerChipAnim Create(Node parent)
    {
        var node = parent.AddNode("Bundle");
        return node.Add<OtherPlayerChipAnim>(bundle =>
        {
            bundle.chips = node.AddNode("Chips").Add<Sprite>();
            bundle.plate = node.AddArt("money1");
            bundle.plate.Node.LocalScale = new(PlateScale);
            bundle.playerName = bundle.plate.Node.AddLabel("", 0, 0, 19, width: 90);
        });
    }

    /// <param name="landing">On the area.</param>
    public void show(string name, int units, Vector3 from, BetField area, Vector3 landing, OtherPlayerChipMag timing)
    {
        var width = 18 * Encoding.UTF8.GetByteCount(name);
        (playerName.Text, playerName.Width, plate.Width) = (
            name,
            Math.Clamp(width, 90, 138),
            Math.Clamp(width, 96, 144)
        );
        var namePlace = area.NamePlace(landing.X, PlateScale * plate.Width);
        plate.Node.LocalPosition = namePlace - landing;
        setChip(units);
        (Node.LocalPosition, Node.Active, chips.Alpha, plate.Alpha) = (from, true, 1, 1);
        hasLanded = plate.Node.Active = false;
        var to = area.Node.LocalPosition + landing;
        Run(Fly(to + StopsShort * Vector3.Normalize(to - from), area.Node.LocalPosition + namePlace, timing));
    }

    public void HideName() => plate.Alpha = 0;

    private static IEnumerator FadeOut(Widget part, OtherPlayerChipMag.Fade fade)
    {
        yield return Wait.Frames(fade.Delay);
        while (part.Alpha > 0)
        {
            part.Alpha = Math.Max(0, part.Alpha - fade.Step);
            yield return null;
        }
    }

    /// <summary>One stack, the largest chip at the bottom.</summary>
    private void setChip(int units)
    {
        string[] stack = [.. Art.Chips.Split(units).Select(Art.Chips.SpriteOf)];
        for (var i = chips.Node.Children.Count; i < stack.Length; i++)
            chips.Node.AddArt(stack[i], 0, 4 * i);
        foreach (var (i, chip) in chips.Node.Children.Index())
            chip.Need<Sprite>().SpriteName = stack.ElementAtOrDefault(i) ?? "";
    }

    /// <summary>On its way the name vanishes behind the sums on the table.</summary>
    private IEnumerator Fly(Vector3 to, Vector3 namePlace, OtherPlayerChipMag timing)
    {
        var velocity = Vector3.Zero;
        for (var isLastStep = false; !isLastStep; )
        {
            yield return null;
            isLastStep = Vector3.Distance(Node.LocalPosition, to) < LandsWithin;
            Node.LocalPosition = Maths.SmoothDamp(Node.LocalPosition, to, ref velocity, timing.smoothTime, Time.Delta);
            var name = NameArea;
            plate.Node.Active = name.CenterY > NamesShowFrom && !timing.targetPos.Any(area => area.HasSumUnder(name));
        }
        // chips may stop a little off their goal, where the name would touch a sum
        plate.Node.LocalPosition = namePlace - Node.LocalPosition;
        hasLanded = plate.Node.Active = true;
        timing.HideNamesUnder(this);
        var nameFading = Run(FadeOut(plate, timing.NameFade));
        yield return FadeOut(chips, timing.ChipFade);
        chipFadeFinished?.Invoke();
        yield return nameFading;
        Node.Active = false;
    }
}
