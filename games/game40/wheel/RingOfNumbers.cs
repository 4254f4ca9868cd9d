using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game40;

/// <summary>One ring of the door: eight numbers, the way inwards at the top and the end at the bottom.</summary>
public sealed class RingOfNumbers
{
    /// <summary>Of the cells' middles, from the outer ring.</summary>
    public static readonly float[] Radius = [230, 160, 93];

    /// <summary>Of the cells and frames.</summary>
    public static readonly float[] Size = [1, 0.8f, 0.62f];

    private readonly Sprite whole;
    private readonly Sprite[] cells = new Sprite[BonusData.Numbers];
    private readonly Label[] m_LevelNum = new Label[BonusData.Numbers];

    public RingOfNumbers(SlotScene kit, Node parent, int ring)
    {
        whole = parent.AddNode($"Level{ring}").Add<Sprite>();
        Node.AddSprite($"ring_{ring}", 0, 0, 540, 540, kit.Bundle);
        Add("cell_up", 0);
        Add("cell_over", BonusData.CellsOfRing / 2);
        for (var number = 0; number < BonusData.Numbers; number++)
        {
            cells[number] = Add("cell", BonusData.CellOfNumber(number));
            m_LevelNum[number] = cells[number].Node.AddLabel("", 0, 1, 40, TextStyle.Title);
        }

        Sprite Add(string sprite, int cell)
        {
            var place = PlaceOf(cell, Radius[ring]);
            var picture = Node.AddSprite(sprite, place.X, place.Y, 62, 62, kit.Bundle);
            picture.Node.LocalScale = new(Size[ring]);
            return picture;
        }
    }

    public Node Node => whole.Node;

    /// <summary>Cells follow each other clockwise from the top.</summary>
    public static Vector3 PlaceOf(float cell, float radius)
    {
        var (x, y) = MathF.SinCos(cell * MathF.Tau / BonusData.CellsOfRing);
        return new(radius * x, radius * y, 0);
    }

    public IEnumerator Open(int frames)
    {
        (Node.Active, whole.Alpha) = (true, 1);
        SetColor("cell");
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
    public void Dim() => CWidgetTween.PlayAlpha(whole, 1, 0.55f, 10);

    /// <summary>The numbers fade over to new ones, which blink before they stay lit.</summary>
    public IEnumerator SetNumbers(int[] numbers)
    {
        SetColor("cell");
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
            SetColor(frame / 3 % 2 == 0 ? "cell_lit" : "cell");
            yield return null;
        }
        SetColor("cell_lit");
    }

    /// <summary>They stand lit at once.</summary>
    public void ShowNumbers(int[] numbers)
    {
        SetColor("cell_lit");
        foreach (var (label, number) in m_LevelNum.Zip(numbers))
        {
            label.Text = $"{number}";
            CWidgetTween.PlayAlpha(label, 1, 1, 1);
        }
    }

    private void SetColor(string sprite)
    {
        foreach (var cell in cells)
            cell.SpriteName = sprite;
    }
}
