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
    private const float _CHANGE_ANGLE = 7.6f;
    private const float FirstAngle = 10;

    /// <summary>In which a blade rattles, before it opens or after it has closed.</summary>
    private const int PairFrames = 7;

    private const int OpenFrames = 74;
    private const int SlideFrames = 12;
    private const float SlideWay = 86;
    private const int LockFrames = 20;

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
        gate = over.AddNode("Lock", 0, CGameRoll.RadiusOf(Dial.Rings - 1) - 2);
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
        for (var frame = 0; frame < PairFrames + 4; frame++)
        {
            if (frame == 0)
                sounds.PlaySound("gate_rattles");
            cage.LocalPosition = new(Maths.RandomInt(-3, 4), Maths.RandomInt(-3, 4), 0);
            yield return null;
        }
        cage.LocalPosition = default;
        sounds.PlaySound("gate_rattles");
        for (var frame = 1; frame <= OpenFrames; frame++)
        {
            if (frame % PairFrames == 1)
                sounds.PlaySound("blade");
            Pose(frame, isClosing: false);
            yield return null;
        }
        foreach (var iron in irons)
            iron.IsOpen = true;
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
        yield return Wait.Frames(41);
        sounds.PlaySound("gate_closes");
        gate.Active = true;
        for (var frame = LockFrames - 1; frame > 0; frame--)
        {
            PoseLock(frame);
            yield return null;
        }
        (gate.LocalPosition, flash.Node.Active) = (new(0, CGameRoll.RadiusOf(Dial.Rings - 1) - 2, 0), false);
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
        gate.LocalPosition = new(shake, CGameRoll.RadiusOf(Dial.Rings - 1) - 2 + shake, 0);
        flash.Node.Active = time is >= 9 and <= 12;
        var apart = Maths.Clamp01((time - 11) / 9f);
        foreach (var (index, half) in halves.Index())
        {
            half.Node.LocalPosition = new(0, (index == 0 ? 46 : -46) * apart, 0);
            half.Alpha = 1 - apart;
        }
    }

    private sealed class Blade
    {
        private readonly Sprite blade;
        private float open;

        public Blade(Sprite blade, int pair, int side)
        {
            (this.blade, Pair, Side) = (blade, pair, side);
            Angle = Home;
        }

        public int Pair { get; }

        /// <summary>-1 on the left, 1 on the right.</summary>
        public int Side { get; }

        public float Home => (FirstAngle + _CHANGE_ANGLE * Pair) * Side;

        public float Angle
        {
            get;
            set
            {
                field = value;
                Place(open);
            }
        }

        public bool IsOpen
        {
            get;
            set
            {
                if (field == value)
                    return;
                field = value;
                Tween
                    .Value(open, value ? 1 : 0, SlideFrames / 60f, Place)
                    .Ease(value ? Ease.OutBack : Ease.OutCubic)
                    .Bind(blade);
            }
        }

        private void Place(float share)
        {
            open = share;
            blade.Node.LocalPosition = new(
                CGameRoll.At(Angle, CGameRoll.RadiusOf(Dial.Rings - 1) + SlideWay * share),
                0
            );
            blade.Node.LocalAngle = -Angle;
            blade.Node.LocalScale = new(1 + 0.2f * share, 1 + 0.1f * share, 1);
        }
    }
}
