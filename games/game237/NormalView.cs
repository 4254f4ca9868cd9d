/*
 * Sets the sounds and timings of the cup wheel view and lets the wheel game start without an
 * entrance of its own.
 */
using System.Collections;
using Engine;
using Games.CupWheels;
using Games.Kit;

namespace Game237;

/// <summary>The wheel game begins at once, and the music fades out a moment later.</summary>
public sealed class NormalView : Games.CupWheels.NormalView
{
    private const float MusicEndTick = 30;

    protected override SoundSetting Sounds { get; } =
        new()
        {
            EachCup = ["pearl"],
            MoreFreeGames = ["scatter_5"],
            WheelInto = ["wheel_in_1", "wheel_in_2", "wheel_in_3"],
            WheelGameSpin = ["whirl"],
            WheelPrize = ["win_large"],
        };

    protected override bool AutoPlayKeepsMusicTime => true;

    protected override (int World, int Collector) BackTicks => (30, 60);

    protected override bool HidesTriggerIcons => false;

    protected override IEnumerator EnterWheelGame()
    {
        // Ticks divided by the rate give the delay, 0.5 at a rate of 60. The stop is only
        // scheduled, so the coroutine ends at once and does not hold up the wheel game.
        Later(MusicEndTick / Time.Rate, () => SoundHolder.StopMusic(fade: true));
        yield break;
    }
}
