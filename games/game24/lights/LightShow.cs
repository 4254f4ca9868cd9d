using AniState = Game24.Game24LittlePontLight.AniState;

namespace Game24;

/// <summary>The lights round the reels, and what they do at each moment of a game.</summary>
public sealed class LightShow(Game24LittlePontLight[] strips, Game24SideBarAnim sideBars, PointLight eyes)
{
    public void Clear()
    {
        foreach (var strip in strips)
            strip.Reset();
        sideBars.Reset();
    }

    /// <summary>Two reels stand, and the third may bring the bounty.</summary>
    public void ShowReach()
    {
        sideBars.SetIntoGOGOShine();
        Set(AniState.ProbableLine);
    }

    /// <summary>While a bounty is on.</summary>
    public void ShowBounty()
    {
        Clear();
        Set(AniState.GoGoChange);
    }

    /// <summary>A bounty begins, or goes on with the next game.</summary>
    public void FlashSides() => sideBars.SetIntoGOGOShine();

    public void ShowReplay()
    {
        sideBars.SetMomoLineShine();
        eyes.SetFourTimeShine();
    }

    public void ShowPrize(bool isBounty)
    {
        eyes.SetFourTimeShine();
        if (isBounty)
            sideBars.SetProbaGOGOShine();
        else
            sideBars.SetCircleShine();
    }

    /// <summary>While the score is counted.</summary>
    public void ShowScore() => Set(AniState.Score);

    public void CloseEyes() => eyes.SetNO_ACTIONShine();

    private void Set(AniState state)
    {
        foreach (var strip in strips)
            strip.currentAniState = state;
    }
}
