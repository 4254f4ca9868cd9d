/*
 * Keeps the count of pumpkins collected in the free games and shows it as lit lamps beside the
 * board. The view asks PlaceOfNext where to send the flying pumpkins, lights the lamps with
 * ShowRightToken, and compares Reached before and after to learn how many monsters have turned;
 * PlayChangeIconAni then changes their pictures one at a time. CloseRightSpin removes the labels
 * of the added games, and ResetRightToken brings back the state at the start.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game231;

/// <summary>
/// The thirteen lamps of the free games, in a row for each monster. Over them waits the monster that turned angry last.
/// </summary>
public sealed class TokenPanel
{
    private const float RowHeight = 114;
    private const float LampStep = 37;

    private static readonly Color Unlit = Color.FromHex("#687068");

    private static readonly Clip Pop = new Clip().Scale((0, 2), (0.45f, 1, Ease.OutBounce));

    /// <summary>
    /// Leaves the label at 2.2 times its size with alpha 0. ResetRightToken has to undo both.
    /// </summary>
    private static readonly Clip Granted = new Clip().Scale((0, 1), (0.5f, 2.2f)).Alpha((0.2f, 1), (0.5f, 0));

    private readonly List<Sprite> m_aniRightToken = [];
    private readonly List<Sprite> monsters = [];
    private readonly List<Sprite> m_twaFreeSpinLabel = [];
    private readonly Sprite m_aniRightIcon;

    /// <summary>The lamps that are lit.</summary>
    private int m_iLogOpenIndex;

    public TokenPanel(SlotScene kit, Node parent)
    {
        var panel = parent.AddSprite("token_panel", 524, -8, atlas: kit.Bundle).Node;
        foreach (var (monster, threshold) in GameData.Thresholds.Index())
        {
            // Monster 0 lies at 114, monster 1 at 0 and monster 2 at -114.
            var row = panel.AddNode($"Monster{monster}", 0, (1 - monster) * RowHeight);
            monsters.Add(Animated(row.AddSprite("", -56, 20, 62, 62, kit.Bundle)));
            row.AddLabel("百搭", monster > 0 ? 0 : 24, 20, 22, TextStyle.Gold);
            if (monster > 0)
                m_twaFreeSpinLabel.Add(Animated(row.AddSprite("two_more", 60, 20, 64, 40, kit.Bundle)));
            // Thresholds are running totals, so a row gets only what the rows before it lack: 3,
            // then 8 - 3 = 5, then 13 - 8 = 5.
            var lamps = threshold - m_aniRightToken.Count;
            for (var lamp = 0; lamp < lamps; lamp++)
                m_aniRightToken.Add(
                    Animated(row.AddSprite("pumpkin", (lamp - (lamps - 1) / 2f) * LampStep, -30, 40, 40, kit.Bundle))
                );
        }
        m_aniRightIcon = Animated(
            panel.AddNode("Icon", 0, 236).Bobbing(4, 2).AddSprite("", 0, 0, 116, 116, kit.Bundle)
        );
        // Gives the monsters and the big icon their pictures and dims the lamps, which the lines
        // above leave undone.
        ResetRightToken();
    }

    public bool g_bIsMax => m_iLogOpenIndex == m_aniRightToken.Count;

    /// <summary>The monsters whose lamps are all lit.</summary>
    public int Reached => GameData.AngryMonsters(m_iLogOpenIndex);

    /// <summary>Where the lamp lies that is so many after the next one.</summary>
    public Vector3 PlaceOfNext(int after) =>
        m_aniRightToken[Math.Min(m_iLogOpenIndex + after, m_aniRightToken.Count - 1)].Node.Position;

    public void ResetRightToken()
    {
        (m_iLogOpenIndex, m_aniRightIcon.SpriteName) = (0, SymbolNames.Of(Icon.COLLECTABLE_INDEX));
        m_aniRightToken.ForEach(lamp => lamp.Color = Unlit);
        m_twaFreeSpinLabel.ForEach(label => (label.Alpha, label.Node.LocalScale) = (1, Vector3.One));
        foreach (var (monster, picture) in monsters.Index())
            picture.SpriteName = SymbolNames.Of(monster);
    }

    public void ShowRightToken(int add)
    {
        // Skip takes the count as it is before the loop, so raising it inside does not shift the
        // lamps. The row's end limits it: with 12 lit and 3 to add, one lamp lights and the count
        // stops at 13.
        foreach (var lamp in m_aniRightToken.Skip(m_iLogOpenIndex).Take(add))
        {
            lamp.Color = Color.White;
            lamp.Node.Need<ClipPlayer>().Play(Pop);
            m_iLogOpenIndex++;
        }
    }

    /// <summary>The labels of the free games that the lamps have earned fly off.</summary>
    public void CloseRightSpin()
    {
        // The first monster adds no games, hence the minus one: two monsters reached release one
        // label, and none reached gives -1, which takes nothing. A label that has already faded is
        // passed over by its alpha.
        foreach (var label in m_twaFreeSpinLabel.Take(Reached - 1).Where(label => label.Alpha == 1))
            label.Node.Need<ClipPlayer>().Play(Granted);
    }

    public void PlayChangeIconAni(int monster)
    {
        // The number is counted from 0 and is also the icon of the calm monster. If one board
        // lifts Reached from 0 to 2, the view calls this with 0 and then 1, and the big icon keeps
        // the second.
        foreach (var picture in (Sprite[])[m_aniRightIcon, monsters[monster]])
        {
            picture.SpriteName = SymbolNames.Of(Icon.AngryOf(monster));
            picture.Node.Need<ClipPlayer>().Play(Pop);
        }
    }

    /// <summary>
    /// Pop and Granted are played through a ClipPlayer on the sprite's own node, so a sprite that
    /// is to move must pass through here.
    /// </summary>
    private static Sprite Animated(Sprite sprite)
    {
        sprite.Node.Add<ClipPlayer>();
        return sprite;
    }
}
