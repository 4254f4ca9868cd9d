using Engine;
using LevelUp;
using Lobby;
using Public;
using Utility;

/// <summary>The window of a new level: first what it brings, then the game that it opens.</summary>
public sealed class LevelUpControl : Component
{
    /// <summary>The panel of the game has not shown its new highest bet yet.</summary>
    private bool m_bMaxBetChanged;

    // set by the window's scene

    public Lobby.Lobby Owner { get; set; } = null!;

    public LevelMessage m_levelMessage { get; set; } = null!;

    public UnlockGameControl m_unlockGameControl { get; set; } = null!;

    public void ShowLevelUP(NewLevel news)
    {
        var maxBet = LevelUpPacketParse.MaxBetAt(news.Level);
        // tables have limits of their own
        var isRaised = maxBet > news.MaxBetBefore && !OtherGames.Tables.Contains(XMain.instance?.GameID ?? 0);
        if (isRaised)
        {
            m_bMaxBetChanged = true;
            Owner.g_LevelUpPacketParse.MaxBetChanged?.Invoke();
        }
        var game = GameUnlockedBy(news.Level);
        m_levelMessage.SetMessage(
            news,
            isRaised ? maxBet : null,
            game is { } id ? () => ShowUnlockGame(id) : DoCloseLevelUp
        );
        (m_levelMessage.Node.Active, m_unlockGameControl.Node.Active, Node.Active) = (true, false, true);
        ClickSound.Play("level_up");
    }

    /// <summary>Closes it and lets the game go on.</summary>
    public void DoCloseLevelUp()
    {
        if (!Node.Active)
            return;
        if (m_bMaxBetChanged && Owner.g_LevelUpPacketParse.MaxBetAnimation is { } animate)
        {
            m_bMaxBetChanged = false;
            animate();
        }
        CloseLevelUP();
        Owner.g_beforeAutoBetEventMgr.OnEventEnd();
    }

    public void CloseLevelUP() => Node.Active = false;

    /// <summary>The back key is worth the only button, and of two the one that declines.</summary>
    public void OnBack()
    {
        if (m_levelMessage.Node.Active)
            m_levelMessage.DoOkEvent();
        else
            m_unlockGameControl.OnClickLater();
    }

    public void PlayItNow(int game)
    {
        Owner.g_rateUsControl.UnRegisteredNeedOpen();
        CloseLevelUP();
        Owner.LeaveForGame(game);
    }

    public void UpdateAutoCloseState() => Node.GetBelow<LevelUpPanel>().FirstOrDefault()?.UpdateAutoCloseState();

    /// <summary>Of several games with this level the last that can be entered.</summary>
    private static int? GameUnlockedBy(int level) =>
        ZibUtility
            .GameStreetMgr?.GetLevelUpData()
            .Where(row => row.g_sLevel == $"{level}")
            .Select(row => int.TryParse(row.g_sGameNumber, out var game) ? game : (int?)null)
            .LastOrDefault(game => game is { } id && GameSelectHandler.CanGoToGameHall(id));

    private void ShowUnlockGame(int game)
    {
        // the coins may still have been flying when the scene went
        if (!Node.Active)
            return;
        m_unlockGameControl.SetUnlockGame(game);
        (m_levelMessage.Node.Active, m_unlockGameControl.Node.Active) = (false, true);
        ClickSound.Play("unlock");
    }
}
