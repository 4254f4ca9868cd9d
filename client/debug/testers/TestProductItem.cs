using Engine;

namespace Lobby;

/// <summary>Shows one card of the shop for a row of the product table, without a server.</summary>
public sealed class TestProductItem : Component
{
    public ProductItem productItem { get; set; } = null!;

    public ProductData productData { get; set; } = new();

    /// <summary>The card follows changes to its row.</summary>
    public bool alwaysUpdate { get; set; }

    public static TestProductItem Build(Node parent, ProductData product)
    {
        var card = new Template(ProductCardScene.Build).Create(parent);
        return card.Add<TestProductItem>(test =>
            (test.productItem, test.productData) = (card.Need<ProductItem>(), product)
        );
    }

    protected override void OnStart() => Fill();

    protected override void OnUpdate()
    {
        if (alwaysUpdate)
            Fill();
    }

    private void Fill() => productItem.SetData(productData, Stage.Clock.UtcNow.ToLocalTime());
}
