/*
 * Stages the meteor effect as a snowstorm. Build creates the queen, penguin, clouds and wind once,
 * with the clouds transparent and the wind inactive. EffectIn and EffectOut then play them in and
 * out, and the wind's Active flag tells EffectOut whether the wind came at all.
 */
using Engine;
using Games.Kit;
using Games.MeteorWilds;

namespace Game238;

/// <summary>The queen calls snow clouds over the board; the second time the north wind comes with them, and her penguin shivers.</summary>
public sealed class Hail(SlotScene kit) : MeteorMgr(kit)
{
    private Character queen = null!;
    private Character penguin = null!;
    private Character wind = null!;
    private Sprite clouds = null!;

    protected override MeteorStyle Style { get; } =
        new("#80d8ff", "#0a1040")
        {
            OpensOnImpact = false,
            StormSprite = "snow",
            StormSize = new(0.4f, 1.4f),
            StormAngle = 215,
        };

    protected override void Build()
    {
        queen = Kit.AddCharacter("hero", -526, 352).Add(Acts.Attack("spell", 0.7f, reach: 0)).Unlit();
        Kit.Ground.AddSprite("drift", 540, 34, 250, 108, Kit.Bundle);
        penguin = Kit.AddCharacter("penguin", 540, 224, y: 66).Add(Shiver("shiver", 0.9f));
        clouds = Kit.Front.AddNode("Clouds", 0, 292).Add<Sprite>(whole => whole.Alpha = 0);
        // The remainder keeps its sign, so clouds -1 and 1 sit at -12 and 12 while the even ones
        // stay at 0. Bobbing values from 0.44 to 0.76 keep the five from moving in step.
        for (var i = -2; i <= 2; i++)
            clouds.Node.AddSprite("cloud", i * 165, i % 2 * 12, 240, 120, Kit.Bundle).Node.Bobbing(8, 0.6f + i * 0.08f);
        // over the penguin's head
        wind = Character.Create(Kit.Front, Kit.Bundle, "wind", 310, 486, 44);
        wind.Add(Acts.Enter("in", 0.5f, from: 500), Acts.Leave("out", 0.4f, to: 600));
        // The wind stays active while it leaves and is switched off only when the out clip has
        // finished.
        wind.Completed.Add(clip => wind.Node.Active = clip != "out");
        wind.Node.Active = false;
    }

    /// <summary>
    /// Nineteen keys make 18 equal steps, 0.05 each for 0.9 seconds. Odd beats stand at 7 and even
    /// ones at 0, so the body starts and ends in its proper place.
    /// </summary>
    private static Clip Shiver(string name, float seconds) =>
        new Clip(name)
            .Lasting(seconds)
            .On(Character.Body)
            .X([.. Enumerable.Range(0, 19).Select(beat => new Keyframe(beat * seconds / 18, beat % 2 * 7))]);

    protected override void EffectIn(int number)
    {
        queen.Play("spell");
        TweenAlpha.Begin(clouds.Node, 0.2f, 1);
        // The first effect has only the spell and the clouds; any other number brings the
        // penguin's shiver and the wind too.
        if (number == 1)
            return;
        penguin.Play("shiver");
        wind.Node.Active = true;
        wind.Play("in");
    }

    protected override void EffectOut(int number)
    {
        TweenAlpha.Begin(clouds.Node, 0.3f, 0);
        if (wind.Node.Active)
            wind.Play("out");
    }
}
