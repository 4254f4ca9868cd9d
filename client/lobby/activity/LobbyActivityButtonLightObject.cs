using Engine;

namespace Lobby;

/// <summary>How the button of each event looks while it is lit.</summary>
public sealed class LobbyActivityButtonLightObject(IReadOnlyDictionary<EActivity, Template> lights)
{
    public Template? GetButtonObject(EActivity activity)
    {
        if (lights.TryGetValue(activity, out var light))
            return light;
        Log.Warn($"取得{activity}的大廳掃光按鈕失敗");
        return null;
    }
}
