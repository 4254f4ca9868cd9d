/*
 * Plays one reveal at a time as a routine, on a node that is inactive between reveals. OpenGetCard
 * ends a reveal that is still running, builds a new stage in show, and runs ShowCard for exactly
 * one card or ShowPackage otherwise. Both routines finish in Close, which destroys the stage and
 * calls the caller's callback. Taps and the back key only set isTapped; Tap clears it and waits
 * for it, which is how input moves the package routine on.
 */
using System.Collections;
using Engine;
using Lobby;

namespace CollectionBook;

/// <summary>
/// Reveals new cards, over the hall or a game. A single card turns over and leaves by itself; a package waits to be torn
/// open, and its cards to be put away.
/// </summary>
public sealed class GetCardMgr : Component
{
    /// <summary>Above the windows, below flying coins.</summary>
    private const int Depth = 150;
    private const int Slots = 5;
    private const float m_fGetCardWaitSecond = 0.5f;

    private static readonly string[] Lights = ["#c8e0ff", "#ffc84a", "#ff80e0"];

    private readonly EventSounds sounds = new(CardMgr.Art);
    private Node? show;
    private Action? m_dOnGetCardEnd;
    private bool isTapped;

    public static GetCardMgr Build(Node parent)
    {
        var root = new Node(nameof(GetCardMgr)) { Active = false, Parent = parent };
        root.Add<Panel>(panel => panel.Depth = Depth);
        var reveal = root.Add<GetCardMgr>();
        var mask = UITextureWithBlackBG.Create(root);
        mask.SetMaskAlphaValue(200);
        Touch.On(mask.Node).Click.Add(_ => reveal.isTapped = true);
        // the back key counts as a tap, and so never reaches the window or the game beneath
        root.Add<Overlay>(overlay => (overlay.Back, overlay.Close) = (() => reveal.isTapped = true, reveal.Close));
        return reveal;
    }

    public void OpenGetCard(ECardRarity package, CardData[] cards, Action? onEnd)
    {
        // Comes before the new callback is stored, so that the caller of an interrupted reveal is
        // still called back, with its own callback.
        Close();
        (m_dOnGetCardEnd, Node.Active) = (onEnd, true);
        show = Node.AddNode("Show");
        // a single card has the colour of its own rarity
        var colour = cards is [var only] ? only.g_eRarity : package;
        // The rarity's number is the index into Lights; one outside the array gets the first
        // colour.
        show.AddRays(0, 0, 820, Lights.ElementAtOrDefault((int)colour) ?? Lights[0]).SpringingUp();
        show.AddGlints(0, 0, 900, 480, 10);
        // Cards past the fifth are dropped. An empty array also takes the package path, and then
        // has nothing to turn over.
        Run(cards is [var single] ? ShowCard(show, single) : ShowPackage(show, colour, [.. cards.Take(Slots)]));
    }

    /// <summary>
    /// Yielded, it holds the caller until the clip is over; handed to Run, it plays beside the
    /// caller's next steps.
    /// </summary>
    private static IEnumerator Play(Node node, Clip clip)
    {
        var player = node.GetOrAdd<ClipPlayer>();
        player.Play(clip);
        yield return Wait.For(() => !player.IsPlaying);
    }

    private IEnumerator ShowCard(Node stage, CardData data)
    {
        var card = new CardMgr(stage, 0, 0, 2);
        card.Show(CardMgr.BackOf(data.g_eRarity));
        PlaySoundOf(data);
        stage.AddLabel("獲得卡片！", 0, 250, 52, TextStyle.Title).Node.SpringingUp(0.2f);
        yield return Play(
            card.Node,
            new Clip().Scale((0, 0.1f), (0.35f, 1, Ease.OutBack)).Angle((0, -200), (0.35f, 0))
        );
        yield return TurnOver(card, data);
        yield return Play(card.Node, new Clip().Scale((0, 1), (0.2f, 1.12f, Ease.OutQuad), (0.4f, 1, Ease.OutBack)));
        yield return Wait.Seconds(m_fGetCardWaitSecond);
        yield return Play(card.Node, new Clip().Scale((0, 1), (0.3f, 0.1f)).Y((0, 0), (0.3f, -380, Ease.InCubic)));
        // Has to be the last step, since Close stops the routines and destroys the stage that the
        // card hangs on.
        Close();
    }

