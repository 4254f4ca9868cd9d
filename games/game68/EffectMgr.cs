/*
 * Drives the lights on and around the reels from the calls of the view and the reels. Those calls
 * mostly just set state, namely a fading flash for each reel, one optional pulse and the step
 * count of the purple line, and OnUpdate turns the flashes and the pulse into colours on every
 * frame. A pulse takes precedence over the flashes on the reels it covers. CloseEffect has to run
 * at the start of a round, since the pulse and the count otherwise carry over.
 */
using Engine;
using Games.Kit;
using static Game68.Sounds;

namespace Game68;

/// <summary>The cabinet's lights: the lamps round it, a frame of light on each reel, and the purple line of the pinwheels.</summary>
public sealed class EffectMgr : Component
{
    /// <summary>What a reel's flash loses each frame.</summary>
    private const float Decay = 0.06f;

    private const float WinShade = 0.55f;

    /// <summary>The step of the purple line at which its bells ring on.</summary>
    private const int Ringing = 3;

    /// <summary>
    /// The only opacity key is 1, so the line stays lit after its quarter second of shrinking,
    /// until ClosePurpleLine puts it out.
    /// </summary>
    private static readonly Clip Score = new Clip().Alpha((0, 1)).Scale((0, 1.14f), (0.25f, 1, Ease.OutQuad));
    private static readonly Clip GoodLuck = new Clip().Alpha((0, 0), (0.2f, 1), (0.9f, 1), (1.2f, 0));

    private readonly float[] flashes = new float[GameData.Reels];
    private SlotScene kit = null!;
    private SoundHolder sounds = null!;
    private LedStrip m_LEDAnim = null!;
    private Sprite[] reelLights = [];
    private Sprite[] sidelines = [];
    private Sprite purpleLine = null!;
    private Sprite m_spGoodLuck = null!;
    /// <summary>
    /// Null when nothing pulses. One with a reel marks a forecast, one without a reel marks a win;
    /// OnUpdate relies on that to decide whether to darken the side rows.
    /// </summary>
    private Pulse? pulse;
    private float shade;
    /// <summary>
    /// Steps taken since the last CloseEffect. The loop methods compare it with Ringing, so closing
    /// the line alone doesn't reset it.
    /// </summary>
    private int m_iPurpleLineCnt;

    public Led Led
    {
        get => m_LEDAnim.State;
        set => m_LEDAnim.State = value;
    }

    public static EffectMgr Create(SlotScene kit, SoundHolder sounds) =>
        kit.Symbols.Add<EffectMgr>(lights =>
        {
            (lights.kit, lights.sounds) = (kit, sounds);
            var layer = kit.Symbols;
            // One sheet over the row above the middle and one over the row below, so the middle
            // row is never shaded.
            lights.sidelines = Array.ConvertAll(
                [kit.Shape.CellHeight, -kit.Shape.CellHeight],
                y => layer.AddSprite("white", 0, y, (int)kit.Shape.Size.X, (int)kit.Shape.CellHeight)
            );
            layer.AddSprite("pay_line", atlas: kit.Bundle);
            foreach (var side in (int[])[-1, 1])
                layer.AddSprite("pointer", side * (kit.Shape.Size.X / 2 + 2), 0, atlas: kit.Bundle).Flip =
                    side > 0 ? Flip.Horizontal : Flip.None;
            lights.reelLights =
            [
                .. kit
                    .Shape.Cells[..GameData.Reels]
                    .Select(top => layer.AddSprite("reel_light", top.X, 0, atlas: kit.Bundle)),
            ];
            lights.purpleLine = layer.AddSprite("purple_line", atlas: kit.Bundle);
            lights.m_LEDAnim = LedStrip.Create(
                kit,
                layer,
                LampPlaces(kit.Shape.Size.X / 2 + 26, kit.Shape.Size.Y / 2 + 20)
            );
            lights.m_spGoodLuck = SlotScene.AddRibbon(kit.Front, 0, kit.AmountY + 8, 320);
            kit.AddWord(lights.m_spGoodLuck.Node, "祝您好運", 0, 2, 56, 220);
            lights.purpleLine.Alpha = lights.m_spGoodLuck.Alpha = 0;
        });

    public void ShowGoodLuck() => m_spGoodLuck.Node.GetOrAdd<ClipPlayer>().Play(GoodLuck);

    /// <summary>A reel has landed after so many others.</summary>
    public void SetLight(int landed)
    {
        // A landing while something pulses only ends the pulse, without a flash of its own.
        // Otherwise the reel flashes, except in turbo, where nothing happens until the last reel
        // lands and all flash together.
        if (pulse != null)
            pulse = null;
        else if (!kit.Panel.IsTurbo)
            flashes[landed] = 1;
        else if (landed == GameData.Reels - 1)
            Array.Fill(flashes, 1);
    }

    /// <summary>Lights the reel that the player waits for.</summary>
    public void SetLightForecast(int reel, bool isSuper)
    {
        Led = isSuper ? Led.SuperBonusForecast : Led.BonusForecast;
        pulse = new(Color.FromHex(isSuper ? "#e070ff" : "#ff8a30"), 0.5f, reel);
        sounds.PlaySound(isSuper ? Index_NGForecast2 : Index_NGForecast1);
    }

