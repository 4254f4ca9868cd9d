using System.Collections;
using Engine;
using Utility;

/// <summary>
/// Slides short notices in from the right edge, one after the other, over the upper bar, so that they hide nothing of a game.
/// A notice has a text, a picture or both, and may carry further elements and a button.
/// </summary>
public sealed partial class NotifyPanel : Component
{
    private const string NAME_MORE_SIGN = "...";
    private const string DefultBackgroundName = "instant_message";
    private const float m_fShowTime = 2;
    private const float m_fMoveSpeed = 800;
    private const int m_iNameMaxLength = 15;
    private const int m_iAdjustBGHeight_Message = 36;
    private const int m_iAdjustBGHeight_Pic = 14;
    private const float m_fPicAndConentDivide = -6;
    private const int m_iCorrectDistance = 140;

    private readonly List<Message> m_qeMessage = [];
    private bool m_bIsShowing;
    private bool isPressed;
    private double spokenAt = double.NegativeInfinity;

    /// <summary>The right edge of the screen.</summary>
    private static float m_fMoveForwardTarget => Screen.CanvasWidth / 2;

    /// <summary>Where the panel waits out of sight.</summary>
    private float m_fMoveBackTarget;

    /// <summary>What an element of a notice is.</summary>
    public enum SettingType
    {
        BG,
        Title,
        Icon,
        Photo,
        Message,
        SplitPic,
    }

    public void AddMissionCompleteNotify(string text) => SetNeedShow(text);

    public void AddFriendNotify(string name) => SetNeedShow(ZibUtility.GetSystemMsg(21174, ShortNameLength(name)));

    public void AddBetCostOffNotify(int costPercentage) =>
        SetNeedShow(ZibUtility.GetSystemMsg(520062, 100 - costPercentage));

    public void AddBetCostOffTimeoutNotify() => SetNeedShow(ZibUtility.GetSystemMsg(520063));

    public void AddTouramentOpenNotify() => SetNeedShow(ZibUtility.GetSystemMsg(520070));

    public void AddTouramentNearEndNotify() => SetNeedShow(ZibUtility.GetSystemMsg(520071));

    public void AddRankChangeNotify(int rank) =>
        SetNeedShow($"{ZibUtility.GetSystemMsg(520118)}\n{ZibUtility.GetSystemMsg(520119)} {rank}");

    public void AddRankPicNotify(
        Atlas rankAtlas,
        string spriteName,
        Atlas backgroundAtlas,
        string backgroundName,
        ButtonSetting? button,
        params OtherSetting[] others
    ) => SetNeedShow("", rankAtlas, spriteName, backgroundAtlas, backgroundName, button, others);

    /// <summary>Tells what the player has just asked for, before anything that waits.</summary>
    public void Answer(string text)
    {
        if (m_qeMessage.Exists(message => message.g_stMessage == text))
            return;
        spokenAt = double.NegativeInfinity;
        Add(
            new Message(text, null, "", Atlas.Find("ui"), DefultBackgroundName, null, []) { IsAnswer = true },
            place: 0
        );
    }

    /// <summary>
    /// For whatever speaks up by itself: whether it may do so now. During a tutorial nothing may, and in a game's first seconds
    /// only one thing.
    /// </summary>
    public bool TrySpeakUp()
    {
        var inGame = GameFramework.SecondsInGame;
        if (XMain.instance?.lobby is { Tutorials.InTutorial: true })
            return false;
        if (inGame < GameFramework.SecondsToSettle && Time.Now - spokenAt <= inGame)
            return false;
        spokenAt = Time.Now;
        return true;
    }

    public void SetNeedShow(
        string text,
        Atlas? picAtlas = null,
        string picSpriteName = "",
        Atlas? backgroundAtlas = null,
        string backgroundSpriteName = "",
        ButtonSetting? button = null,
        params OtherSetting[] others
    )
    {
        if (backgroundAtlas == null || backgroundSpriteName.Length == 0)
            (backgroundAtlas, backgroundSpriteName) = (Atlas.Find("ui"), DefultBackgroundName);
        Add(
            new Message(text, picAtlas, picSpriteName, backgroundAtlas, backgroundSpriteName, button, others),
            place: m_qeMessage.Count
        );
    }

    public static string ShortNameLength(string name) =>
        name.Length < m_iNameMaxLength ? name : name[..(m_iNameMaxLength - 1)] + NAME_MORE_SIGN;

    // hiding the panel ends the slide of its notice; the others follow when it is shown again
    protected override void OnEnabled()
    {
        MoveTo(Math.Max(m_fMoveBackTarget, Node.LocalPosition.X));
        Run(ShowAll());
    }

    private void Add(Message message, int place)
    {
        m_qeMessage.Insert(place, message);
        if (!m_bIsShowing)
            Run(ShowAll());
    }

    private IEnumerator ShowAll()
    {
        m_bIsShowing = true;
        while (m_qeMessage.Count > 0)
        {
            yield return Wait.While(() => IsInTheWay(m_qeMessage[0]) || !TrySpeakUp());
            var message = m_qeMessage[0];
            m_qeMessage.RemoveAt(0);
            if (message.IsOld)
                continue;
            Lay(message);
            Node.Need<Panel>().Alpha = 1;
            yield return MoveForward();
            var end = Time.Now + m_fShowTime;
            yield return Wait.While(() => Time.Now < end && !IsInTheWay(message));
            // it comes again when the window is gone, unless its own button has opened that
            if (Time.Now < end && !isPressed)
                m_qeMessage.Insert(m_qeMessage.Count(waiting => waiting.IsAnswer), message);
            yield return MoveBack();
            // one that began on the way into a game counts too
            spokenAt = Time.Now;
            Clear();
        }
        // the place where it waits comes into view when the window is widened
        Node.Need<Panel>().Alpha = 0;
        m_bIsShowing = false;
    }

    /// <summary>Windows have their close button where notices rest.</summary>
    private static bool IsInTheWay(Message message) => Overlay.IsWindowShown && !message.IsAnswer;

    private IEnumerator MoveForward()
    {
        while (Node.LocalPosition.X > m_fMoveForwardTarget)
        {
            yield return Wait.EndOfFrame;
            MoveTo(Node.LocalPosition.X - m_fMoveSpeed * Time.Delta);
        }
        MoveTo(m_fMoveForwardTarget);
    }

    private IEnumerator MoveBack()
    {
        while (Node.LocalPosition.X < m_fMoveBackTarget)
        {
            MoveTo(Node.LocalPosition.X + m_fMoveSpeed * Time.Delta);
            yield return Wait.EndOfFrame;
        }
        MoveTo(m_fMoveBackTarget);
    }

    private void MoveTo(float x) => Node.LocalPosition = new(x, (Screen.CanvasHeight - Room) / 2, 0);
}
