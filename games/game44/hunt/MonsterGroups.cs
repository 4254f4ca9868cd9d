/*
 * Animates the catch of a hunt spin as a coroutine. Catch has Gather build one group node for each
 * line, waits while the tweens started there draw the spirits together, then moves the groups
 * itself, frame by frame, and destroys them at the jars.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game44;

/// <summary>The spirits of each winning line gather, and fly to their jar in a bow.</summary>
public sealed class MonsterGroups(SlotScene kit, Node layer)
{
    /// <summary>
    /// Shared by the wait in Catch and the tween in Gather, so that no group flies off before it
    /// has closed up. It must stay above the 6 frames of delay.
    /// </summary>
    private const int GatherFrames = 26;
    private const int FlightFrames = 30;

    private static readonly Vector2 Start = new(0, -60);

    /// <summary>Where the five stand within their group.</summary>
    private static readonly Vector2[] Places = [new(-70, 20), new(-36, -26), new(0, 34), new(36, -26), new(70, 20)];

    /// <param name="stageOf">The place of a spirit's jar.</param>
    public IEnumerator Catch(BonusLine[] lines, Func<int, Vector2> stageOf)
    {
        var groups = Array.ConvertAll(lines, Gather);
        yield return Wait.Frames(GatherFrames);
        // The last frame is included so that t reaches 1, where the group lies exactly on its jar
        // at a fifth of its size.
        for (var frame = 0; frame <= FlightFrames; frame++)
        {
            var t = (float)frame / FlightFrames;
            foreach (var (group, line) in groups.Zip(lines))
            {
                var end = stageOf(line.iLineIcon);
                var control = end + new Vector2(end.X > 0 ? -50 : 50, 100);
                var place = (1 - t * t) * Start + 2 * t * (1 - t) * control + t * t * end;
                (group.LocalPosition, group.LocalScale) = (new(place, 0), new((1 - t) * 0.8f + 0.2f));
            }
            yield return null;
        }
        foreach (var group in groups)
            group.Destroy();
    }

    private Node Gather(BonusLine line)
    {
        var group = layer.AddNode("Group", Start.X, Start.Y);
        // The line's end cells, on the posts, send a spirit too, drawn with the line's own
        // picture.
        foreach (var (cell, place) in line.LineIconsIndexArray.Zip(Places))
        {
            // Places within the group count from Start: cell 5 lies at (-124, 53) on the board and
            // so at (-124, 113) here.
            var from = HuntBoard.PlaceOf(cell) - Start;
            var spirit = group.AddSprite(
                HuntBoard.PictureOf(line.iLineIcon) + "_icon",
                from.X,
                from.Y,
                96,
                96,
                kit.Bundle
            );
            CWidgetTween.PlayAlpha(spirit, 0, 1, 20);
            // After 6 frames at rest the move takes the other 20. Squaring the share makes it
            // speed up: at half time a quarter of the way is done.
            Tween
                .Sequence()
                .Wait(6 * Time.Delta)
                .Then(
                    0,
                    1,
                    (GatherFrames - 6) * Time.Delta,
                    share => spirit.Node.LocalPosition = new(Vector2.Lerp(from, place, share * share), 0)
                )
                .Bind(spirit);
        }
        return group;
    }
}
