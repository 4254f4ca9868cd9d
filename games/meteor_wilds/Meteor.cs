/*
 * Plays one cell's meteor as a chain of coroutines over sprites that Create builds once and each
 * later drop reuses. MeteorMgr keeps one instance for each cell, calls drop with the final icon of
 * that cell, and waits until IsAnimating is false. Fall lowers the rock, swaps it for the burst
 * and reports the hit, then hands over to Rotate, which spins the picture before the whole symbol
 * is put in place. The node then stays visible, covering the reel's own icon, until close hides
 * it.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Games.MeteorWilds;

/// <summary>The meteor of one cell: it falls, bursts, and turns into its wild, which stays in a crater until it is closed.</summary>
public sealed class Meteor : Component
{
    /// <summary>
    /// Distance for one frame, not for one second, since Fall takes one step at each yield.
    /// </summary>
    private const float m_fDroppingSpeed = 45;
    private const int ImpactFrames = 8;
    private const int RotateFrames = 28;

    /// <summary>
    /// The names must match the children that Create puts under "Impact". The crater is not among
    /// them, so it stays as it is, and the glow fades only to 0.35, which leaves both visible while
    /// the wild waits.
    /// </summary>
    private static readonly Clip Bursting = new Clip()
        .On("impact")
        .Scale((0, 0.4f), (0.4f, 1.5f, Ease.OutCubic))
        .Alpha((0, 1), (0.15f, 1), (0.4f, 0))
        .On("glow_ring")
        .Scale((0, 0.2f), (0.5f, 2, Ease.OutCubic))
        .Alpha((0, 1), (0.5f, 0))
        .On("glow")
        .Alpha((0, 1), (0.8f, 0.35f));

    private MeteorStyle style = null!;
    private Node m_burnAnimation = null!;
    private ClipPlayer m_impactAnimation = null!;
    private Sprite m_rotateAnimation = null!;
    private Sprite m_spIcon = null!;

    /// <summary>Shines behind a plain wild that turns before its symbol is there.</summary>
    private Node m_spWild = null!;
    private Particles debris = null!;

    /// <summary>
    /// True from the call of drop until the symbol has settled after the spin.
    /// MeteorMgr.showMeteors waits on it before it calms the storm, so a path through Fall that
    /// skipped the final reset would hold up the round.
    /// </summary>
    public bool IsAnimating { get; private set; }

    public static Meteor Create(SlotScene kit, Vector3 cell, MeteorStyle style)
    {
        var node = kit.Front.AddNode(nameof(Meteor), cell.X, cell.Y);
        node.Active = false;
        var size = kit.SymbolSize;
        return node.Add<Meteor>(meteor =>
        {
            var ground = node.AddNode("Impact");
            ground.AddSprite("crater", atlas: kit.Bundle);
            ground.AddLight("glow", 0, 0, 260, style.Light).Depth = 1;
            ground.AddLight("glow_ring", 0, 0, 260, style.Light).Depth = 1;
            ground.AddSprite("impact", atlas: kit.Bundle).Depth = 3;
            meteor.m_impactAnimation = ground.Add<ClipPlayer>(player => player.Clip = Bursting);
            meteor.m_spWild = node.AddRays(0, 0, 240, style.Light);
            meteor.m_spWild.Need<Sprite>().Depth = 1;
            (meteor.style, meteor.m_spIcon, meteor.m_rotateAnimation) = (style, AddPicture(), AddPicture());
            var rock = node.AddSprite("meteor", atlas: kit.Bundle);
            (rock.Pivot, rock.Depth, meteor.m_burnAnimation) = (Pivot.Bottom, 4, rock.Node);
            meteor.debris = node.AddNode("Debris")
                .Add<Particles>(bits =>
                {
                    (bits.Atlas, bits.SpriteNames, bits.Depth) = (kit.Art, ["debris"], 4);
                    (bits.Life, bits.Speed, bits.Direction, bits.Gravity) = ((0.35f, 0.6f), (300, 800), (0, 180), 1600);
                    (bits.Size, bits.Spin, bits.AlphaOverLife) = (
                        (0.3f, 0.9f),
                        (-500, 500),
                        new((0, 1), (0.7f, 1), (1, 0))
                    );
                });
        });

        Sprite AddPicture()
        {
            var picture = node.AddSprite("", 0, 0, size, size, kit.Bundle);
            picture.Depth = 2;
            return picture;
        }
    }

    /// <summary>
    /// Resets whatever the last fall left behind, because the same nodes serve again: the rock
    /// returns, while crater, glow, pictures and debris are cleared. onHit runs once, at the
    /// impact, not at the end of the show.
    /// </summary>
    public void drop(int icon, Action onHit)
    {
        (IsAnimating, Node.Active, m_burnAnimation.Active) = (true, true, true);
        m_impactAnimation.Node.Active = m_spWild.Active = false;
        m_spIcon.SpriteName = m_rotateAnimation.SpriteName = "";
        debris.Clear();
        Run(Fall(icon, onHit));
    }

    public void close() => Node.Active = false;

    private IEnumerator Fall(int icon, Action onHit)
    {
        // Counts down to 0 inclusive, so 13 fall frames give 14 positions: the rock starts 12 * 45
        // = 540 above the cell and ends at -45. Its pivot is its lower edge, hence the last step
        // below the centre.
        for (var left = style.FallFrames; left >= 0; left--)
        {
            // the rock's middle, not its lower edge, meets the cell
            m_burnAnimation.LocalPosition = new(0, (left - 1) * m_fDroppingSpeed, 0);
            yield return null;
        }
        (m_burnAnimation.Active, m_impactAnimation.Node.Active) = (false, true);
        m_impactAnimation.Play();
        debris.Emit(14);
        if (style.OpensOnImpact)
            m_spIcon.SpriteName = SymbolNames.Of(icon);
        onHit();
        yield return Wait.Frames(ImpactFrames);
        yield return Rotate(icon);
        (m_spIcon.SpriteName, IsAnimating) = (SymbolNames.Of(icon), false);
    }

    /// <summary>The picture leaves its plate and spins twice about its upright axis.</summary>
    private IEnumerator Rotate(int icon)
    {
        // Needed only when the symbol did not open on impact, as the cell would otherwise be bare
        // behind the turning picture.
        m_spWild.Active = !style.OpensOnImpact && icon == GameData.WILD_INDEX;
        m_spIcon.SpriteName = style.OpensOnImpact ? SymbolNames.Plate(icon) : "";
        m_rotateAnimation.SpriteName = SymbolNames.Picture(icon);
        for (var frame = 0; frame < RotateFrames; frame++)
        {
            // Eased from 0 towards 1 without reaching it; the last frame uses 27/28. Fall then
            // shows the resting symbol.
            var share = Ease.OutQuad.At((float)frame / RotateFrames);
            var size = 1 + 0.4f * MathF.Sin(share * MathF.PI);
            // The cosine passes through two full periods and is negative for half of them, which
            // mirrors the picture and reads as a turn. The size swells to 1.4 at half the share
            // and comes back to about 1.
            m_rotateAnimation.Node.LocalScale = new(size * MathF.Cos(2 * share * MathF.Tau), size, 1);
            yield return null;
        }
        (m_rotateAnimation.SpriteName, m_spWild.Active) = ("", false);
    }
}
