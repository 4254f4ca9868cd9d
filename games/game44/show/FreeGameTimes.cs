using Engine;
using Games.Kit;

namespace Game44;

/// <summary>The red night of the free games, and the number of those left, which flares up as each of them starts.</summary>
public sealed class FreeGameTimes
{
    public const string World = "free";

    private const int FlashFrames = 30;
    private const int Flashes = 4;

    private readonly SlotScene kit;
    private readonly Sprite m_widget;
    private readonly AbstractSpriteNumber Number;
    private Routine? flash;

    public FreeGameTimes(SlotScene kit)
    {
        this.kit = kit;
        kit.AddWorld(World).AddMotes("#ffb070");
        m_widget = kit
            .Amounts.AddNode("FreeGameTimes", Scene.Windows.Left.Middle.X, Scene.Windows.Left.Middle.Y)
            .Add<Sprite>();
        m_widget.Node.AddSprite("plaque", 0, 0, 400, 220, kit.Bundle);
        kit.AddWord(m_widget.Node, "免費遊戲", 0, 40, 60, 300);
        Number = kit.AddNumber(m_widget.Node, 0, -32, 90);
        m_widget.Node.Active = false;
    }

    public bool IsOpen => kit.Worlds.Current.Name == World;

    public void Open() => kit.Worlds.Show(World, 25 * Time.Delta);

    public void Close()
    {
        Hide();
        kit.Worlds.Show("", 20 * Time.Delta);
    }

    public void Flash(int count)
    {
        Hide();
        Number.SetNumber(count);
        m_widget.Node.Active = true;
        flash = kit.Panel.Run(Pulse());
    }

    public void Hide()
    {
        flash?.Stop();
        m_widget.Node.Active = false;
    }

    private System.Collections.IEnumerator Pulse()
    {
        for (var frame = 0; frame < Flashes * FlashFrames; frame++)
        {
            m_widget.Alpha = 1 - Math.Abs(1 - 2f * (frame % FlashFrames) / FlashFrames);
            yield return null;
        }
        m_widget.Node.Active = false;
    }
}
