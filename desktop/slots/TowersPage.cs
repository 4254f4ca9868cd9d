/*
 * Builds a slot board of six columns on a scene and keeps it spinning without end. Build puts the
 * kit, the reels and the board together, hangs them below the scene, and after a short delay lets
 * the reels run Spin. Each round there picks new column heights and icons while the reels turn,
 * then stops them and celebrates.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Desktop;

/// <summary>A board whose columns have two to seven cells, others in every spin.</summary>
internal static class TowersPage
{
    private const int Columns = 6;
    private const int Icons = 13;

    private static readonly Rhythm rhythm = new();

    public static void Build(Node scene)
    {
        Assets.Load("ui", SlotPanelScene.Art, "game00");
        var kit = new SlotScene(scene, 0, new(Columns, 4, 128, 118) { FillsColumns = true });
        kit.AddScenery();
        int[] fillers = [.. Enumerable.Range(0, Icons)];
        var board = new Board(
            kit,
            kit.AddReels<Reel>(reel => reel.Fillers = fillers),
            new(Icons, _ => SymbolRank.High)
        );
        kit.Root.Parent = scene;
        board.Reels.Later(0.2f, () => board.Reels.Run(Spin(board)));
    }

    private static IEnumerator Spin(Board board)
    {
        while (true)
        {
            board.Clear();
            board.Start();
            yield return Wait.Frames(rhythm.Spin);
            board.Reshape(new([.. Enumerable.Range(0, Columns).Select(_ => Maths.RandomInt(2, 8))]));
            // Comes after Reshape, because one icon is drawn for each place of the new shape.
            board.Set([.. board.Shape.Form.Places.Select(_ => Maths.RandomInt(0, Icons))]);
            yield return board.Stop(rhythm, held: Columns - 1);
            // The first icon matches itself, so at least one is marked.
            board.Celebrate(Array.ConvertAll(board.Icons, icon => icon == board.Icons[0]));
            yield return Wait.Frames(rhythm.Icons);
        }
    }
}
