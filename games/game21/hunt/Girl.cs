/*
 * Walks one character in from the right, has her sign name the shot, and walks her out again.
 * HuntGame runs ShowShot to its end before it lets the player choose, and skips it for the first
 * shot, so the numbers begin at 2. Her node is active only while that runs.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game21;

/// <summary>The ranger who comes out of the bushes and shows which shot is next.</summary>
public sealed class Girl
{
    private const float Outside = 900;
    private const float Place = 508;
    private const float Ground = -190;
    private const float WalkSeconds = 0.75f;

    private readonly SoundHolder sounds;
    private readonly Character body;
    private readonly Label sign;

    public Girl(SlotScene kit, Node stage, SoundHolder sounds)
    {
        this.sounds = sounds;
        body = Character.Create(stage, kit.Bundle, "girl", 300, Outside, Ground).CastShadow();
        body.Add(Acts.Walk("walk", 0.4f));
        sign = body.Node.AddLabel("", 62, 242, 31, TextStyle.Outlined, 108);
        Hide();
    }

    public void Hide() => body.Node.Active = false;

    public IEnumerator ShowShot(int number)
    {
        (sign.Text, body.Node.Active) = ("", true);
        // She is put back outside whatever the last walk left behind. The sign was emptied for a
        // like reason: it still holds the previous number, which would show on her way in.
        body.Node.LocalPosition = new(Outside, Ground, 0);
        body.Play("walk", loop: true);
        yield return body.Node.FlyTo(new(Place, Ground), WalkSeconds);
        body.Play(Acts.IdleName, loop: true);
        sign.Text = $"第 {number} 槍";
        sounds.PlaySound("reload");
        yield return Wait.Seconds(1);
        body.Play("walk", loop: true);
        yield return body.Node.FlyTo(new(Outside, Ground), WalkSeconds);
        Hide();
    }
}
