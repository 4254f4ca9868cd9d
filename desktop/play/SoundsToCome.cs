using Engine;
using Public;

namespace Desktop;

/// <summary>Bakes the shell's and the lobby's sounds beside everything else, and lets them be heard from then on.</summary>
internal sealed class SoundsToCome : Component
{
    private Task<LoadedBundle[]> baking = Task.FromResult<LoadedBundle[]>([]);

    protected override void OnCreated() => baking = Task.Run(Bake);

    protected override void OnUpdate()
    {
        if (!baking.IsCompleted)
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
