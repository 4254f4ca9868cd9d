/*
 * Builds the scene of game 54 on a hand-driven clock and checks the sprite colours of one tower:
 * darkening leaves none white, and both lightening and a new icon turn all white again.
 */
using Engine;
using Games.Kit;
using Reel = Game54.Reel;
using SlotUnit = Game54.SlotUnit;

namespace Tests.Games;

public sealed class Game54ViewTests
{
    [Fact]
    public void A_big_wild_that_loses_is_dark_with_its_number_until_the_next_spin()
    {
        Stage.Begin(new ManualClock());
        GameBook.Find(54)!.BuildScene(Scenes.Current);
        Machine.Steps(5);
        var tower = Machine.All<SlotUnit>().First();
        tower.SetTypeIcon(Reel.BigWild(2));
        tower.SetBG_Black(true);
        Assert.DoesNotContain(Color.White, Colors());
        tower.Lighten(0);
        Assert.Equal([Color.White], Colors());
        tower.SetBG_Black(true);
        tower.SetTypeIcon(Reel.BigWild(4));
        Assert.Equal([Color.White], Colors());

        // Evaluated anew at each call, so it sees the current colours; sprites without a name are
        // left out.
        IEnumerable<Color> Colors() =>
            tower.Node.GetBelow<Sprite>().Where(part => part.SpriteName != "").Select(part => part.Color).Distinct();
    }
}
