using Games.Kit;

namespace Game54;

/// <summary>What a number of the duel is for.</summary>
public enum Ask
{
    /// <summary>Whose grid comes next. Mostly there is one answer only.</summary>
    Fighter,
    Icon,

    /// <summary>The icon that all medals turn into.</summary>
    Medal,

    /// <summary>How many missiles fly.</summary>
    Missiles,
    Missile,

    /// <summary>How many gold swords stand up to the great spell.</summary>
    GoldSwords,
    GoldSword,
}

/// <summary>Gives the duel its next number, which should be one of the choices.</summary>
public delegate int NextNumber(Ask ask, IReadOnlyList<int> choices);

/// <summary>
/// The rules of the duel. They play it from the first grid to the great spell that ends it, and ask for each number as
/// they need it: the house draws it and notes it, the client reads it back and comes to the same duel.
/// </summary>
public sealed class Duel
{
    public const int FullMagic = 100;

    /// <summary>Up to so many gold swords don't break the great spell.</summary>
    public const int TooFewSwords = 4;

    /// <summary>What a broken spell leaves of the magic.</summary>
    public const int MagicAfterSpell = 50;

    /// <summary>The most missiles that fly at once.</summary>
    public const int MostMissiles = 12;

    private const int SmallestGroup = 3;

    /// <summary>Fewer crystal balls call nobody.</summary>
    private const int FewestBalls = 4;

    /// <summary>Each icon that bursts pays so many hundredths of the total bet, and for the lion twice as much.</summary>
    private static readonly int[] Pays = [80, 40, 10, 6, 0, 0];

    private static readonly int[][][] Neighbours =
    [
        .. Enum.GetValues<Fighter>().Select(fighter => BoardForm.Even(Grid.BarsOf(fighter), Grid.Slots).Neighbours),
    ];

    private readonly NextNumber next;
    private int magic;

    private Duel(NextNumber next) => this.next = next;

    /// <summary>The grids of a whole duel. Each is told as soon as all is known that happens on it.</summary>
    /// <exception cref="FormatException">A number makes no sense.</exception>
    public static IEnumerable<Grid> Play(NextNumber next) => new Duel(next).Play();

    public static int PayOf(int icon) => Pays[icon];

    /// <summary>How a cell is numbered in messages: ten to a bar.</summary>
    public static int CodeOf(int cell) => cell / Grid.Slots * 10 + cell % Grid.Slots;

    private IEnumerable<Grid> Play()
    {
        var fighter = AskFighter(Fighter.Wizard);
        var icons = Deal(fighter);
        int[] held = []; // the wizard's, while another fights
        while (true)
        {
            var grid = Fight(fighter, icons);
            yield return grid;
            int[]? emptied = null;
            if (grid.Called is { } called)
                (held, fighter) = (icons, called);
            else if (grid.IsSpellBroken)
                (magic, fighter) = (MagicAfterSpell, Fighter.Wizard);
            else if (grid.GoldSwords != null)
                yield break;
            else if (grid.Units > 0)
                emptied = [.. grid.Burst, .. grid.Prey, .. grid.Missiles, .. grid.Swords];
            else if (fighter != Fighter.Wizard)
            {
                (fighter, icons) = (Fighter.Wizard, held);
                emptied = CellsWith(icons, Grid.Special);
            }
            // it has been told already who is called
            if (grid.Called == null)
                next(Ask.Fighter, [(int)fighter]);
            if (emptied == null)
                icons = Deal(fighter);
            else
                Refill(fighter, icons, emptied);
        }
    }

