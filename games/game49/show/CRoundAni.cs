/*
 * Pops a word, with or without a number beside it, over the board in the title's place and takes
 * it away again. Both ways of showing go through Show, which replaces the running tween; that
 * tween drives Pose to grow, hold and shrink the widget, then ends in Reset, which gives the place
 * back to the title.
 */
using Engine;
using Games.Kit;

namespace Game49;

/// <summary>The number of a free game, or what its wilds have reached, in great letters over the board for a moment.</summary>
public sealed class CRoundAni
{
    private const float InSeconds = 0.25f;
    private const float OutSeconds = 0.25f;

    /// <summary>In the place of the logo, where it hides neither a cell nor the head of the phoenix.</summary>
    private const float Y = 152;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly int m_iWaitDisenable;
    private readonly Sprite m_Widget;
    private readonly AbstractSpriteNumber m_RoundNum;
    /// <summary>
    /// Built on first use and kept by text. The x of the first call sticks: a word first shown at
    /// -60 stays there.
    /// </summary>
    private readonly Dictionary<string, Node> words = [];
    private Tween? show;

    /// <param name="waitFrames">For which it stays.</param>
    public CRoundAni(SlotScene kit, SoundHolder sounds, int waitFrames)
    {
        (this.kit, this.sounds, m_iWaitDisenable) = (kit, sounds, waitFrames);
        var node = kit.Notices.AddNode("Round", 0, Y);
        m_Widget = node.Add<Sprite>();
        var shade = node.AddSprite("glow", 0, 0, 800, 130);
        shade.Color = Color.FromHex("#14020ad0");
        node.AddRays(0, 0, 420, "#ffb04080");
        m_RoundNum = kit.AddNumber(node, 160, 0, 92);
        node.Active = false;
    }

    public void PlayNumAni(string word, int number)
    {
        sounds.PlaySound("banner");
        // PlayWord hides the number, so it has to be switched on again here.
        m_RoundNum.Node.Active = true;
        m_RoundNum.SetNumber(number);
        // Frames become seconds at 60 to the second: 90 frames hold the word for 1.5 s.
        Show(word, -60, m_iWaitDisenable / 60f);
    }

    public void PlayWord(string word)
    {
        m_RoundNum.Node.Active = false;
        Show(word, 0, 1);
    }

    public void Reset()
    {
        show?.Kill();
        (m_Widget.Node.Active, kit.Title.Node.Active) = (false, true);
    }

    private void Show(string word, float x, float seconds)
    {
        // Without this the older tween would go on posing the widget, and its closing Reset would
        // hide the new word early.
        show?.Kill();
        if (!words.ContainsKey(word))
            words[word] = kit.AddWord(m_Widget.Node, word, x, 0, 88, 380);
        foreach (var (text, node) in words)
            node.Active = text == word;
        (m_Widget.Node.Active, kit.Title.Node.Active) = (true, false);
        show = Tween
            .Value(0, 1, InSeconds, Pose)
            .Ease(Ease.OutBack)
            .Wait(seconds)
            .Then(1, 0, OutSeconds, Pose)
            .Call(Reset)
            .Bind(m_Widget);
    }

    /// <summary>
    /// OutBack shoots past 1 before it settles, so the scale may reach, say, 1.1 while the alpha is
    /// held at 1.
    /// </summary>
    private void Pose(float share) =>
        (m_Widget.Alpha, m_Widget.Node.LocalScale) = (Math.Min(1, share), new(share, share, 1));
}
