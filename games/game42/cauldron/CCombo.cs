/*
 * Shows a sign with the number of bursts and a word of praise. WinShow calls Play when the first
 * sweet of a burst pops and closeThisAni once the win has been counted. Both work on one sprite,
 * whose node is the whole sign.
 */
using Engine;
using Games.Kit;

namespace Game42;

/// <summary>Counts the bursts of a round beside the board, from the second one on, and says how they taste.</summary>
public sealed class CCombo
{
    private const string Nice = "好吃！";
    private const string Good = "超好吃！";

    private readonly Sprite m_ComboSprite;
    private readonly AbstractSpriteNumber Combo;
    private readonly Dictionary<string, Node> tastes;

    public CCombo(SlotScene kit)
    {
        var place = SlotScene.AddLayer(kit.Root, "Combo", 5).AddNode("Sign", 505, 128);
        m_ComboSprite = place.Add<Sprite>();
        place.AddLight("rays", 0, 40, 380, "#ffe08070").Node.Turning(20);
        tastes = new[] { Nice, Good }.ToDictionary(text => text, text => kit.AddWord(place, text, 0, 92, 100, 240));
        Combo = kit.AddNumber(place, -64, -4, 92, figures: "great");
        kit.AddWord(place, "連爆", 44, -6, 80, 150);
        place.AddGlints(0, 40, 240, 160, rate: 8);
        place.Active = false;
    }

    /// <param name="bursts">So many so far.</param>
    public void Play(int bursts)
    {
        // A first burst is no combo and leaves the sign as it is.
        if (bursts < 2)
            return;
        Combo.SetNumber(bursts);
        // Just one word is seen at a time: the first for 2 or 3 bursts, the second from 4 on.
        foreach (var (text, word) in tastes)
            word.Active = text == (bursts < 4 ? Nice : Good);
        (m_ComboSprite.Node.Active, m_ComboSprite.Alpha) = (true, 1);
        Tween
            .Value(0.4f, 1, 0.35f, size => m_ComboSprite.Node.LocalScale = new(size, size, 1))
            .Ease(Ease.OutBack)
            .Bind(m_ComboSprite);
    }

    public void closeThisAni()
    {
        // After a first burst the sign may never have been shown, and then there is nothing to
        // fade. Play sets the alpha back to 1 for the next time.
        if (m_ComboSprite.Node.Active)
            Tween
                .Value(1, 0, 1f / 6, alpha => m_ComboSprite.Alpha = alpha)
                .OnDone(() => m_ComboSprite.Node.Active = false)
                .Bind(m_ComboSprite);
    }
}
