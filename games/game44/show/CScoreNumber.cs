/*
 * Shows one win at a time with sprites that are built once and used again. Show is a coroutine: it
 * lays the number out through SetNumber, lets PopIn bring in each figure, doubles the amount for a
 * free game, then fades and hides the whole. All parts hang on m_widget, so its place, scale and
 * alpha carry them along, and two runs of Show must not overlap.
 */
using System.Collections;
using System.Globalization;
using Engine;
using Games.Kit;

namespace Game44;

/// <summary>
/// A win whose figures drop in one after another from the right. That of a free game shows its half first, and then
/// doubles.
/// </summary>
public sealed class CScoreNumber
{
    /// <summary>
    /// Both the length of a pop and the wait after it, so each figure is in place before the next
    /// starts.
    /// </summary>
    private const int PopFrames = 5;
    private const int Step = 46;
    private const int Height = 72;

    /// <summary>By which a number that doubles stands higher: it grows, and must not lie on the bet's buttons.</summary>
    private const int Lift = 40;

    private readonly SlotScene kit;
    private readonly Sprite m_widget;
    private readonly Sprite ribbon;
    /// <summary>
    /// From the left, highest figure first. It grows to the longest number shown and never shrinks;
    /// SetNumber hides what is left over.
    /// </summary>
    private readonly List<Sprite> m_listNum = [];
    private readonly Node m_x2Unit;

    public CScoreNumber(SlotScene kit)
    {
        this.kit = kit;
        m_widget = kit.Amounts.AddNode("Score", 0, kit.AmountY).Add<Sprite>();
        m_widget.Node.AddLight("glow", 0, 0, 0, "#ffb84ac0").SetSize(760, 190);
        ribbon = SlotScene.AddRibbon(m_widget.Node, 0, 0, 0);
        m_x2Unit = m_widget.Node.AddNumber("x2", 0, 0, 74, atlas: kit.Bundle).Node;
        m_widget.Node.Active = false;
    }

    /// <summary>Ends when it has faded.</summary>
    public IEnumerator Show(long number, bool isFree)
    {
        // Must come before the figures are squeezed below, since SetNumber sets them back to full
        // size. The next line undoes the fade and the scale of 1.5 that an earlier run may have
        // left.
        SetNumber(number);
        (m_widget.Node.Active, m_widget.Alpha, m_widget.Node.LocalScale) = (true, 1, new(1));
        m_widget.Node.LocalPosition = new(0, kit.AmountY + (isFree ? Lift : 0), 0);
        m_x2Unit.Active = false;
        foreach (var digit in m_listNum)
            digit.Node.LocalScale = new(0, 5, 1);
        // Hidden figures of a longer earlier number are passed over, or each would cost a wait.
        foreach (var digit in Enumerable.Reverse(m_listNum).Where(digit => digit.Node.Active))
        {
            PopIn(digit.Node);
            yield return Wait.Frames(PopFrames);
        }
        if (isFree)
        {
            m_x2Unit.Active = true;
            PopIn(m_x2Unit);
            yield return Wait.Frames(PopFrames + 10);
            m_x2Unit.Active = false;
            // The number may gain a figure, as 600 becomes 1200; SetNumber gives it full size, so
            // it appears without a pop.
            SetNumber(2 * number);
            CWidgetTween.PlayScale(m_widget, 1, 2, 5, _ => CWidgetTween.PlayScale(m_widget, 2, 1.5f, 5));
            yield return Wait.Frames(15);
        }
        yield return Wait.Frames(10);
        CWidgetTween.PlayAlpha(m_widget, 1, 0, 10, node => node.Active = false);
        yield return Wait.Frames(10);
    }

    /// <summary>Thin and tall at first.</summary>
    private void PopIn(Node digit) =>
        Tween
            .Value(0, 1, PopFrames * Time.Delta, share => digit.LocalScale = new(share, 5 - 4 * share, 1))
            .Bind(m_widget);

    private void SetNumber(long number)
    {
        var text = number.ToString(CultureInfo.InvariantCulture);
        while (m_listNum.Count < text.Length)
            m_listNum.Add(m_widget.Node.AddSprite("digit_0", 0, 0, Step, Height, kit.Bundle));
        foreach (var (index, digit) in m_listNum.Index())
        {
            digit.Node.Active = index < text.Length;
            if (!digit.Node.Active)
                continue;
            digit.SpriteName = $"digit_{text[index]}";
            // The picture's name is set first, because the width follows from that picture's own
            // proportions at the fixed height.
            digit.Width = (int)(Height * digit.Info!.Width / digit.Info.Height);
            digit.Node.LocalPosition = new(Commas.PlaceOf(index, text.Length) * Step, 0, 0);
            // Passes how many figures stand to the right: 3 for the 1 of 1200.
            digit.SetComma(text.Length - 1 - index, Step);
            digit.Node.LocalScale = new(1);
        }
        // Placed anew for each number, 1.2 steps right of the last figure.
        m_x2Unit.LocalPosition = new((Commas.PlaceOf(text.Length - 1, text.Length) + 1.2f) * Step, 0, 0);
        ribbon.Width = 190 + Step * text.Length;
    }
}
