/// <summary>Why a download failed.</summary>
/// <param name="iErrorMissionKey">The key that the download got when it was queued.</param>
public sealed record ErrorInformation(string sErrorMsg, string sFileName, int iErrorMissionKey);
