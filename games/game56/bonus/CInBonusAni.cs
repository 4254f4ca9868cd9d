using System.Collections;
using Engine;
using Games.Kit;

namespace Game56;

/// <summary>The way into the vault: the ground shakes, rocks fall, and a chest drops down whose light floods the window.</summary>
public sealed class CInBonusAni
{
    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Lair lair;
    private readonly Message message;
    private readonly Particles rocks;
    private readonly Node chest;
    private readonly Sprite lid;
    private readonly Curtain flood;

    public CInBonusAni(SlotScene kit, SoundHolder sounds, Lair lair, Message message)
    {
        (this.kit, this.sounds, this.lair, this.message) = (kit, sounds, lair, message);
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
        yield return Wait.Frames(28);
        sounds.PlaySound("shake");
        sounds.PlaySound("rocks");
        (rocks.Rate, lair.Dragon.IsBreathing) = (60, true);
        rocks.Play();
        kit.Panel.Run(kit.Board.Rattle(1.6f, 1.3f));
        yield return Wait.Frames(30);
        message.Close();
        yield return DropChest();
        rocks.Stop();
        lair.Dragon.IsBreathing = false;
        yield return Wait.Frames(20);
        lid.SpriteName = "open_15";
        sounds.PlaySound("chest_open");
        sounds.StartMusic(BonusGame.World);
        var isOver = false;
        flood.Play(
            () =>
            {
                chest.Active = lair.Node.Active = false;
                kit.ShowBoard(false);
                kit.Worlds.Show(BonusGame.World, 0);
                onCovered();
            },
            () => isOver = true
        );
        yield return Wait.While(() => !isOver);
    }

    private IEnumerator DropChest()
    {
        (chest.Active, lid.SpriteName) = (true, "chest_15");
        yield return Motions.Over(0.55f, share => chest.LocalPosition = new(0, 560 * (1 - share), 0), Ease.OutBounce);
        sounds.PlaySound("chest_drop");
    }
}