    /// <summary>All that happens on one grid. Medals change the icons for good.</summary>
    private Grid Fight(Fighter fighter, int[] icons)
    {
        var grid = new Grid(fighter, icons) { Medals = CellsWith(icons, Grid.Medal) };
        if (grid.Medals.Length > 0)
        {
            grid.MedalIcon = AskIcon(Ask.Medal, Grid.LastPaying);
            Array.ForEach(grid.Medals, cell => icons[cell] = grid.MedalIcon);
        }
        grid.Burst = [.. FindGroups(fighter, icons).SelectMany(group => group).Order()];
        grid.Units = PayFor(fighter, icons, grid.Burst);
        var special = CellsWith(icons, Grid.Special);
        if (fighter != Fighter.Wizard)
        {
            grid.Swords = special;
            // the first sword only scratches
            grid.Loss = 5 * Math.Max(0, special.Length - 1);
            magic = Math.Max(0, magic - grid.Loss);
        }
        if (grid.Units == 0)
        {
            next(Ask.Missiles, [0]);
            if (fighter == Fighter.Wizard && special.Length >= FewestBalls)
                (grid.Balls, grid.Called) = (special, AskFighter(Fighter.Mouse, Fighter.Lion));
            return grid;
        }
        if (fighter == Fighter.Lion)
        {
            var kinds = grid.Burst.Select(cell => icons[cell]).ToHashSet();
            grid.Prey = [.. Grid.CellsOf(fighter).Where(cell => kinds.Contains(icons[cell])).Except(grid.Burst)];
            grid.Units += PayFor(fighter, icons, grid.Prey);
        }
        grid.Gain = GainOf(fighter, grid.Burst.Length + grid.Prey.Length);
        magic = Math.Min(FullMagic, magic + grid.Gain);
        int[] targets = [.. Grid.CellsOf(fighter).Except(grid.Burst).Except(special)];
        if (fighter == Fighter.Wizard)
            grid.Missiles = AskCells(Ask.Missiles, Ask.Missile, targets, MostMissiles);
        else
            next(Ask.Missiles, [0]);
        grid.Units += PayFor(fighter, icons, [.. grid.Missiles.Intersect(targets)]);
        if (magic == FullMagic)
            grid.GoldSwords = AskCells(Ask.GoldSwords, Ask.GoldSword, Grid.CellsOf(Fighter.Wizard), most: 24);
        return grid;
    }

    /// <summary>Equal paying icons that touch along their edges.</summary>
    private static List<int[]> FindGroups(Fighter fighter, int[] icons) =>
        Groups.Find(
            icons,
            Neighbours[(int)fighter],
            (first, other) => other == first && first is >= 0 and <= Grid.LastPaying,
            SmallestGroup
        );

    private static long PayFor(Fighter fighter, int[] icons, int[] cells) =>
        cells.Sum(cell => Pays[icons[cell]]) * (fighter == Fighter.Lion ? 2 : 1);

    /// <summary>The mouse only makes room: she never adds to the magic.</summary>
    private static int GainOf(Fighter fighter, int burst) =>
        (int)fighter
        * burst switch
        {
            > 20 => 50,
            > 10 => 20,
            _ => 10,
        };

    private static int[] CellsWith(int[] icons, int icon) =>
        [.. Enumerable.Range(0, icons.Length).Where(cell => icons[cell] == icon)];

    private int[] Deal(Fighter fighter)
    {
        var icons = new int[Grid.BarsOf(fighter) * Grid.Slots];
        Array.Fill(icons, Grid.Hole);
        Refill(fighter, icons, Grid.CellsOf(fighter));
        return icons;
    }

    /// <summary>New icons come bar by bar from the top, whatever order the cells are in.</summary>
    private void Refill(Fighter fighter, int[] icons, int[] cells)
    {
        foreach (var cell in Grid.CellsOf(fighter).Where(cells.Contains))
            icons[cell] = AskIcon(Ask.Icon, Grid.Special);
    }

    /// <param name="last">Ours are no higher; a medal of another house may turn into any icon.</param>
    private int AskIcon(Ask ask, int last) =>
        Check(ask, next(ask, [.. Enumerable.Range(0, last + 1)]), to: Grid.Special);

    private Fighter AskFighter(params Fighter[] choices)
    {
        var number = next(Ask.Fighter, [.. choices.Cast<int>()]);
        return choices.Contains((Fighter)number) ? (Fighter)number : throw Nonsense(Ask.Fighter, number);
    }

    /// <summary>How many cells there are, and then each of them.</summary>
    private int[] AskCells(Ask count, Ask which, int[] cells, int most)
    {
        var open = cells.Select(CodeOf).ToList();
        var all = Array.ConvertAll(Grid.CellsOf(Fighter.Wizard), CodeOf);
        var chosen = new int[
            Check(count, next(count, [.. Enumerable.Range(0, Math.Min(most, open.Count) + 1)]), all.Length)
        ];
        for (var i = 0; i < chosen.Length; i++)
        {
            var code = next(which, open);
            open.Remove(code);
            chosen[i] = all.Contains(code) ? code / 10 * Grid.Slots + code % 10 : throw Nonsense(which, code);
        }
        return chosen;
    }

    private static int Check(Ask ask, int number, int to) =>
        number >= 0 && number <= to ? number : throw Nonsense(ask, number);

    private static FormatException Nonsense(Ask ask, int number) => new($"The duel can't take {number} for its {ask}");
}
