using Games.Kit;

namespace Games.MeteorWilds;

/// <summary>When a group of meteors falls.</summary>
public enum EMeteorType
{
    During_Spin,
    After_Stop,

    /// <summary>There is no such group.</summary>
    Close,
}

/// <summary>Meteors that fall one after another in one show.</summary>
public sealed record MeteorGroup(EMeteorType Type, int[] Cells);

/// <summary>A board with the wilds that its meteors bring already in their places.</summary>
public sealed class RoundData : SeriesRound
{
    public required MeteorGroup FirstMeteors { get; init; }

    public required MeteorGroup SecondMeteors { get; init; }
}
