using Engine;

namespace Lobby;

/// <summary>For developers: gives the button any event, here alone or by asking the server.</summary>
public sealed partial class ActivityMgr
{
    public EActivity m_eActivityTestType { get; set; } = EActivity.CandyLand;

    public string m_sTestNowDateTimeFormat { get; set; } = "2019/4/8 00:00:00";

    public string m_sTestEndDateTimeFormat { get; set; } = "2019/4/8 01:01:05";

    public void testChangeActivity() =>
        changeActivity(m_eActivityTestType, Parse(m_sTestNowDateTimeFormat), Parse(m_sTestEndDateTimeFormat), false);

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
