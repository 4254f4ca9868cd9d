/*
 * Builds the window of a new level as a tree of nodes and returns the LevelUpControl that runs it.
 * Build makes the root with its backdrop and effects, lets BuildMessage and BuildUnlock fill one
 * child node each, and then ties both pages to the control. The taps, the countdown and the back
 * key all end in methods of the pages or the control. LevelUpPacketParse keeps the result, so the
 * one tree is shown again for later levels, with new texts and pictures put into it.
 */
using Engine;

namespace LevelUp;

/// <summary>The two pages of a new level, under falling confetti.</summary>
internal static class LevelUpScene
{
    private const string Art = "levelup";

    /// <summary>Above the windows, below the flying coins.</summary>
    private const int Depth = 152;

    /// <summary>
    /// Who taps on after a page has gone taps on what lay under it. So the second page's buttons stand beside the first
    /// one's, and all of them in the gap between the reels of most games, where a tap spins, and their bet buttons.
    /// </summary>
    private const int ButtonY = -232;
    private const int ButtonHeight = 74;

    public static LevelUpControl Build(Lobby.Lobby lobby)
    {
        // Inactive until ShowLevelUP switches it on. A page that is enabled asks ClosesByItself,
        // which can read Control, and Control is not set until both pages have been built.
        var root = new Node("LevelUp") { Active = false };
        root.Add<Panel>(panel => panel.Depth = Depth);
        UITextureWithBlackBG.Create(root).SetMaskAlphaValue(225);
        root.AddSprite("glow", 0, 110, 1900, 1500).Color = Color.FromHex("#7a24f0e0");
        root.AddRays(0, 110, 1500, "#ffc860c0");
        root.AddLight("glow", 0, 150, 800, "#ffb038b0");
        root.AddNode("Sky").Add<Fireworks>();
        var control = root.Add<LevelUpControl>();
        control.Owner = lobby;
        control.m_levelMessage = BuildMessage(root.AddNode("Message").SpringingUp());
        control.m_unlockGameControl = BuildUnlock(root.AddNode("Unlock").SpringingUp());
        // Both pages get the same control, through which they close the window or go on to the
        // unlocked game.
        control.m_levelMessage.Control = control.m_unlockGameControl.Control = control;
        root.AddConfetti();
        // The back key acts as a button of the page on show, whereas Close only hides the window:
        // it neither plays the highest bet's animation nor calls OnEventEnd, as DoCloseLevelUp
        // does.
        root.Add<Overlay>(overlay => (overlay.Back, overlay.Close) = (control.OnBack, control.CloseLevelUP));
        root.Parent = lobby.functionPanel;
        return control;
    }

    private static LevelMessage BuildMessage(Node page)
    {
        var message = page.Add<LevelMessage>();
        page.AddSprite("plaque", 0, -96, atlas: Art);
        // The parts spring up one after another: the medal after 0.15, the first card after 0.2,
        // the word after 0.3 and the second card after 0.35.
        var medal = page.AddNode("Medal", 0, 156).SpringingUp(0.15f);
        medal.AddSprite("wing", -170, 16, atlas: Art).Node.Swaying(4, 0.9f);
        // The same picture as on the left, mirrored, and swaying by the opposite angle so that the
        // wings move symmetrically.
        medal.AddSprite("wing", 170, 16, atlas: Art).Node.Swaying(-4, 0.9f).Need<Sprite>().Flip = Flip.Horizontal;
        var star = medal.AddSprite("medal", atlas: Art).Node.Beating(1.04f);
        message.m_uilLv = star.AddLabel("", 0, 6, 96, TextStyle.Title, 140);
        medal.AddGlintsRound(500, 220);
        page.AddSprite("word_level", 0, 30, atlas: Art).Node.SpringingUp(0.3f);
        // Both cards stand in the same place, and the label without an unlock lies almost there
        // too, so they would cover each other if shown together.
        message.MaxBetMessage = AddCard(page, "max_bet", "最高押注提升到", Tone.Blue, 0.2f);
        message.BonusMessage = AddCard(page, "bonus", "升級獎金", Tone.Red, 0.35f);
        message.m_uilNoUnlockMessage = page.AddLabel("", 0, -110, 30, TextStyle.Outlined, 600);
        message.m_btnOk = page.AddTextButton("green", "太棒了", 0, ButtonY, message.DoOkEvent, 260, ButtonHeight);
        page.AddSprite("panel_toast", 0, -322, 260, 56);
        // right of the button for the highest bet
        message.m_tglAutoClose = page.AddToggle("check", "", 76, -322);
        message.m_tglAutoClose.Node.AddLabel("下次自動關閉", -30, 0, 24, TextStyle.Outlined, 0, Align.Right);
        message.m_tglAutoClose.Node.GetOrAdd<HitArea>();
        message.m_tglAutoClose.Changed.Add(message.OnClickAutoOkToggle);
        var clock = page.AddSprite("badge_red", 122, -214, 46, 46).Node;
        message.m_CountDownTimeShower = clock.Add<CountDownTimeShower>(time =>
        {
            (time.format, time.m_sTimeFormat) = (CountDownTimeShower.Format.OnlySecond, "{0}");
            time.WaitsForPlayer = true;
            time.m_lblTime = clock.AddLabel("", 0, 1, 24, TextStyle.Outlined);
            // The end of the countdown runs the same method as the button, so waiting and tapping
            // lead to the same next step.
            time.SetTimeUpEvent(message.DoOkEvent);
        });
        return message;
    }

    /// <summary>
    /// Returns the card's node, to show or hide it as a whole, and the label of its amount, which
    /// is filled in for each level.
    /// </summary>
    private static (Node, Label) AddCard(Node page, string picture, string name, Tone tone, float delay)
    {
        var card = page.AddCard(0, -102, 312, 150, tone).Node.SpringingUp(delay);
        card.AddSprite(picture, -90, 0, atlas: Art).Node.Bobbing(4, 0.8f);
        card.AddLabel(name, 50, 26, 24, TextStyle.Outlined, 170);
        return (card, card.AddLabel("", 50, -20, 42, TextStyle.Amount, 176));
    }

    private static UnlockGameControl BuildUnlock(Node page)
    {
        var unlock = page.Add<UnlockGameControl>();
        page.AddSprite("plaque", 0, -96, atlas: Art);
        page.AddLight("glow", 0, 10, 620);
        // SetUnlockGame gives this sprite the logo of the game before the page is shown.
        unlock.m_uisGameLogo = page.AddSprite("", 0, 6, 440, 396);
        unlock.m_uisGameLogo.Node.SpringingUp(0.15f).Bobbing(6, 1.2f);
        page.AddSprite("key", -276, -96, atlas: Art).Node.Swaying(8, 1);
        page.AddSprite("open_lock", 276, -96, atlas: Art).Node.Swaying(-8, 1);
        page.AddGlints(0, 10, 520, 380, 6);
        page.AddSprite("word_unlock", 0, 250, atlas: Art).Node.SpringingUp(0.3f);
        // With a width of 216 around -242 and 242, these buttons begin 134 from the middle, just
        // outside the first page's button, which ends at 130. Wider or closer ones would come
        // under a late second tap.
        page.AddTextButton("purple", "等一下", -242, ButtonY, unlock.OnClickLater, 216, ButtonHeight);
        page.AddTextButton("green", "馬上玩", 242, ButtonY, unlock.OnClickPlayItNow, 216, ButtonHeight);
        return unlock;
    }
}
