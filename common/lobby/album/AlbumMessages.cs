/*
 * Builds the album's replies, each of which starts in Begin with the same three-byte head and then
 * gets its fields in a fixed order. Lists of books and cards carry a one-byte count in front, so
 * none may exceed 255 entries. New and drawn cards are packed into one joined text instead of
 * separate fields.
 */
using Communication;

namespace CollectionBook;

/// <summary>Writes the replies about the album, for the house and for the fake server.</summary>
public static class AlbumMessages
{
    public static byte[] MainData(bool needsTutorial, TitleBookData album, IReadOnlyCollection<string> newCards)
    {
        var reply = Begin(EAlbumCommand.MainData);
        // The flag is sent inverted: true means that the tutorial is done.
        reply.Add_Bool(!needsTutorial);
        reply.Add_ULong_6(album.g_lReward);
        reply.Add_Bytes([(byte)album.g_eRewardState, (byte)album.g_arrBookData.Length]);
        foreach (var book in album.g_arrBookData)
        {
            reply.Add_int_4(book.g_iNumber);
            reply.Add_Bytes([(byte)book.g_iTotalCard, (byte)book.g_iCollectCard]);
        }
        // The count goes ahead of the text, so that no cards and one card can be told apart.
        reply.Add_Byte((byte)newCards.Count);
        reply.Add_String(string.Join(',', newCards));
        return reply.ToByteArray();
    }

    public static byte[] Book(CardBookData page)
    {
        var reply = Begin(EAlbumCommand.Book);
        reply.Add_ULong_6(page.g_lReward);
        reply.Add_Bytes([(byte)page.g_eRewardState, (byte)page.g_arrCardData.Count]);
        foreach (var card in page.g_arrCardData)
        {
            reply.Add_String_含長度(card.g_sNumber);
            reply.Add_Byte((byte)card.g_eRarity);
            // Only Friend is told here; a card in state New goes out like a normal one.
            reply.Add_Bool(card.g_eState == ECardState.Friend);
            reply.Add_int_4(card.g_iCount);
            reply.Add_Bool(card.g_bIsLimited);
        }
        return reply.ToByteArray();
    }

    public static byte[] HasNew(bool hasNew)
    {
        var reply = Begin(EAlbumCommand.HasNew);
        reply.Add_Bool(hasNew);
        return reply.ToByteArray();
    }

    /// <summary>
    /// Serves for a book's reward as well as for that of all books, since the reply has just one
    /// command for both.
    /// </summary>
    public static byte[] Reward(long coins)
    {
        var reply = Begin(EAlbumCommand.Reward);
        reply.Add_ULong_6(coins);
        return reply.ToByteArray();
    }

    public static byte[] Cards(ECardRarity package, params CardData[] cards)
    {
        var reply = Begin(EAlbumCommand.GetCard);
        // The package's own rarity comes first; those of the cards are in the text.
        reply.Add_Bytes([(byte)package, (byte)cards.Length]);
        // A new SR card numbered 1203 becomes "1203,1,1"; in any other state it ends in 0.
        var entries = cards.Select(card =>
            $"{card.g_sNumber},{(int)card.g_eRarity},{(card.g_eState == ECardState.New ? 1 : 0)}"
        );
        reply.Add_String(string.Join(';', entries));
        return reply.ToByteArray();
    }

    private static 封包解析 Begin(EAlbumCommand command)
    {
        var reply = new 封包解析();
        reply.Add_Bytes([0, (byte)EMainCommand.CollectionBook, (byte)command]);
        return reply;
    }
}
