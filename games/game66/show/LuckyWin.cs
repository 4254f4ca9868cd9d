/*
 * Runs a banner as a coroutine of about three seconds: it springs up, nine bursts go off a quarter
 * second apart, and it shrinks away. The constructor builds the nodes once and hides the banner
 * until Show.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game66;

/// <summary>The triumph of the ninth respin, after which no gem is struck any more.</summary>
public sealed class LuckyWin
{
    private const int Bursts = 9;

    private readonly Node banner;
    private readonly Firework sky;

    public LuckyWin(SlotScene kit)
    {
        banner = kit.Front.AddNode("LuckyWin", 0, 70);
        banner.AddRays(0, 0, 900, "#e0a0ff");
        kit.AddWord(banner, "幸運通關", 0, 0, 170, 660);
        sky = kit.Front.AddNode("Sky").Add<Firework>();
        banner.Active = false;
    }

    public IEnumerator Show(SoundHolder sounds)
    {
        sounds.PlaySound("lucky");
        banner.Active = true;
        yield return Motions.Over(0.5f, size => banner.LocalScale = new(size, size, 1), Ease.OutBack);
        for (var burst = 0; burst < Bursts; burst++)
        {
            // Each step turns 2.4 radians, about 137 degrees, so successive bursts lie far apart
            // on an ellipse round (0, 60): the first at (420, 60), the second near (-310, 175).
            var (sin, cos) = MathF.SinCos(burst * 2.4f);
            sky.Burst(new Vector2(420 * cos, 60 + 170 * sin), Color.FromHex(burst % 2 == 0 ? "#c070ff" : "#70e0ff"));
            yield return Wait.Seconds(0.25f);
        }
        yield return Motions.Over(0.3f, share => banner.LocalScale = new(1 - share, 1 - share, 1), Ease.InBack);
        banner.Active = false;
    }
}
