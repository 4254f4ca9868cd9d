/*
 * Checks a ring menu, sprite helpers, the act and object system of Z_ACT, a counting number and
 * numbered files. The Z_ACT tests start from NewActs, which sets the limits on objects and
 * sprites; an act then needs at least one picture, which AddPicture supplies, before an object can
 * show it through SET_OBJ_SD. Sprites are made or removed as Steps runs, so a test steps first and
 * then reads them with GetBelow. The atlas holds digits 20 wide and stars 40 wide, and several
 * expected sizes rest on these.
 */
using System.Numerics;
using Engine;
using Public;

namespace Tests.Client;

public class OlderSpriteTests : TestStage
{
    private const int Act = 5;

    private readonly Atlas atlas = Sprites([
        .. Enumerable.Range(0, 10).Select(digit => ($"num_{digit}", 20)),
        .. Enumerable.Range(0, 12).Select(option => ($"star{option}", 40)),
    ]);

    [Fact]
    public void The_ring_brings_an_option_to_the_front_and_dims_the_others()
    {
        var finished = new List<int>();
        var menu = new Node("menu", Root).Add<Z_ROUND_MENU>(it =>
        {
            (it.ATLAS_p, it.Size, it.FAR_SC) = (atlas, new(200, 100), 0.5f);
            it.Menu = [.. Enumerable.Range(0, 12).Select(option => $"star{option}")];
        });
        menu.Finish.Add(finished.Add);
        // The options run from 0 to 11, so 12 does not exist and must never reach Finish.
        menu.ROT_TO_OPTIONS(12, 1, 1);
        menu.ROT_TO_OPTIONS(3, 1, 3);
        menu.SET_ADD_RA(0.5f);
        Steps(20);
        // Asks for the same option while the ring is still turning. Finish must come only once,
        // between 90 and 105 steps after the beginning.
        menu.ROT_TO_OPTIONS(3, 1, 1);
        Steps(70);
        Assert.Empty(finished);
        Steps(15);
        Assert.Equal([3], finished);
        var sprites = menu.Node.GetBelow<Sprite>().ToArray();
        // The last sprite is the front one: full width, full alpha, and half of the height of 100
        // below the centre. Option 9 lies opposite option 3, six places on, so it comes first and
        // has the width 40 * 0.5 = 20.
        var front = sprites[^1];
        Assert.Equal(("star3", 40, 1f), (front.SpriteName, front.Width, front.Alpha));
        Assert.True(Vector3.Distance(front.Node.LocalPosition, new(0, -50, 0)) < 0.01f);
        Assert.Equal(("star9", 20), (sprites[0].SpriteName, sprites[0].Width));
        Assert.All(sprites[..^1], sprite => Assert.Equal(0.3f, sprite.Alpha));
    }

    [Fact]
    public void A_sprite_turns_about_its_pivot_and_continues_another()
    {
        // Angles are brought into the range from 0 up to but not including 360.
        Assert.Equal([330, 0, 359.5f], new[] { -30, 720, 359.5f }.Select(SPECIAL_DRAW.FIX_RA));
        var left = new Node("left", Root).Add<Sprite>(it => it.SetSize(30, 30));
        var right = new Node("right", Root).Add<Sprite>();
        SPECIAL_DRAW.UISPRITE_ROT(left, new(10, 20), new(3, 4), 90);
        // The numbers fit a pivot measured downwards: (3, -4) turned a quarter counter-clockwise
        // is (4, 3), and (10, 20) less that is (6, 17).
        Assert.True(Vector3.Distance(left.Node.LocalPosition, new(6, 17, 0)) < 0.001f);
        SPECIAL_DRAW.X_CLOSE(left, right);
        Assert.Equal(left.Node.LocalPosition.X + 30, right.Node.LocalPosition.X);
    }

