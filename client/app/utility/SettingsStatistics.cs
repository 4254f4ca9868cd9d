/*
 * Reports the switch for closing the level-up panel automatically to analytics, under one event
 * name for on and another for off.
 */
namespace Utility;

public sealed class SettingsStatistics
{
    private const string openAutoCloseLevelUpPanel = "開啟自動關閉升等畫面";
    private const string cancelAutoCloseLevelUpPanel = "取消自動關閉升等畫面";

    public void SendSwitchAutoCloseLevelUpPanelEvent(bool isOn) =>
        Analytics.CustomEvent(isOn ? openAutoCloseLevelUpPanel : cancelAutoCloseLevelUpPanel);
}
