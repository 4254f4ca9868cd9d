/*
 * Ties the collector's bar, texts, hints and flying card to the event's data. Build makes the
 * hidden nodes and InitAllComponents hands over the parser, which has to happen before Show,
 * because Data reads from it. UpdateView then draws each new state, sends a card flying when the
 * bar is full, and queues hints that CheckShowMsg brings up in the step after a spin. hasShownMsg
 * and hasShownBuffReadyMsg keep a hint from being queued again as long as the bar stays full.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Public;

namespace Lobby.Scratch;

/// <summary>Stands beside a game: the way to the next card, the cards in hand, and hints between the spins.</summary>
public sealed class ScratchCollector : Component
{
    private const string showMsgKey = "LuckyIrish:FirstEntryInGame";

    private ScratchSkin skin = null!;
    private CollectorView view = null!;
    private BarTextDisplayer barText = null!;
    private MsgManager msgBox = null!;
    private PowerLineController progressBar = null!;
    private Node flyingCard = null!;
    private ScratchPacketParser parser = null!;
    private bool hasShownMsg;
    private bool hasShownBuffReadyMsg;

    private MainData Data => parser.mainData!;

    public static Node Build(ScratchSkin skin)
    {
        // Inactive at first, because Show takes the change to active as the sign to set everything
        // up.
        var root = new Node(skin.Collector) { Active = false };
        var collector = root.Add<ScratchCollector>();
        var view = collector.view = new(root, skin.CollectorArt, CollectorView.OpenPage);
        collector.skin = skin;
        collector.progressBar = PowerLineController.Build(view.Bar.View, skin);
        collector.barText = BarTextDisplayer.Build(view, showsMagnitude: skin.IsNationalDay);
        collector.msgBox = MsgManager.Build(view, skin);
        collector.flyingCard = view.Node.AddSprite("card", atlas: skin.CollectorArt).Node;
        return root;
    }

    public void InitAllComponents(ScratchPacketParser owner)
    {
        parser = owner;
        // Asked when the hint's turn comes: National Day offers scratching only with a full hand,
        // the other event with any.
        msgBox.Init(owner.AccessScratchPanelInGame, () => !skin.IsNationalDay || Data.hasReachedMaxCardAmount);
    }

    /// <param name="data">None hides it.</param>
    public void Show(MainData? data)
    {
        // Read before the node changes. A collector already in view is not drawn again here; that
        // is left to UpdateView.
        var appears = data != null && !Node.Active;
        Node.Active = data != null;
        if (!appears)
            return;
        (hasShownMsg, hasShownBuffReadyMsg, flyingCard.Active) = (false, false, false);
        view.Time.init(AActivityPacketParse.NowTime, parser.EndTime);
        Draw(Data);
        Later(0, CheckShowGameHallEntryMsg);
    }

    public void UpdateView(MainData data)
    {
        if (!Node.ActiveInTree)
            return;
        // This empties the queue when a hint is in view, so it has to come before the new hints
        // are added below.
        msgBox.ForceCloseHintMsgs();
        Draw(data);
        if (!data.isBarFull)
        {
            // A bar below full starts a new round, in which both hints may come up again.
            hasShownMsg = hasShownBuffReadyMsg = false;
            return;
        }
        // With room in the hand the full bar becomes a card, and the active flyingCard keeps a
        // second update from starting another flight. With a full hand only the hints are queued.
        if (!data.hasReachedMaxCardAmount && !flyingCard.Active)
            Run(AddCard());
        else if (data.hasReachedMaxCardAmount && !hasShownMsg)
            QueueCardHints();
        if (data.isNextCardBuffed && !hasShownBuffReadyMsg)
            msgBox.AddNewTask(MsgManager.MsgType.BuffReady);
        // Once set it stays, even if later data is not buffed, until the bar falls below full.
        hasShownBuffReadyMsg |= data.isNextCardBuffed;
    }

    public void UpdateRemainCardNumber(int count) => view.ShowCount(count);

    /// <summary>The step after a spin: it ends when the hints have been shown.</summary>
    public void CheckShowMsg()
    {
        // A hidden collector would have no hint to end the step, so it is ended directly.
        if (Node.ActiveInTree)
            msgBox.ShowAfterSpin();
        else
            SpinEndStep.End();
    }

    public void OnAdjustBetAmount()
    {
        // A hint in view, other than ScratchItNow, is left to finish, so quick changes of the bet
        // do not pile up more.
        if (!Node.ActiveInTree || msgBox.isMsgBubbleActive)
            return;
        msgBox.AddNewTask(MsgManager.MsgType.HigherBetEncouraged);
        if (Data is { hasReachedMaxCardAmount: true, isNextCardBuffed: true })
            msgBox.AddNewTask(MsgManager.MsgType.BuffReady);
        msgBox.Show();
    }

    protected override void OnEnabled()
    {
        // Added and removed with the component's state, so a hidden collector hears neither event.
        GameFramework.onLoadGameCompleted.Add(CheckShowGameHallEntryMsg);
        GameControlPanel.onAdjustBet.Add(OnAdjustBetAmount);
    }

    protected override void OnDisabled()
    {
        GameFramework.onLoadGameCompleted.Remove(CheckShowGameHallEntryMsg);
        GameControlPanel.onAdjustBet.Remove(OnAdjustBetAmount);
    }

    private void Draw(MainData data)
    {
        // The progress is a percentage: 45 becomes a share of 0.45.
        progressBar.SetValue(data.progressToNextCard / 100f, data.hasReachedMaxCardAmount);
        barText.SetValueText(data.progressToNextCard);
        UpdateRemainCardNumber(data.scratchableCardsNumber);
        barText.SetMagnitude(data.nowMagnitude);
        msgBox.buffBar.SetBarValue(data.totalCardAmount);
    }

    /// <summary>The first game of an event shows the drawer; later ones remind of the cards in hand.</summary>
    private void CheckShowGameHallEntryMsg()
    {
        if (!Node.ActiveInTree || XMain.instance?.lobby is { Tutorials.DoingNewPlayerTutorial: true })
            return;
        // The end time is part of the mark, so the one stored for an event with another end no
        // longer matches and the drawer shows again.
        var mark = $"LuckyIrish: Shown on {parser.EndTime}";
        var isFirst = Preferences.GetString(showMsgKey) != mark;
        // A later game without cards has nothing to remind of. Only a plain false from TrySpeakUp
        // holds the message back; null, without a lobby or panel, lets it pass. The mark is stored
        // after this test, so a first showing that was held back can still come.
        if (!isFirst && Data.scratchableCardsNumber == 0 || XMain.instance?.lobby?.g_NotifyPanel?.TrySpeakUp() == false)
            return;
        if (isFirst)
        {
            Preferences.SetString(showMsgKey, mark);
            msgBox.ShowDrawer();
        }
        else
        {
            QueueCardHints();
            msgBox.Show();
        }
    }

    private void QueueCardHints()
    {
        // Set for the reminder at the start of a game too, so UpdateView does not queue it again
        // while the bar stays full.
        hasShownMsg = true;
        if (Data.hasReachedMaxCardAmount)
            msgBox.AddNewTask(MsgManager.MsgType.MaximumCards);
        msgBox.AddNewTask(MsgManager.MsgType.ScratchItNow);
    }

    private IEnumerator AddCard()
    {
        (flyingCard.LocalPosition, flyingCard.Active) = (CollectorPlace.Beside(-130, 160), true);
        new EventSounds(skin.CollectorArt).playSound("card_fly");
        yield return Motions.Over(0.4f, t => flyingCard.LocalScale = new Vector3(t * 1.6f), Ease.OutBack);
        // Not waited for: the card shrinks from 1.6 to 0.4 during its flight of the same length.
        Run(Motions.Over(0.4f, t => flyingCard.LocalScale = new Vector3(1.6f - t * 1.2f)));
        yield return flyingCard.FlyTo(new(30, 26), 0.4f);
        // Hidden before the full bar is reported, since UpdateView starts no new flight while it
        // is active.
        flyingCard.Active = false;
        parser.SendBarFull();
        view.Flash();
        if (!skin.IsNationalDay)
            yield return view.Emblem.Rattle(8, 0.4f);
    }
}
