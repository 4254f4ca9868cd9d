/*
 * Puts a prize wheel together from sprites and hands back the parts that move or light up later.
 * Build hangs cells, spokes and amounts under Table, while frame, rim, lamps, hub and pointer hang
 * under the given place and stay still when the table turns. PaidWheelScene takes the returned
 * record apart by position, so the order of its parameters matters.
 */
using Engine;
using Jux;
using Utility;
using static Lobby.DailyBonus.DailyScene;

namespace Lobby.DailyBonus;

/// <summary>A wheel on its stand. Its first cell is at the top and the others follow anticlockwise.</summary>
/// <param name="Shine">Fades the frame in that marks the cell under the pointer.</param>
internal sealed record WheelScene(Node Table, RoulettePointAni Pointer, WheelLightMgr Lights, TweenAlpha Shine)
{
    private const int Diameter = 452;
    private const int LampRadius = 243;
    /// <summary>
    /// Even, so that the two white sets alternate all the way round; with 23, lamps 22 and 0 would
    /// be neighbours in the same set.
    /// </summary>
    private const int Lamps = 24;

    private static readonly string[] CellColours = ["red", "blue", "rose", "green", "violet", "teal"];
    private static readonly string[] LampColours = ["#ff5a5a", "#ffd24a", "#5aff9a", "#5ac8ff"];

    /// <param name="kind">"daily" or "paid": picks rim and hub.</param>
    public static WheelScene Build(Node place, string kind, long[] cells)
    {
        // its foot stands on the lower edge
        place.LocalScale = new(0.94f, 0.94f, 1);
        place.AddRays(0, 0, 980, "#ffd98a66");
        place.AddSprite("wheel_stand", 0, -357, atlas: Art);
        var table = place.AddNode("Table");
        var degrees = 360f / cells.Length;
        // A cell is gold if it holds the highest prize, even when several do; the others take
        // colours by index, so cells 1 and 7 are both blue.
        foreach (var (cell, prize) in cells.Index())
            AddCell(
                table,
                cell * degrees,
                degrees,
                prize == cells.Max() ? "gold" : CellColours[cell % CellColours.Length]
            );
        foreach (var (cell, prize) in cells.Index())
        {
            // Half a cell further on is the border: with 12 cells the spokes stand at 15, 45, 75
            // degrees and so on.
            Turned(table, (cell + 0.5f) * degrees).AddSprite("wheel_spoke", 0, Diameter / 4, atlas: Art);
            // The extra 90 degrees turn the label's own x axis outwards, so the amount reads along
            // the radius and ends 20 short of the rim.
            var text = Turned(table, cell * degrees + 90);
            text.AddLabel(
                ZibUtility.GetNumberWithComma(prize),
                Diameter / 2 - 20,
                0,
                30,
                TextStyle.Amount,
                136,
                Align.Right
            );
        }
        var frame = place.AddSprite("wheel_frame", atlas: Art);
        place.AddSprite($"wheel_rim_{kind}", atlas: Art);
        var lights = AddLamps(place);
        place.AddSprite($"wheel_hub_{kind}", atlas: Art);
        var pointer = place.AddNode("Pointer", 0, 268);
        pointer.AddSprite("wheel_pointer", 0, -10, atlas: Art);
        place.AddGlintsRound(Diameter + 60, Diameter + 60, 4);
        return new(table, pointer.Add<RoulettePointAni>(), lights, FadeIn(frame));
    }

    /// <summary>
    /// Centres the slice on its angle: of 12 cells, cell 1 belongs at 30 degrees, so its sprite is
    /// turned to 45 and the fill runs back to 15.
    /// </summary>
    private static void AddCell(Node table, float angle, float degrees, string colour)
    {
        // a fill begins at the top and runs clockwise
        var cell = Turned(table, angle + degrees / 2).AddSprite("wheel_" + colour, 0, 0, Diameter, Diameter, Art);
        (cell.Kind, cell.Fill, cell.FillAmount) = (SpriteKind.Filled, FillKind.Radial360, degrees / 360);
    }

    private static WheelLightMgr AddLamps(Node place)
    {
        // Sine gives X and cosine Y, so lamp 0 is at the top and lamp 6 at the right: the coloured
        // light, which follows this order, runs clockwise.
        var sockets = Enumerable
            .Range(0, Lamps)
            .Select(lamp => MathF.SinCos(lamp * MathF.Tau / Lamps))
            .Select(turn => (X: turn.Sin * LampRadius, Y: turn.Cos * LampRadius))
            .ToArray();
        foreach (var (x, y) in sockets)
            place.AddSprite("wheel_lamp", x, y, atlas: Art);
        // Two parents, each with twelve lights under it, let WheelLightMgr blink a whole set
        // through one alpha.
        var (circles, stars) = (place.AddSprite(""), place.AddSprite(""));
        foreach (var (lamp, (x, y)) in sockets.Index())
            (lamp % 2 == 0 ? circles : stars).Node.AddLight(lamp % 2 == 0 ? "glow" : "sparkle", x, y, 64, "#fff6d8");
        return place.Add<WheelLightMgr>(lights =>
        {
            (lights.m_wgWhiteCircleLight, lights.m_wgWhiteStarLight) = (circles, stars);
            lights.m_spListColorLight =
            [
                .. sockets.Select(
                    (at, lamp) => place.AddLight("glow", at.X, at.Y, 76, LampColours[lamp % LampColours.Length])
                ),
            ];
        });
    }

    private static Node Turned(Node table, float angle) => new("Cell", table) { LocalAngle = angle };
}
