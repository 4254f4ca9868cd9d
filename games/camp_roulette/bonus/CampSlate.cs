/*
 * Lets the player pick one of two cards and plays the reveal of the camp. Play is a coroutine that
 * builds both cards, waits for a click or for auto play to run out, turns the chosen card, darkens
 * the other, and removes everything at the end. Each card from AddCard has a back, an invisible
 * "Front" group above it and one ClipPlayer, on which the clips of this class follow each other.
 * The clips find their targets by node name, so names and clips must change together.
 */
using System.Collections;
using Engine;
using Game.Tool;
using Games.Kit;
using Public;

namespace Games.CampRoulette;

/// <summary>Two cards, face down. Both belong to the server's camp: the pick only says which of them turns.</summary>
public sealed class CampSlate(SlotScene kit, Node layer, SoundMgr m_SoundMgr)
{
    /// <summary>Of the nodes that take the click.</summary>
    public const string CardName = "CampCard";

    private const int g_iAutoSelectTick = 30;
    private const int g_iWaitForDoEndAni = 10;
    private const float TurnSeconds = 0.16f;
    private const float CardX = 170;

    private static readonly Color Dark = Color.FromHex("#504860");

    /// <summary>
    /// The card narrows to nothing at 0.08 s, and at that moment the front becomes opaque, so the
    /// change of face is not seen. It is wide again at 0.16 s.
    /// </summary>
    private static readonly Clip ToTurn = new Clip()
        .ScaleX((0, 1), (TurnSeconds / 2, 0, Ease.Linear), (TurnSeconds, 1, Ease.Linear))
        .On("Front")
        .Alpha((0, 0), (TurnSeconds / 2, 1, Ease.Hold));

    private static readonly Clip ToDark = new Clip().On(CardName).Color(0, Color.White, TurnSeconds, Dark);

    private static readonly Clip ToDarkEnd = new Clip().Y((0.1f, 0), (0.6f, -760, Ease.InBack));

    /// <summary>From the entry of the cards until they have gone.</summary>
    public IEnumerator Play(Camp camp, Action picked)
    {
        var slate = layer.AddNode("Slate", 0, -24);
        var title = kit.AddWord(slate, "請選一張牌", 0, 252, 96, 520).Beating(1.05f);
        Node? chosen = null;
        Node[] cards = [AddCard(slate, camp, -1), AddCard(slate, camp, 1)];
        m_SoundMgr.playSound(ESound.CAMP_SLATE_ENTER);
        // The hit areas are added only after the entry, so a flying card can't be picked. Both
        // cards enter with clips of the same length, so waiting for one is enough.
        yield return UntilStill(cards[0]);
        // The ??= keeps the first click: a later one on the other card changes nothing.
        foreach (var card in cards)
            Touch.On(card.Find(CardName)!.Add<HitArea>().Node).Click.Add(_ => chosen ??= card);

        // a click in the countdown leaves its count to the wait that follows
        var (tick, isAuto) = (0, GameControlPanel.IsAutoPlay);
        // Without auto play, tick stays 0 and the wait has no end but a click. Auto play is read
        // once before the loop, so switching it during the wait has no effect on this pick.
        while (chosen == null && !(isAuto && ++tick > g_iAutoSelectTick))
            yield return null;
        Log.Info(chosen == null ? "[選擇陣營]auto" : "[選擇陣營]onClcik");
        // Time ran out: a random card is taken, and tick goes back to 0 so that the turn gets its
        // full wait.
        if (chosen == null)
            (chosen, tick) = (Maths.RandomOf(cards), 0);
        var other = cards.First(card => card != chosen);
        m_SoundMgr.playSound(camp.PickSound);
        (title.Active, chosen.SiblingIndex) = (false, slate.Children.Count - 1);
        Animate(chosen, ToTurn);
        Animate(other, ToDark);
        // Runs while the card is still turning, so the caller hears of the pick well before Play
        // has finished.
        picked();
        // A click at tick 4 leaves 10 - 4 = 6 frames. One at tick 25 would give -15, so the least
        // is 1 frame. A pick without countdown waits all 10.
        yield return Wait.Frames(Math.Max(1, g_iWaitForDoEndAni - tick));

        chosen.AddSparks(Color.FromHex(camp.Light)).Emit(70);
        Animate(chosen, ToEnd(chosen.LocalPosition.X));
        Animate(other, ToDarkEnd);
        // The chosen card takes 1.8 s to go and the other only 0.6 s, so both are gone when the
        // slate is destroyed.
        yield return UntilStill(chosen);
        slate.Destroy();
    }

    private static Clip ToStart(int side) =>
        new Clip()
            .X((0.2f, 0), (0.8f, side * CardX, Ease.OutBack))
            .Angle((0, side * 200), (0.7f, 0, Ease.OutCubic))
            .Scale((0, 0), (0.6f, 1, Ease.OutBack));

    /// <summary>
    /// Starts from the card's own x, so it doesn't jump on its way to the middle. The front is set
    /// opaque again because the wait before may be a single frame, too short for ToTurn to have
    /// shown it.
    /// </summary>
    private static Clip ToEnd(float x) =>
        new Clip()
            .X((0, x), (0.5f, 0))
            .Y((0, 0), (0.5f, 40))
            .Scale((0, 1), (0.5f, 1.3f, Ease.OutBack), (1.5f, 1.34f), (1.8f, 0, Ease.InBack))
            .On("Front")
            .Alpha((0, 1));

    private static void Animate(Node card, Clip clip) => card.Need<ClipPlayer>().Play(clip);

    private static IEnumerator UntilStill(Node card) => Wait.While(() => card.Need<ClipPlayer>().IsPlaying);

    private Node AddCard(Node slate, Camp camp, int side)
    {
        var card = slate.AddNode(side < 0 ? "Left" : "Right");
        card.AddLight("glow", 0, 0, 560, camp.Light).Breathing(0.4f, 1.4f);
        // Play looks for the click target under this name, and ToDark tints the node that bears
        // it.
        card.AddSprite($"card_back_{camp.Name}", atlas: kit.Bundle).Node.Name = CardName;
        var front = card.AddNode("Front").Add<Sprite>(group => group.Alpha = 0).Node;
        front.AddRays(0, 0, 760, camp.Light);
        front.AddSprite($"card_{camp.Name}", atlas: kit.Bundle);
        Character.Create(front, kit.Bundle, camp.Name, 210, 0, -76);
        kit.AddWord(front, camp.Title, 0, -112, 96, 220);
        card.AddGlints(0, 0, 230, 340, rate: 5);
        // Started while the card is built, so that UntilStill finds it playing and doesn't return
        // at once.
        card.Add<ClipPlayer>().Play(ToStart(side));
        return card;
    }
}
