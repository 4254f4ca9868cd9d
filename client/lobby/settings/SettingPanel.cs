/*
 * Builds the settings popup and keeps its controls in step with the game. Build makes the frame
 * and the decoration, then adds the component, whose AddRows creates three switches and the
 * account row. A switch writes to the shared local settings as soon as it is changed, and they are
 * saved when the popup closes. While the panel is up, OnUpdate decides whether the account buttons
 * can be pressed.
 */
using Engine;
using Utility;
using static MainService;
using static Utility.ZibUtility;

namespace Lobby;

/// <summary>Switches for music, sound and the level-up's closing, and the buttons that bind an account and log out.</summary>
public sealed class SettingPanel : Component
{
    private const string Art = "panelsetting";
    private const int SocialAccountText = 401;
    private const int MusicText = 402;
    private const int SoundText = 403;
    private const int PlatformAccountText = 405;
    private const int AutoCloseText = 520104;

    /// <summary>Binding and logging out leave the game, which is not allowed in mid-round.</summary>
    private readonly List<Button> waysOut = [];
    private Toggle autoClose = null!;

    private static XMain Root => XMain.instance!;

    private static Settings Settings => Root.localSetting;

    private static bool IsGuest => loginType == LoginType.LoginByInstantPlay;

    public static Node Build()
    {
        var popup = Popup.Build("PanelSetting", "設定", 980, 560, Tone.Blue);
        // Saving once on closing covers all three switches, whose handlers only change the values
        // in memory.
        popup.Closed.Add(Settings.Save);
        var card = popup.Body.AddCard(-304, -10, 290, 444).Node;
        card.AddRays(0, 0, 290);
        card.AddSprite("gear_small", -86, 124, atlas: Art).Node.Turning(7);
        card.AddSprite("gear", 26, 90, atlas: Art).Node.Turning(-14);
        Rabbit.Create(card, -24, -208, 350, pointing: true);
        card.AddGlints(0, 0, 240, 380);
        return popup.Node.Add<SettingPanel>(panel => panel.AddRows(popup)).Node;
    }

    /// <summary>
    /// Reads the setting afresh each time the panel is enabled. Setting the toggle without notice
    /// keeps this from running the change handler as if the player had clicked.
    /// </summary>
    protected override void OnEnabled() => autoClose.SetWithoutNotice(Settings.IfAutoCloseLevelUpPanel);

    /// <summary>
    /// The buttons work outside a game, and inside one only while BackEnabled is true. This is
    /// checked on each update because it can change while the panel is open.
    /// </summary>
    protected override void OnUpdate() =>
        waysOut.ForEach(button => button.Interactable = !Root.IsInGame || BasicInfo.BackEnabled);

    private static Node AddRow(Node body, int place, string icon, int text)
    {
        // Rows lie 113 apart from the top: 159, 46, -67 and -180. At 104 high they leave a gap of
        // 9.
        var row = body.AddRow(590, 104, x: 152, y: 159 - place * 113).Node;
        row.AddSprite(icon, -238, 0, atlas: Art);
        row.AddLabel(GetSystemMsg(text), -184, 0, 30, TextStyle.Outlined, 270, Align.Left);
        return row;
    }

    private static Toggle AddSwitch(Node body, int place, string name, int text, bool isOn, Action<bool> set)
    {
        // The starting value is set before the handler is attached, so building the panel doesn't
        // count as a change.
        var toggle = AddRow(body, place, name, text).AddToggle("switch", "", 190, 0);
        (toggle.Node.Name, toggle.Node.LocalScale, toggle.Value) = (name, new(1.3f, 1.3f, 1), isOn);
        toggle.Changed.Add(set);
        return toggle;
    }

    private static void Bind(Popup popup)
    {
        popup.Close();
        FacebookBinding.OnClickBinding();
    }

    private static void LogOut()
    {
        // Automatic login is switched off before either way of logging out.
        XMain.isAutoLogin = false;
        if (IsGuest)
            Root.OnClickInstantLogout();
        else
            Root.OnClickLogout();
    }

    private static void OnClickAutoCloseLevelUpSwitch(bool isOn)
    {
        Settings.IfAutoCloseLevelUpPanel = isOn;
        // Tells the level-up code at once, since changing the setting alone doesn't notify it.
        Root.lobby!.g_LevelUpPacketParse.UpdateAutoCloseState();
    }

    private void AddRows(Popup popup)
    {
        var body = popup.Body;
        // The settings store muting while the switch shows sound, so the value is turned round
        // both when read and when written.
        AddSwitch(body, 0, "music", MusicText, !Settings.MusicMute, isOn => Settings.MusicMute = !isOn);
        AddSwitch(body, 1, "sound", SoundText, !Settings.SoundMute, isOn => Settings.SoundMute = !isOn);
        // The false is only a placeholder until OnEnabled puts in the real setting.
        autoClose = AddSwitch(body, 2, "level_up", AutoCloseText, false, OnClickAutoCloseLevelUpSwitch);
        var accountText = loginType == LoginType.LoginByApple ? PlatformAccountText : SocialAccountText;
        var account = AddRow(body, 3, "account", accountText);
        // Only a guest has an account to bind, so guests get two buttons and others just the one
        // for logging out.
        if (IsGuest)
            waysOut.Add(account.AddTextButton("blue", "綁定帳號", 52, 0, () => Bind(popup), 170, 68));
        waysOut.Add(account.AddTextButton("red", "登出", 212, 0, LogOut, 130, 68));
    }
}
