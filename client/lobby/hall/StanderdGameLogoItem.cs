using System.Globalization;
using Engine;
using Utility;

namespace Lobby;

/// <summary>The logo of a game, with everything that tells whether it can be played.</summary>
public sealed class StanderdGameLogoItem : GameLogoItem
{
    private const int DownloadText = 25028;

    /// <summary>The light grows over the first part of the way, and shrinks over the last.</summary>
    private const float GrownAt = 0.05f;
    private const float ShrinksFrom = 0.95f;

    private string m_stDownloadStateSpriteName = "";
    private Node? m_goRank;
    private int shownPercent = -1;

    // set by the template

    /// <summary>The button that tells of a download or a renewal.</summary>
    public Sprite m_spDownloadState { get; set; } = null!;

    public Slider m_sdDownloadProgress { get; set; } = null!;

    public Label m_goDownloadLabel { get; set; } = null!;

    /// <summary>Runs along with the end of the bar.</summary>
    public Sprite m_spLight { get; set; } = null!;

    public Node m_goNew { get; set; } = null!;

    public Node m_goPop { get; set; } = null!;

    public Node m_goComingSoon { get; set; } = null!;

    public Node m_goRestrict { get; set; } = null!;

    /// <summary>An event sends players here.</summary>
    public Node m_goActivity { get; set; } = null!;

    public Label m_lbTime { get; set; } = null!;

    public Label m_lbRestrictLevel { get; set; } = null!;

    public (int Width, int Height) SmallestLight { get; set; } = (10, 25);

    public (int Width, int Height) LargestLight { get; set; } = (26, 64);

    public override void Init(DOnClickLogo onClick)
    {
        base.Init(onClick);
        m_goDownloadLabel.Text = ZibUtility.GetSystemMsg(DownloadText);
        SetLightSize(0);
    }

    public override void SetData(GameLogoData data)
    {
        base.SetData(data);
        SetStateAndTitle(data.g_eState, data.tag);
        m_lbRestrictLevel.Text = data.g_iRestrictLevel.ToString(CultureInfo.InvariantCulture);
        m_lbTime.Text = data.g_stOpenTime;
    }

    /// <summary>The featured logo is always large, and wears the rank mark in place of its tags.</summary>
    public void SetFeaturedGameTitle(int game)
    {
        AtlasRegisterManager.RegisterGameLogoAtlas(game, isBigLogo: true, m_spLogo);
        m_goRank ??= Node.AddSprite("icon_trophy1", m_goNew.LocalPosition.X, m_goNew.LocalPosition.Y, 76, 76).Node;
        (m_goNew.Active, m_goPop.Active, m_goRank.Active) = (false, false, !m_goClose.Active);
    }

    public void SetActivityState(bool active) => m_goActivity.Active = active;

    /// <summary>The button's pictures are numbered.</summary>
    public void SetDownloadStateSpriteName(string prefix, int number)
    {
        m_stDownloadStateSpriteName = prefix;
        ChangeDownloadStateAnimationSprite(number);
    }

    public void ChangeDownloadStateAnimationSprite(int number) =>
        m_spDownloadState.SpriteName = m_stDownloadStateSpriteName + number;

    public void SetDownloadProgress(float progress)
    {
        SetLightSize(progress);
        m_sdDownloadProgress.Value = progress;
        var track = m_sdDownloadProgress.Foreground!;
        m_spLight.Node.LocalPosition = new((progress - 0.5f) * track.Width, 0, 0);
        var percent = (int)MathF.Round(progress * 100);
        if (percent == shownPercent)
            return;
        shownPercent = percent;
        m_goDownloadLabel.Text = $"{percent}%";
    }

    /// <summary>The player doesn't want to wait any longer.</summary>
    public void CancelDownload()
    {
        if (GameSelectHandler.GetGameLogoDataWithIndex(m_iDataIndex) is { } data)
            GameSelectHandler.CancelDownload(data.gameID);
    }

    private void SetStateAndTitle(GameLogoData.State state, GameLogoData.Tag tag)
    {
        var isOpen = state is not (GameLogoData.State.Close or GameLogoData.State.YetOpen);
        m_spLogo.Color = isOpen && state != GameLogoData.State.Restrict ? openColor : closeColor;
        m_goClose.Active = state == GameLogoData.State.Close;
        m_goNew.Active = isOpen && tag == GameLogoData.Tag.New;
        m_goPop.Active = isOpen && tag == GameLogoData.Tag.Pop;
        m_goComingSoon.Active = state == GameLogoData.State.YetOpen;
        m_goRestrict.Active = state == GameLogoData.State.Restrict;
        m_spDownloadState.Node.Active = state is GameLogoData.State.NeedDownload or GameLogoData.State.NeedRefresh;
        m_sdDownloadProgress.Node.Active = state is GameLogoData.State.Wait or GameLogoData.State.Download;
        if (state != GameLogoData.State.Wait)
            return;
        SetDownloadProgress(0);
        m_goDownloadLabel.Text = ZibUtility.GetSystemMsg(DownloadText);
    }

    private void SetLightSize(float progress)
    {
        var grown = Math.Min(1, Math.Min(progress / GrownAt, (1 - progress) / (1 - ShrinksFrom)));
        m_spLight.SetSize(
            Between(SmallestLight.Width, LargestLight.Width),
            Between(SmallestLight.Height, LargestLight.Height)
        );

        // cut down to whole sizes, but not for an error in the last digit
        int Between(int smallest, int largest) => (int)(smallest + grown * (largest - smallest) + 0.01f);
    }
}
