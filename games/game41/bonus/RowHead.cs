/*
 * Animates the head of a row in coroutines that move one step per frame, so the number of steps is
 * also their length. SelectRow moves the node itself and calls them in order: Reset sets the
 * closed state, Unlock opens the seal, ShowLevel and ShowTarget fill in the tags and the box, and
 * a later change of level goes through HideLevel first. PlaceMask and PlaceLevel keep the halves
 * of the seal and the two tags mirrored about the middle line.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game41;

/// <summary>The plate at the beginning of a row: its lock, its level, and the box with the number that it asks for.</summary>
public sealed class RowHead : Component
{
    private const int m_iTargetNumBgMoveSpeed = 10;
    /// <summary>
    /// Covers the 30 between hidden and shown in ten frames, which the alpha steps of 0.1 in
    /// ShowLevel count on.
    /// </summary>
    private const int m_iLevelBgMoveSpeed = 3;

    /// <summary>How far from the middle line the caption and the number of the level lie, and from where they come.</summary>
    private const float m_fLevelBgPos = 20;
    private const float LevelHidden = 50;

    private const float MaskClosed = 18;
    private const float MaskOpen = 43;
    private const float TargetIn = -50;
    private const float TargetOut = 63;

    private const float PlateX = -112;
    private const float LevelX = -80;
    private const float StarX = -174;

    private Sprite m_Lock = null!;
    private Sprite m_MaskUp = null!;
    private Sprite m_MaskDown = null!;
    private Sprite m_LevelTextBG = null!;
    private Sprite m_LevelNumBG = null!;
    private AbstractSpriteNumber m_LevelNumber = null!;
    private Node m_MaxLevel = null!;
    private LevelStar star = null!;
    private Node m_TargetNumBG = null!;
    private AbstractSpriteNumber m_TargetNumber = null!;

    /// <summary>Where the frame rests, on the box.</summary>
    public static float RestX => TargetOut;

    public static RowHead Create(SlotScene kit, Node row) => row.AddNode("Head").Add<RowHead>(head => head.Build(kit));

    /// <summary>Locked, and without a level.</summary>
    public void Reset()
    {
        star.Show(0);
        PlaceLevel(LevelHidden, 0);
        m_TargetNumber.Node.Active = false;
        m_TargetNumBG.LocalPosition = new(TargetIn, 0, 0);
        PlaceMask(MaskClosed, 1);
    }

    /// <summary>The seal tears apart, and fades with the lock.</summary>
    public IEnumerator Unlock()
    {
        // From 18 to 43 in steps of 5 takes five frames, and the fade below ten more. With the ten
        // of ShowLevel that makes the 25 frames that SelectRow lets a closed row wait, so another
        // length here would put open and closed rows out of step.
        for (var y = MaskClosed; y < MaskOpen; )
        {
            PlaceMask(y += 5, 1);
            yield return null;
        }
        for (var frame = 1; frame <= 10; frame++)
        {
            PlaceMask(MaskOpen, 1 - frame / 10f);
            yield return null;
        }
    }

    public IEnumerator HideLevel()
    {
        for (var y = m_fLevelBgPos; y < LevelHidden; y += m_iLevelBgMoveSpeed)
        {
            PlaceLevel(y, 0);
            yield return null;
        }
    }

    public IEnumerator ShowLevel(int level)
    {
        star.Show(level);
        m_LevelNumber.SetNumber(level);
        // The number and the word for the top level share one tag, so just one of them may be
        // active.
        m_LevelNumber.Node.Active = level < BonusGameRoundData.MaxLevel;
        m_MaxLevel.Active = level == BonusGameRoundData.MaxLevel;
        for (var (y, alpha) = (LevelHidden, 0f); y > m_fLevelBgPos; y -= m_iLevelBgMoveSpeed)
        {
            PlaceLevel(y, alpha += 0.1f);
            yield return null;
        }
        // The last step of the loop lies at 23, and its alpha is a sum of rounded floats, so the
        // exact end is set here.
        PlaceLevel(m_fLevelBgPos, 1);
    }

    /// <summary>The box slides in behind the plate if it is out, and comes back with the new number.</summary>
    public IEnumerator ShowTarget(int target)
    {
        yield return Wait.Frames(3);
        // StepTo is true while the box still moves. The number changes only after this loop, when
        // the box is behind the plate and the change is not seen.
        while (m_TargetNumBG.StepTo(TargetIn, m_iTargetNumBgMoveSpeed))
            yield return null;
        m_TargetNumber.SetNumber(target);
        m_TargetNumber.Node.Active = true;
        while (m_TargetNumBG.StepTo(TargetOut, m_iTargetNumBgMoveSpeed))
            yield return null;
    }

    private void Build(SlotScene kit)
    {
        var atlas = kit.Bundle;
        // The box is added before the plate so that it lies behind it; the seals and the lock come
        // last, to cover the plate.
        m_TargetNumBG = Node.AddNode("Target");
        m_TargetNumBG.AddSprite("target", 0, 0, 100, 78, atlas);
        m_TargetNumber = kit.AddNumber(m_TargetNumBG, 0, 0, 44);
        Node.AddSprite("head", PlateX, 0, atlas: atlas);
        star = LevelStar.Create(Node, atlas, StarX);
        m_LevelTextBG = Node.AddSprite("tag", LevelX, 0, atlas: atlas);
        m_LevelTextBG.Node.AddLabel("等級", 0, 0, 22, TextStyle.Outlined);
        m_LevelNumBG = Node.AddSprite("tag", LevelX, 0, atlas: atlas);
        m_LevelNumber = kit.AddNumber(m_LevelNumBG.Node, 0, 0, 32);
        m_MaxLevel = m_LevelNumBG.Node.AddLabel("MAX", 0, 0, 26, TextStyle.Gold).Node;
        m_MaskUp = Node.AddSprite("seal", PlateX, 0, atlas: atlas);
        m_MaskDown = Node.AddSprite("seal", PlateX, 0, atlas: atlas);
        m_MaskDown.Node.LocalAngle = 180;
        m_Lock = Node.AddSprite("lock", PlateX, 0, 60, 60, atlas);
    }

    private void PlaceMask(float y, float alpha)
    {
        (m_MaskUp.Node.LocalPosition, m_MaskDown.Node.LocalPosition) = (new(PlateX, y, 0), new(PlateX, -y, 0));
        m_MaskUp.Alpha = m_MaskDown.Alpha = m_Lock.Alpha = alpha;
    }

    private void PlaceLevel(float y, float alpha)
    {
        (m_LevelTextBG.Node.LocalPosition, m_LevelNumBG.Node.LocalPosition) = (new(LevelX, y, 0), new(LevelX, -y, 0));
        m_LevelTextBG.Alpha = m_LevelNumBG.Alpha = alpha;
    }
}
