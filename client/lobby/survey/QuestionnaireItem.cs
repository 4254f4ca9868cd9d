/*
 * Draws the survey's questions as rows and gives each answer back as text. Build lays out the
 * card, picture and question and then lets the subclass add its inputs, which report changes
 * through onAnswer. GetResult is null as long as an answer is missing, and the window uses that to
 * hold back its next button. The multiple choice reads toggles made in Build, so ask for its
 * result only afterwards.
 */
using Engine;

namespace Lobby;

/// <summary>One question of the survey.</summary>
public abstract class QuestionnaireItem(string question, string icon, int height)
{
    /// <summary>Questions and their answers begin here, beside the picture.</summary>
    protected const int QuestionX = -234;

    public int Height => height;

    /// <summary>None while the question still needs an answer.</summary>
    public abstract string? GetResult();

    /// <param name="onAnswer">Called whenever the answer changes.</param>
    public void Build(Node page, float y, Action onAnswer)
    {
        // The 5 left off the height is the gap between neighbouring rows.
        var row = page.AddCard(0, y, 766, height - 5).Node;
        // Measured from the top, so the picture keeps its distance there: y is 1 for a height of
        // 136 and 113 for 360.
        row.AddSprite(icon, -308, height / 2 - 67, 104, 104);
        row.AddLabel(question, QuestionX, height / 2 - 34, 30, TextStyle.Gold, 580, Align.Left);
        BuildAnswers(row, onAnswer);
    }

    protected abstract void BuildAnswers(Node row, Action onAnswer);
}

public sealed class YesOrNoQuestion(string question, string icon) : QuestionnaireItem(question, icon, 136)
{
    /// <summary>
    /// Label, sent answer and the text that SurveyValidator compares, all in one.
    /// </summary>
    public const string yesResult = "是";
    public const string noResult = "否";

    private const int Group = 12;

    private string? answer;

    public override string? GetResult() => answer;

    protected override void BuildAnswers(Node row, Action onAnswer)
    {
        foreach (var (result, x) in new[] { (yesResult, QuestionX + 38), (noResult, QuestionX + 234) })
            row.AddToggle("radio", result, x, -27, Group)
                .Changed.Add(isOn =>
                {
                    // A toggle that goes off keeps the stored answer. In a change from yes to no,
                    // the result is therefore no, whichever of the two reports first.
                    answer = isOn ? result : answer;
                    onAnswer();
                });
    }
}

public sealed class FiveStarsQuestion(string question, string icon) : QuestionnaireItem(question, icon, 136)
{
    private const int StarSize = 82;

    private SatisfyResult? answer;

    /// <summary>
    /// The order counts, since the value is the star's place from 0 to 4. The names are shown to
    /// the player, sent as answers and compared by SurveyValidator.
    /// </summary>
    public enum SatisfyResult
    {
        非常不滿意,
        不滿意,
        普通,
        滿意,
        非常滿意,
    }

    public override string? GetResult() => answer?.ToString();

    protected override void BuildAnswers(Node row, Action onAnswer)
    {
        var word = row.AddLabel("", 360, -19, 28, TextStyle.Gold, 142, Align.Right);
        var stars = new List<Node>();
        foreach (var rating in Enum.GetValues<SatisfyResult>())
        {
            // The sockets stand at x -192, -108, -24, 60 and 144.
            var socket = row.AddStarSocket(QuestionX + 42 + (int)rating * 84, -19, StarSize);
            socket.Name = $"{rating}";
            socket.Add<Button>().Click.Add(() => Choose(rating));
            stars.Add(socket.AddSprite("rate_star", 0, 0, StarSize, StarSize).Node.SpringingUp());
            stars[^1].Active = false;
        }

        void Choose(SatisfyResult rating)
        {
            (answer, word.Text) = (rating, $"{rating}");
            // Lights the chosen star and those before it: 普通 is 2, so places 0, 1 and 2 shine.
            foreach (var (place, star) in stars.Index())
                star.Active = place <= (int)rating;
            ClickSound.Play("star");
            onAnswer();
        }
    }
}

/// <summary>Any number of choices, also none, and one in the player's own words.</summary>
public sealed class MultipleOptionQuestion(string question, string icon, params string[] options)
    : QuestionnaireItem(question, icon, 360)
{
    private const string seperateSigh = ", ";

    private Toggle[] toggles = [];
    private ToggleWithInputField other = null!;

    /// <summary>
    /// Never null, so the question counts as answered even with nothing chosen. The first and third
    /// options with the player's own word X give "老虎機, 限時活動, X".
    /// </summary>
    public override string GetResult()
    {
        var chosen = options.Where((_, place) => toggles[place].Value);
        return string.Join(seperateSigh, other.HasAnswer ? chosen.Append(other.Answer) : chosen);
    }

    protected override void BuildAnswers(Node row, Action onAnswer)
    {
        // Two columns, filled row by row: the fourth option, i = 3, lands at x 30, y -18. A fifth
        // would come to y -80, only 32 above the line for 其他.
        toggles = [.. options.Select((name, i) => row.AddToggle("check", name, i % 2 * 350 - 320, 44 - i / 2 * 62))];
        var (toggle, input) = (row.AddToggle("check", "其他", -320, -112), row.AddInput("請寫下來", 70, -112, 560, 56));
        input.MaxLength = 100;
        other = row.Add<ToggleWithInputField>(own => (own.toggle, own.inputField) = (toggle, input));
    }
}
