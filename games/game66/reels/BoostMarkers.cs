/*
 * Lets a marker rise, grow and fade over a cell. Play makes a cell's marker on first use and keeps
 * it by cell number, so later calls animate the same sprite; Clear hides the markers but keeps
 * them.
 */
using Engine;
using Games.Kit;

namespace Game66;

/// <summary>"+20%" rises in a spark out of the boosted icons of a win.</summary>
public sealed class BoostMarkers(SlotScene kit)
{
    private const float Seconds = 0.9f;

    private readonly Dictionary<int, Sprite> markers = [];

    public void Play(int cell)
    {
        if (!markers.TryGetValue(cell, out var marker))
            markers[cell] = marker = Add(cell);
        // Only X and Z are kept from here: a marker that has run before may still stand 46 higher,
        // so Y is taken from the cell.
        var home = marker.Node.LocalPosition;
        var start = kit.Shape.MiddleOf(GameBasicData.Form.Places[cell]);
        marker.Node.Active = true;
        Tween
            .Value(
                0,
                1,
                Seconds,
                share =>
                {
                    marker.Node.LocalPosition = home with { Y = start.Y + 46 * share };
                    marker.Node.LocalScale = new(0.6f + 0.8f * share, 0.6f + 0.8f * share, 1);
                    // Full until share is 2/3, about 0.38 s in with this easing, then down to 0.
                    marker.Alpha = Math.Min(1, 3 - 3 * share);
                }
            )
            .Ease(Ease.OutQuad)
            .Bind(marker);
    }

    public void Clear()
    {
        foreach (var marker in markers.Values)
            marker.Node.Active = false;
    }

    private Sprite Add(int cell)
    {
        var place = kit.Shape.MiddleOf(GameBasicData.Form.Places[cell]);
        var marker = kit.Front.AddSprite("plus", place.X, place.Y, atlas: kit.Bundle);
        marker.Node.AddLight("sparkle", 0, 0, 90, "#ffe070");
        return marker;
    }
}
