/*
 * Plays the tree house feature as one timed sequence: the hero flies in, the title shows, and his
 * strike sets the leaves loose. Two sweeps over the columns follow, the first covering the changed
 * cells with leaves and the second turning them wild underneath. The leaves are removed only after
 * the second sweep, so that the swap stays covered.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game39;

/// <summary>The hero flies to his tree house, and from there leaves blow over the dearest symbols and turn them wild.</summary>
public sealed class TreeHousePage(SlotScene kit, SoundHolder sounds, SlotMachine machine, Cast cast, Title title)
{
    /// <summary>The look of a wild that he has made.</summary>
    public const int WildLook = 91;

    public const string Name = "樹屋奇遇";

    private const float ColumnSeconds = 0.1f;

    /// <summary>Of the tree house, where he stands.</summary>
    private static readonly System.Numerics.Vector2 Roof = new(0, 26);

    private readonly Node leaves = SlotScene.AddLayer(machine.Stage, "Leaves", 4);

    public IEnumerator Play(ResultsData spin)
    {
        sounds.PlaySound("tree_house");
        // Cells 9 and 10 are the two rows of the middle special reel, where the tree house stands.
        machine.Flash(9);
        machine.Flash(10);
        kit.Front.AddFlare(new(0, -SlotMachine.Shape.CellHeight / 2), 420, "#c0ff90");
        yield return Wait.Seconds(0.7f);
        sounds.PlaySound("hero_enter");
        yield return cast.FlyPeterTo(Roof, 0.9f, size: 0.55f);
        title.Open(Name);
        sounds.PlaySound("tree_title");
        yield return Wait.Seconds(1);
        title.Close();
        cast.Peter.Play(Peter.Strike);
        // Holds the leaves back until the animation reaches the moment of the blow.
        yield return cast.Peter.UntilCue(Peter.Struck);

        sounds.PlaySound("leaves");
        // A column without changed cells still takes its 0.1 s, which keeps the sweep even.
        foreach (var column in Island.rowData)
        {
            foreach (var cell in column.Intersect(spin.Changed))
                Cover(cell);
            yield return Wait.Seconds(ColumnSeconds);
        }
        yield return Wait.Seconds(1);
        foreach (var column in Island.rowData)
        {
            int[] cells = [.. column.Intersect(spin.Changed)];
            machine.Change(cells, WildLook);
            foreach (var cell in cells)
                machine.Flash(cell);
            yield return Wait.Seconds(ColumnSeconds);
        }
        sounds.PlaySound("wild");
        // Copied first, because destroying a leaf changes the list of children being walked.
        foreach (var leaf in leaves.Children.ToArray())
            leaf.Destroy();
        // He flies home on his own; Play waits just 0.6 s and not for his arrival.
        kit.Panel.Run(cast.SendPeterHome());
        yield return Wait.Seconds(0.6f);
    }

    /// <summary>Leaves whirl over a cell until they are taken away.</summary>
    private void Cover(int cell)
    {
        var place = SlotMachine.PlaceOf(cell);
        var node = leaves.AddNode("Leaf", place.X, place.Y);
        for (var i = 0; i < 3; i++)
        {
            // Three leaves start at 0, 120 and 240 degrees, the middle one turning against the
            // others. Each picture sits 16 off its pivot and so circles the cell's middle.
            var leaf = node.AddNode("Turn").Turning(i % 2 == 0 ? 1.1f : -1.4f);
            leaf.LocalAngle = i * 120;
            leaf.AddSprite("leaf", 0, 16, 62, 62, kit.Bundle);
        }
        Tween.Value(0, 1, 0.3f, size => node.LocalScale = new(size, size, 1)).Ease(Ease.OutBack);
    }
}
