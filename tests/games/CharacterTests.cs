/*
 * Plays clips on a character and checks which moments it tells, in which order, and what pose it
 * is left in. The constructor builds a hero with four clips and listeners that write into one
 * list: "+" for a start, "-" for an end, and a cue's name with its value. Time moves only through
 * Steps, at 60 frames a second, so each test can place its checks between two moments.
 */
using Engine;
using Games.Kit;
using static Tests.Games.Machine;

namespace Tests.Games;

/// <summary>A game's flow waits on what its characters tell: each moment must be told once, and in order.</summary>
public sealed class CharacterTests
{
    private readonly List<string> told = [];
    private readonly Character hero;

    public CharacterTests()
    {
        Stage.Begin(new ManualClock());
        Time.Rate = 60;
        hero = Character.Create(Scenes.Current, "none", "hero", 200);
        hero.AddProp("Food", "apple", 40, 80, 50);
        hero.AddSkin("carrot", ("Food", "carrot"));
        hero.Add(Acts.Attack("hit", 0.5f).Cue(0.25f, "spark", 7), Acts.Walk("walk", 0.2f), Acts.Fall("fall", 0.5f));
        hero.Add(Acts.Eat("eat", 0.5f, "Food").Skin(0.1f, "carrot"));
        // These frames pass before anybody listens, so what the hero tells while settling stays
        // out of the list.
        Steps(2);
        hero.Started.Add(clip => told.Add($"+{clip}"));
        hero.Completed.Add(clip => told.Add($"-{clip}"));
        hero.Cued.Add(cue => told.Add($"{cue.Name}{cue.Value}"));
    }

    [Theory]
    [InlineData(1, 30)]
    [InlineData(2, 15)]
    public void A_clip_takes_its_length_tells_its_cues_and_gives_way_to_the_rest(float speed, int frames)
    {
        hero.Speed = speed;
        hero.Play("hit");
        // Half a second is 30 frames, or 15 at double speed. One frame before that the cue has
        // been told but not the end.
        Steps(frames - 1);
        Assert.Equal("+hit spark7", Told);
        Steps(2);
        Assert.Equal("+hit spark7 -hit +idle", Told);
    }

    [Fact]
    public void A_loop_tells_each_end_and_lets_a_queued_clip_in_at_the_next()
    {
        hero.Play("walk", loop: true);
        // The walk lasts 12 frames. The fall is queued after its first end, at 15, and has to wait
        // for the second at 24.
        Steps(15);
        hero.Queue("fall");
        Steps(15);
        Assert.Equal("+walk -walk -walk +fall", Told);
    }

    [Fact]
    public void A_clip_that_is_replaced_tells_nothing_more_and_leaves_no_trace()
    {
        hero.Play("hit");
        hero.Queue("fall");
        // Ten frames stop short of the cue at frame 15, so neither it, the end nor the queued fall
        // may be told.
        Steps(10);
        hero.Play("eat");
        Assert.Equal(0, hero.Node.Find("Body")!.LocalPosition.X);
        Steps(40);
        Assert.Equal("+hit +eat -eat +idle", Told);
        var food = hero.Node.Find("Body/Food")!.Need<Sprite>();
        Assert.Equal(("carrot", 0), (food.SpriteName, food.Alpha));
    }

    [Fact]
    public void What_a_listener_starts_at_the_end_of_a_clip_holds_and_without_a_rest_the_last_pose_stays()
    {
        hero.RestClip = null;
        hero.Completed.Add(clip =>
        {
            // This runs while the loop is telling its end; the loop must not start over on top of
            // the fall.
            if (clip == "walk")
                hero.Play("fall");
        });
        hero.Play("walk", loop: true);
        Steps(90);
        Assert.Equal("+walk -walk +fall -fall", Told);
        Assert.Equal(82, hero.Node.Find("Body")!.LocalAngle, 0.1);
    }

    [Fact]
    public void The_parts_of_a_composed_figure_turn_on_their_joints_when_it_strikes()
    {
        SpriteInfo Picture(string name, SpriteJoint? joint = null) =>
            new(name, Texture.White, 100, 100, Rect.One, Joint: joint);
        Atlas.Register(
            "pieces",
            new([
                Picture("knight"),
                Picture("knight_part_00"),
                Picture("knight_part_01", new("arm", 0.1f, 0.2f, Sway: 0, Swing: -60, Beats: 1)),
            ])
        );
        var knight = Character.Create(Scenes.Current, "pieces", "knight", 200);
        knight.Add(Acts.Attack("hit", 1));
        knight.Play("hit");
        var arm = knight.Node.Find("Body/Figure/arm")!;
        var sway = arm.Find("Sway")!;
        // The joint lies at 0.1 and 0.2 of a figure of size 200.
        Assert.Equal((20, 40), (arm.LocalPosition.X, arm.LocalPosition.Y));
        Steps(32);
        Assert.Equal(60, sway.LocalAngle, 0.5);
        Steps(40);
        Assert.Equal(0, sway.LocalAngle, 0.5);
        Assert.Equal("", knight.Node.Find("Body/Figure")!.Need<Sprite>().SpriteName);
    }

    private string Told => string.Join(' ', told);
}
