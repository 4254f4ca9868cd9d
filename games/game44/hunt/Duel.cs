/*
 * Stages the fight that ends a hunt, and shows a win or a loss that the prize has already decided.
 * Play brings in the boss and the hunters, drops talismans on the kings' cells, and replaces those
 * kings with copies of its own that can be shaken, pulled and torn. Then Win or Lose plays to its
 * end. The talismans and the board belong to the hunt and are only used here. A lost duel leaves
 * the veil and the laughing boss in sight, so the owner must call Hide afterwards.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using Public;

namespace Game44;

/// <summary>
/// The duel with the demon king under a red moon. Talismans fall on every king on the board: they hold, and the kings are
/// drawn together and sealed; or they tear.
/// </summary>
public sealed class Duel
{
    private const int ShakeFrames = 45;
    private const int PullFrames = 50;
    private const int SlideFrames = 60;

    /// <summary>Where the hunters fight, beside the jars, and how large they are there.</summary>
    private const float Stand = 592;
    private const float StandScale = 0.62f;

    /// <summary>She stands on a plinth, above the spin button.</summary>
    private const float Plinth = 68;

    private readonly SlotScene kit;
    private readonly Node layer;
    private readonly CBonusLine talismans;
    private readonly HuntBoard board;
    private readonly SoundHolder sounds;
    private readonly Sprite veil;
    private readonly Character m_widgetBoss;
    private readonly Character m_tmMan;
    private readonly Character m_tmWoman;
    private readonly Sprite m_spriteWord_VS;
    private readonly Sign m_spriteUWin;
    private readonly Particles sparks;

    public Duel(SlotScene kit, Node layer, CBonusLine talismans, HuntBoard board, SoundHolder sounds)
    {
        (this.kit, this.layer, this.talismans, this.board, this.sounds) = (kit, layer, talismans, board, sounds);
        var (battle, dawn) = (kit.AddWorld("battle"), kit.AddWorld("dawn"));
        battle.AddMotes("#ff7030", rise: 60);
        // Both worlds get the same plinth, as the swordswoman stays on her place when a win turns
        // battle into dawn.
        foreach (var world in (World[])[battle, dawn])
            world.Stand("plinth", Stand, (int)Plinth + 16, sway: 0);
        dawn.AddRays("#fff0b0", 0, 60, 900);
        veil = layer.AddCover("Veil", "#120004");
        var ground = layer.AddEdge("Ground", bottom: SlotPanelScene.Height);
        m_widgetBoss = Character.Create(ground, kit.Bundle, "boss", 400, 0, 60);
        m_widgetBoss.Add(Acts.Fall("fall", 1.1f), Acts.Rock("laugh", 1));
        (m_tmMan, m_tmWoman) = (
            Character.Create(ground, kit.Bundle, "exorcist", 310),
            Character.Create(ground, kit.Bundle, "swordswoman", 310)
        );
        // The side mirrors the moves. For the man on the left, at -1, a strike reaches 56 to the
        // right, towards the kings, and being hurt throws him 56 to the left; for the woman it is
        // the other way round.
        foreach (var (hunter, side) in new[] { (m_tmMan, -1), (m_tmWoman, 1) })
            hunter.Add(
                Acts.Enter("leap", 0.5f, from: side * 300),
                Acts.Attack("strike", 0.7f, reach: side * -56),
                ThrownBack(side)
            );
        m_spriteWord_VS = layer.AddSprite("versus", 0, -140, 230, 230, kit.Bundle);
        sparks = kit.AddBurst(layer, "talisman_up", "talisman_down");
        m_spriteUWin = new(kit, "除魔成功", "妖王逃脫");
        // Everything has just been built in plain sight, so it is hidden until Play.
        Hide();
    }

    public void Hide()
    {
        veil.Alpha = m_spriteWord_VS.Alpha = m_widgetBoss.Alpha = m_tmMan.Alpha = m_tmWoman.Alpha = 0;
        m_widgetBoss.Reset();
    }

    /// <param name="prize">0 if the king gets away.</param>
    public IEnumerator Play(int[] kings, long prize)
    {
        kit.Worlds.Show("battle", 20 * Time.Delta);
        sounds.StartMusic("battle");
        yield return ShowBlack();
        yield return TakeStand();
        Act("strike");
        // Whole talismans fall first. Once they hang still, they and the board's kings are removed
        // and AddKing puts copies in the same places, with each talisman in two halves. No frame
        // passes in between, so the exchange isn't seen.
        yield return talismans.Drop(kings);
        talismans.Clear();
        foreach (var cell in kings)
            board.Hide(cell);
        var cells = Array.ConvertAll(kings, AddKing);
        Act("strike");
        // Starts at 1, so that the last step has a power of exactly 1, on which Shake relies to
        // bring the kings to rest.
        for (var frame = 1; frame <= ShakeFrames; frame++)
        {
            Shake(cells, (float)frame / ShakeFrames);
            yield return null;
        }
        yield return prize > 0 ? Win(cells, prize) : Lose(cells);
    }

    /// <summary>The king rises, and the hunters pass by him from both sides, slowest in the middle.</summary>
    private IEnumerator ShowBlack()
    {
        CWidgetTween.PlayAlpha(veil, 0, 0.8f, 20);
        m_widgetBoss.Play(Acts.IdleName, loop: true);
        for (var frame = 0; frame <= 20; frame++)
        {
            m_widgetBoss.Alpha = frame / 20f;
            yield return null;
        }
        sounds.PlaySound("battle_begin");
        CWidgetTween.PlayAlpha(m_spriteWord_VS, 0, 1, 20);
        CWidgetTween.PlayScale(m_spriteWord_VS, 3, 1, 12);
        var x = 820f;
        for (var frame = 0; frame <= SlideFrames; frame++)
        {
            // Runs from 0 through 1 at frame 30 back to 0. It serves as the hunters' opacity and
            // also slows them, from 35 a frame at the ends to 5 halfway. On the whole x goes from
            // 820 to about -169, so the two have changed sides by the time they fade out.
            var near = MathF.Sin((float)frame / SlideFrames * MathF.PI);
            m_tmMan.Alpha = m_tmWoman.Alpha = near;
            x -= 35 - 30 * near;
            Place(m_tmMan, -x);
            Place(m_tmWoman, x);
            // Starts 10 frames early, so that the fade of 10 frames is over when the slide ends.
            if (frame == SlideFrames - 10)
                CWidgetTween.PlayAlpha(m_spriteWord_VS, 1, 0, 10);
            yield return null;
        }
        CWidgetTween.PlayAlpha(veil, 0.8f, 0, 15);
        // The boss makes way for the kings on the board; Win and Lose bring him back for the
        // outcome.
        for (var frame = 10; frame >= 0; frame--)
        {
            m_widgetBoss.Alpha = frame / 10f;
            yield return null;
        }
    }

    /// <summary>The hunters leap in beside the kings, and call the talismans down.</summary>
    private IEnumerator TakeStand()
    {
        // The slide left both hunters near the middle, on the wrong sides and at full size, so
        // place and scale are set anew before they are shown.
        Place(m_tmMan, -Stand, 0, StandScale);
        Place(m_tmWoman, Stand, Plinth, StandScale);
        m_tmMan.Alpha = m_tmWoman.Alpha = 1;
        Act("leap");
        yield return Wait.Frames(36);
    }

    private static Clip ThrownBack(int side) =>
        new Clip("hurt")
            .On(Character.Body)
            .X((0, 0), (0.1f, side * 56, Ease.OutCubic), (0.5f, 0))
            .Angle((0, 0), (0.1f, side * -16, Ease.OutCubic), (0.3f, side * 5), (0.5f, 0));

    private static void Place(Character hunter, float x, float y = 0, float scale = 1) =>
        (hunter.Node.LocalPosition, hunter.Node.LocalScale) = (new(x, y, 0), new(scale, scale, 1));

    private void Act(string clip)
    {
        m_tmMan.Play(clip);
        m_tmWoman.Play(clip);
    }

    /// <summary>The kings swing out, are drawn to the middle, and fall as one.</summary>
    private IEnumerator Win(King[] cells, long prize)
    {
        for (var frame = 0; frame <= PullFrames; frame++)
        {
            // Goes from 0 to -1 at a third of the way, through 0 at two thirds, to 1 at the end.
            // The factor 1 - pull is then 1, 2, 1 and 0: each king swings out to twice his
            // distance from the middle, comes back, and ends in the middle.
            var pull = MathF.Sin((float)frame / PullFrames * MathF.PI * -1.5f);
            foreach (var king in cells)
            {
                king.Node.LocalPosition = new((1 - pull) * king.Start, 0);
                king.Node.LocalAngle += 5;
            }
            yield return null;
        }
        Remove(cells);
        // All kings have met at the layer's middle, so a single burst there is enough.
        sparks.EmitAt(default, 60);
        SoundHolder.StopMusic();
        sounds.PlaySound("battle_won");
        m_widgetBoss.Alpha = 1;
        m_widgetBoss.Play("fall");
        Act(Acts.CheerName);
        kit.Worlds.Show("dawn", 40 * Time.Delta);
        yield return Wait.Frames(50);
        yield return m_spriteUWin.Show(0, fadeIn: 10, rest: 25, prize);
        // Only the boss goes; the hunters keep cheering until Hide.
        m_widgetBoss.Alpha = 0;
    }

    /// <summary>The talismans tear, the kings are free, and it grows dark.</summary>
    private IEnumerator Lose(King[] cells)
    {
        SoundHolder.StopMusic();
        yield return Wait.Frames(20);
        sounds.PlaySound("battle_lost");
        Act("hurt");
        for (var frame = 0; frame <= 30; frame++)
        {
            foreach (var king in cells)
            {
                // The halves drift apart in opposite directions, by 31 across and about 19 up or
                // down in the 31 steps. They stay opaque up to frame 15 and then fade, to two
                // thirds at frame 20 and to nothing at frame 30.
                king.Up.Node.LocalPosition += new Vector3(-1, 0.6f, 0);
                king.Down.Node.LocalPosition += new Vector3(1, -0.6f, 0);
                king.Up.Alpha = king.Down.Alpha = Math.Min(1, (1 - frame / 30f) * 2);
            }
            yield return null;
        }
        // The sparks take their places from the kings' nodes, so they must be emitted before
        // Remove destroys these.
        foreach (var king in cells)
            sparks.EmitAt(king.Node.LocalPosition, 10);
        Remove(cells);
        CWidgetTween.PlayAlpha(veil, 0, 0.85f, 20);
        (m_widgetBoss.Alpha, m_tmMan.Alpha, m_tmWoman.Alpha) = (1, 0, 0);
        m_widgetBoss.Play("laugh");
        yield return Wait.Frames(40);
        yield return m_spriteUWin.Show(1, fadeIn: 10, rest: 25);
    }

    private static void Shake(King[] cells, float power)
    {
        foreach (var king in cells)
        {
            // The jolts grow with the power but are 0 at full power. The kings so end exactly on
            // their start, from which Win pulls them without a jump, while their scale has grown
            // from about 0.76 to 1.25.
            var jolt = new Vector2(Maths.RandomInt(-5, 5), Maths.RandomInt(-5, 5)) * (power < 1 ? power : 0);
            (king.Node.LocalPosition, king.Node.LocalScale) = (new(king.Start + jolt, 0), new(0.75f + 0.5f * power));
        }
    }

    private static void Remove(King[] cells)
    {
        foreach (var king in cells)
            king.Node.Destroy();
    }

    /// <summary>
    /// The halves hang on the king's node and move with him when he is shaken or pulled. The record
    /// also keeps them one by one, since Lose moves and fades them separately.
    /// </summary>
    private King AddKing(int cell)
    {
        var place = HuntBoard.PlaceOf(cell);
        var node = layer.AddNode("King", place.X, place.Y);
        node.AddLight("glow", 0, 0, 210, "#ff4020");
        node.AddSprite(HuntBoard.PictureOf(GameRules.BonusGameOverIndex) + "_icon", 0, 0, 104, 104, kit.Bundle);
        return new(
            node,
            place,
            node.AddSprite("talisman_up", 0, 24, 54, 50, kit.Bundle),
            node.AddSprite("talisman_down", 0, -22, 54, 50, kit.Bundle)
        );
    }

    /// <summary>A king on the board with the two halves of the talisman that holds him.</summary>
    private sealed record King(Node Node, Vector2 Start, Sprite Up, Sprite Down);
}
