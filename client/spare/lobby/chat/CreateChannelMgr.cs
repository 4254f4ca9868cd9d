/*
 * Runs the form for a new chat channel: opening it, checking the name, sending the request and
 * closing. OnSureBtnClick sends only if the name is neither empty, nor one of the system's, nor
 * contains a refused word. The texts for these checks are read from the system messages each time.
 */
using Communication;
using Engine;
using Utility;

namespace Lobby;

/// <summary>The form with which a player opens a channel of chat.</summary>
public sealed class CreateChannelMgr : Component
{
    private const int LevelTooLow = 21103;
    private const int NameMissing = 306;
    private const int NameRefused = 21104;

    /// <summary>With a number below 100, the name of one of the system's own channels.</summary>
    private const int SystemChannel = 21105;
    private const int RefusedWords = 25907;

    // set by the scene

    public Node m_CreateChannelPage { get; set; } = null!;

    public TextInput m_ChannelName { get; set; } = null!;

    public TextInput m_ChannelPsw { get; set; } = null!;

    public void OnCreateChannelBtnClick()
    {
        if (BasicInfo.Level < 1)
            UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(LevelTooLow));
        else
            m_CreateChannelPage.Active = true;
    }

    public void OnSureBtnClick()
    {
        if (m_ChannelName.Value == "")
        {
            UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(NameMissing));
            return;
        }
        // The check has already shown its message and asked for the page again, so nothing is left
        // to do here.
        if (!CheckChannelNameVaild(m_ChannelName.Value))
            return;
        var request = new 封包解析();
        request.Add_Bytes([0, (byte)EMainCommand.CreateChannel]);
        // Name and password travel as one string parted by a comma; without a password it ends in
        // the comma.
        request.Add_String($"{m_ChannelName.Value},{m_ChannelPsw.Value}");
        XMain.instance?.send(request.ToByteArray());
        m_ChannelName.Value = m_ChannelPsw.Value = "";
        m_CreateChannelPage.Active = false;
    }

    public void OnCancelBtnClick() => m_CreateChannelPage.Active = false;

    public bool CheckChannelNameVaild(string name)
    {
        // A refused word counts anywhere inside the name, and its case matters.
        if (!IsOfSystem(name) && !RefusedParts().Any(name.Contains))
            return true;
        UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(NameRefused));
        OnCreateChannelBtnClick();
        return false;
    }

    private static bool IsOfSystem(string name)
    {
        var system = ZibUtility.GetSystemMsg(SystemChannel);
        // Only exact matches count: the system's text followed by 0 to 99 without leading zeros,
        // so 7 matches but 07 and 100 don't.
        return Enumerable.Range(0, 100).Any(number => name == system + number);
    }

    /// <summary>
    /// Empty entries must go, because every name contains the empty string and a stray comma would
    /// refuse them all.
    /// </summary>
    private static string[] RefusedParts() =>
        ZibUtility
            .GetSystemMsg(RefusedWords)
            .Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
}
