/*
 * Describes the baccarat game to the program and builds its node tree, which is hung on the given
 * scene last, when the root, garden, GameCenter and panels are in place.
 */
using Engine;
using Games.Kit;

namespace Game43;

/// <summary>Baccarat in a palace garden at night, between two peacocks.</summary>
public sealed class Scene : IGame
{
    public int Number => 43;

    public GameTraits Traits =>
        new()
        {
            Bot = new BaccaratBot(),
            ResumedDeal = null,
            HasAutoPlay = false,
            Return = new(0.983f, 0.995f),
            WinEvery = new(1.75f, 1.86f),
            FeatureEvery = null,
        };

    public void BuildScene(Node scene)
    {
        var root = new Node(GameBook.SceneName(Number));
        root.Add<Livery>(livery => livery.Art = Atlas.Find(Art.Bundle));
        var garden = SlotScene.AddLayer(root, "Scenery", 0).Add<Worlds>().Add(Art.Bundle, "");
        garden.AddMotes("#c8ffd8");
        // Both panels are made before either is assigned, so neither can reach the other through
        // center while it is being built.
        root.Add<GameCenter>(center =>
        {
            (center.tablePanel, center.gamePanel) = (new(root, center), GamePanel.Create(root, center));
            if (GameCenter.m_bOfflineMode)
                TestPanels.Add(center.gamePanel);
        });
        root.Parent = scene;
    }
}
