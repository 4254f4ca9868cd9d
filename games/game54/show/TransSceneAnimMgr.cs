/*
 * Switches between the main game, the free games and the duel. Four public methods each hand
 * Change a world, a curtain, a sound, a piece of music and a callback. Change isn't an iterator:
 * sound, music and curtain are set as soon as it is called, and the caller then has to run the
 * routine it returns.
 */
using System.Collections;
using Games.Kit;

namespace Game54;

/// <summary>The ways between the towers, the free games and the duel. The board changes while a curtain hides it.</summary>
public sealed class TransSceneAnimMgr(SlotScene kit, SoundHolder sounds)
{
    private readonly Curtain magic = Curtain.Swarm(kit, "#1a0a4a", "symbol_11_icon", "spark", "symbol_10_icon");
    private readonly Curtain gate = Curtain.Doors(kit, "gate");

    public ScoreShow Score { get; } = new(kit, sounds);

    public IEnumerator NormalIntoFree(Action setIcon) => Change("free", magic, "free_intro", "free", setIcon);

    public IEnumerator FreeIntoNormal(Action setIcon) => Change("", magic, "free_end", "music", setIcon);

    public IEnumerator NormalIntoBonus(Action setInit) => Change("duel", gate, "bonus_intro", "duel", setInit);

    public IEnumerator BonusIntoNormal(Action reset) => Change("", gate, "gate", "music", reset, fade: true);

    private IEnumerator Change(
        string world,
        Curtain curtain,
        string sound,
        string music,
        Action onCovered,
        bool fade = false
    )
    {
        SoundHolder.StopMusic();
        sounds.PlaySound(sound);
        sounds.StartMusic(music, fade);
        kit.Worlds.Curtain = curtain;
        return kit.Worlds.GoTo(
            world,
            () =>
            {
                // Only the duel goes without the board: "" and "free" both bring it back, before
                // the callback changes anything on it.
                kit.ShowBoard(world != "duel");
                onCovered();
            }
        );
    }
}
