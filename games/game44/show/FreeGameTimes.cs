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
    private readonly Node ribbon;
    private readonly Sprite m_widget;
    private readonly AbstractSpriteNumber Number;
    private Routine? flash;

    public FreeGameTimes(SlotScene kit)
    {
        this.kit = kit;
        kit.AddWorld(World).AddMotes("#ffb070");
        // over the game's name: the reels spin and stop while it flares
        var place = kit.Amounts.AddNode("FreeGameTimes", Scene.Windows.Left.Middle.X, Scene.NameY);
        ribbon = place.AddSprite("ribbon", 0, 0, 470, 84, kit.Bundle).Node;
        m_widget = place.AddNode("Times").Add<Sprite>();
        kit.AddWord(m_widget.Node, "免費遊戲", -44, 0, 62, 240);
        Number = kit.AddNumber(m_widget.Node, 132, 0, 66);
        Hide();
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
        flash = kit.Panel.Run(Pulse());
    }

    public void Hide()
    {
        flash?.Stop();
        Shine(0);
        ShowName(true);
    }

    /// <summary>The game's name makes way for as long as the number flares: one through the other, neither can be read.</summary>
    private void ShowName(bool isShown) => (kit.Title.Alpha, ribbon.Active) = (isShown ? 1 : 0, !isShown);

    private void Shine(float alpha) => (m_widget.Node.Active, m_widget.Alpha) = (alpha > 0, alpha);

    private System.Collections.IEnumerator Pulse()
    {
        ShowName(false);
        for (var frame = 0; frame < Flashes * FlashFrames; frame++)
        {
            Shine(1 - Math.Abs(1 - 2f * (frame % FlashFrames) / FlashFrames));
            yield return null;
        }
        Hide();
    }
}