    private IEnumerator ShowPackage(Node stage, ECardRarity colour, CardData[] data)
    {
        var cards = Array.ConvertAll(data, _ => new CardMgr(stage, 0, 0, 1.6f));
        // The cards stay hidden until the package is torn and each is sent out in turn.
        Array.ForEach(cards, card => card.Node.Active = false);
        var package = stage.AddNode("Package");
        var (bag, lid) = (AddPart(package, colour, isLid: false), AddPart(package, colour, isLid: true));
        var hint = stage.AddLabel("點一下，撕開卡包！", 0, -270, 32, TextStyle.Gold);
        hint.Node.Beating(1.05f);
        package.Add<ClipPlayer>().Play(new Clip().Y((0, 600), (0.5f, 0, Ease.OutBack)).Scale((0, 0.6f), (0.5f, 1.3f)));
        package.Swaying(3, 0.7f);
        yield return Tap();
        hint.Text = "";
        sounds.playSound("tear");
        yield return Play(
            lid,
            new Clip()
                .X((0, 0), (0.5f, 260))
                .Y((0, 0), (0.5f, 130))
                .Angle((0, 0), (0.5f, -50))
                .Alpha((0.2f, 1), (0.5f, 0))
        );
        // Run instead of yielded, so the bag sinks while the cards are already flying out.
        Run(Play(bag, new Clip().Y((0, 0), (0.6f, -260, Ease.InCubic)).Alpha((0.3f, 1), (0.6f, 0))));
        foreach (var (i, card) in cards.Index())
        {
            card.Show(CardMgr.BackOf(data[i].g_eRarity));
            card.Node.Active = true;
            // Centres the row whatever its length: five cards stand at -448, -224, 0, 224 and 448,
            // two at -112 and 112. Dividing by 2f keeps the half step that an even count needs.
            var x = (i - (cards.Length - 1) / 2f) * 224;
            Run(Play(card.Node, new Clip().X((0, 0), (0.5f, x)).Y((0, 0), (0.22f, 150), (0.5f, 0))));
            // Staggers the starts by 0.08 s although each flight lasts 0.5 s, so the flights
            // overlap.
            yield return Wait.Seconds(0.08f);
        }
        // Lets the last card land before the first is turned, as its flight began only 0.08 s ago.
        yield return Wait.Seconds(0.5f);
        foreach (var (i, card) in cards.Index())
        {
            PlaySoundOf(data[i]);
            // Yielded inside the loop, so the next card's sound and turn wait for this one.
            yield return TurnOver(card, data[i]);
        }
        hint.Text = "點一下，收進卡冊";
        yield return Tap();
        Close();
    }

    /// <summary>The package is drawn in two parts, so that its upper end can come off.</summary>
    private static Node AddPart(Node package, ECardRarity colour, bool isLid)
    {
        // The lid fills 0.14 of the height from one end and the bag 0.862 from the other. Together
        // that is 1.002, a sliver of overlap which keeps a gap from showing at the seam.
        const float lidShare = 0.14f;
        // A rarity that the enum does not define would name no package sprite, so the enum's zero
        // value stands in for it.
        var part = package.AddSprite($"package_{(Enum.IsDefined(colour) ? colour : default)}", atlas: CardMgr.Art);
        (part.Kind, part.Fill) = (SpriteKind.Filled, FillKind.Vertical);
        (part.FillInvert, part.FillAmount) = (isLid, isLid ? lidShare : 1.002f - lidShare);
        return part.Node;
    }

    private static IEnumerator TurnOver(CardMgr card, CardData data)
    {
        // Narrows the card to 2% of its width, so that the swap from back to face happens while it
        // is nearly edge-on; the second clip widens it again.
        yield return Play(card.Node, new Clip().ScaleX((0, 1), (0.13f, 0.02f)));
        card.Show(data.g_sNumber, data.g_eRarity, data.g_eState == ECardState.New);
        // The number of glints grows with the rarity's number: 6 for a value of 1, 12 for 2.
        if (data.g_eRarity != ECardRarity.R)
            card.Body.AddGlints(0, 18, 130, 118, 6 * (int)data.g_eRarity);
        yield return Play(card.Node, new Clip().ScaleX((0, 0.02f), (0.22f, 1, Ease.OutBack)));
    }

    private void PlaySoundOf(CardData card)
    {
        if (Enum.IsDefined(card.g_eRarity))
            sounds.playSound($"card_{card.g_eRarity}");
    }

    private IEnumerator Tap()
    {
        // Forgets taps made during the animation before, which would otherwise end this wait at
        // once.
        isTapped = false;
        yield return Wait.For(() => isTapped);
    }

    private void Close()
    {
        StopRoutines();
        show?.Active = false;
        show?.Destroy();
        (var onEnd, m_dOnGetCardEnd, show, Node.Active) = (m_dOnGetCardEnd, null, null, false);
        // Runs last, from a local copy and with the fields already cleared, so the callback may
        // open the next reveal without this method wiping it. A second Close finds null and calls
        // nothing.
        onEnd?.Invoke();
    }
}
