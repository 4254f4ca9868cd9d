/*
 * Builds the lights and particles laid over the reels and slides the whole board sideways. Create
 * makes the nodes once, and the Play and Stop methods then switch or fade them. A win goes through
 * PlayWinEffect and then PlayWinFix, and StopWinFix puts out the lights of both. IsMasked and isFG
 * are targets only: the two update methods move the mask and the board towards them frame by
 * frame, so a caller sets them and goes on.
 */
using Engine;
using Games.Kit;

namespace Game86;

/// <summary>The lights on the machine: stop effects, forecast, tubes round the winning icons, and its slide aside.</summary>
public sealed class BarAniMgr : Component
{
    /// <summary>In the free spins the machine makes room for the ape.</summary>
    private const float FreeGameX = 90;

    /// <summary>
    /// A cap of about 0.39, applied in OnLateUpdate after the easing, so the icons stay visible
    /// through the mask.
    /// </summary>
    private const float MaskAlpha = 100 / 255f;

    /// <summary>In which forecast and tubes go out.</summary>
    private const float OutSeconds = 0.2f;

    /// <summary>Of the tubes round the sevens and bars, from icon 1 on.</summary>
    private static readonly string[] TubeColors =
    [
        "#ff3060",
        "#30b8ff",
        "#ffffff",
        "#a8f01a",
        "#ff4fb8",
        "#ff9a2a",
        "#2ad9c0",
    ];

    private SlotScene kit = null!;
    private Drums reels = null!;
    private Node[] stopEffects = [];
    private Sprite[] tubes = [];
    private Sprite forecast = null!;
    private Node winEffect = null!;
    private Particles peels = null!;
    private PayGlass glass = null!;

    public WiggleAnim Wiggle { get; private set; } = null!;

    /// <summary>The machine slides to its place in the free spins, or back.</summary>
    public bool isFG { get; set; }

    /// <summary>The reels darken, or clear again.</summary>
    public bool IsMasked { get; set; }

    public static BarAniMgr Create(SlotScene kit, Drums reels) =>
        kit.Board.Add<BarAniMgr>(ani =>
        {
            (ani.kit, ani.reels, ani.Wiggle) = (
                kit,
                reels,
                kit.Board.Add<WiggleAnim>(wiggle => wiggle.i_Radius = 1.1f)
            );
            ani.glass = new(kit, 0, 232, new(4, 3, 184, 33), GameAniFormat.Pays);
            kit.RaiseTitle(322, 0.8f);
            // One halo for each reel, in reel order, since PlayStopEffect uses the reel number as
            // the index.
            ani.stopEffects = [.. Enumerable.Range(0, Drums.Count).Select(reel => reels.AddHalo(reel, "#ffe030"))];
            // Kept as a sprite, not a node like the stop effects, because PutOut needs its alpha
            // to fade it.
            ani.forecast = reels.AddHalo(2, "#ff30c0").Add<Sprite>();
            ani.forecast.Node.AddNode("Waves")
                .Add<Particles>(waves =>
                {
                    (waves.Atlas, waves.SpriteNames, waves.Material) = (Atlas.Find("ui"), ["ring"], Material.Additive);
                    (waves.Rate, waves.Life, waves.Speed, waves.Tints) = (7, 0.6f, 0, [Color.FromHex("#40f0ff")]);
                    (waves.SizeOverLife, waves.AlphaOverLife) = (new((0, 0.4f), (1, 4)), new((0, 1), (1, 0)));
                });
            ani.tubes = Array.ConvertAll(
                kit.Shape.Cells,
                cell => kit.Front.AddSprite("tube", cell.X, 0, atlas: kit.Bundle)
            );
            foreach (var tube in ani.tubes)
                tube.Node.Beating(1.05f).Active = false;
            ani.winEffect = reels.AddBeam("#b6ff3a").Node;
            ani.peels = kit
                .Front.AddNode("Peels", 0, 520)
                .Add<Particles>(peels =>
                {
                    (peels.Atlas, peels.SpriteNames, peels.Spread) = (
                        kit.Art,
                        ["banana", "banana", "notes"],
                        new(1300, 300)
                    );
                    (peels.Life, peels.Speed, peels.Direction, peels.Gravity) = (2.4f, (60, 400), (250, 290), 320);
                    (peels.Size, peels.Rotation, peels.Spin) = ((0.4f, 0.9f), (0, 360), (-200, 200));
                });
        });

