/*
 * Shows how a wheel's win is reckoned, on three rows for bet, multiple and total. Init picks the
 * board's picture and empties the rows, and has to run before each Show, since the last texts stay
 * otherwise. Show is a coroutine that fills the rows in turn and then counts the last one up to
 * bet times multiple.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Utility;
using static Game68.Sounds;

namespace Game68;

/// <summary>The board beside the wheel: bet and multiple appear in turn, and their product counts up.</summary>
public sealed class ScoreBoard
{
    private const float m_fOneBonusSecond = 2;
    private const int AppearFrames = 20;
    private const int RowHeight = 96;

    private static readonly Clip Flash = new Clip().Alpha((0, 0), (0.12f, 1), (0.6f, 0));

    private readonly SoundHolder sounds;
    private readonly (Label Amount, ClipPlayer Light)[] rows;

    public ScoreBoard(SlotScene kit, Node parent, SoundHolder sounds)
    {
        this.sounds = sounds;
        Board = parent.AddSprite("scorebg_1", atlas: kit.Bundle);
        rows =
        [
            .. ((string[])["總押注", "倍數", "總獎金"]).Select(
                (title, row) =>
                {
                    var field = Board.Node.AddNode("Row", 0, 84 - row * RowHeight);
                    field.AddLabel(title, 0, 44, 25, TextStyle.Outlined);
                    var light = field.AddLight("glow", 0, 0, 0, "#ffd86000");
                    light.SetSize(440, 130);
                    return (field.AddLabel("", 0, 1, 36, TextStyle.Gold, 236), light.Node.Add<ClipPlayer>());
                }
            ),
        ];
    }

    public Sprite Board { get; }

    public void Init(bool isSuper)
    {
        Board.SpriteName = isSuper ? "scorebg_2" : "scorebg_1";
        foreach (var row in rows)
            row.Amount.Text = "";
    }

    public IEnumerator Show(int bet, int multiple)
    {
        // The third row starts from the bet, not the total, so that the count has somewhere to
        // rise from.
        foreach (var (row, amount) in rows.Zip([bet, multiple, bet]))
        {
            sounds.PlaySound(Index_ScoreAppear);
            row.Light.Play(Flash);
            yield return Wait.Frames(AppearFrames);
            row.Amount.Text = ZibUtility.GetNumberWithComma(amount);
        }
        sounds.PlaySound(Index_ScoreBeat);
        // Widened before multiplying, since the product of two ints may not fit in an int.
        var total = (long)bet * multiple;
        // The step is fixed once, from the current frame's length. At 1/30 second a total of
        // 10,000 gives 166 a frame, so a bet of 1,000 gets there in 55 frames. The minimum of 1
        // keeps the loop moving when a small total rounds down to 0.
        var step = Math.Max(1, (long)((double)Time.Delta / m_fOneBonusSecond * total));
        for (long shown = bet; shown < total; shown += step)
        {
            yield return null;
            rows[^1].Amount.Text = ZibUtility.GetNumberWithComma(shown);
        }
        // The steps rarely hit the total exactly, and a multiple of 1 skips the loop, so the exact
        // sum is written here.
        rows[^1].Amount.Text = ZibUtility.GetNumberWithComma(total);
    }
}
