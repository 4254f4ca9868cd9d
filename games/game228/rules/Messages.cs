using Communication;
using Games.CoinMeter;

namespace Game228;

/// <summary>
/// <code>
/// meter  [amount, 2][maximum, 2][award, 6]
/// bonus  [count][a multiplier for each pick][a byte that nobody reads]
/// </code>
/// </summary>
public sealed class Messages : MeterMessages
{
    protected override void WriteMeter(封包解析 data, Meter meter)
    {
        data.Add_UShort_2((ushort)meter.Amount);
        data.Add_UShort_2((ushort)meter.Maximum);
        data.Add_ULong_6(meter.Award);
    }

    protected override Meter ReadMeter(封包解析 data) =>
        new(data.Get_UShort_2(), data.Get_UShort_2(), data.Get_Long(6));

    protected override void WriteBonus(封包解析 data, Outcome outcome) =>
        data.Add_Bytes([(byte)outcome.Picks.Length, .. outcome.Picks, 0]);

    protected override byte[] ReadBonus(封包解析 data)
    {
        byte[] picks = [.. Enumerable.Range(0, data.Get_Byte()).Select(_ => data.Get_Byte())];
        data.Get_Byte();
        return picks;
    }
}
