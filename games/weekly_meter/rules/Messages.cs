/*
 * Packs the weekly meter, the bonus multiplier and the countdown into packet bytes and reads them
 * back, as steps within the inherited reading and writing of whole payloads. Each writer has a
 * reader that must keep the same order and widths, or whatever follows in the payload is read from
 * the wrong place.
 */
using Communication;
using Engine;
using Games.CoinMeter;

namespace Games.WeeklyMeter;

/// <summary>
/// <code>
/// countdown  [seconds, 6]
/// meter      [amount][maximum][award, 3]
/// bonus      [multiplier; 0 for none]
/// </code>
/// </summary>
public sealed class Messages : MeterMessages
{
    private const int ShortestInitialData = 39;
    private const int ShortestResult = 43;

    public static byte[] StartFreeGame => [22, 0];

    public static byte[] StartBonusGame => [22, 1];

    public override InitialData ReadInitialData(byte[] payload)
    {
        // A short payload is logged before the inherited reader takes it, so the length is on
        // record even if reading then fails.
        if (payload.Length < ShortestInitialData)
            Log.Error($"初始封包長度: {payload.Length}");
        var machine = base.ReadInitialData(payload);
        LogBoardCount(machine.Outcome);
        return machine;
    }

    public override Outcome ReadResult(byte[] payload)
    {
        if (payload.Length < ShortestResult)
            Log.Error($"押注封包長度: {payload.Length}");
        var outcome = base.ReadResult(payload);
        LogBoardCount(outcome);
        return outcome;
    }

    protected override void WriteMeter(封包解析 data, Meter meter)
    {
        // One byte each, so only 0 to 255 survives the cast.
        data.Add_Bytes([(byte)meter.Amount, (byte)meter.Maximum]);
        data.Add_int_3((int)meter.Award);
    }

    protected override Meter ReadMeter(封包解析 data) => new(data.Get_Byte(), data.Get_Byte(), data.Get_Long(3));

    protected override void WriteBonus(封包解析 data, Outcome outcome) => data.Add_Byte((byte)outcome.BonusMultiplier);

    /// <summary>
    /// The byte holds the whole multiplier, the pick only what is added to 1: 5 is read as [4], and
    /// 0 as no pick.
    /// </summary>
    protected override byte[] ReadBonus(封包解析 data) =>
        data.Get_Byte() is > 0 and var times ? [(byte)(times - 1)] : [];

    protected override void WriteCountdown(封包解析 data, long seconds) => data.Add_ULong_6(seconds);

    protected override long ReadCountdown(封包解析 data) => data.Get_Long(6);

    private static void LogBoardCount(Outcome outcome) => Log.Info($"Count_{outcome.Boards.Length}");
}
