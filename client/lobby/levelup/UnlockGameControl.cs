using Engine;
using Utility;

namespace LevelUp;

/// <summary>Offers the game that the new level has opened.</summary>
public sealed class UnlockGameControl : LevelUpPanel
{
    private int m_iGameID;

    public Sprite m_uisGameLogo { get; set; } = null!;

    public void SetUnlockGame(int game)
    {
        m_iGameID = game;
        AtlasRegisterManager.RegisterGameLogoAtlas(game, false, m_uisGameLogo);
    }

    public void OnClickPlayItNow() => Control.PlayItNow(m_iGameID);

    public void OnClickLater() => Control.DoCloseLevelUp();

    /// <summary>There is never more than one wait: a second would end the next step of the game.</summary>
    public override void UpdateAutoCloseState()
    {
        CancelLater();
        if (ClosesByItself)
            Later(autoCloseSecond, OnClickLater);
    }

    protected override void OnDisabled() => CancelLater();
}
