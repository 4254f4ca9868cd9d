using Engine;
using Games.Kit;

namespace Game14;

/// <summary>
/// A terrace at dusk, the same on fire after a long cascade, and the inside of the music box, where two climb their wedding
/// cake, a step a round.
/// </summary>
public sealed class CSceneMgr
{
    public const string Calm = "";
    public const string Hot = "hot";
    public const string MusicBox = "bonus";

    private const float SideX = -490;

    /// <summary>To the waist; her gown reaches the ground.</summary>
    private const int BrideSize = 230;

    /// <summary>The heights at which the two stand: before the cake, and on each of its tiers.</summary>
    private static readonly int[] Steps = [-198, -136, -94, -54, -16, 20];

    /// <summary>After 15 frames the new scene stands alone.</summary>
    private const float TurnSeconds = 0.25f;

    private const float HopSeconds = 0.5f;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Sprite heart;
    private readonly Particles m_TurnEffect;
    private readonly Character[] dancers;
    private readonly Node couple;
    private readonly List<Node> brides = [];
    private readonly Firework sparks;

    public CSceneMgr(SlotScene kit, SoundHolder sounds)
    {
        (this.kit, this.sounds) = (kit, sounds);
        kit.Worlds.ChangesCabinet = false;
        kit.AddScenery("heart");
        var hot = kit.AddWorld(Hot);
        hot.AddMotes("#ff9a50", rise: 110);
        hot.AddDrift("rose", "heart").Rate = 5;
        foreach (var world in (World[])[kit.Home, hot])
        {
            foreach (var x in (int[])[-760, -386, 392, 760])
                world.Stand("urn", x, 170, sway: 0, sunk: 4);
            world.AddFlyer("dove", -430, 220, 84);
            var bride = kit.AddCharacter("hero", SideX, BrideSize, world, y: 174);
            bride.Add(Acts.Rock());
            bride.AddProp("Hem", "hem", 0, 108, 246, shown: true);
            bride.AddProp("Gown", "gown", 0, -60, 270, shown: true).Node.SiblingIndex = 0;
            brides.Add(bride.Node);
        }

        var box = kit.AddWorld(MusicBox);
        box.AddMotes("#c8ecff", "sparkle");
        box.AddDrift("notes").Rate = 1;
        box.AddRays("#a0d8ff70", SideX, 20, 460);
        box.Node.AddSprite("music_box", SideX, -196, atlas: kit.Bundle);
        box.Node.AddSprite("cake", SideX, -53, atlas: kit.Bundle);
        sparks = box.Node.Add<Firework>();
        couple = box.Node.AddNode("Couple", SideX, Steps[0]);
        dancers =
        [
            Character.Create(couple, kit.Bundle, "gentleman", 128, 35),
            Character.Create(couple, kit.Bundle, "lady", 128, -35, -3),
        ];
        foreach (var dancer in dancers)
            dancer.Add(new Clip(Acts.IdleName).On(Character.Body).Flip((0, 0), (1, 0), (1.8f, 360), (2.4f, 360)));

        heart = kit.Front.AddSprite("heart", 0, kit.AmountY - 2, 60, 60, kit.Bundle);
        heart.Node.Beating();
        m_TurnEffect = kit
            .Front.AddNode("Turn")
            .Add<Particles>(hearts =>
            {
                (hearts.Atlas, hearts.SpriteNames, hearts.Life) = (
                    kit.Art,
                    ["heart", "heart_bonus", "notes"],
                    (0.6f, 1.1f)
                );
                (hearts.Speed, hearts.Size, hearts.Spread) = ((300, 900), (0.2f, 0.7f), new(300, 200));
                hearts.AlphaOverLife = new((0.6f, 1), (1, 0));
            });
    }

    public void TurnScene(string scene)
    {
        var current = kit.Worlds.Current.Name;
        if (scene == current)
            return;
        if (scene == MusicBox || current == MusicBox)
        {
            heart.SpriteName = scene == MusicBox ? "heart_bonus" : "heart";
            m_TurnEffect.Emit(60);
        }
        else if (scene == Hot)
        {
            sounds.PlaySound("transform");
        }
        kit.Worlds.Show(scene, TurnSeconds);
    }

    /// <summary>While her portrait hangs elsewhere, she is gone.</summary>
    public void ShowBride(bool isShown) => brides.ForEach(bride => bride.Active = isShown);

    /// <summary>The grid gets the frame of the present scene.</summary>
    public void ChangeFrame() => kit.Worlds.DressCabinet();

    /// <summary>The dancers turn faster with each round, and hop a step higher.</summary>
    public void Dance(int round)
    {
        Array.ForEach(dancers, dancer => dancer.Speed = Math.Min(3, 0.85f + 0.15f * round));
        var (from, to) = (couple.LocalPosition.Y, Steps[Math.Min(round, Steps.Length) - 1]);
        Tween.Value(0, 1, HopSeconds, Hop).Bind(sparks);
        if (round == 1)
            return;
        sounds.PlaySound("hop");
        // on the top the whole sky celebrates, round after round
        foreach (var (x, y) in round < Steps.Length ? [(0, 60)] : ((int, int)[])[(0, 150), (-90, 90), (90, 100)])
            sparks.Burst(new(SideX + x, to + y), Color.FromHex("#ff9ad0"));

        void Hop(float share) =>
            couple.LocalPosition = new(SideX, float.Lerp(from, to, share) + 46 * MathF.Sin(share * MathF.PI), 0);
    }
}
