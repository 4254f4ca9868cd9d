/*
 * Shows the twelve signs on an ellipse, with their multipliers, and lights them up. Signs 1 to 4
 * carry their fixed multipliers from the start; the other eight go from sealed to rolling numbers
 * to the result's numbers through ShowUnknown, Roll and Show. Lighting is separate from the
 * numbers: Highlight switches one sign, and Darken puts out the lot.
 */
using Engine;
using Games.Kit;

namespace Game07;

/// <summary>The twelve signs inside the ring, each with its multiplier.</summary>
public sealed class Dial
{
    private const int Size = 96;

    private static readonly Ellipse Track = new(238, 146);

    /// <summary>
    /// Index 0 holds sign 1, since the goddess, sign 0, has no place on the dial.
    /// </summary>
    private readonly Sign[] signs;

    public Dial(Node clock, SlotScene kit)
    {
        // over all signs, so that none hides its neighbour's number
        var (medals, numbers) = (clock.AddNode("Signs"), clock.AddNode("Numbers"));
        signs = [.. Enumerable.Range(1, Zodiac.Signs).Select(sign => new Sign(medals, numbers, kit, sign))];
    }

    /// <summary>Before the first round the free multipliers are not known.</summary>
    public void ShowUnknown()
    {
        foreach (var sign in signs.Skip(Zodiac.Fixed.Count))
            sign.Show(null);
    }

    /// <summary>Random numbers in place of the free multipliers, until the result has come.</summary>
    public void Roll()
    {
        foreach (var sign in signs.Skip(Zodiac.Fixed.Count))
            sign.Show(Maths.RandomInt(2, 41));
    }

    /// <param name="multipliers">By sign.</param>
    public void Show(int[] multipliers)
    {
        // The multipliers are counted by sign, with the goddess's 0 in front, hence the + 1: the
        // entry at index 4 is sign 5 and shows multipliers[5], the first of the free ones.
        foreach (var (number, sign) in signs.Index())
            sign.Show(multipliers[number + 1]);
    }

    /// <summary>
    /// Takes signs 1 to 12 only; the goddess's 0 would give index -1 and throw.
    /// </summary>
    public void Highlight(int sign, bool isLit) => signs[sign - 1].Highlight(isLit);

    public void Darken()
    {
        foreach (var sign in signs)
            sign.Highlight(false);
    }

    private sealed class Sign
    {
        private readonly AbstractSpriteNumber multiplier;
        private readonly Node plate;
        private readonly Node unknown;
        private readonly Node light;
        private readonly Node figure;
        /// <summary>
        /// Null when the art has no frames for the sign; its figure then only grows when lit.
        /// </summary>
        private readonly SpriteSequence? act;
        private readonly string still;

        public Sign(Node medals, Node numbers, SlotScene kit, int sign)
        {
            // Sign 1 stands at 0 of the way round, sign 4 at 3 / 12 = 0.25. The 1f keeps the
            // division from being done in integers, which would put all signs at 0.
            var place = Track.At((sign - 1f) / Zodiac.Signs);
            var node = medals.AddNode($"Sign{sign}", place.X, place.Y);
            var number = numbers.AddNode($"Number{sign}", place.X, place.Y);
            node.LocalScale = number.LocalScale = new(1.1f, 1.1f, 1);
            node.AddSprite(SymbolNames.Plate(sign), 0, 0, Size, Size, kit.Bundle);
            light = node.AddNode("Light");
            light.AddLight("glow", 0, 0, 210, "#ffd860");
            light.AddSprite("plate_lit", 0, 0, atlas: kit.Bundle);
            light.AddRays(0, 0, 190, "#fff0a0c0");
            still = SymbolNames.Picture(sign);
            var picture = node.AddSprite(still, 0, 12, 76, 76, kit.Bundle);
            figure = picture.Node;
            if (Acting.FramesOf(kit.Art, SymbolNames.Of(sign)) is { Length: > 0 } frames)
                act = figure.Add<SpriteSequence>(it =>
                    (it.Names, it.FramesPerSecond, it.Enabled) = (frames, Acting.FramesPerSecond, false)
                );
            plate = number.AddSprite("times", 0, -38, atlas: kit.Bundle).Node;
            multiplier = number.AddNumber("", 0, -38, 25, atlas: kit.Bundle);
            unknown = number.AddSprite("sealed", 0, -36, atlas: kit.Bundle).Node;
            // Sign 4 starts with 30, the last fixed multiplier; from sign 5 on the number starts
            // sealed.
            Show(sign <= Zodiac.Fixed.Count ? Zodiac.Fixed[sign - 1] : null);
            Highlight(false);
        }

        /// <summary>
        /// Null means not yet known: the seal takes the place of the plate, and the number is
        /// emptied.
        /// </summary>
        public void Show(int? times)
        {
            (unknown.Active, plate.Active) = (times == null, times != null);
            multiplier.SetNumber(times == null ? "" : $"x{times}");
        }

        /// <summary>Its figure comes to life.</summary>
        public void Highlight(bool isLit)
        {
            light.Active = isLit;
            figure.LocalScale = isLit ? new(1.18f, 1.18f, 1) : new(1, 1, 1);
            if (act == null)
                return;
            act.Enabled = isLit;
            // The sequence can be stopped at any of its frames, so the still picture has to be put
            // back by name.
            if (!isLit)
                figure.Need<Sprite>().SpriteName = still;
        }
    }
}
