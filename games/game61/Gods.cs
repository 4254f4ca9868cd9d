using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game61;

/// <summary>The three gods, numbered like their boards: their figures, their voices, and those on the pavilions' roofs.</summary>
public sealed class Gods
{
    public const int Blessing = 0;
    public const int Rank = 1;
    public const int LongLife = 2;

    /// <summary>Of a figure with its cloud, before it is scaled.</summary>
    private const int Height = 240;

    private static readonly string[] figures = ["hero", "rank", "life"];

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;

    public Gods(SlotScene kit, SoundHolder sounds)
    {
        (this.kit, this.sounds) = (kit, sounds);
        OnRoofs = [.. Enumerable.Range(0, Rules.Boards).Select(AddToRoof)];
    }

    public Character[] OnRoofs { get; }

    /// <summary>A god in a cloud up to his waist, who can throw a peach.</summary>
    /// <param name="y">Of his waist.</param>
    /// <param name="cloud">How high it is, before it is scaled.</param>
    public Character Add(Node parent, int god, float x, float y, int height, int cloud = 96)
    {
        var stand = parent.AddNode("God", x, y);
        stand.LocalScale = new((float)height / Height, (float)height / Height, 1);
        var character = Character.Create(stand, kit.Bundle, figures[god], 182, 0, -12);
        character.AddProp("Cloud", "cloud", 0, -12, 0, shown: cloud > 0).SetSize(270, cloud);
        character.AddProp("Peach", "peach", 96, 122, 90);
        return character.Add(Acts.Throw("throw", 1, "Peach"));
    }

    /// <param name="kind">"talk", "win", "lose" or "draw"; "find" and "bomb" on the map, "cheer" for great wilds.</param>
    /// <param name="line">Each has its own melody.</param>
    public void Say(int god, string kind, int line) => sounds.PlaySound($"voice_{god}_{kind}_{line}");

    /// <summary>A peach flies in an arc over the boards. Places are measured from the middle board.</summary>
    public IEnumerator FlyPeach(Vector2 from, Vector2 to, int frames)
    {
        var peach = kit.Front.AddSprite("peach", from.X, from.Y, 76, 76, kit.Bundle).Node;
        peach.AddGlints(0, 0, 50, 50, rate: 10).StayBehind = true;
        for (var frame = 1; frame <= frames; frame++)
        {
            var share = (float)frame / frames;
            var arc = MathF.Sin(share * MathF.PI);
            peach.LocalPosition = new(Vector2.Lerp(from, to, share) + new Vector2(0, 5 * frames * arc), 0);
            (peach.LocalAngle, peach.LocalScale) = (-360 * share, new(0.8f + 0.7f * arc));
            yield return null;
        }
        peach.Destroy();
    }

    private Character AddToRoof(int god)
    {
        // he leans over the roof, whose sign hides where he ends; the logo is higher than the others' signs
        var roof = kit.Frame.Node;
        var y = god == Rank ? 176 : 164;
        var character = Add(roof.Parent!, god, CBarManager.MiddleOf(god).X, y, 222, cloud: 0);
        // a leap would end behind the top bar
        character.Add(Acts.Rock());
        character.Node.Parent!.SiblingIndex = roof.SiblingIndex + 1;
        kit.Won.Add(win =>
        {
            if (!kit.IsSmall(win) && character.Node.ActiveInTree)
                character.Play(Acts.CheerName);
        });
        return character;
    }
}
