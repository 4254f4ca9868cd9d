using System.Collections;
using Engine;
using Games.Kit;

namespace Game41;

/// <summary>A paper balloon with a question mark, and what it holds: a number or something special.</summary>
public sealed class BonusBall
{
    private const int Size = 84;
    private const float FadeInStep = 0.05f;
    private const float DimStep = 0.025f;
    private const float Dim = 0.5f;

    private readonly Sprite BlueBall;
    private readonly Sprite RedBall;
    private readonly Sprite Question;

    /// <summary>Fades whichever of the two is shown.</summary>
    private readonly Sprite content;
    private readonly Sprite Result;
    private readonly AbstractSpriteNumber Number;

    public BonusBall(SlotScene kit, Node row, int index, float x)
    {
        Node = row.AddNode($"Ball{index}", x);
        BlueBall = Node.AddSprite("ball_blue", 0, 0, Size + 8, Size + 8, kit.Bundle);
        RedBall = Node.AddSprite("ball_red", 0, 0, Size + 8, Size + 8, kit.Bundle);
        Question = Node.AddSprite("question", 0, 0, Size, Size, kit.Bundle);
        // none in step with its neighbour
        Question.Node.Swaying(9, 0.9f + 0.07f * index);
        content = Node.AddNode("Content").Add<Sprite>();
        Result = content.Node.AddSprite("", 0, 0, Size, Size, kit.Bundle);
        Number = kit.AddNumber(content.Node, 0, 0, 46);
        Hitting = Node.Add<HitArea>(area => area.Size = new(Size + 20, Size + 8));
        Hide();
    }

    public Node Node { get; }

    /// <summary>Takes the click that chooses this ball.</summary>
    public HitArea Hitting { get; }

    public void Hide() => Node.Active = Hitting.Enabled = false;

    /// <summary>With its question mark.</summary>
    public void Close()
    {
        SetGetAward(false);
        (Node.Active, Question.Node.Active, BlueBall.Alpha, content.Alpha) = (true, true, 1, 0);
    }

    public void SetGetAward(bool isWon)
    {
        (BlueBall.Node.Active, RedBall.Node.Active) = (!isWon, isWon);
        if (isWon)
            content.Alpha = 1;
    }

    public IEnumerator Reveal(int code)
    {
        Question.Node.Active = false;
        (Result.Node.Active, Number.Node.Active) = (code >= Round.UnLock, code < Round.UnLock);
        if (code >= Round.UnLock)
            Result.SpriteName = $"sl_{code - Round.UnLock + 3:00}";
        else
            Number.SetNumber(code);
        for (var alpha = 0f; alpha < 1; alpha += FadeInStep)
        {
            content.Alpha = alpha;
            content.Node.LocalScale = new(0.4f + 0.6f * alpha, 0.4f + 0.6f * alpha, 1);
            yield return null;
        }
        (content.Alpha, content.Node.LocalScale) = (1, new(1, 1, 1));
    }

    public IEnumerator Darken()
    {
        for (var alpha = 1f; alpha > Dim; alpha -= DimStep)
        {
            BlueBall.Alpha = content.Alpha = alpha;
            yield return null;
        }
        BlueBall.Alpha = content.Alpha = Dim;
    }
}
