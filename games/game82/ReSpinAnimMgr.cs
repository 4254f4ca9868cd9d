/*
 * Builds the chart with its ship and chests, and a message sheet that stays hidden until the
 * respins open. Sail and backToStart pass each step to both ship and chests, so call these rather
 * than the ship alone, or the two fall out of step.
 */
using Engine;
using Games.Kit;

namespace Game82;

/// <summary>The sea chart over the reels with its ship and chests, and the message that opens the respins.</summary>
public sealed class ReSpinAnimMgr
{
    private const float ChartY = 243;
    private const float MessageSeconds = 1.4f;

    /// <summary>
    /// Pops in by 0.35 s, swells slowly to 1.06 at 1.4 s and shrinks to nothing at 1.7 s.
    /// </summary>
    private static readonly Clip Message = new Clip()
        .Scale((0, 0), (0.35f, 1, Ease.OutBack), (MessageSeconds, 1.06f), (MessageSeconds + 0.3f, 0, Ease.InBack))
        .Angle((0, -14), (0.35f, 4), (0.7f, 0));

    private readonly ShipAnim ship;
    private readonly ClipPlayer message;

    public ReSpinAnimMgr(SlotScene kit, SoundHolder sound)
    {
        var chart = kit.Frame.Node.Parent!.AddSprite("chart", 0, ChartY, atlas: kit.Bundle).Node;
        kit.RaiseTitle(ChartY + 90, 0.74f);
        ship = ShipAnim.Create(kit, chart, sound);
        Chests = BoxAnim.Create(kit, chart, sound);
        var sheet = kit.Notices.AddNode("Respin", 0, -60);
        sheet.AddRays(0, 0, 800, "#60a0ff");
        sheet.AddSprite("plaque", 0, 0, 560, 260, kit.Bundle);
        Character.Create(sheet, kit.Bundle, "hero", 170, 0, 40);
        kit.AddWord(sheet, "夜航重轉", 0, -14, 100, 440);
        (message, sheet.Active) = (sheet.Add<ClipPlayer>(), false);
        message.Finished.Add(() => sheet.Active = false);
    }

    public BoxAnim Chests { get; }

    public void showReSpinMsg()
    {
        // The sheet was hidden at creation and hides again whenever the clip finishes, so it must
        // be shown before each play.
        message.Node.Active = true;
        message.Play(Message);
    }

    /// <summary>A respin begins: the ship makes for the next chest, which shakes.</summary>
    public void Sail()
    {
        ship.playShipAnim();
        Chests.shakingBox();
    }

    public void backToStart()
    {
        ship.backToStart();
        Chests.backToStart();
    }
}
