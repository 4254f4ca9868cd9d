/*
 * Shows a jackpot win as a logo over the scene with a burst of coins. The constructor builds the
 * logo once and leaves it inactive; each call of Show writes the amount, wakes the logo and starts
 * a clip on it. When the clip finishes, its handler puts the logo to sleep again, so the same
 * nodes serve every win.
 */
using Engine;
using Games.Kit;
using Jux;

namespace Game34;

/// <summary>The jackpot's logo with the amount: it bursts out before turning rays, gleams, stays a while and shrinks away.</summary>
public sealed class CJPLogo
{
    private const float Frame = 1 / 60f;

    private readonly ClipPlayer player;
    private readonly AbstractSpriteNumber amount;
    private readonly Particles coins;
    private readonly GameSpeed_G34 speed;

    public CJPLogo(SlotScene kit, GameSpeed_G34 speed)
    {
        this.speed = speed;
        var logo = kit.Notices.AddNode("Jackpot", 0, 60);
        logo.AddLight("rays", 0, 0, 700, "#ffd860").Node.Turning(-24 * Frame);
        logo.AddSprite("money_bag", 0, 130, 210, 210, kit.Bundle);
        kit.AddWord(logo, "絲路彩金", 0, 10, 160, 560);
        amount = kit.AddNumber(logo, 0, -86, 96);
        // The clip in Show finds this light by the name Gleam, so both must change together.
        logo.AddLight("flare", 0, 10, 360, "#ffffff").Node.Name = "Gleam";
        logo.Active = false;
        player = logo.Add<ClipPlayer>();
        player.Finished.Add(() => logo.Active = false);
        // The coins hang beside the logo, not under it, so the logo's scaling and switching off
        // don't touch them.
        coins = kit
            .Notices.AddNode("Coins", 0, 140)
            .Add<Particles>(burst =>
            {
                (burst.Atlas, burst.SpriteNames) = (
                    Atlas.Find("ui"),
                    [.. Enumerable.Range(0, 12).Select(i => $"coin_{i:00}")]
                );
                (burst.PicturesPerSecond, burst.Life, burst.Gravity) = (20, 2.2f, 900);
                (burst.Speed, burst.Direction, burst.Size) = ((250, 800), (10, 170), (0.5f, 0.9f));
            });
    }

    public void Show(long win)
    {
        amount.SetNumber($"{win:N0}");
        var ratio = speed.g_iCJPLogoSpeedRatio;
        // The ratio shortens the burst, the stay and the shrinking, but not the gleam of frames 16
        // to 26. The fixed 26 keeps the logo until the gleam is over: at ratio 1 it leaves at
        // frame 96, at 2 at frame 61. Below 1 the key at 10 * quick could pass the one at frame
        // 11.
        var (quick, leaves) = (Frame / ratio, (26 + 70 / ratio) * Frame);
        player.Node.Active = true;
        coins.Emit(70);
        player.Play(
            new Clip()
                .Scale(
                    (0, 0),
                    (10 * quick, 2),
                    (11 * Frame, 2),
                    (11 * Frame + 5 * quick, 1),
                    (leaves, 1),
                    (leaves + 5 * quick, 0)
                )
                .On("Gleam")
                .X((17 * Frame, -260), (25 * Frame, 260))
                .Alpha((16 * Frame, 0), (18 * Frame, 1), (24 * Frame, 1), (26 * Frame, 0))
        );
    }
}
