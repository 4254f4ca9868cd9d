namespace Game251;

public readonly record struct WinData(byte rank, long prize);
