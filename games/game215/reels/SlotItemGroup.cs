using System.Collections;
using System.Numerics;
using Engine;

namespace Game215;

/// <summary>
/// A strip as long as its reel's window: the symbols that stand in it, or pass. Few of them are large ones. The first lies at
/// the end where symbols enter, above or on the right, and the others follow it down or to the left.
/// </summary>
public sealed class SlotItemGroup : Component
{
    private const float BlinkSeconds = 1.1f;
    private const float BurstSeconds = 0.3f;
    private const float ReplenishSeconds = 0.22f;

    /// <summary>Of the way that a symbol has fallen, what it springs back.</summary>
    private static readonly Curve bounceCurve = new(
        (0, 0),
        (0.07f, 0.07f, Ease.OutQuad),
        (0.14f, 0, Ease.InQuad),
        (0.18f, 0.02f, Ease.OutQuad),
        (0.22f, 0, Ease.InQuad)
    );

    private SlotItem[] slotItems = [];
    private bool isHorizontal;
    private int width;
    private int height;

    /// <summary>From the first end to the last.</summary>
    public int Size { get; private set; }

    public int IconCount { get; private set; }

    /// <summary>0 shows it exactly in the window.</summary>
    public float Position
    {
        get;
        set => Node.LocalPosition = Along(field = value);
    }

    private int Step => Size / IconCount;

    public static SlotItemGroup Create(Node reel, string art, bool isHorizontal, Vector2 window, int maxItemCount) =>
        reel.AddNode("Strip")
            .Add<SlotItemGroup>(strip =>
            {
                (strip.isHorizontal, strip.width, strip.height) = (isHorizontal, (int)window.X, (int)window.Y);
                strip.Size = isHorizontal ? strip.width : strip.height;
                strip.slotItems = [.. Enumerable.Range(0, maxItemCount).Select(_ => SlotItem.Create(strip.Node, art))];
            });

    public void SetIcons(IReadOnlyList<Icon> icons, bool areRunning = false)
    {
        IconCount = icons.Count;
        var cell = isHorizontal ? (Step, height) : (width, Step);
        foreach (var (index, item) in slotItems.Index())
        {
            if (index >= IconCount)
            {
                item.Hide();
                continue;
            }
            item.SetIconAndShow(icons[index], cell.Item1, cell.Item2, areRunning);
            item.Node.LocalPosition = PlaceOf(index);
        }
    }

    public SlotItem ItemAt(int index) => slotItems[index];

    public IEnumerator Blink(int[] items) =>
        Motions.Over(BlinkSeconds, share => Each(items, item => item.Celebrate(share)));

    public IEnumerator PlayFreeGameAnimation(int[] items) =>
        Motions.Over(BlinkSeconds, share => Each(items, item => item.Dance(share)));

    public IEnumerator Burst(int[] items) =>
        Motions.Over(BurstSeconds, share => Each(items, item => item.Alpha = 1 - share), Ease.OutQuad);

    /// <summary>What is left falls into the gaps, and new symbols follow.</summary>
    /// <param name="bursted">From the first one on.</param>
    /// <param name="icons">As they stand then.</param>
    public IEnumerator Replenish(int[] bursted, IReadOnlyList<Icon> icons)
    {
        SetIcons(icons);
        var falls = FallsOf(bursted, IconCount);
        yield return Motions.Over(ReplenishSeconds, share => Lift(1 - share), Ease.InQuad);
        yield return Motions.Over(bounceCurve.LastTime, share => Lift(bounceCurve.At(share * bounceCurve.LastTime)));

        void Lift(float share)
        {
            foreach (var (index, fall) in falls.Index())
                slotItems[index].Node.LocalPosition = PlaceOf(index - fall * share);
        }
    }

    /// <summary>By how many cells each symbol has fallen to its place.</summary>
    public static int[] FallsOf(int[] bursted, int count)
    {
        var falls = new int[count];
        for (var (index, source) = (count - 1, count - 1); index >= 0; index--, source--)
        {
            while (bursted.Contains(source))
                source--;
            falls[index] = index - source;
        }
        return falls;
    }

    private void Each(int[] items, Action<SlotItem> change)
    {
        foreach (var item in items)
            change(slotItems[item]);
    }

    private Vector3 PlaceOf(float index) => Along(Size / 2f - (index + 0.5f) * Size / IconCount);

    private Vector3 Along(float place) => isHorizontal ? new(place, 0, 0) : new(0, place, 0);
}
