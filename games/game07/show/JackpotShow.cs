/*
 * Plays the show for a won jackpot over a darkened sky. Create builds its nodes once and hides
 * them; Play clears what an earlier show left, then runs tick by tick to the end, and hides the
 * sky again. Within that loop JoinStar draws the Plough for the seven jackpot, while the line
 * jackpot has comets instead. The caller's pay action is called from the loop, at the tick where
 * the amount begins to count up.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game07;

/// <summary>
/// What the sky does for a jackpot: comets rain for the line jackpot, and for the seven jackpot the stars of the goddess's
/// visits join to the Plough.
/// </summary>
public sealed class JackpotShow : Component
{
    /// <summary>
    /// In ticks of Play. The eight steps of Way thus take 56 ticks, so a shorter show would leave
    /// the figure unfinished.
    /// </summary>
    private const int FramesAStar = 7;

    private static readonly Vector2[] Plough =
    [
        new(-330, 60),
        new(-205, 118),
        new(-112, 82),
        new(0, 50),
        new(42, -74),
        new(228, -62),
        new(262, 74),
    ];

    /// <summary>The last star joins the fourth: the wagon's box.</summary>
    private static readonly int[] Way = [0, 1, 2, 3, 4, 5, 6, 3];

    private static readonly string[] Colors = ["#ffd76a", "#6af0e0", "#ff8ac8"];

    private Title title = null!;
    private Node sky = null!;
    private AbstractSpriteNumber amount = null!;
    private Particles comets = null!;
    private MeshWidget lines = null!;
    private Node[] stars = [];
    private Firework fireworks = null!;
    private SoundHolder sounds = null!;

    public static JackpotShow Create(SlotScene kit, SoundHolder sounds) =>
        kit
            .Notices.AddNode("Jackpot")
            .Add<JackpotShow>(show =>
            {
                (show.sounds, show.sky) = (sounds, show.Node.AddNode("Sky"));
                show.sky.AddCover("Night", "#02041ac8");
                show.comets = AddComets(show.sky, kit);
                show.lines = show.sky.AddNode("Lines").Add<MeshWidget>(mesh => mesh.Material = Material.Additive);
                // In the order of Plough, so that one index from Way finds both a star and its
                // place.
                show.stars = Array.ConvertAll(Plough, place => AddStar(show.sky, place));
                show.fireworks = show.sky.AddNode("Fireworks").Add<Firework>();
                var number = show.sky.AddNode("Amount", 0, -170);
                number.AddLight("glow", 0, 0, 0, "#ffb040a0").SetSize(1000, 260);
                show.amount = kit.AddNumber(number.AddNode("Figures"), 0, 0, 110, figures: "great");
                show.amount.Node.Parent!.Add<NumberFit>(fit => fit.Width = 900);
                show.title = new(kit, Scene.LinePool, Scene.SevenPool) { Place = new(0, 215) };
                show.sky.Active = false;
            });

    /// <param name="ticks">When it is paid, and when the show ends.</param>
    public IEnumerator Play(Jackpot jackpot, (int Paid, int End) ticks, Action pay)
    {
        var isSeven = jackpot.Pool == Jackpot.Seven;
        // The nodes are used again for each show, so stars, lines and amount are reset before the
        // sky appears.
        Array.ForEach(stars, star => star.Active = false);
        lines.Clear();
        amount.SetNumber("");
        sky.Active = true;
        title.Open(isSeven ? Scene.SevenPool : Scene.LinePool);
        comets.Rate = isSeven ? 0 : 16;
        for (var tick = 1; tick <= ticks.End; tick++)
        {
            // Tick 7 gives step 0 and tick 56 step 7, the last of Way.
            if (isSeven && tick % FramesAStar == 0)
                JoinStar(tick / FramesAStar - 1);
            // Counts up over 60 ticks: a win of 6000 shows 100 at the paid tick and 6000 from 59
            // ticks later. Min holds it there. Multiplying before dividing keeps small wins from
            // being rounded to 0 all the way.
            if (tick >= ticks.Paid)
                amount.SetNumber(Math.Min(jackpot.Win, jackpot.Win * (tick - ticks.Paid + 1) / 60));
            // Equality makes it pay just once, and needs a paid tick from 1 to the end; outside
            // that range pay would not be called.
            if (tick == ticks.Paid)
                pay();
            // Tick 14 takes the colour at index 1, tick 28 the one at 2, and tick 42 begins again
            // at 0.
            if (tick >= ticks.Paid && tick % 14 == 0)
                fireworks.Burst(
                    new(Maths.RandomFloat(-480, 480), Maths.RandomFloat(-40, 240)),
                    Color.FromHex(Colors[tick / 14 % Colors.Length])
                );
            yield return null;
        }
        title.Close();
        sky.Active = false;
    }

    private void JoinStar(int step)
    {
        // The show may outlast the figure; later steps do nothing.
        if (step >= Way.Length)
            return;
        // Step 7 comes back to star 3, which is lit already, so it only adds the line from star 6
        // that closes the box.
        stars[Way[step]].Active = true;
        sounds.PlaySound("plough");
        if (step > 0)
            lines.AddLine([Plough[Way[step - 1]], Plough[Way[step]]], 7, Color.FromHex("#80c8ffc0"));
    }

    private static Node AddStar(Node sky, Vector2 place)
    {
        var star = sky.AddNode("Star", place.X, place.Y);
        star.AddLight("glow", 0, 0, 170, "#6090ff");
        star.AddLight("flare", 0, 0, 150, "#ffffff").Node.Turning(9);
        return star;
    }

    private static Particles AddComets(Node sky, SlotScene kit) =>
        sky.AddNode("Comets", 260, 480)
            .Add<Particles>(rain =>
            {
                (rain.Atlas, rain.SpriteNames) = (kit.Art, ["comet"]);
                (rain.Life, rain.Speed, rain.Direction) = ((1.6f, 2.2f), (520, 900), (228, 234));
                (rain.Size, rain.Spread) = ((0.5f, 1.5f), new(1500, 60));
            });
}
