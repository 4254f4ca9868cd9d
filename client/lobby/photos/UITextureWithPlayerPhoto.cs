using Engine;

namespace Public;

/// <summary>A player's picture: one of the built-in ones, or the photo that the player has on the social network.</summary>
public sealed class UITextureWithPlayerPhoto : Component
{
    /// <summary>Lies over the built-in picture, which shows while the photo is on its way.</summary>
    private Picture? photo;

    /// <summary>Whose photo belongs here; nobody's while a built-in picture is shown.</summary>
    private string wantedID = "";

    /// <summary>For players who have chosen none.</summary>
    public byte DEFAULT_IMAGE { get; set; } = 21;

    public Sprite m_ttPhoto { get; set; } = null!;

    /// <summary>The size of photos to ask for.</summary>
    public int m_iDownloadWidth { get; set; } = 100;

    public int m_iDownloadHeight { get; set; } = 100;

    /// <param name="socialID">Empty for a guest.</param>
    /// <param name="imageIndex">The built-in picture; 0 for the social network's photo.</param>
    public void SetPhotoForPlayer(string socialID, byte imageIndex)
    {
        m_ttPhoto.SpriteName = $"avatar_{(imageIndex == 0 ? DEFAULT_IMAGE : imageIndex):00}";
        wantedID = imageIndex == 0 ? socialID : "";
        Show(
            wantedID == "" ? null : PlayerPhotos.Get(wantedID, m_iDownloadWidth, m_iDownloadHeight, OnPhotoDownloaded)
        );
    }

    /// <summary>By now the widget may show somebody else.</summary>
    private void OnPhotoDownloaded((string SocialID, Texture Photo) arrived)
    {
        if (arrived.SocialID == wantedID)
            Show(arrived.Photo);
    }

    private void Show(Texture? texture)
    {
        if (photo == null && texture == null)
            return;
        photo ??= m_ttPhoto.Node.AddNode("Photo").Add<Picture>();
        photo.SetSize(m_ttPhoto.Width, m_ttPhoto.Height);
        photo.Texture = texture;
        photo.Node.Active = texture != null;
    }
}
