/*
 * Answers the client's album requests, delivers card packages that are sold as products, and now
 * and then adds a card when a round is settled. CardCollection decides which card is drawn and
 * whether a reward is due; this class turns the results into messages and coins. The collection is
 * changed in memory only, so each path that changes it has to end in Save.
 */
using CollectionBook;
using Communication;
using static ProductData;

namespace House;

/// <summary>Cards come with spins and in packages; a full book pays once, and so does the full album.</summary>
[LobbyFeature(0, (byte)EMainCommand.CollectionBook)]
internal sealed class Album : Goods
{
    private const int SpinsForCard = 25;
    private const int CardsInPackage = 5;

    /// <summary>
    /// Read from the account on first use; a player with nothing kept starts with an empty
    /// collection.
    /// </summary>
    private CardCollection Cards => field ??= Account.Recall<CardCollection>(CardCollection.Kept) ?? new();

    public override bool Sells(ProductData product) => PackageOf(product) != null;

    /// <summary>
    /// Only for products that Sells accepts: for others PackageOf gives null, and Value throws.
    /// </summary>
    public override void Deliver(ProductData product) => GivePackage(PackageOf(product)!.Value);

    public override void RoundSettled(SettledRound round)
    {
        if (!round.FeedsEvents || !Cards.HasHadTutorial || Random.Next(SpinsForCard) != 0)
            return;
        SendHeld(new 封包解析(AlbumMessages.Cards(ECardRarity.R, Cards.Draw(Random))));
        Save();
    }

    public override void Received(byte[] payload)
    {
        var book = new 封包解析(payload, 3).Get_int_4();
        // Claim takes 0 for the whole album, so a BookReward for book 0 must not reach it.
        var isBook = book is >= 1 and <= CardCollection.Books;
        switch ((EAlbumCommand)payload.ElementAtOrDefault(2))
        {
            case EAlbumCommand.MainData:
                Send(
                    AlbumMessages.MainData(
                        !Cards.HasHadTutorial,
                        Cards.Overview(),
                        Cards.Unseen.ConvertAll(card => $"{card}")
                    )
                );
                Cards.Unseen.Clear();
                Save();
                break;
            case EAlbumCommand.Book when isBook:
                Send(AlbumMessages.Book(Cards.Page(book)));
                break;
            case EAlbumCommand.HasNew:
                Send(AlbumMessages.HasNew(Cards.Unseen.Count > 0));
                break;
            case EAlbumCommand.Reward:
                Pay(Cards.Claim(0));
                break;
            case EAlbumCommand.BookReward:
                Pay(isBook ? Cards.Claim(book) : 0);
                break;
            // Completing the tutorial again brings an empty list, not a second package.
            case EAlbumCommand.CompleteTutorial when Cards.HasHadTutorial:
                Send(AlbumMessages.Cards(ECardRarity.R));
                break;
            case EAlbumCommand.CompleteTutorial:
                Cards.HasHadTutorial = true;
                GivePackage(ECardRarity.SR);
                break;
        }
    }

    private static ECardRarity? PackageOf(ProductData product) =>
        product.specialFeature switch
        {
            SpecialFeature.白卡包 => ECardRarity.R,
            SpecialFeature.金卡包 => ECardRarity.SR,
            SpecialFeature.彩卡包 => ECardRarity.SSR,
            _ => null,
        };

    /// <summary>Its last card is at least as rare as the package.</summary>
    private void GivePackage(ECardRarity package)
    {
        // Nothing is drawn until the list is spread into the message below; going through it twice
        // would draw ten cards.
        var cards = Enumerable
            .Range(1, CardsInPackage)
            .Select(place => Cards.Draw(Random, place == CardsInPackage ? package : ECardRarity.R));
        Send(AlbumMessages.Cards(package, [.. cards]));
        Save();
    }

    private void Pay(long coins)
    {
        // Claim gives 0 for a reward that is unearned or already paid, and the client is still
        // answered.
        Account.Coins.Pay(coins);
        Save();
        Send(AlbumMessages.Reward(coins));
    }

    private void Save() => Account.Keep(CardCollection.Kept, Cards);
}
