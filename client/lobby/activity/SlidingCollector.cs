/*
 * Builds two halves of a collector in one place and lets them take turns. A click only slides the
 * visible half out; when that slide has finished, the callback given to AddHalf brings in the
 * other. BuildHalves has to run before the click and tween handlers, since these use both halves.
 */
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

    /// <summary>
    /// A new array on each call, with nulls in it until BuildHalves has run.
    /// </summary>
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
        // Only a slide out hands over; without the check, the big half's arrival would bring in
        // the small one as well.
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
        bigCollector = AddHalf(place, art, 1, OnClickGoButton, OnBigCollectorTweenFinished);
        bigCollector.Node.AddRoundButton("blue", "left", -42, 38, 32, OnClickToSmall).Node.Name = "FoldCollector";
        // Both halves are built out of sight and this brings in the big one; the small one waits
        // for the first fold.
        bigCollector.Toggle();
        var folded = CollectorPlace.AddFolded(place);
        smallCollector = AddHalf(folded, art, 0.65f, OnClickToBig, OnSmallCollectorTweenFinished);
    }

    private static THalf AddHalf(Node place, string art, float scale, Action onClick, Action<bool> onSlid)
    {
        var node = place.AddNode("Half", OutOfSight);
        var half = node.Add<THalf>();
        half.Scale = scale;
        var emblem = node.AddSprite("logo", atlas: art).Node;
        emblem.LocalScale = new(scale, scale, 1);
        emblem.Name = "EventLogo";
        emblem.Add<Button>().Click.Add(onClick);
        node.AddGlints(0, 0, (int)(90 * scale), (int)(80 * scale), rate: 1);
        var isBig = scale == 1;
        var (foot, width) = isBig ? (CollectorPlace.AddFoot(node), 108) : (node, 88);
        // The bar's height follows the emblem's scale: y is -62 for the big half and -44.5 for the
        // small.
        var track = foot.AddSprite("progress_back", 0, -50 * scale - 12, width, 26).Node;
        var fill = track.AddSprite("progress_gold", 0, 0, width - 2, 24);
        var percent = track.AddLabel("", 0, 1, CollectorPlace.FontSize, TextStyle.Outlined);
        half.progressBar = track.Add<ProgressAnimation>(bar => (bar.bar, bar.percentLabel) = (fill, percent));
        half.progressBar.onFull.Add(half.OnBarFull);
        half.fullSounds = FullSounds(art);
        half.tweenPosition = node.Add<TweenPosition>(slide =>
            (slide.From, slide.To, slide.Duration, slide.Enabled) = (new(OutOfSight, 0, 0), default, 0.25f, false)
        );
        // Reads isShowing when the slide ends, so one handler serves both directions.
        half.tweenPosition.Finished.Add(() => onSlid(half.isShowing));
        return half;
    }

    /// <summary>
    /// An iterator: the bundle is searched at each enumeration, not when the half is built, and a
    /// missing sound gives an empty sequence.
    /// </summary>
    private static IEnumerable<Sound> FullSounds(string art)
    {
        if (AssetMgr.Instance.Bundles.FindSound(art, "full") is { } full)
            yield return full;
    }
}
