/*
 * Shows beside a game how far the next set is. GiftCollector passes the progress on to each half,
 * whose GiftSubCollector moves the bar, picks its colour and shows the small hint. It also owns
 * the popup that offers to go to the page: closing it ends the step after a spin, while accepting
 * hides it and goes to the page. Build sets the skin before the parts that read it are made.
 */
using Engine;

namespace Lobby.GiftSets;

/// <summary>Stands beside a game, and invites the player to the page between two spins when a set is ready.</summary>
public sealed class GiftCollector : SlidingCollector<GiftSubCollector>
{
    private GiftSkin skin = null!;
    private Popup bigHintPanel = null!;
    private Toggle alwaysAsk = null!;

    public static Node Build(GiftSkin skin)
    {
        var collector = new Node(skin.Collector) { Active = false }.Add<GiftCollector>();
        collector.skin = skin;
        collector.BuildHalves(skin.CollectorArt);
        foreach (var half in collector.Halves)
        {
            // The offset follows the size of the half: a scale of 1 gives -118, a scale of 0.8
            // gives -108.
            var bubble = CollectorPlace.AddBubble(half.Node, -50 * half.Scale - 68, 76);
            half.smallHint = bubble.AddSprite("tip_ready", atlas: skin.CollectorArt).Node.SpringingUp();
            (half.smallHint.Active, half.HintsWhenFull) = (false, skin.IsEaster);
        }
        collector.BuildHintPanel();
        return collector.Node;
    }

    public void SetProgress(float progress) => Array.ForEach(Halves, half => half.SetProgress(progress));

    public void SetProgressWithoutAnimation(float progress) =>
        Array.ForEach(Halves, half => half.SetProgressWithoutAnimation(progress));

    public void ShowProcessIsFullHint() => Array.ForEach(Halves, half => half.ShowSmallHintForAMoment());

    /// <summary>Auto play waits for the answer too; who minds can untick it.</summary>
    public void ShowHintGoPanel()
    {
        // The tick is kept in the skin, not in the popup, so it is copied in before each opening;
        // the popup opens whatever it says.
        alwaysAsk.SetWithoutNotice(skin.NeedHintGo);
        bigHintPanel.Open();
    }

    protected override void OnDisabled() => bigHintPanel.Close();

    private void CloseHintPanel()
    {
        // Easter's halves show the small hint as soon as the bar is full, so only the others need
        // it now.
        if (!skin.IsEaster)
            ShowProcessIsFullHint();
        SpinEndStep.End();
    }

    /// <summary>The spins go on when the page closes.</summary>
    private void OnClickLetsPlay()
    {
        // Hidden and not closed, because Closed is tied to CloseHintPanel, which would end the
        // step while the player leaves for the page.
        bigHintPanel.Node.Active = false;
        GoToActivity();
    }

    private void BuildHintPanel()
    {
        bigHintPanel = Node.AddPopup($"{skin.Gift}準備好了", 680, 500, skin.Tone);
        bigHintPanel.CloseButton.Node.Name = "CloseGiftHint";
        bigHintPanel.Closed.Add(CloseHintPanel);
        bigHintPanel.Body.AddReward("logo", 0, 76, 200, skin.CollectorArt);
        bigHintPanel.Body.AddTextButton("green", $"去{skin.Open}{skin.Gift}", 0, -84, OnClickLetsPlay, 260);
        alwaysAsk = bigHintPanel.Body.AddToggle("check", "每次都提醒我", -84, -168);
        alwaysAsk.Changed.Add(isChecked => skin.NeedHintGo = isChecked);
    }
}

public sealed class GiftSubCollector : ActivitySubCollector
{
    private const float smallHintShowSecond = 2;
    private const string normalBarSpriteName = "progress_gold";
    private const string fullBarSpriteName = "progress_green";

    public Node smallHint { get; set; } = null!;

    public bool HintsWhenFull { get; set; }

    public void SetProgress(float value)
    {
        if (!isShowing || !Node.ActiveInTree)
        {
            SetProgressWithoutAnimation(value);
            return;
        }
        progressBar.StartProgressAnimationWithPauseOnFull(progress = value);
        // A value of 1 keeps the old colour for now; OnBarFull turns the bar green.
        if (value < 1)
            progressBar.SetBarSprite(normalBarSpriteName);
    }

    public void SetProgressWithoutAnimation(float value)
    {
        progressBar.SetProgressWithoutAnimation(progress = value);
        // Exactly 1 is green, while 0.99 is still gold.
        progressBar.SetBarSprite(value == 1 ? fullBarSpriteName : normalBarSpriteName);
    }

    public void ShowSmallHintForAMoment()
    {
        smallHint.Active = Node.ActiveInTree;
        // Called again after 1.5 seconds, the first timer would hide the new hint half a second
        // later if it were not dropped.
        CancelLater();
        Later(smallHintShowSecond, () => smallHint.Active = false);
    }

    public override void OnBarFull()
    {
        base.OnBarFull();
        progressBar.SetBarSprite(fullBarSpriteName);
        if (HintsWhenFull)
            ShowSmallHintForAMoment();
    }
}
