using Games.PickRows;

namespace Game229;

/// <summary>The free games change the music and not the scenery; the music of the bonus begins with its first notice.</summary>
public sealed class Game229Controller : PickRowsView
{
    /// <summary>A notice sounds as it falls in, and not at once.</summary>
    private const float ShowSoundSeconds = 0.3f;

    private ReelGameController Reels => (ReelGameController)m_ReelGameController;

    protected override void OnShow(EMsgViewShow kind)
    {
        switch (kind)
        {
            case EMsgViewShow.FreeGameStart or EMsgViewShow.FreeGameEnd:
                Reels.g_InFreeGame = kind == EMsgViewShow.FreeGameStart;
                break;
            case EMsgViewShow.BonusGameStart:
                Reels.OnBonusInHide();
                Sounds.PlaySound(EGameSound.BounsIn);
                Later(ShowSoundSeconds, () => Sounds.PlayMusic(EGameBGM.BG));
                break;
            case EMsgViewShow.BonusGameEnd:
                Reels.ResetBonusHide();
                break;
        }
        Later(ShowSoundSeconds, () => Sounds.PlaySound(EGameSound.ShowMessage));
    }

    protected override void Start_FG() => Sounds.PlayMusic(EGameBGM.FG);

    protected override void LeaveFreeGames() => Sounds.PlayMusic(EGameBGM.NG);

    protected override void Start_BG() { }
}
