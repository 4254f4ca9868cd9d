/*
 * Holds the parts of one lantern and moves them through the animator triggers of its LanternLook.
 * It goes from shut (reset) to clickable (setSwing) to opening (showResult), and only the middle
 * state takes clicks. The opening clip calls onAnimEnd at its end, which clears IsShowing and so
 * lets the bonus go on.
 */
using Engine;
using Games.Kit;

namespace Games.PickRows;

/// <summary>One of the seven things in a row that the player may open.</summary>
public sealed class Lantern : Component
{
    /// <summary>How their nodes are called.</summary>
    public const string Name = "Pick";

    /// <summary>
    /// A higher depth lies in front, so the cover hides the number, the face and the glow until a
    /// clip takes it away.
    /// </summary>
    private const int GlowDepth = 2;
    private const int FaceDepth = 3;
    private const int NumberDepth = 4;
    private const int CoverDepth = 5;

    private LanternLook look = null!;
    private Animator m_animLantern = null!;
    private Button m_btnLantern = null!;
    private Sprite face = null!;
    private Sprite glow = null!;
    private AbstractSpriteNumber m_OddesNumber = null!;

    public Signal Click => m_btnLantern.Click;

    /// <summary>It is being opened.</summary>
    public bool IsShowing { get; private set; }

    public static Lantern Build(SlotScene kit, Node node, LanternLook look, AnimatorController moves) =>
        node.Add<Lantern>(lantern =>
        {
            lantern.look = look;
            node.Add<Sprite>().SetSize(110, 98);
            node.Add<HitArea>();
            lantern.m_btnLantern = node.Add<Button>(button => button.HoverScale = 1.1f);
            // The clips find their parts by these node names, so each must be the LanternLook
            // constant that the clips use.
            lantern.glow = Part(node.AddLight("rays", 0, 0, 250, look.Light), LanternLook.Glow, GlowDepth);
            lantern.face = Part(node.AddSprite("pick_odds", atlas: kit.Bundle), LanternLook.Face, FaceDepth);
            Part(node.AddSprite("pick", atlas: kit.Bundle), LanternLook.Cover, CoverDepth);
            var odds = lantern.face.Node.AddNode("Odds", 0, 2).Add<NumberFit>(fit => fit.Width = 76);
            lantern.m_OddesNumber = kit.AddNumber(odds.Node, 0, 0, 58);
            lantern.m_animLantern = node.Add<Animator>(animator => animator.Controller = moves);
        });

    public void reset()
    {
        m_animLantern.SetTrigger(look.Idle);
        (m_btnLantern.Enabled, IsShowing) = (false, false);
    }

    public void setSwing()
    {
        // Clears what reset may have left pending, or it could send the lantern back to its shut
        // state.
        m_animLantern.ResetTrigger(look.Idle);
        m_animLantern.SetTrigger(look.Select);
        m_btnLantern.Enabled = true;
    }

    /// <param name="value">As in <see cref="BonusData"/>; for 0 the face stays blank.</param>
    public void showResult(int value, bool isOpened, bool isBlessingRow)
    {
        // A blessing wins the odds of its whole row, so there the unopened lanterns light up too.
        var isLit = isOpened || isBlessingRow;
        // The first trigger is for a lit lantern, the second for an unlit one. An unopened game
        // over in a blessing row counts as lit but wins nothing, so its pair has
        // GameOverInBlessing in first place instead of GameOver.Lit.
        var (picture, triggers) = value switch
        {
            BonusData.GameOver => (
                "pick_over",
                isOpened ? look.GameOver : (look.GameOverInBlessing, look.GameOver.Unlit)
            ),
            BonusData.Blessing => ("pick_blessing", look.Blessing),
            _ => ("pick_odds", look.Number),
        };
        var tint = isLit ? Color.White : look.m_cNumberDisable;
        (face.SpriteName, face.Color) = (picture, tint.WithAlpha(0));
        // Starts transparent like the face; the lit clip fades both in, the unlit one only the
        // face.
        glow.Color = Color.FromHex(value == BonusData.GameOver ? "#c01020" : look.Light).WithAlpha(0);
        m_OddesNumber.SetNumber(value);
        m_OddesNumber.SetColor(tint);
        m_OddesNumber.SetDepth(NumberDepth);
        // Values 1 and 2 are codes and 0 is blank, so only from 3 up is there a number to show.
        m_OddesNumber.Node.Active = value > BonusData.Blessing;
        m_animLantern.SetTrigger(isLit ? triggers.Item1 : triggers.Item2);
        (m_btnLantern.Enabled, IsShowing) = (false, true);
    }

    public void onAnimEnd() => IsShowing = false;

    private static Sprite Part(Sprite sprite, string name, int depth)
    {
        (sprite.Node.Name, sprite.Depth) = (name, depth);
        return sprite;
    }
}
