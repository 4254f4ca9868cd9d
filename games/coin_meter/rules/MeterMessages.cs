/*
 * Translates spin outcomes and machine states into byte messages and back, so that the croupier's
 * writing and the game root's reading agree. The base class fixes the order of the fields, while
 * subclasses supply the meter, the bonus and, if they need one, the countdown. Each message is
 * handled through one moving cursor, so every read must take exactly the bytes that its matching
 * write added.
 */
using Communication;
using Games.Kit;

namespace Games.CoinMeter;

/// <summary>
/// The messages of the coin-meter games. They differ in how the meter and the bonus are written:
/// <code>
/// result   [20][money, 6][win, 6][meter][bonus][boards]
/// machine  [111][cells, 2][board][countdown][meter][0]
///          [111][cells, 2][board][countdown][meter][1][bet / 100, 2][first win, 6][win, 6][bonus][boards]
/// </code>
/// Readers throw when a message is too short or holds no whole boards.
/// </summary>
public abstract class MeterMessages
{
    /// <summary>
    /// Behind the head byte and six bytes of money: 1 + 6.
    /// </summary>
    private const int WinAt = 7;
    private const int BoardAt = 3;

    public static Protocol Protocol { get; } = new();

    public byte[] WriteResult(long money, Outcome outcome)
    {
        var data = new 封包解析();
        data.Add_Byte(Protocol.Result);
        data.Add_ULong_6(money);
        data.Add_ULong_6(outcome.Win);
        WriteMeter(data, outcome.Meter);
        return WriteRest(data, outcome);
    }

    /// <summary>The money is skipped: servers may leave it at 0.</summary>
    public virtual Outcome ReadResult(byte[] payload)
    {
        var data = new 封包解析(payload, WinAt);
        return new(data.Get_Long(6), ReadMeter(data), ReadBonus(data), ReadBoards(payload, data));
    }

    public byte[] WriteInitialData(InitialData machine)
    {
        var data = new 封包解析();
        data.Add_Byte(Heads.Machine);
        data.Add_Bytes_含長度(machine.Outcome.Boards[0]);
        WriteCountdown(data, machine.ResetSeconds);
        WriteMeter(data, machine.Outcome.Meter);
        data.Add_Bool(machine.TotalBet != 0);
        if (machine.TotalBet == 0)
            return data.ToByteArray();
        // Whole bet units in two bytes: a remainder is dropped, and more than 65535 units are sent
        // as 65535.
        data.Add_UShort_2(ushort.CreateSaturating(machine.TotalBet / Protocol.BetUnit));
        data.Add_ULong_6(machine.FirstWin);
        data.Add_ULong_6(machine.Outcome.Win);
        return WriteRest(data, machine.Outcome);
    }

    public virtual InitialData ReadInitialData(byte[] payload)
    {
        // Starts at 3 + 24 = 27, behind the first board; the written cell count is not consulted.
        var data = new 封包解析(payload, BoardAt + MeterRules.Cells);
        var (seconds, meter) = (ReadCountdown(data), ReadMeter(data));
        if (!data.Get_Bool())
            return new(new(0, meter, [], [payload[BoardAt..(BoardAt + MeterRules.Cells)]]), ResetSeconds: seconds);
        var (bet, firstWin) = (data.Get_UShort_2() * Protocol.BetUnit, data.Get_Long(6));
        // Arguments are evaluated left to right, which keeps the reads in message order: win,
        // bonus, boards.
        return new(new(data.Get_Long(6), meter, ReadBonus(data), ReadBoards(payload, data)), bet, firstWin, seconds);
    }

    protected abstract void WriteMeter(封包解析 data, Meter meter);

    protected abstract Meter ReadMeter(封包解析 data);

    protected abstract void WriteBonus(封包解析 data, Outcome outcome);

    /// <summary>
    /// Must leave the cursor on the first board's first cell, because all remaining bytes are read
    /// as boards.
    /// </summary>
    protected abstract byte[] ReadBonus(封包解析 data);

    /// <summary>
    /// Adds no bytes by default, matching the reader below; override both together or the meter is
    /// read from the wrong place.
    /// </summary>
    protected virtual void WriteCountdown(封包解析 data, long seconds) { }

    protected virtual long ReadCountdown(封包解析 data) => 0;

    private static byte[][] ReadBoards(byte[] payload, 封包解析 data) =>
        BoardMessages.ReadBoards(payload[data.取得指標()..], MeterRules.Cells);

    private byte[] WriteRest(封包解析 data, Outcome outcome)
    {
        WriteBonus(data, outcome);
        foreach (var board in outcome.Boards)
            data.Add_Bytes(board);
        return data.ToByteArray();
    }
}
