using Engine;

namespace Lobby;

/// <summary>Lets coins fly from where they were earned to the player's money.</summary>
public sealed class CoinInjectionMgr : Component
{
    /// <summary>Where the coins come from.</summary>
    public enum ECoinInjection
    {
        Gift,
        LevelUp,
        Lobby,
        Login,
        Notice,
        SnakeButton_L,
        SnakeButton_R,
        LevelUp_Tournament,
        MothersDay_Collect,
        MothersDay_Left,
        MothersDay_Middle,
        MothersDay_Right,
    }

    public AnimationCallBack m_animationCallBack { get; set; } = null!;

    /// <summary>One for each place.</summary>
    public Clip[] m_aniArrCoinAnimation { get; set; } = [];

    /// <param name="onTouch">Called when the first coins reach the money.</param>
    public void play(
        ECoinInjection from,
        AnimationCallBack.DOnAnimationFinish? onFinished = null,
        AnimationCallBack.DOnAnimationFinish? onTouch = null
    ) => m_animationCallBack.start(m_aniArrCoinAnimation[(int)from], onFinished, onTouch);
}
