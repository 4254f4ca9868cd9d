using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game40;

/// <summary>One ring of the door: eight numbers, the way inwards at the top and the end at the bottom.</summary>
public sealed class RingOfNumbers
{
    /// <summary>Of the cells' middles, from the outer ring. All else on a ring is as much smaller.</summary>
    public static readonly float[] Radius = [210, 150, 95];

    private const int CellSize = 84;

    private readonly Sprite whole;
    private readonly Sprite[] cells = new Sprite[BonusData.Numbers];
    private readonly Label[] m_LevelNum = new Label[BonusData.Numbers];

    public RingOfNumbers(SlotScene kit, Node parent, int ring)
    {
        var place = parent.AddNode($"Level{ring}");
        place.LocalScale = new(SizeOf(ring));
        whole = place.AddNode("Ring").Add<Sprite>();
        Node.AddSprite($"ring_{ring}", 0, 0, 520, 520, kit.Bundle);
        Add("cell_up", 0);
        Add("cell_over", BonusData.CellsOfRing / 2);
        for (var number = 0; number < BonusData.Numbers; number++)
        {
            cells[number] = Add("cell", BonusData.CellOfNumber(number));
            m_LevelNum[number] = cells[number].Node.AddLabel("", 0, 1, 52, TextStyle.Title);
        }

        Sprite Add(string sprite, int cell)
        {
            var place = PlaceOf(cell, Radius[0]);
            return Node.AddSprite(sprite, place.X, place.Y, CellSize, CellSize, kit.Bundle);
        }
    }

    public Node Node => whole.Node;

    /// <summary>Compared with the outer ring.</summary>
    public static float SizeOf(int ring) => Radius[ring] / Radius[0];

    /// <summary>Cells follow each other clockwise from the top.</summary>
    public static Vector3 PlaceOf(float cell, float radius)
    {
        var (x, y) = MathF.SinCos(cell * MathF.Tau / BonusData.CellsOfRing);
        return new(radius * x, radius * y, 0);
    }

    public IEnumerator Open(int frames)
    {
        (Node.Active, whole.Alpha) = (true, 1);
        Light(null);
        foreach (var label in m_LevelNum)
            label.Text = "";
        CWidgetTween.PlayScale(whole, 1.5f, 1, frames);
        return Wait.Frames(frames);
    }

    public IEnumerator Leave(float scale, int frames)
    {
        CWidgetTween.PlayScale(whole, 1, scale, frames);
        CWidgetTween.PlayAlpha(whole, 1, 0, frames, node => node.Active = false);
        return Wait.Frames(frames + 1);
    }

    /// <summary>The round has gone on to the next ring.</summary>
    public void Dim() => CWidgetTween.PlayAlpha(whole, 1, 0.3f, 10);

    /// <summary>The numbers fade over to new ones, which blink before they stay lit.</summary>
    public IEnumerator SetNumbers(int[] numbers)
    {
        Light(null);
        foreach (var label in m_LevelNum)
            CWidgetTween.PlayAlpha(label, 1, 0, 11);
        yield return Wait.Frames(11);
        foreach (var (label, number) in m_LevelNum.Zip(numbers))
        {
            label.Text = $"{number}";
            CWidgetTween.PlayAlpha(label, 0, 1, 21);
        }
        yield return Wait.Frames(21);
        for (var frame = 1; frame <= 30; frame++)
        {
            Light(frame / 3 % 2 == 0 ? numbers : null);
            yield return null;
        }
        Light(numbers);
    }

    /// <summary>They stand lit at once.</summary>
    public void ShowNumbers(int[] numbers)
    {
        Light(numbers);
        foreach (var (label, number) in m_LevelNum.Zip(numbers))
        {
            label.Text = $"{number}";
            CWidgetTween.PlayAlpha(label, 1, 1, 1);
        }
    }

    /// <summary>Each number lies on a gem of its worth; without numbers all are dark.</summary>
    private void Light(int[]? numbers)
    {
        foreach (var (place, cell) in cells.Index())
            cell.SpriteName = numbers == null ? "cell" : $"cell_{(numbers[place] - 1) / 3}";
    }
}
