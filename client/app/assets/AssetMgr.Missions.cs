using System.Collections;
using Engine;

namespace Public;

public sealed partial class AssetMgr
{
    /// <summary>Something to load from the bundle that bears its name.</summary>
    private abstract class MissionParameter(string originalName)
    {
        public string sOriginalName => originalName;

        /// <summary>The bundle's name.</summary>
        public string sAssetName { get; } = FormatAssetBundleName(originalName);

        public bool bShowLoading { get; set; }

        public bool bShowProgress { get; set; }

        public bool bShowBackground { get; set; }

        public string sLoadingMessage { get; set; } = "";

        /// <summary>Whether the bundle gave what was asked for.</summary>
        public bool IsMade { get; protected set; }

        /// <summary>Makes what was asked for and hands it over.</summary>
        public abstract IEnumerator Make(LoadedBundle bundle);
    }

    private sealed class SceneObjectParameter(string name, Action<Node>? onCompleted, Node? parent)
        : MissionParameter(name)
    {
        public override IEnumerator Make(LoadedBundle bundle)
        {
            if (Template.Find(sOriginalName) is not { } template)
                yield break;
            // what a lobby has asked for must not turn up on the login page
            if (parent is { Alive: false })
            {
                IsMade = true;
                yield break;
            }
            var copy = template.Create(parent ?? Scenes.Current);
            bundle.UseFor(copy);
            IsMade = true;
            onCompleted?.Invoke(copy);
        }
    }

    private sealed class SceneParameter(string name, Action? onCompleted) : MissionParameter(name)
    {
        public override IEnumerator Make(LoadedBundle bundle)
        {
            // holds the bundle until there is a scene to hold it
            var scaffold = new Node(sOriginalName);
            bundle.UseFor(scaffold);
            var load = Scenes.Load(sOriginalName);
            yield return Wait.For(() => load.Done);
            IsMade = load.Error == null;
            if (IsMade)
                bundle.UseFor(Scenes.Current);
            scaffold.DestroyNow();
            if (IsMade)
                onCompleted?.Invoke();
        }
    }

    private sealed class AssetBundleParameter<T>(string name, Action<T> onCompleted) : MissionParameter(name)
        where T : class
    {
        public override IEnumerator Make(LoadedBundle bundle)
        {
            var asset = Template.Find(sOriginalName) as T ?? bundle.ReadMainAsset<T>();
            if (asset == null)
                yield break;
            bundle.IsKept = true;
            IsMade = true;
            onCompleted(asset);
        }
    }
}
