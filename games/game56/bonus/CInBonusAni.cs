using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game56;

/// <summary>
/// The way into the vault: the ground shakes, rocks fall, and the dragon dives behind its hoard. It looks out from afar, a
/// chest drops down, the dragon rises behind it over the whole window, and the chest's light floods that.
/// </summary>
public sealed class CInBonusAni
{
    // the dragon's places, with its size
    private static readonly Vector3 Hidden = new(390, -740, 0.65f);
    private static readonly Vector3 Afar = new(390, -292, 0.65f);
    private static readonly Vector3 Near = new(60, -130, 1.5f);

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Lair lair;
    private readonly Message message;
    private readonly GreatDragon dragon;
    private readonly Particles rocks;
    private readonly Node chest;
    private readonly Sprite lid;
    private readonly Curtain flood;

    public CInBonusAni(SlotScene kit, SoundHolder sounds, Lair lair, Message message)
    {
        (this.kit, this.sounds, this.lair, this.message) = (kit, sounds, lair, message);
        dragon = GreatDragon.Create(kit.Notices, kit.Bundle, 0, 0);
        dragon.Node.Active = false;
        rocks = kit
            .Notices.AddNode("Rocks", 0, 420)
            .Add<Particles>(fall =>
            {
                (fall.Atlas, fall.SpriteNames) = (kit.Art, ["rock_0", "rock_1", "rock_2"]);
                (fall.Life, fall.Speed, fall.Direction, fall.Gravity) = (1.4f, (60, 260), (250, 290), 1500);
                (fall.Size, fall.Rotation, fall.Spin, fall.Spread) = ((0.25f, 1), (0, 360), (-220, 220), new(1400, 60));
                fall.Stop();
            });
        chest = kit.Notices.AddNode("Falling");
        chest.AddRays(0, 0, 900, "#ffd860d0");
        lid = chest.AddSprite("chest_15", 0, 0, 330, 301, kit.Bundle);
        chest.Active = false;
        flood = Curtain.Flash(kit, "#fff0c0");
    }

    /// <param name="onShaken">The icons that have opened the vault go back to their reels.</param>
    /// <param name="onCovered">The moment to set the vault's scene.</param>
    public IEnumerator Play(Action onShaken, Action onCovered)
    {
        yield return Wait.Frames(14);
        SoundHolder.StopMusic();
        sounds.PlaySound("bonus_intro");
        yield return Wait.Frames(57);
        onShaken();
        message.Open(BonusGame.Name);
        sounds.PlaySound("vault_call");
        yield return Wait.Frames(28);
        sounds.PlaySound("shake");
        sounds.PlaySound("rocks");
        rocks.Rate = 60;
        rocks.Play();
        kit.Panel.Run(kit.Board.Rattle(1.6f, 1.3f));
        kit.Panel.Run(lair.Dive());
        yield return Wait.Frames(15);
        kit.Panel.Run(Rise(Hidden, Afar));
        yield return Wait.Frames(15);
        message.Close();
        yield return DropChest();
        rocks.Stop();
        yield return Wait.Frames(19);
        sounds.PlaySound("roar");
        dragon.IsBreathing = true;
        yield return Rise(Afar, Near);
        yield return Wait.Frames(30);
        lid.SpriteName = "open_15";
        sounds.PlaySound("chest_open");
        sounds.StartMusic(BonusGame.World);
        var isOver = false;
        flood.Play(
            () =>
            {
                chest.Active = dragon.Node.Active = dragon.IsBreathing = lair.Node.Active = false;
                kit.ShowBoard(false);
                kit.Worlds.Show(BonusGame.World, 0);
                onCovered();
            },
            () => isOver = true
        );
        yield return Wait.While(() => !isOver);
    }

    private IEnumerator Rise(Vector3 from, Vector3 to)
    {
        dragon.Node.Active = true;
        return Motions.Over(
            0.5f,
            share =>
            {
                var pose = from + (to - from) * share;
                dragon.Node.LocalPosition = new(pose.X, pose.Y, 0);
                dragon.Node.LocalScale = new(-pose.Z, pose.Z, 1);
            },
            Ease.OutBack
        );
    }

    private IEnumerator DropChest()
    {
        (chest.Active, lid.SpriteName) = (true, "chest_15");
        yield return Motions.Over(0.55f, share => chest.LocalPosition = new(0, 560 * (1 - share), 0), Ease.OutBounce);
        sounds.PlaySound("chest_drop");
    }
}
