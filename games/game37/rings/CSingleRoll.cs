using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game37;

/// <summary>
/// One ring of gems. It turns by no more than the gap between two lines; then each gem hands its colour on to that behind
/// the next line, and the ring goes back. So new gems come in on the left, under the panel, and leave on the right.
/// </summary>
public sealed class CSingleRoll
{
    private const int Blocks = 7;
    private const float Rest = -CGameRoll.LineGap;
    private const float FirstSpeed = 0.25f;
    private const float SpeedUp = 1.2f;
    private const float BlurSpeed = 15;

    /// <summary>A ring that stops takes in ten more blocks, the last seven of which are its result.</summary>
    private const int StopPhases = 10;

    /// <summary>In a hurry the next ring brakes when this one has so many blocks to come.</summary>
    private const int NearPhase = 5;

    private const float OpeningTurn = 198;
    private const int OpeningDelay = 15;

    // for each ring: degrees a frame, and frames
    private static readonly float[] MAX_SPEED = [23, 24, 27, 21, 24];
    private static readonly int[] aryWaitSlowTime = [4, 4, 2, 8, 5];
    private static readonly float[] aryBigSlownDown = [10, 5, 4, 4, 3.5f];
    private static readonly float[] STOP_SPEED = [1.8f, 1.4f, 1.4f, 1.5f, 1.5f];
    private static readonly float[] aryNormalSlowDown = [0.26f, 0.13f, 0.08f, 0.1f, 0.1f];
    private static readonly float[] aryLowSlowDown = [3, 1.5f, 1, 0.75f, 0.6f];

    /// <summary>Degrees by which it turns too far, and then back.</summary>
    private static readonly float[] STOP_SHIFT = [5, 5, 3.5f, 3.5f, 2];

    private readonly int rollIndex;
    private readonly SoundHolder sounds;
    private readonly CRollItem[] items;
    private int[] result;
    private float rotation = Rest;

    public CSingleRoll(SlotScene kit, SoundHolder sounds, Node center, int rollIndex)
    {
        (this.rollIndex, this.sounds) = (rollIndex, sounds);
        Node = center.AddNode($"Ring{rollIndex}");
        var gap = CGameRoll.LineGap / BlockLength;
        items =
        [
            .. Enumerable
                .Range(0, Blocks * BlockLength)
                .Select(i => new CRollItem(kit, Node, gap * i - 108, CGameRoll.RadiusOf(rollIndex), gap * 0.8f)),
        ];
        result = new int[items.Length];
    }

    public Node Node { get; }

    public bool IsRolling { get; private set; }

    public bool m_bMaxSpeed { get; private set; } = true;

    /// <summary>The ring around it may brake.</summary>
    public bool nearlyStop { get; private set; }

    private int BlockLength => rollIndex + 1;

    /// <summary>The gem that stands on a line.</summary>
    public CRollItem this[int line] => items[(line + 2) * BlockLength];

    /// <summary>The gem at a place as the rules count them.</summary>
    public CRollItem At(int place) => items[place + FirstPlace + BlockLength];

    private int FirstPlace => rollIndex / 2 + 1;

    /// <summary>What it is to show when it has stopped.</summary>
    public void setResult(int[] ring)
    {
        result = [.. items.Select(_ => RandomGem())];
        ring.CopyTo(result, FirstPlace);
    }

    public void ShowResult()
    {
        for (var i = 0; i < items.Length; i++)
            items[i].itemIndex = i < BlockLength ? RandomGem() : result[i - BlockLength];
    }

    public void Show(float[] shade)
    {
        Node.LocalAngle = -rotation;
        foreach (var item in items)
            item.Show(rotation, shade);
    }

    /// <summary>Speeds up, runs until it may stop, brakes and swings back into its place.</summary>
    /// <param name="mayStop">Its result is there by then.</param>
    public IEnumerator Turn(Func<bool> mayStop, Func<bool> isQuick)
    {
        (IsRolling, m_bMaxSpeed, nearlyStop) = (true, false, false);
        var top = MAX_SPEED[rollIndex];
        yield return Wait.Frames(BlockLength);
        for (var speed = FirstSpeed; !mayStop(); speed = Math.Min(speed * SpeedUp, top))
        {
            m_bMaxSpeed = speed == top;
            if (speed > BlurSpeed)
                Blur(true);
            Move(speed, _ => RandomGem());
            yield return null;
        }
        yield return Brake(top, isQuick);
        yield return SwingBack();
        (IsRolling, m_bMaxSpeed, nearlyStop) = (false, true, true);
    }

    /// <summary>Comes in from the left when the player sits down.</summary>
    public IEnumerator Open(GameSpeed_G37 speed)
    {
        ShowResult();
        var late = items[..(2 * BlockLength + 1)];
        foreach (var item in late)
            item.itemIndex = CRollItem.Gap;
        rotation -= OpeningTurn;
        yield return Wait.Frames(OpeningDelay * rollIndex);
        for (var frame = 0; frame < speed.g_iCGameRoll_Timer03; frame++)
        {
            rotation += speed.g_fCGameRoll_OpenRotate / MathF.Pow(1.03f, frame);
            if (frame == speed.g_iCGameRoll_Timer05 + 1)
                ShowResult();
            yield return null;
        }
        sounds.PlaySound("reel_stop");
        rotation = (rotation + Rest) / 2;
        yield return Wait.Frames(speed.g_iCGameRoll_Timer04 - speed.g_iCGameRoll_Timer03);
        rotation = Rest;
    }

    /// <summary>There are no wilds between the lines of the outermost ring.</summary>
    private int RandomGem() => Maths.RandomInt(0, rollIndex < Dial.OpenRings ? Dial.Wild + 1 : Dial.Wild);

    private IEnumerator Brake(float speed, Func<bool> isQuick)
    {
        rotation = 0;
        var phase = StopPhases - 1;
        for (var frame = 0; speed > aryLowSlowDown[rollIndex]; frame++)
        {
            if (frame >= aryWaitSlowTime[rollIndex])
                speed -= (speed > aryBigSlownDown[rollIndex] ? STOP_SPEED : aryNormalSlowDown)[rollIndex];
            if (speed <= BlurSpeed)
                Blur(false);
            if (Move(speed, i => phase < Blocks ? result[phase * BlockLength + i] : RandomGem()))
                phase--;
            nearlyStop = phase <= NearPhase && isQuick();
            yield return null;
        }
    }

    private IEnumerator SwingBack()
    {
        var shift = STOP_SHIFT[rollIndex];
        for (; rotation < shift; rotation += aryLowSlowDown[rollIndex])
            yield return null;
        sounds.PlaySound("reel_stop");
        for (rotation = shift; rotation > 0; rotation -= shift / 5)
            yield return null;
        rotation = Rest;
        ShowResult();
    }

    /// <returns>A new block of gems has come in.</returns>
    private bool Move(float speed, Func<int, int> nextGem)
    {
        rotation += speed;
        if (rotation < 0)
            return false;
        rotation -= CGameRoll.LineGap;
        for (var i = items.Length - 1; i >= 0; i--)
            items[i].itemIndex = i < BlockLength ? nextGem(i) : items[i - BlockLength].itemIndex;
        return true;
    }

    private void Blur(bool isBlurred)
    {
        foreach (var item in items)
            item.m_bBlur = isBlurred;
    }
}
