using Communication;
using static Lobby.PigMessages;

namespace House;

/// <summary>A player's pig.</summary>
/// <param name="Size">Its place among the pigs on sale, the cheapest first.</param>
/// <param name="Fed">What bets have added to the coins that it began with.</param>
/// <param name="FullSince">In UTC; none while there is room.</param>
public sealed record Pig(int Size, long Fed, DateTime? FullSince = null)
{
    public const string Kept = "pig";
}

/// <summary>
/// A pig begins with the coins that its price buys in the shop, holds twice as many, and gains a tenth of each bet, which
/// the house pays. Buying it breaks it, and brings the next larger one.
/// </summary>
[LobbyFeature(0, Command)]
internal sealed class Pigs : Goods
{
    private const byte Command = (byte)EMainCommand.PiggyBank;

    private static readonly TimeSpan CheaperAfter = TimeSpan.FromDays(3);
    private static readonly List<ProductData> Products = ProductTable.Read().ProductDatas;
    private static readonly List<ProductData> OnSale = InOrder(
        Products.Where(product => product.productType == ProductData.ProductType.小豬撲滿)
    );
    private static readonly List<long> Beginnings = OnSale.ConvertAll(pig =>
        Products.Where(pack => IsPlainPack(pack) && pack.price == pig.price).Max(pack => (long)pack.NowCoinAmount)
    );

    private bool wasFullAtLogin;

    private Pig Own
    {
        get => Account.Recall<Pig>(Pig.Kept) ?? new(0, 0);
        set => Account.Keep(Pig.Kept, value);
    }

    private InLobbyState State =>
        Own switch
        {
            { FullSince: null } => InLobbyState.Normall,
            { Size: > 0, FullSince: var since } when Clock.UtcNow - since >= CheaperAfter => InLobbyState.OpenAndChange,
            _ => wasFullAtLogin ? InLobbyState.Open : InLobbyState.Full,
        };

    public override void Joined()
    {
        wasFullAtLogin = Own.FullSince != null;
        // the client decides on its greeting before its own question can be answered
        TellState();
    }

    public override void RoundSettled(SettledRound round)
    {
        if (round.IsInTournament || Own is not { FullSince: null } pig)
            return;
        pig = pig with { Fed = pig.Fed + round.CoinsBet / 10 };
        var isFull = CoinsOf(pig) == CapacityOf(pig);
        Own = isFull ? pig with { FullSince = Clock.UtcNow } : pig;
        if (isFull)
            TellState();
    }

    public override void Received(byte[] payload)
    {
        if (payload is [_, _, AskChangePig, var size, ..] && State == InLobbyState.OpenAndChange && size < Own.Size)
        {
            Own = Own with { Size = size };
            TellState();
        }
        if (payload is [_, _, PigInLobbyState, ..])
            TellState();
        else if (payload is [_, _, OpenPigState or AskChangePig, ..])
            Send([0, Command, OpenPigState, (byte)Own.Size, .. 封包解析.數值轉byte_6(CoinsOf(Own))]);
    }

    /// <summary>Only his own: a cheaper pig's receipt doesn't break a dearer one.</summary>
    public override bool Sells(ProductData product) => product.id == OnSale[Own.Size].id;

    public override void Deliver(ProductData product)
    {
        Account.Coins.Pay(CoinsOf(Own));
        (Own, wasFullAtLogin) = (new(Math.Min(Own.Size + 1, OnSale.Count - 1), 0), false);
        Send([0, Command, BuyPigState, 1, .. 封包解析.數值轉byte_6(Account.Coins.ToTell)]);
        // or the greetings would go on to show the new pig as a full one
        TellState();
    }

    private static long CapacityOf(Pig pig) => 2 * Beginnings[pig.Size];

    private static long CoinsOf(Pig pig) => Math.Min(CapacityOf(pig), Beginnings[pig.Size] + pig.Fed);

    /// <summary>Coins and nothing else, for everybody; those of a sale too, so that a pig is at no time the worse bargain.</summary>
    private static bool IsPlainPack(ProductData product) =>
        product
            is {
                ifShowInShop: true,
                specialFeature: ProductData.SpecialFeature.沒有,
                amountLimitType: ProductData.AmountLimitType.不限,
                limitCondition: ProductData.LimitCondition.無限制
            };

    private void TellState() => Send(0, Command, PigInLobbyState, (byte)State);
}
