/*
 * Shows the popup for a cleared stage and records how the player left it. The window is built
 * once, and each Offer refills it, opens it and waits. The buttons node's active state links the
 * two sides: Offer switches it on, Choose switches it off, and that ends the wait. The popup stays
 * open afterwards until setUnable is called, so IsCollected can be read in between.
 */
using System.Collections;
using Engine;
using static Lobby.SnakesLadder.SnakeLadder;

namespace Lobby.SnakesLadder;

/// <summary>Celebrates a cleared stage. Its reward is paid whichever button closes the window.</summary>
internal sealed class LevelClearHint
{
    private readonly Popup window;
    private readonly Sprite m_spBackGround;
    private readonly Sprite m_spWord;
    private readonly Label m_lbLevel;
    private readonly Amount m_lbCoin;
    private readonly Node buttons;

    public LevelClearHint(Node parent)
    {
        // The popup's own closing is off and the back action goes through Choose, since closing by
        // another way would leave Offer waiting.
        window = parent.AddPopup("抵達終點！", 780, 600, Tone.Green);
        (window.Closable, window.Overlay.Back) = (false, () => Choose(isCollected: false));
        m_spBackGround = window.Body.AddSprite("congratulations_bg", 0, 84, atlas: Art);
        window.Body.AddReward("prize_chest", 0, 91, 190);
        m_spWord = window.Body.AddNode("Word", 0, -26).SpringingUp(0.3f).AddSprite("word_1", atlas: Art);
        m_lbLevel = m_spWord.Node.AddLabel("", -124, 1, 44, TextStyle.Amount);
        m_lbCoin = new(window.Body.AddNode("Prize", 0, -122).SpringingUp(0.5f), 0, 0, 54, 600);
        buttons = window.Body.AddNode("Buttons");
        buttons.AddTextButton("green", "領取獎金", 0, -212, () => Choose(isCollected: true), 280);
        buttons.AddRoundButton("red", "close", 368, 278, 68, () => Choose(isCollected: false)).Node.Name = "CloseStage";
        window.Node.AddConfetti();
    }

    /// <summary>The player wants to see the coins fly.</summary>
    public bool IsCollected { get; private set; }

    /// <summary>Until one of the two buttons is pressed.</summary>
    public IEnumerator Offer(int level, long coins)
    {
        // Level 1 has no number in its picture's name, level 2 gives congratulations_bg2. From
        // level 3 on the word changes and carries no number.
        m_spBackGround.SpriteName = level == 1 ? "congratulations_bg" : $"congratulations_bg{level}";
        (m_spWord.SpriteName, m_lbLevel.Text) = level < 3 ? ("word_1", $"{level}") : ("word_2", "");
        (m_lbCoin.Value, buttons.Active) = (coins, true);
        window.Open();
        return Wait.While(() => buttons.Active);
    }

    public void setUnable() => window.Close();

    private void Choose(bool isCollected)
    {
        // The first choice counts; a second press finds the buttons inactive and cannot overwrite
        // IsCollected.
        if (buttons.Active)
            (IsCollected, buttons.Active) = (isCollected, false);
    }
}
