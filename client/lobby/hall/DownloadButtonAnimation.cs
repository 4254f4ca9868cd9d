/*
 * Keeps one picture number for all registered logos, so that their buttons change in step.
 * GameLogoGroup calls Register whenever it refreshes a logo, which enlists or removes it according
 * to its state, and Play on each update with the time passed.
 */
namespace Lobby;

/// <summary>Moves the download buttons of all logos together: eight pictures in as many frames, then a rest.</summary>
internal sealed class DownloadButtonAnimation
{
    private const string st_DownloadState_NeedDownload = "btn_download_";
    private const string st_DownloadState_NeedRefresh = "btn_renew_";
    private const int FirstPicture = 1;
    private const int LastPicture = 8;
    private const float Rest = 2;

    private readonly List<StanderdGameLogoItem> items = [];
    private int picture = FirstPicture;
    private float rested;
    private bool isResting;

    /// <summary>A logo without such a button leaves.</summary>
    public void Register(GameLogoData.State state, StanderdGameLogoItem item)
    {
        if (state is not (GameLogoData.State.NeedDownload or GameLogoData.State.NeedRefresh))
        {
            Unregister(item);
            return;
        }
        if (!items.Contains(item))
            items.Add(item);
        var prefix =
            state == GameLogoData.State.NeedDownload ? st_DownloadState_NeedDownload : st_DownloadState_NeedRefresh;
        // Takes the shared picture rather than the first, so that a newcomer joins the round where
        // it stands.
        item.SetDownloadStateSpriteName(prefix, picture);
    }

    public void Unregister(StanderdGameLogoItem item) => items.Remove(item);

    public void Play(float seconds)
    {
        if (items.Count == 0)
            return;
        if (isResting)
        {
            rested += seconds;
            isResting = rested < Rest;
            return;
        }
        foreach (var item in items)
            item.ChangeDownloadStateAnimationSprite(picture);
        // After picture 8 the number goes back to 1 and the rest begins. The buttons keep showing
        // 8 until rested reaches 2 seconds; the call after that draws picture 1.
        picture = picture == LastPicture ? FirstPicture : picture + 1;
        (isResting, rested) = (picture == FirstPicture, 0);
    }
}
