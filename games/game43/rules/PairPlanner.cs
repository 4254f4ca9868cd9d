/*
 * Decides, stage by stage, how far each of a hand's first two cards is squeezed and how its
 * squeeze ends. Plan picks one of three stage rules from the cards' side types and repeats it for
 * up to four stages. Each rule looks at the cards through CardData.Peek and closes them with
 * setShow, so the result is left in the two CardData objects. A planner serves for one Plan, since
 * neither targetPoint nor the endings are reset.
 */
namespace Game43;

/// <summary>Plans the squeeze of a hand's first two cards: it goes on for as long as the hand's worth is in doubt.</summary>
/// <param name="playerTotalPoint">What the banker's cards have to beat; none for the player's own.</param>
public sealed class PairPlanner(CardData card1, CardData card2, int? playerTotalPoint)
{
    private readonly CardData[] cards = [card1, card2];

    /// <summary>Of cards that look alike from the side: the rank that would make a pair.</summary>
    private int? targetPoint;

    /// <summary>
    /// Filtered anew while it is enumerated, so a card that ends inside a loop is passed over later
    /// in that same loop.
    /// </summary>
    private IEnumerable<CardData> Undecided => cards.Where(card => !card.show);

    public void Plan()
    {
        Action<int> planStage =
            card1.sideType == card2.sideType ? PlanPair
            : card1.Face.IsCourt || card2.Face.IsCourt ? PlanCourt
            : PlanSides;
        for (var stage = 1; stage <= 4 && Undecided.Any(); stage++)
            planStage(stage);
    }

    private void PlanPair(int stage)
    {
        foreach (var card in Undecided)
        {
            // Until one rank is certain, turning a card always matters; afterwards only a possible
            // pair justifies it. With the first card known as an 8 at stage 3, a 7 seen as [6, 7]
            // is not turned and ends Early.
            card.Peek(stage, () => targetPoint == null || MayPair(card));
            if (card.isMaxStage)
                targetPoint ??= card.point;
        }
        if (targetPoint == null)
            return;
        if (!card1.isMaxStage && card2.isMaxStage)
        {
            // For a 2 followed by an ace, stage 2 makes the ace certain while the 2 may be [2, 3]:
            // no pair is left, so both open together.
            if (!MayPair(card1))
                EndTogether();
            return;
        }
        foreach (var card in Undecided)
            if (card.isMaxStage)
                card.setShow(OpenType.Certain);
            else if (!MayPair(card))
                card.setShow(OpenType.Early);
    }

    private void PlanCourt(int stage)
    {
        foreach (var card in Undecided)
            card.Peek(stage, isContinuePeep);
        // One card is a court and counts 0, so beside an ace, 2 or 3 the total cannot pass 3 and
        // nothing is worth a second stage.
        if (stage == 1 && !isContinuePeep())
            EndTogether();
        else if (stage == 1 && card1.Face.IsCourt)
            card1.setShow(OpenType.SetAside);
        else if (stage == 1)
            card2.setShow(OpenType.Early);
        EndStage();
    }

    private void PlanSides(int stage)
    {
        foreach (var card in Undecided)
        {
            card.Peek(stage, isContinuePeep);
            // While the first card is looked at, the second still has no mayPoints, and an empty
            // list of totals would pass for settled.
            if (stage == 1)
                continue;
            EndTogetherIfSettled();
            if (!card.isMaxStage)
                continue;
            // Peek turns a card to stage 4 after setting mayPoints, so a 7 may still hold [7, 8];
            // this narrows it to [7] before the totals are judged again.
            card.setMayPoint();
            EndTogetherIfSettled();
            card.setShow(OpenType.Certain);
        }
        EndStage();
    }

    private void EndStage()
    {
        var isSettled = !isContinuePeep();
        foreach (var card in Undecided)
            if (card.isMaxStage)
                card.setShow(OpenType.Certain);
            else if (isSettled)
                card.setShow(OpenType.Early);
    }

    private void EndTogetherIfSettled()
    {
        if (Undecided.Count() == 2 && !isContinuePeep())
            EndTogether();
    }

    private void EndTogether()
    {
        foreach (var card in cards)
            card.setShow(OpenType.Together);
    }

    private bool MayPair(CardData card) => card.mayPoints.Contains(targetPoint!.Value);

    /// <summary>A good total is still possible, and those that are possible differ in what they bring.</summary>
    private bool isContinuePeep()
    {
        // Sorted and without duplicates, because the list patterns below match by position and
        // length.
        int[] totals =
        [
            .. card1
                .mayPoints.SelectMany(_ => card2.mayPoints, (a, b) => (Hand.PointOfRank(a) + Hand.PointOfRank(b)) % 10)
                .Distinct()
                .Order(),
        ];
        var toBeat = playerTotalPoint ?? 0;
        // Against 6, the totals [7, 8, 9] all win, so waiting tells nothing; [6, 7, 8] may tie or
        // win and goes on.
        var areAlike = toBeat switch
        {
            <= 5 => totals is [6, 7] or [8, 9],
            6 => totals is [8, 9] or [7, 8] or [7, 8, 9],
            7 => totals is [8, 9],
            _ => false,
        };
        return !areAlike && totals.Any(total => total >= Math.Max(6, toBeat));
    }
}
