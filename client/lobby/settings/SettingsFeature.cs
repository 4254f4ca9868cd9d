using Engine;

namespace Lobby;

/// <summary>The windows "settings" and "about" of the upper bar's menu.</summary>
public sealed class SettingsFeature : LobbyFeature
{
    public override void Register()
    {
        Template.Register("PanelSetting", SettingPanel.Build);
        Template.Register("PanelAbout", AboutPanel.Build);
    }
}
