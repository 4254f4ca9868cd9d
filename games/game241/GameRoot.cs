/*
 * Adds log entries and a message of its own to the shared game root.
 */
using Engine;
using Games.CoinBonus;

namespace Game241;

/// <summary>Writes each result into the log before it reads it.</summary>
public sealed class GameRoot : Games.CoinBonus.GameRoot
{
    protected override SpinResult ReadResult(byte[] payload, int totalBet)
    {
        // Logged before the base reads it, so that a payload that fails to parse is still in the
        // log.
        Log.Info($"GetPackage_\r\n{string.Join(',', payload)}");
        return base.ReadResult(payload, totalBet);
    }

    protected override string DescribeWrongCount(long server, long client) =>
        $"與伺服器計算金額錯誤\nServer_{server}_Client_{client}";

    protected override void OnCreated()
    {
        Panel.onBtnSpinEvent.Add(() => Log.Info("ClickSpin"));
        base.OnCreated();
    }
}
