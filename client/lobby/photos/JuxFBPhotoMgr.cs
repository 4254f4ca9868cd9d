using System.Globalization;

namespace Public;

/// <summary>Fetches photos from the social network.</summary>
public static class JuxFBPhotoMgr
{
    /// <summary>The address of a photo: player, width and height. Empty for a network without photos.</summary>
    public static string st_PhotoURL { get; set; } = "";

    public static void RegisterDownloadFBPhoto(
        string socialID,
        int width,
        int height,
        Action<Engine.Texture> onFinish,
        Action onFail
    )
    {
        if (st_PhotoURL == "")
        {
            onFail();
            return;
        }
        // a file without a name is not stored
        AssetMgr.Instance.LoadFile(
            new TextureParameter((photo, _) => onFinish(photo), "", PathMgr.EUseType.PHOTO)
            {
                Url = string.Format(
                    CultureInfo.InvariantCulture,
                    st_PhotoURL,
                    Uri.EscapeDataString(socialID),
                    width,
                    height
                ),
                ErrorCallBack = _ => onFail(),
            }
        );
    }
}
