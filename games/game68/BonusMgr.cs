/*
 * Runs the wheel bonus as one coroutine that the game view awaits. Create builds the hidden panel
 * once, and Play then takes a round through its stages in a fixed order: the notice, the slide in
 * of the wheel, a spin for each entry of Turns, the score board and the way back to the reels.
 * Both kinds of bonus share the same wheel, sign and board, so they are dressed anew for each
 * round before they are seen. What Announce and Enter hide or change, Leave has to put back.
 */
using System.Collections;
using Engine;
using Games.Kit;
using static Game68.Sounds;

namespace Game68;

/// <summary>The bonus game from its notice to its sum: the wheel rises over the hills in place of the machine, and turns.</summary>
public sealed class BonusMgr : Component
{
    private const int NoticeDelayTick = 15;
    private const int NoticeFallTick = 27;
    private const int NoticeStayTick = 70;
    private const int BonusInTick = 31;
    /// <summary>
    /// Falls within WaitTick: TurnWheel waits these 10 frames, then 63 - 10 = 53 more, so it must
    /// not exceed WaitTick.
    /// </summary>
    private const int RespinSoundTick = 10;
    private const int WaitTick = 63;
    private const int GameOverTick = 31;
    private const int EndTick = 10;
    private const float SlideSeconds = 0.5f;
    private const float WheelY = -24;

    /// <summary>
    /// Three flashes, at 0, 0.4 and 0.8 seconds. The last key is dark, so the light goes out
    /// without a call to stop it.
    /// </summary>
    private static readonly Clip Hit = new Clip().Alpha(
        (0, 1),
        (0.2f, 0.4f),
        (0.4f, 1),
        (0.6f, 0.4f),
        (0.8f, 1),
        (1, 0)
    );

    private SlotScene kit = null!;
    private SoundHolder sounds = null!;
    /// <summary>
    /// Play picks by position: 0 is the normal wheel and 1 the super one, so the order in Build
    /// matters.
    /// </summary>
    private Variant[] variants = [];
    private Sprite m_BGAlpha = null!;
    private Sprite m_BonusPanel = null!;
    private Sprite m_spriteTitleWord = null!;
    private RespinSign m_Respin = null!;
    private ClipPlayer hit = null!;
    private Particles confetti = null!;
    private Roulette m_Roulette = null!;
    private ScoreBoard m_ScoreBG = null!;

    public static BonusMgr Create(SlotScene kit, SoundHolder sounds)
    {
        var layer = SlotScene.AddLayer(kit.Root, "Bonus", 4);
        return layer.Add<BonusMgr>(bonus => bonus.Build(kit, sounds, layer));
    }

    public IEnumerator Play(GameData spin)
    {
        var variant = variants[spin.IsSuperBonus ? 1 : 0];
        yield return Announce(variant);
        yield return Enter(variant, spin.IsSuperBonus);
        // Each entry is the index of the sail to stop on. The turns run strictly one after
        // another, as each starts from the angle where the last one left the wheel.
        for (var turn = 0; turn < spin.Turns.Length; turn++)
            yield return TurnWheel(spin, turn);
        sounds.PlaySound(Index_ScoreBGM);
        yield return SlideScoreBoard(0, 1);
        confetti.Emit(120);
        yield return m_ScoreBG.Show(spin.TotalBet, spin.BonusMultiple);
        yield return Wait.Frames(GameOverTick);
        m_Respin.Hide();
        yield return Wait.Frames(EndTick);
        sounds.StopSound(Index_ScoreBeat);
        yield return SlideScoreBoard(1, 0);
        yield return Leave();
    }

    private IEnumerator Announce(Variant variant)
    {
        SoundHolder.StopMusic();
        sounds.StartMusic(variant.Music);
        sounds.PlaySound(variant.WordSound);
        TweenAlpha.Begin(m_BGAlpha.Node, SlideSeconds, 0.55f);
        yield return Wait.Frames(NoticeDelayTick);
        variant.Notice.Open();
        yield return Wait.Frames(NoticeFallTick);
        kit.Worlds.Show(variant.World);
        yield return Wait.Frames(NoticeStayTick);
        variant.Notice.Close();
        // The machine goes only now, behind the notice that is still closing, and stays hidden
        // until Leave shows it again.
        kit.ShowBoard(false);
        yield return variant.Notice.UntilGone();
    }

    private IEnumerator Enter(Variant variant, bool isSuper)
    {
        // All of this is set before the slide starts, so that the panel never comes into view with
        // the last round's sprites or title.
        m_ScoreBG.Init(isSuper);
        m_Roulette.ChangeSprite(isSuper, hasRespin: true);
        m_Roulette.SetRouletteRandomRotate();
        m_Roulette.Lamps.State = Led.Spin_Before;
        (m_spriteTitleWord.SpriteName, m_BonusPanel.Node.Active) = ("word_" + variant.Title, true);
        sounds.PlaySound(Index_Wheel);
        TweenAlpha.Begin(m_BGAlpha.Node, SlideSeconds, 0.8f);
        // Not awaited: Slide has already started its tween when it returns, and the frames counted
        // below cover the movement.
        SlidePanel(0, 1);
        yield return Wait.Frames(BonusInTick);
    }

