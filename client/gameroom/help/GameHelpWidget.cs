namespace Public;

/// <summary>Help pages that stand in the panel's scene.</summary>
public class GameHelpWidget : HelpBook
{
    public void Show()
    {
        if (Node.Active)
            return;
        Node.Active = true;
        Register();
    }

    public override void Close() => Node.Active = false;
}
