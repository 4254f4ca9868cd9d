using Utility;

/// <summary>A new level, its award, and what it opens.</summary>
public sealed class LevelUpPacketParse
{
    private const int LevelText = 25231;
    private const int AwardText = 25232;

    /// <summary>Shows in the running game that its highest bet has risen.</summary>
    public Action? MaxBetAnimation { get; private set; }

    public Action? MaxBetChanged { get; private set; }

    private static Lobby.Lobby? Owner => XMain.instance?.lobby;

    public void setMaxBetAnimationCallBack(Action callback) => MaxBetAnimation = callback;

    public void setMaxBetChangedCallBack(Action callback) => MaxBetChanged = callback;

    public void UnregisterMaxBetCallback() => (MaxBetAnimation, MaxBetChanged) = (null, null);

    /// <summary>The servers have such news held until the running game has shown its round.</summary>
    public void RecvLevelUpData(int level, int award, long giftKey)
    {
        Owner?.basicInfo?.ContinueExpBarAnimation();
        if (award > 0)
            Owner?.CoinInjectionMgr?.play(Lobby.CoinInjectionMgr.ECoinInjection.LevelUp);
        Owner?.g_NotifyPanel?.SetNeedShow(
            ZibUtility.GetSystemMsg(award > 0 ? AwardText : LevelText, level, ZibUtility.GetNumberWithComma(award)),
            Engine.Atlas.Find("ui"),
            "icon_star"
        );
        MaxBetChanged?.Invoke();
    }
}
