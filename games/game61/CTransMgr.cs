/*
 * Builds two cloud curtains once and reuses them: one for the steps that lead into a game, one for
 * the end. Play sets titles, sum, sounds and curtain as soon as it is called, then returns the
 * routine of Worlds.GoTo, which the caller has to run for the clouds to move. PlayNext only shows
 * the banner and touches neither curtain.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game61;

/// <summary>Every change of game: two banks of clouds close, the next game's name appears, and they part on its world.</summary>
public sealed class CTransMgr
{
    private const int BannerFrames = 50;

    /// <summary>For which the clouds stay closed longer at the end, so that its sum can be read.</summary>
    private const float ReadSeconds = 1;

    /// <summary>By step.</summary>
    private static readonly (string Title, string World, string Music)[] Steps =
    [
        ("三仙擲骰", "dice", "dice"),
        ("尋寶之旅", "bonus", "bonus"),
        ("免費遊戲", "free", "free"),
        ("超級百搭", "super_wild", "super_wild"),
        ("遊戲結束", "", "music"),
    ];

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Node[] m_aryTrans = new Node[Steps.Length];
    private readonly Curtain between;
    private readonly Curtain last;
    private readonly AbstractSpriteNumber total;
    private readonly Banner next;

    public CTransMgr(SlotScene kit, SoundHolder sounds)
    {
        (this.kit, this.sounds) = (kit, sounds);
        // The end of the range is left out: steps 0 to 3 share this curtain, and step 4 alone gets
        // the next. Both calls fill m_aryTrans, so they come before it is read below.
        between = AddClouds(0, (int)enuAniStep.BG_GameOver, closedLonger: 0);
        last = AddClouds((int)enuAniStep.BG_GameOver, Steps.Length, ReadSeconds);
        var end = m_aryTrans[(int)enuAniStep.BG_GameOver];
        end.LocalPosition = new(0, 66, 0);
        end.AddLabel(Notice.WholeRound, 0, -82, 28, TextStyle.Outlined);
        total = kit.AddNumber(end.AddNode("Total", 0, -136).Add<NumberFit>(fit => fit.Width = 440).Node, 0, 0, 84);
        next = new(kit, kit.Notices, 20, "好運連連");
    }

    /// <summary>
    /// The values index Steps and m_aryTrans, so their order must match that of Steps, with
    /// BG_GameOver last.
    /// </summary>
    public enum enuAniStep
    {
        DiceGame,
        BonusGame,
        FreeGame,
        SuperWild,
        BG_GameOver,
    }

    /// <param name="win">Of the whole round: the end tells it.</param>
    /// <param name="onMiddle">Called while nothing behind the clouds can be seen.</param>
    public IEnumerator Play(enuAniStep step, long win, Action onMiddle)
    {
        // Set at every step, but the number hangs under the end's title and shows only with it.
        total.SetNumber(win);
        foreach (var (index, title) in m_aryTrans.Index())
            title.Active = index == (int)step;
        sounds.StartMusic(Steps[(int)step].Music, fade: true);
        sounds.PlaySound(step == enuAniStep.BG_GameOver ? "clouds" : "bonus_intro");
        kit.Worlds.Curtain = step == enuAniStep.BG_GameOver ? last : between;
        return kit.Worlds.GoTo(Steps[(int)step].World, onMiddle);
    }

    /// <summary>Between two features, before the clouds of the second.</summary>
    public IEnumerator PlayNext()
    {
        next.Open();
        yield return Wait.Frames(BannerFrames);
        // The routine ends while the ribbon still shrinks.
        next.Close();
    }

    /// <summary>The clouds that announce these steps.</summary>
    private Curtain AddClouds(int from, int to, float closedLonger)
    {
        var node = Curtain.AddNode(kit);
        node.AddCover("Veil", "#ffd8d0");
        // When the clouds begin to part: 1.9 seconds, or 2.9 at the end. Later keys count from it,
        // so a longer stay shifts the whole opening.
        var open = 1.9f + closedLonger;
        var clip = new Clip().On("Veil").Alpha((0.3f, 0), (0.7f, 1), (open, 1), (open + 0.3f, 0));
        foreach (var (name, side) in ((string, int)[])[("Left", -1), ("Right", 1)])
        {
            AddBank(node.AddNode(name), side);
            clip.On(name)
                .X(
                    (0, side * 1200),
                    (0.7f, 0, Ease.OutCubic),
                    (open, side * 30),
                    (open + 0.7f, side * 1200, Ease.InCubic)
                );
        }
        var title = node.AddNode("Title");
        title.AddSprite("plaque", 0, 0, 760, 400, kit.Bundle);
        for (var step = from; step < to; step++)
            m_aryTrans[step] = kit.AddWord(title, Steps[step].Title, 0, 0, 150, 560);
        clip.On("Title").Scale((0.4f, 0), (0.8f, 1, Ease.OutBack), (open - 0.1f, 1.04f), (open + 0.2f, 0, Ease.InBack));
        // Veil and banks are closed from 0.7 and the title is full at 0.8, while nothing parts
        // before 1.9, so 1.2 lies well inside the covered time.
        return Curtain.Create(node, clip, coveredAt: 1.2f);
    }

    private void AddBank(Node bank, int side)
    {
        for (var row = 0; row < 5; row++)
        for (var column = 0; column < 2; column++)
        {
            // Odd rows shift outward by 130, so centres lie at 150 and 590, or 280 and 720.
            var x = side * (150 + 440 * column + row % 2 * 130);
            bank.AddSprite((row + column) % 3 == 0 ? "cloud_rose" : "cloud", x, 360 - 180 * row, 620, 290, kit.Bundle);
        }
    }
}
