using Communication;

namespace Games.Kit;

/// <summary>The heads of a round's messages and the unit of its bets. Both sides of a game use the same one.</summary>
/// <param name="Bet">Of the client's request: [head][total bet / unit, 4 bytes].</param>
/// <param name="Refusal">Of the answer to a bet that is not taken; none for a game whose client knows no such answer.</param>
public sealed record Protocol(byte Bet = 20, byte Result = 20, byte? Refusal = 21, int BetUnit = 100)
{
    /// <summary>The usual result: [head][money, 6][win, 6], then the parts of the round one after the other.</summary>
    public byte[] WriteResult(long money, long win, IEnumerable<byte[]> parts) =>
        [Result, .. 封包解析.數值轉byte_6(money), .. 封包解析.數值轉byte_6(win), .. parts.SelectMany(part => part)];

    /// <summary>The same, with the steps of a spin as its parts.</summary>
    public byte[] WriteResult(long money, Spin spin) =>
        WriteResult(money, spin.Win, spin.Rounds.Select(round => round.Cells));
}
