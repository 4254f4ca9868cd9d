using Engine;
using Games.Kit;

namespace Game44;

/// <summary>The red night of the free games, and the number of those left, which shines as each of them starts.</summary>
public sealed class FreeGameTimes
{
    public const string World = "free";

    private const int FlashFrames = 30;
    private const int Flashes = 4;

    private readonly SlotScene kit;
    private readonly Node sign;
    private readonly Sprite m_widget;
    private readonly AbstractSpriteNumber Number;
    private Routine? flash;

    public FreeGameTimes(SlotScene kit)
    {
        this.kit = kit;
        kit.AddWorld(World).AddMotes("#ffb070");
        // in the place of the game's name: the reels spin and stop beside it
        sign = kit.Amounts.AddNode("FreeGameTimes", Scene.Windows.Left.Middle.X, Scene.NameY);
        sign.AddSprite("ribbon", 0, 0, 470, 84, kit.Bundle);
        // behind the words, which can be read at every moment
        m_widget = sign.AddNode("Flare").Add<Sprite>();
        m_widget.Node.AddLight("glow", 0, 0, 0, "#ffe060").SetSize(620, 130);
        m_widget.Node.AddLight("glow", 132, 0, 170, "#fff0a0");
        kit.AddWord(sign, "免費遊戲", -44, 0, 62, 240);
        Number = kit.AddNumber(sign, 132, 0, 66);
        Dim();
        ShowSign(false);
    }

    public bool IsOpen => kit.Worlds.Current.Name == World;

    public void Open() => kit.Worlds.Show(World, 25 * Time.Delta);

    public void Close()
    {
        Dim();
        ShowSign(false);
        kit.Worlds.Show("", 20 * Time.Delta);
    }

    public void Flash(int count)
    {
        Dim();
        ShowSign(true);
        Number.SetNumber(count);
        flash = kit.Panel.Run(Pulse());
    }

    /// <summary>The number stays, and shines no more.</summary>
    public void Dim()
    {
        flash?.Stop();
        Shine(0);
    }

    /// <summary>The game's name makes way for it. A hunt has no place for either.</summary>
    public void ShowSign(bool isShown) => (sign.Active, kit.Title.Alpha) = (isShown, isShown ? 0 : 1);

    private void Shine(float alpha) => (m_widget.Node.Active, m_widget.Alpha) = (alpha > 0, alpha);

    private System.Collections.IEnumerator Pulse()
    {
        for (var frame = 0; frame < Flashes * FlashFrames; frame++)
        {
            Shine(1 - Math.Abs(1 - 2f * (frame % FlashFrames) / FlashFrames));
            yield return null;
        }
        Shine(0);
    }
}
