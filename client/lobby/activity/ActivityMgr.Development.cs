using Engine;

namespace Lobby;

/// <summary>For developers: gives the button any event, here alone or by asking the server.</summary>
public sealed partial class ActivityMgr
{
    public EActivity m_eActivityTestType { get; set; } = EActivity.GameQuest;

    public string TestNow { get; set; } = "12:00";

    public string TestEnd { get; set; } = "18:00";

    public void testChangeActivity() => changeActivity(m_eActivityTestType, Parse(TestNow), Parse(TestEnd), false);

    public void TestChangeAcitvityToServer() =>
        global::ActivityService.Current.send([0, (byte)EActivityCommand.TestChangeActivity, (byte)m_eActivityTestType]);

    private static DateTime Parse(string text)
    {
        if (DateTime.TryParse(text, out var time))
            return time;
        Log.Error("轉換測試用DateTime失敗!!!");
        return DateTime.Now;
    }
}
