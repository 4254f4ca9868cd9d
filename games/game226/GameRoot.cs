using Engine;
using Games.PickRows;

namespace Game226;

/// <summary>Writes every message of the service to the log.</summary>
public sealed class GameRoot : Games.PickRows.GameRoot
{
    protected override void OnHeard(byte[] payload) => Log.Info(string.Join(',', payload));

    protected override void LogBonus(AnalyzedGameData game)
    {
        Log.Info($"{game.g_listRoundData[^1].g_iStartShowFrameReelIndex}");
        base.LogBonus(game);
    }
}
