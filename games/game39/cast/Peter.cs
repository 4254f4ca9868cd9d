/*
 * Assembles the hero from a body with a sword, an arm and two legs hung on it, and gives him the
 * clips that turn those limbs. Clips reach a limb by its path below the body, so path and limb
 * name must agree. Looping clips end on the values they start with. Cheer and Strike end with arm
 * and sword at -34 and 128, where Idle begins, so he returns to rest without a jump.
 */
using Engine;
using Games.Kit;

namespace Game39;

/// <summary>The hero, put together of parts that his clips turn: he stands, walks, flies and fences.</summary>
public static class Peter
{
    public const string Walk = "walk";
    public const string Fly = "fly";
    public const string Strike = "strike";

    /// <summary>A cue of <see cref="Strike"/>: the sword points at its goal.</summary>
    public const string Struck = "struck";

    /// <summary>From his soles to the tip of his feather, before he is scaled.</summary>
    private const int Height = 270;

    /// <summary>
    /// The part after the slash must be the name given to AddLimb in Add, for these paths are what
    /// the clips look up.
    /// </summary>
    private const string Near = $"{Character.Body}/NearLeg";
    private const string Far = $"{Character.Body}/FarLeg";
    private const string Arm = $"{Character.Body}/Arm";
    private const string Sword = $"{Character.Body}/Sword";

    /// <summary>He stands between his feet, and looks to the right.</summary>
    public static Character Add(Node parent, string art, float x, float y, int height)
    {
        var stand = parent.AddNode("Peter", x, y);
        // The cast to float matters: 300 / 270 gives 1.11, where whole numbers would give 1, and
        // any height below 270 would give 0.
        stand.LocalScale = new((float)height / Height, (float)height / Height, 1);
        var peter = Character.Create(stand, art, "peter", 256, 0, 38);
        AddLimb("Sword", "peter_sword", 26, 98, 176);
        AddLimb("Arm", "peter_arm", -29, 104, 88);
        // Each leg is put at the bottom of the order, behind the body's other parts. The far leg
        // comes second and so ends up behind the near one.
        foreach (var (name, at) in ((string, float)[])[("NearLeg", 15), ("FarLeg", -17)])
            AddLimb(name, "peter_leg", at, 46, 88).Node.SiblingIndex = 0;
        return peter.Add(Idle(), Cheer(), Striding(), Flying(), Striking());

        Sprite AddLimb(string name, string sprite, float left, float top, int size)
        {
            var limb = peter.AddProp(name, sprite, left, top, size, shown: true);
            // Limbs turn about their upper end, as at a shoulder or hip. The left and top given to
            // AddLimb therefore place the joint.
            limb.Pivot = Pivot.Top;
            return limb.Lit();
        }
    }

    /// <summary>
    /// A breath of 2.4 seconds: the body stretches by 2 percent while arm and sword sway by 6 and 8
    /// degrees. Changing the first or last angles here means changing the ends of Cheer and Strike
    /// too.
    /// </summary>
    private static Clip Idle() =>
        new Clip(Acts.IdleName)
            .On(Character.Body)
            .ScaleY((0, 1), (1.2f, 1.02f), (2.4f, 1))
            .On(Arm)
            .Angle((0, -34), (1.2f, -40), (2.4f, -34))
            .On(Sword)
            .Angle((0, 128), (1.2f, 136), (2.4f, 128));

    /// <summary>
    /// Two hops, 70 high and then 40, with the legs spread widest at the top of each. The sword
    /// stays raised through both and comes down by 1.3.
    /// </summary>
    private static Clip Cheer() =>
        new Clip(Acts.CheerName)
            .On(Character.Body)
            .Y(
                (0.1f, 0),
                (0.35f, 70, Ease.OutQuad),
                (0.6f, 0, Ease.InQuad),
                (0.7f, 0),
                (0.9f, 40, Ease.OutQuad),
                (1.1f, 0, Ease.InQuad),
                (1.3f, 0)
            )
            .On(Sword)
            .Angle((0, 128), (0.3f, 176), (1, 170), (1.3f, 128))
            .On(Arm)
            .Angle((0, -34), (0.3f, -150), (1, -140), (1.3f, -34))
            .On(Near)
            .Angle((0.1f, 0), (0.35f, 34), (0.6f, 0), (0.9f, 24), (1.1f, 0))
            .On(Far)
            .Angle((0.1f, 0), (0.35f, -34), (0.6f, 0), (0.9f, -24), (1.1f, 0));

    /// <summary>Two steps, to be looped while the game moves him.</summary>
    private static Clip Striding() =>
        new Clip(Walk)
            .On(Character.Body)
            .Y(
                (0, 0),
                (0.1f, 12, Ease.OutQuad),
                (0.2f, 0, Ease.InQuad),
                (0.3f, 12, Ease.OutQuad),
                (0.4f, 0, Ease.InQuad)
            )
            .Angle((0, -4), (0.2f, -7), (0.4f, -4))
            .On(Near)
            .Angle((0, 34), (0.2f, -34), (0.4f, 34))
            .On(Far)
            .Angle((0, -34), (0.2f, 34), (0.4f, -34))
            .On(Arm)
            .Angle((0, 40), (0.2f, -40), (0.4f, 40))
            .On(Sword)
            .Angle((0, 104), (0.2f, 124), (0.4f, 104));

    /// <summary>
    /// The body leans and bobs once a second while the legs kick twice, in opposite phase. The arm
    /// has a single key, which holds it at -30 and overrides the pose of the clip before.
    /// </summary>
    private static Clip Flying() =>
        new Clip(Fly)
            .On(Character.Body)
            .Angle((0, -52), (0.5f, -46), (1, -52))
            .Y((0, 0), (0.5f, 16), (1, 0))
            .On(Near)
            .Angle((0, -6), (0.25f, -16), (0.5f, -6), (0.75f, -16), (1, -6))
            .On(Far)
            .Angle((0, -16), (0.25f, -4), (0.5f, -16), (0.75f, -4), (1, -16))
            .On(Arm)
            .Angle((0, -30))
            .On(Sword)
            .Angle((0, 158), (0.5f, 166), (1, 158));

    /// <summary>
    /// The sword swings back to 210, then thrusts to 84 at 0.36, where the cue is given. It is held
    /// there until 0.6 so that the hit can be seen, and then returns to its rest angle. Moving the
    /// thrust means moving the cue with it.
    /// </summary>
    private static Clip Striking() =>
        new Clip(Strike)
            .On(Character.Body)
            .Angle((0, 0), (0.2f, 12), (0.36f, -14, Ease.InQuad), (0.9f, 0))
            .On(Arm)
            .Angle((0, -34), (0.36f, -80), (0.9f, -34))
            .On(Sword)
            .Angle((0, 128), (0.2f, 210), (0.36f, 84, Ease.InQuad), (0.6f, 84), (0.9f, 128))
            .Cue(0.36f, Struck);
}
