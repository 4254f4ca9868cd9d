namespace Game43;

public enum eResultType
{
    eBanker,
    ePlayer,
    eTie,
}

[Flags]
public enum ePairType
{
    eNone,
    eBanker,
    ePlayer,
    eBoth,
}

public enum eSmallRoadMark
{
    eNone,
    eRed,
    eBlue,
}

/// <summary>One hand of the bead road, or one entry of the big road.</summary>
public sealed record RoadMark(eResultType ResultType, ePairType PairType, int WinPoint)
{
    /// <summary>On the wire: a decimal digit each for result, pairs and points.</summary>
    public byte Code => (byte)((int)ResultType * 100 + (int)PairType * 10 + WinPoint);

    /// <summary>A digit that names no pairs counts as none.</summary>
    public static RoadMark Of(byte code) =>
        new((eResultType)(code / 100), code % 100 < 40 ? (ePairType)(code % 100 / 10) : ePairType.eNone, code % 10);
}
