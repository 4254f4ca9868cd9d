using Jux;

/// <summary>Makes the reply about the free coins' timer from three numbers.</summary>
public sealed class MakeUpCoinFakeServer
{
    private (int secondLeft, int totalTime, int coin) values;

    public void SetValue(int secondLeft, int totalTime, int coin) => values = (secondLeft, totalTime, coin);

    public void Reset() => values = (0, values.totalTime, 0);

    public byte[] GetNextCollectTime() =>
        MakeUpCoinMessages.WriteTimer(values.secondLeft, values.totalTime, values.coin);
}
