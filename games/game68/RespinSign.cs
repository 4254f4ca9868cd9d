/*
 * Shows the sign for the extra turn as a single node moved by two clips. Show pops it up over the
 * wheel, StepAside shrinks it to the left when the next turn starts, and Hide removes it after the
 * bonus.
 */
using Engine;
using Games.Kit;

namespace Game68;

/// <summary>Announces the second turn over the wheel, and then keeps beside it what the turns are worth together.</summary>
public sealed class RespinSign
{
    private const int WheelY = -20;
    private const int AsideX = -450;
    private const int AsideY = 130;

    /// <summary>
    /// Sets the place as well as the size, because the node still stands aside from an earlier
    /// bonus.
    /// </summary>
    private static readonly Clip Popping = new Clip().Scale((0, 0), (0.25f, 1, Ease.OutBack)).X((0, 0)).Y((0, WheelY));

    /// <summary>
    /// Starts at the place and size where Popping ends, so the sign doesn't jump.
    /// </summary>
    private static readonly Clip SteppingAside = new Clip()
        .Scale((0, 1), (0.4f, 0.7f, Ease.InOutSine))
        .X((0, 0), (0.4f, AsideX, Ease.InOutSine))
        .Y((0, WheelY), (0.4f, AsideY, Ease.InOutSine));

    private readonly Node node;
    private readonly ClipPlayer player;
    /// <summary>
    /// One multiple, say 5, reads "5 × ?", while 5 and 8 read "5 × 8".
    /// </summary>
    private readonly Label awards;

    public RespinSign(SlotScene kit, Node parent)
    {
        node = parent.AddNode("Respin");
        player = node.Add<ClipPlayer>();
        var ribbon = node.AddNode("Ribbon").Beating();
        SlotScene.AddRibbon(ribbon, 0, 0, 420);
        kit.AddWord(ribbon, "再轉一次", 0, 4, 100, 340);
        var field = node.AddSprite("panel_inset", 0, -74, 250, 66).InLivery("field").Node;
        awards = field.AddLabel("", 0, 1, 46, TextStyle.Gold, 230);
        Hide();
    }

    public void Show()
    {
        node.Active = true;
        player.Play(Popping);
    }

    public void StepAside() => player.Play(SteppingAside);

    /// <param name="multiples">Of the turns so far.</param>
    public void Tell(int[] multiples) =>
        awards.Text = multiples is [var first] ? $"{first} × ?" : string.Join(" × ", multiples);

    public void Hide() => node.Active = false;
}
