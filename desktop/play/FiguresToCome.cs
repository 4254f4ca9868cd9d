using Engine;

namespace Desktop;

/// <summary>
/// Fetches the packages of acting figures that games were drawn without, since nobody waits for them: these games have
/// them from the next start on.
/// </summary>
internal sealed class FiguresToCome : Component
{
    private const double SecondsBetween = 2;

    private Task fetching = Task.CompletedTask;
    private double nextAt;

    protected override void OnUpdate()
    {
        // what the player waits for comes first
        if (!fetching.IsCompleted || Time.UnscaledNow < nextAt || XMain.instance!.loadingMgr.IsLoading)
            return;
        nextAt = Time.UnscaledNow + SecondsBetween;
        if (fetching.Exception?.InnerException is { } fault)
        {
            Log.Warn($"Some figures stay still: {fault.Message}");
            Enabled = false;
            return;
        }
        fetching = Task.Run(Assets.Kitchen.FetchFigures);
    }
}
