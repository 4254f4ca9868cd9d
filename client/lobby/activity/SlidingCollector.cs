using Engine;
using Public;

namespace Lobby;

/// <summary>A collector whose big half slides out of the window's edge for a small one, and back.</summary>
public abstract class SlidingCollector<THalf> : ActivityCollector
    where THalf : ActivitySubCollector, new()
{
    private const int OutOfSight = -150;

    public THalf bigCollector { get; private set; } = null!;

    public THalf smallCollector { get; private set; } = null!;

    protected THalf[] Halves => [bigCollector, smallCollector];

    public sealed override void OnClickToSmall()
    {
        if (bigCollector.isShowing)
            bigCollector.Toggle();
    }

    public sealed override void OnClickToBig()
    {
        if (smallCollector.isShowing)
            smallCollector.Toggle();
    }

    public sealed override void OnBigCollectorTweenFinished(bool isShowing)
    {
        if (!isShowing)
            smallCollector.Toggle();
    }

    public sealed override void OnSmallCollectorTweenFinished(bool isShowing)
    {
        if (!isShowing)
            bigCollector.Toggle();
    }

    /// <param name="art">Its sprite "logo" is the emblem, and its sound "full" rings for a full bar.</param>
    protected void BuildHalves(string art)
    {
        var place = CollectorView.AddPlace(Node);
        bigCollector = AddHalf(place, art, OnClickGoButton, OnBigCollectorTweenFinished);
        bigCollector.Node.AddRoundButton("blue", "left", -42, 38, 32, OnClickToSmall).Node.Name = "FoldCollector";
        bigCollector.Toggle();
        smallCollector = AddHalf(place.AddNode("Small", -28, 20), art, OnClickToBig, OnSmallCollectorTweenFinished);
        smallCollector.Node.Parent!.LocalScale = new(0.55f, 0.55f, 1);
    }

    private static THalf AddHalf(Node place, string art, Action onClick, Action<bool> onSlid)
    {
        var node = place.AddNode("Half", OutOfSight);
        var half = node.Add<THalf>();
        var emblem = node.AddSprite("logo", atlas: art).Node;
        emblem.Name = "EventLogo";
        emblem.Add<Button>().Click.Add(onClick);
        node.AddGlints(0, 0, 90, 80, rate: 1);
        var track = CollectorPlace.AddFoot(node).AddSprite("progress_back", 0, -62, 108, 26).Node;
        var fill = track.AddSprite("progress_gold", 0, 0, 106, 24);
        var percent = track.AddLabel("", 0, 1, 16, TextStyle.Outlined);
        half.progressBar = track.Add<ProgressAnimation>(bar => (bar.bar, bar.percentLabel) = (fill, percent));
        half.progressBar.onFull.Add(half.OnBarFull);
        half.fullSounds = FullSounds(art);
        half.tweenPosition = node.Add<TweenPosition>(slide =>
            (slide.From, slide.To, slide.Duration, slide.Enabled) = (new(OutOfSight, 0, 0), default, 0.25f, false)
        );
        half.tweenPosition.Finished.Add(() => onSlid(half.isShowing));
        return half;
    }

    private static IEnumerable<Sound> FullSounds(string art)
    {
        if (AssetMgr.Instance.Bundles.FindSound(art, "full") is { } full)
            yield return full;
    }
}
