/// <summary>One step of a bet ladder.</summary>
/// <param name="等級">The player level that opens it.</param>
/// <param name="最大可押注倍率">How many times the unit bet it is.</param>
public sealed record 押注區間設定(int 等級, int 最大可押注倍率);
