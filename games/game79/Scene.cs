/*
 * Describes the scratch card game to the shell and builds its node tree. BuildScene creates
 * Game79Main first, because both pages take it, and then gives it the sounds and the pages.
 */
using Engine;
using Games.Kit;

namespace Game79;

/// <summary>A lottery stand in loud colours, whose cards are scratched with a lucky coin.</summary>
public sealed class Scene : IGame
{
    public const string Art = "game79";

    public int Number => Croupier.Game;

    public GameTraits Traits =>
        new()
        {
            Bot = new ScratchBot(),
            ResumedDeal = null,
            HasAutoPlay = false,
            FeatureEvery = null,
            MeasuredRounds = 1_000_000,
        };

    public void BuildScene(Node scene)
    {
        var node = new Node(GameBook.SceneName(Number));
        node.Add<Livery>(livery => livery.Art = Atlas.Find(Art));
        // no event counts scratch cards
        node.Add<Lobby.TakenCorner>();
        var worlds = SlotScene.AddLayer(node, "Scenery", 0).Add<Worlds>();
        var main = node.Add<Game79Main>();
        main.Sounds = node.Add<SoundManager>();
        main.m_SelectCardPage = SelectCardPage.Build(main, worlds.Add(Art, ""));
        main.m_ScratchPage = ScratchPage.Build(main, worlds);
        // Attached last, when the tree is complete: Game79Main uses its pages and sounds without
        // checking them for null.
        node.Parent = scene;
    }
}
