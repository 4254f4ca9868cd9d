using Communication;
using Games.Kit;

namespace Game79;

/// <summary>Sells scratch cards. A card is charged and paid when it is bought; the player hears of it as he scratches.</summary>
public sealed class Croupier : SlotCroupier
{
    public const int Game = 79;

    private static readonly List<ScratchCardData> cards = new ScratchDataReader(
        Tables.Read(Game, "scratch.ver")
    ).listScratchCardData;

    private static readonly CardPress press = new();

    /// <summary>The one that is being bought; a simulation takes any.</summary>
    private ScratchCardData? bought;

    /// <summary>A refusal is a result that ends before it says "success".</summary>
    public override Protocol Protocol { get; } = new(Refusal: (byte)EServiceCommand.CardResult);

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>> { ["first prize"] = spin => spin.Times >= 2000 };

    /// <summary>Sends the cards that the player may buy, each with its price.</summary>
    public override void Joined()
    {
        var offered = cards.FindAll(card => Seat.MayBet(card.iCost));
        Seat.Send([
            (byte)EServiceCommand.InitialData,
            .. 封包解析.數值轉byte_2(offered.Count),
            .. offered.SelectMany(card =>
                (byte[])[.. 封包解析.數值轉byte_2(card.iServerTypeNum), .. 封包解析.數值轉byte_4(card.iCost)]
            ),
        ]);
    }

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var card = (bought ?? cards[random.Next(cards.Count)]) with { iCost = totalBet };
        return new(totalBet, [.. press.Print(random, card.iArrSmallGameIndex).Select(Count)]) { Features = [] };

        DealtRound Count(byte[] block) => new(block, CardResult.ReadSmallGame(new(block), card).Content?.WinMoney ?? 0);
    }

    protected override long ReadBet(byte[] request)
    {
        var data = new PayloadReader(request, 1);
        var (units, type) = ((int)data.Number(4), (int)data.Number(2));
        bought = cards.Find(card => card.iServerTypeNum == type && card.iCost / Protocol.BetUnit == units);
        return bought?.iCost ?? 0;
    }

    protected override byte[] WriteResult(Spin spin) =>
        CardResult.Write(Money, spin.Win, spin.Rounds.Select(round => round.Cells));

    /// <summary>There is no machine to sit down at.</summary>
    protected override byte[] WriteMachine(Spin? unfinished) => [];
}