    private IEnumerator TurnWheel(GameData spin, int turn)
    {
        if (turn > 0)
            m_Respin.StepAside();
        m_Roulette.ChangeSprite(spin.IsSuperBonus, hasRespin: turn == 0);
        m_Roulette.Lamps.State = Led.Spin_Now;
        yield return m_Roulette.Play(spin.Turns[turn]);
        // Only sail 0 of the first turn brings another turn. On a later turn the same index is a
        // plain award, which is why ChangeSprite above gets the same turn == 0 test.
        var isRespin = turn == 0 && spin.Turns[turn] == 0;
        if (isRespin)
            m_Respin.Show();
        // The sign gets all awards up to and including this turn. After the first of two turns
        // that is one number, after the second both.
        m_Respin.Tell([.. spin.Turns[..(turn + 1)].Select(award => GameData.AwardOf(award, spin.IsSuperBonus))]);
        m_Roulette.Lamps.State = isRespin ? Led.BonusForecast : Led.SuperBig_Win;
        hit.Play(Hit);
        sounds.PlaySound(isRespin ? Index_BGwheered : Index_BGwheelend);
        yield return Wait.Frames(RespinSoundTick);
        if (isRespin)
            sounds.PlaySound(Index_Respin);
        yield return Wait.Frames(WaitTick - RespinSoundTick);
    }

    private IEnumerator Leave()
    {
        TweenAlpha.Begin(m_BGAlpha.Node, SlideSeconds, 0);
        kit.Worlds.Show("");
        // Awaited here, unlike in Enter, because switching the panel off earlier would cut the
        // slide short.
        yield return SlidePanel(1, 0);
        m_BonusPanel.Node.Active = false;
        kit.ShowBoard(true);
        sounds.StartMusic(Index_NGBgm, fade: true);
    }

    /// <summary>
    /// At share 0 the panel lies at y = -24 - 560 = -584, and at share 1 it rests at -24.
    /// </summary>
    private IEnumerator SlidePanel(float from, float to) =>
        Slide(m_BonusPanel, from, to, share => new(0, WheelY - 560 * (1 - share), 0));

    private IEnumerator SlideScoreBoard(float from, float to) =>
        Slide(m_ScoreBG.Board, from, to, share => new(450 + 400 * (1 - share), 70, 0));

    /// <param name="placeAt">Where it is when this share of it has come in.</param>
    private IEnumerator Slide(Sprite part, float from, float to, Func<float, System.Numerics.Vector3> placeAt)
    {
        // A plain method and not an iterator, so the tween starts at the call even if the caller
        // drops the result. One share drives both opacity and place; a rising share slows down as
        // it arrives, a falling one speeds up as it leaves.
        var slide = Tween
            .Value(from, to, SlideSeconds, share => (part.Alpha, part.Node.LocalPosition) = (share, placeAt(share)))
            .Ease(to > from ? Ease.OutCubic : Ease.InCubic)
            .Bind(this);
        return Wait.While(() => !slide.Done);
    }

    private void Build(SlotScene scene, SoundHolder player, Node layer)
    {
        (kit, sounds) = (scene, player);
        // Comes before the title word below, which takes its first text from variants[0]. The kit
        // and sounds fields are needed earlier still, by the variants, the wheel and the board.
        variants =
        [
            new(kit, "幸運風車", "bonus", Index_BGBgm, Index_BGWord, enuIconKind.Bonus, "#ff8a30"),
            new(kit, "超級風車", "super", Index_SBGBgm, Index_SBGWord, enuIconKind.SuperBonus, "#c060ff"),
        ];
        m_BGAlpha = layer.AddSprite("glow", 0, 0, 1500, 1300);
        m_BGAlpha.Color = Color.Clear;
        m_BonusPanel = layer.AddNode("Panel").Add<Sprite>(panel => panel.Alpha = 0);
        var panel = m_BonusPanel.Node;
        panel.Active = false;
        panel.Add<Lobby.TakenCorner>();
        panel.AddRays(0, 0, 1100);
        panel.AddSprite("stick", 0, -400, 40, 400, kit.Bundle);
        m_Roulette = new(kit, panel, sounds);
        hit = panel.AddLight("glow", 0, 180, 280, "#fff0c000").Node.Add<ClipPlayer>();
        m_spriteTitleWord = kit.AddWord(panel, variants[0].Title, -450, 220, 110, 340).Beating(1.06f).Need<Sprite>();
        m_Respin = new(kit, panel);
        m_ScoreBG = new(kit, panel, sounds);
        // The panel becomes active before the score is due, so the board must be invisible by
        // itself until SlideScoreBoard brings it in.
        m_ScoreBG.Board.Alpha = 0;
        confetti = panel.AddConfetti();
        confetti.Stop();
    }

    /// <summary>What differs between the normal wheel and the super one.</summary>
    private sealed class Variant(
        SlotScene kit,
        string title,
        string world,
        string music,
        string wordSound,
        enuIconKind third,
        string light
    )
    {
        public string Title { get; } = title;

        public string World => world;

        public string Music => music;

        public string WordSound => wordSound;

        /// <summary>
        /// Built once with the variant and reopened for each bonus. Whether the award in the text
        /// is the super one follows from the third symbol, so that argument decides both picture
        /// and number.
        /// </summary>
        public TimedNotice Notice { get; } =
            new(
                kit,
                new(title)
                {
                    Text = $"最高 {GameData.AwardOf(4, third == enuIconKind.SuperBonus)} 倍，轉到紅色再乘一次",
                    Symbols = [(int)enuIconKind.Bonus, (int)enuIconKind.Bonus, (int)third],
                    Light = light,
                }
            );
    }
}
