using System.Collections;
using Engine;
using Games.Kit;

namespace Game37;

/// <summary>
/// The cage over the outermost ring: eleven blades on each side, and the lock between them. It opens from below, blade by
/// blade; open blades stand round the frame like petals.
/// </summary>
public sealed class CBonusRoll
{
    private const int Pairs = 11;

    /// <summary>In which a blade rattles, before it opens or after it has closed.</summary>
    private const int PairFrames = 7;

    private const int ShakeFrames = 11;
    private const int OpenFrames = 74;

    /// <summary>Before the lock closes.</summary>
    private const int CloseDelay = 41;

    private const int LockFrames = 20;
    private const float LockRadius = 386;

    /// <summary>Degrees that a blade turns while it rattles.</summary>
    private static readonly float[] rotationSet = [-0.3f, -0.5f, 0.8f, 2, 4.6f, 0, 0];

    private static readonly int[] LockShake = [-2, 2, -1, 1, 0, 0, 1, -1, 2, -2];

    private readonly SoundHolder sounds;
    private readonly Node cage;
    private readonly Blade[] irons;
    private readonly Node gate;
    private readonly Sprite[] halves;
    private readonly Sprite flash;

    /// <param name="under">The middle of the rings, under the frame.</param>
    /// <param name="over">The same, over it.</param>
    public CBonusRoll(SlotScene kit, SoundHolder sounds, Node under, Node over)
    {
        this.sounds = sounds;
        cage = under.AddNode("Cage");
        irons =
        [
            .. Enumerable
                .Range(0, Pairs * 2)
                .Select(i => new Blade(cage.AddSprite("blade", atlas: kit.Bundle), i / 2, i % 2 == 0 ? -1 : 1)),
        ];
        gate = over.AddNode("Lock", 0, LockRadius);
        flash = gate.AddLight("flare", 0, 0, 330, "#fff0c0");
        flash.Node.Active = false;
        halves = [AddHalf(isUpper: true), AddHalf(isUpper: false)];

        Sprite AddHalf(bool isUpper)
        {
            var half = gate.AddSprite("clasp", atlas: kit.Bundle);
            (half.Kind, half.Fill, half.FillAmount, half.FillInvert) = (
                SpriteKind.Filled,
                FillKind.Vertical,
                0.5f,
                isUpper
            );
            return half;
        }
    }

    public IEnumerator open()
    {
        sounds.PlaySound("gate_rattles");
        for (var frame = 0; frame < ShakeFrames; frame++)
        {
            cage.LocalPosition = new(Maths.RandomInt(-3, 4), Maths.RandomInt(-3, 4), 0);
            yield return null;
        }
        cage.LocalPosition = default;
        for (var frame = 1; frame <= OpenFrames; frame++)
        {
            if (frame % PairFrames == 1)
                sounds.PlaySound("blade");
            Pose(frame, isClosing: false);
            yield return null;
        }
        foreach (var iron in irons)
            (iron.IsOpen, iron.Angle) = (true, iron.Home);
        sounds.PlaySound("lock");
        for (var frame = 0; frame < LockFrames; frame++)
        {
            PoseLock(frame);
            yield return null;
        }
        gate.Active = false;
    }

    /// <summary>The lock comes first, then the blades from above.</summary>
    public IEnumerator close()
    {
        yield return Wait.Frames(CloseDelay);
        sounds.PlaySound("gate_closes");
        gate.Active = true;
        for (var frame = LockFrames - 1; frame > 0; frame--)
        {
            PoseLock(frame);
            yield return null;
        }
        (gate.LocalPosition, flash.Node.Active) = (new(0, LockRadius, 0), false);
        for (var frame = OpenFrames + 1; frame >= 0; frame--)
        {
            if (frame % PairFrames == PairFrames - 1)
                sounds.PlaySound("blade");
            Pose(frame, isClosing: true);
            yield return null;
        }
        foreach (var iron in irons)
            iron.Angle = iron.Home;
    }

    private void Pose(int frame, bool isClosing)
    {
        foreach (var iron in irons)
        {
            var left = Pairs - frame / PairFrames;
            if (iron.Pair == left - 1)
                iron.Angle +=
                    (isClosing ? -1 : 1) * rotationSet[frame % PairFrames] * (frame / PairFrames + 1) / 40 * iron.Side;
            iron.IsOpen = iron.Pair >= left;
        }
    }

    /// <param name="time">It shakes first, flashes, and then its halves slide apart.</param>
    private void PoseLock(int time)
    {
        var shake = time < LockShake.Length ? LockShake[time] : 0;
        gate.LocalPosition = new(shake, LockRadius + shake, 0);
        flash.Node.Active = time is >= 9 and <= 12;
        var apart = Maths.Clamp01((time - 11) / 9f);
        foreach (var (index, half) in halves.Index())
        {
            half.Node.LocalPosition = new(0, (index == 0 ? 46 : -46) * apart, 0);
            half.Alpha = 1 - apart;
        }
    }
}
