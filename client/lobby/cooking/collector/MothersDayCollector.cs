/*
 * Runs the small collector beside a game, which holds back the end of a spin while foods fly in.
 * Build makes it inactive, Init resets it for a parser, and Show switches it on; from then on a
 * loaded game makes it request the cookable dishes. The reply reaches UpdateView, which either
 * shows the news at once or stores it in foodQueue and dishWaitToShow. CollectFood then plays what
 * was stored and, through EndAutoBetEvent, ends the spin's step.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Public;

namespace Lobby.MothersDay;

/// <summary>Stands beside a game: the foods of a spin fly into it, and a bubble names a dish that can be cooked now.</summary>
public sealed class MothersDayCollector : Component
{
    public const string Art = "mothersdaycollector";

    private const float showTime = 3;
    private const float PopOutSeconds = 0.35f;

    private readonly Queue<byte> foodQueue = [];
    private CollectorView view = null!;
    private Sprite food = null!;
    private Node msgBox = null!;
    private Sprite dish = null!;
    private Label dishName = null!;
    private Label reminder = null!;
    private MothersDayPacketParser parser = null!;
    private Routine? message;
    private int dishCount;
    /// <summary>
    /// The dish still to be announced; it survives replies without a new dish and is cleared when
    /// its bubble appears, or by Init.
    /// </summary>
    private int? dishWaitToShow;
    private bool hasShownFirstMsg;
    /// <summary>
    /// True from CollectFood until SpinEndStep.End is called for it, so that a held spin is
    /// released once.
    /// </summary>
    private bool holdsSpins;

    public static Node Build()
    {
        var root = new Node(Art) { Active = false };
        var collector = root.Add<MothersDayCollector>();
        var view = collector.view = new(root, Art, CollectorView.OpenPage);
        (view.Bar.Node.Active, view.Time.Node.LocalPosition) = (false, new(0, -62, 0));
        var place = CollectorPlace.AddBubble(view.Node, -140, 124);
        var bubble = collector.msgBox = place.AddSprite("bubble", atlas: Art).Node;
        collector.dish = bubble.AddSprite("1001", 0, 22, atlas: Art);
        collector.dishName = bubble.AddLabel("", 0, -22, 17, TextStyle.Gold, 106);
        collector.reminder = bubble.AddLabel("", 0, -44, 16, TextStyle.Outlined, 106);
        var flight = view.Node.AddNode("Food");
        flight.AddRays(0, 0, 200);
        collector.food = flight.AddSprite("101", atlas: Art);
        return root;
    }

    public void Init(MothersDayPacketParser owner) =>
        (parser, dishCount, dishWaitToShow, hasShownFirstMsg, Node.Active) = (owner, 0, null, false, false);

    public void Show(bool isOn)
    {
        // A bubble or a flight that was cut short could still be visible, so both are hidden
        // before the node is switched.
        message?.Stop();
        (msgBox.Active, food.Node.Parent!.Active, Node.Active) = (false, false, isOn);
        view.ShowCount(dishCount);
        if (isOn)
            view.Time.init(AActivityPacketParse.NowTime, parser.EndTime);
    }

    /// <param name="isAtBeginning">Otherwise it is the news of a spin, which waits for <see cref="CollectFood"/>.</param>
    public void UpdateView(CollectorData data, bool isAtBeginning)
    {
        // Kept even when the collector is not running, since Show displays it later.
        dishCount = data.dishCount;
        if (!Running)
            return;
        Array.ForEach(data.foodCollected, foodQueue.Enqueue);
        // Once the first message has had its turn, a reply at the beginning no longer brings up a
        // dish; the news of a spin still does.
        if (!isAtBeginning || !hasShownFirstMsg)
            dishWaitToShow = data.newDish ?? dishWaitToShow;
        if (!isAtBeginning)
            return;
        view.ShowCount(dishCount);
        // a dish that is kept back is told after the next spin
        if (!hasShownFirstMsg && XMain.instance?.lobby?.g_NotifyPanel?.TrySpeakUp() != false)
            ShowCookableDishes();
        hasShownFirstMsg = true;
    }

    /// <summary>The step after a spin.</summary>
    public void CollectFood()
    {
        holdsSpins = true;
        Run(FlyFoodsIn());
    }

    protected override void OnEnabled() => GameFramework.onLoadGameCompleted.Add(OnGameLoaded);

    protected override void OnDisabled()
    {
        GameFramework.onLoadGameCompleted.Remove(OnGameLoaded);
        foodQueue.Clear();
        // The routine may not reach its end when the node goes off in mid-flight, and the spin
        // would stay held.
        EndAutoBetEvent();
    }

    private void OnGameLoaded() => parser.RequestCookableDishes();

    private IEnumerator FlyFoodsIn()
    {
        var flight = food.Node.Parent!;
        while (foodQueue.TryDequeue(out var code))
        {
            (food.SpriteName, flight.LocalPosition, flight.Active) = (
                $"{code}",
                CollectorPlace.Beside(-150, 160),
                true
            );
            new EventSounds(Art).playSound("get_food");
            yield return Motions.Over(0.45f, t => flight.LocalScale = new Vector3(t * 1.2f), Ease.OutBack);
            // Shrinks from 1.2 to 0.2 in the same 0.35 seconds as the flight below.
            Run(Motions.Over(0.35f, t => flight.LocalScale = new Vector3(1.2f - t)));
            yield return flight.FlyTo(Vector2.Zero, 0.35f);
            flight.Active = false;
            view.Flash();
        }
        // Waits for the bubble to pop out, not for the showTime that it stays, so play goes on
        // while it is read.
        if (ShowCookableDishes())
            yield return Wait.Seconds(PopOutSeconds);
        EndAutoBetEvent();
    }

    /// <summary>True if the bubble pops out. During auto play a new dish waits.</summary>
    private bool ShowCookableDishes()
    {
        // The count is brought up to date even when no bubble follows; during auto play
        // dishWaitToShow is left as it is for a later call.
        view.ShowCount(dishCount);
        if (PlayController.IsAutoPlay || CuisineRecipe.Find(dishWaitToShow ?? 0) is not { } recipe)
            return false;
        (dishWaitToShow, dish.SpriteName, dishName.Text) = (null, $"{recipe.index}", recipe.Name);
        reminder.Text = dishCount > 1 ? "媽媽餓壞了！" : "可以下廚了！";
        // Two routines would otherwise scale the same bubble.
        message?.Stop();
        message = Run(ShowMsgBox());
        return true;
    }

    private IEnumerator ShowMsgBox()
    {
        msgBox.Active = true;
        yield return Motions.Over(PopOutSeconds, t => msgBox.LocalScale = new(t, t, 1), Ease.OutBack);
        yield return Wait.Seconds(showTime);
        yield return Motions.Over(PopOutSeconds, t => msgBox.LocalScale = new(1 - t, 1 - t, 1));
        msgBox.Active = false;
    }

    private void EndAutoBetEvent()
    {
        if (!holdsSpins)
            return;
        holdsSpins = false;
        SpinEndStep.End();
    }
}