    [Fact]
    public void An_act_shows_its_pictures_in_turn()
    {
        var acts = NewActs();
        acts.SET_DEFAULT_FPS(10);
        for (var picture = 0; picture < 3; picture++)
        {
            // With -1 the short call appends an empty picture and the long one fills the last
            // picture. Three rounds therefore give three pictures, not six.
            Assert.True(acts.CREATE_ACT_DRAW(Act, -1));
            Assert.True(acts.CREATE_ACT_DRAW(Act, -1, atlas, $"num_{picture}", default));
        }
        // Pictures 0 to 2 exist, so index 4 would leave a gap and is refused.
        Assert.False(acts.CREATE_ACT_DRAW(Act, 4));
        var act = acts.GET_ACT_STRUCT(Act)!;
        // At 10 pictures a second each lasts 0.1 s, and a time exactly on the border belongs to
        // the next one. An act that does not loop stays on its last picture.
        Assert.Equal([0, 1, 2, 2], new[] { 0.0999, 0.1, 0.25, 9 }.Select(act.TIMER_TO_ACT_DRAW));

        var time = 0.75;
        Assert.Equal("num_2", acts.GET_ACT_DRAW(Act, ref time)!.SPRITE_NAME);
        act.Loops = true;
        // The three pictures last 0.3 s, so 0.75 wraps to 0.15, which is picture 1. The wrapped
        // time is written back through the ref.
        Assert.Equal("num_1", acts.GET_ACT_DRAW(Act, ref time)!.SPRITE_NAME);
        Assert.Equal(0.15, time, 3);
        // AUTO_TIMER makes the call use the timer that ADD_TIMER advances: 0.55 wraps to 0.25,
        // which is picture 2.
        time = Z_ACT.AUTO_TIMER;
        acts.ADD_TIMER(0.55);
        Assert.Equal("num_2", acts.GET_ACT_DRAW(Act, ref time)!.SPRITE_NAME);
        // Removes act 5 although it is given 6, so the argument is a bound and not the act to
        // delete.
        acts.DEL_ACT_STREAM(Act + 1);
        Assert.Null(acts.GET_ACT_STRUCT(Act));
    }

    [Fact]
    public void An_object_moves_and_its_surplus_sprites_go()
    {
        var acts = NewActs();
        AddPicture(acts);
        acts.CREATE_OBJ(1);
        acts.CREATE_OBJ(2);
        // Here -1 means the object itself and not one of its options.
        acts.SET_OBJ_SD(1, -1, Act);
        acts.SET_OBJ_SD(2, -1, Act);
        acts.SET_OBJ_XY2(1, -1, new(100, 0));
        Steps(6);
        var sprites = acts.Node.GetBelow<Sprite>().ToArray();
        Assert.Equal(2, sprites.Length);
        // The move is gradual: after 6 steps the object is about halfway, and 10 more bring it to
        // 100.
        Assert.InRange(sprites[0].Node.LocalPosition.X, 40, 60);
        acts.DEL_OBJ(2);
        Steps(10);
        Assert.Equal(100, Assert.Single(acts.Node.GetBelow<Sprite>()).Node.LocalPosition.X);
        // Object 1 still holds one of the four places, so of the numbers 3 to 6 at least the last
        // must be refused.
        Assert.False(Enumerable.Range(3, 4).All(acts.CREATE_OBJ));
    }

    [Fact]
    public void A_pressed_option_is_the_menus_answer_and_stays_pressed_if_the_menu_keeps_it()
    {
        var acts = NewActs();
        AddPicture(acts);
        acts.CREATE_MENU(1);
        acts.GET_OBJ_STRUCT(1)!.KeepsSelection = true;
        foreach (var option in (int[])[0, 1])
        {
            acts.CREATE_OPTIONS(1, option);
            acts.SET_OBJ_SD(1, option, Act);
            acts.SET_OBJ_XY(1, option, new(option * 100, 0));
        }
        Assert.Equal(-1, acts.GET_MENU_ANS(1));
        // Option 1 comes first, so that the second round also shows how a new press releases the
        // option kept from the first.
        foreach (var option in (int[])[1, 0])
        {
            Input.InjectPointer(new(option * 100, 0));
            Steps(3);
            Input.InjectButton(true);
            Steps(2);
            // The answer is there while the button is still held. The kept state is checked only
            // after the release, with the pointer far from both options.
            Assert.Equal(option, acts.GET_MENU_ANS(1));
            Input.InjectButton(false);
            Input.InjectPointer(new(300, 300));
            Steps(3);
            Assert.Equal(OBJ_STRUCT.EState.Pressed, acts.GET_OBJ_STRUCT(1, option)!.STATE);
            Assert.Equal(OBJ_STRUCT.EState.Normal, acts.GET_OBJ_STRUCT(1, 1 - option)!.STATE);
        }
    }

