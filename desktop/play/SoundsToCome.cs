using Engine;
using Public;

namespace Desktop;

/// <summary>
/// Bakes the shell's and the lobby's sounds as soon as the player can log in, and lets them be heard from then on. Until
/// then every core is busy with what he waits for.
/// </summary>
internal sealed class SoundsToCome : Component
{
    private Task<LoadedBundle[]>? baking;

    protected override void OnUpdate()
    {
        var root = XMain.instance!;
        if (baking == null && (root.login.IsAlive() || root.IsInLobby) && !root.loadingMgr.IsLoading)
            baking = Task.Run(Bake);
        if (baking is not { IsCompleted: true })
            return;
        if (baking.IsCompletedSuccessfully)
            foreach (var sounds in baking.Result)
                AssetMgr.Instance.Bundles.AddShipped(sounds);
        else
            Log.Warn($"The lobby stays silent: {baking.Exception?.GetBaseException().Message}");
        Node.Destroy();
    }

    private static LoadedBundle[] Bake()
    {
        string[] bundles = [.. BundleManager.SilentAtFirst.Select(BundleManager.SoundsOf)];
        return [.. bundles.Zip(Assets.Kitchen.Bake(bundles), LoadedBundle.Read)];
    }
}
