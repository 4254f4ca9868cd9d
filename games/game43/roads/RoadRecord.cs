namespace Game43;

/// <summary>The five roads of one shoe.</summary>
public sealed class RoadRecord
{
    /// <summary>The length of each streak of the big road.</summary>
    private readonly List<int> streaks = [];

    /// <summary>Every hand, in the order of play.</summary>
    public List<RoadMark> BeadRoad { get; } = [];

    /// <summary>The streaks of banker and player. A tie only leaves its pairs on the entry before it.</summary>
    public RoadGrid<RoadMark> BigRoad { get; } = new();

    /// <summary>Big eye, small and cockroach road: they compare a streak with the one, two and three before it.</summary>
    public RoadGrid<eSmallRoadMark>[] DerivedRoads { get; } = [new(), new(), new()];

    /// <summary>Banker wins, player wins, ties, banker pairs and player pairs.</summary>
    public int[] Counts =>
        [
            .. Enum.GetValues<eResultType>().Select(result => BeadRoad.Count(hand => hand.ResultType == result)),
            BeadRoad.Count(hand => hand.PairType.HasFlag(ePairType.eBanker)),
            BeadRoad.Count(hand => hand.PairType.HasFlag(ePairType.ePlayer)),
        ];

    public static RoadRecord Of(IEnumerable<byte> roadData)
    {
        var record = new RoadRecord();
        foreach (var code in roadData)
            record.add(RoadMark.Of(code));
        return record;
    }

    public void add(RoadMark hand)
    {
        BeadRoad.Add(hand);
        var last = BigRoad.Last;
        // only the first entry can be a tie: it waits for the first win of the shoe
        if (last?.ResultType == eResultType.eTie)
            BigRoad.Last = hand with { PairType = last.PairType | hand.PairType };
        else if (last != null && hand.ResultType == eResultType.eTie)
            BigRoad.Last = last with { PairType = last.PairType | hand.PairType };
        else
            AddEntry(hand, continuesStreak: last?.ResultType == hand.ResultType);
    }

    /// <summary>The mark that a derived road gets if the next hand ends so.</summary>
    public eSmallRoadMark getAskRoadResult(eResultType resultType, int road)
    {
        var referTap = road + 1;
        if (resultType == eResultType.eTie || streaks.Count <= referTap)
            return eSmallRoadMark.eNone;
        // red says that the shoe repeats itself: a streak ends where the earlier one ended, or goes on anywhere else
        var isAsLong = streaks[^1] == streaks[^(1 + referTap)];
        var ends = resultType != BigRoad.Last!.ResultType;
        return isAsLong == ends ? eSmallRoadMark.eRed : eSmallRoadMark.eBlue;
    }

    private void AddEntry(RoadMark hand, bool continuesStreak)
    {
        foreach (var (i, road) in DerivedRoads.Index())
            if (getAskRoadResult(hand.ResultType, i) is not eSmallRoadMark.eNone and var mark)
                road.Add(mark, continuesStreak: mark == road.Last);
        BigRoad.Add(hand, continuesStreak);
        if (continuesStreak)
            streaks[^1]++;
        else
            streaks.Add(1);
    }
}
