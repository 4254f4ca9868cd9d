namespace Game79;

/// <summary>The first byte of every packet of the scratch cards' service.</summary>
public enum EServiceCommand : byte
{
    BuyCard = 20,
    CardResult = BuyCard,
    CloseCard = 21,
    SpecialWinFinished = 23,
    ItemSound = 30,
    InitialData = 111,
}
