/*
 * Draws a wheel of prizes and turns it to a result that is already settled. SetWheel picks the
 * board for a rank, puts its pictures on the spokes and turns the disc back to zero; Play then
 * looks for the prize on that same board and spins to it. SetWheel therefore has to come first,
 * and the prize must be on the board of that rank. WheelManager also uses PictureOf to show the
 * prize by itself.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game60;

/// <summary>A tractor's wheel with sixteen prizes. Which they are depends on the place that the player has reached.</summary>
public sealed class PrizeWheel
{
    /// <summary>
    /// 22.5 degrees for each slice. The number of entries in a board has to agree with it.
    /// </summary>
    private const float Step = 360f / 16;
    private const float Radius = 156;

    private static readonly PointerSpin Spin = new()
    {
        SpeedUp = 1.06f,
        TopSpeed = 9,
        Frames = 110,
        Turns = 1,
        MoreTurns = 1,
    };

    /// <summary>By place, clockwise from the top. Each has every prize that the house may give.</summary>
    private static readonly EWheelUnit[][] Boards =
    [
        Parse("2 a 3 2 b 5 2 * 3 c 2 10 d 3 100 5"),
        Parse("2 a 3 2 b 5 2 * 3 c 2 10 d 2 100 3"),
        Parse("2 a 2 3 b 5 2 * 2 c 3 10 d 2 100 2"),
        Parse("2 a 2 3 b 2 5 * 2 c 2 10 d 2 100 2"),
    ];

    private readonly SoundHolder sounds;
    private readonly Node disc;
    private readonly Node pointer;
    private readonly Sprite[] units;
    private readonly Sprite medal;
    /// <summary>
    /// The board that is on show. Play searches it, so it must match the pictures on the spokes.
    /// </summary>
    private EWheelUnit[] board = Boards[0];

    public PrizeWheel(SlotScene kit, SoundHolder sounds, Node parent, float x, float y)
    {
        this.sounds = sounds;
        Node = parent.AddNode("PrizeWheel", x, y);
        Node.AddLight("glow", 0, 0, 760, "#ffd070a0").Breathing(0.6f, 1.2f);
        disc = Node.AddNode("Disc");
        disc.AddSprite("wheel", atlas: kit.Bundle);
        units = [.. Boards[0].Select((_, index) => AddUnit(index))];
        medal = Node.AddSprite("medal_1", 0, 0, 92, 92, kit.Bundle);
        pointer = Node.AddSprite("pointer", 0, 236, atlas: kit.Bundle).Node;

        Sprite AddUnit(int index)
        {
            var spoke = disc.AddNode($"Unit{index}");
            // The spokes are turned the opposite way to the disc, so a disc angle of index * Step
            // brings that spoke to the top, under the pointer. Spoke 3 lies at -67.5 and comes up
            // at 67.5.
            spoke.LocalAngle = -index * Step;
            return spoke.AddSprite("unit_2", 0, Radius, atlas: kit.Bundle);
        }
    }

    public Node Node { get; }

    public void SetWheel(int rank)
    {
        (board, disc.LocalAngle, medal.SpriteName) = (Boards[rank], 0, ScoreBox.MedalOf(rank));
        // Pairs by index, so spoke 0 shows the first entry of the board.
        foreach (var (unit, prize) in units.Zip(board))
        {
            unit.SpriteName = PictureOf(prize);
            // The pictures differ in size, so the size is taken anew after the change of sprite
            // and before the scale is set.
            unit.MakePixelPerfect();
            var scale = BonusData.IsMulti(prize) ? 0.92f : 0.72f;
            unit.Node.LocalScale = new(scale, scale, 1);
        }
    }

    /// <summary>Stops at one of the slices with this prize.</summary>
    public IEnumerator Play(EWheelUnit prize)
    {
        // A prize may be on several slices, and chance picks one of them. Slice 4 gives a goal of
        // 90 degrees.
        var goal = Maths.RandomOf([.. Enumerable.Range(0, board.Length).Where(index => board[index] == prize)]) * Step;
        var slice = 0;
        return Spin.Run(0, goal, Turn);

        void Turn(float angle)
        {
            disc.LocalAngle = angle;
            // How far the current slice has passed the pointer, from 0 up to 1. The pointer is
            // pushed aside by a new slice and falls back over the first 30 percent: at 0.15 it
            // stands at 7 degrees, and from 0.3 on at 0.
            var kick = angle / Step % 1;
            pointer.LocalAngle = kick < 0.3f ? 14 * (1 - kick / 0.3f) : 0;
            // Ticks when the slice changes. If one frame passes over several slices, they share
            // one tick.
            if ((int)(angle / Step) is var next && next != slice)
            {
                slice = next;
                sounds.PlaySound("wheel_tick");
            }
        }
    }

    public static string PictureOf(EWheelUnit prize) =>
        BonusData.IsMulti(prize) ? $"unit_{BonusData.GetMultiValue(prize)}"
        : prize == EWheelUnit.ANIMAL_All ? "unit_all"
        : $"unit_{(AnimalType)BonusData.GetAnimalIndex(prize)}".ToLowerInvariant();

    /// <summary>Factors, the animals a to d, and * for all of them.</summary>
    private static EWheelUnit[] Parse(string prizes) =>
        Array.ConvertAll(
            prizes.Split(' '),
            prize =>
                prize switch
                {
                    "2" => EWheelUnit.MULTI_1,
                    "3" => EWheelUnit.MULTI_2,
                    "5" => EWheelUnit.MULTI_3,
                    "10" => EWheelUnit.MULTI_4,
                    "100" => EWheelUnit.MULTI_5,
                    "*" => EWheelUnit.ANIMAL_All,
                    _ => EWheelUnit.ANIMAL_1 + (prize[0] - 'a'),
                }
        );
}
