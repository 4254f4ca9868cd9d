/*
 * Builds the pages for characters, a lit stage and curtains, which SlotPages registers through
 * RegisterAll. ShowActs sets out one peacock per clip, ShowStage puts lamps and a moving comet on
 * one ellipse, and ShowCurtain changes from one world to another behind a given curtain. Each
 * loads its art before it creates anything.
 */
using Engine;
using Games.Kit;
using Public;

namespace Desktop;

/// <summary>The kit's characters and curtains, in the art of game 240; its doors are those of game 244.</summary>
internal static class StagePages
{
    private const string Art = "game240";

    public static void RegisterAll()
    {
        Scenes.Register("characters", ShowActs);
        Scenes.Register("stage", ShowStage);
        // The doors need the bundle of game 244; the flash does with the default, 240.
        Scenes.Register("curtain/doors", scene => ShowCurtain(scene, kit => Curtain.Doors(kit, "door"), 244));
        Scenes.Register("curtain/flash", scene => ShowCurtain(scene, kit => Curtain.Flash(kit, "#fff0c8")));
    }

    private static void ShowActs(Node scene)
    {
        Assets.Load("ui", Art);
        Sky.Build(scene);
        Clip[] clips =
        [
            Acts.Hover("Hover"),
            Acts.Cheer("Cheer"),
            Acts.Enter("Enter", from: -160),
            Acts.Leave("Leave", to: -160),
            Acts.Walk("Walk"),
            Acts.Attack("Attack", reach: 90),
            Acts.Hurt("Hurt"),
            Acts.Fall("Fall"),
            Acts.Sleep("Sleep"),
            Acts.Eat("Eat", 1, "Leaf"),
            Acts.Throw("Throw", 1, "Leaf"),
            Acts.Twirl("Twirl").Skin(0.25f, "moon"),
        ];
        foreach (var (i, clip) in clips.Index())
        {
            // Four in a row, 300 apart, and each further row 220 lower; i / 4 is a whole number.
            // Clip 9, "Eat", is in column 1 of row 2, at x = -150 and y = -300.
            var (x, y) = ((i % 4 - 1.5f) * 300, 140 - i / 4 * 220);
            // no scenery shines on them here
            var peacock = Character.Create(scene, Art, "peacock", 150, x, y).Unlit();
            // Eat and Throw name the prop "Leaf", and Twirl the skin "moon", so these names must
            // match. Each peacock gets both, whatever its clip.
            peacock.AddProp("Leaf", "leaf", 66, 80, 56);
            // With the clip as its own rest clip, the figure has no other one to fall back to.
            peacock.AddSkin("moon", (Character.Figure, "peacock_moon")).Add(clip).RestClip = clip.Name;
            scene.AddLabel(clip.Name, x, y - 22, 22, TextStyle.Outlined);
        }
    }

    /// <summary>Figures in the light of their scenery, lamps in even steps on an ellipse, a comet that runs round it, and bursts.</summary>
    private static void ShowStage(Node scene)
    {
        Assets.Load("ui", Art);
        scene.AddSprite("scenery", atlas: Art);
        foreach (var side in (int[])[-1, 1])
        {
            // One stands at x = -500 and one at 500; the right one is mirrored.
            var peacock = Character.Create(scene, Art, "peacock", 260, side * 500, -250);
            peacock.CastShadow();
            peacock.Mirrored = side > 0;
        }
        // The lamps and the comet share this track, so the comet passes right over them.
        var track = new Ellipse(330, 150);
        for (var i = 0; i < 24; i++)
        {
            var place = track.At(i / 24f);
            // Lamps grow with nearness: 0.5 gives 26 + 8 = 34.
            var size = 26 + (int)(16 * track.NearnessOf(place));
            scene.AddSprite("round_gold", place.X, place.Y, size, size);
        }
        var comet = scene.AddLight("flare", 0, 0, 90, "#fff0c0").Node;
        Trail.Create(scene, comet);
        var firework = scene.AddNode("Firework").Add<Firework>();
        firework.Later(0.5f, () => firework.Burst(new(0, 60), Color.FromHex("#ff6080")), every: 1.5f);
        comet.Add<Orbit>(orbit => orbit.Track = track);
    }

    private static void ShowCurtain(Node scene, Func<SlotScene, Curtain> build, int game = 240)
    {
        // The board is that of game 240 even when the art is from another game.
        Assets.Load("ui", SlotPanelScene.Art, $"game{game}");
        var kit = new SlotScene(scene, game, Game240.Scene.Board);
        kit.AddWorld("free");
        // The curtain has to be in place before the change below, which names the world added
        // above.
        kit.Worlds.Curtain = build(kit);
        kit.Root.Parent = scene;
        kit.Worlds.Later(0.2f, () => kit.Worlds.Change("free"));
    }

    /// <summary>
    /// Moves its node along the track by the clock, not by steps, so a slow frame doesn't hold it
    /// back.
    /// </summary>
    private sealed class Orbit : Component
    {
        public Ellipse Track { get; set; } = null!;

        protected override void OnUpdate()
        {
            // A round takes 2.5 units of Time.Now: 1.25 is half way round. The value isn't
            // wrapped, so it grows past 1 after the first round.
            var place = Track.At((float)(Time.Now / 2.5));
            Node.LocalPosition = new(place.X, place.Y, 0);
        }
    }
}
