using System.Numerics;
using Engine;
using Games.Kit;
using Lobby;

namespace Tests.Games;

/// <summary>
/// Finds what a game shows where the lobby puts something over it: the collector of an event in the upper left corner,
/// unless there is a <see cref="TakenCorner"/>. What only flies past doesn't count.
/// </summary>
internal sealed class CoveredByLobby
{
    /// <summary>So many looks in a row, a third of a second apart, make a thing one that stands there.</summary>
    private const int Looks = 4;
    private const float Share = 0.25f;

    /// <summary>The emblem with its bar and time, in a window of 1280 by 720 units.</summary>
    private static readonly Rect Collector = new(-632, 124, 112, 140);

    private Dictionary<Widget, int> seen = [];

    public HashSet<string> Faults { get; } = [];

    /// <summary>Call it three times a second.</summary>
    public void Look()
    {
        Dictionary<Widget, int> now = [];
        if (!TakenCorner.IsShown && GameFramework.isChangedToGame)
            foreach (var widget in Scenes.Current.GetBelow<Widget>())
                if (IsContent(widget) && IsUnder(Collector, widget))
                    now[widget] = seen.GetValueOrDefault(widget) + 1;
        seen = now;
        foreach (var (widget, looks) in now)
            if (looks >= Looks)
                Faults.Add($"An event's collector covers '{widget.Node.Path}': see TakeCollectorCorner.");
    }

    /// <summary>Words, numbers, characters, and all that lies before the scenery; but no lights, no curtains, and no birds and fish that fly about.</summary>
    private static bool IsContent(Widget widget) =>
        widget is Label { Text.Length: > 0 }
        || widget is Sprite { SpriteName: not ("" or "white") } sprite
            && sprite.Material != Material.Additive
            && (widget.Panel?.Depth > 0 || widget.Node.GetAbove<Character>() != null)
            && widget.Node.GetAbove<Fluttering>() == null
            && widget.Node.GetAbove<Curtain>() == null;

    private static bool IsUnder(Rect area, Widget widget)
    {
        if (!widget.IsVisible || widget.FinalAlpha < 0.3f)
            return false;
        var corners = widget.WorldCorners;
        var (least, most) = (corners.Aggregate(Vector3.Min), corners.Aggregate(Vector3.Max));
        var whole = Rect.Between(least.X, least.Y, most.X, most.Y);
        // a great figure is hidden by little, but its face may lie there
        var limit = widget.Node.GetAbove<Character>() == null ? float.MaxValue : SizeOf(area);
        return SizeOf(whole.Intersect(area)) > Share * Math.Min(SizeOf(whole), limit);

        static float SizeOf(Rect part) => part.Width * part.Height;
    }
}
