using System.Numerics;
using Engine;

namespace Lobby;

/// <summary>Where the tip of each event stands above the button.</summary>
public sealed class LobbyActivityTipPosition(IReadOnlyDictionary<EActivity, Vector3> positions)
{
    public Vector3 GetTipPosition(EActivity activity)
    {
        if (positions.TryGetValue(activity, out var position))
            return position;
        Log.Warn($"取得{activity}的提示座標失敗");
        return Vector3.Zero;
    }
}
