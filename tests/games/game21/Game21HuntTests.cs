using Engine;
using Game21;
using Games.Kit;

namespace Tests.Games;

public sealed class Game21HuntTests
{
    /// <summary>The house has chosen the animal of each shot, and the player the patch.</summary>
    [Fact]
    public void Nobody_sees_in_which_patch_an_animal_hides()
    {
        Stage.Begin(new ManualClock());
        GameBook.Find(21)!.BuildScene(Scenes.Current);
        Machine.Steps(5);
        var hunt = Machine.All<HuntGame>().Single();
        hunt.Run(hunt.Play(new([new(0, 0)], null, 0), _ => { }));
        Machine.Until(() => Machine.All<Sprite>().Any(sprite => sprite.SpriteName == "target"));
        Assert.Single(Machine.All<GrassPatch>(), patch => patch.Den.Children.Count > 0);
    }
}
