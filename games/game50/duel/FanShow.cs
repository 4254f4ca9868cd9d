using System.Collections;
using Engine;
using Games.Kit;

namespace Game50;

/// <summary>A fan with a warrior on either side. It turns ever faster, and the side on which it rests chooses him.</summary>
public sealed class FanShow
{
    private const float FullSpeed = 25;
    private const float LastSpeed = 15;

    private readonly SoundHolder sounds;
    private readonly Node place;
    private readonly Sprite fan;
    private readonly Sprite light;
    private readonly Label round;

    public FanShow(SlotScene kit, SoundHolder sounds)
    {
        this.sounds = sounds;
        place = kit.Notices.AddNode("Fan");
        place.AddCover("Veil", "#140408b0");
        light = place.AddLight("rays", 0, 0, 900, "#ffd070");
        fan = place.AddSprite("fan_0", 0, -10, atlas: kit.Bundle);
        place.AddSprite("round", 0, 226, atlas: kit.Bundle);
        round = place.AddLabel("", 0, 226, 48, TextStyle.Title, 320);
        place.Active = false;
    }

    /// <param name="number">Of the round, from 1.</param>
    public IEnumerator Choose(int warrior, int number)
    {
        round.Text = $"第 {number} 回合";
        (place.Active, light.Alpha) = (true, 0);
        sounds.PlaySound("round");
        Turn(0);
        yield return Wait.Frames(40);
        sounds.PlaySound("fan");
        var (angle, speed) = (0f, 1f);
        for (; angle < 720; angle += speed = MathF.Min(speed * 1.2f, FullSpeed))
        {
            Turn(angle);
            yield return null;
        }
        // the first side is seen at whole turns, the second one at half turns
        for (var goal = 1080 + warrior * 180; angle < goal; angle += speed = MathF.Max(speed / 1.2f, LastSpeed))
        {
            Turn(angle);
            yield return null;
        }
        Turn(warrior * 180);
        sounds.PlaySound("reveal");
        yield return Motions.Over(0.3f, share => light.Alpha = share);
        yield return Wait.Frames(40);
        place.Active = false;
    }

    private void Turn(float angle)
    {
        var width = MathF.Cos(angle * MathF.PI / 180);
        fan.SpriteName = width >= 0 ? "fan_0" : "fan_1";
        fan.Node.LocalScale = new(MathF.Max(MathF.Abs(width), 0.04f), 1, 1);
    }
}
