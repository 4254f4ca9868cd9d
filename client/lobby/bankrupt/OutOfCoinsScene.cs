/*
 * Builds the dialog's nodes and wires them to the Bankrupt component on the root. Bankrupt hides
 * text, figures and buttons for each question and restarts the band, which widens from 160 to 960
 * in 0.3 seconds. The end of that run shows them again.
 */
using Engine;

namespace Lobby;

/// <summary>Builds the dialog for a player who can't pay the bet: a band that unrolls across the screen.</summary>
internal static class OutOfCoinsScene
{
    /// <summary>Above the lobby's windows.</summary>
    private const int Depth = 136;

    public static Node Build()
    {
        var root = new Node("PanelBankrupt");
        root.Add<Panel>(panel => panel.Depth = Depth);
        UITextureWithBlackBG.Create(root).SetMaskAlphaValue(160);
        var dialog = root.Add<Bankrupt>();
        dialog.m_TweenWidth = root.AddSprite("window_red", 0, -30, 160, 320)
            .Node.Add<TweenWidth>(unroll =>
                (unroll.From, unroll.To, unroll.Duration, unroll.Curve) = (160, 960, 0.3f, Curve.Of(Ease.OutBack))
            );
        dialog.m_TweenWidth.Finished.Add(dialog.ShowTextAndButton);
        dialog.Figures = root.AddNode("Figures").SpringingUp();
        Rabbit.Create(dialog.Figures, -320, -164, 400, Rabbit.Mood.Sad, pointing: true);
        dialog.Figures.AddSprite("empty_chest", 318, -40, atlas: "panelbankrupt");
        dialog.m_lblHintText = root.AddLabel("", 26, 30, 42, TextStyle.Title, 420);
        dialog.m_lblHintText.Height = 150;
        dialog.m_btnOK = root.AddTextButton("green", "好的", 26, -102, dialog.OnClickOK, 260);
        dialog.m_goClose = root.AddRoundButton("red", "close", 456, 108, 68, dialog.OnClickClose).Node;
        // Back declines at once, while the close button moves from the friends' question to the
        // shop's first.
        root.Add<Overlay>(overlay => overlay.Back = dialog.Decline);
        return root;
    }
}
