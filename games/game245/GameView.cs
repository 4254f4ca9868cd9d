/*
 * Gives the shared cascade game its look in game 245: lines, explosions, and the way into and out
 * of the bonus. Dress builds everything once, including the Laboratory, which also creates the
 * bonus world that EnterBonus later shows. Explode throws particles and has the laboratory pour
 * over the same spot. EnterBonus and LeaveBonus are coroutines that open a message, change the
 * world behind it and end when the message has gone.
 */
using System.Collections;
using System.Numerics;
using Cascades;
using Engine;
using Games.Kit;

namespace Game245;

/// <summary>Cells go up in chalk dust, and in the cellar in green slime; the scenery changes behind the messages.</summary>
public sealed class GameView : CascadeView
{
    /// <summary>How long before the latest end of the opening its message leaves.</summary>
    private const int LeaveFrames = 20;

    private Laboratory lab = null!;
    private TimedNotice m_antBouns = null!;
    private TimedNotice m_antGameOver = null!;
    private Particles puffs = null!;
    private Particles flashes = null!;
    private Particles m_Explode_NG = null!;
    private Particles m_Explode_BG = null!;

    protected override int WinFrames => 30;

    protected override int BonusDelay => 15;

    protected override bool HidesMarkers => true;

    protected override void Dress()
    {
        lab = new(Kit, Bonus);
        m_Slot.Lines.initLines(m_Slot.Shape.Cells, NormalGameData.LineMapData, m_Slot.Shape.CellWidth / 2);
        // The end of the line drawing is reported through this flag.
        m_Slot.Lines.onAllLinesEnded.Add(() => m_bIsLineAniFinish = true);
        m_BonusRound = BonusRoundMgr.Create(Kit, Sounds, FillKind.Horizontal, numberX: 150);
        m_antBouns = new(Kit, Opening with { Light = "#8aff5a" });
        m_antGameOver = new(Kit, new("實驗成功") { Light = "#5ae0ff" });

        (puffs, flashes) = (AddCloud("puff"), AddCloud("flash"));
        m_Explode_NG = Kit.AddBurst(Kit.Front, "chalk", "shard");
        m_Explode_BG = Kit.AddBurst(Kit.Front, "slime", "microbe");
    }

    protected override void SetLine(int[] lines) => m_Slot.DrawLines(lines);

    protected override void ResetLine() => m_Slot.Lines.stopLine();

    /// <summary>
    /// Each exploding cell gives off 3 clouds and 6 fragments; the flag picks chalk or slime. The
    /// flask uses just the x, as it pours from a fixed height.
    /// </summary>
    protected override void Explode(Vector3 place, bool inBonus)
    {
        (inBonus ? flashes : puffs).EmitAt(place, 3);
        (inBonus ? m_Explode_BG : m_Explode_NG).EmitAt(place, 6);
        lab.Pour(place.X);
    }

    /// <summary>
    /// The marks are points on one clock, not waits to be added up, so they have to rise.
    /// GameSpeed_G245 puts the round's announcement at 240, or 31 in the fast mode, and the message
    /// closes at 330 - 20 = 310, or 150 - 20 = 130.
    /// </summary>
    protected override IEnumerator EnterBonus(bool[] bonusCells)
    {
        var clock = new TickClock();
        yield return clock.Until(1);
        SoundHolder.StopMusic();
        Sounds.PlaySound("bonus_intro");
        SetIconsBonus();
        m_antBouns.Open();
        // The speed setting counts frames, and multiplying by the frame time turns it into the
        // seconds that Show takes.
        Kit.Worlds.Show(Bonus, Speed.g_iBonusGame_Show_StartMsgInto * Time.Delta);
        yield return clock.Until(Speed.g_iBonusGame_Show_StartRoundEffect);
        AnnounceRound(1);
        Sounds.StartMusic(Bonus);
        yield return clock.Until(Speed.g_iBonusGame_Show_MsgIntoShowTimeMax - LeaveFrames);
        m_antBouns.Close();
        // Waiting until the message has gone keeps the bonus from going on beneath it.
        yield return m_antBouns.UntilGone();
    }

    /// <summary>
    /// The home world returns while the message is up. The icons are brought back in full, one more
    /// second passes, and then the message leaves.
    /// </summary>
    protected override IEnumerator LeaveBonus(long win, TickClock clock, IEnumerator iconsBack)
    {
        m_antGameOver.Open(win);
        Kit.Worlds.Show("");
        yield return iconsBack;
        yield return Wait.Seconds(1);
        m_antGameOver.Close();
        yield return m_antGameOver.UntilGone();
    }

    /// <summary>
    /// Chalk puffs and slime flashes share these settings and differ in their picture alone.
    /// </summary>
    private Particles AddCloud(string sprite)
    {
        var cloud = Kit.AddBurst(Kit.Front, sprite);
        (cloud.Speed, cloud.Gravity, cloud.Life, cloud.Size, cloud.Spin) = (
            (40, 140),
            -80,
            0.52f,
            (0.7f, 1),
            (-60, 60)
        );
        // The cloud swells from half to full size in the first quarter of its life, 0.13 of 0.52
        // seconds, and then slowly on to 1.25.
        cloud.SizeOverLife = new((0, 0.5f), (0.25f, 1, Ease.OutQuad), (1, 1.25f));
        return cloud;
    }
}
