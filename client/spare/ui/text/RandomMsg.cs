using Engine;
using Utility;

namespace Public;

/// <summary>Shows another line of a list each time its object is shown; the list is a system text, cut at semicolons.</summary>
public class RandomMsg : Component
{
    public int systemCode;
    public Label? lblMsg;
    public string[] msgs = [];

    protected override void OnEnabled()
    {
        if (lblMsg == null)
            return;
        if (msgs.Length == 0)
            msgs = ZibUtility.GetSystemMsg(systemCode).Split(';');
        var lines = Array.FindAll(msgs, line => !string.IsNullOrWhiteSpace(line));
        if (lines.Length > 0)
            lblMsg.Text = Maths.RandomOf(lines);
    }
}
