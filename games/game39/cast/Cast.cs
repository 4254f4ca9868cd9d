/*
 * Furnishes the home world with rock, shore, crocodile and ship, and keeps the hero and the fairy
 * on layers of their own. The features use it to dress other worlds and to move the two about. The
 * hero's journeys move and scale his stand, while his clips turn the parts within it, so both can
 * run at once. FlyPeterTo leaves him where he lands and at the size he has reached, until another
 * flight or SendPeterHome changes that.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using Public;

namespace Game39;

/// <summary>Who lives round the board: the hero on his rock, the fairy over the board, and the crocodile that has swallowed a clock.</summary>
public sealed class Cast
{
    private static readonly Vector2 Rock = new(-462, 44);
    private static readonly Vector2 Perch = new(0, 140);

    private readonly SlotScene kit;
    private readonly Node stand;
    /// <summary>
    /// The stand's scale as Peter.Add left it, 300 / 270 or about 1.11. Resize multiplies this and
    /// not the current scale, so sizes do not pile up over several flights.
    /// </summary>
    private readonly Vector3 wholeSize;

    public Cast(SlotScene kit)
    {
        this.kit = kit;
        AddFooting(kit.Home, "rock", "#ffffff");
        var shore = kit.Home.Ground.AddSprite("rock", 490, 14, atlas: kit.Bundle);
        shore.SetSize(360, 110);
        AddCrocodile(kit.Home.Ground);
        AddShip(kit.Home, "#ffffff", 540, -36, 180);
        var layer = SlotScene.AddLayer(kit.Root, "Cast", 4);
        Peter = Game39.Peter.Add(
            layer.AddEdge("Ground", bottom: SlotPanelScene.Height),
            kit.Bundle,
            Rock.X,
            Rock.Y,
            300
        );
        stand = Peter.Node.Parent!;
        wholeSize = stand.LocalScale;
        Fairy = new(SlotScene.AddLayer(kit.Board, "Fairy", 4), kit.Bundle, Perch.X, Perch.Y, 112);
        // He cheers only for a win that is not small, and only from his rest clip, so that a cheer
        // does not cut off a flight or a fight.
        kit.Won.Add(win =>
        {
            if (!kit.IsSmall(win) && Peter.Playing == Peter.RestClip)
                Peter.Play(Acts.CheerName);
        });
    }

    public Character Peter { get; }

    public Fairy Fairy { get; }

    public void Show(bool isShown) => stand.Active = Fairy.Node.Active = isShown;

    /// <summary>Something for the hero to stand on in another world.</summary>
    public void AddFooting(World world, string sprite, string color)
    {
        var ground = world.Ground.AddSprite(sprite, Rock.X - 8, 26, 340, 130, kit.Bundle);
        ground.Color = Color.FromHex(color);
    }

    /// <summary>A ship that rolls on the waves.</summary>
    public void AddShip(World world, string light, float x, float y, int size)
    {
        // The random periods keep several ships from rolling in step.
        var ship = world.Node.AddNode("Ship", x, y).Bobbing(7, Maths.RandomFloat(1.8f, 2.4f));
        // behind all that stands on the shore
        ship.SiblingIndex = 1;
        var picture = ship.AddSprite("ship", 0, 0, size, size, kit.Bundle).Lit();
        picture.Color = Color.FromHex(light);
        picture.Node.Swaying(2.5f, Maths.RandomFloat(2.6f, 3.4f));
    }

    /// <param name="place">On the board.</param>
    /// <param name="size">As he grows smaller on the way.</param>
    public IEnumerator FlyPeterTo(Vector2 place, float seconds, float size)
    {
        // The place is given in the board's space, but the stand moves in its parent's, so it goes
        // through world space. Only X and Y of the result are used.
        var goal = stand.Parent!.ToLocal(kit.Board.ToWorld(new(place, 0)));
        // Compared before the flight begins, as the stand's position changes on the way. His art
        // looks right, so he is mirrored only for a goal to his left.
        Peter.Mirrored = goal.X < stand.LocalPosition.X;
        Peter.Play(Game39.Peter.Fly, loop: true);
        // Runs beside the flight and for the same time, so he reaches his size as he lands.
        Resize(size, seconds);
        yield return stand.FlyTo(new(goal.X, goal.Y), seconds, arc: 60);
        Peter.Play(Acts.IdleName, loop: true);
    }

    public IEnumerator SendPeterHome()
    {
        // The rock is at the left of the scene, so he faces left on the way back, and is turned to
        // the board again on landing.
        Peter.Mirrored = true;
        Peter.Play(Game39.Peter.Fly, loop: true);
        Resize(1, 0.9f);
        yield return stand.FlyTo(Rock, 0.9f, arc: 60);
        Peter.Mirrored = false;
        Peter.Play(Acts.IdleName, loop: true);
    }

    public IEnumerator SendFairyHome() => Fairy.FlyTo(Perch, 0.7f);

    private void Resize(float size, float seconds)
    {
        // The start is read once, so the blend is even from whatever size he has now. A size of
        // 0.5 leads to a scale of about 0.56.
        var (from, to) = (stand.LocalScale, wholeSize * size);
        Tween.Value(0, 1, seconds, share => stand.LocalScale = Vector3.Lerp(from, to, share)).Bind(Peter);
    }

    private void AddCrocodile(Node ground) =>
        Character.Create(ground, kit.Bundle, "crocodile", 144, 418, 36).Speed = 0.8f;
}
