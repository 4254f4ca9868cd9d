/*
 * Shows a sign with the round's number: the constructor builds it switched off, and showNo lets it
 * spring up, stand and shrink away within 1.8 seconds.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game42;

/// <summary>The sign that counts the rounds in the cauldron.</summary>
public sealed class CRound
{
    private const float Seconds = 1.8f;
    private const float GrowSeconds = 0.3f;

    private readonly Node place;
    private readonly AbstractSpriteNumber round_No;
    private readonly SoundHolder sounds;

    public CRound(SlotScene kit, SoundHolder sounds)
    {
        this.sounds = sounds;
        place = kit.Notices.AddNode("Round", 0, -50);
        place.AddRays(0, 0, 620, "#ff90e090");
        SlotScene.AddRibbon(place, 0, 0, 640).Height = 150;
        kit.AddWord(place, "第", -150, 0, 120, 120);
        round_No = kit.AddNumber(place, -50, 0, 128, figures: "great");
        kit.AddWord(place, "回合", 100, 0, 120, 220);
        place.Active = false;
    }

    public IEnumerator showNo(int number)
    {
        round_No.SetNumber(number);
        sounds.PlaySound("round");
        place.Active = true;
        yield return Motions.Over(GrowSeconds, Resize, Ease.OutBack);
        // Growing and shrinking are part of the total, so 1.8 - 2 * 0.3 leaves 1.2 seconds at full
        // size.
        yield return Wait.Seconds(Seconds - 2 * GrowSeconds);
        // Plays the growth backwards, so the sign is down to nothing before its node is switched
        // off.
        yield return Motions.Over(GrowSeconds, share => Resize(1 - share), Ease.InBack);
        place.Active = false;
    }

    private void Resize(float size) => place.LocalScale = new(size, size, 1);
}
