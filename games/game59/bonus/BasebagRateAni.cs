using Engine;
using Games.Kit;

namespace Game59;

/// <summary>A base with what the way to it earns. It lights up when somebody reaches it.</summary>
public sealed class BasebagRateAni
{
    /// <summary>In which it swells, and shrinks again.</summary>
    private const float PulseSeconds = 8f / 60;

    private readonly Node place;
    private readonly Sprite bag;
    private readonly Sprite flash;
    private readonly Node plain;
    private readonly Node gold;

    /// <param name="index">0 for the way from home plate to first base.</param>
    public BasebagRateAni(SlotScene kit, Node stage, int index)
    {
        var at = Ballfield.BagAt(index + 1);
        var near = Ballfield.Near(at.Y);
        place = stage.AddNode("Basebag", at.X, at.Y);
        flash = place.AddLight("glow", 0, 0, (int)(330 * near), "#ffd060");
        bag = place.AddSprite("bag", 0, 0, (int)(104 * near), (int)(48 * near), kit.Bundle);
        (plain, gold) = (AddRate("digit"), AddRate("gold"));
        Reset();

        Node AddRate(string figures)
        {
            // beside the runner who stands on it
            var number = kit.AddNumber(
                place,
                at.X < -300 ? -74 : 74,
                4,
                Math.Max(36, (int)(56 * near)),
                figures: figures
            );
            number.SetNumber($"{Baseball.GetbasebagRate(index):0.0}");
            return number.Node;
        }
    }

    /// <param name="isAlphaPlay">It is the end of somebody's run, and flashes.</param>
    public void Play(bool isAlphaPlay)
    {
        Light(true);
        Tween.Sequence().Then(1, 1.2f, PulseSeconds, Resize).Then(1.2f, 1, PulseSeconds, Resize).Bind(bag);
        if (isAlphaPlay)
            Tween
                .Sequence()
                .Then(0, 1, PulseSeconds, alpha => flash.Alpha = alpha)
                .Then(1, 0, 2 * PulseSeconds, alpha => flash.Alpha = alpha)
                .Bind(flash);
    }

    public void Reset()
    {
        Light(false);
        flash.Alpha = 0;
    }

    private void Light(bool isLit)
    {
        bag.SpriteName = isLit ? "bag_lit" : "bag";
        (plain.Active, gold.Active) = (!isLit, isLit);
    }

    private void Resize(float size) => place.LocalScale = new(size, size, 1);
}
