using Engine;
using Games.Kit;

namespace Game61;

/// <summary>The sign on the middle roof that counts a feature's spins down: the old number bursts, and the new one drops in.</summary>
public sealed class CNumberMgr
{
    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Node sign;
    private readonly Label title;
    private readonly AbstractSpriteNumber from;
    private readonly AbstractSpriteNumber to;
    private readonly ClipPlayer burst;

    public CNumberMgr(SlotScene kit, SoundHolder sounds)
    {
        (this.kit, this.sounds) = (kit, sounds);
        // in the place of the game's name: higher up it would hide the god's mouth
        sign = SlotScene.AddRibbon(kit.Amounts, 0, 172, 480).Node;
        title = sign.AddLabel("", -92, 2, 40, TextStyle.Title);
        sign.AddLabel("剩", 18, -4, 28, TextStyle.Title);
        sign.AddLabel("次", 138, -4, 28, TextStyle.Title);
        sign.AddLight("rays", 74, 0, 260);
        (from, to) = (Number("From"), Number("To"));
        var clip = new Clip()
            .On("From")
            .Scale((0.7f, 1), (0.95f, 2.2f))
            .Alpha((0.7f, 1), (0.95f, 0))
            .On("To")
            .Scale((0.85f, 0), (1.2f, 1, Ease.OutBack))
            .On("rays")
            .Alpha((0.7f, 0), (0.9f, 1), (1.5f, 0))
            .Angle((0.7f, 0), (1.5f, 60));
        burst = sign.Add<ClipPlayer>(player => player.Add(clip));
        Reset();

        AbstractSpriteNumber Number(string name) =>
            kit.AddNumber(sign.AddNode(name, 74, 2).Add<Sprite>().Node, 0, 0, 74);
    }

    /// <param name="left">Before the spin that now begins.</param>
    public void Play(string feature, int left)
    {
        Show(true);
        title.Text = feature;
        from.SetNumber(left);
        to.SetNumber(left - 1);
        burst.Play();
        sounds.PlaySound("multiplier");
    }

    public void Reset() => Show(false);

    /// <summary>The game's name would look out from under the sign.</summary>
    private void Show(bool shown) => (sign.Active, kit.Title.Node.Active) = (shown, !shown);
}
