using Engine;
using Games.Kit;

namespace Game59;

/// <summary>The flames on the cells that a fireball has hit.</summary>
public sealed class FireWall
{
    private readonly Particles[] flames;

    public FireWall(SlotScene kit) =>
        flames = [
            .. kit
                .Shape.CellsByColumns.Skip(FreeGameMission.FirstCell)
                .Take(FreeGameMission.SpinningCells)
                .Select(cell => AddFlames(kit, kit.Front, cell.X, cell.Y - kit.Shape.CellHeight * 0.4f, 104)),
        ];

    /// <summary>A row of flames that burns as long as it has a rate.</summary>
    public static Particles AddFlames(SlotScene kit, Node parent, float x, float y, float width) =>
        parent
            .AddNode("Flames", x, y)
            .Add<Particles>(fire =>
            {
                (fire.Atlas, fire.SpriteNames, fire.Limit) = (kit.Art, ["flame"], 40);
                (fire.Life, fire.Speed, fire.Direction) = ((0.35f, 0.75f), (60, 190), (80, 100));
                (fire.Size, fire.Rotation, fire.Spread) = ((0.2f, 0.55f), (-14, 14), new(width, 16));
                (fire.SizeOverLife, fire.AlphaOverLife) = (new((0, 1), (1, 0.3f)), new((0, 0), (0.2f, 1), (1, 0)));
            });

    /// <summary>Lets these cells burn, and no other.</summary>
    public void Play(params int[] cells)
    {
        for (var i = 0; i < flames.Length; i++)
            flames[i].Rate = cells.Contains(i + FreeGameMission.FirstCell) ? 46 : 0;
    }
}
