/*
 * Builds a stand for each camp with its figure and its ladder of pools, then keeps the amounts up
 * to date and plays the wins. The constructor adds pools in the order of Pools.IndexOf, so a
 * pool's index finds its number and its clip player in the parallel lists. updatePool writes all
 * totals at once; doJackpotAni is a coroutine that lights the won pools, waits, and resets their
 * amounts.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Games.CampRoulette;

/// <summary>The ten pools, a ladder for each camp beside the board. The camp's figure stands large above it.</summary>
public sealed class JackpotAwardPool
{
    private const int g_iMarkUpDuration = 60;
    private const float StandX = 520;
    private const float AmountX = 16;

    /// <summary>
    /// Frames divided by the frame rate, so that the clip lasts as long as the wait in
    /// doJackpotAni. The names given to On must match the nodes that AddPool makes.
    /// </summary>
    private static readonly Clip Celebration = new Clip()
        .Lasting(g_iMarkUpDuration / (float)Time.Rate)
        .Scale((0, 1), (0.15f, 1.3f, Ease.OutBack), (0.4f, 1.12f), (0.6f, 1.3f), (0.8f, 1.12f), (0.95f, 1))
        .On("rays")
        .Shown(0, 0.95f)
        .Angle((0, 0), (1, 120, Ease.Linear))
        .On("Flash")
        .Shown(0, 0.95f)
        .Alpha((0, 0), (0.15f, 1), (0.4f, 0.2f), (0.6f, 1), (0.95f, 0));

    private readonly CampRouletteGame game;
    private readonly List<AbstractSpriteNumber> m_arrAward = [];
    private readonly List<ClipPlayer> m_arrFrameAni = [];
    private readonly List<Character> figures = [];
    /// <summary>
    /// Shared by successive wins; two celebrations running at once would advance the same counter
    /// and both end early.
    /// </summary>
    private readonly FlowTick tick = new();

    public JackpotAwardPool(SlotScene kit, CampRouletteGame game, Node layer)
    {
        this.game = game;
        var ladder = game.Ladder;
        foreach (var camp in Enum.GetValues<EBonusCamp>())
        {
            var stand = layer.AddNode($"Pools{camp}", camp == EBonusCamp.SUN ? -StandX : StandX);
            stand.AddSprite($"stand_{game[camp].Name}", 0, -44, atlas: kit.Bundle);
            figures.Add(Character.Create(stand, kit.Bundle, game[camp].Name, ladder.FigureSize, 0, ladder.FigureY));
            // Must come after the stand's picture and figure and before its pools: it hides the
            // children present at that moment, and pools added later stay visible.
            if (Game251.Game251Main.IsInTournamentGame)
                MakeRoomForRanking(kit, stand, camp);
            // The rows must run from five symbols up to nine, as the position in the list is the
            // pool's index.
            foreach (var row in ladder.Rows)
                AddPool(kit, stand.AddNode($"Pool{m_arrAward.Count}", 0, row.Y), row);
        }
    }

    public void updatePool(long[] totals)
    {
        foreach (var (award, total) in m_arrAward.Zip(totals))
            award.SetNumber(game.MoneyText(total));
    }

    /// <summary>The pools that are won light up, and then show what they start from. No time passes if none is.</summary>
    public IEnumerator doJackpotAni(JackpotData jackpot, int totalBet)
    {
        var won = jackpot.WonPools;
        if (won.Length == 0)
            yield break;
        foreach (var pool in won)
        {
            m_arrFrameAni[pool].Play(Celebration);
            // Five pools belong to each camp: pool 7 gives 7 / 5 = 1, the moon's figure.
            figures[pool / Pools.MOON_JP_START_INDEX].Play(Acts.CheerName);
        }
        yield return tick.Until(g_iMarkUpDuration);
        // Only the starting amount is left once the extra is paid: pool 2 at a bet of 100 shows 50
        // x 100 = 5000.
        foreach (var pool in won)
            m_arrAward[pool].SetNumber(game.MoneyText(Pools.InitAward(pool, totalBet)));
    }

    /// <summary>The tournament's ranking takes the left side: both camps' pools share the right, each under its face.</summary>
    private void MakeRoomForRanking(SlotScene kit, Node stand, EBonusCamp camp)
    {
        foreach (var ornament in stand.Children)
            ornament.Active = false;
        stand.LocalPosition = new(StandX, camp == EBonusCamp.SUN ? 240 : 6, 0);
        var face = game.Ladder.Face;
        stand.AddSprite($"celestial_{game[camp].Name}", face.X, face.Y, 56, 56, kit.Bundle);
    }

    private void AddPool(SlotScene kit, Node pool, PoolRow row)
    {
        pool.AddLight("rays", 0, 0, 420).Node.Active = false;
        // The count before the number is added is this pool's own index, which also picks its
        // picture.
        pool.AddSprite($"pool_{m_arrAward.Count}", atlas: kit.Bundle);
        m_arrAward.Add(
            kit.AddNumber(
                pool.AddNode("Amount", AmountX).Add<NumberFit>(fit => fit.Width = row.AmountWidth).Node,
                0,
                1,
                row.AmountHeight
            )
        );
        var flash = pool.AddLight("glow", 0, 0, 0);
        flash.SetSize(380, 90);
        (flash.Node.Name, flash.Node.Active) = ("Flash", false);
        m_arrFrameAni.Add(pool.Add<ClipPlayer>());
    }
}
