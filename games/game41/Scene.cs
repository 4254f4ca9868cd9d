using Engine;
using Games.Kit;

namespace Game41;

/// <summary>A great triangle of folded papers before a paper lantern, hung about with cranes.</summary>
public sealed class Scene : IGame
{
    public int Number => 41;

    public GameTraits Traits => new() { Bot = new("Ball"), ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        var kit = new SlotScene(scene, Number, new(Triangles.Rows, Triangles.Rows, 106, 92));
        kit.AddScenery();
        kit.PlaceTitle(-420, 214, 1.25f);
        HangStrings(kit);
        kit.BuildPanel([]);
        var view = kit.Root.Add<MainGame>(game => game.Kit = kit);
        kit.Open(kit.Root.Add<GameCenter>(root => (root.Panel, root.View) = (kit.Panel, view)));
    }

    /// <summary>Cranes on threads, as they are hung up by the thousand.</summary>
    private static void HangStrings(SlotScene kit)
    {
        foreach (var (i, x) in ((int[])[-620, -578, 578, 620]).Index())
        {
            var thread = kit.Home.Ceiling.AddNode("String", x, 6).Swaying(1.5f, 3 + i % 3 * 0.4f);
            var length = 6 - i % 2 - (x > 0 ? 1 : 0);
            thread.AddSprite("white", 0, -length * 29, 1, length * 58).Color = Color.FromHex("#ffe0c0");
            for (var j = 0; j < length; j++)
                AddCrane(thread, 0, -58 * (j + 1), 22, Papers.Of((i * 3 + j * 2) % 7), x < 0 ? 0.5f : 2.6f, 0.7f);
        }
    }

    private static void AddCrane(Node parent, float x, float y, float size, Color paper, float yaw, float flap) =>
        parent
            .AddNode("Crane", x, y)
            .Add<Crane>(crane => (crane.Size, crane.Paper, crane.Flap, crane.Turn) = (size, paper, flap, Crane.Heading(yaw)));
}
