namespace Game43;

/// <summary>How the squeeze of a card ends.</summary>
public enum OpenType
{
    /// <summary>After the stage that makes its rank certain.</summary>
    Certain,

    /// <summary>At once after the other card. No planner asks for it.</summary>
    AfterTheOther,

    /// <summary>A court card that is opened while the other card is squeezed.</summary>
    SetAside,

    /// <summary>Before its rank is certain, since nothing depends on it any more.</summary>
    Early,

    Together,
}

/// <summary>One card of a squeeze: what a viewer knows of it after each stage, and how far it is squeezed.</summary>
/// <param name="flipFlag">Which end of a six, seven or eight shows first: at 1 a seven looks like an eight, at 2 like a six.</param>
public sealed class CardData(int code, int flipFlag)
{
    public CardFace Face { get; } = Hand.FaceOf(code) ?? new(13, Suit.Spades);

    public int point => Face.Rank;

    public int flipFlag { get; } = Hand.RankOf(code) is >= 6 and <= 8 ? flipFlag : 0;

    /// <summary>How many stages are played.</summary>
    public int stage { get; set; }

    /// <summary>The stage at which the rank is certain.</summary>
    public int maxStage =>
        (point, flipFlag) switch
        {
            (1 or > 10, _) => 2,
            (>= 6 and <= 8, _) when Face.Suit == Suit.Diamonds => 4,
            (6 or 7, 2) or (7 or 8, 1) => 4,
            _ => 3,
        };

    /// <summary>The pips along the card's long side; 5 stands for a court picture.</summary>
    public int sideType =>
        point switch
        {
            <= 3 => 0,
            <= 5 => 2,
            <= 8 => 3,
            <= 10 => 4,
            _ => 5,
        };

    /// <summary>The ranks that are still possible.</summary>
    public int[] mayPoints { get; private set; } = [];

    /// <summary>Its squeeze is decided.</summary>
    public bool show { get; private set; }

    public OpenType openType { get; private set; }

    public bool isMaxStage => stage == maxStage;

    /// <summary>One more stage, from the other end, would make it certain.</summary>
    public bool canRotate => stage == 3 && maxStage == 4;

    /// <summary>The first ending stays.</summary>
    public void setShow(OpenType ending)
    {
        if (!show)
            (show, openType) = (true, ending);
    }

    public void setMayPoint() =>
        mayPoints = (stage, point) switch
        {
            _ when isMaxStage => [point],
            (1, > 10) => [11, 12, 13],
            (1, <= 3) => [1, 2, 3],
            (1, _) => [4, 5, 6, 7, 8, 9, 10],
            (2, <= 3) => [2, 3],
            (2, <= 5) => [4, 5],
            (2, <= 8) => [6, 7, 8],
            (2, _) => [9, 10],
            (3, 6) => [6, 7],
            (3, 7) when flipFlag == 2 => [6, 7],
            (3, _) => [7, 8],
            _ => [],
        };

    /// <summary>Looks at the card once more, and turns it round if <paramref name="isInDoubt"/> says that it matters.</summary>
    public void Peek(int newStage, Func<bool> isInDoubt)
    {
        stage = newStage;
        setMayPoint();
        if (canRotate && isInDoubt())
            stage = 4;
    }
}
