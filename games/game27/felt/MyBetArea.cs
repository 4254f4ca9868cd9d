/*
 * Lets the player edit his bets on a working copy, m_nTempSelfBets, one page of areas at a time.
 * openBetArea fills the copy from the table's BetArea, clickBet and onClickReset change it, and
 * onClickOk hands it back through SetOwn. m_nState says which page is open and so which areas
 * OpenAreas yields; it must be set before anything is redrawn. The pages, their bet units and the
 * labels for the total bets are built once, in the constructor.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using Lobby;
using static Game27.Game27;

namespace Game27;

/// <summary>The own-bet panel: one row of the felt enlarged, on which the player places the chip that he has chosen.</summary>
public sealed class MyBetArea
{
    public const int Pages = 4;

    private const int OverLimitText = 678;
    private const int Depth = 7;

    /// <summary>A placed chip's size, frame by frame.</summary>
    private static readonly float[] BounceScales = [0.9f, 0.95f, 1.1f, 0.98f, 0.92f, 0.9f];

    private readonly Game27Main main;
    private readonly BetArea m_Mother;
    private readonly Panel layer;
    private readonly MyBetAreaUnit[] m_MyBetAreaUnits;
    /// <summary>
    /// Indexed by area, not by page; AddPage fills in the areas of its own page.
    /// </summary>
    private readonly MyBetUnit[] m_MyBetUnits = new MyBetUnit[Area.Count];
    private readonly List<(Label Label, int[] Areas)> m_txtOtherMoney = [];
    /// <summary>
    /// Chip sprites that have finished bouncing, kept for the next click. Quick clicks take one
    /// each, so the pool grows to the most that ever bounced at once.
    /// </summary>
    private readonly Queue<Sprite> idleBounces = [];
    private readonly ChipButtonAni[] m_aniBtnChips;
    private readonly Button m_btnOK;
    private readonly Button m_btnReset;
    private readonly LightAndShadeAni m_aniBtnOK;

    /// <summary>The open page, from 1.</summary>
    private int m_nState;

    /// <summary>
    /// Outlives Close, so the next page opens with the chip that was chosen last.
    /// </summary>
    private int m_nSelectChip;
    private bool m_bSelectChip;

    public MyBetArea(Game27Main main, BetArea mother, Node table)
    {
        (this.main, m_Mother) = (main, mother);
        var node = SlotScene.AddLayer(table, "MyBetArea", Depth);
        (layer, node.Active) = (node.Need<Panel>(), false);
        // Back does the same as the OK button: it keeps the chips and does not cancel them.
        node.Add<Overlay>(overlay => (overlay.Back, overlay.IsMenu) = (onClickOk, true));
        node.AddCover("Dusk", "#0a020870");
        node.AddSprite("frame_page", atlas: Scene.Art);
        node.AddSprite("reels_page", atlas: Scene.Art).Node.Add<HitArea>();
        // AddPage hangs its nodes under layer, so layer has to be set by now.
        m_MyBetAreaUnits = [.. Enumerable.Range(1, Pages).Select(AddPage)];

        var bar = Scene.AddBar(node);
        TotalLabel = Scene.AddAmountBox(bar, "我的押注", -534, 184);
        m_aniBtnChips = [.. Game27Main.Chips.Values.Select((_, index) => AddChipButton(bar, index))];
        m_btnReset = Scene.AddButton(bar, "btnReset", "bu5_", 244, onClickReset);
        m_btnOK = Scene.AddButton(bar, "btnOK", "bu6_", 546, onClickOk);
        m_aniBtnOK = m_btnOK.Node.Add<LightAndShadeAni>();
    }

    /// <summary>For the player's total: this panel's bar covers the table's.</summary>
    public Label TotalLabel { get; }

    /// <summary>All of the player's chips while a page is open.</summary>
    public long[] m_nTempSelfBets { get; } = new long[Area.Count];

    public bool isOpen => m_nState > 0;

    private IEnumerable<int> OpenAreas => AreasOf(m_nState);

    public void setCanSelectChip(bool canSelect) => m_bSelectChip = canSelect;

    public void selectChip(int index)
    {
        if (!m_bSelectChip)
            return;
        if (index != m_nSelectChip)
            m_aniBtnChips[m_nSelectChip].finisheReset();
        // The index is stored within the call, after the old chip's button has been reset through
        // the former value.
        m_aniBtnChips[m_nSelectChip = index].play();
        playSound(ESound.Chip1);
    }

    /// <param name="position">0 to 2: the page's left, middle or right.</param>
    public void openBetArea(int page, int? position = null)
    {
        if (!main.MayBet)
            return;
        // Closing first hides another page that may be open and resets the chip buttons, so that
        // just one page and one chip are active afterwards.
        Close();
        m_Mother.m_nSelfBets.CopyTo(m_nTempSelfBets, 0);
        (m_nState, layer.Node.Active) = (page, true);
        // Reads OpenAreas and the working copy, so both the page number and the copied bets must
        // be in place.
        refreshAreaBet();
        m_MyBetAreaUnits[page - 1].open(position);
        m_aniBtnChips[m_nSelectChip].directResetAndPlay();
    }

    /// <summary>
    /// Only hides the panel. The working copy is neither cleared nor handed to the table; that is
    /// left to onClickOk.
    /// </summary>
    public void Close()
    {
        (m_nState, layer.Node.Active) = (0, false);
        Array.ForEach(m_MyBetAreaUnits, page => page.close());
        Array.ForEach(m_aniBtnChips, chip => chip.directReset());
    }

    public void clickBet(int area)
    {
        var value = Game27Main.Chips.Values[m_nSelectChip];
        if (!main.MayBet || !isOpen || !main.CheckMoney(m_Mother.SelfTotalBet + value))
            return;
        var limit = Area.All[area].Limit(BasicInfo.Level);
        // A bet may reach the limit but not pass it. On a single number at level 3 the limit is
        // 300,000: with 250,000 placed, 50,000 more is taken and 100,000 is refused.
        if (m_nTempSelfBets[area] + value > limit)
        {
            Tell(OverLimitText, limit);
            return;
        }
        m_nTempSelfBets[area] += value;
        m_MyBetUnits[area].setMyMoney(m_nTempSelfBets[area]);
        // The figure has changed already; the pile follows when the bounce ends.
        layer.Run(Bounce(area));
        playSound(ESound.Chip2);
        RefreshButtons();
    }

    public void onClickOk()
    {
        if (!isOpen)
            return;
        playSound(ESound.Button);
        // The panel is closed before the table takes the bets, so isOpen is false while SetOwn
        // runs.
        Close();
        m_Mother.SetOwn(m_nTempSelfBets);
    }

    /// <summary>
    /// Clears the open page alone; chips on other pages stay. The table learns of it when the
    /// player confirms.
    /// </summary>
    public void onClickReset()
    {
        foreach (var area in OpenAreas)
            m_nTempSelfBets[area] = 0;
        refreshAreaBet();
        playSound(ESound.Button);
    }

    public void refreshOtherMoney()
    {
        // Each label sums the table's totals over its group, which may be one area or three.
        foreach (var (label, areas) in m_txtOtherMoney)
            label.Text = $"{areas.Sum(area => m_Mother.m_nTotalBets[area]):N0}";
    }

    private static IEnumerable<int> AreasOf(int page) =>
        Enumerable.Range(0, Area.Count).Where(area => Area.All[area].Page == page);

    /// <summary>Three triples, or three doubles, share one figure of what the others have bet.</summary>
    private static int GroupOf(int index) =>
        Area.All[index] is { Kind: AreaKind.Triple or AreaKind.Double } area ? index - (area.Number - 1) % 3 : index;

    private void refreshAreaBet()
    {
        foreach (var area in OpenAreas)
        {
            m_MyBetUnits[area].reset();
            m_MyBetUnits[area].m_TotalChip.setChip(m_nTempSelfBets[area]);
            m_MyBetUnits[area].setMyMoney(m_nTempSelfBets[area]);
        }
        RefreshButtons();
    }

    /// <summary>
    /// Looks at the open page only, so OK and reset can look idle while other pages hold chips.
    /// Called after each change of the working copy, it also lets main refresh its bets.
    /// </summary>
    private void RefreshButtons()
    {
        var hasChips = OpenAreas.Any(area => m_nTempSelfBets[area] > 0);
        m_btnReset.Interactable = m_aniBtnOK.IsPlaying = hasChips;
        Scene.Dress(m_btnOK, hasChips ? "bu4_" : "bu6_");
        main.RefreshBets();
    }

    /// <summary>The pile grows when the chip has bounced, or the page closes.</summary>
    private IEnumerator Bounce(int area)
    {
        var pile = m_MyBetUnits[area].m_TotalChip;
        var chip = idleBounces.TryDequeue(out var idle) ? idle : new Node().AddSprite("c1", 0, 0, 69, 54, Scene.Art);
        (chip.Node.Parent, chip.Node.Active) = (pile.Node, true);
        (chip.SpriteName, chip.Node.Position) = (Game27Main.Chips.SpriteOf(m_nSelectChip), pile.getLastChipPos());
        try
        {
            foreach (var scale in BounceScales)
            {
                chip.Node.LocalScale = new(scale, scale, 1);
                yield return null;
            }
        }
        finally
        {
            // The block also runs when the bounce is cut short; a sprite that is already destroyed
            // must not return to the pool.
            if (chip.Alive)
            {
                chip.Node.Active = false;
                idleBounces.Enqueue(chip);
                // Takes the amount as it is now, not as it was at the click: of two overlapping
                // bounces, the first to end already shows both chips.
                pile.setChip(m_nTempSelfBets[area]);
            }
        }
    }

    private ChipButtonAni AddChipButton(Node bar, int index)
    {
        var chip = ChipButtonAni.Create(
            bar,
            $"btnChip{index + 1}",
            $"chip{index + 1}",
            Scene.Art,
            index * 98 - 384,
            -4,
            94
        );
        Touch
            .On(chip.Node)
            .Press.Add(press =>
            {
                // Chooses on the press itself, without waiting for the release.
                if (press.Down)
                    selectChip(index);
            });
        return chip;
    }

    private MyBetAreaUnit AddPage(int number)
    {
        const int figuresHeight = 40;
        var page = MyBetAreaUnit.Create(layer.Node, Depth + 1, scrolls: number < Pages);
        // Leaves 40 at the top for the figures: the row is 332 high and centred on -20, so it
        // reaches from -186 to 146, and the tags sit above it at 164.
        var row = Rect.Around(new(0, -figuresHeight / 2), new Vector2(page.Width, Felt.PageHeight - figuresHeight));
        var (cells, above) = (page.Content.AddNode("Cells"), page.Content.AddNode("Chips"));
        // GroupOf names a group by its first index. The triple of 5 has index 4, and 4 - (5 - 1) %
        // 3 gives 3, the triple of 4; so 4, 5 and 6 share one tag.
        foreach (var group in AreasOf(number).GroupBy(GroupOf))
        {
            foreach (var area in group)
                m_MyBetUnits[area] = new(cells, above, area, Felt.CellOf(area, row), () => clickBet(area));
            var span = group.Select(area => Felt.CellOf(area, row)).Aggregate((a, b) => a.Union(b));
            var tag = cells.AddSprite("tag", span.CenterX, row.MaxY + 18, (int)span.Width - 6, 26, Scene.Art).Node;
            // The tag is 6 narrower than its span, so its left edge lies at 3 - span.Width / 2;
            // the sign's centre stands 16 inside it.
            tag.AddSprite("sign_players", 16 - span.Width / 2 + 3, 0, 18, 18, Scene.Art);
            m_txtOtherMoney.Add((tag.AddLabel("0", 10, 0, 16, TextStyle.Amount, (int)span.Width - 36), [.. group]));
        }
        return page;
    }
}
