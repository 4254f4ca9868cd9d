using System.Numerics;
using Engine;

namespace Game43;

/// <summary>Lets the bets of the other players fly in from their seats, one player after the other.</summary>
public sealed class OtherPlayerChipMag : Component
{
    private const int FirstRelease = 10;
    private const float SeatSpread = 36;

    /// <summary>
    /// Where on an area its chips may land: under its odds, and above the sums. On the two broad ones that is the right
    /// half; every other bundle lands on the left, and two names have room.
    /// </summary>
    private static readonly Rect[] Spreads =
    [
        new(52, 0, 12, 8),
        new(52, 0, 12, 8),
        new(-24, 0, 48, 6),
        new(-20, 7, 40, 6),
        new(-20, 7, 40, 6),
    ];

    private static readonly Vector2[] initPos =
    [
        new(-700, 60),
        new(-700, -120),
        new(-520, -330),
        new(520, -330),
        new(700, -120),
        new(700, 60),
    ];

    private readonly Queue<(string Name, int[] Units, Action<int, int> Landed)> listPlayerBetData = [];
    private readonly List<OtherPlayerChipAnim> m_listOtherPlayerAnim = [];
    private bool bPlay;
    private int ticksToRelease;
    private bool isOnTheLeft;

    public IReadOnlyList<BetField> targetPos { get; set; } = [];

    /// <summary>Frames between two players: so many, and fewer than <see cref="maxRanTick"/> more.</summary>
    public int basicTick { get; set; } = 10;

    public int maxRanTick { get; set; } = 20;

    public float smoothTime { get; set; } = 0.15f;

    /// <summary>How long a bundle's chips rest, and how much they then fade in a frame.</summary>
    public Fade ChipFade { get; set; } = new(40, 0.1f);

    public Fade NameFade { get; set; } = new(40, 0.1f);

    public int Waiting => listPlayerBetData.Count;

    /// <param name="onChipsFaded">Is told the area and the units of each bundle.</param>
    public void addData(string playerName, int[] units, Action<int, int> onChipsFaded) =>
        listPlayerBetData.Enqueue((playerName, units, onChipsFaded));

    public void play() => (bPlay, ticksToRelease) = (true, FirstRelease);

    /// <summary>
    /// Drops the bets that wait, also those that came after an earlier stop: they would fly in the next round. Bundles on
    /// their way end their flight, and tell nobody.
    /// </summary>
    public void stop()
    {
        bPlay = false;
        listPlayerBetData.Clear();
        m_listOtherPlayerAnim.ForEach(bundle => bundle.chipFadeFinished = null);
    }

    public void reset()
    {
        stop();
        m_listOtherPlayerAnim.ForEach(bundle => bundle.Node.Active = false);
    }

    protected override void OnUpdate()
    {
        if (!bPlay || Waiting == 0 || --ticksToRelease > 0)
            return;
        ticksToRelease = basicTick + Maths.RandomInt(0, maxRanTick);
        var (name, bets, landed) = listPlayerBetData.Dequeue();
        var seat = Anywhere(Rect.Around(Maths.RandomOf(initPos), new(2 * SeatSpread)));
        foreach (var (area, units) in bets.Index().Where(bet => bet.Item > 0))
        {
            var bundle = TakeBundle();
            bundle.chipFadeFinished = () => landed(area, units);
            var landing = Anywhere(Spreads[area]);
            bundle.show(
                name,
                units,
                seat,
                targetPos[area],
                isOnTheLeft ? landing with { X = -landing.X } : landing,
                this
            );
        }
        isOnTheLeft = !isOnTheLeft;
    }

    /// <summary>A name that has just landed takes the place of those under it.</summary>
    public void HideNamesUnder(OtherPlayerChipAnim latest)
    {
        foreach (var other in m_listOtherPlayerAnim)
            if (other != latest && other.NameOnTable.Overlaps(latest.NameOnTable))
                other.HideName();
    }

    private static Vector3 Anywhere(Rect within) => new(within.At(Maths.RandomFloat(), Maths.RandomFloat()), 0);

    /// <summary>An idle one if there is one. It lies above all others.</summary>
    private OtherPlayerChipAnim TakeBundle()
    {
        var bundle = m_listOtherPlayerAnim.Find(known => !known.Node.Active);
        if (bundle == null)
            m_listOtherPlayerAnim.Add(bundle = OtherPlayerChipAnim.Create(Node));
        bundle.Node.SiblingIndex = Node.Children.Count;
        return bundle;
    }

    public readonly record struct Fade(int Delay, float Step);
}
