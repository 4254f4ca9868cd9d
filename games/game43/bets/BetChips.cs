using Engine;
using Games.Kit;

namespace Game43;

/// <summary>Chips on an area, in stacks of one value each, and the amount under them.</summary>
public sealed class BetChips
{
    private const int Slots = 8;

    /// <summary>A win also needs the small change of a commission.</summary>
    private static readonly Chips WithChange = Art.Chips with
    {
        Values = [2500, 10_000, 50_000, 100_000, 500_000, 1_000_000],
    };

    private static readonly string[] sNames = ["chip_sn1", "chip_sn2", "chip_s1", "chip_s2", "chip_s3", "chip_s4"];

    private readonly Sprite[][] stacks;
    private readonly Label label;

    public BetChips(Node area, float y, int stackCount, string plate)
    {
        // from the middle outwards, so that a few chips stand in the middle
        stacks =
        [
            .. Enumerable.Range(0, stackCount).Select(i => AddStack(area, (i + 1) / 2 * (i % 2 == 0 ? 45 : -45), y)),
        ];
        goLabel = area.AddArt(plate, 0, y - 27, 112, 26);
        label = goLabel.Node.AddLabel("", 0, 0, 17, TextStyle.Amount, 100);
        bet = 0;
    }

    public Sprite goLabel { get; }

    /// <summary>In units.</summary>
    public int bet
    {
        set
        {
            setLabel(value);
            result = value * Area.BetUnit;
        }
    }

    /// <summary>In coins; leaves the label as it is. Chips that find no room are not drawn.</summary>
    public long result
    {
        set
        {
            var columns = WithChange
                .Split(value)
                .Take(stacks.Length * Slots)
                .GroupBy(chip => chip)
                .SelectMany(alike => alike.Chunk(Slots))
                .ToArray();
            foreach (var (i, stack) in stacks.Index())
            foreach (var (slot, chip) in stack.Index())
                chip.SpriteName = i < columns.Length && slot < columns[i].Length ? sNames[columns[i][slot]] : "";
        }
    }

    public IEnumerable<string> Drawn =>
        stacks.SelectMany(stack => stack).Select(chip => chip.SpriteName).Where(name => name != "");

    public void setLabel(int units) => (label.Text, goLabel.Node.Active) = ($"{units * Area.BetUnit:N0}", units != 0);

    private static Sprite[] AddStack(Node area, float x, float y) =>
        [.. Enumerable.Range(0, Slots).Select(i => area.AddArt("", x + i * 7 % 3 - 1, y + 3 * i, 46, 36))];
}
