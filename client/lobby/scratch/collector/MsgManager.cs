/*
 * Shows hints beside the collector one at a time, and a drawer that gives way to them. Callers
 * queue hints with AddNewTask; Show starts DoTasks, which takes them in the order of the enum.
 * shown is set while hints run, and keeps a second routine and the drawer from starting. After
 * ShowAfterSpin the end of the hints, reached or forced, also ends the step after the spin. Init
 * has to come before a ScratchItNow hint, which uses both of its callbacks.
 */
using System.Collections;
using Engine;
using Public;

namespace Lobby.Scratch;

/// <summary>The room by the collector: its hints, one at a time, and the drawer with the cards collected.</summary>
public sealed class MsgManager : Component
{
    private const float fadeInDuration = 0.25f;
    private const float msgShowTime = 2;
    private const float drawerShowTime = 5;

    /// <summary>
    /// Indexed by the number of the MsgType, so the two have to keep the same order.
    /// </summary>
    private static readonly string[] Words = ["tips_word1", "scratch_now", "tips_word2", "tips_word3"];

    /// <summary>
    /// A set, so a hint waits only once however often it is added, and the lowest type comes out
    /// first.
    /// </summary>
    private readonly SortedSet<MsgType> taskInLine = [];
    private Sprite msgBox = null!;
    private Sprite buffBarSpr = null!;
    private Sprite arrow = null!;
    private Action onClickOpenScratchPanel = null!;
    private Func<bool> offersScratching = null!;
    private Routine? hints;
    private Routine? drawer;
    private MsgType? shown;

    /// <summary>The step after a spin waits for the hints.</summary>
    private bool onBetEnd;

    /// <summary>In the order in which they are shown.</summary>
    public enum MsgType
    {
        MaximumCards,
        ScratchItNow,
        HigherBetEncouraged,
        BuffReady,
    }

    public BuffBar buffBar { get; private set; } = null!;

    /// <summary>
    /// ScratchItNow does not count, so a change of the bet can still queue its hints behind it.
    /// </summary>
    public bool isMsgBubbleActive => shown is not (null or MsgType.ScratchItNow);

    public static MsgManager Build(CollectorView view, ScratchSkin skin)
    {
        var manager = view.Node.Add<MsgManager>();
        manager.buffBarSpr = CollectorPlace.AddBubble(view.Node, -162, 130).AddSprite("panel_dark", 0, 0, 122, 130);
        manager.buffBarSpr.Node.Active = false;
        manager.buffBar = BuffBar.InDrawer(manager.buffBarSpr.Node, skin);
        manager.msgBox = view.AddTip(Words[0]);
        manager.msgBox.Node.Name = "Hint";
        manager.msgBox.Node.Add<Button>().Click.Add(manager.OnClickScratchItNow);
        var button = view.Node.AddRoundButton("blue", "down", -42, 36, 32, manager.OnClickArrow).Node;
        (button.Name, manager.arrow) = ("Drawer", button.Find("sign_down")!.Need<Sprite>());
        return manager;
    }

    public void Init(Action scratchNow, Func<bool> mayOffer) =>
        (onClickOpenScratchPanel, offersScratching) = (scratchNow, mayOffer);

    public void AddNewTask(MsgType type)
    {
        if (type != shown)
            taskInLine.Add(type);
    }

    public void Show()
    {
        // A DoTasks under way needs no second start: it looks at the queue again after each hint.
        if (shown == null)
            hints = Run(DoTasks());
    }

    public void ShowAfterSpin()
    {
        // Set before Show, because with an empty queue DoTasks goes straight to OnMsgBoxShowEnd,
        // which ends the step only if it finds this flag.
        onBetEnd = true;
        Show();
    }

    public void ShowDrawer()
    {
        if (shown != null)
            return;
        drawer?.Stop();
        drawer = Run(OpenDrawer());
    }

    public void ForceCloseHintMsgs()
    {
        if (shown == null)
            return;
        // The stopped routine does not reach its own last line, so OnMsgBoxShowEnd is called here
        // to hide the box and release a waiting step.
        hints?.Stop();
        taskInLine.Clear();
        OnMsgBoxShowEnd();
    }

    protected override void OnDisabled()
    {
        ForceHideDrawer();
        ForceCloseHintMsgs();
    }

    private static IEnumerator Fade(Sprite sprite, float from, float to) =>
        Motions.Over(fadeInDuration, t => sprite.Alpha = float.Lerp(from, to, t));

    private IEnumerator DoTasks()
    {
        while (taskInLine.Count > 0)
        {
            var type = taskInLine.Min;
            // Removed before the test below; a skipped offer would otherwise stay the lowest and
            // keep the loop on it without end.
            taskInLine.Remove(type);
            // Judged when its turn comes and not when it is queued, since auto play or the cards
            // in hand may have changed meanwhile.
            if (type == MsgType.ScratchItNow && (PlayController.IsAutoPlay || !offersScratching()))
                continue;
            ForceHideDrawer();
            (shown, msgBox.SpriteName, msgBox.Node.Active) = (type, Words[(int)type], true);
            yield return Fade(msgBox, 0, 1);
            yield return Wait.Seconds(msgShowTime);
            yield return Fade(msgBox, 1, 0);
        }
        OnMsgBoxShowEnd();
    }

    private void OnMsgBoxShowEnd()
    {
        // Read before the reset, so that the step ends last, when this object can already take new
        // hints.
        var endsStep = onBetEnd;
        (shown, msgBox.Node.Active, onBetEnd) = (null, false, false);
        if (endsStep)
            SpinEndStep.End();
    }

    /// <summary>
    /// The box is one button for all hints, but only ScratchItNow reacts to it.
    /// </summary>
    private void OnClickScratchItNow()
    {
        // the way back stays locked until the step after a spin has ended, although the round is over
        var isRoundUnderWay = XMain.instance != null && !BasicInfo.BackEnabled && !onBetEnd;
        if (shown != MsgType.ScratchItNow || isRoundUnderWay)
            return;
        ClickSound.Play();
        // the cards end the step when they close
        onBetEnd = false;
        ForceCloseHintMsgs();
        onClickOpenScratchPanel();
    }

    /// <summary>
    /// Opens a hidden drawer and closes one that is fully in view. During a fade the alpha is below
    /// 1 and a press does nothing.
    /// </summary>
    private void OnClickArrow()
    {
        if (!buffBarSpr.Node.Active)
            ShowDrawer();
        else if (buffBarSpr.Alpha == 1)
        {
            // Stops the wait in OpenDrawer, which would otherwise hide the drawer a second time.
            drawer?.Stop();
            drawer = Run(HideDrawer());
        }
    }

    private IEnumerator OpenDrawer()
    {
        (buffBarSpr.Node.Active, arrow.Flip) = (true, Flip.Vertical);
        yield return Fade(buffBarSpr, 0, 1);
        yield return Wait.Seconds(drawerShowTime);
        yield return HideDrawer();
    }

    private IEnumerator HideDrawer()
    {
        arrow.Flip = Flip.None;
        yield return Fade(buffBarSpr, 1, 0);
        buffBarSpr.Node.Active = false;
    }

    private void ForceHideDrawer()
    {
        // The alpha may stay at any value here, as OpenDrawer fades in from 0 again.
        drawer?.Stop();
        (buffBarSpr.Node.Active, arrow.Flip) = (false, Flip.None);
    }
}
