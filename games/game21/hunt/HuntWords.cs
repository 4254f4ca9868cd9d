/*
 * Holds the large words and amounts of the hunt, built once and then only switched on and off.
 * HuntGame calls Open for the title, ShowShot and Hide around every shot, ShowEnd after the last,
 * and ShowAward for a pot and for the whole sum. ShowShot and ShowAward set their texts as soon as
 * they are called and return just the animation, which the caller has to run.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game21;

/// <summary>What is written over the clearing: the title, the score of a shot, the end and the pot.</summary>
public sealed class HuntWords
{
    /// <summary>The middle between the hunter and the window's edge.</summary>
    private const float Middle = 90;

    private readonly Node TheFlasBounsGameWord;
    private readonly Node GameOverWord;
    private readonly Node shot;
    private readonly Node hit;
    private readonly Node miss;
    private readonly AbstractSpriteNumber bonusScore;
    private readonly Node award;
    private readonly Label ShowAttNumber;
    private readonly AbstractSpriteNumber awardNumber;

    public HuntWords(SlotScene kit, Node layer)
    {
        TheFlasBounsGameWord = kit.AddWord(layer, "狩獵開始", Middle, 110, 130, 620);
        // Parent of both outcomes, so that ShowShot can place and scale either of them by moving
        // this one node.
        shot = layer.AddNode("Shot");
        hit = shot.AddNode("Hit");
        kit.AddWord(hit, "命中", -100, 92, 92, 260);
        bonusScore = kit.AddAmount(hit, 110, 92, 72, 260);
        miss = kit.AddWord(shot, "逃走了", 0, 60, 92, 330);
        award = layer.AddNode("Award", Middle, -40);
        award.AddSprite("glow", 0, 30, 1250, 640).Color = Color.FromHex("#06200ef0");
        award.AddRays(0, 30, 860, "#ffc85090");
        award.AddConfetti();
        ShowAttNumber = award.AddLabel("", 0, 40, 44, TextStyle.Title, 500);
        award.AddGlints(0, -40, 560, 140, rate: 16);
        awardNumber = kit.AddAmount(award, 0, -50, 120, 640);
        GameOverWord = kit.AddWord(layer, "狩獵結束", Middle, 150, 110, 560);
        Hide();
    }

    /// <summary>
    /// Also ends what ShowEnd and ShowAward have left standing, as neither hides itself.
    /// </summary>
    public void Hide() => TheFlasBounsGameWord.Active = GameOverWord.Active = shot.Active = award.Active = false;

    public IEnumerator Open()
    {
        yield return PotPlate.Blink(TheFlasBounsGameWord, 4, 0.45f);
        TheFlasBounsGameWord.Active = false;
    }

    /// <summary>
    /// The score alone picks the word: above 0 is a hit, 0 a miss. The patch's local x is used as
    /// it is, which needs the patch and this layer to share an origin. It is held at -60 or more,
    /// so the patch at -118 gets its words at -60, while those at 132 and 380 keep theirs.
    /// </summary>
    public IEnumerator ShowShot(GrassPatch patch, long score)
    {
        // beside the hunter, not over him
        shot.LocalPosition = new(MathF.Max(-60, patch.Node.LocalPosition.X), 104, 0);
        (shot.Active, hit.Active, miss.Active) = (true, score > 0, score == 0);
        bonusScore.SetNumber($"{score:N0}");
        return SpringUp(shot);
    }

    public void ShowEnd() => GameOverWord.Active = true;

    /// <summary>A pot, or all that the hunt has brought.</summary>
    public IEnumerator ShowAward(string words, long win)
    {
        award.Active = true;
        ShowAttNumber.Text = words;
        awardNumber.SetNumber($"{win:N0}");
        return SpringUp(award);
    }

    /// <summary>
    /// Grows the word from nothing to full size; OutBack carries it a little beyond before it
    /// settles.
    /// </summary>
    private static IEnumerator SpringUp(Node word) =>
        Motions.Over(0.3f, size => word.LocalScale = new(size, size, 1), Ease.OutBack);
}
