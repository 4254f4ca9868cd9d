/*
 * Announces a won bounty over the board. The constructor builds the whole sign once, with a word
 * for each bounty, and leaves it hidden. Show picks the picture and word by the bounty's number,
 * lets the sign drop and then grows the amount; Hide fades it out again. Both are coroutines, so
 * they take effect only while they are run, and Hide belongs after Show.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game03;

/// <summary>The sign that comes down over the board when a bounty is won: what it is for, and its amount.</summary>
public sealed class BonusPanel
{
    /// <summary>
    /// Indexed by the number of the Bounty, so the order has to stay Logo, Bell, Cherry.
    /// </summary>
    private static readonly (string Word, int Icon)[] Styles =
    [
        ("冰旗彩金", Icon.Flag),
        ("鈴鐺彩金", Icon.Bell),
        ("櫻桃彩金", Icon.Cherry),
    ];

    private readonly Node panel;
    private readonly Widget whole;
    private readonly Sprite picture;
    private readonly Node[] words;
    private readonly Node amount;
    private readonly AbstractSpriteNumber m_imgNumber;

    public BonusPanel(SlotScene kit)
    {
        panel = kit.Notices.AddNode("Bounty", 0, 16);
        whole = panel.Add<Sprite>();
        panel.AddSprite("glow", 0, 0, 1500, 900).Color = Color.FromHex("#04303ad0");
        panel.AddRays(0, 40, 980, "#ffe89080");
        panel.AddSprite("plaque", 0, 0, atlas: kit.Bundle);
        picture = panel.AddSprite("", 0, 128, 210, 210, kit.Bundle);
        picture.Node.Swaying(7, 1.6f);
        words = [.. Styles.Select(style => kit.AddWord(panel, style.Word, 0, -8, 84, 420))];
        amount = panel.AddNode("Amount", 0, -96).Add<NumberFit>(fit => fit.Width = 480).Node;
        m_imgNumber = kit.AddNumber(amount, 0, 0, 96);
        panel.AddGlints(0, -96, 520, 120, rate: 18);
        panel.Active = false;
    }

    /// <summary>Ends when the number stands there; the panel stays until it is hidden.</summary>
    public IEnumerator Show(Bounty bounty, long value)
    {
        picture.SpriteName = SymbolNames.Of(Styles[(int)bounty].Icon);
        foreach (var (number, word) in words.Index())
            word.Active = number == (int)bounty;
        m_imgNumber.SetNumber($"{value:N0}");
        (panel.Active, amount.Active, whole.Alpha) = (true, false, 1);
        // The amount stays hidden during the fall and grows from nothing once the sign has landed.
        yield return Motions.Over(0.5f, Drop, Ease.OutBounce);
        amount.Active = true;
        yield return Motions.OverFrames(10, share => amount.LocalScale = new(share, share, 1));
    }

    /// <summary>
    /// Leaves the alpha at 0, which is why Show sets it back to 1.
    /// </summary>
    public IEnumerator Hide()
    {
        yield return Motions.OverFrames(10, share => whole.Alpha = 1 - share);
        panel.Active = false;
    }

    /// <summary>
    /// Share 0 puts the sign at 636, 620 above its place; share 1 puts it at 16, the height given
    /// in the constructor.
    /// </summary>
    private void Drop(float share) => panel.LocalPosition = new(0, 16 + 620 * (1 - share), 0);
}
