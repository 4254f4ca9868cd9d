using Engine;
using Games.Kit;
using Games.PickRows;

namespace Game233;

/// <summary>The reels with the god of wealth beside them: at a line of his own picture he laughs, and lanterns rise.</summary>
public sealed class Mammon : ReelGameController
{
    private const float X = -535;

    private Character god = null!;
    private Particles lanterns = null!;

    /// <param name="river">The world of the free games.</param>
    public void Seat(SlotScene kit, World river)
    {
        god = kit.AddCharacter("hero", X, 290, y: 48);
        god.Add(Acts.Cheer(Acts.CheerName).On(Character.Body).Y((0, 0), (0.4f, 14), (1.3f, 0)));
        kit.Ground.AddSprite("lotus_seat", X, 50, atlas: kit.Bundle);
        kit.Ground.AddSprite("heap", -X, 40, atlas: kit.Bundle);
        // not in the bonus, where what each row adds rises in its place
        foreach (var world in (World[])[kit.Home, river])
            kit.AddCharacter("toad", -X, 214, world, y: 62);
        lanterns = kit
            .Front.AddNode("Lanterns", X, -90)
            .Add<Particles>(risen =>
            {
                (risen.Atlas, risen.SpriteNames, risen.Life) = (kit.Art, ["far_lantern"], 3);
                (risen.Speed, risen.Direction, risen.Gravity) = ((120, 320), (35, 100), -120);
                (risen.Size, risen.Spread) = ((0.5f, 1.2f), new(230, 150));
            });
    }

    protected override void OnWinShown()
    {
        base.OnWinShown();
        if (!Round.g_bMammon)
            return;
        god.Play(Acts.CheerName);
        lanterns.Emit(Kit.IsSmall(Round.g_lScore) ? 4 : 16);
    }
}
