/*
 * Walks a newcomer through a list of steps: a guide flies to a spot, her bubble and an arrow
 * appear, and the object she talks about is lifted above the dark mask. StartTutorial stores the
 * steps and switches the layer on; OnEnabled then runs SetStep, which starts the flight and
 * schedules Speak. A tap on the mask or a click on the lifted button leads to OnClickNextTutorial,
 * which moves m_iIndex on until the list ends. A lifted object is only borrowed from its window,
 * so PutBack has to run before another is lifted.
 */
using System.Numerics;
using Engine;

namespace CollectionBook;

/// <summary>The fairy who shows a newcomer the album, step by step, before a dark mask.</summary>
internal sealed class TutorialMgr : Component
{
    private const float m_fWaitOpenOkbtn = 0.5f;
    private const float MoveSeconds = 0.45f;
    private const byte MaskAlpha = 105;
    private const byte MaskAlphaOnTheWay = 25;

    private static readonly Vector2 Wings = new(-900, 260);

    private static readonly Clip Blink = new Clip()
        .Pictures(2.8f, 3.01f, "eye_1", "eye_2", "eye_1")
        .Alpha((0, 0), (2.8f, 1, Ease.Hold), (3, 0, Ease.Hold))
        .Looping();

    private static readonly Clip ArrowAside = Blinking(new Clip().X((0, 0), (0.35f, -10), (0.7f, 0)));
    private static readonly Clip ArrowUp = Blinking(new Clip().Y((0, 0), (0.35f, 10), (0.7f, 0)));

    private UITextureWithBlackBG m_uitbMask = null!;
    private Node lifted = null!;
    private Node tapArea = null!;
    private Node guide = null!;
    private Node arrow = null!;
    private ClipPlayer pointer = null!;
    private Node m_gobTalkUI = null!;
    private Label m_uilContext = null!;
    private Label m_gobTapAnyWhere = null!;
    private StepSetting[] m_stepSetting = [];
    private int m_iIndex;
    private bool m_bCanClickMask;
    private Action? putBack;
    private Action? m_dOnTutorialEnd;
    private Action? m_dOnGetCardPackage;

    private StepSetting Step => m_stepSetting[m_iIndex];

    public static TutorialMgr Build(Node parent)
    {
        var layer = parent.AddNode("Tutorial");
        // Hidden before the component joins it, because OnEnabled reads the current step and the
        // step list is still empty here.
        layer.Active = false;
        layer.Add<Panel>(panel => panel.Depth = parent.GetAbove<Panel>()!.Depth + 3);
        var tutorial = layer.Add<TutorialMgr>();
        tutorial.Lay();
        return tutorial;
    }

    public void StartTutorial(StepSetting[] steps, Action onEnd, Action onGetPackage)
    {
        (m_stepSetting, m_iIndex, m_dOnTutorialEnd, m_dOnGetCardPackage) = (steps, 0, onEnd, onGetPackage);
        // Steps, index and starting place are set before the layer goes active, since that runs
        // SetStep. The list needs at least one step.
        guide.LocalPosition = new(Wings, 0);
        Node.Active = true;
    }

    public void Stop()
    {
        PutBack();
        Node.Active = false;
    }

    // the layer is hidden while a book opens, and takes up its step when it is back
    protected override void OnEnabled() => SetStep();

    /// <summary>
    /// Drops a pending Speak or tap release; OnEnabled starts the step afresh from where the guide
    /// then stands.
    /// </summary>
    protected override void OnDisabled() => CancelLater();

    private static Clip Blinking(Clip clip) => clip.Alpha((0, 0.4f), (0.35f, 1), (0.7f, 0.4f)).Looping();

    private void Lay()
    {
        m_uitbMask = UITextureWithBlackBG.Create(Node);
        lifted = Node.AddNode("Lifted");
        arrow = Node.AddNode("Arrow");
        pointer = arrow.AddSprite("arrow", atlas: CollectionBookMgr.Art).Node.Add<ClipPlayer>();
        guide = Node.AddNode("Guide");
        var fairy = guide.AddSprite("mary", atlas: CollectionBookMgr.Art).Node.Bobbing(8, 1.2f);
        foreach (var x in (int[])[-13, 14])
            fairy
                .AddSprite("eye_1", x, 26, 24, 24, CollectionBookMgr.Art)
                .Node.Add<ClipPlayer>(player => player.Add(Blink).PlayWhenEnabled = true);
        m_gobTalkUI = Node.AddSprite("panel_gold", 0, 0, 420, 160).Node.SpringingUp();
        m_uilContext = m_gobTalkUI.AddLabel("", 0, 15, 25, TextStyle.Outlined, 370);
        m_uilContext.Height = 80;
        m_gobTapAnyWhere = m_gobTalkUI.AddLabel("點一下繼續", 0, -39, 17, TextStyle.Gold);
        var clear = UITextureWithBlackBG.Create(Node);
        clear.SetMaskAlphaValue(1);
        tapArea = clear.Node;
        Touch.On(tapArea).Click.Add(_ => OnClickMask());
    }

