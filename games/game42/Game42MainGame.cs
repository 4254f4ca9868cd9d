/*
 * Plays one round on the table from the drops of its result. Prepare builds the board, the win
 * display, the pot and the bonus, which share one board and one set of sounds; EnterRoom and Play
 * need them. Play fills the board, then bursts and refills it until a drop has no lines, and hands
 * the last board to the bonus if the result has one.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game42;

/// <summary>Shows a round: sweets fall, burst and fall again, each time for more; and the way into the cauldron.</summary>
public sealed class Game42MainGame : RoundView<GameData>
{
    private const int BeforeBurst = 15;
    private const int BeforeBonus = 7;

    private SoundHolder sounds = null!;
    private CandyPanel m_CandyPanel = null!;
    private WinShow wins = null!;
    private CPoilerAni m_PoilerAni = null!;
    private BonusMain m_Bonus = null!;

    /// <summary>Set by the scene.</summary>
    public SlotScene Kit { get; set; } = null!;

    public void EnterRoom(int[] board)
    {
        m_CandyPanel.reset(board);
        sounds.StartMusic("music", fade: true);
    }

    protected override void Prepare()
    {
        sounds = new(Kit);
        m_CandyPanel = CandyPanel.Create(Kit, sounds, SpeedOf<GameSpeed_G42>(Scene.Game).g_fCandyDownSpeed);
        wins = new(Kit, sounds, m_CandyPanel);
        m_PoilerAni = CPoilerAni.Create(Kit, sounds);
        m_Bonus = new(Kit, sounds, m_CandyPanel, wins, m_PoilerAni);
    }

    protected internal override IEnumerator Play()
    {
        yield return UntilResult();
        var drops = Result.Drops;
        yield return m_CandyPanel.fillAll(drops[0].Candies);
        // The last drop must have no lines: that ends the loop and keeps drops[burst + 1] in
        // range. With three drops, two burst and the third is what comes to rest.
        for (var burst = 0; drops[burst].HasLines; burst++)
        {
            yield return Wait.Frames(BeforeBurst);
            // A copy for the callback, because a for loop has one variable for all its turns. The
            // first burst, level 0, leaves the pot as it is.
            var level = burst;
            yield return wins.Show(
                drops[burst],
                burst + 1,
                WinShow.SoundInTurn("combo", burst),
                () =>
                {
                    if (level > 0)
                        m_PoilerAni.setUpPot(level);
                }
            );
            yield return m_CandyPanel.fillEmpty(drops[burst].Boom, drops[burst + 1].Candies);
        }
        yield return wins.UntilCounted();
        if (Result.PlaysBonus)
        {
            yield return Wait.Frames(BeforeBonus);
            yield return m_Bonus.Play(Result.BonusRounds, drops[^1].Candies);
            // The way into the cauldron has put its own music on.
            sounds.StartMusic("music", fade: true);
            Kit.TellTotal();
        }
        sounds.PlaySound(Panel.ScoreValue > 0 ? "round_won" : "round_lost");
    }

    /// <summary>The board waits for the result, so it stands still.</summary>
    protected internal override IEnumerator StopWithoutResult()
    {
        yield break;
    }

    protected internal override void HandOver() => Panel.RunScoreAfterFlash(alwaysFlash: false, delay: 0);

    protected internal override void OnRoundEnd() => m_PoilerAni.setDownPot();
}
