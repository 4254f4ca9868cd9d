using Engine;

namespace Utility;

/// <summary>System texts for screens that can also be shown without the shell, from a list of their own.</summary>
public sealed class SystemMsgBrigde(params IReadOnlyList<SystemMsgBrigde.SystemMsg> fakeSystemMsgs)
{
    public readonly record struct SystemMsg(int id, string message);

    public string GetSystemMsg(int id)
    {
        if (XMain.instance.IsAlive())
            return ZibUtility.GetSystemMsg(id);
        var message = fakeSystemMsgs.FirstOrDefault(entry => entry.id == id).message;
        if (string.IsNullOrEmpty(message))
            Log.Error("讀取文字失敗，找不到編號:" + id);
        return message ?? "";
    }
}
