using Engine;
using Utility;

namespace Lobby;

/// <summary>Makes a link of each child: its name is the address that it opens.</summary>
public sealed class WebSite : Component
{
    private const int CannotOpenText = 1046;

    protected override void OnCreated()
    {
        foreach (var link in Node.Children)
            link.GetOrAdd<Button>().Click.Add(() => Open(link.Name));
    }

    private static void Open(string address)
    {
        ClickSound.Play();
        if (!Device.OpenUrl(address))
            UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(CannotOpenText));
    }
}
