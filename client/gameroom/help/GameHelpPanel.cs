using Public;

/// <summary>The help pages of a canvas panel, which only switches them on.</summary>
public sealed class GameHelpPanel : HelpBook
{
    public override void Close() => Node.Active = false;

    protected override void OnEnabled() => Register();
}
