using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using Games.ValuedCells;

namespace Game243;

/// <summary>The moon rises at double size from one of the free-game icons, and then smiles.</summary>
public sealed class FreeGameIconAnimation
{
    private const int Rise = 75;
    private const int SecondPictureAt = 29;

    private readonly Node node;
    private readonly Sprite moon;

    public FreeGameIconAnimation(SlotScene kit)
    {
        node = kit.Front.AddNode("GreatMoon");
        node.Active = false;
        node.AddRays(0, 0, 620, "#cfe0ff");
        moon = node.AddSprite("moon", atlas: kit.Bundle);
        kit.AddWord(node, "免費遊戲", 0, -96, 80, 280);
    }

    /// <summary>Any of the cells below the top row, where it has room to rise; one of that row if there is no other.</summary>
    public static int determineBigFreeGameIconPosition(bool[] cells)
    {
        int[] low = [.. Enumerable.Range(0, cells.Length).Where(cell => cells[cell] && cell % GameData.Rows != 0)];
        return low.Length > 0 ? low[Maths.RandomInt(0, low.Length)] : Array.IndexOf(cells, true);
    }

    public IEnumerator playAnimation(Vector3 cell, int frames)
    {
        node.Active = true;
        for (var frame = 0; frame < frames; frame++)
        {
            var risen = Ease.OutBack.At(Math.Min(1, (float)frame / SecondPictureAt));
            node.LocalPosition = cell + new Vector3(0, Rise * risen, 0);
            node.LocalScale = new Vector3(0.45f + 0.55f * risen) with { Z = 1 };
            moon.SpriteName = frame < SecondPictureAt ? "moon" : "moon_face";
            yield return null;
        }
        node.Active = false;
    }
}
