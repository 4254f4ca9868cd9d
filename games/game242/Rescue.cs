using System.Numerics;
using Engine;
using Games.Kit;
using Games.MeteorWilds;

namespace Game242;

/// <summary>A fist meets every meteor and smashes it with a word. The second shower is the villain's: he rises over the roofs.</summary>
public sealed class Rescue(SlotScene kit) : MeteorMgr(kit)
{
    private const int Words = 3;

    private Character[] heroes = [];
    private Character villain = null!;
    private int hits;

    protected override MeteorStyle Style { get; } =
        new("#ffe040", "#40001c") { StormAngle = 265, StormSize = new(0.7f, 1.6f) };

    protected override void Build()
    {
        heroes = [AddHero("hero", -535, 286, 26), AddHero("partner", 545, 262, 102)];
        foreach (var (number, reach) in new[] { (0, 60), (1, -60) })
            heroes[number].Add(Acts.Attack("punch", 0.4f, reach));
        villain = Character.Create(Kit.Front, Kit.Bundle, "villain", 176, 540, 108);
        villain.Add(Acts.Hover(), Acts.Enter("in", 0.5f, from: 500), Acts.Leave("out", 0.4f, to: 600));
        villain.Completed.Add(clip => villain.Node.Active = clip != "out");
        villain.Node.Active = false;
    }

    protected override void EffectIn(int number)
    {
        if (number == 1)
            return;
        villain.Node.Active = true;
        villain.Play("in");
    }

    protected override void EffectOut(int number)
    {
        if (villain.Node.Active)
            villain.Play("out");
    }

    /// <summary>The nearer hero's fist reaches the cell together with the meteor.</summary>
    protected override void OnDrop(Vector3 cell)
    {
        var hero = heroes[cell.X > 0 ? 1 : 0];
        hero.Play("punch");
        var from = new Vector3(hero.Node.LocalPosition.X, -140, 0);
        Flash(
            "fist",
            (Style.FallFrames + 1f) / Time.Rate,
            share => (Vector3.Lerp(from, cell, share * share), 0.6f + 0.6f * share)
        );
    }

    protected override void OnHit(Vector3 cell) =>
        Flash($"bang_{hits++ % Words}", 0.5f, share => (cell + new Vector3(50, 64, 0), Ease.OutElastic.At(share)));

    /// <param name="roof">Its height: the spin button must not hide who stands on it.</param>
    private Character AddHero(string figure, int x, int size, int roof)
    {
        Kit.Ground.AddSprite("roof", x, roof - 60, atlas: Kit.Bundle);
        return Kit.AddCharacter(figure, x, size, y: roof - 8);
    }

    /// <summary>Shows a sprite over the meteors for a moment.</summary>
    private void Flash(string name, float seconds, Func<float, (Vector3 Place, float Size)> poseAt)
    {
        var sprite = Kit.Front.AddSprite(name, atlas: Kit.Bundle);
        sprite.Depth = 5;
        Pose(0);
        Tween.Value(0, 1, seconds, Pose).Ease(Ease.Linear).OnDone(() => sprite.Node.Destroy()).Bind(sprite);

        void Pose(float share)
        {
            var (place, size) = poseAt(share);
            (sprite.Node.LocalPosition, sprite.Node.LocalScale) = (place, new(size, size, 1));
        }
    }
}
