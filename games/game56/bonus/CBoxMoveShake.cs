using System.Collections;
using System.Globalization;
using Engine;
using Game.Tool;
using Games.Kit;

namespace Game56;

/// <summary>The four chests with what they hold. The one that the keys open flies forward, and shows its treasure.</summary>
public sealed class CBoxMoveShake
{
    private const float Floor = -122;
    private const int FlightFrames = 13;

    /// <summary>Where each chest stands, the greatest first.</summary>
    private static readonly float[] m_pos = [104, -520, -104, -312];

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Chest[] chests;
    private readonly Node light;
    private readonly Particles coins;

    /// <param name="near">In front of the machine: there the open chest stands.</param>
    public CBoxMoveShake(SlotScene kit, SoundHolder sounds, Node row, Node near)
    {
        (this.kit, this.sounds) = (kit, sounds);
        light = near.AddNode("Light", 0, -20);
        light.AddRays(0, 0, 860, "#ffd860c0");
        light.AddLight("glow", 0, 0, 620, "#ffe080d0");
        coins = near.AddCoins(0, 10);
        (coins.Rate, coins.Speed, coins.Gravity, coins.Life) = (0, (300, 760), 1200, (0.9f, 1.5f));
        (coins.Spread, coins.Direction, coins.Floor) = (new(150, 20), (50, 130), -190);
        chests = [.. ChestGame.BaseMultiples.Select((multiple, i) => AddChest(row, near, multiple, m_pos[i]))];
    }

    /// <summary>Where the dragon's fire falls.</summary>
    public static System.Numerics.Vector3 Middle => new(-200, Floor, 0);

    public void Reset()
    {
        light.Active = false;
        coins.Clear();
        foreach (var (i, chest) in chests.Index())
        {
            chest.Closed.Active = false;
            chest.Open.Active = chest.Fire.Active = false;
            Write(chest, ChestGame.BaseMultiples[i], isRaised: false);
        }
    }

    /// <summary>They drop into their places one after the other.</summary>
    public IEnumerator Drop()
    {
        foreach (var chest in chests.OrderBy(chest => chest.X))
        {
            chest.Closed.Active = true;
            kit.Panel.Run(Land(chest));
            yield return Wait.Frames(9);
        }
    }

    /// <summary>In the dragon's fire all chests come to hold more.</summary>
    public IEnumerator Raise(int[] multiples)
    {
        sounds.PlaySound("burn");
        foreach (var chest in chests)
            chest.Fire.Active = true;
        yield return Wait.Frames(10);
        foreach (var (i, chest) in chests.Index())
        {
            Write(chest, multiples[i], isRaised: true);
            kit.Panel.Run(Motions.Over(0.4f, share => Resize(chest.Closed, 1 + 0.15f * MathF.Sin(share * MathF.PI))));
        }
        yield return Wait.Frames(50);
        foreach (var chest in chests)
            chest.Fire.Active = false;
    }

    /// <summary>Shakes a chest, brings it forward and opens it.</summary>
    public IEnumerator PlayOpen(int number)
    {
        var chest = chests[number];
        sounds.PlaySound("chest_shake");
        yield return chest.Closed.Rattle(7, 0.46f);
        chest.Closed.Active = false;
        (chest.Open.Active, chest.Lid.SpriteName) = (true, ShutSprite(number));
        for (var frame = 1; frame <= FlightFrames; frame++)
        {
            var share = (float)frame / FlightFrames;
            chest.Open.LocalPosition = new(chest.X * (1 - share), Floor + (100 * share) + 150 * share * (1 - share), 0);
            Resize(chest.Open, 0.72f + 0.48f * share);
            yield return null;
        }
        yield return chest.Open.Rattle(4, 0.4f);
        chest.Lid.SpriteName = $"open_{ChestGame.BaseMultiples[number]}";
        light.Active = true;
        sounds.PlaySound("chest_open");
        coins.Emit(number < 2 ? 60 : 34);
        yield return Motions.Over(0.35f, share => Resize(chest.Open, 1.2f + 0.22f * MathF.Sin(share * MathF.PI)));
    }

    /// <summary>The open chest goes back, and is shut again.</summary>
    public IEnumerator PlayAlphaDown(int number)
    {
        var chest = chests[number];
        light.Active = chest.Open.Active = false;
        chest.Closed.Active = true;
        yield return Land(chest);
    }

    private static string ShutSprite(int number) => $"chest_{ChestGame.BaseMultiples[number]}";

    private static void Resize(Node node, float size) => node.LocalScale = new(size, size, 1);

    private static void Write(Chest chest, int multiple, bool isRaised)
    {
        var text = "x" + multiple.ToString(CultureInfo.InvariantCulture);
        foreach (var (number, raised) in chest.Numbers)
        {
            number.Node.Active = !isRaised;
            raised.Node.Active = isRaised;
            number.SetNumber(text);
            raised.SetNumber(text);
        }
    }

    private Chest AddChest(Node row, Node near, int multiple, float x)
    {
        var closed = row.AddNode($"Chest{multiple}", x, Floor);
        closed.AddSprite("glow", 0, -86, 300, 70).Color = Color.FromHex("#000000d0");
        closed.AddSprite($"chest_{multiple}", 0, 0, 196, 179, kit.Bundle);
        var onClosed = AddNumbers(closed, -44, 66);
        var fire = closed.AddNode("Fire");
        fire.AddLight("glow", 0, -40, 260, "#ff7a20e0");
        foreach (var side in (int[])[-1, 0, 1])
            fire.AddSprite("flame", side * 58, -34 + 10 * (side & 1), 84, 96, kit.Bundle).Node.Beating(1.15f);
        var open = near.AddNode("Open", 0, 0);
        var lid = open.AddSprite($"open_{multiple}", 0, 0, 290, 290, kit.Bundle);
        return new(x, closed, open, lid, fire, [onClosed, AddNumbers(open, -72, 86)]);
    }

    private (AbstractSpriteNumber Number, AbstractSpriteNumber Raised) AddNumbers(Node chest, int y, int size) =>
        (kit.AddNumber(chest, 0, y, size), kit.AddNumber(chest, 0, y, size + 8, figures: "great"));

    private IEnumerator Land(Chest chest)
    {
        yield return Motions.Over(
            0.3f,
            share => chest.Closed.LocalPosition = new(chest.X, Floor + 260 * (1 - share * share), 0)
        );
        sounds.PlaySound("chest_land");
    }

    /// <param name="Open">In front of the machine.</param>
    /// <param name="Numbers">What it holds, as written on the closed chest and on the open one.</param>
    private sealed record Chest(
        float X,
        Node Closed,
        Node Open,
        Sprite Lid,
        Node Fire,
        (AbstractSpriteNumber Number, AbstractSpriteNumber Raised)[] Numbers
    );
}
