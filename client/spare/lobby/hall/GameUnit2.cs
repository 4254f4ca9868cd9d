using Engine;

namespace Lobby;

/// <summary>The older logo of one game, which stands by itself and looks at its game only once.</summary>
public sealed class GameUnit2 : Component
{
    // set by the scene

    public int m_iId { get; set; }

    public bool IsCanPlay { get; set; } = true;

    /// <summary>What the lock shows; 0 shows no number.</summary>
    public int iLevelNumber { get; set; }

    public Sprite gameLogo { get; set; } = null!;

    public Node gameClose { get; set; } = null!;

    public Node tsRestrict { get; set; } = null!;

    public Label lblLevelNum { get; set; } = null!;

    protected override void OnStart()
    {
        Touch.On(Node).Click.Add(_ => OnClick());
        gameClose.Active = GameSelectHandler.isGameClose(m_iId);
        tsRestrict.Active = m_iId != 0 && !gameClose.Active && !IsCanPlay;
        (lblLevelNum.Text, lblLevelNum.Node.Active) = ($"{iLevelNumber}", iLevelNumber != 0);
        if (gameClose.Active || (tsRestrict.Active && iLevelNumber != 0))
            gameLogo.Color = Color.Gray;
    }

    private void OnClick()
    {
        if (m_iId == 0)
            return;
        XMain.instance?.lobby?.g_TopBar?.CloseMoreDownList();
        // the hall itself tells why a closed game can't be entered
        if ((gameClose.Active || IsCanPlay) && !GameSelectHandler.scrolling)
            GameSelectHandler.changeToGameHall(m_iId, askBeforeDownload: true);
    }
}
