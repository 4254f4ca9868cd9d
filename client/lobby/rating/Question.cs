/*
 * Makes one line of the rating form: a circle to tick, a text and, if asked for, a field. Build
 * creates it, Init resets it, and clicks toggle it through Select. Answer gives the result at any
 * moment. Where there is a field, OnUpdate switches between the field's own label while it is
 * selected and a shortened summary otherwise.
 */
using Engine;

namespace Rate;

/// <summary>A line to tick, perhaps with a field that takes an answer while it is ticked.</summary>
public sealed class Question : Component
{
    private const int m_iTextMaxCount = 28;
    private const string m_sOutMaxShowText = "...";
    private const float m_fShowWaiteDelay = 0.1f;

    private Sprite m_uiSprite = null!;
    private TextInput? m_uiInput;

    /// <summary>Stands in for the field's own text while nobody types.</summary>
    private Label? summary;
    private bool isTicked;

    /// <summary>
    /// An unticked line gives an empty answer even if its field still holds text. A ticked one
    /// gives the field's text, or V when it has no field.
    /// </summary>
    public string Answer => isTicked ? m_uiInput?.Value ?? "V" : "";

    /// <summary>As many whole words as fit the field.</summary>
    public static string GetShowLabel(string input)
    {
        // Leaves space for the three dots: 28 - 3 = 25.
        const int room = m_iTextMaxCount - 3;
        var words = input.Split('\n', ' ');
        // Only a first word too long for the field is cut inside: 30 letters become 25 and the
        // dots. One of 26 to 28 letters is kept whole.
        if (words[0].Length > m_iTextMaxCount)
            return words[0][..room] + m_sOutMaxShowText;
        var text = words[0];
        foreach (var word in words.Skip(1))
        {
            // The space between counts too. A text of 10 and a word of 14 make 25 with it and are
            // joined; a word of 15 would make 26, so the text ends there with dots.
            if (text.Length + word.Length >= room)
                return text == "" ? "" : text + m_sOutMaxShowText;
            text += " " + word;
        }
        return text;
    }

    internal static Question Build(Node parent, float y, string text, bool hasInput)
    {
        var row = parent.AddRow(640, 58, y: y).Node;
        var question = row.Add<Question>();
        question.m_uiSprite = row.AddSprite("rate_circle_empty", -284, 0, atlas: RateControl.Art);
        row.AddLabel(text, -250, 0, 24, TextStyle.Outlined, 0, Align.Left);
        row.Add<Button>(button => (button.HoverScale, button.PressedScale) = (1, 0.99f)).Click.Add(question.OnClick);
        if (!hasInput)
            return question;
        // The field accepts only ASCII letters, digits and spaces, as the hint in OnUpdate tells
        // the player.
        var input = question.m_uiInput = row.AddInput("", 68, 0, 480, 50);
        (input.MaxLength, input.Validation) = (300, letter => letter == ' ' || char.IsAsciiLetterOrDigit(letter));
        question.summary = input.Node.AddLabel("", -216, 0, 20, null, 440, Align.Left);
        return question;
    }

    internal void Init()
    {
        m_uiInput?.Value = "";
        Select(false);
    }

    protected override void OnUpdate()
    {
        // Build creates the summary together with the field, so past this check it is there.
        if (m_uiInput is not { } input)
            return;
        (input.Label.Enabled, summary!.Enabled) = (input.IsSelected, !input.IsSelected);
        // The bar changes every 0.1 seconds: shown at 0.05, gone at 0.15.
        var blink = (int)(Time.Now / m_fShowWaiteDelay) % 2 == 0 ? "|" : "";
        // Typed text comes first. An empty field blinks while ticked and shows the hint while not.
        summary.Text =
            input.Value != "" ? GetShowLabel(input.Value)
            : isTicked ? blink
            : "限英文和數字";
    }

    private void OnClick()
    {
        ClickSound.Play("toggle");
        Select(!isTicked);
    }

    private void Select(bool ticked)
    {
        (isTicked, m_uiSprite.SpriteName) = (ticked, ticked ? "rate_circle_full" : "rate_circle_empty");
        // The field reacts to touches only while the line is ticked. Unticking keeps its text,
        // which returns as the answer when the line is ticked again.
        m_uiInput?.Node.GetOrAdd<HitArea>().Enabled = ticked;
    }
}
