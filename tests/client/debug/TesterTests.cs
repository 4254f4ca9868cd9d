/*
 * Checks a fake shop's stock count and the file that a connection test writes, each on a component
 * added to Root.
 */
namespace Tests.Client;

/// <summary>What the testers put in the place of servers.</summary>
public sealed class TesterTests : TestStage
{
    [Fact]
    public void The_fake_shop_offers_the_whole_amount_of_what_is_limited()
    {
        var limited = new ProductData
        {
            id = "limited",
            ifShowInShop = true,
            amountLimitType = ProductData.AmountLimitType.個人限量,
            totalAmount = 3,
        };
        var shop = Root.Add<FakePurchaseService>();
        shop.allProductList = new() { ProductDatas = [limited] };
        // RemainAmount is not set above; with nothing bought it must equal totalAmount, 3.
        Assert.Equal([limited], shop.GetAllCanBuyInShopProductData());
        Assert.Equal(3, limited.RemainAmount);
    }

    [Fact]
    public void The_connection_test_leaves_an_empty_file_once_it_was_started()
    {
        var test = Root.Add<Jux.ConnectTest>();
        // With no file after stopTest, the empty one read below has to come from startTest.
        test.stopTest();
        Steps(2);
        Assert.False(File.Exists(test.結果輸出路徑));
        test.startTest();
        Steps(2);
        Assert.Empty(File.ReadAllText(test.結果輸出路徑));
    }
}
