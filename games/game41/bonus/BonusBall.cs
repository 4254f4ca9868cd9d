using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game41;

/// <summary>A paper balloon with a question mark, and what it holds: a number or something special.</summary>
public sealed class BonusBall
{
    private const int Width = 112;
    private const int Height = 84;

    /// <summary>Of its height, while it lies flat.</summary>
    private const float Flat = 0.45f;
    private const float FillSeconds = 0.35f;
    private const float FadeInStep = 0.05f;
    private const float DimStep = 0.025f;
    private const float Dim = 0.5f;

    private readonly Sprite ball;
    private readonly Sprite wonBall;

    /// <summary>The folded paper that ties it to its neighbour on the left.</summary>
    private readonly Sprite pleats;
    private readonly Sprite Question;

    /// <summary>Fades whichever of the two is shown.</summary>
    private readonly Sprite content;
    private readonly Sprite Result;
    private readonly AbstractSpriteNumber Number;

    /// <param name="color">Each row has its own.</param>
    public BonusBall(SlotScene kit, Node row, int color, int index, float x)
    {
        Node = row.AddNode($"Ball{index}", x);
        pleats = Node.AddSprite("pleats", -72, 0, atlas: kit.Bundle);
        ball = Node.AddSprite($"ball_{color}", 0, 0, atlas: kit.Bundle);
        wonBall = Node.AddSprite("ball_won", 0, 0, atlas: kit.Bundle);
        Question = Node.AddSprite("question", 0, 0, Height, Height, kit.Bundle);
        // none in step with its neighbour
        Question.Node.Swaying(9, 0.9f + 0.07f * index);
        content = Node.AddNode("Content").Add<Sprite>();
        Result = content.Node.AddSprite("", 0, 0, Height, Height, kit.Bundle);
        Number = kit.AddNumber(content.Node, 0, 0, 46);
        Hitting = Node.Add<HitArea>(area => area.Size = new(Width, Height + 8));
        Hide();
    }

    public Node Node { get; }

    /// <summary>Takes the click that chooses this ball.</summary>
    public HitArea Hitting { get; }

    public void Hide() => Node.Active = Hitting.Enabled = false;

    /// <summary>A link of its closed row's garland.</summary>
    public void Fold()
    {
        SetGetAward(false);
        (Node.Active, Question.Node.Active, pleats.Node.Active) = (true, false, true);
        (ball.Alpha, content.Alpha) = (0.8f, 0);
        ball.Node.LocalScale = new(1, Flat, 1);
    }

    /// <summary>With its question mark, and full of air.</summary>
    public void Close()
    {
        SetGetAward(false);
        (Node.Active, Question.Node.Active, ball.Alpha, content.Alpha) = (true, true, 1, 0);
        if (pleats.Node.Active)
            TweenScale.Begin(ball.Node, FillSeconds, Vector3.One);
        pleats.Node.Active = false;
    }

    public void SetGetAward(bool isWon)
    {
        (ball.Node.Active, wonBall.Node.Active) = (!isWon, isWon);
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
            ball.Alpha = content.Alpha = alpha;
            yield return null;
        }
        ball.Alpha = content.Alpha = Dim;
    }
}
