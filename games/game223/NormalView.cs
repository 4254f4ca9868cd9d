/*
 * Puts a lightning strike before the shared count of a line win. The strike is waited for, so
 * counting begins only after the last bolt has gone.
 */
using System.Collections;
using Engine;
using Games.CoinBonus;
using Public;

namespace Game223;

/// <summary>Before a win is counted, lightning strikes the columns of wilds that help to win it.</summary>
public sealed class NormalView : Games.CoinBonus.NormalView
{
    protected override void Prepare()
    {
        base.Prepare();
        Panel.g_loopIconAndLineEffect.showSingleSecond = 1.5f;
        if (GameControlPanel.OfflineMode)
            Time.Rate = 30;
    }

    protected override IEnumerator Counting()
    {
        // Without a line win the base count is left out too, not just the lightning.
        if (Round.g_lLineScore < 1)
            yield break;
        // The casts rely on Scene adding this game's own types.
        var (icons, sounds) = ((IconAnimation)m_iconAnimation, (SoundMgr)m_soundMgr);
        yield return icons.PlayLighting(Round.g_bArrLineAniData, sounds.PlayLightingSound);
        yield return base.Counting();
    }

    protected override void Enter(EViewState state)
    {
        Log.Info($"{currentState} change to {state}");
        base.Enter(state);
    }
}
