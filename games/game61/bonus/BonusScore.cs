/*
 * Shows how a round's score comes about. If the cell has given something, a timed clip brings the
 * treasures' score and the cell's part together, and the total takes their place. Otherwise the
 * total comes alone. The numbers are read from the round and multiplied by the bet, never added up
 * here, and Play ends with everything hidden for the next round.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game61;

/// <summary>The sum of a round: the treasures' score and the cell's amount or multiplier meet, and become its total.</summary>
public sealed class BonusScore
{
    /// <summary>
    /// The clip ends at 3.45 seconds, which is 103.5 frames at 30 a second. A change of the clip's
    /// times has to be followed here.
    /// </summary>
    private const int SumFrames = 104;

    private readonly SoundHolder sounds;
    private readonly Node place;
    private readonly Node sum;
    private readonly Sprite total;
    private readonly AbstractSpriteNumber treasures;
    private readonly AbstractSpriteNumber extra;
    private readonly AbstractSpriteNumber m_TotalScore;

    public BonusScore(SlotScene kit, SoundHolder sounds, Node parent)
    {
        this.sounds = sounds;
        place = parent.AddNode("Score");
        place.LocalScale = new(0.85f, 0.85f, 1);
        sum = place.AddNode("Sum");
        SlotScene.AddRibbon(sum, 0, 0, 780).Height = 104;
        (treasures, extra) = (Term("First", "寶物"), Term("Second", "停留的格子"));
        // The empty name means the sum itself, the others its children made by Term. The ribbon
        // opens, the first term moves left at 1.4 seconds to make room for the second, both meet
        // in the middle from 2.9 on, and the whole shrinks away.
        var clip = new Clip()
            .On("")
            .Scale((0.5f, 0), (0.8f, 1, Ease.OutBack), (3.25f, 1), (3.45f, 0.3f))
            .On("First")
            .X((0.8f, 0), (1.4f, 0), (1.7f, -160), (2.9f, -160), (3.3f, 0, Ease.InBack))
            .On("Second")
            .X((2.9f, 160), (3.3f, 0, Ease.InBack))
            .Scale((1.55f, 0), (1.8f, 1.4f), (2, 1));
        sum.Add<ClipPlayer>(player => player.Add(clip));
        total = place.AddNode("Total").Add<Sprite>();
        total.Node.AddRays(0, 0, 520);
        total.Node.AddGlints(0, 0, 520, 130, rate: 24);
        SlotScene.AddRibbon(total.Node, 0, 0, 700).Height = 120;
        m_TotalScore = kit.AddNumber(total.Node.AddNode("Fit").Add<NumberFit>(fit => fit.Width = 560).Node, 0, 2, 104);
        sum.Active = total.Node.Active = false;

        AbstractSpriteNumber Term(string name, string source)
        {
            var term = sum.AddNode(name);
            term.AddLabel(source, 0, -23, 20, TextStyle.Outlined);
            return kit.AddNumber(term.AddNode("Fit", 0, 9).Add<NumberFit>(fit => fit.Width = 300).Node, 0, 2, 60);
        }
    }

    public IEnumerator Play(SBonusGameData round, int bet)
    {
        // on the half of the map where the god is not
        place.LocalPosition = new(0, MapMgr.m_TragetPos[round.IPosIndex].Y < -50 ? 110 : -150, 0);
        // A cell that adds nothing leaves no second term, so the sum is skipped.
        var hasSum = round.lBonusScore > 0;
        if (hasSum)
        {
            treasures.SetNumber(round.lSlotScore * bet);
            // A multiplier is shown as it is, an amount in money: a score of 3 at a bet of 1000
            // reads x3 or 3000 with a plus.
            extra.SetNumber(round.IsMult ? $"x{round.lBonusScore}" : $"+{round.lBonusScore * bet:N0}");
            sum.Active = true;
            sum.Need<ClipPlayer>().Play();
            sounds.PlaySound("transform");
            yield return Wait.Frames(SumFrames);
        }
        (sum.Active, total.Node.Active, total.Alpha) = (false, true, 1);
        m_TotalScore.SetNumber(round.WinScore * bet);
        sounds.PlaySound(hasSum ? "win_medium" : "win_small");
        CWidgetTween.PlayScale(total, 0, 1, 10);
        // Includes the 10 frames in which the total grows, so it stands at full size for about 30.
        yield return Wait.Frames(40);
        // This leaves the total transparent, which is why its alpha is set back to 1 before each
        // showing.
        CWidgetTween.PlayAlpha(total, 1, 0, 10);
        yield return Wait.Frames(10);
        total.Node.Active = false;
    }
}
