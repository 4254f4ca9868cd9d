/*
 * Builds the betting bar and turns clicks into calls on panel.betArea, which does the betting
 * itself and answers with true or false whether it worked. setEnable opens or closes a round's
 * betting and puts the buttons in their starting state; setTotalBet then switches confirm and
 * cancel on as the total grows. Auto mode is a flag that a click flips and checkAutoPlay acts on,
 * and it ends as soon as a repeated bet fails.
 */
using Engine;
using Lobby;

namespace Game43;

/// <summary>The bet's buttons and total on the bar, and the clock on the felt.</summary>
public sealed class Controller
{
    private readonly GamePanel panel;
    private readonly Sprite m_goWatch;
    private readonly AbstractSpriteNumber digits;

    public Controller(GamePanel panel, Node bar, Node felt)
    {
        this.panel = panel;
        m_goWatch = felt.AddArt("clock", -118, 34);
        digits = m_goWatch.Node.AddNumber("0", 0, 1, 50, atlas: Art.Bundle);
        m_txtTotalBet = AddBox(bar, "總押注", -394);
        m_txtScore = AddBox(bar, "贏分", 150);
        btnBetCancel = Add("btnCancel", "btn3", 296, -4, onClickCancel);
        btnBetAgain = Add("btnAgain", "btn2", 384, -4, onClickAgain);
        btnBetAuto = Add("btnAuto", "btn_au1", 472, -4, onClickBetAuto);
        btnBet = Add("btnBet", "btn1", 576, 10, onClickBet);
        // Needs the buttons created above, as it swaps the sprites of three of them.
        SetBetButtonStyle(isOnSale: false);

        Button Add(string name, string sprite, float x, float y, Action onClick)
        {
            var button = bar.AddButton(sprite, "", x, y, atlas: Art.Bundle);
            button.Node.Name = name;
            button.Click.Add(onClick);
            return button;
        }
    }

    public Button btnBet { get; }

    public Button btnBetAgain { get; }

    public Button btnBetCancel { get; }

    public Button btnBetAuto { get; }

    public Label m_txtTotalBet { get; }

    public Label m_txtScore { get; }

    /// <summary>Betting has been opened in this round.</summary>
    public bool isEnabled { get; private set; }

    /// <summary>Each round repeats the last bet.</summary>
    public bool m_bAutoMode
    {
        get;
        // The setter also tells the lobby, if there is one, and redraws btnBetAuto, so btnBetAuto
        // must exist before the first assignment.
        private set
        {
            field = value;
            XMain.instance?.lobby?.IsTableOnAuto = value;
            var name = value ? "btn_stopauto_" : "btn_au";
            btnBetAuto.SetSprites(name + 1, name + 1, name + 2, name + 3);
        }
    }

    /// <summary>None shows an empty clock.</summary>
    public int? countDown
    {
        set
        {
            // With null the comparison below is false, so the hidden digits turn white; 6 is white
            // too, 5 is red.
            digits.Node.Active = value != null;
            digits.SetNumber(value ?? 0);
            digits.SetColor(value <= 5 ? Color.FromHex("#ff7060") : Color.White);
        }
    }

    public void init()
    {
        BasicInfo.BackEnabled = true;
        setEnable(false);
        StopAuto();
        foreach (var amount in (Label[])[m_txtScore, m_txtTotalBet])
        foreach (var label in amount.Node.Parent!.GetBelow<Label>())
            label.Color = XMain.coinType == XMain.Coins ? Color.White : new(1, 0.92f, 0.02f);
    }

    /// <summary>
    /// Clears the buttons first, so a bet or cancel button left on from before can't stay on; only
    /// repeating can be possible before a chip is laid.
    /// </summary>
    public void setEnable(bool enabled)
    {
        isEnabled = m_goWatch.Node.Active = enabled;
        DisableButtons();
        btnBetAgain.Interactable = enabled && panel.betArea.HasLastBet;
    }

    public void DisableButtons() => btnBet.Interactable = btnBetAgain.Interactable = btnBetCancel.Interactable = false;

    /// <summary>
    /// The button is switched off first, then the property's setter runs with false and restores
    /// the sprites.
    /// </summary>
    public void StopAuto() => m_bAutoMode = btnBetAuto.Interactable = false;

    public void setTotalBet(long total)
    {
        btnBet.Interactable = total > 0;
        // A total of 0 leaves this button as it is; DisableButtons is what switches it off.
        btnBetCancel.Interactable |= total > 0;
        m_txtTotalBet.Text = Utility.ZibUtility.GetNumberWithComma(Math.Max(0, total));
    }

    /// <summary>
    /// On sale, btnBet gets btn1_sale, btn1_2_sale and btn1_3_sale.
    /// </summary>
    public void SetBetButtonStyle(bool isOnSale)
    {
        var style = isOnSale ? "_sale" : "";
        foreach (
            var (button, name) in (ReadOnlySpan<(Button, string)>)
                [(btnBet, "btn1"), (btnBetAgain, "btn2"), (btnBetCancel, "btn3")]
        )
            button.SetSprites(name + style, name + style, $"{name}_2{style}", $"{name}_3{style}");
    }

    public void checkAutoPlay()
    {
        // The order matters: the last bet must be laid again before it can be confirmed, and a
        // failure skips the rest.
        if (m_bAutoMode && panel.betArea.doBetAgain() && panel.betArea.doBet())
            return;
        StopAuto();
        BasicInfo.BackEnabled = true;
    }

    public void onClickBet()
    {
        if (!panel.betArea.doBet())
        {
            BasicInfo.BackEnabled = true;
            return;
        }
        // Auto play can be chosen once a bet has gone through, as it repeats that bet.
        btnBetAuto.Interactable = !GameCenter.m_bOfflineMode;
        GameCenter.playOnceSound("betBt");
    }

    public void onClickAgain()
    {
        if (!panel.betArea.doBetAgain())
        {
            BasicInfo.BackEnabled = true;
            return;
        }
        btnBetAgain.Interactable = false;
        GameCenter.playOnceSound("betBt");
    }

    public void onClickCancel()
    {
        if (!panel.betArea.TakeBack())
            return;
        // Same state, set again: bet and cancel go off, and repeating is offered anew if there is
        // a last bet.
        setEnable(isEnabled);
        GameCenter.playOnceSound("betBt");
    }

    public void onClickBetAuto()
    {
        m_bAutoMode = !m_bAutoMode;
        GameCenter.playOnceSound(m_bAutoMode ? "btnOpenInfo" : "btnCloseInfo");
    }

    /// <summary>
    /// Returns the amount, not the caption; init reaches both through the amount's parent.
    /// </summary>
    private static Label AddBox(Node bar, string caption, float x)
    {
        var box = bar.AddArt("field", x, -4, 184, 72).Node;
        box.AddLabel(caption, 0, 21, 16, TextStyle.Outlined);
        return box.AddLabel("0", 0, -9, 30, TextStyle.Amount, 160);
    }
}