    public void PlayStopEffect(int reel)
    {
        stopEffects[reel].Active = true;
        Wiggle.StartWiggleRotateAnim(delayFrames: 2);
    }

    public void StopStopEffect()
    {
        foreach (var effect in stopEffects)
            effect.Active = false;
    }

    /// <summary>
    /// Alpha is set back to 1 along with the switch, since the last PutOut left it at 0.
    /// </summary>
    public void PlayForecastAni() => (forecast.Node.Active, forecast.Alpha) = (true, 1);

    public void StopForecastAni() => PutOut(forecast);

    /// <summary>The reels darken and the line lights up.</summary>
    public void PlayWinEffect(GameAniFormat spin)
    {
        IsMasked = winEffect.Active = true;
        glass.Light(spin.WinType);
        // A win that is not huge emits 0 peels, so the call needs no branch.
        peels.Emit(spin.isHugeWin ? 70 : 0);
    }

    /// <summary>The icons celebrate: sevens and bars in a tube of their colour, bananas by themselves.</summary>
    public void PlayWinFix(GameAniFormat spin)
    {
        reels.ShowWin();
        // Zip pairs each tube with the icon on its reel. Icon numbers start at 1 and the colours
        // at index 0, so icon 3 takes index 2, "#ffffff"; an icon above 7 has no colour and its
        // tube stays dark.
        foreach (var (tube, icon) in tubes.Zip(spin.Line).Where(reel => reel.Second <= TubeColors.Length))
            (tube.Color, tube.Alpha, tube.Node.Active) = (Color.FromHex(TubeColors[icon - 1]), 1, true);
    }

    /// <summary>
    /// Also called at the start of a round and on a reset, when there may be no win to end, so each
    /// step must do no harm on lights that are already out.
    /// </summary>
    public void StopWinFix()
    {
        reels.HideWin();
        IsMasked = false;
        glass.Light(null);
        winEffect.Active = false;
        foreach (var tube in tubes)
            PutOut(tube);
    }

    protected override void OnUpdate()
    {
        var (place, target) = (kit.Board.LocalPosition, isFG ? FreeGameX : 0);
        // Each frame covers a fifth of the way left: from 0 towards 90 the board goes to 18, then
        // 32.4. Easing alone would only creep up on the target, so within 1 unit it snaps, and
        // from then on the position is no longer written.
        if (place.X != target)
            kit.Board.LocalPosition = place with
            {
                X = Math.Abs(place.X - target) < 1 ? target : Maths.Lerp(place.X, target, 0.2f),
            };
    }

    /// <summary>
    /// Fades from the present alpha, so a light that is half out does not flare up first. The node
    /// is switched off only when the fade is over.
    /// </summary>
    private void PutOut(Sprite light) =>
        Tween
            .Value(light.Alpha, 0, OutSeconds, alpha => light.Alpha = alpha)
            .Call(() => light.Node.Active = false)
            .Bind(this);

    /// <summary>Late, since the reels switch their mask on and off with a win.</summary>
    protected override void OnLateUpdate()
    {
        // The easing aims at 1, well above the cap, so darkening reaches MaskAlpha quickly instead
        // of slowing down before it. Clearing aims at 0.01, and once alpha is below 0.1 the node
        // is switched off, which ends the fade.
        var alpha = Maths.Lerp(reels.Mask.Alpha, IsMasked ? 1 : 0.01f, 5 * Time.Delta);
        reels.Mask.Alpha = Math.Min(alpha, MaskAlpha);
        reels.Mask.Node.Active = IsMasked || alpha >= 0.1f;
    }
}
