namespace Game79;

/// <summary>A kind of card of the scratch-card game.</summary>
/// <param name="iDisplaySort">Its place in the shop window, from 1.</param>
/// <param name="iServerTypeNum">What the server calls it.</param>
/// <param name="iArrSmallGameIndex">The small games on the card.</param>
/// <param name="iClientTypeNum">Which art it has.</param>
public sealed record ScratchCardData(
    int iDisplaySort,
    int iServerTypeNum,
    int iCost,
    int iFirstPrize,
    int[] iArrSmallGameIndex,
    int iClientTypeNum,
    string sCardName,
    string sInfo,
    bool bIsFestival,
    int iFestivalSoundIndex
);
