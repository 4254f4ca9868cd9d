/*
 * Builds the double-up's screen once, inactive, and then serves DoubleGame round by round.
 * InitStartDGData sets the amounts for a new double-up, Select takes the pick and uncovers the
 * reels, and the caller then plays and stops Reels and reads PickedCell. InitData clears the marks
 * before the next question or the way out. Baskets, reels, effects and pick buttons share the
 * places in Cells, where index 0 is the dealer's and 1 to 3 are the player's.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game73;

/// <summary>
/// The screen of the double-up: the boat woman's basket and the player's three on her boat, price tags with the amounts,
/// what lines pay on the left, and the bank on the right.
/// </summary>
public sealed class DoubleGameEffectMgr : Component
{
    /// <summary>Seconds from the pick until the reels start.</summary>
    public const float m_TweenAlphaFlashDuration = 1;

    /// <summary>Seconds of one pulse of the frames that wait for the pick.</summary>
    private const float m_TweenAlphaDuration = 4;

    /// <summary>
    /// Serves both as the length of a glow and as the wait after starting it, so the kinds light up
    /// in turn.
    /// </summary>
    private const float HighlightSeconds = 0.6f;
    private const float BasketY = -44;

    /// <summary>From which the reels start: the last round's symbols would look like an answer.</summary>
    private static readonly int[] Untold = [2, 2, 2, 2];

    /// <summary>
    /// Index 0 is the dealer's cell, 1 to 3 the player's, in the same order as a board's icons. The
    /// wider gap after the first leaves room for the "VS".
    /// </summary>
    private static readonly Vector3[] Cells = [new(-262, 0, 0), new(-42, 0, 0), new(118, 0, 0), new(278, 0, 0)];

    /// <summary>
    /// Holds the player's cells alone, as m_arrWordPlayer does, so cell 1 is at index 0 and lookups
    /// use PickedCell - 1.
    /// </summary>
    private readonly List<Sprite> frames = [];
    private readonly List<Node> m_arrWordPlayer = [];
    private SoundMgr sounds = null!;
    private ChoicePanel selectPanel = null!;
    private ScoreNumber m_WinNumber = null!;

    private Node riddles = null!;

    public SlotMgr Reels { get; private set; } = null!;

    public SlotEffectMgr Effects { get; private set; } = null!;

    public Character Dealer { get; private set; } = null!;

    public Stall Rates { get; private set; } = null!;

    public BankTableMgr m_BankTableMgr { get; private set; } = null!;

    public ScoreNumber m_CanGetNumber { get; private set; } = null!;

    public ScoreNumber m_ChallengeNumber { get; private set; } = null!;

    public ScoreNumber m_RoundNumber { get; private set; } = null!;

    /// <summary>Round the amount reached, while the player is asked whether he takes it.</summary>
    public Node m_GetNumGoldFrame { get; private set; } = null!;

    /// <summary>1 to 3.</summary>
    public int PickedCell => selectPanel.Choice;

    /// <summary>Hidden at first.</summary>
    public static DoubleGameEffectMgr Create(SlotScene kit, SoundMgr sounds)
    {
        var node = SlotScene.AddLayer(kit.Root, "DoubleUp", 1);
        node.Active = false;
        return node.Add<DoubleGameEffectMgr>(screen =>
        {
            // Comes first because AddBoat and AddSelectPanel pass the sounds on to what they
            // build.
            screen.sounds = sounds;
            screen.Rates = new(kit, node, "連線獎金", Stall.AllKinds);
            screen.m_BankTableMgr = new(kit, node);
            screen.AddTags(kit, node);
            screen.AddBoat(kit, node);
            screen.AddSelectPanel(kit);
        });
    }

    public void InitStartDGData(long baseWin)
    {
        m_WinNumber.Set(baseWin);
        m_RoundNumber.Set(0);
        // Line pay is the kind's ratio times the first win. It isn't set again in later rounds,
        // however far the stake has grown.
        Rates.SetAmounts(kind => DoubleGameData.m_DGRatioMap[(int)kind] * baseWin);
        SetStake(baseWin);
    }

    public void SetStake(long stake)
    {
        // The second amount is what winning the comparison would make of the first: a stake of 500
        // stands against 1000.
        m_CanGetNumber.Set(stake);
        m_ChallengeNumber.Set(2 * stake);
    }

    /// <summary>Takes the last round's effects and marks away.</summary>
    public void InitData()
    {
        Effects.ResetEffect();
        m_arrWordPlayer.ForEach(word => word.Active = false);
    }

    /// <summary>Question marks take their place until the reels start.</summary>
    public void HideSymbols()
    {
        // Only the alpha changes, so the reels keep their icons; Select turns it back to 1.
        Reels.SetIconAlpha(0);
        riddles.Active = true;
    }

    /// <summary>Offers the three baskets; ends when the frame of the picked one has flashed.</summary>
    public IEnumerator Select()
    {
        Reels.SetSlotIcon(Untold);
        HideSymbols();
        sounds.PlaySound(SoundType.dgBtn03);
        // PulseFrames has no end of its own, so its handle is kept to stop it after the click.
        var waiting = Run(PulseFrames());
        yield return selectPanel.Ask();
        // Must come before the flash below, or both routines would write sprite and alpha to the
        // picked frame.
        waiting.Stop();
        m_arrWordPlayer[PickedCell - 1].Active = true;
        sounds.PlaySound(SoundType.dgBtn05, delay: 0.1f);
        // The pulse may have been stopped at any brightness, so all three frames are cleared
        // before the picked one flashes alone.
        frames.ForEach(frame => frame.Alpha = 0);
        yield return Pulse([frames[PickedCell - 1]], "dgbt_03", m_TweenAlphaFlashDuration);
        // Pulse ends near full brightness and doesn't clear up after itself.
        frames[PickedCell - 1].Alpha = 0;
        // The question marks give way to the icons of Untold, just before the caller starts the
        // reels.
        riddles.Active = false;
        Reels.SetIconAlpha(1);
    }

    protected override void OnStart() => HideSymbols();

    /// <summary>
    /// Runs again whenever the screen is shown, since OnDisabled has stopped the routine that
    /// lights the rates.
    /// </summary>
    protected override void OnEnabled() => Run(HighlightRates());

    /// <summary>
    /// HighlightRates loops forever, so without this a further one could be left running beside it
    /// at the next showing.
    /// </summary>
    protected override void OnDisabled() => StopRoutines();

    private static IEnumerator Pulse(List<Sprite> frames, string sprite, float seconds)
    {
        for (var time = 0f; time < seconds; time += Time.Delta)
        {
            // Alpha swings between 0.3 and 1, four times within the given seconds. It starts at 1,
            // and an eighth of the way through the cosine is -1, which gives 0.65 - 0.35 = 0.3.
            // Over 4 seconds a swing takes one second, over 1 second a quarter.
            foreach (var frame in frames)
                (frame.SpriteName, frame.Alpha) = (sprite, 0.65f + 0.35f * MathF.Cos(time / seconds * 4 * MathF.Tau));
            yield return null;
        }
    }

    private IEnumerator PulseFrames()
    {
        while (true)
        {
            // Sounds once for each full Pulse, which is every 4 seconds while the pick is awaited.
            sounds.PlaySound(SoundType.dgBtn04);
            yield return Pulse(frames, "dgbt_01b", m_TweenAlphaDuration);
        }
    }

    private IEnumerator HighlightRates()
    {
        while (true)
            foreach (var kind in Stall.AllKinds)
            {
                Rates.Glow(kind, HighlightSeconds);
                yield return Wait.Seconds(HighlightSeconds);
            }
    }

    private void AddTags(SlotScene kit, Node node)
    {
        // Shares its place with the tag of m_CanGetNumber below, and is larger, so that it shows
        // around it.
        m_GetNumGoldFrame = node.AddSprite("dgbt_01b", -4, 108, 300, 116, kit.Bundle).Breathing(0.5f, 0.5f).Node;
        m_GetNumGoldFrame.Active = false;
        m_WinNumber = AddTag("tag", "原始贏分", -4, 190);
        m_RoundNumber = AddTag("tag", $"過關（最多 {DoubleGameData.MostRounds} 關）", 250, 190);
        m_CanGetNumber = AddTag("tag_green", "可得分數", -4, 108);
        m_ChallengeNumber = AddTag("tag_red", "挑戰分數", 250, 108);
        kit.AddWord(node, "比倍", 123, 258, 76, 300);

        ScoreNumber AddTag(string sprite, string caption, float x, float y)
        {
            var tag = node.AddSprite(sprite, x, y, atlas: kit.Bundle).Node;
            tag.AddLabel(caption, 10, 20, 19, TextStyle.Outlined);
            return ScoreNumber.Create(kit, tag, 10, -12, 40, 200);
        }
    }

    private void AddBoat(SlotScene kit, Node node)
    {
        Dealer = Character.Create(node, kit.Bundle, "hero", 230, Cells[0].X, BasketY + 40);
        // DoubleGame plays "hurt" by this name when the player wins the comparison.
        Dealer.Add(Acts.Hurt("hurt"), Acts.Rock());
        var baskets = node.AddNode("Baskets", 0, BasketY);
        foreach (var (i, cell) in Cells.Index())
            baskets.AddSprite(i == 0 ? "basket_dealer" : "basket", cell.X, 0, atlas: kit.Bundle);
        // Halfway between the dealer's cell and the player's first: (-262 - 42) / 2 = -152.
        baskets.AddLabel("VS", -152, 0, 40, TextStyle.Title);
        var hull = SlotScene.AddLayer(node, "Hull", 2);
        hull.AddSprite("boat", 0, -140, 786, 200, kit.Bundle);
        hull.AddLabel("莊家", Cells[0].X, -146, 32, TextStyle.Gold);
        var front = SlotScene.AddLayer(baskets, "Front", 3);
        Reels = new(kit, SlotScene.AddLayer(baskets, "Reels", 2), front, Cells, sounds);
        // Takes the finished Reels, so it can't be made before them.
        Effects = new(kit, front.AddNode("Symbols"), Reels, Cells, darkness: 0);
        riddles = front.AddNode("Riddles");
        foreach (var cell in Cells)
            riddles.AddLabel("?", cell.X, 0, 90, TextStyle.Title);
        // Skips the dealer's cell, which is never picked. Frames and words are added in cell
        // order, on which the PickedCell - 1 lookups rest.
        foreach (var cell in Cells[1..])
        {
            frames.Add(front.AddSprite("dgbt_01b", cell.X, 0, atlas: kit.Bundle));
            frames[^1].Alpha = 0;
            var word = front.AddSprite("ribbon", cell.X, 82, 130, 44, kit.Bundle).Node.SpringingUp();
            word.AddLabel("玩家", 0, 1, 26, TextStyle.Gold);
            word.Active = false;
            m_arrWordPlayer.Add(word);
        }
    }

    private void AddSelectPanel(SlotScene kit)
    {
        const float y = -160;
        selectPanel = new(kit.Notices, "Select", y, sounds);
        foreach (var cell in DoubleGameData.PlayerCells)
        {
            var button = selectPanel.Node.AddButton("btn_orange", "選這籃", Cells[cell].X, 0, 150, 66);
            selectPanel.Add(button, $"Pick{cell}", cell);
            // The panel's own height is taken off again: -44 + 160 = 116 inside the panel, which
            // brings the click area level with the baskets.
            var basket = selectPanel.Node.AddNode("Basket", Cells[cell].X, BasketY - y);
            basket.Add<HitArea>(area => area.Size = new(150, 150));
            // Button and basket give the same answer, so a click on either picks the cell.
            selectPanel.Add(basket.Add<Button>(), $"Basket{cell}", cell);
        }
        selectPanel.Node.AddLabel("選一籃，比莊家大就翻倍。大小順序見左表", 0, -58, 24, TextStyle.Outlined);
    }
}
