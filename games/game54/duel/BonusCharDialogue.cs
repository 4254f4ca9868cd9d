/*
 * Shows one line at a time in a speech bubble that the cat and the wizard's side share.
 * ShowCharDialogue places the bubble and fades it in, WaitDelay lasts for the reading time of the
 * line last shown, and CloseCharDialogue fades it out. WaitDelay therefore needs a line to have
 * been shown before it.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game54;

/// <summary>What the fighters and the cat say.</summary>
public sealed class BonusCharDialogue
{
    private const int m_ShowTime = 8;
    private const int PlainDelay = 30;

    /// <summary>
    /// The keys are what the duel's code passes in, and an unknown one throws. The frames are only
    /// the reading time; the fade runs alongside them.
    /// </summary>
    private static readonly Dictionary<string, (bool IsCat, int Frames, string Text)> Lines = new()
    {
        ["Wizard_BonusStart"] = (false, 70, "決鬥開始！"),
        ["Wizard_Crystalball"] = (false, PlainDelay, "水晶球，誰來助我？"),
        ["Lion_ChangeShow"] = (false, 45, "吼！獎金加倍！"),
        ["Mouse_ChangeShow"] = (false, 45, "吱！看我的！"),
        ["Cat_SwordFirstShow"] = (true, 80, "銀劍會削弱魔力！"),
        ["Wizard_ChangeBack"] = (false, PlainDelay, "換我回來！"),
        ["Wizard_MagicMax"] = (false, 60, "魔力全滿！"),
        ["Cat_GoldSword"] = (true, 90, "五把金劍才擋得住！"),
    };

    private readonly Sprite m_CharDialogueWidget;
    private readonly Sprite bubble;
    private readonly Label m_Dialogue;
    private Tween? fade;
    private string m_CharDialogueState = "";

    public BonusCharDialogue(SlotScene kit, DuelStage stage)
    {
        m_CharDialogueWidget = stage.Effects.AddNode("Dialogue").Add<Sprite>();
        bubble = m_CharDialogueWidget.Node.AddSprite("bubble", 0, 0, 252, 100, kit.Bundle);
        m_Dialogue = m_CharDialogueWidget.Node.AddLabel(
            "",
            0,
            11,
            25,
            TextStyle.Plain with
            {
                Weight = FontWeight.Black,
            },
            226
        );
        m_Dialogue.Color = Color.FromHex("#4a1a7a");
        ResetCharDialogue();
    }

    public void ShowCharDialogue(string line)
    {
        m_CharDialogueState = line;
        var (isCat, _, text) = Lines[line];
        // The cat speaks from the right, everyone else from the left. Only the bubble's sprite is
        // mirrored, and the text has its own node, so it stays readable.
        m_CharDialogueWidget.Node.LocalPosition = isCat ? new(330, 92, 0) : new(-508, 238, 0);
        (bubble.Flip, m_Dialogue.Text) = (isCat ? Flip.Horizontal : Flip.None, text);
        Fade(1);
    }

    /// <summary>As long as it takes to read what is shown.</summary>
    public IEnumerator WaitDelay() => Wait.Frames(Lines[m_CharDialogueState].Frames);

    public void CloseCharDialogue() => Fade(0);

    public void ResetCharDialogue()
    {
        // The running fade must go first, or its next step would write over the zero.
        fade?.Kill();
        m_CharDialogueWidget.Alpha = 0;
    }

    /// <summary>
    /// Starts from the present alpha, so a line that is shown while the last one still fades turns
    /// around without a jump. It lasts 8 / 60, about 0.13 seconds.
    /// </summary>
    private void Fade(float to)
    {
        fade?.Kill();
        fade = Tween
            .Value(m_CharDialogueWidget.Alpha, to, m_ShowTime / 60f, alpha => m_CharDialogueWidget.Alpha = alpha)
            .Bind(m_CharDialogueWidget);
    }
}
