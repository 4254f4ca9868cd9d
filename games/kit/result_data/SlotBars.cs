using System.Collections;
using Engine;
using Public;

namespace Games.Kit;

/// <summary>The reels of a board, which counts its cells reel by reel from the top. They start and stop in turn.</summary>
public sealed class SlotBars : CBarManager
{
    public bool IsAtRest => m_listBarUnit.TrueForAll(reel => !reel.isRun());

    public SlotBar this[int reel] => (SlotBar)m_listBarUnit[reel];

    /// <summary>Each reel hangs below a node of its own in the middle of its column.</summary>
    /// <param name="set">Gets each reel with its number.</param>
    public static SlotBars Create(SlotScene kit, Action<SlotBar, int> set)
    {
        var shape = kit.Shape;
        SlotBar[] reels = [.. shape.Cells.Take(shape.Columns).Select(Add)];
        return kit.Reels.Add<SlotBars>(all => all.m_listBarUnit = [.. reels]);

        SlotBar Add(System.Numerics.Vector3 top, int number) =>
            kit
                .Reels.AddNode("Column", top.X, 0)
                .AddNode(nameof(SlotBar), 0, top.Y)
                .Add<SlotBar>(reel =>
                {
                    reel.Build(kit, shape.Rows, shape.CellHeight);
                    (reel.m_fRunSpeed, reel.m_fSpeedUp, reel.m_fSlowDown, reel.m_fPowerDown) = (50, 3, 0.7f, 0.8f);
                    set(reel, number);
                });
    }

    /// <summary>Puts icons on the reels at once.</summary>
    public void Show(int[] icons)
    {
        foreach (var (reel, column) in icons.Chunk(icons.Length / m_listBarUnit.Count).Index())
            this[reel].SetIcons(column);
    }

    /// <summary>Sets the icons on which the reels will stop. Without them they come back to those before.</summary>
    public void Set(int[] icons)
    {
        foreach (var (reel, column) in icons.Chunk(icons.Length / m_listBarUnit.Count).Index())
            this[reel].SetBarData(column);
    }

    /// <summary>Starts each reel at its frame.</summary>
    public IEnumerator StartInTurn(int[] frames) => Turns.At(frames, reel => this[reel].setRun(null));

    /// <summary>Tells each reel at its frame to stop, and waits until all are at rest.</summary>
    public IEnumerator StopInTurn(int[] frames)
    {
        yield return Turns.At(frames, stopLine);
        yield return UntilAtRest();
    }

    public IEnumerator UntilAtRest() => Wait.While(() => !IsAtRest);
}
