using Engine;
using Games.Kit;

namespace TwinWindows;

/// <summary>A cell: a plain icon, or a part of a character's tall picture (100 or 200 + the part, from below).</summary>
public sealed class CSlotUnit : Public.CSlotUnit
{
    public const int PartsOfFirst = 100;

    /// <summary>Set by the scene.</summary>
    public Window Window { get; set; } = null!;

    public Sprite Icon => m_sprite!;

    public bool IsPart => m_iIconIndex >= PartsOfFirst;

    public static int FirstPartOf(int character) => (character + 1) * PartsOfFirst;

    public override void init(int iWidth, int iHeight, Atlas? atlas, string[] names) =>
        m_sprite = Node.AddNode("Icon").Add<Sprite>(icon => icon.Atlas = atlas);

    /// <summary>The low cells of the right window are tiles in a colour for each icon, which can be told apart at a glance.</summary>
    public static string TileOf(int icon) => $"tile_{icon}";

    public override void setIcon(int icon)
    {
        if (Window.IsRight && icon >= TwinBoard.FirstPlainIcon)
            Show(icon, TileOf(icon), (int)Window.Units.CellWidth - 4, (int)Window.Units.CellHeight - 1, 0);
        else
            Show(icon, SymbolNames.Of(icon), Window.IconSize, Window.IconSize, 0);
    }

    /// <summary>Takes the place of a fade that still runs.</summary>
    public void SetAlpha(float alpha)
    {
        Icon.Alpha = alpha;
        CWidgetTween.PlayAlpha(Icon, alpha, alpha, 1);
    }

    public void PlayAlpha() => CWidgetTween.PlayAlpha(Icon, 1, 0, 5);

    public void Blur() => Icon.SpriteName = SymbolNames.Blurred(m_iIconIndex);

    /// <summary>Each part holds the whole picture, so that it has no seams; the reel lets only the lowest one draw it.</summary>
    public void SetLineIcon(int value)
    {
        var units = Window.Units;
        var lift = ((units.Rows - 1) / 2f - value % PartsOfFirst) * units.CellHeight;
        var picture = Window.Pictures + (value / PartsOfFirst - 1);
        Show(value, picture, (int)units.CellWidth - 3, (int)units.Size.Y - 4, lift);
    }

    private void Show(int value, string sprite, int width, int height, float lift)
    {
        (m_iIconIndex, Icon.SpriteName, Icon.Node.LocalPosition) = (value, sprite, new(0, lift, 0));
        Icon.SetSize(width, height);
    }
}
