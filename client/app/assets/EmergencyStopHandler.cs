using Engine;

/// <summary>
/// The missions under way by number. One that failed or was stopped keeps its number, so that whoever still holds it
/// can't stop a stranger.
/// </summary>
public sealed class EmergencyStopHandler
{
    private readonly Dictionary<int, IEmergencyStopSwitch> m_dicEmergencyStopPool = [];

    /// <summary>The switch's number, or -1 if it has one already.</summary>
    public int registerStopSwitchAndGetKey(IEmergencyStopSwitch stopSwitch)
    {
        if (checkAlreadyRegistered(stopSwitch))
        {
            Log.Info("此緊急停止開關已經註冊過了");
            return -1;
        }
        var key = getNotUseKey();
        m_dicEmergencyStopPool.Add(key, stopSwitch);
        return key;
    }

    public void cancelRegister(int key)
    {
        if (detectSwitchIsExist(key))
            m_dicEmergencyStopPool.Remove(key);
    }

    public void emergencyStopMission(int key)
    {
        if (detectSwitchIsExist(key))
            m_dicEmergencyStopPool[key].stopDownload();
    }

    public bool checkHaveKey(int key) => m_dicEmergencyStopPool.ContainsKey(key);

    public bool checkAlreadyRegistered(IEmergencyStopSwitch stopSwitch) =>
        m_dicEmergencyStopPool.ContainsValue(stopSwitch);

    private int getNotUseKey()
    {
        var key = 1;
        while (checkHaveKey(key))
            key++;
        return key;
    }

    private bool detectSwitchIsExist(int key)
    {
        if (checkHaveKey(key))
            return true;
        Log.Info("沒有此緊急停止開關");
        return false;
    }
}
