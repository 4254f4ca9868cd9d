using System.Collections;
using Engine;
using Public;
using Utility;
using static BannerData;

namespace Lobby.Banner;

/// <summary>Shows the banners of an occasion one after the other, and fetches their pictures meanwhile.</summary>
public sealed class BannerPanel : Component
{
    private List<BannerData> m_listCanShowBanner = [];
    private BannerModel? m_currentBannerModel;
    private EOpportunity m_eCurrentOpportunity;
    private int m_iCurrentIndexOfCanShowBanner;

    /// <summary>The banners after the login are over, and none has led the player elsewhere.</summary>
    public Signal onCloseAllBannerCallback { get; } = new();

    // set by the panel's scene

    public PurchaseService m_PurchaseService { get; set; } = null!;

    public Node m_goLoading { get; set; } = null!;

    public Label m_lblLoadingProgress { get; set; } = null!;

    public Node m_goCloseButton { get; set; } = null!;

    /// <summary>The layouts, by their number in the table of banners.</summary>
    public BannerModel[] m_arrBannerModel { get; set; } = [];

    /// <summary>The occasions that show only the first banner that fits.</summary>
    public EOpportunity[] m_OnlyShowFistBanner { get; set; } = [];

    /// <summary>None while the panel is closed or waits for the server.</summary>
    public BannerData? Shown => m_listCanShowBanner.ElementAtOrDefault(m_iCurrentIndexOfCanShowBanner);

    public bool HasNextBanner => m_iCurrentIndexOfCanShowBanner + 1 < m_listCanShowBanner.Count;

    public void Open(EOpportunity occasion)
    {
        if (Node.Active)
            Hide();
        m_eCurrentOpportunity = occasion;
        Node.Active = true;
        if (ZibUtility.BannerDataList.Count == 0)
        {
            Log.Warn("沒有Banner資料");
            ClosePanel();
            return;
        }
        Run(ShowBanners());
    }

    /// <summary>Does nothing when the way into a game has closed the panel already.</summary>
    public void CloseBanner()
    {
        if (!Node.Active)
            return;
        if (m_currentBannerModel?.bannerItem is { Node.Active: true, NeedShowNextBanner: true } && HasNextBanner)
            ShowNextBanner();
        else
            ClosePanel();
    }

    public void ShowNextBanner() => Show(m_iCurrentIndexOfCanShowBanner + 1);

    private IEnumerator ShowBanners()
    {
        ShowProgress(0);
        m_goLoading.Active = m_goCloseButton.Active = true;
        while (!m_PurchaseService.IsPastBuyKnown)
            yield return null;
        var banners = m_listCanShowBanner = ChooseBanners();
        if (banners.Count == 0)
        {
            CloseBanner();
            yield break;
        }
        Show(0);
        Download(banners, 0);
    }

    private List<BannerData> ChooseBanners()
    {
        var conditions = new BannerConditionToShow(m_PurchaseService);
        var onlyFirst = m_OnlyShowFistBanner.Contains(m_eCurrentOpportunity);
        var banners = ZibUtility.BannerDataList.Where(Fits).Take(onlyFirst ? 1 : int.MaxValue).ToList();
        var activity = (int?)XMain.instance?.lobby?.g_activityFramework?.GetNowAcitvity() ?? 0;
        if (
            activity > 0
            && !(onlyFirst && banners.Count > 0)
            && ZibUtility.ActivityBannerDataList.Where(Fits).ElementAtOrDefault(activity) is { } ofEvent
        )
        {
            Log.Info("Banner Activity " + ofEvent.sDownloadImageName);
            banners.Add(ofEvent);
        }
        return banners;

        bool Fits(BannerData banner) =>
            conditions.IsTheBannerCanShow(banner, m_eCurrentOpportunity, m_arrBannerModel.Length);
    }

    /// <summary>One picture after the other, for as long as these banners are the ones on show.</summary>
    private void Download(List<BannerData> banners, int index)
    {
        if (banners != m_listCanShowBanner || index == banners.Count)
            return;
        var banner = banners[index];
        Log.Info("Dwonload BannerData " + banner.sDownloadImageName);
        AssetMgr.Instance.LoadFile(
            new TextureParameter(Arrived, banner.sDownloadImageName, PathMgr.EUseType.BANNER)
            {
                ShowProgressCallBack = ShowProgress,
                ErrorCallBack = Failed,
            }
        );

        void Arrived(Texture image, int _)
        {
            if (!Alive || banners != m_listCanShowBanner)
            {
                image.Dispose();
                return;
            }
            banner.ttImage = image;
            if (banner == Shown)
                Display(banner);
            // each in a frame of its own: those that lie on this device would all be decoded in this one
            Later(0, () => Download(banners, index + 1));
        }

        void Failed(ErrorInformation error)
        {
            Log.Warn($"{banner.sDownloadImageName}下載失敗：{error.sErrorMsg}");
            if (!Alive || banners != m_listCanShowBanner)
                return;
            if (banner != Shown)
                banners.RemoveAt(index--);
            else if (HasNextBanner)
                ShowNextBanner();
            else
                ClosePanel();
            Download(banners, index + 1);
        }
    }

    private void ShowProgress(float share) => m_lblLoadingProgress.Text = $"{share * 100:0}%";

    private void Show(int index)
    {
        HideModel();
        m_iCurrentIndexOfCanShowBanner = index;
        var banner = m_listCanShowBanner[index];
        m_currentBannerModel = m_arrBannerModel[banner.iModelID];
        m_currentBannerModel.bannerItem.SetData(banner, CloseBanner);
        Display(banner);
    }

    private void Display(BannerData banner)
    {
        m_goLoading.Active = banner.ttImage == null;
        m_goCloseButton.Active = banner.ttImage == null || m_currentBannerModel!.bUsePanelCloseButton;
        if (banner.ttImage is { } image)
            m_currentBannerModel!.bannerItem.Show(image);
    }

    private void ClosePanel()
    {
        var leadsElsewhere = m_currentBannerModel?.bannerItem.NeedHintSomethingAfterAction == false;
        Hide();
        if (m_eCurrentOpportunity != EOpportunity.AfterLogin || XMain.instance?.lobby is not { } lobby)
            return;
        if (leadsElsewhere)
        {
            lobby.EndGreetings();
            return;
        }
        lobby.g_TopBar?.ShowFBBindingTipsIfNeed();
        onCloseAllBannerCallback.Call();
    }

    public void Hide()
    {
        HideModel();
        Node.Active = false;
    }

    /// <summary>The pictures are large, and lie on the disk for the next time.</summary>
    protected override void OnDisabled()
    {
        foreach (var banner in m_listCanShowBanner)
        {
            banner.ttImage?.Dispose();
            banner.ttImage = null;
        }
        m_listCanShowBanner = [];
    }

    private void HideModel()
    {
        if (m_currentBannerModel != null)
            m_currentBannerModel.bannerItem.Node.Active = false;
        m_currentBannerModel = null;
        // the next banner opens it again, so that a double click closes one only
        m_goCloseButton.Active = false;
    }

    /// <param name="bUsePanelCloseButton">False for a layout that has a close button of its own.</param>
    public sealed record BannerModel(BannerMessageMgr bannerItem, bool bUsePanelCloseButton);
}
