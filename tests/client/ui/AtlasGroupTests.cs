/*
 * Checks how a group of atlases looks up a name, with the atlases told apart by reference: the
 * first member that has the name wins, and the fallback is returned when none has it.
 */
using Engine;
using Game.Tool;

namespace Tests.Client;

public class AtlasGroupTests : TestStage
{
    [Fact]
    public void A_name_is_found_in_the_first_member_that_has_it_also_after_members_come_and_go()
    {
        var (first, second, third, other) = (AtlasOf("a", "b"), AtlasOf("b", "c"), AtlasOf("d"), AtlasOf());
        var group = new CAtlasGroup(first, second);
        Assert.Equal([first, first, second, other], Find("abcd"));

        // A name already held, here "c", is returned and the whole atlas is refused, so "d" stays
        // unknown.
        Assert.Equal("c", group.AddAtlas(AtlasOf("d", "c")));
        Assert.Same(other, group.GetAtlas("d", other));
        Assert.Equal("", group.AddAtlas(third));
        Assert.Same(third, group.GetAtlas("d", other));
        group.RemoveAtlas(first);
        Assert.Equal([other, second, second, third], Find("abcd"));

        IEnumerable<Atlas?> Find(string names) => names.Select(name => group.GetAtlas($"{name}", other));
    }

    private static Atlas AtlasOf(params string[] names) =>
        new(names.Select(name => new SpriteInfo(name, new Texture(1, 1, [0, 0, 0, 0]), 1, 1, Rect.One)));
}
