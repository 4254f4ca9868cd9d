/*
 * Lays out a caption with a count or a completed text, and slides the sign in and out. The show
 * methods move the sign up and then call the matching format method, which by itself changes only
 * the layout. Each format method sets all the texts through Show and then deals with the number,
 * so nothing of the previous layout stays behind.
 */
using System.Numerics;
using Engine;

namespace Public;

/// <summary>Tells how many free spins are left. It moves into view with the first of them.</summary>
public sealed class FreeSpinSign : Component
{
    /// <summary>
    /// The number's x of 110 lies beyond the caption's -55; in the remaining layout it is -160,
    /// before the caption's -63.
    /// </summary>
    private static readonly Vector3 NumberBehind = new(110, -7, 0);
    private static readonly Vector3 NumberInFront = new(-160, -7, 0);

    /// <summary>
    /// The direction last played; it starts false, so moving down before any move up does nothing.
    /// </summary>
    private bool m_bHasMovedUp;

    public Sprite m_uisImage { get; set; } = null!;

    public AbstractSpriteNumber m_spriteNumber { get; set; } = null!;

    public Node m_goFreeSpinText { get; set; } = null!;

    public Node m_goColonText { get; set; } = null!;

    public Node m_goCompletedText { get; set; } = null!;

    public Node m_goRemainingText { get; set; } = null!;

    /// <summary>From its hiding place into view.</summary>
    public TweenPosition m_positionAnimation { get; set; } = null!;

    /// <summary>What is counted, where that isn't free games.</summary>
    public string Caption
    {
        // Show only places and activates this node, so the wording set here outlasts layout
        // changes.
        set => m_goFreeSpinText.Need<Label>().Text = value;
    }

    public void showFreeSpinNumber(int count)
    {
        moveUpFreeSpinSign();
        formatFreeSpin(count);
    }

    public void showFreeSpinRemaining(int count)
    {
        moveUpFreeSpinSign();
        formatFreeSpinRemaining(count);
    }

    public void showFreeSpinCompleted()
    {
        moveUpFreeSpinSign();
        formatFreeSpinCompleted();
    }

    public void formatFreeSpin(int count)
    {
        Show(textX: -55, colon: true, remaining: false, completed: false);
        ShowNumber(count, NumberBehind);
    }

    public void formatFreeSpinRemaining(int count)
    {
        Show(textX: -63, colon: false, remaining: true, completed: false);
        ShowNumber(count, NumberInFront);
    }

    public void formatFreeSpinCompleted()
    {
        Show(textX: -85, colon: false, remaining: false, completed: true);
        // Show doesn't touch the number, so it is hidden here; ShowNumber activates it again for a
        // later count.
        m_spriteNumber.Node.Active = false;
    }

    public void moveUpFreeSpinSign() => Move(up: true);

    public void moveDownFreeSpinSign() => Move(up: false);

    public void SetBackGroundImage(string spriteName) => m_uisImage.SpriteName = spriteName;

    private void Move(bool up)
    {
        // Counts of 3, 2 and 1 play the animation only for 3, since the flag already matches for
        // the rest.
        if (m_bHasMovedUp == up)
            return;
        m_bHasMovedUp = up;
        m_positionAnimation.Play(up);
    }

    private void Show(float textX, bool colon, bool remaining, bool completed)
    {
        m_goFreeSpinText.Active = true;
        m_goFreeSpinText.LocalPosition = new(textX, -6, 0);
        m_goColonText.Active = colon;
        m_goRemainingText.Active = remaining;
        m_goCompletedText.Active = completed;
    }

    private void ShowNumber(int count, Vector3 place)
    {
        m_spriteNumber.Node.Active = true;
        m_spriteNumber.Node.LocalPosition = place;
        m_spriteNumber.SetNumber(count);
    }
}
