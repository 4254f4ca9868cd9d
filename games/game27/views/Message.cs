/*
 * Holds the prompts and result captions of a round as nodes that are built once, all hidden, and
 * then only switched on and off. The Prompt values double as indices into the array of prompt
 * nodes. show and showResult add to what is visible, and hideAll clears it, so a new result calls
 * for hideAll first. OnUpdate makes the call for the last seconds flicker between two sprites.
 */
using Engine;

namespace Game27;

/// <summary>The prompts of a round, and the caption of its result.</summary>
public sealed class Message : Component
{
    /// <summary>
    /// Updates for which each of the two sprites stays.
    /// </summary>
    private const int FlickFrames = 8;

    /// <summary>On the edge of the bar, clear of the amounts on the felt's lowest row.</summary>
    private const float RailY = -256;

    /// <summary>From <see cref="Prompt.WaitNextGame"/> on.</summary>
    private static readonly string[] RailWords =
    [
        "等待下一局",
        "即將開始新局",
        "等待開骰",
        "大豹子通殺",
        "小豹子通殺",
        "下注確認",
    ];

    /// <summary>
    /// Indexed by Prompt: the two calls to bet, then the ribbons in the order of RailWords.
    /// </summary>
    private Node[] prompts = [];
    private Sprite m_sprDetermine = null!;
    private Node points = null!;
    private AbstractSpriteNumber m_sprResultPoint1_1 = null!;
    private AbstractSpriteNumber m_sprResultPoint2_1 = null!;
    private AbstractSpriteNumber m_sprResultPoint2_2 = null!;
    private Sprite m_sprResultSum = null!;
    private Node m_sprResultLeopard = null!;
    private int m_nTime;

    /// <summary>
    /// The numbers matter: the first two replace each other, and the rest must keep the order of
    /// RailWords.
    /// </summary>
    public enum Prompt
    {
        PleaseBet,
        LastSeconds,
        WaitNextGame,
        WaitNewGame,
        WaitResult,
        TakeAllBig,
        TakeAllSmall,
        Confirmed,
    }

    /// <summary>
    /// Read from the nodes when enumerated, so a stored sequence reports the state of that later
    /// moment.
    /// </summary>
    public IEnumerable<Prompt> Shown => Enum.GetValues<Prompt>().Where(prompt => prompts[(int)prompt].Active);

    /// <param name="x">Of the calls to bet and the result, with y. The other prompts lie on the edge of the bar.</param>
    public static Message Create(Node parent, float x, float y) =>
        parent.AddNode("Message").Add<Message>(message => message.Build(x, y));

    /// <summary>Only the two calls to bet replace each other; whatever else is shown stays.</summary>
    public void show(Prompt prompt)
    {
        // With the values 0 and 1, one minus the prompt is the other call.
        if (prompt <= Prompt.LastSeconds)
            prompts[1 - (int)prompt].Active = false;
        prompts[(int)prompt].Active = true;
    }

    public void showResult(Throw dice)
    {
        // A triple gets its own caption and a prompt, and no digits for the sum.
        if (dice.IsTriple)
        {
            m_sprResultLeopard.Active = true;
            show(dice.IsBig ? Prompt.TakeAllBig : Prompt.TakeAllSmall);
            return;
        }
        (points.Active, m_sprResultSum.SpriteName) = (true, dice.IsBig ? "Msg_big" : "Msg_small");
        // A sum of 9 splits into 0 and 9 and shows the single middle digit; 14 splits into 1 and 4
        // and shows the pair at the sides.
        var (tens, units) = Math.DivRem(dice.Sum, 10);
        ShowDigit(m_sprResultPoint1_1, units, tens == 0);
        ShowDigit(m_sprResultPoint2_1, tens, tens > 0);
        ShowDigit(m_sprResultPoint2_2, units, tens > 0);
    }

    public void hideAll()
    {
        foreach (var node in (Node[])[.. prompts, points, m_sprResultLeopard])
            node.Active = false;
    }

    protected override void OnUpdate()
    {
        // The count returns to zero while the prompt is hidden, so each showing starts with the
        // same sprite.
        m_nTime = m_sprDetermine.Node.Active ? m_nTime + 1 : 0;
        // Counts 0 to 7 give the first sprite, 8 to 15 the second, and so on.
        m_sprDetermine.SpriteName = m_nTime / FlickFrames % 2 == 0 ? "w2" : "w5";
    }

    private static void ShowDigit(AbstractSpriteNumber digit, int value, bool isShown)
    {
        digit.SetNumber(value);
        digit.Node.Active = isShown;
    }

    private void Build(float x, float y)
    {
        var pleaseBet = Node.AddSprite("w1", x - 40, y, 190, 46, Scene.Art).Node;
        m_sprDetermine = Node.AddSprite("w2", x - 40, y, 190, 46, Scene.Art);
        prompts = [pleaseBet, m_sprDetermine.Node, .. RailWords.Select(AddRailPrompt)];

        // This node must exist before the digits, because AddDigit hangs them on it.
        points = AddCaption(x, y);
        (m_sprResultPoint1_1, m_sprResultPoint2_1, m_sprResultPoint2_2) = (AddDigit(-70), AddDigit(-90), AddDigit(-52));
        points.AddSprite("Msg_point", 6, 0, 60, 55, Scene.Art);
        m_sprResultSum = points.AddSprite("Msg_big", 80, 0, 74, 68, atlas: Scene.Art);
        // Lies in the same place as the caption with the points, since a result shows just one of
        // them.
        m_sprResultLeopard = AddCaption(x, y);
        Scene.AddWord(m_sprResultLeopard, "豹子", 0, 0, 62);
        foreach (var side in (int[])[-1, 1])
            m_sprResultLeopard.AddSprite("leopard_gold", side * 90, 2, 64, 64, Scene.Art).Flip =
                side < 0 ? Flip.Horizontal : Flip.None;
        // Comes last, because it touches every prompt and both captions.
        hideAll();

        AbstractSpriteNumber AddDigit(float x) => points.AddNumber("0", x, 0, 62, Align.Center, Scene.Art);
    }

    private Node AddRailPrompt(string words)
    {
        var ribbon = Node.AddSprite("ribbon", 0, RailY, 340, 48, Scene.Art).Node;
        Scene.AddWord(ribbon, words, 0, 0, 36);
        return ribbon.SpringingUp();
    }

    private Node AddCaption(float x, float y)
    {
        // Hiding the caption hides its frame, glints and later children together.
        var caption = Node.AddNode("Caption", x, y - 4);
        caption.AddSprite("field", 0, 0, 256, 72, Scene.Art);
        caption.AddGlintsRound(250, 70);
        return caption.SpringingUp();
    }
}
