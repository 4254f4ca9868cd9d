namespace Communication;

/// <summary>Commands about groups of players, behind <see cref="EPayloadMark.LowLevelCommand"/>.</summary>
public enum ELowLevelCommand : byte
{
    GroupList = 51,
    FarPlayerUpdate = 52,
    FarPlayerLeave = 53,
    GroupRemove = 54,
}
