/*
 * Presents one banner in a layout that is used again for later ones. SetData hands the banner to
 * the buttons and must come before Show, which BannerPanel calls once the picture is there and
 * which relies on the stored banner for the countdown and the animation.
 */
using Engine;

namespace Lobby.Banner;

/// <summary>One layout of banners: the picture, a countdown, and the places of the buttons.</summary>
public sealed class BannerMessageMgr : Component
{
    public const string m_sParameterNameOfAimatorBool = "HasButtonBreath";

    private BannerData bannerData = new();

    /// <summary>False once a button has led the player to another window.</summary>
    public bool NeedHintSomethingAfterAction { get; set; } = true;

    /// <summary>False once a button was pressed.</summary>
    public bool NeedShowNextBanner { get; set; } = true;

    // set by the panel's scene

    public Picture m_ttCurrentBanner { get; set; } = null!;

    public CountDownTimeShower m_CountDownTimeShower { get; set; } = null!;

    public BannerItem[] bannerItems { get; set; } = [];

    public Animator m_Animator { get; set; } = null!;

    public int m_iMaxWidth { get; set; } = 1280;

    public int m_iMaxHeight { get; set; } = 720;

    public void SetData(BannerData banner, Action close)
    {
        bannerData = banner;
        // The last banner's click may have cleared these.
        NeedHintSomethingAfterAction = NeedShowNextBanner = true;
        // Place and model come before SetData, which uses GroupIndex to pick the product.
        foreach (var (place, item) in bannerItems.Index())
        {
            (item.GroupIndex, item.Model) = (place, this);
            item.SetData(banner, close);
        }
    }

    public void Show(Texture image)
    {
        m_ttCurrentBanner.Texture = image;
        // Fits the picture inside the limits and keeps its shape. With 1280 by 720, a picture of
        // 2000 by 1000 is relatively wider and becomes 1280 by 640; one of 1000 by 1000 becomes
        // 720 by 720.
        if ((float)image.Width / image.Height >= (float)m_iMaxWidth / m_iMaxHeight)
            m_ttCurrentBanner.SetSize(m_iMaxWidth, m_iMaxWidth * image.Height / image.Width);
        else
            m_ttCurrentBanner.SetSize(m_iMaxHeight * image.Width / image.Height, m_iMaxHeight);
        Node.Active = true;
        m_CountDownTimeShower.Node.Active = bannerData.bIfShowCountDownTime;
        // The first button's time stands for the whole banner, so a layout with a countdown needs
        // at least one item.
        if (bannerData.bIfShowCountDownTime)
            m_CountDownTimeShower.StartShowCountDownTime(bannerItems[0].TimeLeft);
        m_Animator.SetBool(m_sParameterNameOfAimatorBool, bannerData.bIfUseAnimatedButton);
    }
}
