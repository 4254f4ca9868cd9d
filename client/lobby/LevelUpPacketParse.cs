using Utility;

/// <summary>A new level, its award, and what it opens.</summary>
public sealed class LevelUpPacketParse
{
    private const int LevelText = 25231;
    private const int AwardText = 25232;

    private (int Level, int Award, long GiftKey)? pending;

    /// <summary>Shows in the running game that its highest bet has risen.</summary>
    public Action? MaxBetAnimation { get; private set; }

    public Action? MaxBetChanged { get; private set; }

    private static Lobby.Lobby? Owner => XMain.instance?.lobby;

    public void setMaxBetAnimationCallBack(Action callback) => MaxBetAnimation = callback;

    public void setMaxBetChangedCallBack(Action callback) => MaxBetChanged = callback;

    public void UnregisterMaxBetCallback() => (MaxBetAnimation, MaxBetChanged) = (null, null);

    /// <summary>In a game the news waits for the end of the round.</summary>
    public void RecvLevelUpData(int level, int award, long giftKey)
    {
        pending = (level, award, giftKey);
        if (XMain.instance?.IsInGame != true)
            Greet();
    }

    /// <summary>A step between two spins.</summary>
    public void doLevelUp()
    {
        Greet();
        Owner?.g_beforeAutoBetEventMgr.OnEventEnd();
    }

    public void CloseLevelUp() => pending = null;

    private void Greet()
    {
        if (pending is not { } news)
            return;
        pending = null;
        Owner?.basicInfo?.ContinueExpBarAnimation();
        if (news.Award > 0)
            Owner?.CoinInjectionMgr?.play(Lobby.CoinInjectionMgr.ECoinInjection.LevelUp);
        Owner?.g_NotifyPanel?.SetNeedShow(
            ZibUtility.GetSystemMsg(
                news.Award > 0 ? AwardText : LevelText,
                news.Level,
                ZibUtility.GetNumberWithComma(news.Award)
            ),
            Engine.Atlas.Find("ui"),
            "icon_star"
        );
        MaxBetChanged?.Invoke();
    }
}
