/*
 * Builds the inbox's window from code and fills in the properties that InBox expects to be set.
 * Build makes the frame first, because BuildList places the list, buttons, note and wait cover in
 * its body. The collect-all popup, the advert box and the effects hang on the window's own node
 * instead, beside the frame.
 */
using Engine;
using Utility;

namespace Lobby.Inbox;

/// <summary>The inbox's window with its list, and the boxes that open over it.</summary>
internal static class InBoxScene
{
    public const string Art = "inbox";
    public const int ListWidth = 1004;

    private const int NoItemText = 520041;

    /// <summary>Above the windows, below the flying coins.</summary>
    private const int EffectsDepth = 150;

    public static InBox Build(Node parent, InBoxPacketParse inbox) =>
        parent
            .AddNode(nameof(InBox))
            .Add<InBox>(window =>
            {
                window.Inbox = inbox;
                window.Frame = window.Node.AddPopup("信箱", 1150, 620, Tone.Blue);
                // However the frame gets closed, this is where the inbox stops listening to the
                // shop and drops its open requests.
                window.Frame.Closed.Add(inbox.OnCloseInBox);
                BuildList(window, window.Frame.Body);
                window.receiveAllManager = new(window.Node, inbox.SendGetAll);
                window.m_AdBox = new(window.Node, inbox);
                BuildEffects(window);
            });

    private static void BuildList(InBox window, Node body)
    {
        // The visible area is exactly RowsInView rows high, which is why InBox can treat a list of
        // up to three entries as one that needs no scrolling.
        var view = body.AddScrollArea(-14, 56, ListWidth, InBox.RowsInView * InBoxItem.Height);
        // The window is the list's data centre: the panel creates rows with InBoxItem.Build and
        // has them filled through repaintAsk.
        window.m_sliderPanel = body.AddNode("List")
            .Add<SliderPanel>(list =>
            {
                (list.m_Panel, list.m_ScrollView, list.m_SliderBar) = (view.Panel, view, view.VerticalBar);
                list.m_Container = view.Node.AddNode("Rows").Add<Sprite>();
                (list.m_ItemTemplate, list.m_DataCenter) = (new(InBoxItem.Build), window);
                (list._iItemWidth, list._iItemHeight) = (ListWidth, InBoxItem.Height);
            });
        body.AddLabel("禮物放太久會過期，記得早點領走喔！", -320, -206, 24, TextStyle.Outlined, 560, Align.Left);
        window.receiveAllButton = body.AddTextButton("green", "全部領取", 380, -206, window.ClickReceiveAllBtn, 260);

        var front = body.AddNode("Hero", -436, -204);
        // The mailbox overlaps the list's area, so it needs a panel of its own, one step above the
        // rows.
        front.Add<Panel>(panel => panel.Depth = view.Panel.Depth + 1);
        front.AddSprite("mailbox", 0, 0, 204, 157, Art).Node.Swaying(2, 1.6f);
        front.AddGlints(0, 0, 200, 150);
        var none = ZibUtility.GetSystemMsg(NoItemText);
        window.m_goLbNoItem = body.AddEmptyNote(none, 1080, 516, "letterbox", Art, Tone.Blue);
        window.m_gobjLoading = body.AddWaitCover(1090, 520);
    }

    private static void BuildEffects(InBox window)
    {
        var effects = window.Node.AddNode("Effects");
        // Under the window's node and not in the frame's body, so that an animation can run on
        // after the frame closes.
        effects.Add<Panel>(panel => panel.Depth = EffectsDepth);
        window.Celebration = effects.AddNode("Celebration").SpringingUp();
        window.Celebration.Active = false;
        window.Celebration.AddReward("prize_chest", 0, -44, 300);
        // PlayFoodAnim sets the real sprite name before it shows this node.
        window.FlyingFood = effects.AddSprite("101", 0, 0, 130, 130, Art);
        window.FlyingFood.Node.SpringingUp().Active = false;
    }
}
