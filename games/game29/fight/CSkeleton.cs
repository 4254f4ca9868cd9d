/*
 * Keeps the two fighters, the ground under them and the arena laid over the board for a fight.
 * Clips drive most of it: their cues reach OnCue, which plays the sounds, throws sparks and pushes
 * the shared border, while Fight waits for the winner's pan cue before it clears the arena and
 * calls back. Fight leaves the loser and his ground hidden until Reset brings them back.
 * FightInVain only plays clips beside the turntable and changes nothing else here.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Game.Tool;
using Games.Kit;
using Public;

namespace Game29;

/// <summary>The angel and the demon, who stand beside the board, cheer for their wins, and fight for the free games.</summary>
public sealed class CSkeleton
{
    /// <summary>
    /// Distance of each fighter from the middle: the dark one stands at -486, the light one at 486.
    /// </summary>
    private const float Place = 486;

    /// <summary>Where their weapons meet.</summary>
    private static readonly Vector2 Clash = new(14, -34);

    private readonly SoundHolder sounds;
    private readonly Border border;
    private readonly Dictionary<Side, Character> m_Skeleton;

    /// <summary>What each of them stands on.</summary>
    private readonly Dictionary<Side, Node> ground;
    private readonly Node arena;
    private readonly Node flash;
    private readonly Particles sparks;
    private readonly Node[] plates;
    private readonly AbstractSpriteNumber spins;
    private readonly Dictionary<Side, AbstractSpriteNumber> bets;
    private readonly Title title;
    private readonly Title victory;

    public CSkeleton(SlotScene kit, SoundHolder sounds, Border border)
    {
        (this.sounds, this.border) = (sounds, border);
        var cast = SlotScene.AddLayer(kit.Root, "Cast", 0).AddEdge("Ground", bottom: SlotPanelScene.Height);
        ground = new() { [Side.Dark] = AddRock(cast, kit.Bundle), [Side.Light] = AddCloud(cast, kit.Bundle) };
        m_Skeleton = new()
        {
            [Side.Dark] = Fighter.Add(cast, kit.Bundle, Side.Dark, -Place, 2, 420),
            [Side.Light] = Fighter.Add(cast, kit.Bundle, Side.Light, Place, 14, 420),
        };
        // Each handler keeps its own fighter, so OnCue can tell whose clip gave the cue.
        foreach (var fighter in m_Skeleton.Values)
            fighter.Cued.Add(cue => OnCue(fighter, cue.Name));
        arena = SlotScene.AddLayer(kit.Root, "Arena", 4);
        foreach (var (side, fighter) in m_Skeleton)
        {
            var trail = Trail.Create(arena, Fighter.TipOf(fighter));
            (trail.Color, trail.Width) = (Color.FromHex(side == Side.Light ? "#60b0ff" : "#ff5a20"), 70);
            // Off until a fight; Fight switches the weapon tips on for the blows and off again at
            // the pan.
            trail.Flying.Active = false;
        }
        flash = arena.AddNode("Flash", Clash.X, Clash.Y);
        flash.AddRays(0, 0, 620, "#fff0c0c0");
        flash.AddLight("glow", 0, 0, 420, "#ffffffc0");
        flash.Active = false;
        sparks = arena.AddSparks(Color.FromHex("#fff0a0"));
        (sparks.Rate, sparks.Speed, sparks.Spread, sparks.Node.LocalPosition) = (0, (160, 760), new(20, 20), default);
        sparks.Size = (0.15f, 0.5f);
        (var dark, var light, var prize) = (
            AddPlate("bet_dark", -290),
            AddPlate("bet_light", 290),
            AddPlate("prize", 0)
        );
        prize.LocalPosition = new(0, -178, 0);
        plates = [dark, light, prize];
        bets = new() { [Side.Dark] = BetTray.AddBet(kit, dark, 16), [Side.Light] = BetTray.AddBet(kit, light, -16) };
        spins = kit.AddNumber(prize, -34, 0, 96);
        title = new(kit, "爭奪免費遊戲") { Place = new(0, 214) };
        victory = new(kit, "天使勝利", "惡魔勝利");
        // Comes after the titles are made, because the setter places the word of victory.
        BoardX = 0;
        ShowPlates(false);

        Node AddPlate(string sprite, float x) => arena.AddSprite(sprite, x, -212, atlas: kit.Bundle).Node;
    }

    /// <summary>The word of victory lies in the middle of the board, which comes and goes.</summary>
    public float BoardX
    {
        set => victory.Place = new(value, 20);
    }

    /// <summary>A side's fighter is glad.</summary>
    public void Cheer(Side side)
    {
        // Only a visible fighter at rest cheers, so a cheer cuts off neither a fight nor an
        // earlier cheer.
        if (m_Skeleton[side] is { Node.Active: true } fighter && fighter.Playing == fighter.RestClip)
            fighter.Play(Fighter.Connect);
    }

    /// <summary>Both fight, and the whole world falls to the winner. The board is back when he has gone to his side.</summary>
    public IEnumerator Fight(Award award, Stakes stakes, Action onPan)
    {
        // Bets and free games are written before the plates appear, so no numbers of an earlier
        // fight are seen.
        foreach (var (side, number) in bets)
            number.SetNumber(Utility.ZibUtility.GetNumberWithComma(stakes.Of(side)));
        spins.SetNumber($"{award.FreeGames}");
        ShowPlates(true);
        title.Open("爭奪免費遊戲");
        sounds.PlaySound("fight_" + award.Side.Name());
        // Both enter together, but only the light one's entry is waited for.
        m_Skeleton[Side.Dark].Play(Fighter.Entry);
        yield return m_Skeleton[Side.Light].Perform(Fighter.Entry);
        var (winner, loser) = (m_Skeleton[award.Side], m_Skeleton[award.Side.Enemy()]);
        var hasPanned = false;
        // Listens before the winning clip starts, so the cue can't be missed. Once set, the flag
        // stays set, whatever cues follow.
        winner.Cued.Add(Listen);
        Fighter.TipOf(winner).Active = Fighter.TipOf(loser).Active = true;
        loser.Play(Fighter.Lose);
        winner.Play(Fighter.Win);
        yield return Wait.Seconds(1.2f);
        title.Close();
        // Ends at once if the cue came during the wait above.
        yield return Wait.While(() => !hasPanned);
        // Each fight adds its own listener, which would otherwise stay on the winner and pile up.
        winner.Cued.Remove(Listen);
        loser.Node.Active = ground[award.Side.Enemy()].Active = false;
        Fighter.TipOf(winner).Active = Fighter.TipOf(loser).Active = false;
        ShowPlates(false);
        // The plates are gone and the border is no longer marked as fought for when the caller
        // gets its turn.
        onPan();
        victory.Open(award.Side == Side.Light ? "天使勝利" : "惡魔勝利");
        // The winner's clip runs on after the pan, so the cheer waits until he has left it.
        yield return Wait.While(() => winner.Playing == Fighter.Win);
        sounds.PlaySound("cheer_" + award.Side.Name());
        winner.Play(Fighter.Wild);
        yield return Wait.Seconds(0.6f);
        victory.Close();

        void Listen(Character.Cue cue) => hasPanned |= cue.Name == Fighter.Pan;
    }

    /// <summary>They fight beside the turntable, with one blow each: the winner's side has no bet, so nothing follows.</summary>
    public void FightInVain(Side side)
    {
        // Returns at once, and the queued clip follows the entry by itself. If the dark side is
        // chosen, the dark one gets the winning clip and the light one the losing clip.
        foreach (var (own, fighter) in m_Skeleton)
        {
            fighter.Play(Fighter.EntryNoBet);
            fighter.Queue(own == side ? Fighter.WinNoBet : Fighter.LoseNoBet);
        }
    }

    /// <summary>Both stand beside the board again.</summary>
    public void Reset()
    {
        // Undoes what Fight leaves: both are visible on their ground, calm and idle, whoever lost.
        foreach (var (side, fighter) in m_Skeleton)
        {
            fighter.Node.Active = ground[side].Active = true;
            fighter.SetSkin("calm");
            fighter.Play(Acts.IdleName, loop: true);
        }
    }

    private void OnCue(Character fighter, string cue)
    {
        // Matters only for the explosion, where the border falls to the side of the fighter whose
        // clip gave the cue.
        var isDark = fighter == m_Skeleton[Side.Dark];
        // Cues without a case pass unheeded; the pan cue is one of them and is caught by the
        // listener in Fight.
        switch (cue)
        {
            case Fighter.Swing:
                sounds.PlaySound("swing");
                break;
            case Fighter.Spark:
                sounds.PlaySound("clash");
                Burst(24, 0.35f);
                break;
            case Fighter.Press:
                sounds.PlaySound("press");
                border.Sway(0.85f);
                break;
            case Fighter.Explosion:
                sounds.PlaySound("blow");
                // The last blow throws 90 sparks against 24 for a clash, and its flash lasts as
                // long as the border's fall.
                Burst(90, 0.9f);
                border.FallTo(isDark ? Side.Dark : Side.Light, 0.9f);
                break;
        }
    }

    /// <summary>The rock among flames on which the demon stands.</summary>
    private static Node AddRock(Node cast, string art)
    {
        var rock = cast.AddNode("Rock");
        foreach (var (x, size) in ((float, int)[])[(-606, 120), (-396, 84), (-352, 60)])
        {
            var fire = rock.AddSprite("fire", x, -6, size, size, art);
            fire.Pivot = Pivot.Bottom;
            // Each flame draws its own value, so the three don't sway alike.
            fire.Node.Swaying(4, Maths.RandomFloat(0.3f, 0.5f));
        }
        rock.AddSprite("rock", -486, 22, 340, 110, art);
        return rock;
    }

    private static Node AddCloud(Node cast, string art) =>
        cast.AddSprite("cloud", 440, 26, 380, 120, art).Node.Bobbing(6, 2.2f);

    private void Burst(int count, float seconds)
    {
        // The weapons meet where the border stands: with the border at 100, sparks and flash
        // appear at (114, -34).
        sparks.EmitAt(new(Clash + new Vector2(border.Place, 0), 0), count);
        flash.LocalPosition = new(Clash + new Vector2(border.Place, 0), 0);
        flash.Active = true;
        // The flash starts at 1.3 times its size, shrinks to nothing and is then switched off
        // until the next burst.
        Tween
            .Value(1.3f, 0, seconds, size => flash.LocalScale = new(size, size, 1))
            .Ease(Ease.InQuad)
            .OnDone(() => flash.Active = false);
    }

    /// <summary>
    /// Plates and border change together, so the border counts as fought for just as long as the
    /// plates are seen.
    /// </summary>
    private void ShowPlates(bool isShown)
    {
        border.IsFought = isShown;
        foreach (var plate in plates)
            plate.Active = isShown;
    }
}
