/// <summary>Everything that can be bought, as it is downloaded.</summary>
public sealed class AllProductList
{
    /// <summary>In the order of the shop.</summary>
    public List<ProductData> ProductDatas { get; set; } = [];

    public IEnumerable<string> ProductIDs => ProductDatas.Select(product => product.id);
}
