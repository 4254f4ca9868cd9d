using Games.CoinBonus;

namespace Game223;

/// <summary>Before a win is counted, lightning strikes the columns of wilds that help to win it.</summary>
public sealed class NormalView : Games.CoinBonus.NormalView
{
    private IconAnimation Icons => (IconAnimation)m_iconAnimation;

    protected override void OnCreated()
    {
        Icons.PlayLightingCallback = ((SoundMgr)m_soundMgr).PlayLightingSound;
        Icons.LightingEnding = () => Enter(EViewState.Counting);
        m_gameControl.g_loopIconAndLineEffect.showSingleSecond = 1.5f;
    }

    protected override void OnReelsStopped()
    {
        Enter(EViewState.No_Action);
        if (m_currentRoundData.g_lLineScore < 1)
            OnScoreTextAniEnd();
        else
            Icons.PlayLighting(m_currentRoundData.g_bArrLineAniData);
    }
}
