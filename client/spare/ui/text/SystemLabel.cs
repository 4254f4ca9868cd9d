/*
 * Looks up a text by number and writes it to a label, at the start and again whenever the number
 * is set.
 */
using Engine;
using Utility;

namespace Public;

/// <summary>A label that shows a system text by its number.</summary>
public class SystemLabel : Component
{
    public Label? label;
    public int systemCode;

    public void SetSystemCode(int code)
    {
        systemCode = code;
        RefreshText();
    }

    public void RefreshText()
    {
        label ??= Node.Need<Label>();
        label.Text = ZibUtility.GetSystemMsg(systemCode);
        if (label.Text.Length > 0)
            return;
        // An empty text is logged with its number and replaced by a visible mark.
        Log.Error($"系統字編號{systemCode}內容是空的");
        label.Text = "@Error";
    }

    protected override void OnStart() => RefreshText();
}
