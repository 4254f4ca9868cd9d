/*
 * Build creates four pig buttons and a change button left of the visible strip, plus an info note
 * that a round button toggles. ShowPig slides them into place and, once the move ends, writes the
 * prices and calls onMoveEnd. A pig can be picked from then on, which enables the change button;
 * that one reports the pick through onClickChangeBtn as an index into the list ShowPig got.
 */
using Engine;

namespace Lobby.PiggyBank;

/// <summary>The row of cheaper pigs that slides in for a player who leaves his full one unbroken, and a note on it.</summary>
internal sealed class ShowChangePigMgr : Component
{
    private const int Buttons = 4;
    /// <summary>
    /// The strip is 1028 wide around zero, so its left edge is at -514 and this lies beyond it.
    /// </summary>
    private const int disspearPos = -730;
    private const int startPos = -500;
    private const int pigDis = 194;
    private const int btnWithPigDis = 225;
    private const float MoveSeconds = 0.5f;

    private readonly List<(Button Button, Sprite Pig, Label Price)> pigBtn = [];
    private Button btn = null!;
    private Action onMoveEnd = null!;
    private int logSelect = -1;

    /// <summary>The first button that is used.</summary>
    private int startIndex;

    public Action<int>? onClickChangeBtn { get; set; }

    public static ShowChangePigMgr Build(Node place, Action onMoveEnd)
    {
        var change = place.Add<ShowChangePigMgr>();
        change.onMoveEnd = onMoveEnd;
        var depth = place.GetAbove<Panel>()!.Depth + 1;
        var clipped = place.AddNode("Row");
        clipped.Add<Panel>(panel =>
            (panel.Clipping, panel.Depth, panel.BaseClip) = (Clipping.Soft, depth, Rect.Around(default, new(1028, 150)))
        );
        var row = clipped.AddNode("Buttons", 86);
        for (var i = 0; i < Buttons; i++)
        {
            // Each handler needs its own copy of the index, since closures share the loop
            // variable, which ends at 4.
            var (index, button) = (i, row.AddButton("btn_pig", "", disspearPos, atlas: PiggyBankMgr.Art));
            button.Pressed = "btn_pig2";
            var pig = button.Node.AddSprite(PiggyBankMgr.SpriteOf(0), 0, 16, 92, 84, PiggyBankMgr.Art);
            button.Click.Add(() => change.OnClickPig(index));
            change.pigBtn.Add((button, pig, button.Node.AddLabel("", 0, -34, 24, TextStyle.Amount)));
        }
        change.btn = row.AddTextButton("orange", "換這隻", disspearPos, 0, change.OnClickChangeBtn, 200);
        var info = place.AddSprite("panel_dark", -420, 146, 196, 132).Node.SpringingUp();
        info.AddLabel(
            "撲滿太大了嗎？\n可以換成便宜的，\n但裝的金幣較少，\n而且換不回來。",
            0,
            0,
            20,
            TextStyle.Outlined
        );
        place.AddRoundButton("blue", "info", -484, 240, 48, () => info.Active = !info.Active);
        return change;
    }

    /// <summary>
    /// With three pigs startIndex is 1: button 0 leaves, buttons 1 to 3 go to -500, -306 and -112,
    /// and the change button to 113. An empty list sends all of them out; entries past the fourth
    /// are not shown.
    /// </summary>
    public void ShowPig(PigProductData[] cheaper)
    {
        (Node.Active, logSelect, btn.Interactable) = (true, -1, false);
        // the last buttons are used, so that a row that has become shorter moves up while the others leave
        startIndex = Math.Max(0, Buttons - cheaper.Length);
        foreach (var (i, (button, pig, price)) in pigBtn.Index())
        {
            (button.Node.Active, button.Normal, price.Text) = (true, "btn_pig", "");
            pig.SpriteName = PiggyBankMgr.SpriteOf(Math.Max(0, i - startIndex));
            Move(button.Node, i < startIndex ? disspearPos : startPos + (i - startIndex) * pigDis);
        }
        var last = Buttons - 1 - startIndex;
        Move(btn.Node, last < 0 ? disspearPos : startPos + last * pigDis + btnWithPigDis);
        // A second call during the move must drop the first one's pending end, which would write
        // prices from the older list.
        CancelLater();
        Later(MoveSeconds, OnTweenMoveEnd);

        void OnTweenMoveEnd()
        {
            foreach (var (i, (button, _, price)) in pigBtn.Index())
            {
                // Leaving buttons stay active until here so that their slide out is seen.
                button.Node.Active = i >= startIndex;
                price.Text = i < startIndex ? "" : "$" + cheaper[i - startIndex].price;
            }
            onMoveEnd();
        }
    }

    private static void Move(Node node, float x) =>
        node.GetOrAdd<ClipPlayer>().Play(new Clip().X((0, node.LocalPosition.X), (MoveSeconds, x, Ease.OutQuad)));

    private void OnClickPig(int index)
    {
        // it has no price while it moves
        if (pigBtn[index].Price.Text == "")
            return;
        ClickSound.Play();
        (logSelect, btn.Interactable) = (index, true);
        foreach (var (i, (button, _, _)) in pigBtn.Index())
            button.Normal = i == index ? "btn_pig2" : "btn_pig";
    }

    private void OnClickChangeBtn()
    {
        btn.Interactable = false;
        // Button 2 with startIndex 1 gives entry 1. The button is enabled only after a pick, so
        // logSelect is not -1 here.
        onClickChangeBtn?.Invoke(logSelect - startIndex);
    }
}
