/*
 * Builds the figures beside the grid, holds the clips they play, and lets the duel wait for
 * moments inside them. One Character stands for wizard, lion and mouse: SwitchChar changes its
 * skin, its resting clip and the colour of its orb. PlayCharAnim starts a clip and forgets the
 * cues heard so far; Until then waits for a cue of that clip, so it has to be called after it. The
 * rival and the cat have simple calls that start a clip and return at once.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using static Games.Kit.Character;

namespace Game54;

/// <summary>
/// Who stands on the battlements: the wizard, who turns into a lion or a mouse, and his rival with the cat. The cues in
/// their clips drive the duel.
/// </summary>
public sealed class CharacterMgr
{
    public const string Attack = "Attack";
    public const string SkillAttack = "SkillAttack";
    public const string SpecialAttack = "SpecialAttack";
    public const string OnHit = "onHit";
    public const string MaxMagic = "MaxMagic";
    public const string BigAttack = "BigAttack";
    public const string StopBigAttack = "StopBigAttack";
    public const string CrystalballChange = "Crystalball_Change";

    /// <summary>The moments in them on which the duel waits.</summary>
    public const string Release = "release";
    /// <summary>
    /// Carried by BigAttack at 2.5 seconds, well after its release at 0.7, so one clip can be
    /// waited on twice.
    /// </summary>
    public const string GameOver = "game over";

    /// <summary>
    /// The level is appended to this, both in Gather and in WindUp. With Levels at 4 there are
    /// clips for 0 to 3; any other level would name a clip that doesn't exist.
    /// </summary>
    private const string PreAttack = "Pre_Attack_LV";

    /// <summary>Of the skill attack that may follow; 0 if none does.</summary>
    private const int Levels = 4;

    /// <summary>The mouse does not attack, but she can't stand still.</summary>
    private const string Dance = "dance";

    private const string Staff = "Staff";
    /// <summary>
    /// Has to match the names given in AddStaff. The constructor looks the orb up by this path, and
    /// the clips move it by the same one.
    /// </summary>
    private const string Orb = $"{Body}/{Staff}/Orb";

    /// <summary>From the middle of the hand to the orb.</summary>
    private const float StaffLength = 239;

    /// <summary>
    /// Indexed by the number of the fighter, so a new Fighter needs an entry here as well as a
    /// staff picture with its number.
    /// </summary>
    private static readonly string[] OrbColors = ["#60ff90ff", "#60b0ffff", "#ffb040ff"];

    private readonly Character fighter;
    private readonly Character rival;
    private readonly Character cat;
    private readonly Sprite orb;
    /// <summary>
    /// Names of the cues that have come since PlayCharAnim last started a clip.
    /// </summary>
    private readonly HashSet<string> heard = [];
    /// <summary>
    /// Kept so that WindUp can go back to the fighter's own colour when no missiles follow.
    /// </summary>
    private Fighter state;

    public CharacterMgr(SlotScene kit, DuelStage stage)
    {
        fighter = CreateWizard(kit, stage.Fighters, -488, -138);
        orb = fighter.Node.Find(Orb)!.Need<Sprite>();
        // One skin for each fighter, named after the enum value: Mouse gets the figure "mouse" and
        // the staff with her number. SwitchChar finds it by that name.
        foreach (var state in Enum.GetValues<Fighter>())
            fighter.AddSkin($"{state}", (Figure, $"{state}".ToLowerInvariant()), (Staff, $"staff_{(int)state}"));
        // Idle and the crystal ball's wave are already there, added by CreateWizard.
        fighter.Add(Clips);
        fighter.Cued.Add(cue => heard.Add(cue.Name));

        rival = Create("rival", 488, -178, 460);
        // He gets a staff with the same part names as the wizard's, so Throw can move it by the
        // same path.
        AddStaff(rival, "staff_rival", -134, 118);
        rival.Add(Acts.Hurt("hurt", 0.6f), Fling, Throw);
        cat = Create("cat", 330, -62, 104);

        Character Create(string figure, float x, float y, int size) =>
            Character.Create(stage.Fighters, kit.Bundle, figure, size, x, y);
    }

    /// <summary>The orb of the fighter's staff, from which his magic flies.</summary>
    public Node Source => orb.Node;

    /// <summary>Where swords hit him.</summary>
    public static Vector2 Heart { get; } = new(-488, 20);

    /// <summary>
    /// Times are in seconds from the start of the clip. Attack, the wind-ups and MaxMagic carry no
    /// cue, so Until on one of them ends only when another clip plays. If a Release time is moved,
    /// whatever the duel starts on it moves too. Each call builds the clips anew; the constructor
    /// needs them once.
    /// </summary>
    private static Clip[] Clips =>
        [
            .. Enumerable.Range(0, Levels).Select(Gather),
            Move(Attack, 0.75f)
                .Angle((0, 6), (0.12f, -9, Ease.InQuad), (0.3f, -7), (0.75f, 0))
                .X((0, 0), (0.12f, 26, Ease.InQuad), (0.75f, 0))
                .On($"{Body}/{Staff}")
                .Angle((0, 26), (0.12f, -38, Ease.InQuad), (0.32f, -34), (0.75f, 0))
                .On(Orb)
                .Alpha((0, 1), (0.12f, 1), (0.6f, 0.35f))
                .Scale((0, 2.2f), (0.14f, 3.2f), (0.6f, 1)),
            Move(SkillAttack, 1.5f)
                .Y((0, 0), (0.5f, 34, Ease.OutQuad), (1.2f, 34), (1.5f, 0, Ease.InQuad))
                .Angle((0, 0), (0.4f, 8), (0.55f, -8, Ease.InQuad), (1.5f, 0))
                .On($"{Body}/{Staff}")
                .Angle((0, 0), (0.4f, 30), (0.55f, -26, Ease.InQuad), (1.1f, -20), (1.5f, 0))
                .On(Orb)
                .Alpha((0, 0.5f), (0.4f, 1), (1.2f, 1), (1.5f, 0.35f))
                .Scale((0, 1), (0.5f, 3.4f), (1.2f, 2.6f), (1.5f, 1))
                .Cue(0.52f, Release),
            // he roars, and his spirit leaps
            Move(SpecialAttack, 1.2f)
                .Angle((0, 0), (0.3f, 9), (0.45f, -7, Ease.InQuad), (0.9f, -5), (1.2f, 0))
                .Scale((0, 1), (0.3f, 0.95f), (0.45f, 1.12f, Ease.OutQuad), (0.9f, 1.08f), (1.2f, 1))
                .X((0.45f, 0), (0.5f, 5), (0.55f, -5), (0.6f, 5), (0.65f, -5), (0.7f, 5), (0.75f, 0))
                .On(Orb)
                .Alpha((0, 0.4f), (0.4f, 1), (1.2f, 0.35f))
                .Cue(0.42f, Release),
            Acts.Hurt(OnHit, 0.55f).Cue(0.1f, Release),
            Move(MaxMagic, 0.9f)
                .Looping()
                .Y((0, 20), (0.45f, 34), (0.9f, 20))
                .X((0, 0), (0.1f, 3), (0.2f, -3), (0.3f, 3), (0.4f, -3), (0.5f, 3), (0.6f, -3), (0.7f, 3), (0.9f, 0))
                .On($"{Body}/{Staff}")
                .Angle((0, 20), (0.45f, 26), (0.9f, 20))
                .On(Orb)
                .Alpha((0, 1), (0.45f, 0.8f), (0.9f, 1))
                .Scale((0, 3), (0.45f, 4.4f), (0.9f, 3)),
            Move(BigAttack, 3)
                .Y((0, 20), (0.5f, 70, Ease.OutQuad), (0.7f, 40, Ease.InQuad), (2.6f, 40), (3, 0))
                .Angle((0, 0), (0.5f, 14), (0.7f, -12, Ease.InQuad), (2.6f, -8), (3, 0))
                .On($"{Body}/{Staff}")
                .Angle((0, 20), (0.5f, 40), (0.7f, -40, Ease.InQuad), (2.6f, -36), (3, 0))
                .On(Orb)
                .Alpha((0, 1), (2.6f, 1), (3, 0.35f))
                .Scale((0, 3), (0.5f, 6), (0.7f, 8), (2.6f, 4), (3, 1))
                .Cue(0.7f, Release)
                .Cue(2.5f, GameOver),
            Acts.Hurt(StopBigAttack, 1.1f),
            Move(Dance, 1)
                .Y(
                    (0, 0),
                    (0.25f, 22, Ease.OutQuad),
                    (0.5f, 0, Ease.InQuad),
                    (0.75f, 22, Ease.OutQuad),
                    (1, 0, Ease.InQuad)
                )
                .Angle((0, 0), (0.25f, 7), (0.5f, 0), (0.75f, -7), (1, 0))
                .On($"{Body}/{Staff}")
                .Angle((0, 0), (0.25f, -12), (0.75f, 12), (1, 0)),
        ];

    /// <summary>The wind-up. The stronger the attack, the higher he rises, and the larger the orb grows.</summary>
    private static Clip Gather(int level) =>
        Move(PreAttack + level, 0.9f)
            .Y((0, 0), (0.5f, 20 * level, Ease.OutQuad), (0.9f, 0, Ease.InQuad))
            .Angle((0, 0), (0.3f, 5 + 2 * level), (0.9f, 6))
            .On($"{Body}/{Staff}")
            .Angle((0, 0), (0.3f, 22 + 4 * level, Ease.OutQuad), (0.9f, 26))
            .On(Orb)
            .Alpha((0, 0.4f), (0.9f, 1))
            .Scale((0, 1), (0.6f, 1.8f + 1.2f * level), (0.9f, 2.2f));

    /// <summary>
    /// Moves the staff and the orb and leaves the body still. It is part of CreateWizard, so a
    /// wizard made there can play it without the clips of the duel.
    /// </summary>
    private static Clip Wave =>
        Move(CrystalballChange, 1.2f)
            .On($"{Body}/{Staff}")
            .Angle((0, 0), (0.3f, -22), (0.6f, 8), (0.9f, -22), (1.2f, 0))
            .On(Orb)
            .Alpha((0, 0.4f), (0.3f, 1), (1.2f, 0.5f));

    /// <summary>
    /// Every track ends on the value it began with, so the loop has no jump. Changing one end means
    /// changing the other.
    /// </summary>
    private static Clip Idle =>
        Move(Acts.IdleName, 2.4f)
            .ScaleY((0, 1), (1.2f, 1.02f), (2.4f, 1))
            .On($"{Body}/{Staff}")
            .Angle((0, 0), (1.2f, 2.5f), (2.4f, 0))
            .On(Orb)
            .Alpha((0, 0.35f), (1.2f, 0.6f), (2.4f, 0.35f))
            .Scale((0, 1), (2.4f, 1));

    /// <summary>Up into the air, and down behind the battlements.</summary>
    private static Clip Fling =>
        Move("fall", 1.3f)
            .X((0, 0), (1.3f, 90, Ease.Linear))
            .Y((0, 0), (0.4f, 110, Ease.OutQuad), (1.2f, -620, Ease.InQuad))
            .Angle((0, 0), (1.2f, -200, Ease.Linear));

    /// <summary>
    /// The staff comes down at 0.4 of the 0.7 seconds. There is no cue in it, so whoever lets the
    /// swords fly has to time them himself.
    /// </summary>
    private static Clip Throw =>
        Move("throw", 0.7f)
            .Angle((0, 0), (0.25f, -8), (0.4f, 8, Ease.InQuad), (0.7f, 0))
            .On($"{Body}/{Staff}")
            .Angle((0, 0), (0.25f, -24), (0.4f, 34, Ease.InQuad), (0.7f, 0));

    /// <summary>The wizard with his staff, at rest.</summary>
    public static Character CreateWizard(SlotScene kit, Node parent, float x, float y)
    {
        // Needs no stage and keeps no state. The constructor adds skins and fighting clips to what
        // this returns.
        var wizard = Character.Create(parent, kit.Bundle, "wizard", 400, x, y);
        AddStaff(wizard, "staff_1", 109, 52);
        return wizard.Add(Idle, Wave);
    }

    /// <summary>Turns into another fighter at once.</summary>
    public void SwitchChar(Fighter state)
    {
        // The state is set before the light, which reads its colour from it. Since a new clip
        // starts here, a wait in Until or UntilEnd for the old one ends as well, unless both have
        // the same name.
        this.state = state;
        fighter.SetSkin($"{state}");
        // Set along with the skin, so that the mouse dances where the others idle.
        fighter.RestClip = state == Fighter.Mouse ? Dance : Acts.IdleName;
        fighter.Play(fighter.RestClip, loop: true);
        Light(OrbColors[(int)state]);
    }

    /// <summary>Gathers magic for an attack. The orb takes the colour of the missiles that will follow.</summary>
    /// <param name="level">Theirs; 0 without any.</param>
    public void WindUp(int level)
    {
        // At level 2, say, the orb takes the colour of the level 2 missiles and the clip
        // "Pre_Attack_LV2" plays: he rises by 40, and the orb grows to 1.8 + 1.2 * 2 = 4.2. At
        // level 0 he stays on the ground and the orb keeps his own colour.
        Light(level == 0 ? OrbColors[(int)state] : SkillAttackMgr.ColorOf(level));
        PlayCharAnim(PreAttack + level);
    }

    public void PlayCharAnim(string clip, bool loop = false)
    {
        // Must come before Play. Several clips share the name of the release cue, and one left
        // over from the last clip would end the next wait at once.
        heard.Clear();
        fighter.Play(clip, loop);
    }

    /// <summary>Waits for a moment of the clip that plays.</summary>
    public IEnumerator Until(string cue)
    {
        // Taken when Until is called, not when the wait begins. The wait also ends if another clip
        // takes over, so a cue that was cut off doesn't hold up the duel.
        var clip = fighter.Playing;
        return Wait.While(() => fighter.Playing == clip && !heard.Contains(cue));
    }

    /// <summary>Waits until the clip is over, if it still plays.</summary>
    public IEnumerator UntilEnd(string clip) => Wait.While(() => fighter.Playing == clip);

    public void Hurt() => rival.Play("hurt");

    public void ThrowSwords() => rival.Play("throw");

    public void Fall()
    {
        // Without a resting clip he doesn't return to idling after the fall. ResetChar gives it
        // back for the next duel.
        rival.RestClip = null;
        rival.Play("fall");
    }

    public void Cheer() => cat.Play(Acts.CheerName);

    public void ResetChar()
    {
        // Undoes Fall: he gets his resting clip back and is put into it at once.
        rival.RestClip = Acts.IdleName;
        rival.Play(Acts.IdleName, loop: true);
        SwitchChar(Fighter.Wizard);
    }

    /// <summary>
    /// The clips animate the alpha of the orb, so the new colour takes over the present alpha
    /// instead of its own.
    /// </summary>
    private void Light(string color) => orb.Color = Color.FromHex(color).WithAlpha(orb.Alpha);

    /// <summary>
    /// Starts on the body: tracks that follow directly move it, until On names another part.
    /// </summary>
    private static Clip Move(string name, float seconds) => new Clip(name).Lasting(seconds).On(Body);

    /// <summary>
    /// The light is a child of the staff, at its tip, and so swings with it. Its name is the last
    /// step of the Orb path.
    /// </summary>
    private static Sprite AddStaff(Character owner, string sprite, float x, float y)
    {
        var staff = owner.AddProp(Staff, sprite, x, y, 560, shown: true);
        staff.MakePixelPerfect();
        var light = staff.Node.AddLight("glow", 0, StaffLength, 150, "#60b0ffff");
        light.Node.Name = "Orb";
        return light;
    }
}
