/*
 * Shows the shop panel on a fake purchase service, with controls for the date and for an earlier
 * purchase. OnStart creates the service and the panel and joins them before the shop opens, so
 * SetStyle can only be called after it. What is typed or toggled reaches the service when the
 * refresh button is pressed.
 */
using Engine;
using Lobby;

/// <summary>The shop as it looks on any day, to a player who has or has not bought before.</summary>
public sealed class TestShop : Component
{
    private FakePurchaseService fakePurchaseService = null!;
    private ShopPanel shopPanel = null!;
    private string testDate = DateTime.Today.ToShortDateString();
    private bool hasBoughtSomething;

    /// <summary>Set by the scene.</summary>
    public AllProductList Products { get; set; } = new();

    public void SetStyle(ShopStyleData style, string date)
    {
        _ = DateTime.TryParse(testDate = date, out var time);
        fakePurchaseService.SetTime(time);
        shopPanel.styleSetting.styleData = style;
        shopPanel.Refresh();
    }

    protected override void OnStart()
    {
        fakePurchaseService = Node.Add<FakePurchaseService>(service => service.allProductList = Products);
        shopPanel = new Template(ShopScene.Build).Create<ShopPanel>(Node);
        shopPanel.SetPurchaseService(fakePurchaseService);
        shopPanel.OpenShop();
        Gui.On(Node, OnGUI);
    }

    private void OnGUI(Gui gui)
    {
        testDate = gui.TextField(new(0, 0, 100, 20), testDate);
        hasBoughtSomething = gui.Toggle(new(0, 20, 150, 20), hasBoughtSomething, "假設已經買過東西");
        if (gui.Button(new(0, 60, 100, 20), "重新開啟商店"))
            shopPanel.OpenShop();
        // The refresh button is drawn only while the text is a date, because the first test ends
        // the condition otherwise.
        if (!DateTime.TryParse(testDate, out var date) || !gui.Button(new(0, 40, 100, 20), "刷新"))
            return;
        fakePurchaseService.SetTime(date);
        fakePurchaseService.SetIsEverBought(hasBoughtSomething);
        // Comes last, so that listeners find the new date and purchase state already set.
        fakePurchaseService.OnPurchaseInfoChanged.Call();
    }
}
