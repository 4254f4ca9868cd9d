/*
 * Leads the scene into the alarm and back to normal. Enter opens the banner, lights the torches
 * and changes world and music, and returns once the banner is gone. Leave changes the look back
 * and lets the torches burn out in a routine of its own, kept in closing, which a later Enter has
 * to stop first.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game67;

/// <summary>The way into the respins and out of them: a banner, the red light of the alarm, and sparks of cutting torches.</summary>
public sealed class RespinAnim
{
    private const int FireClosingFrames = 120;
    private const float FadeSeconds = 0.5f;

    private readonly SlotScene kit;
    private readonly SoundMgr sounds;
    private readonly TimedNotice banner;
    private readonly Node fire;
    private readonly Particles[] m_psRgFire;
    private Routine? closing;

    public RespinAnim(SlotScene kit, SoundMgr sounds)
    {
        (this.kit, this.sounds) = (kit, sounds);
        banner = new(
            kit,
            new("警報重轉")
            {
                Text = "免費重轉，得獎就再轉一次",
                Symbols = [Icon.X8, Icon.Wild, Icon.X15],
                Light = "#ff4020",
            }
        );
        fire = kit.Front.AddNode("Fire");
        var corners = new BoardShape(2, 2, kit.Shape.Size.X + 30, kit.Shape.Size.Y + 30).Cells;
        // Two by two cells, each 30 larger than the board, give four positions, one torch for each
        // corner.
        m_psRgFire = [.. corners.Select(corner => AddTorch(fire.AddNode("Torch", corner.X, corner.Y)))];
        fire.Active = false;
    }

    public IEnumerator Enter()
    {
        sounds.PlaySound(SoundMgr.Banner);
        sounds.PlaySound(SoundMgr.Siren);
        banner.Open();
        yield return Wait.Frames(20);
        // Leave returns after 60 frames, but its routine runs for 120. If the next alarm came in
        // between, the old routine would switch the fire off under the new torches.
        closing?.Stop();
        fire.Active = true;
        Array.ForEach(m_psRgFire, torch => torch.Play());
        sounds.PlayLoopSound(SoundMgr.Fire);
        yield return Wait.Frames(20);
        ChangeLook(Vault.Alarm, SoundMgr.RespinMusic);
        yield return Wait.Frames(50);

        yield return Wait.Frames(30);
        sounds.StopSound(SoundMgr.Bell);
        // The banner has been open for 20 + 20 + 50 + 30 = 120 frames by now.
        banner.Close();
        yield return banner.UntilGone();
    }

    public IEnumerator Leave()
    {
        sounds.FadeOutSound(SoundMgr.Fire);
        // Run apart, so that the round need not wait for the last sparks.
        closing = kit.Worlds.Run(CloseRespinFire());
        ChangeLook("", SoundMgr.NormalMusic);
        yield return Wait.Frames(60);
    }

    private static Particles AddTorch(Node node) =>
        node.Add<Particles>(sparks =>
        {
            (sparks.Atlas, sparks.SpriteNames, sparks.Material) = (
                Atlas.Find("ui"),
                ["dot", "sparkle"],
                Material.Additive
            );
            (sparks.Rate, sparks.Life, sparks.Speed, sparks.Gravity) = (70, (0.3f, 0.9f), (80, 380), 700);
            (sparks.Size, sparks.SizeOverLife) = ((0.3f, 0.8f), new((0, 1), (1, 0.1f)));
            sparks.Tints = [Color.White, Color.FromHex("#ffd040"), Color.FromHex("#ff8020")];
        });

    private void ChangeLook(string world, string music)
    {
        sounds.FadeInMusic(music);
        kit.Worlds.Show(world, FadeSeconds);
    }

    private IEnumerator CloseRespinFire()
    {
        Array.ForEach(m_psRgFire, torch => torch.Stop());
        // The node stays active after the torches stop, since sparks live up to 0.9 seconds and
        // would vanish with it.
        yield return Wait.Frames(FireClosingFrames);
        fire.Active = false;
    }
}
