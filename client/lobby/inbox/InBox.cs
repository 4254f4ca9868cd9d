/*
 * Runs the inbox's window: the list, its empty note and wait cover, the collect-all button and the
 * two animations. OpenInBox shows an empty frame, and RefreshInBoxItem fills it once
 * InBoxPacketParse has its answers. The rows are painted on demand, when the slider panel asks
 * repaintAsk for an index. After everything was collected, ReceiveAllFinish runs Celebrate, which
 * refreshes the list again at its end.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Lobby.Inbox;

/// <summary>The inbox's window. It stays active while its frame is closed, so that what it has begun to show runs out.</summary>
public sealed class InBox : Component, ScrolledPanelDataCenter
{
    /// <summary>So many rows fit without scrolling.</summary>
    public const int RowsInView = 3;

    // set by the window's scene

    public InBoxPacketParse Inbox { get; set; } = null!;

    public Popup Frame { get; set; } = null!;

    public SliderPanel m_sliderPanel { get; set; } = null!;

    public Node m_goLbNoItem { get; set; } = null!;

    public Node m_gobjLoading { get; set; } = null!;

    public Button receiveAllButton { get; set; } = null!;

    public ReceiveAllManager receiveAllManager { get; set; } = null!;

    public InBoxAd m_AdBox { get; set; } = null!;

    /// <summary>Shown for a moment when everything was collected.</summary>
    public Node Celebration { get; set; } = null!;

    public Sprite FlyingFood { get; set; } = null!;

    public bool IsOpen => Frame.IsOpen;

    private IReadOnlyList<ItemData> Items => Inbox.dataFactory.totalDataList;

    public void OpenInBox()
    {
        Frame.Open();
        // The list starts empty and the button disabled; the empty note stays hidden too, since
        // nothing is known before the server answers.
        m_sliderPanel.SetItemCount(0, true);
        (receiveAllButton.Interactable, m_goLbNoItem.Active) = (false, false);
    }

    public void RefreshInBoxItem(bool toTop)
    {
        SetLoadingActive(false);
        // The wait cover goes away even if the frame was closed meanwhile; the rest is only worth
        // doing while it is open.
        if (!IsOpen)
            return;
        // The empty note would lie under the celebration, so it waits; Celebrate refreshes once
        // more when that is over.
        m_goLbNoItem.Active = Items.Count == 0 && !Celebration.Active;
        // Discounts are not merged, so an inbox that holds nothing else leaves the button
        // disabled.
        receiveAllButton.Interactable = ReceiveAllManager.GetMergeItem(Inbox.dataFactory.Gifts).Count > 0;
        m_sliderPanel.SetItemCount(Items.Count, false);
        m_sliderPanel.UpdateItemData();
        // A list that fits has no scroll position worth keeping.
        if (toTop || Items.Count <= RowsInView)
            m_sliderPanel.MoveToUpPos();
    }

    public void SetLoadingActive(bool shown) => m_gobjLoading.Active = shown;

    public void repaintAsk(int dataIndex, Node displayer)
    {
        if (dataIndex < Items.Count)
            displayer.Need<InBoxItem>().Show(Items[dataIndex], Inbox);
    }

    public void ClickReceiveAllBtn() => receiveAllManager.Open(Inbox.dataFactory.Gifts);

    public void ReceiveAllFinish(long money)
    {
        receiveAllManager.Frame.Close();
        // The coins are promised before the animation and redeemed only at its end.
        Run(Celebrate(BasicInfo.PromiseUpTo(money, shownBy: this)));
    }

    /// <summary>The food jumps out of the list and flies to the event's button.</summary>
    public void PlayFoodAnim(string food, Action arrived)
    {
        // The target lies 60 units in from the canvas's right and lower edges: with MaxX 640 and
        // MinY -360 it is (580, -300).
        var (node, target) = (FlyingFood.Node, new Vector3(Screen.Canvas.MaxX - 60, Screen.Canvas.MinY + 60, 0));
        (FlyingFood.SpriteName, node.LocalPosition, node.Active) = (food, Vector3.Zero, true);
        ClickSound.Play("star");
        // The position is the target times a value from 0 to 1. InBack first dips below 0, so the
        // food draws back from the target before it flies there.
        Tween
            .Value(0, 1, 0.7f, way => node.LocalPosition = target * way)
            .Ease(Ease.InBack)
            .Delay(0.4f)
            .Bind(this)
            .OnDone(() =>
            {
                node.Active = false;
                arrived();
            });
    }

    private IEnumerator Celebrate(BasicInfo.CoinPromise coins)
    {
        (Celebration.Active, m_goLbNoItem.Active) = (true, false);
        ClickSound.Play("reward");
        Inbox.Owner?.CoinInjectionMgr?.play(CoinInjectionMgr.ECoinInjection.Gift);
        yield return Wait.Seconds(1.2f);
        // Must come before the refresh, which keeps the empty note hidden while the celebration is
        // active.
        Celebration.Active = false;
        RefreshInBoxItem(toTop: false);
        coins.Redeem();
    }
}
