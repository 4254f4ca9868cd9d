using System.Collections;
using Engine;
using Games.Kit;
using Public;
using static Game86.SoundType;

namespace Game86;

/// <summary>The reels of the party: how they start and stop, with their sounds, forecast and stop effects.</summary>
public sealed class BarMgr
{
    /// <summary>Frames between the starts of two neighbours.</summary>
    private const int rollToRollStartTick = 3;

    private static readonly SlotBarPropertyFormat Usual = new();
    private static readonly SlotBarPropertyFormat SpedUp = new() { MaxSpeed = 170 };

    private readonly SlotScene kit;
    private readonly SoundHolder sound;
    private readonly bool[] shouldStopEffect = new bool[Drums.Count];
    private string? currentRollSound;

    public BarMgr(SlotScene kit, SoundHolder sound)
    {
        (this.kit, this.sound) = (kit, sound);
        Reels = new(
            kit,
            new(1, GameAniFormat.LastWild, icon => icon < GameAniFormat.FirstWild ? SymbolRank.Low : SymbolRank.Wild)
            {
                IconSize = 150,
                Space = 120,
                Arc = 1.08f,
                Weight = Usual,
                MaskColor = "#00000000",
            }
        );
        Effects = BarAniMgr.Create(kit, Reels);
        CarryFreeGameIcon(true);
        foreach (var (reel, drum) in Reels.All.Index())
        {
            drum.Bar.IsTurbo = false;
            drum.Landed.Add(() => OnLanded(reel));
        }
    }

    public Drums Reels { get; }

    public BarAniMgr Effects { get; }

    /// <summary>Only the third reel does, and not in the free spins.</summary>
    public void CarryFreeGameIcon(bool carries) =>
        Reels[2].Bar.setIconKindCount(1, carries ? GameAniFormat.FreeGameIcon : GameAniFormat.LastWild);

    /// <summary>The first reel starts at once.</summary>
    /// <param name="delayed">It waits like the others.</param>
    public IEnumerator Run(bool delayed)
    {
        foreach (var (reel, drum) in Reels.All.Index())
        {
            yield return Wait.Frames(reel > 0 || delayed ? rollToRollStartTick : 0);
            drum.Start();
        }
    }

    public void PlayRollSound(IReadOnlyList<string> loops) =>
        sound.PlaySound(currentRollSound = Maths.RandomOf(loops), loop: true);

    public void StopRollSound()
    {
        if (currentRollSound != null)
            sound.StopSound(currentRollSound);
        currentRollSound = null;
    }

    /// <summary>Stops the reels that no banana has stopped, and waits until all are at rest.</summary>
    /// <param name="gap">Frames from reel to reel.</param>
    /// <param name="forecastAt">The frame from which the last reel races; none for a spin without a forecast.</param>
    public IEnumerator Stop(GameAniFormat spin, int gap, int? forecastAt = null)
    {
        var count = new TickClock();
        for (var reel = 0; reel < Drums.Count; reel++)
            shouldStopEffect[reel] = spin.HasStopEffect(reel);
        for (var reel = spin.dkBanana; reel < Drums.Count; reel++)
        {
            yield return reel == 2 && forecastAt is { } start ? Forecast(count, start) : count.Until(2 + reel * gap);
            Reels[reel].Stop(spin.Stops[reel]);
        }
        yield return Reels.UntilIdle();
        StopRollSound();
        Reels[2].Bar.setBarProperty(Usual);
    }

    private IEnumerator Forecast(TickClock count, int start)
    {
        yield return count.Until(start);
        sound.PlaySound(ngForecast, loop: true);
        StopRollSound();
        Effects.PlayForecastAni();
        Reels[2].Bar.setBarProperty(SpedUp);
        Reels[2].Bar.IsTurbo = true;
        yield return count.Until(start + 32);
        Effects.StopForecastAni();
        yield return count.Until(start + 36);
        sound.StopSound(ngForecast);
        Reels[2].Bar.IsTurbo = false;
    }

    private void OnLanded(int reel)
    {
        sound.PlaySound(ngStop);
        if (!shouldStopEffect[reel])
            return;
        shouldStopEffect[reel] = false;
        Effects.PlayStopEffect(reel);
        if (Reels[reel].Target.Line == GameAniFormat.FreeGameIcon)
            sound.PlaySound(ngKingkongIcon);
        else if (reel > 0 || !kit.Panel.IsTurbo || !shouldStopEffect.Contains(true))
            sound.PlaySound(ngBananaIcon[reel]);
    }
}
