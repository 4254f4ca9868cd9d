using Engine;
using Games.Kit;

namespace Game28;

/// <summary>What the magician announces over the board: how often suits have vanished, the acts of the bonus game, its end.</summary>
public sealed class CMessage
{
    public const string BonusGame = "終極魔術";
    public const string Burst = "連爆";

    /// <summary>The score waits for so many ticks, until the words above it have met.</summary>
    private const int BeforeScore = 10;

    private const string GameOver = "謝幕";

    private static readonly string[] Rounds = ["第一幕", "第二幕", "第三幕"];

    private readonly SoundHolder sounds;
    private readonly Node place;
    private readonly Sprite shade;
    private readonly Dictionary<string, SlidingWord> words;
    private readonly List<AbstractSpriteNumber> bursts = [];
    private readonly List<AbstractSpriteNumber> scores = [];
    private readonly SlidingWord burst;
    private readonly SlidingWord score;

    public CMessage(SlotScene kit, SoundHolder sounds)
    {
        this.sounds = sounds;
        place = kit.Front.AddNode("Message");
        shade = place.AddSprite("white", 0, 0, (int)kit.Shape.Size.X, (int)kit.Shape.Size.Y);
        shade.Color = Color.FromHex("#0a0208a0");
        words = ((string[])[BonusGame, GameOver, .. Rounds]).ToDictionary(
            text => text,
            text => new SlidingWord(
                place,
                0,
                text == GameOver ? 52 : 0,
                copy => kit.AddWord(copy, text, 0, 0, 150, 520)
            )
        );
        words[Burst] = new(place, 50, 62, copy => kit.AddWord(copy, Burst, 0, 0, 110, 300));
        burst = new(place, -66, 62, copy => bursts.Add(kit.AddNumber(copy, 0, 0, 110, Align.Right, "great")));
        score = new(
            place,
            0,
            -56,
            copy =>
            {
                var fit = copy.AddNode("Amount").Add<NumberFit>(it => it.Width = 480);
                scores.Add(kit.AddNumber(fit.Node, 0, 0, 104, figures: "great"));
            }
        );
        Hide();
    }

    public void Show(string text)
    {
        Hide();
        place.Active = true;
        // suits that stand behind the words step back
        shade.Node.Active = text is Burst or GameOver;
        words[text].Show();
    }

    /// <param name="win">All that the bonus game has won.</param>
    public void ShowGameOver(long win)
    {
        scores.ForEach(it => it.SetNumber(win));
        Show(GameOver);
        score.Show(BeforeScore);
    }

    /// <param name="round">Counted from 1.</param>
    public void ShowRound(int round)
    {
        Show(Rounds[round - 1]);
        sounds.PlaySound("act");
    }

    /// <param name="number">Of boards that have burst in this round.</param>
    public void ShowBurst(int number, long win)
    {
        bursts.ForEach(it => it.SetNumber(number));
        scores.ForEach(it => it.SetNumber(win));
        Show(Burst);
        burst.Show();
        score.Show(BeforeScore);
    }

    public void Hide()
    {
        place.Active = false;
        foreach (var word in words.Values)
            word.Hide();
        burst.Hide();
        score.Hide();
    }
}
