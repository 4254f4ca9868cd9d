using Engine;
using Games.Kit;
using Games.PickRows;

namespace Game233;

/// <summary>The reels with the god of wealth beside them: at a line of his own picture he laughs and throws ingots.</summary>
public sealed class Mammon : ReelGameController
{
    private const float X = -535;

    private Character god = null!;
    private Particles ingots = null!;

    /// <param name="river">The world of the free games.</param>
    public void Seat(SlotScene kit, World river)
    {
        god = kit.AddCharacter("hero", X, 300, y: 58);
        god.Add(Acts.Cheer(Acts.CheerName).On(Character.Body).Y((0, 0), (0.4f, 14), (1.3f, 0)));
        kit.Ground.AddSprite("great_ingot", X, 52, atlas: kit.Bundle);
        kit.Ground.AddSprite("heap", -X, 40, atlas: kit.Bundle);
        // not in the bonus, where what each row adds rises in its place
        foreach (var world in (World[])[kit.Home, river])
            kit.AddCharacter("toad", -X, 214, world, y: 62);
        ingots = kit
            .Front.AddNode("Ingots", X, -90)
            .Add<Particles>(thrown =>
            {
                (thrown.Atlas, thrown.SpriteNames, thrown.Life) = (kit.Art, ["ingot"], 2);
                (thrown.Speed, thrown.Direction, thrown.Gravity) = ((650, 1150), (38, 80), 1200);
                (thrown.Size, thrown.Spin) = ((0.7f, 1.3f), (-300, 300));
            });
    }

    protected override void OnWinShown()
    {
        base.OnWinShown();
        if (!Round.g_bMammon)
            return;
        god.Play(Acts.CheerName);
        ingots.Emit(Kit.IsSmall(Round.g_lScore) ? 4 : 22);
    }
}
