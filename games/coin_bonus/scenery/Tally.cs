using Engine;

namespace Games.CoinBonus;

/// <summary>A number that the scenery shows with things: so many lamps are lit, so many coins lie on the heap.</summary>
public sealed class Tally : Component
{
    private Sprite[] things = [];
    private Color unlit;
    private int lit;

    /// <param name="unlit">The tint of those beyond the number; clear if left out.</param>
    public static Tally Of(Node node, IEnumerable<Sprite> things, string unlit = "#00000000") =>
        node.Add<Tally>(tally =>
        {
            (tally.things, tally.unlit) = ([.. things], Color.FromHex(unlit));
            tally.Show(0);
        });

    public void Show(int number)
    {
        foreach (var (place, thing) in things.Index())
        {
            thing.Color = place < number ? Color.White : unlit;
            if (place >= lit && place < number)
                Tween
                    .Value(1.7f, 1, 0.5f, size => thing.Node.LocalScale = new(size, size, 1))
                    .Ease(Ease.OutBounce)
                    .Bind(thing);
        }
        lit = number;
    }

    public void Count(int[] coins) => Show(coins.Length);
}
