using System.Globalization;
using Engine;

/// <summary>A win box that writes the amount.</summary>
public class WinShowMgrWithUILabel : WinShowMgr
{
    public Label scoreLabel = null!;

    public override void SetNumber(long number) => SetNumber(number.ToString(CultureInfo.InvariantCulture));

    public override void SetNumber(string text) => scoreLabel.Text = text;
}
