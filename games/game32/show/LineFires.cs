using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game32;

/// <summary>The nine lines. Each ends on both sides in an exhaust pipe with its number, out of which it fires.</summary>
public sealed class LineFires
{
    private const float Reach = 372;

    /// <summary>Alpha that a line gains or loses in a hundredth of a second.</summary>
    private const float Fading = 0.08f;

    private readonly LineSheet sheet;
    private readonly Vector2[][] ways;
    private readonly ExhaustFire[][] fires;

    public LineFires(SlotScene kit)
    {
        var cells = kit.Shape.Cells;
        ways =
        [
            .. Judge.lineFieldMap.Select(line =>
                Array.ConvertAll(line, cell => new Vector2(cells[cell].X, cells[cell].Y))
            ),
        ];
        sheet = new(kit.Front);
        var behind = kit.Board.AddNode("Exhausts");
        // three lines begin in each row, and end in the same one
        var places = Judge
            .lineFieldMap.Index()
            .GroupBy(line => line.Item[0])
            .SelectMany(row => row.Select((line, place) => (line.Index, Y: cells[line.Item[0]].Y + (1 - place) * 37)))
            .OrderBy(line => line.Index);
        fires = [.. places.Select(line => new[] { Add(-1, line), Add(1, line) })];

        ExhaustFire Add(int side, (int Index, float Y) line) =>
            ExhaustFire.Create(kit, behind, line.Index + 1, side * Reach, line.Y, side);
    }

    /// <summary>Adds a line to those that are seen.</summary>
    public void Show(int line) => sheet.Show(line, ways[line], 9);

    /// <summary>Flames shoot out of both ends of a line.</summary>
    public void Fire(int line) => Array.ForEach(fires[line], fire => fire.Shoot());

    public IEnumerator FadeIn(float seconds = 0.01f / Fading) => Motions.Over(seconds, share => sheet.Alpha = share);

    public IEnumerator FadeOut() => Motions.Over(0.01f / Fading, share => sheet.Alpha = 1 - share);

    public void Clear()
    {
        sheet.Clear();
        sheet.Alpha = 0;
    }
}
