/*
 * Plays the special icons of a spin in a fixed order, as one coroutine for the caller to wait on.
 * A bone starts the cannons, which run to their end; after that at most one other feature plays,
 * while the scenery is tinted in its colour. The four features share a single title, built from
 * their names.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game39;

/// <summary>What a board's special icons do before its lines are read: first the cannons, then one of the others.</summary>
public sealed class SpecialIconManager
{
    private const float LightSeconds = 0.8f;

    private readonly SlotScene kit;
    private readonly Cannons cannons;
    private readonly Genius genius;
    private readonly Totem totem;
    private readonly TreeHousePage treeHouse;

    public SpecialIconManager(SlotScene kit, SoundHolder sounds, SlotMachine machine, Cast cast, Wins wins)
    {
        this.kit = kit;
        var title = new Title(kit, Cannons.Name, Genius.Name, Totem.Name, TreeHousePage.Name);
        cannons = new(kit, sounds, machine, cast, wins, title);
        genius = new(kit, sounds, machine, cast, title);
        totem = new(kit, sounds, machine, title);
        treeHouse = new(kit, sounds, machine, cast, title);
    }

    /// <param name="world">In which the spin plays, and whose music it has.</param>
    public IEnumerator Play(ResultsData spin, string world, string music)
    {
        if (spin.Bone != null)
            yield return cannons.Play(spin, world, music);
        if (spin.Feature == Feature.None)
            yield break;
        // Only the matching arm is called, and a feature without an arm of its own falls to the
        // tree house.
        var (feature, light) = spin.Feature switch
        {
            Feature.Genius => (genius.Play(spin), "#ffb8f0"),
            Feature.Totem => (totem.Play(spin), "#ff8a60"),
            _ => (treeHouse.Play(spin), "#b0ff98"),
        };
        // Kept in a local so that the sprite turned back to white is the one that was tinted.
        var scenery = kit.Worlds.Current.Picture;
        Light(scenery, Color.White, Color.FromHex(light));
        yield return feature;
        // Nobody waits for this tween, so Play ends while the light is still returning.
        Light(scenery, Color.FromHex(light), Color.White);
    }

    /// <summary>Gives the scenery another light.</summary>
    private static void Light(Sprite scenery, Color from, Color to) =>
        Tween.Value(0, 1, LightSeconds, share => scenery.Color = Color.Lerp(from, to, share)).Bind(scenery);
}
