using Engine;

namespace Utility;

/// <summary>Some older games and the tables run at half the rate of the lobby, since their animations count frames.</summary>
public sealed class FPSChanger
{
    public void IsNeedToLockFPS30(bool bLock)
    {
        Time.Rate = bLock ? 30 : 60;
        Log.Info($"垂直同步變更_vSyncCount_{(bLock ? 2 : 1)}");
    }
}