    [Theory]
    [InlineData(1234, "1234")]
    [InlineData(0, "0")]
    [InlineData(-5, "")]
    [InlineData(int.MaxValue, "2147483647")]
    public void A_number_counts_to_its_goal(int goal, string shown)
    {
        var widget = new Node("number", Root).Add<Sprite>(it => it.SetSize(10, 80));
        var number = widget.Node.Add<Z_NUMBER_OBJ>(it => it.ATLAS_p = atlas);
        number.SET_NUMBER2(goal);
        Steps(15);
        // GetBelow also returns the widget on the node itself, which is not a digit. The last
        // character of a sprite name such as num_4 is the digit.
        var digits = widget.Node.GetBelow<Sprite>().Where(digit => digit != widget).ToArray();
        Assert.Equal(shown, string.Concat(digits.Select(digit => digit.SpriteName[^1])));
        // The places add up to 0 because the row is centred on the widget.
        Assert.Equal(0, digits.Sum(digit => digit.Node.LocalPosition.X), 2);
    }

    [Fact]
    public void Files_are_read_and_written_by_number_and_never_outside_their_folder()
    {
        using var files = new CBASIC(
            Path.Combine(Device.DataFolder, "files"),
            name => name == "text" ? [0x34, 0x12] : null
        );
        var file = files.OPENO("a/b.txt");
        // The text takes 1 + 2 + 3 bytes in UTF-8, and two more follow it, which makes the size of
        // 8 below. The overlong text is refused with -2 and adds nothing.
        Assert.Equal((0, -2), (files.WRITE(file, "aé€"), files.WRITE(file, new string('a', 65501))));
        files.SMOVE(file, 1);
        // Offset 1 skips the a and meets the bytes c3 a9, read low byte first. The value does not
        // fit a positive short, hence the unchecked cast.
        Assert.Equal(unchecked((short)0xa9c3), files.READ_SHORT(file));
        // Moving 20 back from the end of 8 bytes stops at 0.
        Assert.Equal((8, 0), (files.GET_FILE_SIZE(file), files.EMOVE(file, -20)));
        files.WRITE_FILE_HEADER(file, 11);
        files.CLOSE(file);
        // A file with a header gives its number, an absent one -1, and one that exists without a
        // header 0.
        Assert.Equal(
            (11, -1, 0),
            (files.CHECK_FILE_FORMAT("a/b.txt"), files.CHECK_FILE_FORMAT("none"), files.CHECK_FILE_FORMAT("text"))
        );
        Assert.Equal(0x1234, files.READ_SHORT(files.FAST_OPENI("text")));
        Assert.Equal(-2, files.OPENO("../outside"));
        Assert.False(File.Exists(Path.Combine(Device.DataFolder, "outside")));
    }

    private static Z_ACT NewActs()
    {
        var acts = new Node("acts", Root).Add<Z_ACT>();
        acts.INIT(mostObjects: 4, mostSprites: 8);
        return acts;
    }

    /// <summary>
    /// The first call makes picture 0 and the second fills it, so the order matters.
    /// </summary>
    private void AddPicture(Z_ACT acts)
    {
        acts.CREATE_ACT_DRAW(Act, 0);
        acts.CREATE_ACT_DRAW(Act, 0, atlas, "num_0", default);
    }
}
