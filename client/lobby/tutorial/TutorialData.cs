using System.Numerics;
using Engine;

/// <summary>What one step of a tutorial shows, and how it ends.</summary>
/// <param name="guideMoveTo">He faces the middle of the screen, and has his bubble on that side.</param>
public sealed record TutorialData(string Headline, string Text, Vector2 guideMoveTo)
{
    /// <summary>Beyond the edge of the widest window.</summary>
    private const int Outside = 1000;

    public enum Mask
    {
        Fullscreen,
        Focus,
        FocusAndTapTowardUp,
        FocusAndTapTowardDown,
        FocusAndTapTowardLeft,
    }

    public Mask mask { get; init; }

    /// <summary>What the hole lies on, wherever the window's shape puts it; none while that is not on the screen.</summary>
    public Func<Node?>? Focus { get; init; }

    public Vector2 focusSize { get; init; }

    /// <summary>The guide stands there since the step before.</summary>
    public bool Stays { get; init; }

    /// <summary>Above the guide, where beside him it would cover the hole.</summary>
    public bool IsBubbleAbove { get; init; }

    /// <summary>What there is to win, beside the words.</summary>
    public string? Prize { get; init; }

    public bool hasHintText { get; init; }

    /// <summary>A click anywhere moves on.</summary>
    public bool hasFullscreenCollider { get; init; }

    /// <summary>Moves on by itself so long after the bubble has opened; 0 for never.</summary>
    public float autoNextStepSecond { get; init; }

    public bool FacesLeft => guideMoveTo.X > 0;

    public Vector2 guideMoveFrom => Stays ? guideMoveTo : guideMoveTo with { X = FacesLeft ? Outside : -Outside };
}