    private void SetStep()
    {
        // A step can begin again after the layer was hidden, with its object still lifted. Without
        // this, SetShowItem would record the lifted node as the object's home.
        PutBack();
        Step.g_gobNeedCloseObj?.Active = false;
        (m_bCanClickMask, tapArea.Active) = (false, true);
        m_gobTalkUI.Active = arrow.Active = false;
        var (from, to) = (guide.LocalPosition, Step.g_v3MaryTo);
        guide.LocalScale = new(to.X > 0 ? -1 : 1, 1, 1);
        // No flight is needed when two steps share a stand, or when the layer comes back after she
        // has arrived.
        if (from == new Vector3(to, 0))
        {
            Speak();
            m_bCanClickMask = true;
            return;
        }
        m_uitbMask.SetMaskAlphaValue(MaskAlphaOnTheWay);
        guide
            .GetOrAdd<ClipPlayer>()
            .Play(new Clip().X((0, from.X), (MoveSeconds, to.X)).Y((0, from.Y), (MoveSeconds, to.Y)));
        Later(MoveSeconds, Speak);
        // Speak comes at 0.45 s and the mask takes taps from 0.95 s, so a hasty tap can't skip a
        // text that has just appeared.
        Later(MoveSeconds + m_fWaitOpenOkbtn, () => m_bCanClickMask = true);
    }

    private void Speak()
    {
        var (step, at) = (Step, Step.g_v3MaryTo);
        m_uitbMask.SetMaskAlphaValue(MaskAlpha);
        (m_uilContext.Text, m_gobTalkUI.Active) = (step.g_sContext, true);
        // The bubble lies 320 units towards the middle: a stand at -300 puts it at 20, and one at
        // 400 puts it at 80.
        m_gobTalkUI.LocalPosition = new(at.X - Math.Sign(at.X) * 320, at.Y, 0);
        m_gobTapAnyWhere.Enabled = tapArea.Active = !step.IsClicked;
        (arrow.Active, arrow.LocalPosition) = (step.g_v3ArrowPos != null, new(step.g_v3ArrowPos ?? default, 0));
        (pointer.Node.LocalPosition, pointer.Node.LocalAngle) = (default, step.IsArrowVertical ? 90 : 0);
        pointer.Play(step.IsArrowVertical ? ArrowUp : ArrowAside);
        if (step.g_arrShowItem is { } item)
            SetShowItem(item, step.IsClicked ? item.Need<Button>() : null);
    }

    private void SetShowItem(Node item, Button? next)
    {
        var (parent, index, place, seenAt) = (item.Parent, item.SiblingIndex, item.LocalPosition, item.Position);
        item.Parent = lifted;
        // Set again after the change of parent, so that the object stays where it was seen.
        item.Position = seenAt;
        next?.Click.Add(OnClickNextTutorial);
        putBack = () =>
        {
            next?.Click.Remove(OnClickNextTutorial);
            // The parent comes first, because index and local position count within it.
            item.Parent = parent;
            (item.SiblingIndex, item.LocalPosition) = (index, place);
        };
    }

    private void PutBack()
    {
        putBack?.Invoke();
        putBack = null;
    }

    private void OnClickMask()
    {
        if (!m_bCanClickMask || Step.IsClicked)
            return;
        if (Step.g_bGetCardPackage)
            m_dOnGetCardPackage?.Invoke();
        OnClickNextTutorial();
    }

    private void OnClickNextTutorial()
    {
        CancelLater();
        PutBack();
        // A click on the lifted button may also hide the layer, as when a book opens. Then the
        // index still moves on, and OnEnabled shows the new step later.
        if (++m_iIndex == m_stepSetting.Length)
        {
            // The layer is off and the object back home before the callback runs, so the callback
            // finds the album as it was.
            Stop();
            m_dOnTutorialEnd?.Invoke();
        }
        else if (Node.Active)
            SetStep();
    }
}
