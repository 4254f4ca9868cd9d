/*
 * Shows the announcer's lines in one balloon, where a new line replaces the old. The Say methods
 * return at once; the Announce routines also wait, so that the caller's next step leaves time to
 * read.
 */
using System.Collections;
using Engine;

namespace Game43;

/// <summary>The announcer. She has no recorded voice: her lines stand in a balloon beside the dealer.</summary>
public sealed class Voices
{
    private readonly Sprite balloon;
    private readonly Label line;
    private Tween? showing;

    public Voices(Node parent)
    {
        balloon = parent.AddArt("balloon", 190, 238);
        line = balloon.Node.AddLabel("", 8, 0, 30, TextStyle.Gold, 170);
        reset();
    }

    public void reset()
    {
        // Without this the old line's tween would fade out the new one.
        showing?.Kill();
        balloon.Alpha = 0;
    }

    public void SayPeep(Side side) => Say($"{NameOf(side)}請看牌");

    public void SayMore(Side side) => Say($"{NameOf(side)}補牌");

    public IEnumerator AnnounceTotal(Side side, int point)
    {
        yield return null;
        Say($"{NameOf(side)} {point} 點");
        // One frame has passed above, so the whole takes TotalWord.
        yield return Wait.Frames(Pace.TotalWord - 1);
    }

    /// <summary>The total of a hand's first two cards, then a pair, then a natural.</summary>
    public IEnumerator AnnouncePair(Side side, Hand hand)
    {
        yield return AnnounceTotal(side, hand.FirstPoint);
        if (hand.IsPair)
        {
            Say($"{NameOf(side)}對子");
            // A shorter or longer pause by what follows: PairWord before a natural's line,
            // LastWord when the pair ends the announcement.
            yield return Wait.Frames(hand.IsNatural ? Pace.PairWord : Pace.LastWord);
        }
        if (!hand.IsNatural)
            yield break;
        Say("天牌！");
        yield return Wait.Frames(Pace.LastWord);
    }

    private static string NameOf(Side side) => side == Side.Player ? "閒家" : "莊家";

    private void Say(string text)
    {
        reset();
        (line.Text, balloon.Alpha) = (text, 1);
        // A line pops up, rests and fades within 2 seconds: 0.2, 1.6 and 0.2.
        showing = Tween
            .Value(0.6f, 1, 0.2f, size => balloon.Node.LocalScale = new(size, size, 1))
            .Ease(Ease.OutBack)
            .Wait(1.6f)
            .Then(1, 0, 0.2f, alpha => balloon.Alpha = alpha)
            .Bind(balloon);
    }
}