    /// <param name="type">None if the line pays nothing.</param>
    public void ShowWin(enuWinType? type)
    {
        (Led, pulse, var sound) = type switch
        {
            enuWinType.None => (Led.Normal_Win, new Pulse(Color.FromHex("#ffd860"), 0.12f), Index_NGLine),
            enuWinType.BigWin => (Led.SuperBig_Win, new Pulse(Color.FromHex("#ff6a50"), 0.24f), Index_BigWinLine),
            enuWinType.SuperWin => (Led.SuperBig_Win, new Pulse(Color.FromHex("#e070ff"), 0.4f), Index_SuperWinLine),
            _ => (Led.Spin_Before, null, null),
        };
        // Without a win the switch gives no sound, so a null type quietly puts the lamps back and
        // ends any pulse.
        if (sound != null)
            sounds.PlaySound(sound);
    }

    /// <summary>One step nearer to the wheel: the line flashes, and the bells climb.</summary>
    public void SetPurpleLineScore()
    {
        // Counts first, then picks the sound: steps 1 and 2 ring once, step 3 starts a loop, and
        // step 4 must stop that loop before its own bell. Further steps only flash the line.
        switch (++m_iPurpleLineCnt)
        {
            case 1:
                sounds.PlaySound(Index_Ding1);
                break;
            case 2:
                sounds.PlaySound(Index_Ding23);
                break;
            case Ringing:
                sounds.PlaySound(Index_Ding456, loop: true);
                break;
            case Ringing + 1:
                sounds.StopSound(Index_Ding456);
                sounds.PlaySound(Index_Ding7);
                break;
        }
        purpleLine.Node.GetOrAdd<ClipPlayer>().Play(Score);
    }

    /// <summary>
    /// Takes the third step early, and only from exactly two. At any other count it does nothing,
    /// so repeated calls can't run the count on.
    /// </summary>
    public void SetPurpleLineScoreLoop()
    {
        if (m_iPurpleLineCnt == Ringing - 1)
            SetPurpleLineScore();
    }

    /// <summary>
    /// Ends the loop and darkens the line only while the count is 3. The count stays at 3, so the
    /// next SetPurpleLineScore still goes on to step 4.
    /// </summary>
    public void ClosePurpleLineScoreLoop()
    {
        if (m_iPurpleLineCnt == Ringing)
            ClosePurpleLine();
    }

    /// <summary>Puts out what the last spin has lit.</summary>
    public void CloseEffect()
    {
        ClosePurpleLine();
        (pulse, m_iPurpleLineCnt) = (null, 0);
    }

    protected override void OnUpdate()
    {
        for (var reel = 0; reel < flashes.Length; reel++)
        {
            // A full flash lasts 17 frames, as 1 / 0.06 is about 16.7; the floor at 0 keeps the
            // opacity from going negative.
            flashes[reel] = Math.Max(0, flashes[reel] - Decay);
            // A pulse without a reel matches each of them. Its opacity swings between 0.3 and 1,
            // and subtracting the reel number delays each reel by one radian, so the glow runs
            // from left to right.
            reelLights[reel].Color =
                pulse != null && (pulse.Reel ?? reel) == reel
                    ? pulse.Color.WithAlpha(0.65f + 0.35f * Maths.Sin(Time.Frame * pulse.Speed - reel))
                    : Color.White.WithAlpha(flashes[reel]);
        }
        // a win leaves only its line bright
        shade = Maths.Lerp(shade, pulse is { Reel: null } ? WinShade : 0, 0.1f);
        foreach (var rows in sidelines)
            rows.Color = Color.Black.WithAlpha(shade);
    }

    /// <summary>Down one side, along the foot and up the other: the logo has the top.</summary>
    private static (float, float)[] LampPlaces(float right, float top)
    {
        // Gives 10 + 14 + 10 = 34 places. Negating both coordinates of the left side turns its
        // downward order into an upward one on the right, so neighbours in the array are
        // neighbours on the cabinet, which the running patterns need.
        const int side = 10;
        const int foot = 14;
        var left = Enumerable
            .Range(0, side)
            .Select(i => (X: -right, Y: (top - 24) * (1 - 2f * i / (side - 1))))
            .ToArray();
        return
        [
            .. left,
            .. Enumerable.Range(0, foot).Select(i => ((right - 30) * (2f * i / (foot - 1) - 1), -top)),
            .. left.Select(place => (-place.X, -place.Y)),
        ];
    }

    private void ClosePurpleLine()
    {
        sounds.StopSound(Index_Ding456);
        // The player exists only once SetPurpleLineScore has run, hence the null check. It stops
        // before the opacity is set, so that a running clip can't light the line again.
        purpleLine.Node.Get<ClipPlayer>()?.Stop();
        purpleLine.Alpha = 0;
    }

    /// <param name="Speed">Radians a frame.</param>
    /// <param name="Reel">None for all.</param>
    private sealed record Pulse(Color Color, double Speed, int? Reel = null);
}
