using Engine;
using Public;

namespace Desktop;

/// <summary>Tells on a loading page how much has come of the packages that the player waits for.</summary>
internal sealed class ArrivalNote : Component
{
    private const double SecondsBetween = 0.5;

    private double nextAt;

    public LoadingMgr Page { get; set; } = null!;

    protected override void OnUpdate()
    {
        if (!Page.IsLoading || Time.UnscaledNow < nextAt)
            return;
        nextAt = Time.UnscaledNow + SecondsBetween;
        var megabytes = Assets.Kitchen.Arriving / 1_000_000;
        Page.SetNote(megabytes == 0 ? "" : $"（已下載 {megabytes} MB）");
    }
}
