/*
 * Keeps the player's treasure bowl on screen, with its own running count of the coins. Create
 * builds the nodes, then Init gives the contents and the capacity, and SetBet the bet by which the
 * coins are valued. Both end in UpdateImageByFullness, which draws heap, number and caption from
 * these three. New wilds come in through PlayCoinFlyAnimationFromPositions, which adds them at the
 * present bet, and PlayFullPotAnimation takes a capacity's worth out again. Call Init before the
 * first redraw: while the capacity is 0, IsFull is true and the bowl shows as full.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using Game.Tool;
using Games.Kit;

namespace Game215;

/// <summary>
/// The treasure bowl beside the reels, out of which a porcelain dragon looks. Every new wild throws a coin into it, and its
/// heap grows. A full one erupts, and the choose game begins.
/// </summary>
public sealed class CoinPot : Component
{
    /// <summary>The heap has so many heights.</summary>
    private const int Stages = 12;

    private const float flyCoinTime = 0.6f;
    private const float GetCoinSeconds = 0.3f;
    private const float FullPotSeconds = 2.4f;

    /// <summary>From the foot of the bowl.</summary>
    private static readonly Vector2 Mouth = new(0, 190);

    private const string Opened = "聚寶盆開盆";

    private SlotScene kit = null!;
    private Title title = null!;
    private SoundHolder sounds = null!;
    private Character keeper = null!;
    private Node bowl = null!;
    private Node heap = null!;
    private Node glory = null!;
    private Particles fountain = null!;
    private AbstractSpriteNumber count = null!;
    private Label capacityText = null!;
    private int capacity;

    /// <summary>As counted here: the house tells it only when the player sits down.</summary>
    private Pot contents = new(0, 0);

    /// <summary>
    /// Values the old coins as well as new ones. 100 coins won at 10,000 carry a stake of
    /// 1,000,000, so at 20,000 CurrentCoin is 50, and back at 10,000 it is 100 again.
    /// </summary>
    private int bet;

    /// <summary>That count for the present bet.</summary>
    public int CurrentCoin => contents.CoinsFor(bet);

    public bool IsFull => CurrentCoin >= capacity;

    public static CoinPot Create(SlotScene kit, SoundHolder sounds)
    {
        var place = kit.Ground.AddNode("Pot", -490, 4);
        return place.Add<CoinPot>(pot =>
        {
            (pot.kit, pot.sounds, pot.title) = (kit, sounds, new(kit, Opened));
            pot.glory = place.AddNode("Glory", 0, Mouth.Y + 60);
            // before a white sky only a covering light is seen
            foreach (var (light, color) in ((string, string)[])[("rays", "#ffb020e0"), ("glow", "#ffd860e0")])
            {
                var gold = pot.glory.AddSprite(light, 0, 0, 760, 760);
                gold.Color = Color.FromHex(color);
                gold.Node.Turning(12);
            }
            pot.glory.Active = false;
            pot.keeper = Character.Create(place, kit.Bundle, "hero", 236, 0, 150);
            pot.bowl = place.AddNode("Bowl");
            pot.bowl.LocalScale = new(0.9f, 0.9f, 1);
            // The back wall goes in before the heap and the front after it, so that the coins lie
            // inside the bowl.
            pot.bowl.AddSprite("bowl_back", 0, 188, 296, 56, kit.Bundle);
            pot.heap = pot.bowl.AddNode("Heap");
            AddHeap(pot.heap);
            pot.bowl.AddSprite("bowl", 0, 94, atlas: kit.Bundle);
            pot.count = kit.AddNumber(pot.bowl, 0, 112, 74, figures: "gold");
            pot.capacityText = pot.bowl.AddLabel("", 0, 66, 22, TextStyle.Outlined, 170);
            pot.bowl.AddGlints(0, 200, 240, 60);
            pot.fountain = place.AddCoins(0, Mouth.Y);
            pot.fountain.Stop();
            kit.Won.Add(pot.Cheer);
        });
    }

    public void Init(Pot pot, int potCapacity)
    {
        (contents, capacity) = (pot, potCapacity);
        UpdateImageByFullness();
    }

    public void SetBet(int totalBet)
    {
        bet = totalBet;
        UpdateImageByFullness();
    }

    public void UpdateImageByFullness()
    {
        // Division rounds down, so the last height is kept for a full bowl: 149 of 150 coins give
        // 149 * 12 / 150 = 11, and 49 * 11 / 12 = 44 of the heap's 49 coins are shown. IsFull is
        // tested first, which also keeps a capacity of 0 out of the division.
        var stage = IsFull ? Stages : CurrentCoin * Stages / capacity;
        for (var coin = 0; coin < heap.Children.Count; coin++)
            heap.Children[coin].Active = coin < heap.Children.Count * stage / Stages;
        capacityText.Text = IsFull ? "滿盆！即將開盆" : $"滿 {capacity} 枚開盆";
        count.SetNumber(CurrentCoin.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>A coin from each place, all at once.</summary>
    public IEnumerator PlayCoinFlyAnimationFromPositions(Vector3[] places)
    {
        sounds.PlaySound("coin_fly");
        Routine[] flights = [.. places.Select(place => Run(Fly(place)))];
        yield return Wait.While(() => !Array.TrueForAll(flights, flight => flight.Done));
        contents = contents.With(places.Length, bet);
        UpdateImageByFullness();
        sounds.PlaySound("coin");
        yield return Motions.Over(GetCoinSeconds, Squash);
    }

    /// <summary>The picture stays full until the choose game has come into view.</summary>
    public IEnumerator PlayFullPotAnimation()
    {
        // Without does not check that the bowl is full, so call this when IsFull is true, or the
        // coins can fall below zero. The next UpdateImageByFullness shows what remains.
        contents = contents.Without(capacity, bet);
        sounds.PlaySound("pot_full");
        keeper.Play(Acts.CheerName);
        glory.Active = true;
        title.Open(Opened);
        (fountain.Rate, fountain.Speed, fountain.Life, fountain.Gravity) = (70, (500, 1000), (1.4f, 2), 900);
        fountain.Play();
        // 60 radians make about nine and a half swings, and the factor 1 - share lets them die
        // away from 3 degrees to 0, so the bowl ends upright.
        yield return Motions.Over(FullPotSeconds, share => bowl.LocalAngle = 3 * MathF.Sin(share * 60) * (1 - share));
        fountain.Stop();
        glory.Active = false;
        title.Close();
    }

    private static void AddHeap(Node heap)
    {
        const int rows = 6;
        for (var row = 0; row < rows; row++)
        {
            // Each higher row is shorter: half is 122, 113, about 97, 75, 50 and 21, which gives
            // 12, 11, 10, 8, 5 and 3 coins. Rows are added from the bottom, and
            // UpdateImageByFullness relies on that order to fill the heap upwards.
            var half = 122 - MathF.Pow(row, 1.5f) * 9;
            for (var x = -half; x <= half; x += 21)
            {
                // any disorder will do, as long as it is always the same one
                var pick = (int)(x * 7 + row * 31 + 2000) % 12;
                // One number sets picture, shift and turn. At x = -122 in row 0 it is (-854 +
                // 2000) % 12 = 6: coin_06, shifted by 0 and turned by 222. The 2000 keeps it from
                // being negative.
                var coin = heap.AddSprite(
                    $"coin_{pick:00}",
                    x + pick - 6,
                    180 + row * 11 - MathF.Abs(x) * 0.1f,
                    42,
                    42
                );
                coin.Node.LocalAngle = pick * 37;
            }
        }
    }

    private IEnumerator Fly(Vector3 from)
    {
        var start = kit.Amounts.ToLocal(from);
        var coin = kit.Amounts.AddSprite("coin_00", start.X, start.Y, 56, 56).Node;
        coin.AddLight("glow", 0, 0, 130);
        coin.Turning(0.4f);
        var trail = Trail.Create(kit.Amounts, coin);
        var mouth = kit.Amounts.ToLocal(Node.ToWorld(new(Mouth, 0)));
        yield return coin.FlyTo(new(mouth.X, mouth.Y), flyCoinTime, arc: 90);
        coin.Destroy();
        trail.Node.Destroy();
    }

    private void Cheer(long win)
    {
        if (!kit.IsSmall(win) && keeper.Node.ActiveInTree && keeper.Playing == keeper.RestClip)
            keeper.Play(Acts.CheerName);
    }

    private void Squash(float share)
    {
        // Halfway the bowl is 0.954 wide and 0.846 high. At both ends the sine is 0, which leaves
        // the 0.9 that Create has set.
        var bump = 0.06f * MathF.Sin(share * MathF.PI);
        bowl.LocalScale = new(0.9f * (1 + bump), 0.9f * (1 - bump), 1);
    }
}
