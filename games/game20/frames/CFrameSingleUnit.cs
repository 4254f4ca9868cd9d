using System.Collections;
using Engine;
using Games.Kit;

namespace Game20;

/// <summary>A cell: a dish on a plate of one of three colours, which turns over to show the next one.</summary>
public sealed class CFrameSingleUnit : Component
{
    /// <summary>Of a plate that is not drawn in.</summary>
    public const int Size = 114;

    /// <summary>A plate turns over in ten phases.</summary>
    public const int TurnFrames = 10 * PhaseFrames;

    private const int PhaseFrames = 2;

    private const int ResizeFrames = 6;
    private const float ResizeStep = 1 / 25f;
    private const float RestSize = 0.76f;
    private const int BurstSteps = 12;
    private const int AppearFrames = 45;
    private const float AppearTurn = 45;
    private const int StarFrames = 60;

    private const float Dark = 0.42f;
    private const float DishSize = 0.82f;

    private readonly Queue<byte> m_aryScenes = [];
    private TurningPicture plate = null!;
    private TurningPicture dish = null!;
    private Sprite edge = null!;
    private Node star = null!;
    private byte style;
    private bool m_bAniStop;
    private float turn;
    private float light = 1;
    private float m_fCurrentRatial = RestSize;

    /// <summary>Set by the scene.</summary>
    public SlotScene Kit { get; set; } = null!;

    /// <summary>The plate, and what lies on it.</summary>
    public byte Style => style;

    private Node Body => star.Parent!;

    public void setToInitialStatus(byte value)
    {
        (style, turn, Body.LocalAngle) = (value, 0, 0);
        star.Active = false;
        setCurrentSize(RestSize);
        brighten();
    }

    public void darken() => SetLight(Dark);

    public void brighten() => SetLight(1);

    /// <summary>Grows to the full size, if it is not there.</summary>
    public IEnumerator Open() =>
        m_fCurrentRatial >= 1 ? Wait.Frames(0) : Resize(step => MathF.Min(1, 0.8f + step * ResizeStep));

    /// <summary>Draws in for the rest between two rounds.</summary>
    public IEnumerator Close() => Resize(step => 1 - step * ResizeStep);

    /// <summary>The plate may turn without an end: its result has not come.</summary>
    public void Release()
    {
        m_bAniStop = false;
        m_aryScenes.Clear();
    }

    /// <summary>Turns over and over until all is shown that <see cref="Stop"/> has named.</summary>
    public IEnumerator Turn()
    {
        do
        {
            for (var frame = 1; frame <= TurnFrames; frame++)
            {
                if (frame == TurnFrames / 2)
                    style = m_aryScenes.TryDequeue(out var next) ? next : RandomStyle();
                turn = (float)frame / TurnFrames % 1;
                Draw();
                yield return null;
            }
        } while (!m_bAniStop || m_aryScenes.Count > 0);
    }

    /// <param name="turns">So many plates are still to be seen, the last one with the result.</param>
    public void Stop(byte result, int turns)
    {
        m_aryScenes.Clear();
        for (var random = 1; random < turns; random++)
            m_aryScenes.Enqueue(RandomStyle());
        m_aryScenes.Enqueue(result);
        m_bAniStop = true;
    }

    /// <summary>The player has pressed stop: the result comes next.</summary>
    public void Hurry()
    {
        while (m_aryScenes.Count > 1)
            m_aryScenes.Dequeue();
    }

    /// <summary>The plate shakes and is gone.</summary>
    public IEnumerator Burst(Action taken)
    {
        brighten();
        for (var step = 0; step < BurstSteps; step++)
        {
            if (step == BurstSteps - 2)
            {
                setCurrentSize(0);
                taken();
            }
            Body.LocalAngle = step < BurstSteps - 2 ? (step % 2 * 2 - 1) * (2 + step) : 0;
            yield return Wait.Frames(PhaseFrames);
        }
    }

    /// <summary>A new plate whirls in.</summary>
    public IEnumerator Appear(byte value)
    {
        style = value;
        Draw();
        for (var frame = 1; frame <= AppearFrames; frame++)
        {
            setCurrentSize(MathF.Min(1, frame * (frame + 1) / 2048f));
            Body.LocalAngle = -AppearTurn * (AppearFrames - frame);
            yield return null;
        }
        setCurrentSize(1);
        Body.LocalAngle = 0;
    }

    /// <summary>A star shines.</summary>
    public IEnumerator Shine()
    {
        ShowStar(true);
        yield return Motions.OverFrames(
            StarFrames,
            share => dish.Node.LocalAngle = 360 * share * share * (3 - 2 * share)
        );
        dish.Node.LocalAngle = 0;
        ShowStar(false);
    }

    public void ShowStar(bool isShown) => star.Active = isShown;

    /// <summary>The dish hops on its plate.</summary>
    public IEnumerator Hop()
    {
        yield return Motions.OverFrames(
            26,
            share =>
            {
                var height = MathF.Abs(MathF.Sin(share * MathF.Tau)) * (1 - share * 0.5f);
                dish.Node.LocalPosition = new(0, 16 * height, 0);
                dish.Node.LocalScale = new(1 + 0.12f * height, 1 + 0.12f * height, 1);
            }
        );
        (dish.Node.LocalPosition, dish.Node.LocalScale) = (default, System.Numerics.Vector3.One);
    }

    protected override void OnCreated()
    {
        var body = Node.AddNode("Body");
        edge = body.AddSprite("edge_0", 0, 0, Size, 20, Kit.Bundle);
        plate = new(body, Kit.Art, Size);
        star = body.AddRays(0, 0, 190, "#ffe070");
        dish = new(body, Kit.Art, Size * DishSize);
        setToInitialStatus(0);
    }

    private static byte RandomStyle() => (byte)Maths.RandomInt(0, Board.Icons * Board.Colours);

    private IEnumerator Resize(Func<int, float> sizeOf)
    {
        for (var step = 1; step <= ResizeFrames; step++)
        {
            setCurrentSize(sizeOf(step));
            yield return null;
        }
    }

    private void setCurrentSize(float size)
    {
        m_fCurrentRatial = size;
        Body.LocalScale = new(size, size, 1);
    }

    private void SetLight(float value)
    {
        light = value;
        Draw();
    }

    private void Draw()
    {
        var colour = Board.ColourOf(style);
        var side = MathF.Sin(turn * MathF.PI);
        edge.Node.Active = side > 0.01f;
        (edge.SpriteName, edge.Node.LocalScale) = ($"edge_{colour}", new(1, side, 1));
        plate.Show($"plate_{colour}", turn, light);
        dish.Show(SymbolNames.Of(Board.IconOf(style)), turn, light);
    }
}
