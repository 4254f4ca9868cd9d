using System.Globalization;

namespace Public;

/// <summary>Fetches photos from the social network.</summary>
public static class JuxFBPhotoMgr
{
    /// <summary>The address of a photo: player, width and height. None takes those of our own server.</summary>
    public static string? st_PhotoURL { get; set; }

    public static void RegisterDownloadFBPhoto(
        string socialID,
        int width,
        int height,
        Action<Engine.Texture> onFinish,
        Action onFail
    )
    {
        // a file without a name is not stored
        AssetMgr.Instance.LoadFile(
            new TextureParameter((photo, _) => onFinish(photo), "", PathMgr.EUseType.PHOTO)
            {
                Url = string.Format(
                    CultureInfo.InvariantCulture,
                    st_PhotoURL ?? PathMgr.ServerAddress + "/photos/{0}/picture?width={1}&height={2}",
                    Uri.EscapeDataString(socialID),
                    width,
                    height
                ),
                ErrorCallBack = _ => onFail(),
            }
        );
    }
}
