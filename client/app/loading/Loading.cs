/*
 * Shows the waiting page in one of two modes, a full picture with the message at its foot or a
 * dark mask with a spinner, as LoadingMgr asks. A wait runs through ShowLoading,
 * SetLoadingDisplayMode, then messages and progress, and ends with Close. The label's text is put
 * together in ShowMessage from message, note and dots, so whoever changes one part stores it and
 * calls that method. The game art is loaded separately by InitGameLoading, and the page works
 * without it until then.
 */
using Engine;

namespace Public;

/// <summary>
/// The page that covers the screen while the player waits: a full picture with a progress bar, or a spinner over what
/// is on screen. <see cref="LoadingMgr"/> decides when it shows.
/// </summary>
public sealed partial class Loading : Component
{
    private const string toGameLoadingGroupName = "ToGameLoadingGroup";
    private const int maxPointCount = 3;
    private const int progressFullWidth = 520;
    private const string normalBackgroundName = "loading_bg__18";
    private const string toGameBackgroundName = "loading_bg_togame__18";
    private const float MaskAlpha = 0.55f;
    private const float FadeInSeconds = 0.3f;
    private const float AtFoot = -314;
    private const float BelowSpinner = -112;

    /// <summary>
    /// Null until the load that InitGameLoading starts has called back, so users of it check first.
    /// </summary>
    private ToGameLoadingGroup? m_toGameLoadingGroup;
    private string m_sMessageBaseString = "";
    private string m_sRecordPointString = "";
    private float m_fRecordTime;
    private int pointCount;
    private Tween? fadeIn;

    public bool IsLoadingMessageEmpty => m_lbMsg.Text == "";

    public string Note
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ShowMessage();
        }
    } = "";

    public void ShowLoading() => Node.Active = true;

    public void SetLoadingDisplayMode(bool hideBackground, bool showProgress, bool enterGame, int gameNumber)
    {
        loadingCircle.Active = hideBackground;
        m_lbMsg.Node.Active = !hideBackground;
        // at the foot of a game it would lie on the buttons
        m_lbMsg.Node.LocalPosition = new(0, hideBackground ? BelowSpinner : AtFoot, 0);
        m_goBG.Active = !hideBackground;
        // A fade still running from an earlier mode would go on writing the mask's alpha and then
        // switch the message on.
        fadeIn?.Kill();
        mask.Node.Active = hideBackground;
        if (hideBackground)
            fadeIn = Tween.Value(0, MaskAlpha, FadeInSeconds, SetMaskAlpha).OnDone(OnFadeInMaskFinished).Bind(this);
        ShowGame(enterGame);
        // With a progress bar but no game neither branch runs, and the picture stays the one that
        // Close put back.
        if (enterGame)
        {
            background.SpriteName = toGameBackgroundName;
            m_toGameLoadingGroup?.SetLogo(gameNumber);
        }
        else if (!hideBackground && !showProgress)
            background.SpriteName = normalBackgroundName;
        m_goProgressBg.Active = showProgress && !hideBackground;
    }

    /// <summary>Closes the page; it stands ready for the next wait.</summary>
    public void Close()
    {
        background.SpriteName = normalBackgroundName;
        ShowGame(false);
        Node.Active = false;
        // the next wait is for something else
        m_lbMsg.Text = m_sMessageBaseString = "";
    }

    public void SetProgress(float progress, bool showPercentage)
    {
        m_lbProgressText.Node.Active = showPercentage;
        // Halves round up here: 0.125 gives 12.5 and shows 13%, where the default rounding to even
        // would show 12%.
        m_lbProgressText.Text = $"{MathF.Round(progress * 100, MidpointRounding.AwayFromZero)}%";
        // The bar grows from the left while the icons are placed from the centre: at 0.5 the width
        // is 260 and the icons stand at x 0, at 1 they stand at 260.
        m_spProgress.Width = (int)(progress * progressFullWidth);
        foreach (var icon in icons)
            icon.LocalPosition = new((progress - 0.5f) * progressFullWidth, icon.LocalPosition.Y, 0);
    }

    public void SetLoadingMessage(string message)
    {
        m_sMessageBaseString = message;
        ShowMessage();
    }

    /// <summary>Fetches the pictures of the games that can be entered.</summary>
    public void InitGameLoading() =>
        AssetMgr.Instance.LoadFile(
            toGameLoadingGroupName,
            group =>
            {
                m_toGameLoadingGroup = group.Need<ToGameLoadingGroup>();
                ShowGame(false);
            },
            parent: m_goBG
        );

    protected override void OnEnabled()
    {
        SetProgress(0, false);
        pointCount = 0;
        m_fRecordTime = 0;
    }

    /// <summary>Full stops behind the message, one more each second.</summary>
    protected override void OnUpdate()
    {
        if (m_sMessageBaseString == "")
            return;
        // Unscaled time keeps the dots moving while the game's clock is slowed or stopped.
        m_fRecordTime += Time.UnscaledDelta;
        if (m_fRecordTime < 1)
            return;
        m_fRecordTime = 0;
        // The remainder by 4 gives the cycle 0, 1, 2, 3 and back to no dots.
        pointCount = (pointCount + 1) % (maxPointCount + 1);
        m_sRecordPointString = new('.', pointCount);
        ShowMessage();
    }

    private void ShowMessage() => m_lbMsg.Text = m_sMessageBaseString + Note + m_sRecordPointString;

    private void ShowGame(bool shown)
    {
        welcome.Active = !shown;
        if (m_toGameLoadingGroup.IsAlive())
            m_toGameLoadingGroup.Node.Active = shown;
    }

    private void SetMaskAlpha(float alpha) => mask.Alpha = alpha;

    /// <summary>
    /// In spinner mode the message stays hidden during the fade and appears here, once the mask is
    /// dark enough to read it on.
    /// </summary>
    private void OnFadeInMaskFinished()
    {
        loadingCircle.Active = !m_goBG.Active;
        m_lbMsg.Node.Active = true;
    }
}
