/*
 * Shows fire on a layer of the board, built once in the constructor with one hidden flame for each
 * cabinet cell. Throw sends out balls that call Burn where they land, and those flames stay lit
 * until BurnOut. Breathe blows at a reel and then uncovers a shared column of fire there, which
 * stays until StopBreath. Clear ends both lasting kinds.
 */
using System.Collections;
using Engine;
using Game.Tool;
using Games.Kit;

namespace Game56;

/// <summary>The fire that falls on the board: balls that set single cells alight, and a breath that burns a whole reel.</summary>
public sealed class DragonFire
{
    private const float ColumnHeight = 424;

    private readonly SlotScene kit;
    private readonly Node layer;
    /// <summary>
    /// Indexed by cell. The fifth reel's cell, numbered Den.Special, has no flame, so Burn must not
    /// be given it.
    /// </summary>
    private readonly Node[] flames;
    private readonly Node column;
    private readonly Panel columnWindow;
    private readonly Breath breath;
    private readonly Particles sparks;

    public DragonFire(SlotScene kit)
    {
        this.kit = kit;
        layer = SlotScene.AddLayer(kit.Board, "Fire", 4);
        column = layer.AddNode("Column");
        column.AddLight("glow", 0, 0, 0, "#ff8020c0").SetSize(330, 620);
        columnWindow = column
            .AddNode("Window")
            .Add<Panel>(panel => (panel.Depth, panel.Clipping, panel.Softness) = (4, Clipping.Soft, new(0, 30)));
        columnWindow.Node.AddSprite("blaze", 0, 12, 150, (int)ColumnHeight, kit.Bundle).Node.Beating(1.05f);
        column.Active = false;
        flames = [.. Enumerable.Range(0, Den.Special).Select(AddFlame)];
        breath = new(layer);
        sparks = layer.AddSparks(Color.FromHex("#ff7a20"));
        (sparks.Rate, sparks.Speed, sparks.Spread, sparks.Node.LocalPosition) = (0, (80, 420), new(60, 50), default);
        sparks.Size = (0.12f, 0.4f);
    }

    /// <summary>Throws a ball of fire into each of these cells, all at once.</summary>
    public IEnumerator Throw(Node mouth, int[] cells, int frames)
    {
        // Throw is no iterator, so the balls start with the call itself; what it returns only
        // waits out their flight.
        foreach (var cell in cells)
            kit.Panel.Run(Fly(mouth, cell, frames / 60f));
        return Wait.Frames(frames);
    }

    /// <summary>A cell stands in flames.</summary>
    public void Burn(int cell)
    {
        flames[cell].Active = true;
        sparks.EmitAt(CBarMachine.PlaceOf(kit, cell), 14);
    }

    public void BurnOut()
    {
        foreach (var flame in flames)
            flame.Active = false;
    }

    /// <summary>Breathes on a reel until <see cref="StopBreath"/>; the flames run down it.</summary>
    public IEnumerator Breathe(Node mouth, int reel, int frames)
    {
        var top = kit.Shape.MiddleOf(new(reel, 0));
        breath.Blow(mouth, top);
        yield return Wait.Seconds(Breath.Seconds);
        column.LocalPosition = top with { Y = 0 };
        column.Active = true;
        // The frames include the breath's own wait, so only the rest is left for uncovering, and
        // never less than one frame.
        yield return Motions.Over(Math.Max(1, frames - Breath.Seconds * 60) / 60f, Uncover);
    }

    public void StopBreath()
    {
        breath.Stop();
        column.Active = false;
    }

    /// <summary>Takes all fire away at once.</summary>
    public void Clear()
    {
        BurnOut();
        StopBreath();
        breath.Clear();
    }

    /// <summary>
    /// The top edge stays at 12 + 424 / 2 = 224 while the lower one sinks. At a share of 0.5 the
    /// height is 212 and the middle 118, so the window spans 12 to 224.
    /// </summary>
    private void Uncover(float share)
    {
        var height = Math.Max(1, share * ColumnHeight);
        columnWindow.BaseClip = Rect.Around(new(0, 12 + (ColumnHeight - height) / 2), new(170, height));
    }

    private Node AddFlame(int cell)
    {
        var place = CBarMachine.PlaceOf(kit, cell);
        var flame = layer.AddNode("Flame", place.X, place.Y);
        flame.AddLight("glow", 0, 0, 190, "#ff7a20c0").Breathing(0.6f, 0.15f);
        flame.AddSprite("flame", 0, 6, 104, 104, kit.Bundle).Node.Beating(1.12f);
        flame.Active = false;
        return flame;
    }

    private IEnumerator Fly(Node mouth, int cell, float seconds)
    {
        var ball = layer.AddNode("Ball");
        // The mouth hangs under the dragon, so its position is converted to the layer's
        // coordinates, in which the ball flies.
        ball.LocalPosition = layer.ToLocal(mouth.Position);
        ball.AddLight("glow", 0, 0, 150, "#ffb040ff");
        ball.AddSprite("flame", 0, 0, 58, 58, kit.Bundle).Node.Turning(-0.4f);
        var trail = Trail.Create(layer, ball);
        (trail.Color, trail.Width) = (Color.FromHex("#ff8a20"), 54);
        var place = CBarMachine.PlaceOf(kit, cell);
        yield return ball.FlyTo(new(place.X, place.Y), seconds, arc: 60);
        ball.Destroy();
        Burn(cell);
        // The trail outlives the ball so that its tail can run out; destroying both together would
        // cut it off.
        yield return Wait.Seconds(trail.Seconds);
        trail.Node.Destroy();
    }
}
