using System.Collections;
using Engine;
using Games.Kit;

namespace Game82;

/// <summary>The win's number zooms in and out where it stands, and its coins fall away.</summary>
public sealed class Game82ShowScoreMgr(SlotScene kit, SoundHolder sound) : ShowScoreMgr(kit)
{
    private const float ZoomSeconds = 0.1f;

    private float progress;
    private float velocity;

    /// <param name="runSound">Rings out when the count is over, and is cut when the number leaves.</param>
    public IEnumerator Run(long win, int restFrames, string runSound, long from = 0)
    {
        sound.PlaySound(runSound, loop: true);
        sound.PlaySound(eSound.Coins, loop: true);
        return PlayScoreShow(win, restFrames, OnCounted, () => sound.StopSound(runSound), from);

        void OnCounted()
        {
            sound.StopSound(eSound.Coins);
            sound.EndLoop(runSound);
        }
    }

    /// <summary>Shows a number at once, without coins.</summary>
    public IEnumerator ZoomIn(long number)
    {
        SetNum(number);
        for ((progress, velocity) = (0, 0); progress < 0.9999f; Advance())
        {
            Resize(progress, progress);
            yield return null;
        }
        Resize(1, 1);
    }

    protected override int GetScoreArea(long win) =>
        win switch
        {
            < 10_000_000 => 9,
            < 1_000_000_000 => 99,
            _ => 999,
        };

    protected override void Fly(int frame)
    {
        if (frame < 5)
            return;
        if (frame == 5)
        {
            (progress, velocity) = (0, 0);
            MoveNumber(25);
            DropCoins();
        }
        Advance();
        Resize(1 - progress, Math.Min(1, 1.4f - progress));
    }

    private void Advance() => progress = Maths.SmoothDamp(progress, 1, ref velocity, ZoomSeconds, Time.Delta);

    private void Resize(float size, float alpha) =>
        (Number.Node.LocalScale, Number.Alpha) = (new(size, size, 1), alpha);
}
