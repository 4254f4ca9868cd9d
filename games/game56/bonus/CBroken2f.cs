using System.Collections;
using Engine;
using Game.Tool;
using Games.Kit;

namespace Game56;

/// <summary>Two iron plates shut the upper floor, held by four locks. When the last one springs, they break.</summary>
public sealed class CBroken2f
{
    private const float LockY = 22;

    private readonly SoundHolder sounds;
    private readonly Node[] plates;
    private readonly Sprite[] locks;
    private readonly Particles shards;
    private readonly Particles sparks;

    public CBroken2f(SlotScene kit, SoundHolder sounds, Node place)
    {
        this.sounds = sounds;
        var layer = SlotScene.AddLayer(place, "Plates", 5);
        plates = [.. ((int[])[-1, 1]).Select(side => layer.AddSprite("plate", side * 141, 47, atlas: kit.Bundle).Node)];
        locks =
        [
            .. ChestGame.LockSeats.Select(seat =>
                layer.AddSprite("lock", CBonusMachine.PlaceOf(seat).X, LockY, atlas: kit.Bundle)
            ),
        ];
        shards = kit.AddBurst(layer, "shard_0", "shard_1", "shard_2");
        (shards.Spread, shards.Speed, shards.Size) = (new(560, 80), (200, 800), (0.3f, 0.9f));
        sparks = layer.AddSparks(Color.FromHex("#ffd060"));
        (sparks.Rate, sparks.Speed, sparks.Spread, sparks.Node.LocalPosition) = (0, (60, 340), new(20, 20), default);
        sparks.Size = (0.1f, 0.34f);
    }

    public void Reset()
    {
        foreach (var plate in plates)
            plate.Active = true;
        foreach (var (number, seat) in ChestGame.LockSeats.Index())
        {
            (locks[number].SpriteName, locks[number].Alpha, locks[number].Node.Active) = ("lock", 1, true);
            locks[number].Node.LocalPosition = new(CBonusMachine.PlaceOf(seat).X, LockY, 0);
            locks[number].Node.LocalAngle = 0;
        }
    }

    /// <summary>These locks tremble, and spring.</summary>
    public IEnumerator Unlock(int[] sprung)
    {
        foreach (var number in sprung)
            locks[number].Run(locks[number].Node.Rattle(14, 0.45f));
        yield return Wait.Frames(28);
        sounds.PlaySound("lock");
        foreach (var number in sprung)
        {
            locks[number].SpriteName = "lock_open";
            sparks.EmitAt(locks[number].Node.LocalPosition, 16);
        }
    }

    /// <summary>The locks fall, the plates tremble and burst.</summary>
    public IEnumerator PlaybrokenAni()
    {
        foreach (var (number, fallen) in locks.Index())
            fallen.Run(Fall(fallen, number));
        foreach (var plate in plates)
            locks[0].Run(plate.Rattle(2, 0.4f));
        yield return Wait.Frames(24);
        sounds.PlaySound("plates");
        foreach (var plate in plates)
            plate.Active = false;
        shards.EmitAt(new(0, 47, 0), 46);
        sparks.EmitAt(new(0, 47, 0), 40);
        yield return Wait.Frames(20);
    }

    private static IEnumerator Fall(Sprite fallen, int number)
    {
        var from = fallen.Node.LocalPosition;
        return Motions.Over(
            0.7f,
            share =>
            {
                fallen.Node.LocalPosition = new(from.X, from.Y - 360 * share * share, 0);
                fallen.Node.LocalAngle = (number % 2 * 2 - 1) * 140 * share;
                fallen.Alpha = 1 - share;
            },
            Ease.Linear
        );
    }
}
