using Public;

namespace Games.Kit;

/// <summary>
/// What a feature of several boards has paid in all, for games in which no notice tells it. It stays to be read until the
/// next spin.
/// </summary>
public sealed class FeatureTotal(CWinShowMgr box)
{
    private const int FadeInFrames = 5;

    /// <summary>A great win tells the amount itself.</summary>
    public void Show(GameControlPanel panel)
    {
        if (panel.ScoreValue > 0 && !panel.IsNeedShowSuperWin())
            box.FadeIn(FadeInFrames, panel.ScoreValue);
    }

    public void Hide() => box.FadeOut();
}
