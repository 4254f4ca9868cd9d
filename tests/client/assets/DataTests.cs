/*
 * Checks the readers that turn downloaded tables into lists of banners, logos, scratch cards and
 * file sizes, and the encryption of list files. The tables are tab-separated with a header line,
 * except the size list, which has none. Cells that cannot be read are to fall back to a default,
 * so that one bad row does not cost the rows after it.
 */
using System.Text;
using Public;
using static BannerData;

namespace Tests.Client;

public class DataTests
{
    [Fact]
    public void A_banner_row_takes_names_and_numbers_and_survives_what_makes_no_sense()
    {
        const string table = """
            header
            sale.png	true	2026/12/24 00:00:00		AfterLogin,3	1,4	coins_1,coins_2	0	0,7	2	False

            odd.png	maybe	soon	later		nonsense		x	ThreeGridPanelAscending,never	1	True
            short.png
            """;
        // Fixes the line ends to those of the real tables, whatever ends the source file was saved
        // with.
        var reader = new BannerDataReader(table.ReplaceLineEndings("\r\n"));

        var (sale, odd, brief) = (reader.BannerDataList[0], reader.BannerDataList[1], reader.BannerDataList[2]);
        Assert.Equal((new DateTime(2026, 12, 24), DateTime.MaxValue), (sale.dateStart, sale.dateEnd));
        // Names and numbers may be mixed in one cell: the 3 after AfterLogin becomes
        // ClickDealButton.
        Assert.Equal([EOpportunity.AfterLogin, EOpportunity.ClickDealButton], sale.eListOpportunity);
        Assert.Equal([EClickAction.GoToShop, EClickAction.GoToActivity], sale.eClickAction);
        Assert.Equal(["coins_1", "coins_2"], sale.sProductID);
        Assert.Equal([EConditionToShow.HasBoughtSinceLastEnterShop, (EConditionToShow)7], sale.eListConditionToShow);

        // Unreadable dates open the period on both sides instead of dropping the banner.
        Assert.Equal((DateTime.MinValue, DateTime.MaxValue), (odd.dateStart, odd.dateEnd));
        Assert.Equal([EOpportunity.None], odd.eListOpportunity);
        Assert.Equal([EClickAction.None], odd.eClickAction);
        Assert.True(odd is { bHasUseAscending: true, bIfShowCountDownTime: false, iGameID: 0 });
        Assert.Equal("short.png", brief.sDownloadImageName);
        Assert.Equal(5, reader.ActivityBannerList.Count);
    }

    [Fact]
    public void Logos_and_scratch_cards_keep_their_order_and_line()
    {
        var logo = Assert.Single(new ScrollLogoDataReader("header\n0\t2\tTrue\t5\t7\tsprite\t\t\t0").listLogoData);
        Assert.Equal((Lobby.ScrollLogo.ScrollLogoMgr.ELogoType.Game, 7), (logo.eLogoType, logo.iGameNumber));

        var cards = new ScratchDataReader("header\n\n4\t100\t5000\t1,x,3\t2\tLucky\ta\\nb\t1\t0").listScratchCardData;
        var card = Assert.Single(cards);
        Assert.Equal((2, "a\nb", true), (card.iDisplaySort, card.sInfo, card.bIsFestival));
        // The unreadable x becomes 0 and keeps its place, so the 3 stays the third index.
        Assert.Equal([1, 0, 3], card.iArrSmallGameIndex);
    }

    /// <summary>
    /// Up to 10240 the size stays in KB; above that it is divided by 1024 and rounded up, so 10241
    /// / 1024 = 10.0009 reads 10.01.
    /// </summary>
    [Theory]
    [InlineData(515, "515 KB")]
    [InlineData(10240, "10240 KB")]
    [InlineData(10241, "10.01 MB")]
    [InlineData(20000, "19.54 MB")]
    public void Sizes_read_as_people_write_them(int kilobytes, string text)
    {
        // The two files add up to the given size again, while the broken and the unknown name add
        // nothing.
        var sizes = new DownloadDataSizeListMgr($"lobby\t{kilobytes - 3}\r\nlobby.manifest\t3\r\nbroken\tx\r\n");
        Assert.Equal(text, sizes.GetDataSizeToMessage(["lobby", "lobby.manifest", "broken", "unknown"]));
    }

    [Fact]
    public void Protected_lists_read_back_up_to_the_first_empty_line()
    {
        // The key is static and has to be set before the calls below that encrypt or decrypt.
        GameFileMgr.m_PrivateKey = "testkey1";
        var (plain, locked) = (Path.GetTempFileName(), Path.GetTempFileName());
        // The header is dropped and reading ends at the empty line, so "no entry" must not appear
        // in the list.
        File.WriteAllText(plain, "header\r\nfirst\\nline\r\nsecond\r\n\r\nno entry", Encoding.Unicode);

        GameFileMgr.CryptoFile(plain, locked, bEncrypto: true);
        Assert.Equal(["first\nline", "second"], GameFileMgr.LoadDatFile(File.ReadAllBytes(locked)));

        GameFileMgr.EncryptoAndSerialize(locked, new List<int> { 3, 1 });
        Assert.Equal([3, 1], GameFileMgr.DecryptoAndSerialize<List<int>>(locked)!);
        // A name that leads out of the folder gives an empty list instead of an exception.
        Assert.Empty(GameFileMgr.LoadDatFile("../settings"));
        File.Delete(plain);
        File.Delete(locked);
    }
}
