/*
 * Builds the scenery of the wheel game once, hidden, and then switches and moves its parts on
 * request. ShowBG opens an empty stage, ShowRoulette rolls in the wheel of a level and marks its
 * rung on the ladder, and Hide closes it. The view reaches the wheels through the indexer to label
 * and spin them. AwaitsTouch and Shines hold no state of their own but read and set the visibility
 * of nodes, so a click on the invitation is seen by whoever polls AwaitsTouch.
 */
using Engine;
using Games.Kit;

namespace Games.CupWheels;

/// <summary>What is seen of the wheel game: three wheels, pointer, hub, lights, and the ladder of the levels beside them.</summary>
public sealed class WheelStage
{
    private const float Y = 22;
    private const float Offstage = 1300;

    private readonly Roulette[] wheels;
    private readonly Sprite[] rungs;
    private readonly Sprite whole;
    private readonly Node pointer;
    private readonly Node fittings;
    private readonly Node invitation;
    private readonly Sprite shine;
    private readonly Particles sparks;

    /// <param name="world">Behind the wheel; it gets the ladder.</param>
    public WheelStage(SlotScene kit, World world, WheelLayout layout)
    {
        whole = SlotScene.AddLayer(kit.Root, "WheelGame", 3).AddNode("Stage", 0, Y).Add<Sprite>();
        var stage = whole.Node;
        stage.AddRays(0, 0, 900);
        var tick = kit.FindSound("tick");
        // In order of level, which the indexer relies on. All wheels share one tick sound and one
        // pointer.
        wheels =
        [
            .. Levels.Select(level => new Roulette(kit, stage, level, layout.ReSpinPiece(level), () => Flick(tick))),
        ];
        fittings = stage.AddNode("Fittings");
        shine = fittings.AddLight("glow", 160, 0, 0, "#ffd870");
        shine.SetSize(330, 170);
        shine.Breathing(0.25f, 0.14f);
        fittings.AddSprite("hub", atlas: kit.Bundle).Node.AddSprite("cup_3", 0, 0, 76, 76, kit.Bundle);
        pointer = fittings.AddNode("Pointer", Roulette.Radius + 40, 0);
        pointer.AddSprite("pointer", -30, 0, atlas: kit.Bundle);
        sparks = Game.Tool.CoinScene.AddSparks(stage, Color.FromHex("#ff9a40"));
        rungs = [.. Levels.Select(level => AddRung(kit, world, level))];

        // over the panel, whose swipe area would take the click
        invitation = kit.Notices.AddNode("WheelTouch", 0, Y);
        invitation.Add<HitArea>(area => area.Size = new(2 * Roulette.Radius));
        // Hiding the invitation is the whole answer to a click: the waiting spin sees AwaitsTouch
        // turn false.
        Touch.On(invitation).Click.Add(_ => invitation.Active = false);
        var call = invitation.AddNode("Call").Beating();
        call.AddLight("glow_ring", 0, 0, 210);
        call.AddSprite("hub", atlas: kit.Bundle);
        kit.AddWord(call, "開始", 0, 0, 66, 124);
        stage.Active = invitation.Active = false;
    }

    /// <summary>The wheel asks for a click, which ends it.</summary>
    public bool AwaitsTouch
    {
        get => invitation.Active;
        set => invitation.Active = value;
    }

    /// <summary>The piece under the pointer is lit.</summary>
    public bool Shines
    {
        get => shine.Node.Active;
        set
        {
            // Each time this is set to true 50 sparks fly, even if the light was already on.
            shine.Node.Active = value;
            if (value)
                sparks.Emit(50);
        }
    }

    private static IEnumerable<int> Levels => Enumerable.Range(1, Rules.Levels);

    /// <summary>
    /// Levels count from 1, so level 1 is wheels[0]; a level outside 1 to Rules.Levels throws.
    /// </summary>
    public Roulette this[int level] => wheels[level - 1];

    /// <summary>The stage, still without a wheel.</summary>
    public void ShowBG()
    {
        // Wheels left from an earlier game are hidden here, or ShowRoulette would take them for
        // the one to push out.
        foreach (var wheel in wheels)
            wheel.Node.Active = false;
        (whole.Node.Active, fittings.Active, Shines) = (true, false, false);
    }

    public void Hide() => whole.Node.Active = false;

    /// <summary>A wheel rolls in from the left, and pushes the one before it out.</summary>
    public void ShowRoulette(int level, float seconds)
    {
        // Hub, pointer and light stay away while wheels are moving, and return when the new one
        // has arrived.
        fittings.Active = false;
        // The wheel coming in is left out, or two tweens would pull the same node in opposite
        // directions. The list is empty for the first wheel after ShowBG.
        foreach (var old in wheels.Where(wheel => wheel != this[level] && wheel.Node.Active))
            Roll(old.Node, 0, Offstage, seconds).Ease(Ease.InQuad).Call(() => old.Node.Active = false);
        Roll(this[level].Node, -Offstage, 0, seconds).Ease(Ease.OutCubic).Call(() => fittings.Active = true);
        for (var i = 0; i < rungs.Length; i++)
        {
            var isCurrent = i == level - 1;
            rungs[i].Alpha = isCurrent ? 1 : 0.6f;
            rungs[i].Node.LocalScale = isCurrent ? new(1.12f, 1.12f, 1) : new(0.88f, 0.88f, 1);
        }
    }

    public void ResetRouletteAngle() => Array.ForEach(wheels, wheel => wheel.ResetRoulette());

    private static Sprite AddRung(SlotScene kit, World world, int level)
    {
        // Rungs are 150 apart with level 2 at the height of the stage: levels 1, 2 and 3 lie at
        // -128, 22 and 172.
        var rung = world.Node.AddSprite("window", -465, Y + (level - 2) * 150, 270, 130, kit.Bundle);
        rung.Node.AddSprite($"cup_{level}", -66, 8, 130, 130, kit.Bundle);
        rung.Node.AddLabel("最高", 44, 24, 22, TextStyle.Outlined);
        // The caption reads "highest", and the number is the last entry of the level's odds, so
        // that list has to end with its largest.
        kit.AddNumber(rung.Node, 44, -14, 44).SetNumber($"x{Rules.GetLevelOdds(level)[^1]}");
        return rung;
    }

    /// <summary>
    /// Moves a wheel sideways and turns it by the distance over its radius, so it rolls without
    /// sliding. From -1300 it starts at about 292 degrees and arrives at 0 with angle 0, upright
    /// for its labels. Only the outer node turns here; the spinner's table inside keeps its own
    /// angle.
    /// </summary>
    private Tween Roll(Node wheel, float from, float to, float seconds)
    {
        // Placed before it is shown, or it could appear for a moment where it last stood.
        Place(from);
        wheel.Active = true;
        return Tween.Value(from, to, seconds, Place).Bind(whole);

        void Place(float x) =>
            (wheel.LocalPosition, wheel.LocalAngle) = (new(x, 0, 0), -float.RadiansToDegrees(x / Roulette.Radius));
    }

    private void Flick(Sound? tick)
    {
        // a fast wheel would use up all voices
        AudioPlayer._instance?.StopSound(tick);
        // Without an audio player both calls are skipped, and the pointer still flicks back from
        // 22 degrees.
        AudioPlayer._instance?.PlaySound(tick);
        Tween.Value(22, 0, 0.14f, angle => pointer.LocalAngle = angle).Bind(whole);
    }
}
