using Engine;

/// <summary>Lists the services that a player could recommend the game on. Its rows do nothing; a press beside it closes it.</summary>
public sealed class ReferralsShareMenu
{
    private const int RowHeight = 68;

    private readonly Node menu;

    public ReferralsShareMenu(Node parent, float x, float y)
    {
        var services = Enum.GetValues<ShareEquipment>();
        var ground = parent.AddSprite("panel_dark", x, y, 300, services.Length * RowHeight + 28);
        (menu, ground.Node.Active) = (ground.Node, false);
        menu.Add<ClickOutsideDeactiveObject>(closer => closer.m_InsideRect = ground);
        foreach (var service in services)
            menu.AddRow(272, RowHeight - 6, y: (1 - (int)service) * RowHeight).Node.AddLabel($"{service}");
    }

    public enum ShareEquipment
    {
        Line,
        Facebook,
        Twitter,
    }

    public void Open() => menu.Active = true;
}
