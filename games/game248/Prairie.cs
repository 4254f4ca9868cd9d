/*
 * Builds the scenery of the prairie: what stands in Home, what belongs to the world of the free
 * spins, and what is added to the kit itself. The constructor sets it all up, and most of it then
 * moves by itself. GameView drives the rest: IsStampeding turns the great herd and its dust on and
 * off, SpinDreamcatcher answers a jackpot. AddHerd makes both herds, a slow one on Home's ground
 * and a fast one among the notices.
 */
using Engine;
using Games.Kit;

namespace Game248;

/// <summary>A herd that never stops running, a totem pole and a dreamcatcher; at night a fire burns before the tipi.</summary>
public sealed class Prairie
{
    /// <summary>
    /// 1440 degrees are four full turns, which slow down towards the end.
    /// </summary>
    private static readonly Clip Spinning = new Clip().Flip((0, 0), (1.6f, 1440, Ease.OutCubic));

    private readonly SlotScene kit;
    private readonly ClipPlayer dreamcatcher;
    private readonly Particles stampede;
    private readonly Particles dust;

    public Prairie(SlotScene kit, string free, Node[] reelFrames)
    {
        // Has to be set before the first AddHerd, which reads the field.
        this.kit = kit;
        kit.Home.AddMotes("#ffd090");
        var herd = AddHerd(kit.Home.Ground, 62, 1.3f, 190, (0.45f, 0.7f));
        (herd.Spread, herd.Tints) = (new(60, 40), [Color.FromHex("#ffd8b0"), Color.FromHex("#e0a888")]);
        // Runs the herd ahead of time, so the prairie is not empty at first: at a speed of 190 a
        // bison is long on its way from the right.
        herd.Prewarm(10);
        kit.Home.AddMist("#ff9a5048");

        var night = kit.AddWorld(free);
        night.AddMotes("#ffa040", rise: 50);
        night.Stand("tipi", 540, 270, sway: 0, sunk: -62).Color = Color.FromHex("#e0b098");
        night.Ground.AddLight("glow", -620, 50, 340, "#ff8a30").Breathing(0.6f, 0.4f);

        kit.Ground.AddSprite("totem", -540, 206, atlas: kit.Bundle);
        // Made on the common ground and then moved to that of the night, so the fire belongs to
        // the free spins alone.
        Character.Create(kit.Ground, kit.Bundle, "campfire", 100, -446, -6).Node.Parent = night.Ground;
        kit.AddCharacter("eagle", -536, 130, y: 392);
        kit.AddCharacter("bison", 524, 262, kit.Home, y: 62);
        kit.TakeCollectorCorner();
        dreamcatcher = kit.Home.Hang("dreamcatcher", 535, 230).Node.Add<ClipPlayer>();

        foreach (var frame in reelFrames)
        {
            var shadow = frame.AddSprite("eagle", 0, 0, 130, 130, kit.Bundle);
            shadow.Color = Color.FromHex("#200818a0");
            shadow.Node.Bobbing(140, 0.5f);
        }
        dust = kit.AddBurst(kit.Notices.AddNode("Dust", 0, -230), "dust");
        (dust.Spread, dust.Size, dust.Gravity, dust.Speed, dust.Depth) = (new(1500, 60), (1.2f, 2.4f), -90, 60, -1);
        // With a rate of 0 no bison comes until IsStampeding is set.
        stampede = AddHerd(kit.Notices, -200, 0, 2400, (1.1f, 1.7f));
        (stampede.Spread, stampede.Depth) = (new(500, 150), -1);
    }

    /// <summary>The herd comes from the right; it has passed a second after the last of it has come.</summary>
    public bool IsStampeding
    {
        set => (stampede.Rate, dust.Rate) = value ? (22, 40) : (0, 0);
    }

    public void SpinDreamcatcher() => dreamcatcher.Play(Spinning);

    /// <summary>Bison that run in from the right, and through the widest window.</summary>
    private Particles AddHerd(Node parent, float y, float rate, float speed, FloatRange size) =>
        parent
            .AddNode("Herd", 1020, y)
            .Add<Particles>(herd =>
            {
                (herd.Atlas, herd.PicturesPerSecond) = (kit.Art, 7);
                // Two pictures in turn make the gallop. Life is 2400 / speed, so even the slowest
                // bison covers 2400, from 1020 to -1380: that takes about 12.6 seconds at 190 and
                // one second at 2400.
                herd.SpriteNames = ["bison", "bison_gathered"];
                (herd.Rate, herd.Speed, herd.Direction) = (rate, (speed, speed * 1.2f), 180);
                (herd.Life, herd.Size) = (2400 / speed, size);
            });
}
