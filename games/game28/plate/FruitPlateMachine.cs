using System.Collections;
using Engine;
using Games.Kit;
using Jux;
using static Game28.Plate;

namespace Game28;

/// <summary>The board: suits drop out of it, roll, land, dance when they win, and close the gaps of those that vanish.</summary>
public sealed class FruitPlateMachine : Component
{
    /// <summary>From this tick on all winners dance, and at full speed.</summary>
    private const int AllDanceTick = 13;

    private readonly Sprite[] sockets = new Sprite[Form.Count];

    /// <summary>The suit that stands in each cell.</summary>
    private readonly SquareUnit[] units = new SquareUnit[Form.Count];

    private SlotScene kit = null!;
    private SoundHolder sounds = null!;
    private GameSpeed_G28 speed = null!;
    private bool hasLanded;

    /// <summary>The board before the spin, which comes back if there is no result.</summary>
    public int[] LastKinds { get; private set; } = [];

    private bool IsMoving => Array.Exists(units, unit => unit.IsMoving);

    public static FruitPlateMachine Create(SlotScene kit, SoundHolder sounds, GameSpeed_G28 speed) =>
        kit.Reels.Add<FruitPlateMachine>(plate =>
        {
            (plate.kit, plate.sounds, plate.speed) = (kit, sounds, speed);
            foreach (var (cell, place) in kit.Shape.CellsByColumns.Index())
            {
                plate.sockets[cell] = kit.Board.AddSprite("cell", place.X, place.Y, atlas: kit.Bundle);
                plate.units[cell] = new(kit, place.X);
            }
            kit.Worlds.Changed.Add(_ => plate.DressSockets());
        });

    public void InitialScreen(int[] kinds)
    {
        foreach (var (cell, place) in Form.Places.Index())
            units[cell].Place(kinds[cell], place.Row);
        ShowDark(true);
    }

    public void ShowDark(bool isDark)
    {
        foreach (var unit in units)
            unit.IsDark = isDark;
    }

    /// <summary>The old board leaves, one suit after the other.</summary>
    public void DropOut()
    {
        LastKinds = Array.ConvertAll(units, unit => unit.Kind);
        foreach (var (cell, place) in Form.Places.Index())
            units[cell].DropOut(cell + place.Column);
    }

    /// <summary>From the right column to the left, and row upon row.</summary>
    public void StartRotate()
    {
        ShowDark(false);
        foreach (var (cell, place) in Form.Places.Index())
            units[cell].Roll((Form.Rows - 1 - place.Row) * 5 + Form.Columns - 1 - place.Column);
    }

    /// <summary>The suits come to rest in the order in which they roll.</summary>
    public IEnumerator Land(int[] kinds)
    {
        // a refusal comes while the old board is still leaving
        if (!Array.TrueForAll(units, unit => unit.IsRolling))
            StartRotate();
        foreach (var column in Form.Reels)
        {
            // rolling suits keep their order from the bottom up, but any of them may be the lowest
            SquareUnit[] rolling = [.. column.Reverse().Select(cell => units[cell])];
            var lowest = Array.IndexOf(rolling, rolling.MinBy(unit => unit.Height));
            foreach (var (place, cell) in column.Reverse().Index())
            {
                units[cell] = rolling[(lowest + place) % rolling.Length];
                units[cell].StopRolling(kinds[cell], Form.Places[cell].Row);
            }
        }
        return UntilLanded();
    }

    /// <summary>The winners dance, in a wave from the lower right corner.</summary>
    public IEnumerator RotateAnimation(bool[] marks)
    {
        int[] winners = [.. Enumerable.Range(0, Form.Count).Where(cell => marks[cell])];
        sounds.PlaySound("wave");
        var isOver = false;
        for (var tick = 2; !isOver; tick++)
        {
            isOver = true;
            foreach (var cell in winners)
            {
                var start = Math.Min(2 + 2 * StepsFromCorner(cell), AllDanceTick);
                if (tick == start)
                    units[cell].StartDance();
                if (tick >= AllDanceTick || (tick >= start && tick % 2 == 0))
                    isOver &= units[cell].Dance(speed.g_iFruitPlateMachine_SquareAnimationRepeatCount);
                else
                    isOver = false;
            }
            yield return Ticks.Wait(1);
        }
    }

    /// <summary>Diagonals between a cell and the lower right corner, where all waves begin.</summary>
    public static int StepsFromCorner(int cell) =>
        Form.Columns + Form.Rows - 2 - Form.Places[cell].Column - Form.Places[cell].Row;

    /// <summary>The cells of those that are about to vanish light up in the colour of their suit.</summary>
    public void Light(Step step)
    {
        for (var cell = 0; cell < Form.Count; cell++)
            if (step.Burst[cell])
                (sockets[cell].SpriteName, sockets[cell].Color) = ("cell_hit", Suits.Colors[step.Kinds[cell]]);
    }

    public void HideUnit(int cell)
    {
        units[cell].Hide();
        (sockets[cell].SpriteName, sockets[cell].Color) = (PlainSocket, Color.White);
    }

    public void HideAll()
    {
        for (var cell = 0; cell < Form.Count; cell++)
            HideUnit(cell);
    }

    /// <summary>All cells but the corners, which the bonus game has locked.</summary>
    public void HideInner()
    {
        foreach (var cell in Inner)
            HideUnit(cell);
    }

    /// <summary>What is left closes the gaps, and new suits fall in above it.</summary>
    public IEnumerator Refill(Step last, int[] kinds)
    {
        foreach (var lane in LanesOf(last.Act > 0))
        {
            SquareUnit[] left = [.. lane.Where(cell => !last.Burst[cell]).Select(cell => units[cell])];
            SquareUnit[] burst = [.. lane.Where(cell => last.Burst[cell]).Select(cell => units[cell])];
            foreach (var (place, cell) in lane.Index())
            {
                units[cell] = place < left.Length ? left[place] : burst[place - left.Length];
                if (place >= left.Length)
                    units[cell].Kind = kinds[cell];
            }
        }
        return FallIn(Enumerable.Range(0, Form.Count));
    }

    /// <summary>Four stars fall into the corners, where they stay.</summary>
    public IEnumerator FillCorners()
    {
        foreach (var cell in Locked)
            units[cell].Kind = Star;
        return FallIn(Locked);
    }

    /// <summary>All other cells, for a round of the bonus game.</summary>
    public IEnumerator FillInner(int[] kinds)
    {
        foreach (var cell in Inner)
            units[cell].Kind = kinds[cell];
        return FallIn(Inner);
    }

    protected override void OnUpdate()
    {
        foreach (var unit in units)
            if (unit.Move() && !hasLanded)
            {
                hasLanded = true;
                sounds.PlaySound("land");
            }
    }

    private void DressSockets()
    {
        foreach (var socket in sockets)
            socket.SpriteName = PlainSocket;
    }

    private static IEnumerable<int> Inner => Enumerable.Range(0, Form.Count).Except(Locked);

    private string PlainSocket => kit.Worlds.Current.Name == "" ? "cell" : "cell_bonus";

    /// <summary>The lower rows start first.</summary>
    private IEnumerator FallIn(IEnumerable<int> cells)
    {
        foreach (var cell in cells)
        {
            var row = Form.Places[cell].Row;
            units[cell].FallTo(row, Form.Rows - 1 - row);
        }
        return UntilLanded();
    }

    private IEnumerator UntilLanded()
    {
        hasLanded = false;
        return Wait.While(() => IsMoving);
    }
}
