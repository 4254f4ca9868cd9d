using Engine;

namespace Public;

/// <summary>
/// The photos that were fetched since the program started, for all widgets together: a player's is fetched once, however
/// many show it. The own one stays; of the others the oldest gives way.
/// </summary>
internal static class PlayerPhotos
{
    private const int MAX_FB_PHOTO_COUNT = 50;

    private static readonly Dictionary<(string SocialID, int Width, int Height), Texture> own = [];
    private static readonly OrderedDictionary<(string SocialID, int Width, int Height), Texture> others = [];
    private static readonly Dictionary<string, Signal<(string SocialID, Texture Photo)>> downloads = [];

    /// <summary>The photo, or none and a call when it has arrived. One that can't be fetched is tried again the next time.</summary>
    public static Texture? Get(string socialID, int width, int height, Action<(string, Texture)> onArrival)
    {
        var key = (socialID, width, height);
        if (own.TryGetValue(key, out var photo) || others.TryGetValue(key, out photo))
            return photo;
        if (downloads.TryGetValue(socialID, out var waiting))
        {
            waiting.Add(onArrival);
            return null;
        }
        downloads[socialID] = waiting = new();
        waiting.Add(onArrival);
        JuxFBPhotoMgr.RegisterDownloadFBPhoto(
            socialID,
            width,
            height,
            arrived =>
            {
                downloads.Remove(socialID);
                Keep(key, arrived);
                waiting.Call((socialID, arrived));
            },
            () => downloads.Remove(socialID)
        );
        return null;
    }

    private static void Keep((string SocialID, int, int) key, Texture photo)
    {
        if (key.SocialID == Lobby.BasicInfo.FBID)
        {
            own[key] = photo;
            return;
        }
        others[key] = photo;
        if (others.Count <= MAX_FB_PHOTO_COUNT)
            return;
        Log.Warn($"儲存的FB大頭貼數量超過{MAX_FB_PHOTO_COUNT}個");
        others.RemoveAt(0);
    }
}
