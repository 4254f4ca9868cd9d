using System.Numerics;
using Engine;
using Games.Kit;

namespace Game39;

/// <summary>The ring of fourteen places round the lagoon, and what each is worth in this lap.</summary>
public sealed class MaryMap
{
    /// <summary>In the far half of the lagoon, so that it hides little of a runner on the near shore.</summary>
    public const float NewsY = 46;

    private const float MiddleY = -8;

    /// <summary>The first place lies a little right of the island's northern tip.</summary>
    private const float Start = 0.5f;

    private static readonly Ellipse Path = new(460, 164);

    private static readonly string[] Icons =
    [
        "flag",
        "tower",
        "coin",
        "heart",
        "coin",
        "coin",
        "coin",
        "jaws",
        "tower",
        "hook",
        "clock",
        "coin",
        "berries",
        "fairy",
    ];

    private static readonly Clip Swimming = new Clip("swim")
        .Looping()
        .On("Crocodile")
        .X((0, 190), (7, -190), (7.5f, -190), (14.5f, 190), (15, 190))
        .ScaleX((7, 1), (7.5f, -1), (14.5f, -1), (15, 1))
        .Y((0, 0), (1.5f, 6), (3, 0), (4.5f, 6), (6, 0), (7.5f, 6), (9, 0), (10.5f, 6), (12, 0), (13.5f, 6), (15, 0));

    private readonly SlotScene kit;
    private readonly Node stage;
    private readonly Place[] places;

    public MaryMap(SlotScene kit, Node parent)
    {
        (this.kit, stage) = (kit, parent);
        parent.AddSprite("island", 0, MiddleY, atlas: kit.Bundle);
        AddSwimmer();
        places = [.. Icons.Select((icon, place) => new Place(kit, parent, place, icon))];
    }

    /// <summary>Where the runner stands.</summary>
    public static Vector2 At(int place) => Path.At((place + Start) / MaryWalk.Places) + new Vector2(0, MiddleY);

    /// <summary>Whoever stands far away looks smaller.</summary>
    public static float SizeAt(Vector2 place) => 0.66f + 0.42f * Path.NearnessOf(place - new Vector2(0, MiddleY));

    public void Show(int[] ring)
    {
        foreach (var (index, place) in places.Index())
            place.Show(ring[index]);
    }

    /// <summary>A place lights up under somebody's feet.</summary>
    public void Light(int place, bool isLit)
    {
        places[place].Light(isLit);
        if (isLit)
            stage.AddFlare(At(place), 220, "#fff0a0");
    }

    /// <summary>Its worth has been taken.</summary>
    public void Take(int place) => places[place].Show(0);

    /// <summary>The crocodile crosses the lagoon, to and fro.</summary>
    private void AddSwimmer()
    {
        var place = stage.AddNode("Swimmer", 0, MiddleY);
        place.AddNode("Crocodile").AddSprite("crocodile", 0, 0, 176, 104, kit.Bundle);
        place.Add<ClipPlayer>(player =>
        {
            (player.Clip, player.PlayWhenEnabled) = (Swimming, true);
        });
    }

    private sealed class Place
    {
        private readonly Sprite ground;
        private readonly string look;
        private readonly Node icon;
        private readonly AbstractSpriteNumber worth;
        private readonly string sign;

        public Place(SlotScene kit, Node parent, int index, string picture)
        {
            var at = At(index);
            var node = parent.AddNode("Place", at.X, at.Y);
            sign = MaryWalk.IsBonus(index) ? "x" : "+";
            look =
                MaryWalk.IsBonus(index) ? "place"
                : MaryWalk.IsSpin(index) ? "place_spin"
                : "place_event";
            ground = node.AddSprite(look, 0, 0, atlas: kit.Bundle);
            icon = node.AddSprite(picture, 0, 22, 64, 64, kit.Bundle).Node;
            worth = kit.AddNumber(node, 0, -16, 40);
        }

        public void Show(int value)
        {
            worth.Node.Active = value > 0;
            worth.SetNumber(sign + value);
        }

        public void Light(bool isLit)
        {
            ground.SpriteName = isLit ? "place_now" : look;
            icon.LocalScale = isLit ? new(1.2f, 1.2f, 1) : Vector3.One;
        }
    }
}
