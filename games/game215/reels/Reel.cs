using System.Collections;
using System.Numerics;
using Engine;

namespace Game215;

/// <summary>
/// A reel of two strips that follow each other through its window. Each strip that passes has another number of symbols, so
/// the cells of a running reel change their height all the time.
/// </summary>
public sealed class Reel : Component
{
    /// <summary>How far it winds up the wrong way before it runs.</summary>
    private const int backwardDegree = 53;

    /// <summary>Units a second.</summary>
    private const int finalSpeed = 2100;

    private const int elasticDegree = 26;

    private static readonly Curve speedCurve = new((0, 0.12f), (0.4f, 1, Ease.InQuad));

    private static readonly Curve elasticCurve = new(
        (0, 0),
        (0.07f, -1, Ease.OutQuad),
        (0.18f, 0.3f, Ease.InOutSine),
        (0.3f, 0, Ease.InOutSine)
    );

    private SlotItemGroup front = null!;
    private SlotItemGroup back = null!;
    private int minItemCount;
    private int maxItemCount;
    private float spun;
    private IReadOnlyList<Icon>? target;

    /// <summary>What may pass while it runs.</summary>
    public IReadOnlyList<Icon> PossibleIcons { get; set; } = [];

    /// <summary>It has come to the ground, and rebounds.</summary>
    public Signal HitGround { get; } = new();

    public bool IsMaxSpeed => spun >= speedCurve.LastTime;

    public bool IsAtRest { get; private set; } = true;

    /// <summary>The strip in the window of a reel at rest.</summary>
    public SlotItemGroup Strip => front;

    /// <param name="area">Its window in the space of the layer.</param>
    public static Reel Create(Node layer, string art, Rect area, bool isHorizontal) =>
        layer
            .AddNode("Reel", area.CenterX, area.CenterY)
            .Add<Reel>(reel =>
            {
                reel.maxItemCount = isHorizontal ? GameData.LyingCells : GameData.MostCells;
                reel.minItemCount = isHorizontal ? GameData.LyingCells : GameData.LeastCells;
                var window = new Vector2(area.Width, area.Height);
                reel.front = SlotItemGroup.Create(reel.Node, art, isHorizontal, window, reel.maxItemCount);
                reel.back = SlotItemGroup.Create(reel.Node, art, isHorizontal, window, reel.maxItemCount);
                reel.SetIcons([.. new Icon[reel.maxItemCount]]);
            });

    public void SetIcons(IReadOnlyList<Icon> icons)
    {
        front.SetIcons(icons);
        back.SetIcons(icons);
        front.Position = 0;
        back.Position = front.Size;
    }

    public void Spin()
    {
        (IsAtRest, spun, target) = (false, 0, null);
        Run(Roll());
    }

    /// <summary>Only at full speed.</summary>
    public void Stop(IReadOnlyList<Icon> icons) => target = icons;

    private IEnumerator Roll()
    {
        ShowRandomIcons(back);
        for (var isWindingUp = true; target == null; )
        {
            spun = Math.Min(spun + Time.Delta, speedCurve.LastTime);
            var step = speedCurve.At(spun) * finalSpeed * Time.Delta;
            var beyond = front.Position + step - backwardDegree;
            if (isWindingUp && beyond >= 0)
                (isWindingUp, step) = (false, step - 2 * beyond);
            else if (!isWindingUp)
                step = -step;
            if (front.Position + step > -front.Size)
                front.Position += step;
            else
                ShowRandomIcons(PassFront(step));
            back.Position = front.Position + (front.Position > 0 ? -front.Size : front.Size);
            yield return null;
        }
        yield return Land(target);
    }

    /// <summary>One more strip passes, and the next one brings what was asked for.</summary>
    private IEnumerator Land(IReadOnlyList<Icon> icons)
    {
        yield return UntilFrontLeaves();
        PassFront(-finalSpeed * Time.Delta).SetIcons(icons);
        yield return null;
        yield return UntilFrontLeaves();
        // the part of this frame after the strip has arrived
        var bounced = Time.Delta - (front.Size + front.Position) / finalSpeed;
        (front, back) = (back, front);
        HitGround.Call();
        for (; bounced < elasticCurve.LastTime; bounced += Time.Delta)
        {
            Place(elasticCurve.At(bounced) * elasticDegree);
            yield return null;
        }
        Place(0);
        IsAtRest = true;
    }

    private IEnumerator UntilFrontLeaves()
    {
        for (var step = finalSpeed * Time.Delta; front.Position - step > -front.Size; )
        {
            Place(front.Position - step);
            yield return null;
        }
    }

    private void Place(float position) => (front.Position, back.Position) = (position, position + front.Size);

    /// <summary>The front strip goes to the end of the line.</summary>
    private SlotItemGroup PassFront(float step)
    {
        var passed = front;
        passed.Position += 2 * passed.Size + step;
        (front, back) = (back, passed);
        front.Position = passed.Position - passed.Size;
        return passed;
    }

    private void ShowRandomIcons(SlotItemGroup strip) =>
        strip.SetIcons(
            [
                .. Enumerable
                    .Range(0, Maths.RandomInt(minItemCount, maxItemCount + 1))
                    .Select(_ => PossibleIcons[Maths.RandomInt(0, PossibleIcons.Count)]),
            ],
            areRunning: true
        );
}
