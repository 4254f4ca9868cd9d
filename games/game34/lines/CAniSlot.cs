using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game34;

/// <summary>Stands in for a reel's cell while it acts. Each act takes 30 steps of two frames.</summary>
public sealed class CAniSlot : Component
{
    public const int Frames = 2 * Steps + 2;

    /// <summary>A snake that has come back stays a little longer.</summary>
    public const int ReversionFrames = Frames + 6;

    private const int Steps = 30;

    private SymbolAnimation m_spritePic = null!;
    private Character m_spritePicSp = null!;

    public static CAniSlot Create(SlotScene kit)
    {
        var node = kit.Symbols.AddNode("Cell");
        return node.Add<CAniSlot>(cell =>
        {
            cell.m_spritePic = SymbolAnimation.Create(node, kit.Art, kit.SymbolSize);
            cell.m_spritePicSp = Character.Create(node.AddNode("Snake"), kit.Bundle, "snake", 104, y: -46).Unlit();
            cell.m_spritePicSp.Speed = 2.5f;
            cell.Reset();
        });
    }

    public void Reset()
    {
        StopRoutines();
        m_spritePic.Shown = m_spritePicSp.Node.Active = false;
    }

    /// <summary>The symbol celebrates, and then stands still.</summary>
    public void Play(Vector3 place, int symbol)
    {
        Begin(place, symbol);
        m_spritePic.Win();
        Run(Act(_ => (1, 0), m_spritePic.Rest));
    }

    /// <summary>The snake takes the shape of a symbol.</summary>
    public void PlayChange(Vector3 place, int symbol)
    {
        Begin(place, symbol);
        Run(Act(step => ((step - 10) / 5, (Steps - step) / 5)));
    }

    public void PlayReversion()
    {
        StopRoutines();
        Run(Act(step => ((Steps - step - 10) / 5, step / 5)));
    }

    /// <summary>A snake swallows the symbol, and is gone.</summary>
    public void PlayBonus(Vector3 place, int symbol)
    {
        Begin(place, symbol);
        Run(Act(step => ((13 - step) / 5, (23 - step) / 5), Reset));
    }

    private static void Resize(Node node, float size) => node.LocalScale = new(new Vector2(Maths.Clamp01(size)), 1);

    private void Begin(Vector3 place, int symbol)
    {
        StopRoutines();
        (Node.LocalPosition, m_spritePic.Shown) = (place, true);
        m_spritePic.SetIcon(
            Math.Clamp(symbol, Board.Snake, Board.Bonus),
            symbol >= Board.Horse ? SymbolRank.Scatter : SymbolRank.Low
        );
    }

    /// <param name="sizes">Of the symbol and of the snake, at each step.</param>
    private IEnumerator Act(Func<float, (float Symbol, float Snake)> sizes, Action? end = null)
    {
        for (var frame = 2; frame <= 2 * Steps; frame++)
        {
            var (symbol, snake) = sizes(frame / 2f);
            m_spritePicSp.Node.Active = snake > 0;
            Resize(m_spritePic.Node, symbol);
            Resize(m_spritePicSp.Node.Parent!, snake);
            yield return null;
        }
        end?.Invoke();
    }
}
