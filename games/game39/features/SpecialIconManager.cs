using System.Collections;
using Games.Kit;

namespace Game39;

/// <summary>What a board's special icons do before its lines are read: first the cannons, then one of the others.</summary>
public sealed class SpecialIconManager
{
    private readonly Cannons cannons;
    private readonly Genius genius;
    private readonly Totem totem;
    private readonly TreeHousePage treeHouse;

    public SpecialIconManager(SlotScene kit, SoundHolder sounds, SlotMachine machine, Cast cast, Wins wins)
    {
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
        yield return spin.Feature switch
        {
            Feature.Genius => genius.Play(spin),
            Feature.Totem => totem.Play(spin),
            Feature.TreeHouse => treeHouse.Play(spin),
            _ => null,
        };
    }
}
