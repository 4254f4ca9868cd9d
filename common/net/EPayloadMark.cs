namespace Communication;

/// <summary>First bytes of a numbered payload that say who takes it. Any other first byte belongs to the payload itself.</summary>
public enum EPayloadMark : byte
{
    /// <summary>Held until the running game has shown its result.</summary>
    HeldData = 0xFE,

    /// <summary>A command about groups of players.</summary>
    LowLevelCommand = 0xFF,
}
