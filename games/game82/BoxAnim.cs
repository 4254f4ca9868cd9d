/*
 * Plays the row of chests, whose last place is the island. For each place in turn a chest shakes,
 * opens to show its multiplier, and sends that multiplier into the win; only then does the counter
 * move on to the next. The counter decides which chest the methods act on, so openBox has to come
 * before openBox2. backToStart closes what was opened and begins again at the first chest.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game82;

/// <summary>The chests on the chart.</summary>
public sealed class BoxAnim : Component
{
    private const int Island = GameData.Chests - 1;
    private const int FlightFrames = 24;
    private const float FadeSeconds = 0.8f;

    private static readonly Clip Ready = new Clip()
        .Looping()
        .Y((0, 0), (0.15f, 14, Ease.OutQuad), (0.3f, 0, Ease.InQuad), (0.4f, 0))
        .Angle((0, 0), (0.1f, 9), (0.25f, -9), (0.4f, 0));

    /// <summary>
    /// The keys for height and angle at time 0 undo whatever position the shaking left the chest
    /// in.
    /// </summary>
    private static readonly Clip Open = new Clip()
        .Y((0, 0))
        .Angle((0, 0))
        .Scale((0, 1), (0.25f, 1.7f, Ease.OutBack), (0.9f, 1.5f), (1.2f, 1));
    private static readonly Clip Default = new Clip().Y((0, 0)).Angle((0, 0)).Scale((0, 1), (0.1f, 1));

    private SoundHolder sound = null!;
    private Sprite[] chests = [];

    /// <summary>The island at rest, which fades in over the one that has been plundered.</summary>
    private Sprite calm = null!;
    private Node prize = null!;
    private AbstractSpriteNumber odds = null!;
    private Particles gold = null!;
    /// <summary>
    /// How many places have been emptied, which is also the index of the next one. It runs from 0
    /// to GameData.Chests, one past the last index.
    /// </summary>
    private int m_iNext;

    /// <summary>
    /// True as soon as the chests before the island are empty, and still true after the island is
    /// opened, until backToStart.
    /// </summary>
    public bool IsAtIsland => m_iNext >= Island;

    /// <summary>
    /// Once the island is emptied the counter is past the array; this holds it at the island.
    /// </summary>
    private int Current => Math.Min(m_iNext, Island);

    public static float XOf(int chest) => -190 + 97 * chest;

    public static BoxAnim Create(SlotScene kit, Node chart, SoundHolder sound) =>
        chart.Add<BoxAnim>(anim =>
        {
            anim.sound = sound;
            anim.chests =
            [
                .. Enumerable
                    .Range(0, GameData.Chests)
                    .Select(i =>
                        chart
                            .AddNode("Chest", XOf(i), i == Island ? 2 : -14)
                            .AddSprite(i == Island ? "island" : "chest", atlas: kit.Bundle)
                    ),
            ];
            // Play and backToStart demand a ClipPlayer on each chest, the island included.
            foreach (var chest in anim.chests)
                chest.Node.Add<ClipPlayer>();
            anim.calm = chart.AddSprite("island", XOf(Island), 2, atlas: kit.Bundle);
            anim.calm.Alpha = 0;
            anim.gold = Game.Tool.CoinScene.AddCoins(kit.Amounts);
            (anim.gold.Life, anim.gold.Speed, anim.gold.Gravity) = (1.1f, (200, 460), 1400);
            (anim.gold.Size, anim.gold.Spread) = ((0.25f, 0.45f), new(30, 10));
            anim.prize = kit.Notices.AddNode("Odds");
            anim.prize.AddRays(0, 0, 300);
            (anim.odds, anim.prize.Active) = (kit.AddNumber(anim.prize, 0, 0, 84), false);
        });

    /// <summary>
    /// Does nothing when everything is open. The sounds loop and are not ended here or in
    /// stopShakingBox.
    /// </summary>
    public void shakingBox()
    {
        if (m_iNext >= GameData.Chests)
            return;
        Play(Ready);
        sound.PlaySound(m_iNext == Island ? eSound.eS_RG_InIsland : eSound.eS_RG_ChestJump, loop: true);
        if (m_iNext == Island)
            sound.PlaySound(eSound.eS_RG_GoIsland);
    }

    /// <summary>The island stays as it is until the ship is back.</summary>
    public void stopShakingBox()
    {
        if (m_iNext < Island)
            Play(Default);
    }

    public void openBox(float multiplier)
    {
        var chest = chests[Current];
        Play(Open);
        if (Current != Island)
            chest.SpriteName = "chest_open";
        // Coins and multiplier hang under other parents than the chest, so they are moved to its
        // place each time.
        gold.Node.Position = chest.Node.Position;
        gold.Emit(Current == Island ? 60 : 20);
        // At most one decimal, with a point in every culture: 2.5 gives x2.5 and 3 gives x3.
        odds.SetNumber("x" + multiplier.ToString("0.#", CultureInfo.InvariantCulture));
        (prize.Active, prize.Position) = (true, chest.Node.Position - new Vector3(0, 76, 0));
        Tween.Value(0, 1, 0.3f, size => prize.LocalScale = new(size, size, 1)).Ease(Ease.OutBack).Bind(this);
    }

    /// <summary>The chest is empty: its multiplier flies into the win.</summary>
    public IEnumerator openBox2(Node win)
    {
        if (Current != Island)
            chests[Current].SpriteName = "chest_empty";
        // From here on Current means the next chest, so the empty picture has to be set before.
        m_iNext++;
        var start = prize.Position;
        for (var frame = 1f; frame <= FlightFrames; frame++)
        {
            // The cube makes the flight start slowly: after 12 of 24 frames an eighth of the way
            // is done. At the end share is 1, and the number arrives half as large again.
            var share = MathF.Pow(frame / FlightFrames, 3);
            (prize.Position, prize.LocalScale) = (
                Vector3.Lerp(start, win.Position, share),
                new(1 + share / 2, 1 + share / 2, 1)
            );
            yield return null;
        }
        prize.Active = false;
    }

    public void backToStart()
    {
        // Only chests that were opened fade, and each gets its closed picture while it is
        // invisible.
        foreach (var chest in chests.Take(Math.Min(m_iNext, Island)))
            Fade(chest, 1, () => chest.SpriteName = "chest");
        // The resting island works the other way round: it fades in from 0, covers the used one
        // while that is reset, and fades out again.
        if (m_iNext >= Island)
            Fade(calm, 0, () => chests[Island].Node.Need<ClipPlayer>().Play(Default));
        // Can be set at once, because the fades hold on to their sprites and no longer ask the
        // counter.
        m_iNext = 0;
    }

    /// <summary>There and back, with a change in between.</summary>
    private void Fade(Sprite sprite, float usual, Action change) =>
        Tween
            .Value(usual, 1 - usual, FadeSeconds, alpha => sprite.Alpha = alpha)
            .Call(change)
            .Then(1 - usual, usual, FadeSeconds, alpha => sprite.Alpha = alpha)
            .Bind(this);

    private void Play(Clip clip) => chests[Current].Node.Need<ClipPlayer>().Play(clip);
}
