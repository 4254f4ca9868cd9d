using Engine;
using Games.Kit;

namespace Games.OneLine;

/// <summary>A machine of three reels and one line, which pays for three of a kind and for three of a group.</summary>
public abstract class OneLineGame : IGame
{
    public abstract int Number { get; }

    public GameTraits Traits => new() { ResumedDeal = null, FeatureEvery = null };

    protected static BoardShape Shape { get; } = new(Drums.Count, 1, 220, 290);

    public abstract void BuildScene(Node scene);

    /// <param name="groups">What the help says of the two groups.</param>
    /// <param name="lone">And of the icon that is in neither.</param>
    protected static void BuildPanel(
        SlotScene kit,
        (string Title, string Text) groups,
        (string Title, string Text) lone
    )
    {
        var pages = new HelpPages(kit);
        int[] grouped =
        [
            .. GameProperty.IconsOf(GameProperty.ANY_ANIMAL_STATUS_1),
            .. GameProperty.IconsOf(GameProperty.ANY_ANIMAL_STATUS_2),
        ];
        kit.BuildPanel([
            PayGlass.HelpPage(kit, GameProperty.Pays),
            pages.Feature(groups.Title, grouped, groups.Text),
            pages.Feature(lone.Title, GameProperty.IconsOf(GameProperty.INDEPENDENCE_ANIMAL_STATUS), lone.Text),
        ]);
    }
}
