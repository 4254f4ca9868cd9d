namespace Public;

/// <summary>Help pages that stand in the panel's scene.</summary>
public class GameHelpWidget : HelpBook
{
    public void Show() => Node.Active = true;

    public override void Close() => Node.Active = false;
}
